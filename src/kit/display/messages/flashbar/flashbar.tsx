/*
 * Shows a list of messages, and chooses between a plain list and a pile that is fetched on demand.
 * The public component reports what is shown and picks the layout; the plain one draws its items
 * with or without transitions. Both layouts get the same props, so the plain list can stand in
 * until the pile has arrived.
 */
import { clsx } from 'clsx';
import { useEffect } from 'react';
import { TransitionGroup } from 'react-transition-group';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { KitTransition } from '#src/kit/core/overlay/kit-transition';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { onDemand } from '#src/shared/on-demand';
import { useOnDemand } from '#src/shared/use-on-demand';
import { Flash } from './flash';
import styles from './flashbar.module.css';
import { flashbarAnalyticsMetadata, flashbarMetrics, flashItemAnalyticsMetadata } from './flashbar-analytics';
import type { FlashbarItem } from './flashbar-item';
import { type FlashbarTexts, useFlashbarTexts } from './flashbar-texts';
import { useFlashbar } from './use-flashbar';

export type { FlashbarItem };

export interface FlashbarProps extends RootProps {
  /** The first one stands on top. */
  items: readonly FlashbarItem[];
  /** Lays several items on a pile, which a bar counts and expands. */
  stackItems?: boolean;
  i18nStrings?: FlashbarTexts;
}

/** Most pages show few messages, and never fetch the pile. */
export const flashbarStack = onDemand(() => import('./stacked/collapsible-flashbar'));

export function Flashbar({ stackItems = false, ...props }: FlashbarProps) {
  const { items } = props;
  // The effect depends on the identity of the array: an owner that builds a new one on each render
  // sends a metric each time, even for equal items. An empty list sends none.
  useEffect(() => {
    if (items.length > 0) flashbarMetrics.render(items);
  }, [items]);
  // Messages can't wait for their pile.
  const { value: stack } = useOnDemand(stackItems ? flashbarStack : undefined);
  // The two are different components, so React mounts the messages anew when the pile replaces the
  // plain list.
  return stack ? <stack.CollapsibleFlashbar {...props} /> : <NonCollapsibleFlashbar {...props} />;
}
setDisplayName(Flashbar, 'Flashbar');

function NonCollapsibleFlashbar({ items, i18nStrings, ...props }: FlashbarProps) {
  // It is told that this is no stack even when the pile was asked for and is still loading, since
  // a plain list is what is drawn.
  const { allItemsHaveId, isReducedMotion, isWide, rootProps } = useFlashbar({ items, stackItems: false });
  const { getText, iconLabels } = useFlashbarTexts(i18nStrings);
  const flashProps = { isWide, i18nStrings: iconLabels };
  const list = { className: styles.list, 'aria-label': getText('ariaLabel') };
  // Transitions need ids. With the index as key, removing the first of three items would drop key
  // 2, and the last message would seem to leave.
  const isAnimated = isVisualRefresh() && !isReducedMotion && allItemsHaveId;
  const { className, ...givenProps } = pickRootProps(props);

  // The animated branch passes a ref and a state down to each message, as TransitionGroup keeps a
  // removed one mounted until its exit is over. An item with an empty id falls back to its index
  // as key.
  return (
    <div {...givenProps} {...rootProps} className={clsx(className, styles.flashbar)}>
      {isAnimated ? (
        <TransitionGroup component="ul" {...list}>
          {items.map((item, index) => (
            <KitTransition key={item.id || index} in transitionChangeDelay={{ entering: 115 }}>
              {(state, ref) => (
                <li>
                  <Flash {...item} {...flashProps} ref={ref} transitionState={state} />
                </li>
              )}
            </KitTransition>
          ))}
        </TransitionGroup>
      ) : (
        <ul {...list} {...flashbarAnalyticsMetadata(items.length)}>
          {items.map((item, index) => (
            <li key={item.id || index} {...flashItemAnalyticsMetadata(index + 1, item)}>
              <Flash {...item} {...flashProps} />
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
