import { useAppContext } from '#src/context/app-context';
import type { FeatureFlag } from '#src/context/use-local-feature-flags';
import { useAppSelector } from '#src/store/store';

/** A feature is on when this device has switched it on, or the service has for the signed-in account. */
export function useFeatureFlags() {
  const { isLocalFeatureFlagEnabled } = useAppContext();
  const serviceFlags = useAppSelector(
    ({ featureFlags: { flagMap }, userConfig: { kelvraAccountId = '' } }) =>
      // The account comes from a link, which may name anything.
      Object.hasOwn(flagMap, kelvraAccountId) ? flagMap[kelvraAccountId] : undefined,
  );
  return {
    /** False at an account's first start on this device, until the service has told its flags. */
    areFeatureFlagsKnown: serviceFlags !== undefined,
    isFeatureFlagEnabled: (name: FeatureFlag): boolean =>
      isLocalFeatureFlagEnabled(name) ||
      Boolean(serviceFlags?.some((flag) => flag.toLowerCase() === name.toLowerCase())),
  };
}
