/*
 * Polls checkForUpdate and holds its latest result as state. The effect asks at once and then
 * hourly, and starts over when visibility or stage changes. A failed check is only logged, so the
 * previous offer stands.
 */
import { useEffect, useState } from 'react';
import { isValidUserConfig } from '#src/model/project-identity';
import { useVisibilityState } from '#src/shared/use-visibility-state';
import { useAppSelector } from '#src/store/store';
import { checkForUpdate, type UpdateOffer } from './update-check';

const updateCheckInterval = 3_600_000;

/** The update that is on offer; asked for every hour while the page is seen, and whenever it is seen again. */
export function useInAppUpdateCheck(): UpdateOffer | undefined {
  const isVisible = useVisibilityState() === 'visible';
  // Undefined makes checkForUpdate fall back on its default stage.
  const stage = useAppSelector(({ userConfig }) =>
    isValidUserConfig(userConfig) ? userConfig.stage : undefined,
  );
  const [offer, setOffer] = useState<UpdateOffer>();

  useEffect(() => {
    if (!isVisible) return;
    // Drops an answer that arrives after the page was hidden or the stage has changed, lest it
    // overwrite a newer one.
    let isCurrent = true;
    const check = () =>
      checkForUpdate(stage).then(
        (result) => isCurrent && setOffer(result),
        (error) => console.error(`Failed to process static-config.json: ${error}`),
      );
    void check();
    const timer = setInterval(check, updateCheckInterval);
    return () => {
      isCurrent = false;
      clearInterval(timer);
    };
  }, [isVisible, stage]);
  return offer;
}
