import { useCallback, useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { shallowEqual, useStore } from 'react-redux';
import { switchLanguage } from '#src/i18n/set-up';
import { retryInterval } from '#src/service/request-error';
import { defaultLanguage, type Language, resolveLocale } from '#src/shared/locales';
import {
  defaultUserPreferences,
  defaultUserPreferencesFor,
  pickUserSettings,
  type UserPreferences,
} from '#src/shared/user-preferences';
import type { RootState } from '#src/store/root-reducer';
import { currentSession } from '#src/store/session';
import { setBulkUserSettings } from '#src/store/slices/user-settings';
import { useAppDispatch, useAppSelector } from '#src/store/store';

/** How the user wants the program to speak and measure, from what was saved or else from the device. */
export function useUserPreferences() {
  const dispatch = useAppDispatch();
  // The other settings change with a click on a chart.
  const saved = useAppSelector(({ userSettings }) => pickUserSettings(userSettings), shallowEqual);
  const { i18n } = useTranslation();
  // What is on screen: the saved language's texts may not have arrived.
  const language = (i18n.language as Language | undefined) ?? defaultLanguage;
  const userPreferences = useMemo(
    () => ({ ...defaultUserPreferences, ...saved, language }),
    [saved, language],
  );
  useDeviceDefaults();

  const saveUserPreferences = useCallback(
    (settings: Partial<UserPreferences>, onSuccess?: () => void, onError?: () => void) => {
      dispatch(setBulkUserSettings(settings));
      if (settings.language && settings.language !== i18n.language) {
        const shown = i18n.language as Language;
        switchLanguage(settings.language).then(onSuccess, () => {
          dispatch(setBulkUserSettings({ language: shown }));
          onError?.();
        });
      } else {
        onSuccess?.();
      }
    },
    [dispatch, i18n],
  );

  return { userPreferences, saveUserPreferences };
}

/** Whatever wasn't chosen is the device's: at the first start, and in another project, which begins without settings. */
function useDeviceDefaults() {
  const store = useStore<RootState>();
  const { i18n } = useTranslation();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const load = (language: Language) => {
      // The user may have chosen another one meanwhile.
      if (store.getState().userSettings.language !== language || language === i18n.language) return;
      switchLanguage(language).catch((error) => {
        console.error(String(error));
        timer = setTimeout(load, retryInterval, language);
      });
    };

    let settledSession: number | undefined;
    const settle = () => {
      if (settledSession === currentSession()) return;
      settledSession = currentSession();
      const saved = pickUserSettings(store.getState().userSettings);
      const language = startLanguage(saved);
      const locale = saved.language ?? navigator.language;
      store.dispatch(setBulkUserSettings({ ...defaultUserPreferencesFor(locale), ...saved, language }));
      clearTimeout(timer);
      load(language);
    };
    settle();
    const unsubscribe = store.subscribe(settle);
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, [store, i18n]);
}

/** What the user has chosen, or else the device speaks. */
export function startLanguage({ language }: Partial<UserPreferences>): Language {
  return resolveLocale(language ?? navigator.language);
}
