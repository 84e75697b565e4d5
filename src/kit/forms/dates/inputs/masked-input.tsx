/*
 * Renders a text field whose edits go through a mask, and shows behind the typed text what is
 * still lacking. The mask definition becomes a format, useMask turns that into the field's value
 * and handlers, and changes leave through onChange as an event with the new value.
 */
import { clsx } from 'clsx';
import { type Ref, useRef } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { type InternalRootProps, omitRootProps, pickRootProps } from '#src/kit/core/registration/root-props';
import { InternalInput } from '../../text/input/input';
import type { TextControlProps } from '../../text/text-control';
import { type MaskDefinition, MaskFormat } from './mask-format';
import styles from './masked-input.module.css';
import { useMask } from './use-mask';

/** What the fields under a mask have in common. */
export interface MaskedControlProps extends TextControlProps {
  ref?: Ref<Focusable>;
  ariaRequired?: boolean;
}

interface MaskedInputProps extends MaskedControlProps, InternalRootProps {
  mask: MaskDefinition;
  autofix?: boolean;
  disableAutocompleteOnBlur?: boolean;
}

export function MaskedInput({ ref, mask, __internalRootRef, ...props }: MaskedInputProps) {
  const inputRef = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, inputRef);
  // Made anew at each render, which loses nothing, as a format keeps no text or caret of its own.
  const format = new MaskFormat(mask);
  const { onPaste, ...masked } = useMask({
    ...props,
    format,
    inputRef,
    onChange: (value) => emitEvent(props.onChange, { value }),
  });
  // A placeholder such as YYYY/MM/DD goes on telling what a half-typed value lacks.
  const { placeholder = '' } = props;
  // With 2024/1 typed, YYYY/MM/DD leaves M/DD. Nothing is shown for an empty or a full value, nor
  // for a placeholder of another length, whose characters wouldn't line up with the mask.
  const lacking =
    masked.value && placeholder.length === format.maxLength && placeholder.slice(masked.value.length);

  // The masked props are spread after the caller's, so that the mask's value and handlers win. The
  // direction is fixed because the digits and the hint must line up from the left on right-to-left
  // pages too.
  return (
    <div
      {...pickRootProps(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
      dir="ltr"
    >
      <InternalInput
        inputMode="numeric"
        {...omitRootProps(props)}
        {...masked}
        ref={inputRef}
        __inheritFormFieldProps
        __nativeAttributes={{ onPaste }}
      />
      {lacking && (
        <span className={styles.lacking} data-typed={masked.value} aria-hidden="true">
          {lacking}
        </span>
      )}
    </div>
  );
}
