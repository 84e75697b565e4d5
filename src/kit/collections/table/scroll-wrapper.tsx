import { type ReactNode, type RefObject, type UIEventHandler, useContext, useState } from 'react';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import sheet from './table.module.css';

interface ScrollWrapperProps {
  ref: RefObject<HTMLDivElement | null>;
  /** Takes an empty element that is as wide as what can be seen of the table. */
  measureRef: RefObject<HTMLDivElement | null>;
  tableRef: RefObject<HTMLTableElement | null>;
  ariaLabel: string | undefined;
  ariaLabelledby: string | undefined;
  onScroll: UIEventHandler<HTMLElement>;
  children: ReactNode;
}

/** Scrolls a table that is too wide, and is then a region that the keyboard can scroll too. */
export function ScrollWrapper({
  ref,
  measureRef,
  tableRef,
  ariaLabel,
  ariaLabelledby,
  onScroll,
  children,
}: ScrollWrapperProps) {
  const styles = useKitStyles(sheet);
  const { direction } = useContext(KitBuildContext);
  const [isScrollable, setScrollable] = useState(false);
  const update = () => setScrollable(isTableWider(tableRef.current, measureRef.current));
  useSizeObserver(measureRef, update);
  useSizeObserver(tableRef, update);

  return (
    <div
      ref={ref}
      dir={direction}
      className={styles.wrapper}
      onScroll={onScroll}
      {...(isScrollable && {
        role: 'region',
        tabIndex: 0,
        'aria-label': ariaLabel,
        'aria-labelledby': ariaLabelledby,
      })}
    >
      <div ref={measureRef} />
      {children}
    </div>
  );
}

export function isTableWider(table: HTMLElement | null, frame: HTMLElement | null): boolean {
  return Boolean(table && frame && table.offsetWidth > frame.offsetWidth);
}
