import { type ReactNode, useState } from 'react';
import { FormField } from '#src/kit/forms/field/form-field';
import type { InputProps } from '#src/kit/forms/text/input/input';
import { ResponsiveInput } from './responsive-input';

interface ConfirmationWordFieldProps extends Pick<InputProps, 'ariaLabel' | 'autoFocus' | 'disabled'> {
  word: string;
  /** Accents and blanks count in both. */
  comparison: keyof typeof sensitivities;
  /** Called with every change of the text. */
  onMatchChange: (isMatch: boolean) => void;
  label?: ReactNode;
  'data-cy'?: string;
}

const sensitivities = { exactCase: 'variant', anyCase: 'accent' } as const;

/** Has the user type a word before something is done that can't be undone. */
export function ConfirmationWordField({
  word,
  comparison,
  onMatchChange,
  label,
  ...props
}: ConfirmationWordFieldProps) {
  const [text, setText] = useState('');
  function change(typed: string) {
    setText(typed);
    onMatchChange(typed.localeCompare(word, undefined, { sensitivity: sensitivities[comparison] }) === 0);
  }
  return (
    <FormField label={label} stretch>
      <ResponsiveInput
        {...props}
        value={text}
        placeholder={word}
        autoComplete={false}
        // A phone would begin the word with a capital.
        disableBrowserAutocorrect
        onChange={({ detail }) => change(detail.value)}
      />
    </FormField>
  );
}
