import { useState } from 'react';
import { getHistory } from './hash-history';

/**
 * Goes from a dialog to another page when its request has ended, unless the user has left this one meanwhile.
 * The page takes the dialog's place in the history: Back would open it again, empty or about what is gone.
 */
export function useLeavePage(): (address: string) => void {
  const [page] = useState(() => getHistory().location.pathname);
  return (address) => {
    if (getHistory().location.pathname === page) getHistory().replace(address);
  };
}
