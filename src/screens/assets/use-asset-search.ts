import { useCallback, useEffect, useState } from 'react';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import type { AssetRecord } from '#src/model/records';
import { setAssetFilter } from '#src/store/slices/assets';
import { useAppDispatch, useAppSelector } from '#src/store/store';

const typingPause = 500;

/**
 * The search in the list of assets. Where the service can search, it is asked after a pause in the typing, and
 * all that it lists matches; elsewhere the loaded pages are searched with every key.
 */
export function useAssetSearch() {
  const dispatch = useAppDispatch();
  const canServiceSearch = useFeatureFlags().isFeatureFlagEnabled('assetSearch');
  const assetFilter = useAppSelector(({ assets }) => assets.assetFilter ?? '');
  const [searchText, setSearchText] = useState(assetFilter);

  useEffect(() => {
    if (!canServiceSearch || searchText === assetFilter) return;
    const timer = setTimeout(() => dispatch(setAssetFilter({ assetFilter: searchText })), typingPause);
    return () => clearTimeout(timer);
  }, [canServiceSearch, searchText, assetFilter, dispatch]);

  const sought = canServiceSearch ? '' : toComparable(searchText);
  const matches = useCallback(
    ({ DisplayName = '' }: AssetRecord) => !sought || toComparable(DisplayName).includes(sought),
    [sought],
  );
  return { searchText, setSearchText, matches, isServiceSearching: canServiceSearch && assetFilter !== '' };
}

function toComparable(text: string): string {
  return text.normalize().toLowerCase();
}
