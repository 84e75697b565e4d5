/*
 * Lays the user's unsaved choices over the stored preferences and hands them on when they are
 * saved. Choices and settings on their way sit in two shared states outside the hook. A save moves
 * the choices from the first state to the second, which is emptied once the outcome is known.
 */
import { useAppContext } from '#src/context/app-context';
import type { UserPreferences } from '#src/shared/user-preferences';
import { chosenSettings, settingsBeingSaved } from './chosen-settings';
import type { UserSettingKey } from './settings-choices';
import { showSettingsSavedFlash, showSettingsSaveFailedFlash } from './settings-flashes';

export type SettingsDraft = ReturnType<typeof useSettingsDraft>;

/** The settings as the user has chosen them, until they are saved or given up. */
export function useSettingsDraft() {
  const { userPreferences, saveUserPreferences } = useAppContext();
  const differing = (settings: Partial<UserPreferences>): Partial<UserPreferences> =>
    Object.fromEntries(
      Object.entries(settings).filter(([key, value]) => value !== userPreferences[key as UserSettingKey]),
    );
  const changes = differing(chosenSettings.useValue());
  const isPending = Object.keys(changes).length > 0;
  const beingSaved = settingsBeingSaved.useValue();
  const discard = () => chosenSettings.set({});

  return {
    settings: { ...userPreferences, ...beingSaved, ...changes },
    isSaving: Object.keys(beingSaved).length > 0,
    isPending,
    // With 'a' stored, choosing 'b' keeps one entry; choosing 'a' again filters it out, so nothing
    // is pending any more.
    choose: (key: UserSettingKey, value: string) =>
      chosenSettings.set(differing({ ...changes, [key]: value })),
    discard,
    save() {
      // `changes` was computed at render, so emptying the choices here does not touch what is sent
      // below.
      discard();
      if (!isPending) return;
      settingsBeingSaved.set(changes);
      const settle = (showOutcome: () => void) => () => {
        // Runs after success and failure alike, or `isSaving` would stay true.
        settingsBeingSaved.set({});
        showOutcome();
      };
      saveUserPreferences(
        changes,
        settle(() => showSettingsSavedFlash(userPreferences, changes)),
        settle(showSettingsSaveFailedFlash),
      );
    },
  };
}
