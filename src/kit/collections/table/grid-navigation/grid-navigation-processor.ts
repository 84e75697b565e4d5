/*
 * Keeps track of the focused cell of a table and turns keys into focus on another cell or control.
 * `focusin` records the place in `focused`; `keydown` makes a `Move` of the key, and `findTarget`
 * resolves it against the ARIA row and column indexes, not DOM positions. The actual focus call
 * fires `focusin` again, which records the new place. The roving focus control is told after each
 * change, and asks back through the public callbacks.
 */
import type { RefObject } from 'react';
import { isRightToLeft } from '#src/kit/core/dom/logical-geometry';
import { getFocusableElements } from '#src/kit/core/focus/focusable-elements';
import type { RovingFocusControl } from '#src/kit/core/focus/roving-focus';
import { CELL, findByIndex, isInSuppressedContent, readIndex } from './grid-elements';

interface FocusedCell {
  /**
   * The indexes are the ARIA ones, and they outlive the element: when it is removed, they still
   * tell where the focus was.
   */
  rowIndex: number;
  colIndex: number;
  /** The place of the element among the cell's controls; -1 for the cell itself. */
  elementIndex: number;
  element: HTMLElement;
}

interface Move {
  x: number;
  y: number;
}

/**
 * An infinite step overshoots each index, so `findByIndex` falls back to the outermost row or
 * cell.
 */
const FAR = Number.POSITIVE_INFINITY;

/** Follows the focus through a table and moves it from cell to cell, and among the controls of a cell. */
export class GridNavigationProcessor {
  private readonly rovingFocus: RefObject<RovingFocusControl | null>;
  private element: HTMLTableElement | undefined;
  private listening: AbortController | undefined;
  private pageSize = 0;
  private focused: FocusedCell | undefined;
  /** Moving up and down keeps the column and the control that the user started from, also past rows without them. */
  private keepUserIndex = false;

  constructor(rovingFocus: RefObject<RovingFocusControl | null>) {
    this.rovingFocus = rovingFocus;
  }

  /**
   * Has to run before anything that reads `table`, which throws until then. Each call makes a new
   * controller, since an aborted one can't serve again after `cleanup`.
   */
  init(table: HTMLTableElement) {
    this.element = table;
    this.listening = new AbortController();
    table.addEventListener('focusin', this.onFocusIn, this.listening);
    table.addEventListener('keydown', this.onKeyDown, this.listening);
  }

  cleanup() {
    this.listening?.abort();
  }

  update({ pageSize }: { pageSize: number }) {
    this.pageSize = pageSize;
  }

  /** Reads the focused cell again, whose row may have moved. */
  refresh() {
    // A removed element is not read again, so its last known place remains for finding a
    // substitute.
    if (this.focused?.element.isConnected) this.noteFocus(this.focused.element);
    this.rovingFocus.current?.updateFocusTarget();
  }

  /**
   * The callbacks are arrow functions because they are handed over as bare values and still need
   * `this`.
   */
  getNextFocusTarget = (): HTMLElement | null => {
    // A move of zero finds the same place again or, if that row is gone, the next one, else the
    // last. Before any focus, the first cell's first control is the target, or the cell itself.
    if (this.focused) return this.findTarget(this.focused, { x: 0, y: 0 });
    const cell = this.table.querySelector<HTMLElement>(CELL);
    return cell && (this.getControls(cell)[0] ?? cell);
  };

  isElementSuppressed = (element: HTMLElement): boolean =>
    this.focused !== undefined && isInSuppressedContent(element);

  /** A control that appears in a cell which itself has the focus takes it. */
  onRegisterFocusable = (element: HTMLElement) => {
    const cell = element.closest(CELL);
    if (cell !== element && cell === document.activeElement && !element.matches(':disabled')) {
      element.focus({ preventScroll: true });
    }
  };

  onUnregisterActive = (element: HTMLElement) => {
    // Acts only if the element left the document and the focus fell back to the body; a focus that
    // the user has moved elsewhere is left alone.
    const isFocusLost = !element.isConnected && document.activeElement === document.body;
    if (isFocusLost) this.moveFocus({ x: 0, y: 0 });
  };

  private get table(): HTMLTableElement {
    if (!this.element)
      throw new Error('Invariant violation: GridNavigationProcessor is used before initialization.');
    return this.element;
  }

