import { useCallback, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { shallowEqual, useStore } from 'react-redux';
import { switchLanguage } from '#src/i18n/set-up';
import { type Language, resolveLocale } from '#src/shared/locales';
import {
  defaultUserPreferences,
  defaultUserPreferencesFor,
  pickUserSettings,
  type UserPreferences,
} from '#src/shared/user-preferences';
import type { RootState } from '#src/store/root-reducer';
import { setBulkUserSettings } from '#src/store/slices/user-settings';
import { useAppDispatch, useAppSelector } from '#src/store/store';

/** How the user wants the program to speak and measure, from what was saved or else from the device. */
export function useUserPreferences() {
  const dispatch = useAppDispatch();
  // The other settings change with a click on a chart.
  const userPreferences = useAppSelector(
    ({ userSettings }) => ({ ...defaultUserPreferences, ...pickUserSettings(userSettings) }),
    shallowEqual,
  );
  const { i18n } = useTranslation();
  useDeviceDefaults();

  const saveUserPreferences = useCallback(
    (settings: Partial<UserPreferences>, onSuccess?: () => void, onError?: () => void) => {
      dispatch(setBulkUserSettings(settings));
      if (settings.language && settings.language !== i18n.language) {
        switchLanguage(settings.language).then(onSuccess, onError);
      } else {
        onSuccess?.();
      }
    },
    [dispatch, i18n],
  );

  return { userPreferences, saveUserPreferences };
}

/** The first start of an installation takes over the language and the units of its device. */
function useDeviceDefaults() {
  const store = useStore<RootState>();
  const { i18n } = useTranslation();
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the start settles what wasn't chosen
  useEffect(() => {
    // Asked only now: a project link in the page's address has just reset the settings.
    const saved = pickUserSettings(store.getState().userSettings);
    const language = startLanguage(saved);
    const locale = saved.language ?? navigator.language;
    store.dispatch(setBulkUserSettings({ ...defaultUserPreferencesFor(locale), ...saved, language }));
    if (language !== i18n.language) {
      switchLanguage(language).catch((error) => console.error(String(error)));
    }
  }, []);
}

/** What the user has chosen, or else the device speaks. */
export function startLanguage({ language }: Partial<UserPreferences>): Language {
  return resolveLocale(language ?? navigator.language);
}
