import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useAssetListLoader } from '#src/context/use-asset-list-loader';
import { assetSortKey } from '#src/store/slices/asset-order';
import { useAppSelector } from '#src/store/store';
import { MobileList } from '#src/widgets/mobile-lists/mobile-list';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { useSteadyRows } from '#src/widgets/use-steady-rows';
import { AddAssetButton } from '../add-asset-button';
import { UnlessListFailed } from '../unless-list-failed';
import { useAssetSearch } from '../use-asset-search';
import { useExpandedAssets } from '../use-expanded-assets';
import { AssetListItem } from './asset-list-item';
import { AssetRowModal } from './asset-row-modal';
import { SensorNfcSearchButton } from './sensor-nfc-search-button';

/** The assets of the current location, on a phone. */
export function AssetListScreen() {
  const { t } = useTranslation();
  // Beneath a dialog the list goes on: a row that went after its dialog would take the focus along, and an empty list
  // would load all its pages.
  const listed = useAppSelector((state) => state.assets.currentAssetList);
  const assets = useSteadyRows(listed, 'button:active, [data-cy=options-modal-container]');
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  const listLoader = useAssetListLoader();
  const { searchText, setSearchText, matches, isServiceSearching } = useAssetSearch();
  const { expandedAssets, setExpanded } = useExpandedAssets();
  return (
    <>
      <MobileList
        titleText={t('asset.name_plural')}
        items={assets}
        mapCallback={(asset) => (
          <AssetListItem
            // Drawn anew where it moves to. Else all the others might be moved instead, and the page scroll after it.
            key={assetSortKey(asset)}
            asset={asset}
            isExpanded={expandedAssets.has(asset.Id)}
            setExpanded={setExpanded}
          />
        )}
        hasDormantRows
        filterCallback={matches}
        searchText={searchText}
        setSearchText={setSearchText}
        searchPlaceholder={t('asset.find_assets')}
        searchDataCy="asset-search"
        additionalSearchAction={<SensorNfcSearchButton isDisabled={assets.length === 0 && !searchText} />}
        actions={<AddAssetButton />}
        listLoader={listLoader}
        empty={
          // Before the first request nobody knows whether there are any, nor before the one that follows on a search.
          listLoader &&
          !isServiceSearching && (
            <UnlessListFailed>
              <EmptyTableState title={t('asset.empty-title')} description={t('asset.empty-description')}>
                <AddAssetButton isSecond />
              </EmptyTableState>
            </UnlessListFailed>
          )
        }
      />
      {mayWrite && <AssetRowModal assets={assets} />}
    </>
  );
}
