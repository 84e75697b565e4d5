/*
 * Lays out the column beside the page: a header with count and search, below it the tree or a
 * message in its place, and a strip that brings the column back once it is hidden. The list from
 * the store is held steady and then filtered by the search. The filtered items decide on the
 * count, the paging and the message, while the tree may get the open asset on top of them. What is
 * unfolded and whether the column shows are kept at this level, so both outlast a tree that gives
 * way to a message.
 */
import { type CSSProperties, useMemo, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useCurrentVirtualAsset } from '#src/context/place/use-current-virtual-asset';
import { useAssetListLoader } from '#src/context/use-asset-list-loader';
import { useLayoutHeights } from '#src/context/use-layout-heights';
import { tableTitlePluralCount } from '#src/model/app-config';
import type { AssetRecord } from '#src/model/records';
import { useLocation } from '#src/routing/use-location';
import { listCount } from '#src/service/hooks/list-count';
import { useNextPage } from '#src/service/hooks/use-next-page';
import { useAppSelector } from '#src/store/store';
import { LinkButton, UnstyledBlockButton } from '#src/widgets/buttons/plain-buttons';
import { Icon, Input } from '#src/widgets/kit-facade';
import { HeadingWithCount } from '#src/widgets/panels/heading-with-count';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { NoMatches } from '#src/widgets/tables/no-matches';
import { useFocusReturn } from '#src/widgets/use-focus-return';
import { useSteadyRows } from '#src/widgets/use-steady-rows';
import { AddAssetButton } from '../add-asset-button';
import { UnlessListFailed } from '../unless-list-failed';
import { useAssetSearch } from '../use-asset-search';
import { useExpandedAssets } from '../use-expanded-assets';
import { Waiting } from '../waiting';
import { AssetTree } from './asset-tree';
import styles from './navigation.module.css';
import { useFirstAssetOpening } from './use-first-asset-opening';

/** The assets of the current location and their positions, beside the page. */
export function AssetNavigationPanel() {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const { sideNavigationHeight } = useLayoutHeights();
  // A new list waits while a row is being pressed, or the click would end on another row than it
  // began on.
  const assets = useSteadyRows(useAppSelector((state) => state.assets.currentAssetList));
  const listLoader = useAssetListLoader();
  const { searchText, setSearchText, matches, isServiceSearching } = useAssetSearch();
  // Memoised because the tree derives its item keys and the marked index from this array, and
  // would do so again for each new one.
  const items = useMemo(() => assets.filter(matches), [assets, matches]);
  // Only without a search, or an open asset that doesn't match would stand among the hits.
  const rows = useWithOpenAsset(items, searchText === '');
  const expansion = useExpandedAssets();
  const { isVisible, hideButton, showButton, toggle } = useHiding();
  useFirstAssetOpening();

  // What is looked for may be on a later page.
  const needsNextPage = useNextPage(listLoader, items.length === 0);
  // A loader that isn't there yet counts as loading, so the message about an empty list has to
  // wait for it.
  const isLoading = !listLoader || listLoader.isLoading || needsNextPage;

  const title = t('asset.name', { count: tableTitlePluralCount });
  // Counts items, not rows: the open asset on top is no part of the pages loaded so far.
  const count = listCount(items.length, isServiceSearching ? undefined : listLoader);
  // The cast is needed because CSSProperties doesn't know custom properties.
  const style = {
    blockSize: sideNavigationHeight,
    '--highlight-border': brandConfig.assetListNavigationHighlightBorderColor,
    '--highlight-background': brandConfig.assetListNavigationHighlightBackgroundColor,
  } as CSSProperties;

  return (
    <nav className={styles.column} style={style} aria-label={title}>
      <div className={styles.panel} inert={!isVisible}>
        <div className={styles.header}>
          <div className={styles.title}>
            <HeadingWithCount title={title} count={assets.length > 0 ? count : undefined} />
          </div>
          <LinkButton ref={hideButton} className={styles.hide} onClick={toggle}>
            <Icon name="angle-left" />
            {t('common.hide')}
          </LinkButton>
          <div className={styles.tools}>
            <Input
              className={styles.search}
              type="search"
              value={searchText}
              placeholder={t('asset.find_assets')}
              ariaLabel={t('asset.find_assets')}
              clearAriaLabel={t('common.clear_search')}
              data-cy="asset-search"
              onChange={({ detail }) => setSearchText(detail.value)}
            />
            <AddAssetButton />
          </div>
        </div>
        {items.length > 0 ? (
          <AssetTree {...expansion} items={rows} listLoader={listLoader} />
        ) : (
          <div className={styles.empty}>
            {isLoading ? (
              <Waiting />
            ) : (
              <UnlessListFailed>
                <NothingListed isSearch={searchText !== ''} />
              </UnlessListFailed>
            )}
          </div>
        )}
        {!isLoading && assets.length === 0 && <span hidden data-cy="assets-page-desktop-loaded" />}
      </div>
      {!isVisible && (
        <UnstyledBlockButton
          ref={showButton}
          className={styles.strip}
          aria-label={t('asset.show_list')}
          onClick={toggle}
        >
          <Icon name="angle-right" />
        </UnstyledBlockButton>
      )}
    </nav>
  );
}

