import { createContext, type ReactNode, useCallback, useContext, useState } from 'react';
import { useMeasurementFeatures } from '../model/use-measurement-features';
import type { ListLoader } from '../service/hooks/use-list-loader';
import { useVisibilityState } from '../shared/use-visibility-state';
import { defaultPreferences, preferencesKey, readPreferences } from '../store/device-preferences';
import { useBrand } from './use-brand';
import { useConnectivity } from './use-connectivity';
import { useCurrentVirtualAsset } from './use-current-virtual-asset';
import { useDeepLinks } from './use-deep-links';
import { useDismissedMessages } from './use-dismissed-messages';
import { useLayoutHeights } from './use-layout-heights';
import { useLocalFeatureFlags } from './use-local-feature-flags';
import { useOverlayStack } from './use-overlay-stack';
import { useStoredRecord } from './use-stored-record';
import { useUserPreferences } from './use-user-preferences';

export type AppContextValue = ReturnType<typeof useContextValue>;

/** Empty outside its provider, where only the page stands that reports a crash of the start. */
export const AppContext = createContext({} as AppContextValue);

/**
 * What every screen may read of the device and of the page, for as long as the program runs: the data of the
 * signed-in project are in the store.
 */
export function useAppContext(): AppContextValue {
  return useContext(AppContext);
}

export function AppContextProvider({ children }: { children: ReactNode }) {
  return <AppContext value={useContextValue()}>{children}</AppContext>;
}

function useContextValue() {
  const [preferences, savePreference] = useStoredRecord(preferencesKey, readPreferences, defaultPreferences);
  const { userPreferences, saveUserPreferences } = useUserPreferences();
  const { brandConfig, setBrand } = useBrand();
  const [selectSiteOpen, setSelectSiteOpen] = useState(false);
  const [listAssetsV2, setListAssetsV2] = useState<{ listLoader: ListLoader }>();
  const [listAssetsSearch, setListAssetsSearch] = useState<{ listLoader: ListLoader }>();

  return {
    online: useConnectivity(),
    pageVisibility: useVisibilityState(),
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

    ...useLayoutHeights(brandConfig.desktopHeaderHeight),
    overlayManager: useOverlayStack(),
    selectSiteOpen,
    setSelectSiteOpen,

    currentVirtualAsset: useCurrentVirtualAsset(),
    /** The loaders of the asset list and of the search in it, which the signed-in frame keeps running. */
    listAssetsV2,
    setListAssetsV2,
    listAssetsSearch,
    setListAssetsSearch,
  };
}
