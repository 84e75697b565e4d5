/*
 * Draws one tab: a link or button that activates it, with an optional action and dismiss button
 * beside it. TabItem builds the surroundings and TabLink handles focus, the disabled reason and
 * clicks. Neither keeps the choice: both report to the row through onChoose and onDismiss, and
 * isActive comes back as a prop. Roles depend on isInTabList, since a tab list can't contain the
 * extra buttons.
 */
import { clsx } from 'clsx';
import { type MouseEvent, useRef } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { isPlainPrimaryClick } from '#src/kit/core/events/keys';
import { useAnchorHref } from '#src/kit/core/events/safe-href';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { InternalButton } from '../buttons/button/button';
import { useDisabledReason } from '../buttons/button/use-disabled-reason';
import { getTabElementId, getTabPanelId, isTabFocusable, type TabDefinition } from './tab-definition';
import styles from './tabs.module.css';

interface TabItemProps {
  tab: TabDefinition;
  /** Counted from 1. */
  position: number;
  /**
   * Put before the tab id in the ids of link and panel, which point at each other by them.
   */
  namespace: string;
  isActive: boolean;
  /** Not so in a row with actions, where a tab is a button in a group. */
  isInTabList: boolean;
  onChoose(): void;
  onDismiss: ComponentEventHandler<object>;
}

/** One tab's place in the row: its link, its action and its dismiss button. */
export function TabItem(props: TabItemProps) {
  const { tab, position, namespace, isActive, isInTabList } = props;
  const Item = isInTabList ? 'li' : 'div';
  // The presentation role takes the wrapper out of the accessibility tree, so that a tab counts as
  // a direct child of its list. In a row with actions the inner div becomes a group named after
  // its link. The active class is left off a disabled tab even if it is the active one.
  return (
    <Item role="presentation" className={styles.item}>
      <div
        {...(!isInTabList && {
          role: 'group',
          'aria-labelledby': getTabElementId({ namespace, tabId: tab.id }),
        })}
        {...analyticsMetadataAttributes({
          component: {
            innerContext: { tabId: tab.id, tabLabel: `.${styles.label}`, tabPosition: `${position}` },
          },
        })}
        className={clsx(styles.tab, isActive && !tab.disabled && styles.active)}
      >
        <TabLink {...props} />
        {tab.action && <span className={styles.action}>{tab.action}</span>}
        {tab.dismissible && (
          <span
            className={styles.dismiss}
            {...analyticsMetadataAttributes({
              action: 'dismiss',
              detail: { id: tab.id, label: `.${styles.dismiss} button`, position: `${position}` },
            })}
          >
            <InternalButton
              variant="icon"
              iconName="close"
              formAction="none"
              ariaLabel={tab.dismissLabel}
              disabled={tab.dismissDisabled}
              data-testid={`kelvraui-tab-dismiss-button-${tab.id}`}
              onClick={props.onDismiss}
            />
          </span>
        )}
      </div>
    </Item>
  );
}

/**
 * Uses aria-disabled and not the disabled attribute, which would keep a button from taking focus
 * and so from telling its reason.
 */
function TabLink({ tab, namespace, isActive, isInTabList, onChoose }: TabItemProps) {
  const link = useRef<HTMLAnchorElement & HTMLButtonElement>(null);
  // A disabled tab without a reason asks for -1 and stays out of the tab order.
  const { tabIndex } = useRovingFocus(link, { tabIndex: isTabFocusable(tab) ? 0 : -1 });
  // A reason given for an enabled tab is ignored.
  const reason = useDisabledReason(link, tab.disabled ? tab.disabledReason : undefined);
  // This result, and not tab.href, decides between a link and a button below.
  const href = useAnchorHref(link, tab.href);

  // A disabled tab swallows the click, so its address isn't followed either. With an address, a
  // click with a modifier key is left to the browser, which may open a new browser tab, and the
  // choice stays as it was. A plain click stops the navigation and activates the tab.
  function onClick(event: MouseEvent) {
    if (tab.disabled) return event.preventDefault();
    if (href && !isPlainPrimaryClick(event)) return;
    event.preventDefault();
    // Safari doesn't focus a button that is clicked.
    if (!href) link.current?.focus({ preventScroll: true });
    // Runs after the focus call, so the row already has focus when the active tab changes.
    onChoose();
  }

  const Link = href ? 'a' : 'button';
  return (
    <Link
      ref={link}
      id={getTabElementId({ namespace, tabId: tab.id })}
      data-testid={tab.id}
      {...(href ? { href } : { type: 'button' })}
      {...(isInTabList ? { role: 'tab', 'aria-selected': isActive } : { 'aria-expanded': isActive })}
      {...reason?.attributes}
      aria-controls={getTabPanelId({ namespace, tabId: tab.id })}
      aria-disabled={tab.disabled || undefined}
      tabIndex={tabIndex}
      className={styles.link}
      onClick={onClick}
    >
      <span className={styles.label}>{tab.label}</span>
      {reason?.content}
    </Link>
  );
}
