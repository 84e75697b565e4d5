/*
 * Draws a second table that has just a head, and keeps its measures equal to those of the real
 * one. `copySizes` reads the real head, sets the widths on the copy and pulls the real table up
 * beneath it with a negative margin. The parent steers the copy through the handle: it scrolls the
 * table with it and passes on the id of the focused control, which goes to the copied `Thead`.
 */
import {
  type Ref,
  type RefObject,
  type UIEventHandler,
  useContext,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { stickyHeaderScrollActions } from '../../sticky-header-scroll-actions';
import { Thead, type TheadProps } from '../head/thead';
import { getTableRoleProps } from '../table-role';
import sheet from './sticky.module.css';
import { getHeadCells, useHeadObserver } from './use-head-observer';

export interface StickyHeaderHandle {
  scrollToTop(): void;
  /** Brings a row out from under the head. */
  scrollToRow(row: HTMLElement): void;
  /**
   * Takes an id as `Thead` reports it; null clears it.
   */
  setFocus(focusId: string | null): void;
}

interface StickyHeaderProps<Item> {
  ref: Ref<StickyHeaderHandle>;
  theadProps: TheadProps<Item>;
  tableClassName: string;
  wrapperRef: RefObject<HTMLElement | null>;
  tableRef: RefObject<HTMLTableElement | null>;
  secondaryWrapperRef: RefObject<HTMLDivElement | null>;
  onScroll: UIEventHandler<HTMLElement>;
}

/** A copy of the head that lies over the real one, which can't stick as it is inside what scrolls sideways. */
export function StickyHeader<Item>({
  ref,
  theadProps,
  tableClassName,
  wrapperRef,
  tableRef,
  secondaryWrapperRef,
  onScroll,
}: StickyHeaderProps<Item>) {
  const styles = useKitStyles(sheet);
  const { direction } = useContext(KitBuildContext);
  const isMobile = useMobileViewport();
  const copy = useRef<HTMLTableElement>(null);
  const [focusedComponent, setFocus] = useState<string | null>(null);

  function copySizes() {
    const table = tableRef.current;
    if (!table?.tHead || !copy.current || !wrapperRef.current) return;
    // Everything is measured before anything is written, which spares the browser a second layout.
    // The rectangles keep fractions of a pixel that `offsetWidth` would round away. Cells are
    // matched by position, so both heads must show the same columns.
    const widths = getHeadCells(table).map((cell) => cell.getBoundingClientRect().width);
    const headHeight = table.tHead.getBoundingClientRect().height;
    copy.current.style.inlineSize = `${table.getBoundingClientRect().width}px`;
    for (const [index, cell] of getHeadCells(copy.current).entries()) cell.style.width = `${widths[index]}px`;
    wrapperRef.current.style.marginBlockStart = `${-headHeight}px`;
  }
  // Has no dependency list on purpose: it runs after every render and before the browser paints.
  useLayoutEffect(copySizes);
  // Covers changes of size that happen without a render of this component.
  useHeadObserver(tableRef, wrapperRef, true, copySizes);
  // The wrapper belongs to the parent and can outlive the copy. Left in place, the margin would
  // keep the real head shifted upwards.
  useLayoutEffect(
    () => () => void wrapperRef.current?.style.removeProperty('margin-block-start'),
    [wrapperRef],
  );

  // Made anew for each call, so that the refs are read when scrolling starts. In a mobile viewport
  // no head is passed along.
  const getScrollActions = () =>
    stickyHeaderScrollActions(wrapperRef.current, isMobile ? null : copy.current);
  useImperativeHandle(ref, () => ({
    scrollToTop: () => getScrollActions().scrollToTop(),
    scrollToRow: (row) => getScrollActions().scrollToItem(row),
    setFocus,
  }));

  return (
    <div
      ref={secondaryWrapperRef}
      dir={direction}
      className={styles['header-secondary']}
      aria-hidden="true"
      tabIndex={-1}
      data-head-copy
      onScroll={onScroll}
    >
      <table
        ref={copy}
        className={tableClassName}
        {...getTableRoleProps({ tableRole: theadProps.tableRole })}
      >
        <Thead {...theadProps} sticky focusedComponent={focusedComponent} />
      </table>
    </div>
  );
}
