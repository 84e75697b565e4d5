/*
 * Moves the focus between editable cells when an arrow key is pressed in one of them. One keydown
 * listener on the table hands each event to `moveByKey`, which asks `findNeighbour` for the cell
 * and focuses that cell's last button.
 */
import { type RefObject, useEffect } from 'react';
import { isRightToLeft } from '#src/kit/core/dom/logical-geometry';
import { scrollIntoViewNearest } from '#src/kit/core/focus/focusable-elements';

const EDITABLE = '[data-inline-editing-active]';
const OPEN = '[data-inline-editing-active="true"]';

/** Lets the arrow keys go from one editable cell to the next, in a table without grid navigation. */
export function useInlineEditingArrowKeys(tableRef: RefObject<HTMLTableElement | null>, isEnabled: boolean) {
  useEffect(() => {
    const table = tableRef.current;
    if (!isEnabled || !table) return;
    // The controller doubles as the listener options, because `addEventListener` reads its
    // `signal`; aborting it removes the listener.
    const listening = new AbortController();
    table.addEventListener('keydown', (event) => moveByKey(table, event), listening);
    return () => listening.abort();
  }, [tableRef, isEnabled]);
}

function moveByKey(table: HTMLTableElement, event: KeyboardEvent) {
  const cell = (event.target as Element).closest<HTMLTableCellElement>(EDITABLE);
  // An open editor anywhere in the table keeps the arrows, so the caret can move in its field.
  if (!cell || !event.key.startsWith('Arrow') || table.querySelector(OPEN)) return;
  event.preventDefault();
  const button = [...(findNeighbour(table, cell, event.key)?.querySelectorAll('button') ?? [])].at(-1);
  button?.focus();
  scrollIntoViewNearest(button);
}

function findNeighbour(
  table: HTMLTableElement,
  cell: HTMLTableCellElement,
  key: string,
): Element | undefined {
  const row = cell.parentElement as HTMLTableRowElement;
  if (key === 'ArrowUp' || key === 'ArrowDown') {
    // Only the adjoining row is tried. A missing row or a cell that isn't editable gives
    // undefined, and the focus stays.
    const neighbour = table.rows[row.rowIndex + (key === 'ArrowUp' ? -1 : 1)]?.cells[cell.cellIndex];
    return neighbour?.matches(EDITABLE) ? neighbour : undefined;
  }
  const editable = [...row.cells].filter((other) => other.matches(EDITABLE));
  // ArrowRight steps +1 from left to right and -1 from right to left.
  const isForward = (key === 'ArrowRight') !== isRightToLeft(table);
  return editable[editable.indexOf(cell) + (isForward ? 1 : -1)];
}
