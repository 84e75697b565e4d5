import { useEffect } from 'react';
import { createSharedState } from '#src/shared/shared-state';
import type { UserPreferences } from '#src/shared/user-preferences';

/**
 * Chosen and not yet saved. They are kept outside their form, which can be taken away without a question: by
 * the end of the session in another tab, or by a link to another project.
 */
export const chosenSettings = createSharedState<Partial<UserPreferences>>({});

/** On their way: a language's texts have to be downloaded first. */
export const settingsBeingSaved = createSharedState<Partial<UserPreferences>>({});

const formCount = createSharedState(0);

/** Called by a form for as long as it shows the choices. */
export function useShowsChosenSettings() {
  useEffect(() => {
    formCount.set(formCount.get() + 1);
    return () => formCount.set(formCount.get() - 1);
  }, []);
}

export function useAreSettingsAbandoned(): boolean {
  const isShown = formCount.useValue() > 0;
  return Object.keys(chosenSettings.useValue()).length > 0 && !isShown;
}
