import { type Ref, useRef } from 'react';
import type { FormFieldControl } from '#src/kit/core/contexts/form-field';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import styles from './file-input.module.css';

interface FileInputProps extends FormFieldControl {
  ref?: Ref<HTMLInputElement>;
  multiple?: boolean;
  accept?: string;
  ariaRequired?: boolean;
  buttonText: string;
  onFiles: (files: readonly File[]) => void;
}

export const FILE_INPUT_SELECTOR = `.${styles.input}`;

/** Opens the platform's file chooser. Screen readers and keys meet the native input, all others a button. */
export function FileInput({ ref, buttonText, onFiles, ...props }: FileInputProps) {
  const input = useRef<HTMLInputElement>(null);
  const ownId = usePrefixedId('upload-input');
  const buttonTextId = usePrefixedId('upload-button-label');
  return (
    <div className={styles.root}>
      {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: browsers hand it on, and "required" would hold the form back. */}
      <input
        ref={useMergeRefs(input, ref)}
        type="file"
        id={props.controlId ?? ownId}
        className={styles.input}
        multiple={props.multiple}
        accept={props.accept}
        aria-labelledby={joinStrings(props.ariaLabelledby, buttonTextId)}
        aria-describedby={props.ariaDescribedby}
        aria-invalid={props.invalid || undefined}
        aria-required={props.ariaRequired || undefined}
        onChange={({ currentTarget }) => {
          // The list is a live one, and the emptied input reports the same file when it is chosen again.
          const files = [...(currentTarget.files ?? [])];
          currentTarget.value = '';
          onFiles(files);
        }}
      />
      <InternalButton
        className={styles.button}
        iconName="upload"
        formAction="none"
        __nativeAttributes={{
          tabIndex: -1,
          'aria-hidden': true,
          // What is hidden from screen readers must not take the focus.
          onMouseDown: (event) => event.preventDefault(),
        }}
        onClick={() => {
          input.current?.focus();
          input.current?.click();
        }}
      >
        {buttonText}
      </InternalButton>
      <ScreenReaderText id={buttonTextId}>{buttonText}</ScreenReaderText>
    </div>
  );
}
