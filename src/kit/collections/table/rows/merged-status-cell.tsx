/*
 * Fills a body that has no rows to show with one cell across all columns. That cell is as wide as
 * the whole table, which may reach far out of view, so the content inside gets the width of the
 * observed container instead and stays centred in the visible part.
 */
import { type ReactNode, type RefObject, useContext, useRef } from 'react';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { CallerContent } from '#src/kit/core/registration/build-boundary';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { InternalStatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import { SUPPRESS_NAVIGATION } from '../grid-navigation/grid-elements';
import sheet from '../table.module.css';

interface MergedStatusCellProps {
  totalColumnsCount: number;
  /**
   * Wins over `empty` when both are given.
   */
  loading?: boolean;
  loadingText?: string;
  empty?: ReactNode;
  containerRef: RefObject<HTMLElement | null>;
}

/** Says why there are no rows, in the middle of what can be seen of the table. */
export function MergedStatusCell({
  totalColumnsCount,
  loading,
  loadingText,
  empty,
  containerRef,
}: MergedStatusCellProps) {
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  const content = useRef<HTMLDivElement>(null);
  // The width goes straight to the element, so a resize costs no render. Rounding down, as from
  // 640.7 to 640px, keeps the content from being a fraction wider than its container.
  useSizeObserver(containerRef, ({ contentBoxWidth }) => {
    if (content.current) content.current.style.inlineSize = `${Math.floor(contentBoxWidth)}px`;
  });

  return (
    <td colSpan={totalColumnsCount} className={styles['cell-merged']}>
      <div ref={content} className={styles['cell-merged-content']} {...(!reduced && SUPPRESS_NAVIGATION)}>
        {loading ? (
          <InternalStatusIndicator type="loading">
            <LiveAnnouncer visible>{loadingText}</LiveAnnouncer>
          </InternalStatusIndicator>
        ) : (
          <CallerContent>{empty}</CallerContent>
        )}
      </div>
    </td>
  );
}
