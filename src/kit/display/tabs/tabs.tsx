/*
 * Joins a row of tabs to the panels they open. Tabs finds the active tab, from its owner or its
 * own state, and gives it to both TabHeaderBar and the panels; a change from the row updates that
 * state and is then emitted to the owner. One namespace ties the ids of tabs and panels together.
 * The default variant stands in a plain div, the others put the row in the header of a container.
 */
import { clsx } from 'clsx';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { assertSafeHref } from '#src/kit/core/events/safe-href';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalContainer } from '../panels/container/internal-container';
import { getTabElementId, getTabPanelId, type TabDefinition } from './tab-definition';
import { type TabChange, TabHeaderBar, type TabRowLabels } from './tab-header-bar';
import styles from './tabs.module.css';

export interface TabsProps extends RootProps, TabRowLabels {
  tabs: readonly TabDefinition[];
  /** Without it the tabs keep the choice themselves. */
  activeTabId?: string;
  variant?: 'default' | 'container' | 'stacked';
  disableContentPaddings?: boolean;
  /** Fills the height of what it stands in. */
  fitHeight?: boolean;
  onChange?: ComponentEventHandler<TabChange>;
}

export function Tabs({
  tabs,
  variant = 'default',
  disableContentPaddings = false,
  fitHeight,
  onChange,
  ...props
}: TabsProps) {
  // Comes before anything is drawn and covers disabled tabs too. One refused address keeps the
  // whole component from rendering.
  for (const { href } of tabs) assertSafeHref('Tabs', href);
  const { __internalRootRef } = useComponentRegistration('Tabs', {
    props: { disableContentPaddings, variant, fitHeight },
    metadata: {
      hasActions: tabs.some((tab) => tab.action),
      hasDisabledReasons: tabs.some((tab) => tab.disabledReason),
    },
  });
  // Keeps ids apart when two sets of tabs on a page use the same tab ids.
  const namespace = usePrefixedId('kelvraui-tabs-');
  // Without an id from the owner the first enabled tab starts as active: with "off" disabled and
  // "a" after it, that is "a". If no tab is enabled the id is empty.
  const [activeTabId, setActiveTabId] = useControlledState(
    props.activeTabId,
    onChange,
    tabs.find((tab) => !tab.disabled)?.id ?? '',
    { componentName: 'Tabs', controlledProp: 'activeTabId', changeHandler: 'onChange' },
  );

  const row = (
    <TabHeaderBar
      tabs={tabs}
      activeTabId={activeTabId}
      variant={variant}
      idNamespace={namespace}
      ariaLabel={props.ariaLabel}
      ariaLabelledby={props.ariaLabelledby}
      i18nStrings={props.i18nStrings}
      onChange={(change) => {
        setActiveTabId(change.activeTabId);
        // Sent on each change from the row, whether or not the owner controls the active tab.
        emitEvent(onChange, change);
      }}
    />
  );
  // Each tab has its panel in the document, so that aria-controls finds its target, but only the
  // active and enabled one has content. Leaving a tab therefore unmounts its content, and state
  // kept inside is lost unless it is held further up.
  const panels = (
    <div
      className={clsx(
        styles[variant === 'default' ? 'content' : 'container-content'],
        !disableContentPaddings && styles['with-paddings'],
        fitHeight && styles['fills-height'],
      )}
    >
      {tabs.map(({ id: tabId, content, disabled }) => (
        <div
          key={tabId}
          id={getTabPanelId({ namespace, tabId })}
          role="tabpanel"
          // biome-ignore lint/a11y/noNoninteractiveTabindex: the tab key leads from a tab to its content.
          tabIndex={0}
          aria-labelledby={getTabElementId({ namespace, tabId })}
          hidden={tabId !== activeTabId}
          className={styles.panel}
        >
          {tabId === activeTabId && !disabled && content}
        </div>
      ))}
    </div>
  );
  // The analytics attributes come last and win over root props of the same name.
  const rootProps = { ...pickRootProps(props), ...describeTabs(tabs, activeTabId) };

  if (variant === 'default') {
    return (
      <div
        {...rootProps}
        ref={__internalRootRef}
        className={clsx(props.className, fitHeight && styles['fit-height'])}
      >
        {row}
        {panels}
      </div>
    );
  }
  // The container's own content paddings are turned off because the panels add theirs, which
  // disableContentPaddings governs. Without this both would apply.
  return (
    <InternalContainer
      {...rootProps}
      variant={variant === 'stacked' ? 'stacked' : 'default'}
      header={row}
      disableHeaderPaddings
      disableContentPaddings
      fitHeight={fitHeight}
      __internalRootRef={__internalRootRef}
    >
      {panels}
    </InternalContainer>
  );
}
setDisplayName(Tabs, 'Tabs');

/**
 * Labels are given as selectors and not as text, so they depend on the class names that TabItem
 * sets. Positions count from 1: with a, b, c and b active it is "2", and an id that matches no tab
 * gives "0".
 */
function describeTabs(tabs: readonly TabDefinition[], activeTabId: string) {
  const properties = {
    activeTabId,
    activeTabLabel: `.${styles.active} .${styles.label}`,
    activeTabPosition: `${tabs.findIndex((tab) => tab.id === activeTabId) + 1}`,
    tabsCount: `${tabs.length}`,
  };
  // The properties are left out when there is no active tab to describe.
  return analyticsMetadataAttributes({
    component: { name: 'kelvraui.Tabs', label: `.${styles.list}`, ...(activeTabId && { properties }) },
  });
}
