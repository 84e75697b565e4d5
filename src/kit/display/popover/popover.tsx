import { clsx } from 'clsx';
import {
  type ComponentProps,
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { ContextResetBoundary } from '#src/kit/core/contexts/context-reset-boundary';
import { LinkDefaultVariantContext, linksStandOut } from '#src/kit/core/contexts/link-variant';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';
import { getFirstTabbable } from '#src/kit/core/focus/focusable-elements';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { type Focusable, useFocusForwarding, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useInheritedModeClasses } from '#src/kit/core/looks/mode-classes';
import { Portal } from '#src/kit/core/overlay/portal';
import type { PopoverPosition } from '#src/kit/core/popover/placement';
import { PopoverArrow } from '#src/kit/core/popover/popover-arrow';
import { PopoverContainer, type PopoverSize } from '#src/kit/core/popover/popover-container';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import styles from './popover.module.css';
import { PopoverBody } from './popover-body';

export interface PopoverProps extends RootProps {
  ref?: Ref<Focusable>;
  /** What the popover is opened with. */
  children?: ReactNode;
  /** "text" makes a button of the children; the other types leave them as they are. */
  triggerType?: 'text' | 'custom' | 'filtering-token';
  header?: ReactNode;
  content?: ReactNode;
  /** The preferred side of the trigger. */
  position?: PopoverPosition;
  size?: PopoverSize;
  /** As wide as the size allows, also around a short text. */
  fixedWidth?: boolean;
  /** With the button the popover is a dialog that takes the focus; without it the content is announced. */
  dismissButton?: boolean;
  dismissAriaLabel?: string;
  /** Names a text trigger. */
  triggerAriaLabel?: string;
  /** Without it a text trigger stays on one line. */
  wrapTriggerText?: boolean;
  /** Shows the popover over everything that would clip or cover it. */
  renderWithPortal?: boolean;
}

/** A hint that a click on its trigger opens. */
export function Popover({
  ref,
  triggerType = 'text',
  position = 'right',
  size = 'medium',
  fixedWidth = false,
  dismissButton = true,
  renderWithPortal = false,
  ...props
}: PopoverProps) {
  const settings = { dismissButton, fixedWidth, position, renderWithPortal, size, triggerType };
  const registration = useComponentRegistration('Popover', { props: settings });
  const control = useRef<PopoverControl>(null);
  useFocusForwarding(ref, control);
  return <InternalPopover {...getExternalProps(props)} {...settings} {...registration} ref={control} />;
}
setDisplayName(Popover, 'Popover');

export interface PopoverControl extends Focusable {
  /** Closes the popover and focuses its trigger, as `focus` does. */
  dismissPopover(): void;
}

interface InternalPopoverProps extends Omit<PopoverProps, 'ref'>, InternalRootProps {
  ref?: Ref<PopoverControl>;
  /** Called on every click on the trigger. */
  __onOpen?: ComponentEventHandler;
  __closeAnalyticsAction?: string;
}

export function InternalPopover({
  ref,
  children,
  triggerType = 'text',
  header,
  content,
  position = 'right',
  size = 'medium',
  fixedWidth = false,
  dismissButton = true,
  dismissAriaLabel,
  triggerAriaLabel,
  wrapTriggerText = true,
  renderWithPortal: wantsPortal = false,
  __onOpen,
  __closeAnalyticsAction,
  __internalRootRef,
  ...props
}: InternalPopoverProps) {
  const [isOpen, setOpen] = useState(false);
  const triggerId = usePrefixedId();
  const triggerRef = useRef<HTMLElement>(null);
  const modeClasses = useInheritedModeClasses(triggerRef);

  // A paragraph may hold no blocks, and the panel consists of them.
  const [isInParagraph, setInParagraph] = useState(false);
  useLayoutEffect(() => setInParagraph(Boolean(triggerRef.current?.closest('p'))), []);
  const renderWithPortal = wantsPortal || isInParagraph;

  // Only the handlers of the root hear of a press in a dialog that the content has opened.
  const pressInside = useRef<MouseEvent>(null);
  useEffect(() => {
    const page = triggerRef.current?.ownerDocument;
    if (!isOpen || !page) return;
    const handlePress = (press: MouseEvent) => {
      if (press !== pressInside.current) setOpen(false);
    };
    page.addEventListener('mousedown', handlePress);
    return () => page.removeEventListener('mousedown', handlePress);
  }, [isOpen]);

  function dismiss() {
    setOpen(false);
    const trigger = triggerRef.current;
    const target = trigger && triggerType !== 'text' ? getFirstTabbable(trigger) : trigger;
    target?.focus();
  }
  useImperativeHandle(ref, () => ({ dismissPopover: dismiss, focus: dismiss }));

  const triggerProps = {
    id: triggerId,
    className: clsx(styles.trigger, styles[`trigger-type-${triggerType}`]),
    onClick() {
      emitEvent(__onOpen, null);
      setOpen(true);
    },
    onKeyDown(event: KeyboardEvent) {
      if (event.keyCode !== KeyCodes.escape && event.keyCode !== KeyCodes.tab) return;
      // Else a dialog around the popover would close with it.
      if (event.keyCode === KeyCodes.escape && isOpen) event.stopPropagation();
      setOpen(false);
    },
  };

  const panel = (
    <ContextResetBoundary>
      <span
        className={clsx(modeClasses, !renderWithPortal && styles['popover-inline-content'])}
        data-kelvraui-referrer-id={triggerId}
        // On the page before there is a content, or a screen reader would miss that.
        aria-live={dismissButton ? undefined : 'polite'}
        aria-atomic={dismissButton ? undefined : true}
      >
        {isOpen && (
          <PopoverContainer
            size={size}
            fixedWidth={fixedWidth}
            position={position}
            trackRef={triggerRef}
            arrow={() => <PopoverArrow />}
            renderWithPortal={renderWithPortal}
          >
            <LinkDefaultVariantContext value={linksStandOut}>
              <PopoverBody
                header={header}
                ariaLabelledby={header ? undefined : triggerId}
                dismissButton={dismissButton}
                dismissAriaLabel={dismissAriaLabel}
                closeAnalyticsAction={__closeAnalyticsAction}
                onDismiss={dismiss}
                overflowVisible="both"
              >
                {content}
              </PopoverBody>
            </LinkDefaultVariantContext>
          </PopoverContainer>
        )}
      </span>
    </ContextResetBoundary>
  );

  const { className, ...rootProps } = pickRootProps(props);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears of what is pressed in the trigger and the panel.
    <span
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.root, styles[`root-${triggerType}`])}
      onMouseDown={({ nativeEvent }) => {
        pressInside.current = nativeEvent;
      }}
    >
      {triggerType === 'text' ? (
        <TextTrigger
          {...triggerProps}
          triggerRef={triggerRef}
          wrapText={wrapTriggerText}
          aria-label={triggerAriaLabel}
        >
          {children}
        </TextTrigger>
      ) : (
        <span {...triggerProps} ref={triggerRef}>
          {children}
        </span>
      )}
      {renderWithPortal ? <Portal>{panel}</Portal> : panel}
    </span>
  );
}

interface TextTriggerProps extends ComponentProps<'button'> {
  triggerRef: RefObject<HTMLElement | null>;
  wrapText: boolean;
}

function TextTrigger({ triggerRef, wrapText, className, ...props }: TextTriggerProps) {
  const { tabIndex } = useRovingFocus(triggerRef);
  return (
    <button
      {...props}
      ref={useMergeRefs(triggerRef)}
      type="button"
      tabIndex={tabIndex}
      className={clsx(className, !wrapText && styles['overflow-ellipsis'])}
      aria-haspopup="dialog"
    />
  );
}
