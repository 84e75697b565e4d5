import { clsx } from 'clsx';
import { type ReactNode, useRef, useState } from 'react';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { Spinner } from '#src/kit/display/status/spinner/spinner';
import { listCount } from '#src/service/hooks/list-count';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { useNextPage } from '#src/service/hooks/use-next-page';
import { ActionRow } from '../panels/action-row';
import { ContentPanel } from '../panels/content-panel';
import { HeadingWithCount } from '../panels/heading-with-count';
import { NoMatches } from '../tables/no-matches';
import { InfiniteList } from './infinite-list';
import styles from './mobile-list.module.css';
import { SearchField } from './search-field';
import { StickySearchBar } from './sticky-search-bar';

interface MobileListProps<Item> {
  titleText: string;
  items: readonly Item[];
  /** Gives an item's row, with its key. */
  mapCallback: (item: Item) => ReactNode;
  filterCallback?: (item: Item) => boolean;
  searchText?: string;
  /** Brings a search field, together with `filterCallback`. */
  setSearchText?: (text: string) => void;
  searchDataCy?: string;
  searchPlaceholder?: string;
  /** Stands beside the search field. */
  additionalSearchAction?: ReactNode;
  actions?: ReactNode;
  /** Shown when there is nothing to list and nothing is searched for. */
  empty?: ReactNode;
  listLoader?: ListLoader;
  loadingText?: string;
  tableShadow?: boolean;
  /** For thousands of rows: those far out of sight go away, so they can hold neither state nor dialogs. */
  hasDormantRows?: boolean;
}

/** What is a table at a desk: a list that fills its positioned parent and grows as it is scrolled. */
export function MobileList<Item>({
  titleText,
  items,
  mapCallback,
  filterCallback,
  searchText = '',
  setSearchText,
  searchDataCy,
  searchPlaceholder,
  additionalSearchAction,
  actions,
  empty,
  listLoader,
  loadingText,
  tableShadow = false,
  hasDormantRows,
}: MobileListProps<Item>) {
  const scrollArea = useRef<HTMLDivElement>(null);
  const header = useRef<HTMLDivElement>(null);
  const [isSearching, setSearching] = useState(false);
  useAllowInAppUpdate(!isSearching);

  const search = filterCallback && setSearchText && { searchText, setSearchText };
  const listed = filterCallback ? items.filter((item) => filterCallback(item)) : items;
  // What is looked for may be on a later page.
  const needsNextPage = useNextPage(listLoader, listed.length === 0);
  const isLoading = listLoader?.isLoading || needsNextPage;

  return (
    <div ref={scrollArea} className={styles.area}>
      <ContentPanel className={clsx(!tableShadow && styles.flat)} noContentGutter noMargin>
        <div ref={header} className={styles.header}>
          <div className={styles.title}>
            <HeadingWithCount
              isPageTitle
              title={titleText}
              count={countText(listed.length, items.length, listLoader)}
            />
          </div>
          {actions && <ActionRow>{actions}</ActionRow>}
          {(search || additionalSearchAction) && (
            <div className={styles.search}>
              {search && (
                <SearchField
                  {...search}
                  placeholder={searchPlaceholder}
                  data-cy={searchDataCy}
                  onFocus={() => setSearching(true)}
                  onBlur={() => setSearching(false)}
                />
              )}
              {additionalSearchAction}
            </div>
          )}
        </div>
        {listed.length > 0 && (
          <div className={styles.rows}>
            <InfiniteList
              items={listed.map((item) => mapCallback(item))}
              listLoader={listLoader}
              scrollParentRef={scrollArea}
              hasDormantRows={hasDormantRows}
            />
          </div>
        )}
      </ContentPanel>
      {isLoading && (
        <div className={styles.loading}>
          <Spinner variant="disabled" />
          {loadingText}
        </div>
      )}
      {!isLoading && listed.length === 0 && (
        <div className={styles.empty}>{searchText ? <NoMatches /> : empty}</div>
      )}
      {search && <StickySearchBar {...search} scrollAreaRef={scrollArea} headerRef={header} />}
    </div>
  );
}

/** "45", "3/45" while some are filtered out, and with a "+" while the service has more. */
function countText(listed: number, all: number, listLoader?: ListLoader): string | undefined {
  if (all === 0) return undefined;
  return listCount(listed === all ? all : `${listed}/${all}`, listLoader);
}
