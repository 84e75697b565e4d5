import { useEffect } from 'react';
import { useAppContext } from '#src/context/app-context';
import { showError } from '#src/store/flash-messages';
import { useAppSelector } from '#src/store/store';

/** Says for as long as a demonstration project is open that nothing in it is real. */
export function useDemonstrationBanner() {
  const { hideEmulationBanner } = useAppContext().preferences;
  const isDemonstration = useAppSelector(({ userConfig }) => userConfig.stage === 'mock');
  const isShown = isDemonstration && !hideEmulationBanner;
  useEffect(() => {
    if (!isShown) return;
    const banner = showError('project.emulation', {}, 0, false);
    return () => {
      banner.then(({ dismissAlert }) => dismissAlert());
    };
  }, [isShown]);
}
