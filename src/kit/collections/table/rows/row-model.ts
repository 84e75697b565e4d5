import type { ReactNode } from 'react';

/** What the body shows, from top to bottom. */
export type TableRowModel<Item> = ReadonlyArray<DataRow<Item> | LoaderRow>;

export interface DataRow<Item> {
  type: 'data';
  item: Item;
  /** For an item that is changed in place: anything that differs after a change. */
  revision?: unknown;
  nesting?: RowNesting;
}

/** The place of a row among expandable ones. */
export interface RowNesting {
  /** 1 at the top. */
  level: number;
  setSize: number;
  posInSet: number;
  /** The button that folds and unfolds the row, if it has one. */
  toggle: ReactNode;
}

/** Stands at the end of a list that is not complete yet. */
export interface LoaderRow {
  type: 'loader';
  key: string;
  /** That of the list's parent; 0 for the top level. */
  level: number;
  content: ReactNode;
}
