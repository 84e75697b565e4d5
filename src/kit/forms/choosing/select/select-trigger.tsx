import { clsx } from 'clsx';
import type { ComponentProps, ReactNode } from 'react';
import { mentionValue } from '#src/kit/core/contexts/form-field';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { ButtonTrigger } from '#src/kit/display/buttons/button/button-trigger';
import styles from './select-trigger.module.css';

interface SelectTriggerProps extends ComponentProps<typeof ButtonTrigger> {
  /** The selection; without it the placeholder is shown. */
  children?: ReactNode;
  placeholder?: string;
  inlineLabelText?: string;
  /** It fills the height of a token of the property filter. */
  inFilteringToken?: boolean;
}

export const SELECT_TRIGGER_SELECTOR = `.${styles.trigger}`;

/** The button of a select or a multiselect. */
export function SelectTrigger({
  children,
  placeholder,
  inlineLabelText,
  inFilteringToken,
  ...props
}: SelectTriggerProps) {
  const valueId = usePrefixedId('trigger-value');
  return (
    <ButtonTrigger
      {...props}
      className={clsx(styles.trigger, inFilteringToken && styles['in-filtering-token'])}
      {...mentionValue(valueId, props)}
    >
      <span className={styles.line}>
        {inlineLabelText && <span className={styles['inline-label']}>{inlineLabelText} </span>}
        <span id={valueId} className={clsx(styles.value, !children && styles.placeholder)}>
          {children || placeholder}
        </span>
      </span>
    </ButtonTrigger>
  );
}
