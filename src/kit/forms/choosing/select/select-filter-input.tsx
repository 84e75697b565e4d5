import { InternalInput, type InternalInputProps } from '../../text/input/input';
import styles from './select-filter-input.module.css';

/** The field at the top of a dropdown, from which the keys steer the list below it. */
export function SelectFilterInput({ __nativeAttributes, ...props }: InternalInputProps) {
  return (
    <InternalInput
      {...props}
      type="visualSearch"
      className={styles.filter}
      autoComplete={false}
      disableBrowserAutocorrect
      __noBorderRadius
      __nativeAttributes={{
        role: 'combobox',
        'aria-expanded': true,
        'aria-haspopup': true,
        ...__nativeAttributes,
      }}
    />
  );
}
