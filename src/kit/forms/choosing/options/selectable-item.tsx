import { clsx } from 'clsx';
import { type ReactNode, type Ref, useState } from 'react';
import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import type { HighlightType } from '../navigation/use-highlighted-option';
import { OPTION_LABEL_SELECTOR } from './dropdown-option';
import { getOptionIndexes } from './option-indexes';
import type { OptionEntry } from './option-model';
import styles from './selectable-item.module.css';

/** What a list tells each of its rows. */
export interface OptionRowProps extends RootProps {
  ref?: Ref<HTMLLIElement>;
  option: OptionEntry;
  highlighted?: boolean;
  highlightType?: HighlightType['type'];
  /** Read in place of the content once the row is highlighted. */
  screenReaderContent?: string;
  /** In px from the top of a virtual list. */
  virtualPosition?: number;
  padBottom?: boolean;
  ariaPosinset?: number;
  ariaSetsize?: number;
}

interface SelectableItemProps extends OptionRowProps {
  children: ReactNode;
  selected?: boolean;
  isNextSelected?: boolean;
  /** Headers are options too. */
  useInteractiveGroups?: boolean;
  ariaSelected?: boolean;
  ariaChecked?: boolean | 'mixed';
  ariaDescribedby?: string;
}

/** The frame of a row in any list of options. */
export function SelectableItem({ ref, option: entry, children, ...props }: SelectableItemProps) {
  const { highlighted, virtualPosition, useInteractiveGroups, ariaPosinset, ariaSetsize } = props;
  const isParent = entry.type === 'parent';
  const spokenText = useSpokenText(
    entry,
    props.selected,
    highlighted ? props.screenReaderContent : undefined,
  );
  return (
    // biome-ignore lint/a11y/useFocusableInteractive: the focus stays on the list, which points to the row.
    <li
      {...pickRootProps(props)}
      {...(!isParent && !entry.disabled && getAnalyticsAttributes(entry))}
      ref={ref}
      // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: the list is a listbox.
      role="option"
      className={clsx(
        props.className,
        styles.item,
        props.selected && styles.selected,
        props.isNextSelected && styles['next-item-selected'],
        highlighted && styles.highlighted,
        highlighted && props.highlightType === 'keyboard' && styles['is-keyboard'],
        entry.type && styles[entry.type],
        entry.disabled && styles.disabled,
        useInteractiveGroups && styles['interactive-groups'],
        virtualPosition !== undefined && styles.virtual,
        props.padBottom && styles['pad-bottom'],
      )}
      style={virtualPosition === undefined ? undefined : { transform: `translateY(${virtualPosition}px)` }}
      aria-disabled={entry.disabled}
      aria-hidden={(isParent && !useInteractiveGroups) || undefined}
      aria-selected={props.ariaSelected}
      aria-checked={props.ariaChecked}
      aria-describedby={props.ariaDescribedby}
      {...(ariaPosinset && ariaSetsize ? { 'aria-posinset': ariaPosinset, 'aria-setsize': ariaSetsize } : {})}
    >
      <div className={styles.content} aria-hidden={spokenText ? true : undefined}>
        {children}
      </div>
      {spokenText && <ScreenReaderText>{spokenText}</ScreenReaderText>}
    </li>
  );
}

/**
 * The text stays when the highlight moves on, or screen readers would read the row that was left once more. It
 * goes when it is no longer true: after filtering, the same element shows another option.
 */
function useSpokenText(entry: OptionEntry, selected: boolean | undefined, text: string | undefined) {
  const [last, setLast] = useState({ entry, selected, text });
  const isLastTrue = last.entry === entry && last.selected === selected;
  if (text && (text !== last.text || !isLastTrue)) setLast({ entry, selected, text });
  return text || (isLastTrue ? last.text : undefined);
}

function getAnalyticsAttributes(entry: OptionEntry) {
  const { throughIndex, groupIndex, inGroupIndex } = getOptionIndexes(entry);
  const content = `.${styles.content}`;
  return analyticsMetadataAttributes({
    action: 'select',
    detail: {
      label: { root: 'self', selector: [OPTION_LABEL_SELECTOR, content] },
      position: inGroupIndex ? `${groupIndex},${inGroupIndex}` : throughIndex?.toString(),
      value: entry.option.value || undefined,
      groupLabel: inGroupIndex
        ? { root: 'body', selector: `.${styles.parent}[data-group-index="${groupIndex}"] ${content}` }
        : undefined,
    },
  });
}
