/*
 * Draws the row of tabs and decides which tab the keyboard and the pointer reach. The owner holds
 * the active tab; this component keeps only the reached one, which may differ from it. A click or
 * an arrow key goes through reach, which reports a change through onChange, and the new
 * activeTabId then comes back as a prop and pulls the reached tab along. Tab links are found in
 * the document by their ids, so TabItem and this code must build those ids with the same
 * namespace. useTabScrolling measures the row and tells whether the scroll buttons are needed.
 */
import { clsx } from 'clsx';
import { type CSSProperties, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { containsNode, isOwnEvent } from '#src/kit/core/dom/nodes';
import type { ComponentEvent } from '#src/kit/core/events/component-event';
import { hasModifierKeys, KeyCodes, routeKeyPress } from '#src/kit/core/events/keys';
import { getFocusableElements } from '#src/kit/core/focus/focusable-elements';
import { type RovingFocusControl, RovingFocusProvider } from '#src/kit/core/focus/roving-focus';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { InternalButton } from '../buttons/button/button';
import { getTabElementId, getTabPanelId, isTabFocusable, type TabDefinition } from './tab-definition';
import { TabItem } from './tab-item';
import styles from './tabs.module.css';
import { useTabScrolling } from './use-tab-scrolling';

export interface TabChange {
  activeTabId: string;
  activeTabHref?: string;
}

export interface TabRowLabels {
  ariaLabel?: string;
  ariaLabelledby?: string;
  i18nStrings?: {
    scrollLeftAriaLabel?: string;
    scrollRightAriaLabel?: string;
    tabsWithActionsAriaRoleDescription?: string;
  };
}

interface TabHeaderBarProps extends TabRowLabels {
  tabs: readonly TabDefinition[];
  activeTabId: string;
  variant: string;
  idNamespace: string;
  onChange(change: TabChange): void;
}

const NAVIGATION_KEYS = [
  KeyCodes.left,
  KeyCodes.right,
  KeyCodes.home,
  KeyCodes.end,
  KeyCodes.pageUp,
  KeyCodes.pageDown,
];

/** The row of tabs: one tab stop, within which reaching a tab activates it. */
export function TabHeaderBar({
  tabs,
  activeTabId,
  variant,
  idNamespace: namespace,
  ariaLabel,
  ariaLabelledby,
  i18nStrings = {},
  onChange,
}: TabHeaderBarProps) {
  const i18n = useKitI18n('tabs');
  const getText = (name: keyof typeof i18nStrings) => i18n(`i18nStrings.${name}`, i18nStrings[name]);
  // Typed as both elements because the list is a div in a row with actions and a ul otherwise.
  const list = useRef<HTMLDivElement & HTMLUListElement>(null);
  const roving = useRef<RovingFocusControl>(null);
  // Not the active tab while the user is on a disabled one, or the owner has refused the change.
  const [reachedTabId, setReachedTabId] = useState(activeTabId);

  // The id is escaped because a tab id may hold characters, such as the space in "tab 19", that
  // would break the selector. Before the list is mounted the result is null.
  const getLink = (tabId: string | undefined) =>
    list.current?.querySelector<HTMLElement>(
      `#${CSS.escape(getTabElementId({ namespace, tabId: tabId ?? '' }))}`,
    ) ?? null;
  // The active tab is passed as a function since its element doesn't exist yet during the first
  // render. The parent of the link is the whole tab, with its action and dismiss button.
  const scrolling = useTabScrolling(list, () => getLink(activeTabId)?.parentElement, activeTabId, tabs);
  const focusableTabs = tabs.filter(isTabFocusable);

  // Has no dependency list on purpose: tabs, their disabled state and the reached tab can all
  // change which link is the tab stop, so it is worked out again after each render.
  useEffect(() => roving.current?.updateFocusTarget());
  // Focus follows the new active tab only if it was in the row already, so a change made elsewhere
  // on the page doesn't pull it here.
  useUpdateEffect(() => {
    setReachedTabId(activeTabId);
    if (containsNode(list.current, document.activeElement))
      getLink(activeTabId)?.focus({ preventScroll: true });
  }, [activeTabId]);

  // The reached tab is the stop while it exists and can take focus. If it was removed or disabled
  // without a reason, the first enabled tab steps in.
  function getTabStop() {
    const tab = focusableTabs.find(({ id }) => id === reachedTabId) ?? tabs.find(({ disabled }) => !disabled);
    return getLink(tab?.id);
  }

  // A disabled tab with a reason is reached but not activated, and reaching the active tab again
  // reports nothing.
  function reach(tab: TabDefinition) {
    setReachedTabId(tab.id);
    if (tab.id !== activeTabId && !tab.disabled) onChange({ activeTabId: tab.id, activeTabHref: tab.href });
  }

  // Picks the tab to go on with before the owner removes this one. The reached tab stays if it is
  // another one; otherwise the next neighbour follows, or the last tab if there is none. With a,
  // b, c, d and c reached, dismissing c looks at index 2 of a, b, d and finds d; dismissing a
  // reached d finds nothing at index 3 and takes c.
  function dismiss(tab: TabDefinition, event: ComponentEvent<object>) {
    if (!tab.onDismiss) return;
    const others = focusableTabs.filter((other) => other !== tab);
    const next =
      others.find(({ id }) => id === reachedTabId) ?? others[focusableTabs.indexOf(tab)] ?? others.at(-1);
    if (next) {
      setReachedTabId(next.id);
      onChange({ activeTabId: next.id });
      getLink(next.id)?.focus();
    }
    // Comes last, so that focus has moved on while the dismissed tab is still in the document.
    tab.onDismiss(event);
  }

  function onTabListKeyDown(event: KeyboardEvent<HTMLElement>) {
    // An open menu, a dialog and a popover have the keys to themselves.
    if (!isOwnEvent(event)) return;
    // Tabs in a row with actions have aria-expanded too, but they stand outside the action span
    // and don't match.
    if (document.querySelector(`.${styles.action} [aria-expanded="true"]`)) return;
    // Gives undefined for an action or a dismiss button, which is how the code below tells them
    // from tab links.
    const findTab = (element: unknown) => tabs.find(({ id }) => getLink(id) === element);

    // From an action or dismiss button the tab key goes straight to the active panel. On a tab
    // link, and with shift, the browser moves the focus.
    if (event.keyCode === KeyCodes.tab && !event.shiftKey && !findTab(event.target)) {
      event.preventDefault();
      document.getElementById(getTabPanelId({ namespace, tabId: activeTabId }))?.focus();
    }
    // Combinations with a modifier key stay with the browser.
    if (!NAVIGATION_KEYS.includes(event.keyCode) || hasModifierKeys(event)) return;
    event.preventDefault();

    // Action and dismiss buttons are stops as well if they are registered with the roving focus,
    // so an arrow may go from a tab to its dismiss button before the next tab.
    const stops = getFocusableElements(event.currentTarget).filter(
      (element) => roving.current?.isRegistered(element) && !element.matches(':disabled'),
    );
    const current = stops.indexOf(event.target as HTMLElement);
    // The index is held within the stops, so the arrows end at the edges: with five stops, 5
    // becomes 4 and -1 becomes 0. Without stops nothing is focused or reached. A stop that is no
    // tab link gets focus but leaves the reached tab as it was.
    function moveTo(index: number) {
      const element = stops[Math.max(0, Math.min(index, stops.length - 1))];
      element?.focus();
      const tab = findTab(element);
      if (tab) reach(tab);
    }
    // Inline start and end follow the reading direction, so the left arrow goes onward in
    // right-to-left text. The page keys scroll the row and leave focus where it is.
    routeKeyPress(event, {
      onHome: () => moveTo(0),
      onEnd: () => moveTo(stops.length - 1),
      onInlineStart: () => moveTo(current - 1),
      onInlineEnd: () => moveTo(current + 1),
      onPageUp: () => scrolling.scrollPage(-1),
      onPageDown: () => scrolling.scrollPage(1),
    });
  }

  // A tab list may hold nothing but tabs.
  const hasActions = tabs.some((tab) => tab.action || tab.dismissible);
  const List = hasActions ? 'div' : 'ul';
  const scrollButton = { variant: 'icon', formAction: 'none', __focusable: true } as const;

  // The scroll buttons stand outside the list, so its key handler doesn't count them among the
  // stops.
  return (
    <div
      ref={scrolling.rowRef}
      className={clsx(styles.row, (variant === 'default' || isVisualRefresh()) && styles['with-divider'])}
    >
      {scrolling.overflows && (
        <span className={styles['scroll-button']}>
          <InternalButton
            {...scrollButton}
            iconName="angle-left"
            ariaLabel={getText('scrollLeftAriaLabel')}
            disabled={!scrolling.canScrollBack}
            onClick={() => scrolling.scrollPage(-1)}
          />
        </span>
      )}
      <RovingFocusProvider
        ref={roving}
        navigationActive
        getNextFocusTarget={getTabStop}
        onUnregisterActive={(element) => {
          // When a focused element is removed the browser drops focus to the body; it then goes to
          // the tab stop. Focus that has already found another place is left alone.
          if (!element.isConnected && document.activeElement === document.body) {
            roving.current?.getFocusTarget()?.focus();
          }
        }}
      >
        <List
          ref={list}
          role={hasActions ? 'application' : 'tablist'}
          aria-roledescription={hasActions ? getText('tabsWithActionsAriaRoleDescription') : undefined}
          aria-label={ariaLabel}
          aria-labelledby={ariaLabelledby}
          className={styles.list}
          style={{ '--row-width': scrolling.rowWidth && `${scrolling.rowWidth}px` } as CSSProperties}
          onKeyDown={onTabListKeyDown}
          onScroll={scrolling.measure}
        >
          {tabs.map((tab, index) => (
            <TabItem
              key={tab.id}
              tab={tab}
              position={index + 1}
              namespace={namespace}
              isActive={tab.id === activeTabId}
              isInTabList={!hasActions}
              onChoose={() => reach(tab)}
              onDismiss={(event) => dismiss(tab, event)}
            />
          ))}
        </List>
      </RovingFocusProvider>
      {scrolling.overflows && (
        <span className={styles['scroll-button']}>
          <InternalButton
            {...scrollButton}
            iconName="angle-right"
            ariaLabel={getText('scrollRightAriaLabel')}
            disabled={!scrolling.canScrollOn}
            onClick={() => scrolling.scrollPage(1)}
          />
        </span>
      )}
    </div>
  );
}
