import { createContext, type ReactNode, useCallback, useContext, useMemo } from 'react';
import { useMeasurementFeatures } from '#src/model/use-measurement-features';
import { preferencesKey, readPreferences } from '#src/store/device-preferences';
import { useBrand } from './use-brand';
import { useConnectivity } from './use-connectivity';
import { useDeepLinks } from './use-deep-links';
import { useDismissedMessages } from './use-dismissed-messages';
import { useLocalFeatureFlags } from './use-local-feature-flags';
import { useStoredRecord } from './use-stored-record';
import { useUserPreferences } from './use-user-preferences';

export type AppContextValue = ReturnType<typeof useContextValue>;

/** Empty outside its provider, where only the page stands that reports a crash of the start. */
export const AppContext = createContext({} as AppContextValue);

/**
 * What every screen may read of the device and of the page, for as long as the program runs: the data of the
 * signed-in project are in the store. A change of any member renders most of the program, so what changes with
 * a click or a poll has a hook of its own in this folder.
 */
export function useAppContext(): AppContextValue {
  return useContext(AppContext);
}

export function AppContextProvider({ children }: { children: ReactNode }) {
  const members = useContextValue();
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is another value when one of its members is
  const value = useMemo(() => members, Object.values(members));
  return <AppContext value={value}>{children}</AppContext>;
}

function useContextValue() {
  const [preferences, savePreference] = useStoredRecord(preferencesKey, readPreferences);
  const { userPreferences, saveUserPreferences } = useUserPreferences();
  const { brandConfig, setBrand } = useBrand();

  return {
    online: useConnectivity(),
    deepLinking: useDeepLinks(),

    preferences,
    savePreference,
    dontShowAnymore: useDismissedMessages(),
    ...useLocalFeatureFlags(),

    userPreferences,
    saveUserPreferences,
    ...useMeasurementFeatures(userPreferences),

    brandConfig,
    setBrand,
    saveBrand: useCallback((lastBrand?: string) => savePreference({ lastBrand }), [savePreference]),
  };
}
