/*
 * Shows the form that belongs to an operator, holds the value chosen in it, and hands over a whole
 * token when the user applies it. Until then the value lives here alone, so cancelling passes no
 * value on.
 */
import { useState } from 'react';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalFormField } from '#src/kit/forms/field/form-field';
import type { FilterOperator, OperatorEntry } from '../../collection-functions/property-filter-predicate';
import type { InternalFilteringProperty, InternalToken } from '../query/filter-model';
import styles from './search-field.module.css';

interface PropertyEditorFormProps {
  property: InternalFilteringProperty;
  operator: FilterOperator;
  /** What has been typed after the operator. */
  filter: string;
  /**
   * There is no fallback for an operator without a form, so the type rules that case out.
   */
  operatorForm: NonNullable<OperatorEntry['form']>;
  onCancel: () => void;
  onSubmit: (token: InternalToken) => void;
  i18nStrings: { applyActionText?: string; cancelActionText?: string };
}

/** Lets the user choose a value with the owner's form, in place of the suggestions. */
export function PropertyEditorForm({
  property,
  operator,
  filter,
  operatorForm: OperatorForm,
  ...props
}: PropertyEditorFormProps) {
  // It starts as null whatever has been typed, which reaches the form only as `filter`. Applying
  // before the form has called `onChange` submits null.
  const [value, setValue] = useState<unknown>(null);
  return (
    <div className={styles.form}>
      <InternalFormField stretch label={property.groupValuesLabel}>
        <OperatorForm value={value} onChange={setValue} operator={operator} filter={filter} />
      </InternalFormField>
      <div className={styles.actions}>
        <InternalButton variant="link" formAction="none" onClick={props.onCancel}>
          {props.i18nStrings.cancelActionText}
        </InternalButton>
        <InternalButton formAction="none" onClick={() => props.onSubmit({ property, operator, value })}>
          {props.i18nStrings.applyActionText}
        </InternalButton>
      </div>
    </div>
  );
}
