/*
 * Draws messages as a pile of cards that a bar expands to a full list. The items decide which
 * cards are visible, and one flag switches between the pile and all entries. Changes of the list
 * and presses on the bar both raise a counter, which the transition hook takes as the sign to
 * animate. After a switch an effect moves the focus or the scroll position to where the user
 * should go on.
 */
import { clsx } from 'clsx';
import { type CSSProperties, useReducer, useRef, useState } from 'react';
import { scrollIntoViewNearest } from '#src/kit/core/focus/focusable-elements';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { CSS_CUSTOM_PROPERTIES } from '#src/kit/core/looks/custom-properties';
import { KitTransition } from '#src/kit/core/overlay/kit-transition';
import { pickRootProps } from '#src/kit/core/registration/root-props';
import { Flash } from '../flash';
import flashStyles from '../flash.module.css';
import type { FlashbarProps } from '../flashbar';
import {
  flashbarAnalyticsMetadata,
  flashbarMetrics,
  flashItemAnalyticsMetadata,
} from '../flashbar-analytics';
import { getFlashDisplayType } from '../flashbar-item';
import { useFlashbarTexts } from '../flashbar-texts';
import { focusFlashItem, useFlashbar } from '../use-flashbar';
import { getVisibleCollapsedItems } from './collapsed-items';
import { NotificationBar } from './notification-bar';
import styles from './stack.module.css';
import { useFloating } from './use-floating';
import { useStackTransition } from './use-stack-transition';

/** Messages on a pile, the first one in full. A bar counts them, and expands the pile to a list. */
export function CollapsibleFlashbar({ items, i18nStrings, ...props }: FlashbarProps) {
  // Kept so that a message on top plays its entrance when it has just been added, and not when it
  // merely moved up.
  const [recentlyAdded, setRecentlyAdded] = useState<FlashbarProps['items']>([]);
  // The value itself has no meaning; a change of it marks a move to animate.
  const [moves, startMove] = useReducer((count: number) => count + 1, 0);
  const { root, rootProps, isWide, isReducedMotion } = useFlashbar({
    items,
    stackItems: true,
    onItemsAdded: setRecentlyAdded,
    onItemsChanged: (options) => {
      // Without an id an item can't be told from the one that stood in its place.
      if (options.allItemsHaveId && !options.isReducedMotion) startMove();
    },
  });
  const { getText, iconLabels } = useFlashbarTexts(i18nStrings);
  const listId = usePrefixedId('flashbar');
  const countId = usePrefixedId('item-count');
  const barRef = useRef<HTMLDivElement>(null);

  const isCollapsible = items.length > 1;
  const [isExpanded, setExpanded] = useState(false);
  // Setting state during render makes React start over before anything is painted. Without the
  // reset, a list that shrank to one message while expanded would open by itself when a second one
  // arrived.
  if (isExpanded && !isCollapsible) setExpanded(false);
  // Worked out while expanded as well, because the list's style needs the depth of the pile in
  // both states.
  const pile = getVisibleCollapsedItems(items);
  // Entries keep their place in the full list. For error, error, error, success and warning the
  // pile holds the indexes 0, 3 and 4, the expanded list 0 to 4.
  const entries = isExpanded ? items.map((item, index) => ({ item, index })) : pile;

  useStackTransition(root, moves);
  const isFloating = useFloating(root, isExpanded);
  // Expanding leads the focus to the first message if it has an id; otherwise the focus stays
  // where it is. Collapsing brings the bar back into view, as it may have moved far up from the
  // end of a long list.
  useUpdateEffect(() => {
    const firstId = items[0]?.id;
    if (!isExpanded) scrollIntoViewNearest(barRef.current);
    else if (firstId) focusFlashItem(root.current, firstId);
  }, [isExpanded]);

  // Ids are not asked for here, unlike when the items change: a toggle leaves the items as they
  // are, so an index still names the same message. The metric gets the new state, hence the
  // negation.
  function toggle() {
    flashbarMetrics.toggle(items.length, !isExpanded);
    if (!isReducedMotion) startMove();
    setExpanded(!isExpanded);
  }

  // The key lets React move the bar when it changes places with the list. Without it the button
  // would be built anew and lose the focus.
  const bar = isCollapsible && (
    <NotificationBar
      key="bar"
      ref={barRef}
      items={items}
      isExpanded={isExpanded}
      text={getText('notificationBarText')}
      buttonLabel={getText('notificationBarAriaLabel')}
      iconLabels={iconLabels}
      countId={countId}
      listId={listId}
      onToggle={toggle}
    />
  );
  // Two custom properties feed the styles: the number of cards in the pile, and the position of
  // each entry. The bar's count describes the list while there is a bar.
  const list = (
    <ul
      key="list"
      id={listId}
      className={clsx(styles.list, !isExpanded && styles.pile)}
      style={{ [CSS_CUSTOM_PROPERTIES.flashbarStackDepth]: pile.length } as CSSProperties}
      aria-label={getText('ariaLabel')}
      aria-describedby={isCollapsible ? countId : undefined}
    >
      {entries.map(({ item, index }, position) => {
        // The first item is always part of the pile, since no earlier one can have its colour, so
        // a collapsed pile has one message in full.
        const isInFull = isExpanded || index === 0;
        // The key uses the index in the full list, while style and analytics use the position
        // among the entries shown. An item at index 3 may be the second card, and keeps its
        // element when the pile expands. Cards behind the first are coloured boxes without text,
        // hidden from assistive technology.
        return (
          <li
            key={item.id || index}
            className={styles.entry}
            style={{ [CSS_CUSTOM_PROPERTIES.flashbarStackIndex]: position } as CSSProperties}
            aria-hidden={!isInFull}
            {...flashItemAnalyticsMetadata(position + 1, item)}
          >
            {isInFull ? (
              <KitTransition in appear={position === 0 && recentlyAdded.some(({ id }) => id === item.id)}>
                {(state, ref) => (
                  <Flash
                    {...item}
                    isWide={isWide}
                    i18nStrings={iconLabels}
                    ref={ref}
                    transitionState={state}
                  />
                )}
              </KitTransition>
            ) : (
              <div
                className={clsx(
                  styles.card,
                  flashStyles.flash,
                  flashStyles[`type-${getFlashDisplayType(item)}`],
                )}
              />
            )}
          </li>
        );
      })}
    </ul>
  );

  const { className, ...givenProps } = pickRootProps(props);
  // Collapsed, the bar stands above the pile; expanded, below the list. The order in the page
  // changes and not just the look, so the Tab key follows what is seen.
  return (
    <div
      {...givenProps}
      {...rootProps}
      {...flashbarAnalyticsMetadata(items.length, isExpanded)}
      className={clsx(className, styles.stack, !isFloating && styles['at-bottom'])}
    >
      {isExpanded ? [list, bar] : [bar, list]}
    </div>
  );
}
