import { useState } from 'react';
import { useAppContext } from '../../context/app-context';
import type { UserPreferences } from '../../shared/user-preferences';
import type { UserSettingKey } from './settings-choices';
import { showSettingsSavedFlash, showSettingsSaveFailedFlash } from './settings-flashes';

export type SettingsDraft = ReturnType<typeof useSettingsDraft>;

/** The settings as the user has chosen them, until they are saved or given up. */
export function useSettingsDraft() {
  const { userPreferences, saveUserPreferences } = useAppContext();
  const [chosen, setChosen] = useState<Partial<UserPreferences>>({});
  const changes: Partial<UserPreferences> = Object.fromEntries(
    Object.entries(chosen).filter(([key, value]) => value !== userPreferences[key as UserSettingKey]),
  );
  const isPending = Object.keys(changes).length > 0;
  const discard = () => setChosen({});

  return {
    settings: { ...userPreferences, ...changes },
    isPending,
    choose: (key: UserSettingKey, value: string) => setChosen({ ...chosen, [key]: value }),
    discard,
    save() {
      if (!isPending) return;
      saveUserPreferences(
        changes,
        () => showSettingsSavedFlash(userPreferences, changes),
        showSettingsSaveFailedFlash,
      );
      discard();
    },
  };
}
