import { useEffect } from 'react';
import { countDialog, discountDialog } from '#src/store/slices/view';
import { useAppDispatch } from '#src/store/store';

/** Keeps the page from passing to the other layout, and taking the dialog along, while that is open. */
export function useSteadyLayout(isOpen = true) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isOpen) return;
    dispatch(countDialog());
    return () => {
      dispatch(discountDialog());
    };
  }, [isOpen, dispatch]);
}
