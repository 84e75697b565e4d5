import { type GettingStartedState, setGettingStartedState } from '#src/store/slices/user-settings';
import { useAppDispatch, useAppSelector } from '#src/store/store';

/** For a dialog that is a step of the getting-started guide: who gives it up is taken back to the guide. */
export function useReopenGettingStarted(step: GettingStartedState): () => void {
  const dispatch = useAppDispatch();
  const isAtStep = useAppSelector(({ userSettings }) => userSettings.gettingStartedState === step);
  return () => {
    if (isAtStep) dispatch(setGettingStartedState('SHOW'));
  };
}
