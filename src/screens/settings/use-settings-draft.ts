import { useAppContext } from '#src/context/app-context';
import type { UserPreferences } from '#src/shared/user-preferences';
import { chosenSettings } from './chosen-settings';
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
  const discard = () => chosenSettings.set({});

  return {
    settings: { ...userPreferences, ...changes },
    isPending,
    choose: (key: UserSettingKey, value: string) =>
      chosenSettings.set(differing({ ...changes, [key]: value })),
    discard,
    save() {
      discard();
      if (!isPending) return;
      saveUserPreferences(
        changes,
        () => showSettingsSavedFlash(userPreferences, changes),
        showSettingsSaveFailedFlash,
      );
    },
  };
}
