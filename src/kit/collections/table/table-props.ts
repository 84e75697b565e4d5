import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { RootProps } from '#src/kit/core/registration/root-props';
import type { CollectionHandle, SortingColumn, SortingState } from '../collection-functions/collection-state';
import type { SelectionAriaLabels, SelectionProps } from '../selection/use-selection';
import type { ToolsSlots } from '../tools-header/tools-header';

export interface TableColumnDefinition<Item> extends SortingColumn<Item> {
  header: ReactNode;
  /** Asked again only when the item's content or the list of columns has changed. */
  cell(item: Item): ReactNode;
  /** Names the header's sorting control. */
  ariaLabel?(state: { sorted: boolean; descending: boolean; disabled: boolean }): string;
  /** Numbers are px; resizable columns need numbers. */
  width?: number | string;
  minWidth?: number | string;
  maxWidth?: number | string;
  /** The column's cells name their rows. */
  isRowHeader?: boolean;
  verticalAlign?: 'top' | 'middle';
  editConfig?: TableEditConfig<Item>;
}

export interface TableEditConfig<Item> {
  /** Draws the control, which should take the focus. The value is absent until the control has set one. */
  editingCell(item: Item, context: { currentValue: unknown; setValue(value: unknown): void }): ReactNode;
  ariaLabel?: string;
  editIconAriaLabel?: string;
  errorIconAriaLabel?: string;
  constraintText?: ReactNode;
  /** Returns the error text, if any. */
  validation?(item: Item, value: unknown): ReactNode;
  /** A text keeps the item's cell from being edited, and tells why. */
  disabledReason?(item: Item): string | undefined;
}

export interface TableAriaLabels<Item> extends SelectionAriaLabels<Item> {
  tableLabel?: string;
  resizerRoleDescription?: string;
  activateEditLabel?(column: TableColumnDefinition<Item>, item: Item): string;
  cancelEditLabel?(column: TableColumnDefinition<Item>): string;
  submitEditLabel?(column: TableColumnDefinition<Item>): string;
  submittingEditText?(column: TableColumnDefinition<Item>): string;
  successfulEditLabel?(column: TableColumnDefinition<Item>): string;
  expandButtonLabel?(item: Item): string;
  collapseButtonLabel?(item: Item): string;
}

export type SubmitEdit<Item> = (item: Item, column: TableColumnDefinition<Item>, value: unknown) => unknown;

export interface TableHandle extends CollectionHandle {
  cancelEdit(): void;
}

export type TableVariant = 'container' | 'borderless' | 'embedded' | 'full-page' | 'stacked';

/** What the tables of both builds of the kit take. The owner keeps items, selection and sorting. */
export interface SharedTableProps<Item> extends RootProps, ToolsSlots, SelectionProps<Item> {
  ref?: Ref<TableHandle>;
  /** Those of the current page. */
  items?: readonly Item[];
  columnDefinitions: ReadonlyArray<TableColumnDefinition<Item>>;
  /** The ids of the columns to show, which keep their order. */
  visibleColumns?: readonly string[];
  /** The columns to show, in this order. Comes before `visibleColumns`. */
  columnDisplay?: ReadonlyArray<{ id: string; visible: boolean }>;
  sortingColumn?: SortingColumn<Item>;
  sortingDescending?: boolean;
  sortingDisabled?: boolean;
  onSortingChange?: ComponentEventHandler<SortingState<Item>>;
  footer?: ReactNode;
  empty?: ReactNode;
  /** Takes the rows away, so it is for a first load and not for a refresh. */
  loading?: boolean;
  loadingText?: string;
  variant?: TableVariant;
  contentDensity?: 'comfortable' | 'compact';
  wrapLines?: boolean;
  stripedRows?: boolean;
  stickyHeader?: boolean;
  stickyHeaderVerticalOffset?: number;
  /** How many columns at either side stay in view. */
  stickyColumns?: { first?: number; last?: number };
  resizableColumns?: boolean;
  onColumnWidthsChange?: ComponentEventHandler<{ widths: number[] }>;
  onRowClick?: ComponentEventHandler<{ rowIndex: number; item: Item }>;
  onRowContextMenu?: ComponentEventHandler<{
    rowIndex: number;
    item: Item;
    clientX: number;
    clientY: number;
  }>;
  ariaLabels?: TableAriaLabels<Item>;
  /** Of the whole collection, as is the place of the first item, counted from 1. */
  totalItemsCount?: number;
  firstIndex?: number;
  /** What is announced when other items are shown. */
  renderAriaLive?(range: {
    firstIndex: number;
    lastIndex: number;
    visibleItemsCount?: number;
    totalItemsCount?: number;
  }): string;
  /** While its promise is pending the editor waits; if it fails the editor stays open. */
  submitEdit?: SubmitEdit<Item>;
  onEditCancel?: ComponentEventHandler;
}

export interface ExpandableRows<Item> {
  getItemChildren(item: Item): readonly Item[];
  isItemExpandable?(item: Item): boolean | undefined;
  expandedItems: readonly Item[];
  onExpandableItemToggle: ComponentEventHandler<{ item: Item; expanded: boolean }>;
}

export type LoadingStatus = 'pending' | 'loading' | 'error' | 'finished';

/** Each is given the item whose children are incomplete, or null for the top level. */
export interface LoaderRenderers<Item> {
  renderLoaderPending?(list: { item: Item | null }): ReactNode;
  renderLoaderLoading?(list: { item: Item | null }): ReactNode;
  renderLoaderError?(list: { item: Item | null }): ReactNode;
}

export interface TableAnalytics {
  instanceIdentifier?: string;
  flowType?: string;
}

export interface TableProps<Item> extends SharedTableProps<Item>, LoaderRenderers<Item> {
  /** Makes the table one tab stop, with arrow keys between its cells. On by default for expandable rows. */
  enableKeyboardNavigation?: boolean;
  expandableRows?: ExpandableRows<Item>;
  getLoadingStatus?(item: Item | null): LoadingStatus;
  analyticsMetadata?: TableAnalytics;
}
