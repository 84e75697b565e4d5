import { useEffect } from 'react';
import { countDialog, discountDialog } from '#src/store/slices/view';
import { useAppDispatch } from '#src/store/store';

/**
 * Keeps the page from passing to the other layout, and taking a dialog or form along, while that is open. A moment
 * longer, in fact: the next dialog may take its place, or the page may still have to take it out of the address.
 */
export function useSteadyLayout(isOpen = true) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isOpen) return;
    dispatch(countDialog());
    return () => void setTimeout(() => dispatch(discountDialog()));
  }, [isOpen, dispatch]);
}
