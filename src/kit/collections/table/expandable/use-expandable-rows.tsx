/*
 * Flattens a tree of items into the one list of rows that the table draws. `addList` and
 * `addNested` call each other, depth first, and both append to `rows`, so the order of their calls
 * is the order on screen. A list's loader is added after all its descendants, which puts the
 * innermost loader first.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { emitEvent } from '#src/kit/core/events/component-event';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';
import { getRowKey, ItemSet } from '../../tracked-items';
import type { DataRow, LoaderRow, TableRowModel } from '../rows/row-model';
import type { TableProps } from '../table-props';
import { ExpandToggleButton } from './expand-toggle-button';
import { ItemsLoader } from './items-loader';

/** The rows of a table: its items, below each expanded one its children, and a loader after each incomplete list. */
export function useExpandableRows<Item>(props: TableProps<Item>): TableRowModel<Item> {
  const { items = [], expandableRows, trackBy, ariaLabels, getLoadingStatus } = props;
  const i18n = useKitI18n('table');
  // Built again on each call from the caller's list: a toggle only emits an event, and the row
  // unfolds once `expandedItems` has changed.
  const expanded = new ItemSet(trackBy, expandableRows?.expandedItems ?? []);
  const rows: Array<DataRow<Item> | LoaderRow> = [];

  function addList(list: readonly Item[], parent: Item | null, parentLevel: number) {
    // Must be read before the loop: `addNested` has just pushed the parent, so `rows.length - 1`
    // is the parent's own index only until its children follow.
    const parentKey = parent === null ? 'root' : getRowKey(trackBy, parent, rows.length - 1);
    for (const [index, item] of list.entries()) {
      if (expandableRows)
        addNested(item, { level: parentLevel + 1, setSize: list.length, posInSet: index + 1 });
      else rows.push({ type: 'data', item });
    }

    const status = getLoadingStatus?.(parent) ?? 'finished';
    // An empty list that is pending or finished gets a warning and no loader row.
    if (list.length === 0 && status !== 'loading' && status !== 'error') {
      devWarnOnce('Table', 'Expanded items without children must have "loading" or "error" loading status.');
    } else if (status !== 'finished') {
      const content = (
        <ItemsLoader item={parent} loadingStatus={status} renderers={props} trackBy={trackBy} />
      );
      // With a new key after every load, the focus goes to the first new row and doesn't move down with the loader.
      rows.push({ type: 'loader', key: `loader:${parentKey}-${list.length}`, level: parentLevel, content });
    }
  }

  function addNested(item: Item, place: { level: number; setSize: number; posInSet: number }) {
    const isExpanded = expanded.has(item);
    const labelName = isExpanded ? 'collapseButtonLabel' : 'expandButtonLabel';
    // Items count as expandable unless `isItemExpandable` says otherwise; then `toggle` is false
    // and no button is drawn.
    const toggle = (expandableRows?.isItemExpandable?.(item) ?? true) && (
      <ExpandToggleButton
        isExpanded={isExpanded}
        label={i18n(`ariaLabels.${labelName}`, ariaLabels?.[labelName]?.(item))}
        onExpandableItemToggle={() =>
          emitEvent(expandableRows?.onExpandableItemToggle, { item, expanded: !isExpanded })
        }
      />
    );
    rows.push({ type: 'data', item, nesting: { ...place, toggle } });
    // The parent's row is already in place, so the children land below it. A parent at level 1
    // passes 1 on, and its children get level 2.
    if (isExpanded) addList(expandableRows?.getItemChildren(item) ?? [], item, place.level);
  }

  // An empty table skips `addList`, and with it the warning meant for expanded items without
  // children.
  if (items.length > 0) addList(items, null, 0);
  return rows;
}
