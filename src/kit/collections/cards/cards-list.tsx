/*
 * Lays the items out as a grid of cards, each with a header, an optional selection control and the
 * sections to show. The selection lives in the object handed in; without it there are no controls,
 * no card clicks and no group role. The control and the card's click handler both end in
 * toggleItem, so only one of them may act on a click. Focus that arrives without a press is passed
 * up through onCardFocus, which the parent uses to scroll.
 */
import { clsx } from 'clsx';
import type { MouseEvent, ReactNode } from 'react';
import { isOwnEvent } from '#src/kit/core/dom/nodes';
import { useLastMouseDownTarget } from '#src/kit/core/events/use-last-mouse-down-target';
import { FOCUSABLE_SELECTOR } from '#src/kit/core/focus/focusable-elements';
import { SelectionControl } from '../selection/selection-control';
import { SELECTION_ATTRIBUTES } from '../selection/selection-focus';
import type { useSelection } from '../selection/use-selection';
import { getRowKey, type TrackBy } from '../tracked-items';
import styles from './cards.module.css';

export interface CardDefinition<Item> {
  header?(item: Item): ReactNode;
  sections?: ReadonlyArray<{
    /**
     * Needed for visibleSections: once that is given, a section without an id is hidden.
     */
    id?: string;
    header?: ReactNode;
    content?(item: Item): ReactNode;
    /** In percent of the card. */
    width?: number;
  }>;
}

interface CardsListProps<Item> {
  items: readonly Item[];
  cardDefinition: CardDefinition<Item>;
  columns: number;
  visibleSections: readonly string[] | undefined;
  trackBy: TrackBy<Item> | undefined;
  /** Absent where nothing can be selected. */
  selection: ReturnType<typeof useSelection<Item>> | undefined;
  entireCardClickable: boolean | undefined;
  ariaLabel: string | undefined;
  ariaLabelledby: string | undefined;
  /** The focus came to the card, or into it, other than by a press on it. */
  onCardFocus(card: HTMLElement): void;
}

export function CardsList<Item>({
  items,
  cardDefinition: { header, sections = [] },
  columns,
  visibleSections,
  trackBy,
  selection,
  entireCardClickable,
  ariaLabel,
  ariaLabelledby,
  onCardFocus,
}: CardsListProps<Item>) {
  const getLastMouseDownTarget = useLastMouseDownTarget();
  const shownSections = sections.filter(
    ({ id }) => !visibleSections || (id !== undefined && visibleSections.includes(id)),
  );

  function selectByCard(event: MouseEvent<HTMLElement>, item: Item) {
    // For plain text, closest finds nothing or a focusable element around the whole list, such as
    // a scrolling box. The card contains neither, so the click goes on to select it.
    const { currentTarget: card, target, shiftKey } = event;
    // The selection control hears its own clicks, and a link or a field in the card would lose the focus.
    if (!isOwnEvent(event) || card.contains((target as Element).closest(`label, ${FOCUSABLE_SELECTOR}`)))
      return;
    // Told before the toggle, which gets only the item. A false is told as well, so that an
    // earlier shift press does not linger.
    selection?.updateShiftToggle(shiftKey);
    selection?.toggleItem(item);
    // The press landed on something that takes no focus, so the control is focused for the keys to
    // go on from this card.
    card.querySelector<HTMLElement>(`.${styles['selection-control']} input`)?.focus();
  }

  return (
    <ol
      {...SELECTION_ATTRIBUTES.root}
      className={styles.list}
      role={selection && 'group'}
      aria-label={ariaLabel}
      aria-labelledby={ariaLabelledby}
      style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}
    >
      {items.map((item, index) => {
        const key = getRowKey(trackBy, item, index);
        // Undefined without a selection, which also drops the selection classes and the role
        // below.
        const control = selection?.getItemSelectionProps(item);
        // With a disabled control the card gets no click handler, so selectByCard needs no check
        // of its own.
        const isClickable = entireCardClickable && control && !control.disabled;
        return (
          // biome-ignore lint/a11y/useKeyWithClickEvents: the card's selection control does the same by keys.
          <li
            {...SELECTION_ATTRIBUTES.item}
            key={key}
            className={clsx(
              styles.card,
              control && styles.selectable,
              control?.checked && styles.selected,
              isClickable && styles.clickable,
            )}
            role={control && 'presentation'}
            onClick={isClickable ? (event) => selectByCard(event, item) : undefined}
            onFocus={(event) => {
              const { currentTarget } = event;
              // React's focus event bubbles, so this also hears the control and the links inside
              // the card. Scrolling on a press could move the card away from under the pointer
              // before the click.
              const isPressed = currentTarget.contains(getLastMouseDownTarget());
              if (isOwnEvent(event) && !isPressed) onCardFocus(currentTarget);
            }}
          >
            <div className={styles['card-header']}>
              <div>{header?.(item)}</div>
              {selection && control && (
                <div className={styles['selection-control']}>
                  <SelectionControl
                    {...control}
                    onChange={() => selection.toggleItem(item)}
                    onShiftToggle={selection.updateShiftToggle}
                    rowIndex={index}
                    itemKey={key}
                  />
                </div>
              )}
            </div>
            {shownSections.map((section, position) => (
              <div
                key={section.id ?? position}
                className={styles.section}
                style={{ inlineSize: `${section.width ?? 100}%` }}
              >
                {section.header && <div className={styles['section-header']}>{section.header}</div>}
                {section.content && <div>{section.content(item)}</div>}
              </div>
            ))}
          </li>
        );
      })}
    </ol>
  );
}
