import { type ReactNode, type RefObject, useCallback, useEffect, useRef } from 'react';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { useVirtualList } from '#src/kit/core/dom/use-virtual-list';
import { OptionsList, type OptionsListProps } from '#src/kit/core/dropdown/options-list';
import { scrollIntoViewNearest } from '#src/kit/core/focus/focusable-elements';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import type { HighlightState } from '../navigation/use-highlighted-option';
import { getOptionIndexes } from './option-indexes';
import { isOptionEntry, type OptionEntry } from './option-model';
import styles from './option-rows.module.css';
import type { OptionRowProps } from './selectable-item';

interface OptionRowsProps<Entry extends OptionEntry> {
  menuProps: OptionsListProps;
  entries: readonly Entry[];
  /** Draws one row, keyed by its index. */
  renderRow: (rowProps: OptionRowProps & { option: Entry }, index: number) => ReactNode;
  highlight: Pick<HighlightState<Entry>, 'highlightedIndex' | 'highlightType'>;
  filteringValue: string;
  /** What screen readers say for the highlighted row. */
  screenReaderContent: string;
  useInteractiveGroups?: boolean;
  hasDropdownStatus?: boolean;
  /** A last row that is no choice, such as "End of results". */
  listBottom?: ReactNode;
  /** Renders only the rows in sight. */
  virtualScroll?: boolean;
}

/** In px. */
const ESTIMATED_ROW_HEIGHT = 31;

/** The scrolling list of a select, a multiselect or an autosuggest. It keeps the highlighted row in sight. */
export function OptionRows<Entry extends OptionEntry>(props: OptionRowsProps<Entry>) {
  if (!props.menuProps.open) return <OptionsList {...props.menuProps} />;
  return props.virtualScroll ? <VirtualOptionsList {...props} /> : <PlainOptionsList {...props} />;
}

function PlainOptionsList<Entry extends OptionEntry>(props: OptionRowsProps<Entry>) {
  const list = useRef<HTMLUListElement>(null);
  useScrollPosition(props, list, (index) =>
    scrollIntoViewNearest(list.current?.querySelector(`[data-mouse-target="${index}"]`)),
  );
  return (
    <OptionsList {...props.menuProps} ref={useMergeRefs(list, props.menuProps.ref)}>
      {props.entries.map((_, index) => renderOption(props, index))}
      <ListBottom>{props.listBottom}</ListBottom>
    </OptionsList>
  );
}

function VirtualOptionsList<Entry extends OptionEntry>(props: OptionRowsProps<Entry>) {
  const { entries, filteringValue } = props;
  const list = useRef<HTMLUListElement>(null);
  const [width, measureRef] = useContainerMeasure(({ contentBoxWidth }) => contentBoxWidth);
  // With another width rows break anew, and the filter brings out tags.
  const estimateSize = useCallback(() => ESTIMATED_ROW_HEIGHT, [width, filteringValue]);
  const { virtualItems, totalSize, scrollToIndex } = useVirtualList({
    items: entries,
    parentRef: list,
    estimateSize,
  });
  useScrollPosition(props, list, scrollToIndex);
  return (
    <OptionsList {...props.menuProps} ref={useMergeRefs(list, measureRef, props.menuProps.ref)}>
      <li aria-hidden="true" style={{ blockSize: totalSize }} />
      {virtualItems.map(({ index, start, measureRef: ref }) =>
        renderOption(props, index, {
          ref,
          'data-index': index,
          virtualPosition: start,
          ariaSetsize: entries.length,
        }),
      )}
      <ListBottom>{props.listBottom}</ListBottom>
    </OptionsList>
  );
}

/** Only the highlighted row hears of the highlight, so that a key draws two rows again and not all. */
function renderOption<Entry extends OptionEntry>(
  { entries, renderRow, highlight, ...list }: OptionRowsProps<Entry>,
  index: number,
  placement?: Omit<OptionRowProps, 'option'>,
) {
  const entry = entries[index];
  if (!entry) return null;
  const { throughIndex, groupIndex } = getOptionIndexes(entry);
  const isHighlightable = list.useInteractiveGroups || isOptionEntry(entry);
  const highlighted = isHighlightable && index === highlight.highlightedIndex;
  return renderRow(
    {
      ...placement,
      option: entry,
      highlighted,
      highlightType: highlighted ? highlight.highlightType.type : undefined,
      screenReaderContent: highlighted ? list.screenReaderContent : undefined,
      padBottom: index === entries.length - 1 && !list.hasDropdownStatus,
      ariaPosinset: index + 1,
      'data-mouse-target': isHighlightable ? index : -1,
      'data-test-index': throughIndex,
      'data-group-index': groupIndex,
    },
    index,
  );
}

function useScrollPosition<Entry extends OptionEntry>(
  { highlight: { highlightedIndex, highlightType }, filteringValue }: OptionRowsProps<Entry>,
  list: RefObject<HTMLElement | null>,
  scrollToIndex: (index: number) => void,
) {
  // Another filter gives another list, which is read from its start.
  useUpdateEffect(() => void list.current?.scrollTo({ top: 0 }), [filteringValue]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: nothing else may take the list from who scrolls it.
  useEffect(() => {
    if (highlightType.moveFocus && highlightedIndex >= 0) scrollToIndex(highlightedIndex);
  }, [highlightedIndex, highlightType]);
}

function ListBottom({ children }: { children: ReactNode }) {
  if (!children) return null;
  return (
    // biome-ignore lint/a11y/useFocusableInteractive lint/a11y/noNoninteractiveElementToInteractiveRole: a listbox holds nothing but options.
    <li role="option" aria-disabled="true" className={styles['list-bottom']}>
      {children}
    </li>
  );
}
