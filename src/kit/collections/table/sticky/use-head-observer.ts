import { type RefObject, useEffect } from 'react';

/** Calls back when a header cell or the wrapper changes its size: columns can do so while the table keeps its own. */
export function useHeadObserver(
  table: RefObject<HTMLTableElement | null>,
  wrapper: RefObject<HTMLElement | null>,
  isEnabled: boolean,
  onResize: () => void,
) {
  // After every render, as the cells may be others.
  useEffect(() => {
    if (!isEnabled || !table.current || !wrapper.current) return;
    const observer = new ResizeObserver(onResize);
    for (const element of [wrapper.current, ...getHeadCells(table.current)]) observer.observe(element);
    return () => observer.disconnect();
  });
}

export function getHeadCells(table: HTMLTableElement): HTMLTableCellElement[] {
  return [...(table.tHead?.rows[0]?.cells ?? [])];
}