  private onFocusIn = ({ target }: FocusEvent) => {
    if (!(target instanceof HTMLElement)) return;
    this.noteFocus(target);
    if (!this.focused) return;
    this.rovingFocus.current?.updateFocusTarget();
    // A cell with controls passes the focus to its first one. That fires `focusin` again, so
    // `keepUserIndex` is cleared only in the pass where the focus has settled.
    const [control] = target.matches(CELL) ? this.getControls(target) : [];
    if (control) control.focus({ preventScroll: true });
    else this.keepUserIndex = false;
  };

  private onKeyDown = (event: KeyboardEvent) => {
    const element = this.focused?.element;
    if (!element || event.target !== element) return;
    // Keys pressed in suppressed content or on an unregistered element keep their usual effect.
    if (this.isElementSuppressed(element) || !this.rovingFocus.current?.isRegistered(element)) return;
    const move = this.getMove(event);
    if (!move) return;
    event.preventDefault();
    this.moveFocus(move);
  };

  private getMove({ key, ctrlKey, altKey, shiftKey, metaKey }: KeyboardEvent): Move | undefined {
    // With Ctrl only Home and End count, and go to the grid's corners; other keys give undefined
    // and aren't prevented.
    if (ctrlKey) return { Home: { x: -FAR, y: -FAR }, End: { x: FAR, y: FAR } }[key];
    if (altKey || shiftKey || metaKey) return undefined;
    const right = isRightToLeft(this.table) ? -1 : 1;
    return {
      ArrowUp: { x: 0, y: -1 },
      ArrowDown: { x: 0, y: 1 },
      ArrowLeft: { x: -right, y: 0 },
      ArrowRight: { x: right, y: 0 },
      PageUp: { x: 0, y: -this.pageSize },
      PageDown: { x: 0, y: this.pageSize },
      Home: { x: -FAR, y: 0 },
      End: { x: FAR, y: 0 },
    }[key];
  }

  private noteFocus(element: HTMLElement) {
    const cell = element.closest<HTMLElement>(CELL);
    const rowIndex = readIndex(cell?.parentElement, 'aria-rowindex');
    const colIndex = readIndex(cell, 'aria-colindex');
    // NaN in either index makes the sum NaN, so focus outside the grid's cells leaves the last
    // place as it was.
    if (!cell || Number.isNaN(rowIndex + colIndex)) return;
    const place = { colIndex, elementIndex: this.getControls(cell).indexOf(element) };
    // The order of the spreads matters: a kept column and control override the new ones, while row
    // and element are always new. Going up from the second button to a cell with one control keeps
    // `elementIndex` 1, and going down again finds the second button.
    this.focused = { ...place, ...(this.keepUserIndex && this.focused), rowIndex, element };
  }

  private moveFocus(move: Move) {
    const target = this.focused && this.findTarget(this.focused, move);
    if (!target || target === document.activeElement) return;
    this.keepUserIndex = move.x === 0 && move.y !== 0;
    // Only the one cell that is the tab stop has a tab index.
    if (!target.hasAttribute('tabindex') && target.matches(CELL)) target.tabIndex = -1;
    target.focus();
  }

  private findTarget(from: FocusedCell, { x, y }: Move): HTMLElement | null {
    const fromCell = from.element.closest<HTMLElement>(CELL);
    if (x !== 0 && fromCell) {
      const controls = this.getControls(fromCell);
      // A step past either end gives undefined, as does an infinite one, so the search goes on to
      // the cells of the row.
      const neighbour = controls.includes(from.element) && controls[controls.indexOf(from.element) + x];
      if (neighbour) return neighbour;
    }

    const row = findByIndex(this.table.rows, 'aria-rowindex', from.rowIndex, y);
    const cell = row && findByIndex(row.cells, 'aria-colindex', from.colIndex, x);
    // At the edge of a row `findByIndex` returns the same cell, and a single step stays put. Home
    // and End may still pass, to reach the cell's outermost control.
    if (!cell || (cell === fromCell && Math.abs(x) === 1)) return null;
    const controls = this.getControls(cell);
    // Vertical moves look for the control at the same place, then the first one, then the cell.
    if (x === 0) return controls[from.elementIndex] ?? controls[0] ?? cell;
    // A step enters a cell at its near side; Home and End go to the far one.
    const entersAtStart = x === 1 || x === -FAR;
    return controls.at(entersAtStart ? 0 : -1) ?? cell;
  }

  private getControls(cell: HTMLElement): HTMLElement[] {
    // Disabled and unregistered elements are left out, so `elementIndex` counts only what the
    // arrows can reach.
    return getFocusableElements(cell).filter(
      (element) => this.rovingFocus.current?.isRegistered(element) && !element.matches(':disabled'),
    );
  }
}
