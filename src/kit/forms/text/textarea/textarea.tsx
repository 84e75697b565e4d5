/*
 * Draws a multi-line text field with a fixed number of rows. It registers itself, merges its props
 * with those of the form field around it, and leaves the text to its owner. What it sets after the
 * shared attributes replaces them.
 */
import { clsx } from 'clsx';
import { type Ref, useRef } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { pickRootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { getNativeTextAttributes, type TextControlProps } from '../text-control';
import styles from './textarea.module.css';

export interface TextareaProps extends TextControlProps {
  /**
   * Offers no `select`, unlike the refs of the other text fields.
   */
  ref?: Ref<Focusable>;
  /**
   * Zero counts as not given and shows 3 rows.
   */
  rows?: number;
  ariaRequired?: boolean;
  /**
   * Wins over `spellcheck`: when both are true, the browser does not check the text.
   */
  disableBrowserSpellcheck?: boolean;
}

export function Textarea({ ref, autoComplete = true, rows, ariaRequired, ...props }: TextareaProps) {
  const { autoFocus, disableBrowserAutocorrect, disableBrowserSpellcheck, readOnly, spellcheck } = props;
  const registration = useComponentRegistration('Textarea', {
    props: {
      autoComplete,
      autoFocus,
      disableBrowserAutocorrect,
      disableBrowserSpellcheck,
      readOnly,
      spellcheck,
    },
  });
  const textarea = useRef<HTMLTextAreaElement>(null);
  useFocusForwarding(ref, textarea);
  // `autoComplete` was taken out of the props for its default and has to be put back, or the
  // attribute would always be "off".
  const attributes = getNativeTextAttributes({ ...props, autoComplete }, useFormFieldContext(props));
  return (
    <div {...pickRootProps(props)} ref={registration.__internalRootRef}>
      <textarea
        {...attributes}
        ref={textarea}
        className={clsx(attributes.className, styles.textarea)}
        rows={rows || 3}
        aria-required={ariaRequired || undefined}
        spellCheck={disableBrowserSpellcheck ? false : spellcheck}
      />
    </div>
  );
}
setDisplayName(Textarea, 'Textarea');
