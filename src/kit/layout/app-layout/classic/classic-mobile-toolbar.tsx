/*
 * Renders the phone's bar: navigation toggle, breadcrumbs, then either the tools toggle or the
 * drawer triggers. While a panel is open, usePageBlock is switched on, the bar gets the
 * unfocusable class and the navigation and tools toggles are disabled, so closing is up to the
 * panel itself. Clicks go to the callbacks, and the open state stays with the layout.
 */
import { clsx } from 'clsx';
import type { ReactNode, Ref } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { AppLayoutLabels } from '../app-layout-props';
import type { DrawerItem } from '../drawers/drawer-item';
import { DrawerToolbar } from '../drawers/drawer-triggers';
import { AppLayoutToggleButton } from '../panels/panel-buttons';
import { type PanelType, togglesConfig } from '../panels/toggles-config';
import { usePageBlock } from '../panels/use-page-block';
import testHooks from '../test-hooks.module.css';
import layoutStyles from './classic-app-layout.module.css';
import { classicTriggers } from './classic-drawer-triggers';
import styles from './classic-mobile-toolbar.module.css';

interface ClassicMobileToolbarProps {
  /**
   * The layout measures the bar through this ref to offset sticky content.
   */
  mobileBarRef: Ref<HTMLDivElement>;
  /** That of the tools serves the drawers too. */
  toggleRefs: Record<PanelType, Ref<Focusable>>;
  ariaLabels: AppLayoutLabels;
  topOffset: number;
  navigationHide?: boolean;
  toolsHide?: boolean;
  anyPanelOpen: boolean;
  /**
   * Once given, even as an empty list, they replace the tools toggle; an empty list then shows
   * nothing at this end.
   */
  drawers?: readonly DrawerItem[];
  activeDrawerId: string | null;
  onNavigationOpen(): void;
  onToolsOpen(): void;
  /**
   * Has no null in its type, unlike the desktop column's: the bar opens drawers, and closing is
   * left to the open drawer.
   */
  onDrawerChange(id: string): void;
  /** The breadcrumbs. */
  children?: ReactNode;
}

/** What opens the panels on a phone, where there is no room for their strips. */
export function ClassicMobileToolbar(props: ClassicMobileToolbarProps) {
  const { toggleRefs, ariaLabels, anyPanelOpen, drawers, children } = props;
  // Called with false too, so that the block can be lifted once no panel is open.
  usePageBlock(anyPanelOpen);

  const toggle = { ariaLabels, disabled: anyPanelOpen };
  // The drawer triggers get two fixed places here, not a number measured as in the desktop column.
  return (
    <div
      ref={props.mobileBarRef}
      className={clsx(styles.bar, testHooks['mobile-bar'], anyPanelOpen && layoutStyles.unfocusable)}
      style={{ insetBlockStart: props.topOffset }}
    >
      {!props.navigationHide && (
        <ClassicMobileToggle
          {...toggle}
          ref={toggleRefs.navigation}
          type="navigation"
          onClick={props.onNavigationOpen}
        />
      )}
      <div className={styles.middle}>
        {children && <div className={testHooks.breadcrumbs}>{children}</div>}
      </div>
      {!props.toolsHide && !drawers && (
        <ClassicMobileToggle {...toggle} ref={toggleRefs.tools} type="tools" onClick={props.onToolsOpen} />
      )}
      {drawers && drawers.length > 0 && (
        <DrawerToolbar
          {...classicTriggers}
          className={styles.tools}
          orientation="horizontal"
          places={2}
          drawers={drawers}
          activeDrawerId={props.activeDrawerId}
          ariaLabels={ariaLabels}
          toggleRef={toggleRefs.tools}
          onChoose={props.onDrawerChange}
        />
      )}
    </div>
  );
}

interface ClassicMobileToggleProps {
  ref: Ref<Focusable>;
  type: PanelType;
  ariaLabels: AppLayoutLabels;
  disabled: boolean;
  onClick(): void;
}

function ClassicMobileToggle({ ref, type, ariaLabels, disabled, onClick }: ClassicMobileToggleProps) {
  const { TagName, iconName, getLabels } = togglesConfig[type];
  const { mainLabel, openLabel } = getLabels(ariaLabels);
  // The region is a click target along with its button. A click on the button bubbles up with a
  // target other than the region, so the comparison with currentTarget keeps onClick from running
  // twice.
  return (
    <TagName
      className={styles[type]}
      aria-label={mainLabel}
      aria-hidden={disabled}
      onClick={({ target, currentTarget }) => target === currentTarget && onClick()}
    >
      <AppLayoutToggleButton
        ref={ref}
        className={testHooks[`${type}-toggle`]}
        iconName={iconName}
        ariaLabel={openLabel}
        ariaExpanded={disabled}
        disabled={disabled}
        onClick={onClick}
      />
    </TagName>
  );
}