/**
 * The asset on screen may belong to a page that isn't loaded: it is new, was opened by a link, or has just
 * recovered. Until that page comes it stands first, from where the arrow keys lead on to the next alarm.
 */
function useWithOpenAsset(items: AssetRecord[], isWanted: boolean): AssetRecord[] {
  const { asset } = useCurrentVirtualAsset();
  const isPartial = useAppSelector(({ assets }) => assets.expectNewPages);
  // With A and B loaded and C open, this gives C, A, B. Once a page brings C, it is found among
  // the items and they are returned as they are, so no asset is listed twice. The same holds when
  // no further pages are expected.
  return useMemo(
    () =>
      isWanted && isPartial && asset && !items.some(({ Id }) => Id === asset.Id) ? [asset, ...items] : items,
    [items, asset, isWanted, isPartial],
  );
}

/**
 * Goes by the text in the search box, not by the number of assets: a search where there are none
 * at all also reports no matches.
 */
function NothingListed({ isSearch }: { isSearch: boolean }) {
  const { t } = useTranslation();
  return isSearch ? (
    <NoMatches />
  ) : (
    <EmptyTableState title={t('asset.no_assets')} description={t('asset.no_assets_details')}>
      <AddAssetButton isSecond />
    </EmptyTableState>
  );
}

/**
 * Each of the two buttons goes when it is pressed, and hands the focus to the other. In a window as narrow as a
 * phone the tree lies above the page, and only until something has been chosen.
 */
function useHiding() {
  const isAbovePage = useAppSelector(({ view }) => view.viewport === 'xxxs');
  const { pathname } = useLocation();
  // Two states, so that what was chosen in a wide window still holds after the window has been
  // narrow for a while.
  const [isShownBeside, setShownBeside] = useState(true);
  const [shownAbove, setShownAbove] = useState<string>();
  // In a narrow window the tree belongs to the path at which it was opened. Opened at the page of
  // one asset, it goes as soon as another is chosen, because the paths then differ. At first
  // shownAbove is undefined, which equals no path, and the tree is hidden.
  const isVisible = isAbovePage ? shownAbove === pathname : isShownBeside;
  const hideButton = useRef<HTMLButtonElement>(null);
  const showButton = useRef<HTMLButtonElement>(null);
  // Covers hiding by navigation too, where toggle isn't called.
  useFocusReturn(isVisible, showButton);
  function toggle() {
    // Renders at once: until then the panel is inert, and a button within it can't take the focus.
    flushSync(() => {
      if (isAbovePage) setShownAbove(isVisible ? undefined : pathname);
      else setShownBeside(!isVisible);
    });
    // Takes effect only when the panel has just been shown. After hiding, the button is inert and
    // the call does nothing.
    hideButton.current?.focus();
  }
  return { isVisible, hideButton, showButton, toggle };
}
