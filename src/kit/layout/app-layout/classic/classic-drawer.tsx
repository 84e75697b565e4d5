/*
 * Draws one side panel, which is open beside the content, open on a phone, or closed to a strip
 * with an open button. The open state belongs to the caller: clicks call onToggle, and the panel
 * changes when isOpen comes back changed. The children stay mounted while the panel is closed and
 * are just marked aria-hidden, so they keep their state. The same offsets that place the column
 * here also place the column of drawer triggers.
 */
import { clsx } from 'clsx';
import {
  type CSSProperties,
  type FocusEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useRef,
} from 'react';
import { containsNode, isOwnEvent } from '#src/kit/core/dom/nodes';
import { AppLayoutCloseButton, AppLayoutToggleButton } from '../panels/panel-buttons';
import { type PanelLabels, type PanelType, togglesConfig } from '../panels/toggles-config';
import type { FocusControlRefs } from '../panels/use-focus-control';
import testHooks from '../test-hooks.module.css';
import styles from './classic-drawer.module.css';

/** What the page's own header and footer cover, in px. */
export interface PanelOffsets {
  topOffset: number;
  bottomOffset: number;
}

export interface ClassicDrawerProps extends PanelOffsets {
  ref?: Ref<HTMLDivElement>;
  id?: string;
  type: PanelType;
  contentClassName?: string;
  toggleClassName?: string;
  closeClassName?: string;
  ariaLabels: PanelLabels;
  /**
   * Applied while the panel is open beside the content; on a phone and when closed the stylesheet
   * decides.
   */
  width: number;
  isOpen: boolean;
  isHidden?: boolean;
  isMobile: boolean;
  hideOpenButton?: boolean;
  toggleRefs: FocusControlRefs;
  resizeHandle?: ReactNode;
  onToggle(open: boolean): void;
  onClick?(event: MouseEvent): void;
  onLoseFocus?(): void;
  children?: ReactNode;
}

/** A panel beside the content. Closed, it is a strip that opens it. */
export function ClassicDrawer(props: ClassicDrawerProps) {
  const { type, ariaLabels, isOpen, isMobile, toggleRefs, resizeHandle, onToggle } = props;
  const { TagName, iconName } = togglesConfig[type];
  const toggleRegion = useRef<HTMLElement>(null);
  const isBesideContent = isOpen && !isMobile;

  // A click on the closed strip opens the panel. One on the open button bubbles up here too, but
  // isOnButton is true for it, so onToggle isn't called twice; one on the bare region around the
  // button counts as a click on the strip. The close button's click doesn't reopen the panel,
  // because isOpen is still true in the handler of that render.
  function handleClick(event: MouseEvent) {
    props.onClick?.(event);
    const { target } = event;
    const isOnButton = target !== toggleRegion.current && containsNode(toggleRegion.current, target);
    if (!isOpen && !isOnButton && isOwnEvent(event)) onToggle(true);
  }

  // React's onBlur bubbles, so it runs for moves between children as well; onLoseFocus is meant
  // for focus that goes to something outside the panel.
  function handleBlur({ currentTarget, relatedTarget }: FocusEvent) {
    if (!containsNode(currentTarget, relatedTarget)) props.onLoseFocus?.();
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: keys use the button inside.
    <div
      ref={props.ref}
      className={clsx(
        styles.drawer,
        props.isHidden && styles.hidden,
        !isOpen && [styles.closed, testHooks['drawer-closed']],
        isMobile && styles.mobile,
      )}
      style={isBesideContent ? { width: props.width } : undefined}
      onClick={handleClick}
      onBlur={handleBlur}
    >
      <div id={props.id} className={clsx(styles.column, props.contentClassName)} style={columnStyle(props)}>
        {!isMobile && !props.hideOpenButton && (
          <TagName
            ref={toggleRegion}
            className={styles.toggle}
            aria-label={ariaLabels.mainLabel}
            aria-hidden={isOpen}
          >
            <AppLayoutToggleButton
              ref={toggleRefs.toggle}
              className={props.toggleClassName}
              iconName={iconName}
              ariaLabel={ariaLabels.openLabel}
              ariaExpanded={isOpen ? undefined : false}
              onClick={() => onToggle(true)}
            />
          </TagName>
        )}
        <TagName className={styles.panel} aria-label={ariaLabels.mainLabel} aria-hidden={!isOpen}>
          {isBesideContent && resizeHandle && <div className={styles['resize-handle']}>{resizeHandle}</div>}
          <div className={styles.scroller}>
            <AppLayoutCloseButton
              ref={toggleRefs.close}
              className={props.closeClassName}
              ariaLabel={ariaLabels.closeLabel}
              onClick={() => onToggle(false)}
            />
            {props.children}
          </div>
        </TagName>
      </div>
    </div>
  );
}

/** Keeps a column between the page's header and footer, however long the content beside it is. */
export function columnStyle({ topOffset, bottomOffset }: PanelOffsets): CSSProperties {
  // Offsets of 60 and 40 give a column that starts 60px down and is 100dvh less 100px high.
  return { insetBlockStart: topOffset, blockSize: `calc(100dvh - ${topOffset + bottomOffset}px)` };
}
