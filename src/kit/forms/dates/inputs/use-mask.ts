import { type ClipboardEvent, type RefObject, useLayoutEffect, useRef } from 'react';
import type { ComponentEvent, KeyEventDetail } from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';
import type { MaskEdit, MaskFormat } from './mask-format';

interface MaskOptions {
  value?: string;
  format: MaskFormat;
  inputRef: RefObject<HTMLInputElement | null>;
  /** Brings a segment back into its range in place of refusing the edit. */
  autofix?: boolean;
  disableAutocompleteOnBlur?: boolean;
  readOnly?: boolean;
  onChange(text: string): void;
  onKeyDown?(event: ComponentEvent<KeyEventDetail>): void;
  onBlur?(event: ComponentEvent): void;
}

/** Leads what happens to an input through a mask. The text is the owner's; an edit that isn't valid is dropped. */
export function useMask({ value = '', format, inputRef, autofix, readOnly, ...options }: MaskOptions) {
  const fix = (text: string) => (autofix ? format.correctMinMaxValues(text) : text);
  const shown = format.getValidValue(fix(value));

  // The browser puts the caret at the end of a text that it is given.
  const awaitedCaret = useRef<number>(undefined);
  function placeCaret() {
    const position = awaitedCaret.current;
    const input = inputRef.current;
    if (position !== undefined && input?.matches(':focus')) input.setSelectionRange(position, position);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caret follows the text.
  useLayoutEffect(() => {
    placeCaret();
    awaitedCaret.current = undefined;
  }, [shown]);

  function commit({ value: edited, position }: { value: string; position?: number }) {
    if (readOnly) return;
    awaitedCaret.current = position;
    placeCaret();
    const text = fix(edited);
    if (text !== value && format.isValid(text)) options.onChange(text);
  }

  // Delete is left to the browser, and must not be taken for a Backspace without a name.
  const isDeleting = useRef(false);
  const getSelection = () =>
    [inputRef.current?.selectionStart ?? 0, inputRef.current?.selectionEnd ?? 0] as const;
  const complete = (): MaskEdit => ({
    value: shown && format.autoComplete(shown),
    position: format.maxLength,
  });

  return {
    value: shown,

    onKeyDown(event: ComponentEvent<KeyEventDetail>) {
      const { key, keyCode, ctrlKey, metaKey } = event.detail;
      isDeleting.current = keyCode === DELETE_KEY_CODE;
      if (keyCode === KeyCodes.enter) commit(complete());
      else if (keyCode === KeyCodes.backspace) {
        event.preventDefault();
        commit(format.erase(shown, ...getSelection()));
      } else if (!ctrlKey && !metaKey && !isCommandKey(keyCode)) {
        event.preventDefault();
        if (format.accepts(key)) commit(format.type(shown, key, ...getSelection()));
      }
      options.onKeyDown?.(event);
    },

    /** Also how a phone's keyboard that doesn't name its keys types and erases. */
    onChange({ detail: { value: text } }: ComponentEvent<{ value: string }>) {
      const { start, end, inserted } = findReplacement(shown, text, getSelection()[1]);
      if (inserted.length > 1) commit({ value: format.formatPastedText(inserted, shown, start, end) });
      else if (format.accepts(inserted)) commit(format.type(shown, inserted, start, end));
      else if (inserted) return;
      else if (isDeleting.current) commit({ value: text });
      else commit(format.erase(shown, end - start === 1 ? end : start, end));
    },

    onBlur(event: ComponentEvent) {
      const completed = complete().value;
      if (!options.disableAutocompleteOnBlur && !readOnly && completed !== shown) options.onChange(completed);
      options.onBlur?.(event);
    },

    onPaste(event: ClipboardEvent) {
      event.preventDefault();
      commit({
        value: format.formatPastedText(event.clipboardData.getData('text'), shown, ...getSelection()),
      });
    },
  };
}

/** What the browser has replaced in a text, and by what. It leaves the caret behind what is new. */
function findReplacement(before: string, after: string, caret: number) {
  const rest = after.slice(caret);
  if (!before.endsWith(rest)) return { start: 0, end: before.length, inserted: after };
  const end = before.length - rest.length;
  let start = 0;
  while (start < Math.min(end, caret) && before[start] === after[start]) start++;
  return { start, end, inserted: after.slice(start, caret) };
}

const DELETE_KEY_CODE = 46;

/** The keys from Backspace to Delete move or command; they write nothing. */
function isCommandKey(keyCode: number): boolean {
  return keyCode >= KeyCodes.backspace && keyCode <= DELETE_KEY_CODE && keyCode !== KeyCodes.space;
}
