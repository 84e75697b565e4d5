/*
 * Offers numbers as radio buttons, for the page size and for the sticky columns at each side. Both
 * go through `NumberChoice`, which turns numbers into strings for the radio group and the chosen
 * string back into a number. Nothing is kept here: the value comes in as a prop and a choice goes
 * straight to `onChange`.
 */
import type { ReactNode } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { InternalFormField } from '#src/kit/forms/field/form-field';
import { InternalRadioGroup } from '#src/kit/forms/switches/radio-group/radio-group';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import type { CollectionPreferencesValue } from './preferences-value';

export interface NumberChoiceDefinition {
  title?: ReactNode;
  description?: ReactNode;
  options?: ReadonlyArray<{ value: number; label?: ReactNode }>;
}

interface NumberChoiceProps extends NumberChoiceDefinition {
  value: number | undefined;
  onChange(value: number): void;
}

export function PageSizePreference({ title, ...props }: Omit<NumberChoiceProps, 'description'>) {
  const i18n = useKitI18n('collection-preferences');
  return <NumberChoice {...props} title={i18n('pageSizePreference.title', title)} />;
}

type StickyColumns = NonNullable<CollectionPreferencesValue['stickyColumns']>;

interface StickyColumnsPreferenceProps {
  first?: NumberChoiceDefinition;
  last?: NumberChoiceDefinition;
  value: StickyColumns | undefined;
  onChange(value: StickyColumns): void;
}

/**
 * The rest props are the definitions by side, and a side without one is left out. A choice is
 * reported with the other side's count copied in, as `mergePreferences` replaces `stickyColumns`
 * as a whole: with first at 1, choosing 1 for last reports both.
 */
export function StickyColumnsPreference({ value, onChange, ...sides }: StickyColumnsPreferenceProps) {
  return (
    <InternalSpaceBetween size="l">
      {(['first', 'last'] as const).map((side) => {
        const definition = sides[side];
        return (
          definition && (
            <NumberChoice
              key={side}
              {...definition}
              value={value?.[side]}
              onChange={(count) => onChange({ ...value, [side]: count })}
            />
          )
        );
      })}
    </InternalSpaceBetween>
  );
}

/**
 * The value 20 is matched as '20' and 0 as '0', so zero remains a real choice. An undefined value
 * becomes null, since the template would otherwise make it the text 'undefined'.
 */
function NumberChoice({ title, description, options = [], value, onChange }: NumberChoiceProps) {
  return (
    <InternalFormField stretch label={title} description={description}>
      <InternalRadioGroup
        value={value === undefined ? null : `${value}`}
        items={options.map((option) => ({ value: `${option.value}`, label: option.label }))}
        onChange={({ detail }) => onChange(Number(detail.value))}
      />
    </InternalFormField>
  );
}
