import { useFeatureFlags } from './use-feature-flags';

/** Whether the project has a tree of locations; without it, it has a list of sites. */
export function useHasLocationHierarchy(): boolean {
  return useFeatureFlags().isFeatureFlagEnabled('assetManagement5');
}
