import { useState } from 'react';
import { getHistory } from './hash-history';

/**
 * Goes from a dialog to another page when its request has ended, unless the user has left this one meanwhile.
 * The page takes the dialog's place in the history: Back would open it again, empty or about what is gone. Who has
 * closed it meanwhile still finds the page beneath it by Back.
 */
export function useLeavePage(): (address: string) => void {
  const [page] = useState(() => getHistory().location.pathname);
  return (address) => {
    const { pathname, hash } = getHistory().location;
    if (pathname !== page) return;
    if (hash) getHistory().replace(address);
    else getHistory().push(address);
  };
}
