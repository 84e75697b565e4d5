/*
 * Renders the panels that stand at the sides of the content. SidePanel is the common shell, with a
 * close button, an optional resize handle and a scrolling body; NavigationPanel and DrawerPanel
 * fill it with their labels, icons and test classes. Both are controlled from outside: they get
 * their open state through props and ask to be closed through onClose. A closed panel stays in the
 * document, hidden by its class and from assistive technology, so its element and its refs remain.
 */
import { clsx } from 'clsx';
import { type FocusEvent, type MouseEvent, type ReactNode, type Ref, useRef } from 'react';
import { containsNode } from '#src/kit/core/dom/nodes';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { AppLayoutLabels } from '../app-layout-props';
import { DrawerContents } from '../drawers/drawer-contents';
import { TOOLS_DRAWER_ID } from '../drawers/drawer-item';
import { type ResizableDrawer, useDrawerResize } from '../drawers/use-drawer-resize';
import { AppLayoutCloseButton } from '../panels/panel-buttons';
import { togglesConfig } from '../panels/toggles-config';
import type { FocusControlRefs } from '../panels/use-focus-control';
import testHooks from '../test-hooks.module.css';
import styles from './side-panel.module.css';

interface SidePanelProps {
  ref?: Ref<HTMLElement>;
  TagName: 'nav' | 'aside';
  id?: string;
  className?: string;
  label?: string;
  isOpen: boolean;
  /** In px; without it that of the navigation. */
  width?: number;
  /**
   * Gets a wrapper of its own, which is left out along with the handle when this is empty or
   * false.
   */
  resizeHandle?: ReactNode;
  closeRef: Ref<Focusable>;
  closeLabel?: string;
  closeIcon: 'close' | 'angle-left' | 'angle-right';
  closeClassName?: string;
  onClose(): void;
  onClick?(event: MouseEvent): void;
  /**
   * Called when focus goes from inside the panel to somewhere outside it. The navigation passes
   * none.
   */
  onLoseFocus?(): void;
  children: ReactNode;
}

/** Stands beside the content, and on a phone over all of it. */
function SidePanel({ TagName, isOpen, ...props }: SidePanelProps) {
  // Blur events bubble in React, so this also runs when focus moves between two elements inside
  // the panel. The relatedTarget is what receives the focus; if the panel contains it, as when
  // going from the close button to a field below, nothing is reported.
  function handleBlur({ currentTarget, relatedTarget }: FocusEvent) {
    if (!containsNode(currentTarget, relatedTarget)) props.onLoseFocus?.();
  }
  return (
    <TagName
      ref={props.ref}
      id={props.id}
      className={clsx(props.className, styles.panel, !isOpen && [styles.closed, testHooks['drawer-closed']])}
      style={{ inlineSize: props.width }}
      aria-label={props.label}
      aria-hidden={!isOpen}
      onClick={props.onClick}
      onBlur={handleBlur}
    >
      {props.resizeHandle && <div className={styles['resize-handle']}>{props.resizeHandle}</div>}
      <div className={styles.scroller}>
        <AppLayoutCloseButton
          ref={props.closeRef}
          className={props.closeClassName}
          ariaLabel={props.closeLabel}
          iconName={props.closeIcon}
          onClick={props.onClose}
        />
        {props.children}
      </div>
    </TagName>
  );
}

interface NavigationPanelProps {
  ariaLabels: AppLayoutLabels;
  isOpen: boolean;
  isMobile: boolean;
  refs: FocusControlRefs;
  onClose(): void;
  children: ReactNode;
}

export function NavigationPanel({
  ariaLabels,
  isOpen,
  isMobile,
  refs,
  onClose,
  children,
}: NavigationPanelProps) {
  const { mainLabel, closeLabel } = togglesConfig.navigation.getLabels(ariaLabels);
  return (
    <SidePanel
      TagName="nav"
      className={testHooks.navigation}
      label={mainLabel}
      isOpen={isOpen}
      closeRef={refs.close}
      closeLabel={closeLabel}
      closeIcon={isMobile ? 'close' : 'angle-left'}
      closeClassName={testHooks['navigation-close']}
      onClose={onClose}
      onClick={({ target }) => {
        // On a phone the navigation lies over the page, so following a link has to close it. The
        // click may land on an icon or a span within the link, hence the search upwards from the
        // target. Clicks on anything without an href, such as a heading that folds a section,
        // leave the panel open.
        if (isMobile && target instanceof Element && target.closest('a[href]')) onClose();
      }}
    >
      {children}
    </SidePanel>
  );
}

interface DrawerPanelProps extends ResizableDrawer {
  ariaLabels: AppLayoutLabels;
  /**
   * Handed on to DrawerContents, apart from the active drawer.
   */
  toolsContent?: ReactNode;
  /** The tools are the only drawer, and known as a panel of their own. */
  hasToolsOnly: boolean;
  isMobile: boolean;
  onClose(): void;
  onLoseFocus(): void;
}

/** The panel in which the drawers take turns. */
export function DrawerPanel({
  ariaLabels,
  toolsContent,
  hasToolsOnly,
  isMobile,
  ...props
}: DrawerPanelProps) {
  // Without an active drawer the panel is closed, and its labels fall back to those of the tools.
  const { activeDrawer, refs } = props;
  const panelRef = useRef<HTMLElement>(null);
  // Runs on a phone as well, as hooks must be called on every render. Its width and handle are
  // then dropped below, and the style sheet decides the size.
  const { width, resizeHandle } = useDrawerResize(panelRef, props);
  const labels = activeDrawer?.ariaLabels;
  // Picks the test classes. Tools among other drawers get both 'active-drawer' and 'tools', tools
  // alone get just 'tools', and another drawer gets just 'active-drawer'. The close button is
  // 'tools-close' whenever the tools are shown.
  const showsTools = activeDrawer?.id === TOOLS_DRAWER_ID;
  return (
    <SidePanel
      ref={panelRef}
      TagName="aside"
      id={activeDrawer?.id}
      className={clsx(
        activeDrawer && !hasToolsOnly && testHooks['active-drawer'],
        showsTools && testHooks.tools,
      )}
      label={labels?.drawerName ?? ariaLabels.tools}
      isOpen={Boolean(activeDrawer)}
      width={isMobile ? undefined : width}
      resizeHandle={!isMobile && resizeHandle}
      closeRef={refs.close}
      closeLabel={labels?.closeButton ?? ariaLabels.toolsClose}
      closeIcon={isMobile ? 'close' : 'angle-right'}
      closeClassName={testHooks[showsTools ? 'tools-close' : 'active-drawer-close-button']}
      onClose={props.onClose}
      onLoseFocus={props.onLoseFocus}
    >
      <DrawerContents activeDrawer={activeDrawer} toolsContent={toolsContent} />
    </SidePanel>
  );
}
