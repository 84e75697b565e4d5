/*
 * Turns the owner's selectedItems into what each control shows, and turns clicks into proposals
 * sent through onSelectionChange. Nothing selected is stored here: a proposal shows only once the
 * owner passes new selectedItems. Two refs outlive a render, the shift state and the key of the
 * last toggled item, and together they let toggleItem extend a change to a range.
 */
import { useRef } from 'react';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { getTrackableValue, ItemSet, type TrackBy } from '../tracked-items';

export type SelectionType = 'single' | 'multi';

interface Selection<Item> {
  selectedItems: Item[];
}

export interface SelectionAriaLabels<Item> {
  selectionGroupLabel?: string;
  allItemsSelectionLabel?(selection: Selection<Item>): string;
  itemSelectionLabel?(selection: Selection<Item>, item: Item): string;
}

/** The owner keeps the selection; a collection only proposes a new one. */
export interface SelectionProps<Item> {
  selectionType?: SelectionType;
  selectedItems?: readonly Item[];
  trackBy?: TrackBy<Item>;
  isItemDisabled?(item: Item): boolean;
  onSelectionChange?: ComponentEventHandler<Selection<Item>>;
}

/** What one control shows. */
export interface SelectionControlState {
  name: string;
  selectionType: SelectionType;
  checked: boolean;
  indeterminate?: boolean;
  disabled: boolean;
  ariaLabel: string | undefined;
}

interface SelectionOptions<Item> extends SelectionProps<Item> {
  items: readonly Item[];
  loading?: boolean;
  ariaLabels?: SelectionAriaLabels<Item>;
}

export function useSelection<Item>({
  items,
  selectionType,
  selectedItems = [],
  trackBy,
  isItemDisabled = () => false,
  onSelectionChange,
  loading = false,
  ariaLabels = {},
}: SelectionOptions<Item>) {
  const name = usePrefixedId();
  // A ref, so that reporting shift on key and mouse events causes no render, and toggleItem still
  // reads the latest value.
  const isShiftHeld = useRef(false);
  const lastClickedKey = useRef<unknown>(undefined);

  const selection = { selectedItems: [...selectedItems] };
  // Single selection honours only the first selected item, so two radio buttons never look checked
  // for different keys.
  const selected = new ItemSet(
    trackBy,
    selectionType === 'single' ? selectedItems.slice(0, 1) : selectedItems,
  );
  const isItemSelected = (item: Item) => selectionType !== undefined && selected.has(item);
  // Disabled items do not stand in the way: with a and b selected and c disabled, all count as
  // selected.
  const areAllSelected = () => items.every((item) => isItemSelected(item) || isItemDisabled(item));

  /** Disabled items stay as they are. */
  function propose(changed: readonly Item[], isSelected: boolean) {
    // A disabled item is neither added nor removed. Selected items that are not among the changed
    // ones, such as those of another page, also stay in the proposal.
    const enabled = changed.filter((item) => !isItemDisabled(item));
    const leaving = new ItemSet(trackBy, enabled);
    emitEvent(onSelectionChange, {
      selectedItems: isSelected
        ? [...selectedItems, ...enabled.filter((item) => !selected.has(item))]
        : selectedItems.filter((item) => !leaving.has(item)),
    });
  }

  // The item must be an element of items itself, as it is found by identity, while the last
  // toggled one is found by key and may be a newer copy.
  function getRangeTo(item: Item): readonly Item[] {
    const from = items.findIndex((other) => getTrackableValue(trackBy, other) === lastClickedKey.current);
    const to = items.indexOf(item);
    // After a click on index 3, a shift click on index 1 gives slice(1, 4), that is items 1, 2 and
    // 3. If the last toggled item is gone, only the clicked one changes.
    return from < 0 ? [item] : items.slice(Math.min(from, to), Math.max(from, to) + 1);
  }

  function describeControl(label: string | undefined) {
    // The getters for control props may be called only with a selection type; isItemSelected works
    // without one and answers false.
    if (!selectionType) {
      throw new Error('Invariant violation: calling selection props with missing selection type.');
    }
    return { name, selectionType, ariaLabel: joinStrings(ariaLabels.selectionGroupLabel, label) };
  }

  return {
    isItemSelected,

    getItemSelectionProps: (item: Item): SelectionControlState => ({
      ...describeControl(ariaLabels.itemSelectionLabel?.(selection, item)),
      checked: isItemSelected(item),
      disabled: isItemDisabled(item),
    }),

    getSelectAllProps: (): SelectionControlState & { onChange(): void } => ({
      ...describeControl(ariaLabels.allItemsSelectionLabel?.(selection)),
      checked: selectedItems.length > 0 && areAllSelected(),
      indeterminate: selectedItems.length > 0 && !areAllSelected(),
      disabled: loading || items.every(isItemDisabled),
      // From a partial selection this selects the rest first; only a complete one is cleared.
      onChange: () => propose(items, !areAllSelected()),
    }),

    toggleItem(item: Item) {
      if (isItemDisabled(item)) return;
      if (selectionType === 'multi') {
        // The clicked item decides for the whole range: if it was unselected, the range becomes
        // selected, otherwise it is cleared.
        propose(isShiftHeld.current ? getRangeTo(item) : [item], !isItemSelected(item));
        // Must come after the range is taken, which still needs the key of the previous click.
        lastClickedKey.current = getTrackableValue(trackBy, item);
      } else if (!isItemSelected(item)) emitEvent(onSelectionChange, { selectedItems: [item] });
    },

    updateShiftToggle(isHeld: boolean) {
      isShiftHeld.current = isHeld;
    },
  };
}
