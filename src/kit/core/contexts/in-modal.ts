/*
 * Tells components whether they are in a modal; without a provider, they aren't.
 */
import { createContext, useContext } from 'react';

export const InModalContext = createContext({ isInModal: false });

export function useInModal() {
  return useContext(InModalContext);
}
