import { clsx } from 'clsx';
import { type FocusEvent, type MouseEventHandler, type ReactNode, type RefObject, useRef } from 'react';
import { belongsToTree } from '../dom/nodes';
import { type ComponentEventHandler, emitEvent } from '../events/component-event';
import { useOutsideEvent } from '../events/use-outside-event';
import { TabTrap } from '../focus/focus-trap';
import { getFirstTabbable, getLastTabbable } from '../focus/focusable-elements';
import { usePrefixedId } from '../hooks/use-ids';
import { KitTransition } from '../overlay/kit-transition';
import styles from './dropdown.module.css';
import { DropdownContainer } from './dropdown-container';
import { DropdownPortal } from './dropdown-portal';
import { useDropdownPlacement } from './use-dropdown-placement';

export interface DropdownProps {
  trigger: ReactNode;
  /** The owner keeps whether the panel is shown, and hides it when told that it should close. */
  open: boolean;
  /** Called when a click lands outside the trigger and the panel. */
  onDropdownClose?: ComponentEventHandler;
  header?: ReactNode;
  children?: ReactNode;
  footer?: ReactNode;
  /** A change of it places the panel again, for content that has another size now. */
  contentKey?: unknown;

  /** Shows the panel under the page's body, fixed to the viewport, so that nothing else clips it. */
  expandToViewport?: boolean;
  /** A sub-menu beside its trigger, within another dropdown. */
  interior?: boolean;
  /** Centres the panel on its trigger where there is room. */
  preferCenter?: boolean;
  /** The panel is as wide as its classes say, and may reach the edges that clip it. */
  stretchWidth?: boolean;
  /** The panel may reach the edges that clip it, and below the window. */
  stretchHeight?: boolean;
  stretchTriggerHeight?: boolean;
  /** A panel that stretches is at least as wide as its trigger. */
  stretchToTriggerWidth?: boolean;
  /** The panel may grow wider than its trigger with its content. */
  stretchBeyondTriggerWidth?: boolean;
  minWidth?: number;
  /** Its content can be measured on one line, as it scrolls. */
  scrollable?: boolean;

  /** The tab key goes round between the trigger and the panel. */
  loopFocus?: boolean;
  /** Told when the focus comes from outside the trigger and the panel. */
  onFocus?: ComponentEventHandler<globalThis.FocusEvent>;
  onBlur?: ComponentEventHandler<globalThis.FocusEvent>;
  /** Called when the mouse is pressed on the panel. A press that is prevented leaves the focus where it is. */
  onMouseDown?: MouseEventHandler;

  /** The id of the element that holds a panel shown elsewhere on the page. */
  dropdownId?: string;
  dropdownContentId?: string;
  dropdownContentRole?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

/** Opens a panel under, above or beside a trigger, wherever there is room for it. */
export function Dropdown({
  trigger,
  open,
  onDropdownClose,
  header,
  children,
  footer,
  contentKey,
  expandToViewport = false,
  interior = false,
  preferCenter = false,
  stretchWidth = true,
  stretchHeight = false,
  stretchTriggerHeight = false,
  stretchToTriggerWidth = true,
  stretchBeyondTriggerWidth = false,
  minWidth,
  scrollable = true,
  loopFocus = expandToViewport,
  onFocus,
  onBlur,
  onMouseDown,
  dropdownId,
  dropdownContentId,
  dropdownContentRole,
  ariaLabelledby,
  ariaDescribedby,
}: DropdownProps) {
  const outerRef = useRef<HTMLDivElement>(null);
  const triggerRef = useRef<HTMLDivElement>(null);
  const contentRef = useRef<HTMLDivElement>(null);
  const triggerId = usePrefixedId();
  const { side, panelRef, verticalContainerRef } = useDropdownPlacement({
    open,
    contentKey,
    triggerRef,
    interior,
    expandToViewport,
    preferCenter,
    stretchWidth,
    stretchHeight,
    stretchToTriggerWidth,
    stretchBeyondTriggerWidth,
    scrollable,
    minWidth,
  });

  useOutsideEvent('click', [panelRef, triggerRef], () => emitEvent(onDropdownClose, null), open);

  const isWithin = (node: EventTarget | null) =>
    belongsToTree(outerRef.current, node) || belongsToTree(contentRef.current, node);
  const tellUnlessWithin = (handler: DropdownProps['onFocus']) => (event: FocusEvent) => {
    if (!isWithin(event.relatedTarget)) emitEvent(handler, event.nativeEvent);
  };

  const loops = open && loopFocus;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears of the focus of what it holds.
    <div
      ref={outerRef}
      className={clsx(
        styles.root,
        interior && styles.interior,
        stretchTriggerHeight && styles['stretch-trigger-height'],
      )}
      onFocus={tellUnlessWithin(onFocus)}
      onBlur={tellUnlessWithin(onBlur)}
    >
      <div
        ref={triggerRef}
        id={triggerId}
        className={clsx(stretchTriggerHeight && styles['stretch-trigger-height'])}
      >
        {trigger}
      </div>
      {loops && <TabTrap focusNextCallback={() => focus(getFirstTabbable, panelRef)} />}
      <DropdownPortal
        triggerRef={triggerRef}
        referrerId={triggerId}
        renderWithPortal={expandToViewport && !interior}
        open={open}
        id={dropdownId}
      >
        <KitTransition in={open} exit={false}>
          {(state, transitionRef) => (
            <div ref={contentRef}>
              {loops && <TabTrap focusNextCallback={() => focus(getLastTabbable, triggerRef)} />}
              <DropdownContainer
                dropdownRef={panelRef}
                transitionRef={transitionRef}
                verticalContainerRef={verticalContainerRef}
                open={open}
                state={state}
                position={side}
                interior={interior}
                expandToViewport={expandToViewport}
                stretchWidth={stretchWidth}
                stretchBeyondTriggerWidth={stretchBeyondTriggerWidth}
                header={header}
                footer={footer}
                onMouseDown={onMouseDown}
                id={dropdownContentId}
                role={dropdownContentRole}
                ariaLabelledby={ariaLabelledby}
                ariaDescribedby={ariaDescribedby}
              >
                {children}
              </DropdownContainer>
              {loops && <TabTrap focusNextCallback={() => focus(getFirstTabbable, triggerRef)} />}
            </div>
          )}
        </KitTransition>
      </DropdownPortal>
    </div>
  );
}

function focus(
  find: (container: HTMLElement) => HTMLElement | null,
  container: RefObject<HTMLElement | null>,
) {
  if (container.current) find(container.current)?.focus();
}
