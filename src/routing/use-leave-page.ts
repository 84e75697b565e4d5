import { useState } from 'react';
import { getHistory } from './hash-history';

/** Goes to another page when a request has ended, unless the user has left this one meanwhile. */
export function useLeavePage(): (address: string) => void {
  const [page] = useState(() => getHistory().location.pathname);
  return (address) => {
    if (getHistory().location.pathname === page) getHistory().push(address);
  };
}
