/*
 * Draws a field for questions that grows with its text, and asks on the enter key or through an
 * optional button. The public component registers itself and passes everything on to the internal
 * one. The height is measured on the native element after typing, when the text, the limit or the
 * density changes, and when the window is resized. Both ways of asking report the current `value`
 * and can submit the form around the field, but the enter key submits first and the button asks
 * first.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, type ReactNode, type Ref, useLayoutEffect, useRef } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { createSharedListenerHook } from '#src/kit/core/hooks/shared-listeners';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useDensity } from '#src/kit/core/looks/mode-classes';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { type InternalRootProps, pickRootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import type { IconName } from '#src/kit/display/icon/icon';
import { isEnter } from '#src/shared/is-enter';
import { useEventCallback } from '#src/shared/use-event-callback';
import {
  getNativeTextAttributes,
  type SelectableText,
  type TextControlProps,
  useTextForwarding,
} from '../text-control';
import styles from './prompt-input.module.css';

export interface PromptInputProps extends TextControlProps {
  ref?: Ref<SelectableText>;
  /** The field grows with its text between these numbers of lines. */
  minRows?: number;
  /**
   * Zero or less counts as not given and allows 3 lines.
   */
  maxRows?: number;
  actionButtonAriaLabel?: string;
  actionButtonIconName?: IconName;
  actionButtonIconUrl?: string;
  actionButtonIconSvg?: ReactNode;
  actionButtonIconAlt?: string;
  disableActionButton?: boolean;
  /** Called for the enter key and the action button. */
  onAction?: ComponentEventHandler<{ value: string }>;
}

/**
 * The registration gets the props as they were given. The defaults of 1 and 3 rows are set only in
 * the internal component, so missing numbers are registered as undefined.
 */
export function PromptInput(props: PromptInputProps) {
  const { actionButtonIconName, autoComplete, autoFocus, disableActionButton } = props;
  const { disableBrowserAutocorrect, maxRows, minRows, readOnly, spellcheck } = props;
  const registration = useComponentRegistration('PromptInput', {
    props: {
      actionButtonIconName,
      autoComplete,
      autoFocus,
      disableActionButton,
      disableBrowserAutocorrect,
      maxRows,
      minRows,
      readOnly,
      spellcheck,
    },
  });
  return <InternalPromptInput {...props} {...registration} />;
}
setDisplayName(PromptInput, 'PromptInput');

const useWindowResize = createSharedListenerHook<void>((notify) => {
  // The same function has to be added and removed, or the listener would stay on the window.
  const onResize = () => notify();
  window.addEventListener('resize', onResize);
  return () => window.removeEventListener('resize', onResize);
});

export function InternalPromptInput({
  ref,
  minRows = 1,
  maxRows = 3,
  actionButtonAriaLabel,
  actionButtonIconName,
  actionButtonIconUrl,
  actionButtonIconSvg,
  actionButtonIconAlt,
  disableActionButton = false,
  onAction,
  __internalRootRef,
  ...props
}: PromptInputProps & InternalRootProps) {
  // The empty default lets `onAction` report a string even when the owner gives no value.
  const { value = '', disabled, readOnly } = props;
  const root = useRef<HTMLDivElement>(null);
  const textarea = useRef<HTMLTextAreaElement>(null);
  useTextForwarding(ref, textarea);
  const density = useDensity(root);

  function fitHeight() {
    if (textarea.current) fitToText(textarea.current, maxRows);
  }
  // A layout effect runs before the browser paints, so the field is never seen at its old height
  // with new text.
  useLayoutEffect(fitHeight, [value, maxRows, density]);
  // Another width can wrap the text differently without any new props. The handler has to use the
  // limit of the latest render, not of the first.
  useWindowResize(useEventCallback(fitHeight));

  const attributes = getNativeTextAttributes(props, useFormFieldContext(props));
  const act = () => emitEvent(onAction, { value });

  function handleKeyDown(event: KeyboardEvent<HTMLTextAreaElement>) {
    // The owner's handler comes first, so that its `preventDefault` is known when the form's turn
    // comes.
    attributes.onKeyDown(event);
    // Shift with enter is left to the browser, which inserts a line break.
    if (!isEnter(event) || event.shiftKey) return;
    // An owner that prevents the event holds back only the form; the question is still asked
    // below. Unlike `submit`, `requestSubmit` runs the form's validation and its submit handlers.
    if (!event.isDefaultPrevented()) event.currentTarget.form?.requestSubmit();
    // Keeps the enter key from adding a line break to the text that is being asked.
    event.preventDefault();
    act();
  }

  return (
    <div
      {...pickRootProps(props)}
      ref={useMergeRefs(root, __internalRootRef)}
      className={clsx(props.className, attributes.className, styles.root)}
    >
      <textarea
        {...attributes}
        ref={textarea}
        className={styles.textarea}
        rows={minRows}
        onKeyDown={handleKeyDown}
        onChange={(event) => {
          attributes.onChange(event);
          // Fits the height to what was just typed, without waiting for the owner to pass the new
          // value back.
          fitHeight();
        }}
      />
      {(actionButtonIconName || actionButtonIconUrl || actionButtonIconSvg) && (
        <InternalButton
          variant="icon"
          className={styles.action}
          ariaLabel={actionButtonAriaLabel}
          iconName={actionButtonIconName}
          iconUrl={actionButtonIconUrl}
          iconSvg={actionButtonIconSvg}
          iconAlt={actionButtonIconAlt}
          disabled={disabled || readOnly || disableActionButton}
          // A submit button would be pressed by the enter key in any field of the form.
          formAction="none"
          onClick={() => {
            act();
            // The button has no form action of its own, so the submission is requested here, after
            // the question has been reported.
            textarea.current?.form?.requestSubmit();
          }}
        />
      )}
    </div>
  );
}

/** In px, as the style sheet has it. */
const LINE_HEIGHT = 22;

function fitToText(textarea: HTMLTextAreaElement, maxRows: number) {
  const spacing = isVisualRefresh() ? 4 : 2;
  // `scrollHeight` is never less than the element's own height, so with the old height in place
  // the field could not shrink after a deletion. With `auto` the `rows` attribute counts again,
  // which makes `minRows` the lower bound.
  textarea.style.height = 'auto';
  const textHeight = textarea.scrollHeight + spacing;
  // With a spacing of 4, three rows allow 3 × (22 + 2) + 4 = 76 px; with a spacing of 2 they allow
  // 3 × (22 + 1) + 2 = 71 px.
  const maxHeight = (maxRows > 0 ? maxRows : 3) * (LINE_HEIGHT + spacing / 2) + spacing;
  // The limit also wins over `minRows`: a field with `minRows` 5 and `maxRows` 3 is three lines
  // high. Longer text has to be scrolled.
  textarea.style.height = `${Math.min(textHeight, maxHeight)}px`;
}
