import { useCallback, useEffect } from 'react';
import { readPathParameters } from '#src/routing/path-segments';
import { useLocation } from '#src/routing/use-location';
import { readStoredRecord } from '#src/shared/web-storage';
import { useStoredRecord } from './use-stored-record';

/** The features that are still being rolled out. */
export const localFeatureFlagNames = [
  'fesTestGlobal',
  'heartbeat',
  'sensorFrequencyMode',
  'assetManagement5',
  'assetManagement6',
  'assetManagement7',
  'assetSearch',
  'gwErrorLogs',
  'assetMetadata',
  'locationMetadata',
  'imageCapture',
  'dashboard',
  'newCharts',
] as const;

export type FeatureFlag = (typeof localFeatureFlagNames)[number];

type LocalFlags = Partial<Record<FeatureFlag, string>>;

const storageKey = 'featureFlags';

/**
 * The flags that testers set for their own device through the program's address: "?dashboard=1" switches one
 * on until "?dashboard=0" clears it.
 */
export function useLocalFeatureFlags() {
  const { search } = useLocation();
  const [flags, mergeFlags] = useStoredRecord<LocalFlags>(storageKey, readFlags);
  useEffect(() => {
    const named = flagsInQuery(search);
    if (Object.keys(named).length > 0) mergeFlags(named);
  }, [search, mergeFlags]);
  return {
    isLocalFeatureFlagEnabled: useCallback((name: FeatureFlag) => Boolean(flags[name]), [flags]),
  };
}

function readFlags(): LocalFlags {
  return readStoredRecord('localStorage', storageKey);
}

/** Whatever isn't "0" switches a flag on, even "false". */
function flagsInQuery(search: string): LocalFlags {
  const { query } = readPathParameters(search);
  const named = localFeatureFlagNames.filter((name) => name in query);
  return Object.fromEntries(
    named.map((name) => {
      const value = query[name];
      return [name, typeof value === 'string' && value !== '0' ? value : undefined];
    }),
  );
}
