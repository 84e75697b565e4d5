import { clsx } from 'clsx';
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { scrollIntoViewNearest } from '#src/kit/core/focus/focusable-elements';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { CSS_CUSTOM_PROPERTIES } from '#src/kit/core/looks/custom-properties';
import { pickRootProps } from '#src/kit/core/registration/root-props';
import { MESSAGE_FOCUS_SELECTOR } from '../../message-body/message-body';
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
  const { root, rootRef, isWide, isReducedMotion } = useFlashbar(items, true);
  const { getText, iconLabels } = useFlashbarTexts(i18nStrings);
  const listId = usePrefixedId('flashbar');
  const countId = usePrefixedId('item-count');
  const barRef = useRef<HTMLDivElement>(null);

  const isCollapsible = items.length > 1;
  const [isExpanded, setExpanded] = useState(false);
  if (isExpanded && !isCollapsible) setExpanded(false);
  const pile = getVisibleCollapsedItems(items);
  const entries = isExpanded ? items.map((item, index) => ({ item, index })) : pile;

  useStackTransition(root, items, isExpanded, isReducedMotion);
  const isFloating = useFloating(root, isExpanded);
  const focusProps = useKeptFocus(items, () =>
    root.current?.querySelector<HTMLElement>(MESSAGE_FOCUS_SELECTOR)?.focus(),
  );
  useUpdateEffect(() => {
    const firstId = items[0]?.id;
    if (!isExpanded) scrollIntoViewNearest(barRef.current);
    else if (firstId) focusFlashItem(root.current, firstId);
  }, [isExpanded]);

  function toggle() {
    flashbarMetrics.toggle(items.length, !isExpanded);
    setExpanded(!isExpanded);
  }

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
        const isInFull = isExpanded || index === 0;
        return (
          <li
            key={item.id || index}
            className={styles.entry}
            style={{ [CSS_CUSTOM_PROPERTIES.flashbarStackIndex]: position } as CSSProperties}
            aria-hidden={!isInFull}
            {...flashItemAnalyticsMetadata(position + 1, item)}
          >
            {isInFull ? (
              <Flash {...item} isWide={isWide} i18nStrings={iconLabels} />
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

  const { className, ...rootProps } = pickRootProps(props);
  return (
    <div
      {...rootProps}
      {...flashbarAnalyticsMetadata(items.length, isExpanded)}
      {...focusProps}
      ref={rootRef}
      className={clsx(className, styles.stack, !isFloating && styles['at-bottom'])}
    >
      {isExpanded ? [list, bar] : [bar, list]}
    </div>
  );
}

/** Calls for the focus to be put elsewhere when the element that has it goes away with its message. */
function useKeptFocus(items: FlashbarProps['items'], refocus: () => void) {
  const focused = useRef<Element>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a change of the items takes elements away.
  useEffect(() => {
    if (focused.current?.isConnected === false) refocus();
  }, [items]);
  return {
    onFocus: ({ target }: { target: Element }) => {
      focused.current = target;
    },
    onBlur: () => {
      focused.current = null;
    },
  };
}
