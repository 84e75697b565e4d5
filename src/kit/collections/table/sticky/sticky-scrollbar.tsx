/*
 * Shows an extra scrollbar by means of an empty strip whose content is as wide as the table. The
 * strip starts hidden, and both size observers run the same update, which writes to the elements
 * directly and causes no render. The update takes the scroll position from the wrapper; scrolling
 * the strip itself is reported through `onScroll`.
 */
import { clsx } from 'clsx';
import { type RefObject, type UIEventHandler, useContext, useRef } from 'react';
import { AppLayoutStickyOffsetsContext } from '#src/kit/core/contexts/second-build-layout';
import { scrollsWithinPage } from '#src/kit/core/dom/clipping';
import { getScrollbarSize } from '#src/kit/core/dom/scrollbar-size';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { STICKY_OFFSET_VARIABLES } from '#src/kit/core/looks/custom-properties';
import { getContainingBlock } from '#src/kit/core/popover/containing-block';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { isTableWider } from '../scroll-wrapper';
import sheet from './sticky.module.css';

interface StickyScrollbarProps {
  ref: RefObject<HTMLDivElement | null>;
  wrapperRef: RefObject<HTMLElement | null>;
  tableRef: RefObject<HTMLElement | null>;
  onScroll: UIEventHandler<HTMLElement>;
}

/** The scrollbar of a wide table, which stays at the bottom of the window while the table's end is below it. */
export function StickyScrollbar({ ref, wrapperRef, tableRef, onScroll }: StickyScrollbarProps) {
  const styles = useKitStyles(sheet);
  const { reduced, direction } = useContext(KitBuildContext);
  const { stickyOffsetBottom } = useContext(AppLayoutStickyOffsetsContext);
  const content = useRef<HTMLDivElement>(null);
  // 0 where scrollbars lie over the content and take no room. The strip then gets a class of its
  // own and no fixed height.
  const { height } = getScrollbarSize();

  function updateStickyScrollbar() {
    const [bar, wrapper, table] = [ref.current, wrapperRef.current, tableRef.current];
    if (!bar || !wrapper || !table || !content.current) return;
    // A table of 1200px in a wrapper of 800px shows the strip. It has to be visible before the
    // lines below, as a hidden element has no layout and can't be scrolled.
    bar.hidden = !isTableWider(table, wrapper);
    if (bar.hidden) return;
    // Within such a box the strip sticks to the edge of the box, so the page layout's bottom
    // offset doesn't apply.
    const isInScrollContainer = scrollsWithinPage(wrapper) || getContainingBlock(wrapper) !== null;
    const layoutBottom = reduced ? `${stickyOffsetBottom}px` : `var(${STICKY_OFFSET_VARIABLES.bottom}, 0px)`;
    bar.style.insetBlockEnd = isInScrollContainer ? '0px' : layoutBottom;
    // The width goes before the position, because the browser cuts `scrollLeft` to the range there
    // is: with 900px of content in an 800px strip, 300 would end up as 100.
    content.current.style.inlineSize = `${table.offsetWidth}px`;
    bar.scrollLeft = wrapper.scrollLeft;
  }
  useSizeObserver(wrapperRef, updateStickyScrollbar);
  useSizeObserver(tableRef, updateStickyScrollbar);

  return (
    <div
      ref={ref}
      dir={direction}
      hidden
      tabIndex={-1}
      className={clsx(
        styles['sticky-scrollbar'],
        height === 0 && styles['sticky-scrollbar-native-invisible'],
      )}
      style={{ blockSize: height || undefined }}
      onScroll={onScroll}
    >
      <div ref={content} className={styles['sticky-scrollbar-content']} />
    </div>
  );
}
