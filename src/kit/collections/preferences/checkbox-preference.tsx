/*
 * Shows a yes-or-no setting as a checkbox and hands its owner a plain boolean instead of an event.
 */
import type { ReactNode } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { InternalCheckbox } from '#src/kit/forms/switches/checkbox/checkbox';

export interface CheckboxPreferenceDefinition {
  label?: ReactNode;
  description?: ReactNode;
}

interface CheckboxPreferenceProps extends CheckboxPreferenceDefinition {
  /** Under which the kit's own texts are found. */
  name: string;
  /**
   * Undefined shows as not ticked.
   */
  checked: boolean | undefined;
  onChange(checked: boolean): void;
}

export function CheckboxPreference({
  name,
  label,
  description,
  checked = false,
  onChange,
}: CheckboxPreferenceProps) {
  // `name` is the first part of the text keys, as in `name.label` and `name.description`; the
  // label and the description from the props are passed along to each lookup.
  const i18n = useKitI18n('collection-preferences');
  return (
    <InternalCheckbox
      checked={checked}
      description={i18n(`${name}.description`, description)}
      onChange={({ detail }) => onChange(detail.checked)}
    >
      {i18n(`${name}.label`, label)}
    </InternalCheckbox>
  );
}
