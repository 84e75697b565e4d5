import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { Dropdown } from '#src/kit/core/dropdown/dropdown';
import {
  type ComponentEvent,
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
  type KeyEventDetail,
} from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';
import { useOutsideEvent } from '#src/kit/core/events/use-outside-event';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { type InternalRootProps, pickRootProps } from '#src/kit/core/registration/root-props';
import { useEventCallback } from '#src/shared/use-event-callback';
import { InternalInput } from '../../text/input/input';
import type { TextControlProps } from '../../text/text-control';

export interface AutosuggestInputRef {
  focus(options?: FocusOptions & { preventDropdown?: boolean }): void;
  select(): void;
  open(): void;
  close(): void;
}

export interface AutosuggestTextProps extends Omit<TextControlProps, 'autoComplete' | 'spellcheck'> {
  ariaRequired?: boolean;
  clearAriaLabel?: string;
  /** The dropdown may leave what scrolls or clips around the control. */
  expandToViewport?: boolean;
}

interface AutosuggestInputProps extends AutosuggestTextProps, InternalRootProps {
  ref?: Ref<AutosuggestInputRef>;
  ariaControls?: string;
  ariaActivedescendant?: string;
  /** False tells screen readers that the open dropdown has nothing to offer. */
  dropdownExpanded?: boolean;
  dropdownContent?: ReactNode;
  dropdownContentKey?: unknown;
  /** The content has controls that take the focus. */
  dropdownContentFocusable?: boolean;
  dropdownFooter?: ReactNode;
  /** The least width, in place of the input's. */
  dropdownWidth?: number;
  loopFocus?: boolean;
  onCloseDropdown?: ComponentEventHandler;
  onDelayedInput?: ComponentEventHandler<{ value: string }>;
  onPressArrowDown?: () => void;
  onPressArrowUp?: () => void;
  /** Tells whether it has dealt with the key. If not, the dropdown closes. */
  onPressEnter?: () => boolean;
}

/** A search field with a dropdown that is open while the user works in it. */
export function AutosuggestInput({
  ref,
  dropdownExpanded = true,
  dropdownContent,
  dropdownFooter,
  ...props
}: AutosuggestInputProps) {
  const { value, readOnly, onChange, ariaControls } = props;
  const root = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  const isQuietFocus = useRef(false);
  const isContentPressed = useRef(false);
  const [isOpen, setIsOpen] = useState(false);

  const open = () => setIsOpen(!readOnly);
  const close = useEventCallback(() => {
    setIsOpen(false);
    emitEvent(props.onCloseDropdown, null);
  });
  useImperativeHandle(ref, () => ({
    focus({ preventDropdown = false, ...options } = {}) {
      isQuietFocus.current = preventDropdown;
      input.current?.focus(options);
      isQuietFocus.current = false;
    },
    select: () => input.current?.select(),
    open,
    close,
  }));

  useLayoutEffect(() => {
    if (isOpen && (props.disabled || readOnly)) close();
  });

  // A press on what can't take the focus, or keeps it from moving, is no blur.
  useOutsideEvent('mousedown', [root], close, isOpen);

  function onFocus() {
    if (isQuietFocus.current) return;
    open();
    emitEvent(props.onFocus, null);
  }
  function onBlur() {
    if (isContentPressed.current) return;
    close();
    emitEvent(props.onBlur, null);
  }
  function onDropdownMouseDown(event: MouseEvent) {
    if (!props.dropdownContentFocusable) return event.preventDefault();
    // Between the content's controls the focus goes to the page, which must not count as leaving.
    isContentPressed.current = true;
    requestAnimationFrame(() => {
      isContentPressed.current = false;
    });
  }
  function onKeyDown(event: ComponentEvent<KeyEventDetail>) {
    const { keyCode } = event.detail;
    if (keyCode === KeyCodes.down || keyCode === KeyCodes.up) {
      (keyCode === KeyCodes.down ? props.onPressArrowDown : props.onPressArrowUp)?.();
      open();
      return event.preventDefault();
    }
    if (keyCode === KeyCodes.enter && isOpen) {
      if (!props.onPressEnter?.()) close();
      event.preventDefault();
    }
    if (keyCode === KeyCodes.escape) {
      const clears = !isOpen && Boolean(value) && !readOnly;
      if (isOpen) close();
      if (clears) emitEvent(onChange, { value: '' });
      // Only an Escape with nothing left to do here may close a dialog around the control.
      if (isOpen || clears) event.stopPropagation();
      event.preventDefault();
    }
    emitCancelableEvent(props.onKeyDown, event.detail, event);
  }

  /** That of the input itself doesn't come this far while the dropdown is open. */
  function onEscapeInDropdown(event: KeyboardEvent) {
    if (!isOpen || event.keyCode !== KeyCodes.escape) return;
    event.stopPropagation();
    input.current?.focus();
    close();
  }

  const isShown = isOpen && Boolean(dropdownContent || dropdownFooter);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of what it holds.
    <div
      {...pickRootProps(props)}
      onKeyDown={onEscapeInDropdown}
      ref={useMergeRefs<HTMLDivElement>(root, props.__internalRootRef)}
    >
      <Dropdown
        open={isShown}
        contentKey={props.dropdownContentKey}
        minWidth={props.dropdownWidth}
        stretchWidth={!props.dropdownWidth}
        stretchBeyondTriggerWidth
        expandToViewport={props.expandToViewport}
        loopFocus={props.loopFocus}
        onFocus={onFocus}
        onBlur={onBlur}
        onMouseDown={onDropdownMouseDown}
        footer={dropdownFooter}
        trigger={
          <InternalInput
            {...useFormFieldContext(props)}
            ref={input}
            type="visualSearch"
            value={value}
            name={props.name}
            placeholder={props.placeholder}
            autoFocus={props.autoFocus}
            disabled={props.disabled}
            readOnly={readOnly}
            ariaLabel={props.ariaLabel}
            ariaRequired={props.ariaRequired}
            clearAriaLabel={props.clearAriaLabel}
            autoComplete={false}
            disableBrowserAutocorrect={props.disableBrowserAutocorrect}
            onChange={({ detail }) => {
              open();
              emitEvent(onChange, detail);
            }}
            onKeyDown={onKeyDown}
            onKeyUp={props.onKeyUp}
            __onDelayedInput={props.onDelayedInput}
            __nativeAttributes={{
              role: 'combobox',
              'aria-autocomplete': 'list',
              'aria-expanded': isOpen && dropdownExpanded,
              'aria-controls': isShown ? ariaControls : undefined,
              'aria-owns': isShown ? ariaControls : undefined,
              'aria-activedescendant': props.ariaActivedescendant,
              onClick: open,
            }}
          />
        }
      >
        {isOpen && dropdownContent}
      </Dropdown>
    </div>
  );
}
