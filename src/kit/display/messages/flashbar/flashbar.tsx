import { clsx } from 'clsx';
import { useEffect } from 'react';
import { TransitionGroup } from 'react-transition-group';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { KitTransition } from '#src/kit/core/overlay/kit-transition';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { Flash, type FlashIconLabels } from './flash';
import styles from './flashbar.module.css';
import { flashbarAnalyticsMetadata, flashbarMetrics, flashItemAnalyticsMetadata } from './flashbar-analytics';
import type { FlashbarItem } from './flashbar-item';
import { useFlashbar } from './use-flashbar';

export type { FlashbarItem };

export interface FlashbarProps extends RootProps {
  /** The first one stands on top. */
  items: readonly FlashbarItem[];
  i18nStrings?: FlashIconLabels & { ariaLabel?: string };
}

export function Flashbar(props: FlashbarProps) {
  const { items } = props;
  useEffect(() => {
    if (items.length > 0) flashbarMetrics.render(items);
  }, [items]);
  return <NonCollapsibleFlashbar {...props} />;
}
setDisplayName(Flashbar, 'Flashbar');

const iconLabelNames = [
  'errorIconAriaLabel',
  'warningIconAriaLabel',
  'successIconAriaLabel',
  'infoIconAriaLabel',
  'inProgressIconAriaLabel',
] as const;

function NonCollapsibleFlashbar({ items, i18nStrings, ...props }: FlashbarProps) {
  const { rootRef, isWide, isReducedMotion } = useFlashbar(items);
  const i18n = useKitI18n('flashbar');
  const getText = (name: keyof NonNullable<typeof i18nStrings>) =>
    i18n(`i18nStrings.${name}`, i18nStrings?.[name]);
  const iconLabels = Object.fromEntries(iconLabelNames.map((name) => [name, getText(name)]));
  const flashProps = { isWide, i18nStrings: iconLabels };
  const list = { className: styles.list, 'aria-label': getText('ariaLabel') };
  const isAnimated = isVisualRefresh() && !isReducedMotion && items.every((item) => 'id' in item);
  const { className, ...rootProps } = pickRootProps(props);

  return (
    <div {...rootProps} ref={rootRef} className={clsx(className, styles.flashbar)}>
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
