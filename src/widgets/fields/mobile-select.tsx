/*
 * Shows a select as one button that opens a sheet of options. The only state kept here is whether
 * the sheet is open. The choice belongs to the caller, who receives the picked option through
 * `onChoose` and passes it back as `selectedOption`. Id, invalid state and ARIA references come by
 * way of the surrounding form field.
 */
import { clsx } from 'clsx';
import { useId, useRef, useState } from 'react';
import { mentionValue, useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { pickRootProps } from '#src/kit/core/registration/root-props';
import { isOptionGroup, type SelectOption } from '#src/kit/forms/choosing/options/option-model';
import type { SelectProps } from '#src/kit/forms/choosing/select/select';
import { UnstyledButton } from '../buttons/plain-buttons';
import { OptionsSheet } from '../dialogs/options-sheet';
import { Icon } from '../kit-wrappers/icon';
import { useFocusReturn } from '../use-focus-return';
import styles from './mobile-select.module.css';

interface MobileSelectProps<Option extends SelectOption> extends SelectProps<Option> {
  /**
   * Stands on the button when it is disabled with nothing selected; an enabled one shows the
   * placeholder instead.
   */
  na: string | undefined;
  onChoose: (option: Option) => void;
}

/** The phone's form of a select: a button as large as the inputs around it, and a sheet of options. */
export function MobileSelect<Option extends SelectOption>({
  ref,
  options = [],
  selectedOption,
  placeholder,
  disabled,
  readOnly,
  na,
  onChoose,
  ...props
}: MobileSelectProps<Option>) {
  const field = useFormFieldContext(props);
  // The text on the button gets an id so that the ARIA references can include it: a label from
  // `aria-label` or `aria-labelledby` takes the place of a button's content for a screen reader,
  // and the chosen value would go unread.
  const valueId = useId();
  const { ariaLabelledby, ariaDescribedby } = mentionValue(valueId, field);
  const button = useRef<HTMLButtonElement>(null);
  const [isSheetOpen, setSheetOpen] = useState(false);
  useFocusForwarding(ref, button);
  useFocusReturn(isSheetOpen, button);

  // Both states keep the sheet shut, but only `disabled` becomes the native attribute. A read-only
  // button can still be focused and clicked, so the click handler has to check this as well.
  const isInactive = disabled || readOnly;
  // The sheet is given either groups or a flat list. One group among the entries is enough for the
  // first form, and each loose option is then wrapped in a group of its own to keep the order: A,
  // group(B, C), D becomes group(A), group(B, C), group(D).
  const sheetOptions = options.some(isOptionGroup)
    ? { optionGroups: options.map((option) => (isOptionGroup(option) ? option : { options: [option] })) }
    : { options: options as readonly Option[] };
  return (
    <>
      <UnstyledButton
        {...pickRootProps(props)}
        ref={button}
        id={field.controlId ?? props.id}
        className={clsx(
          props.className,
          styles.control,
          isInactive && styles.inactive,
          field.invalid && styles.invalid,
        )}
        disabled={disabled}
        aria-disabled={readOnly}
        aria-label={props.ariaLabel ?? placeholder}
        aria-labelledby={ariaLabelledby}
        aria-describedby={ariaDescribedby}
        aria-haspopup="dialog"
        aria-expanded={isSheetOpen}
        onClick={() => setSheetOpen(!isSheetOpen && !isInactive)}
      >
        <span
          id={valueId}
          lang={selectedOption?.lang}
          className={clsx(styles.value, (!selectedOption || disabled) && styles.faint)}
        >
          {selectedOption ? selectedOption.label || selectedOption.value : disabled ? na : placeholder}
        </span>
        <Icon
          name={isSheetOpen ? 'caret-up-filled' : 'caret-down-filled'}
          variant={isInactive ? 'disabled' : 'normal'}
        />
      </UnstyledButton>
      {isSheetOpen && (
        <OptionsSheet
          {...sheetOptions}
          selectedOption={selectedOption ?? undefined}
          setSelectedOption={onChoose}
          setShowOptions={setSheetOpen}
        />
      )}
    </>
  );
}
