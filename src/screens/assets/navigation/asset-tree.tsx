import { defaultRangeExtractor, type Range, useVirtualizer } from '@tanstack/react-virtual';
import { useCallback, useMemo, useRef } from 'react';
import { useCurrentVirtualAsset } from '#src/context/place/use-current-virtual-asset';
import type { AssetRecord } from '#src/model/records';
import { getHistory } from '#src/routing/hash-history';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { useNextPage } from '#src/service/hooks/use-next-page';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { Expansion } from '../use-expanded-assets';
import { AssetNavigationItem } from './asset-navigation-item';
import styles from './navigation.module.css';
import { useKeyboardSelection } from './use-keyboard-selection';

/** The height of a folded asset's row, in pixels. */
const rowHeight = 44;
const renderedMargin = 200;
const loadedMargin = 400;

interface AssetTreeProps extends Expansion {
  items: readonly AssetRecord[];
  listLoader?: ListLoader;
}

/** Draws only the rows in sight, and asks for the next page as the end comes near. */
export function AssetTree({ items, listLoader, expandedAssets, setExpanded }: AssetTreeProps) {
  const box = useRef<HTMLDivElement>(null);
  const { asset, position } = useCurrentVirtualAsset();
  const { selectedId, selectNeighbour } = useKeyboardSelection(items);
  const markedId = selectedId ?? asset?.Id;
  const markedIndex = useMemo(() => items.findIndex(({ Id }) => Id === markedId), [items, markedId]);

  const virtualizer = useVirtualizer({
    count: items.length,
    getScrollElement: () => box.current,
    getItemKey: useCallback((index: number) => items[index]?.Id ?? index, [items]),
    estimateSize: () => rowHeight,
    overscan: Math.ceil(renderedMargin / rowHeight),
    // The marked row stays when it is scrolled away: it would lose the focus, and snatch it when it came back.
    rangeExtractor: useCallback((range: Range) => rowsInSightAnd(markedIndex, range), [markedIndex]),
    useFlushSync: false,
  });
  const totalHeight = virtualizer.getTotalSize();
  const seenEnd = (virtualizer.scrollOffset ?? 0) + (virtualizer.scrollRect?.height ?? 0);

  useNextPage(listLoader, totalHeight < seenEnd + loadedMargin);

  const reveal = useEventCallback((row: HTMLElement) => {
    row.scrollIntoView({ block: 'nearest' });
    // A dialog that the address names is about to take the focus, if it hasn't yet.
    if (!getHistory().location.hash && canStealFocus(box.current)) row.focus();
  });

  return (
    <div ref={box} className={styles.box}>
      <ul className={styles.tree} style={{ blockSize: totalHeight }}>
        {virtualizer.getVirtualItems().map(({ index, key, start }) => {
          const item = items[index];
          return (
            item && (
              <li
                key={key}
                ref={virtualizer.measureElement}
                data-index={index}
                style={{ insetBlockStart: start }}
              >
                <AssetNavigationItem
                  asset={item}
                  isExpanded={expandedAssets.has(item.Id)}
                  isMarked={item.Id === markedId}
                  isFocused={item.Id === markedId && (selectedId !== undefined || !position)}
                  currentPositionId={position?.AssetId === item.Id ? position.Id : undefined}
                  setExpanded={setExpanded}
                  onSelectNeighbour={selectNeighbour}
                  onGainFocus={reveal}
                />
              </li>
            )
          );
        })}
      </ul>
    </div>
  );
}

/** The list may arrive at any moment, and must neither interrupt typing nor close a menu. */
function canStealFocus(tree: HTMLElement | null): boolean {
  if (document.querySelector('header [aria-expanded=true]')) return false;
  const inUse = document.activeElement?.closest('input, [role=menu], [role=dialog], [aria-expanded=true]');
  return !inUse || Boolean(tree?.contains(inUse));
}

function rowsInSightAnd(index: number, range: Range): number[] {
  const inSight = defaultRangeExtractor(range);
  return index < 0 || inSight.includes(index) ? inSight : [...inSight, index].sort((a, b) => a - b);
}
