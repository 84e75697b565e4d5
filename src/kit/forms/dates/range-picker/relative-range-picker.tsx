/*
 * Lets a relative range be chosen from presets or entered as a custom duration. The range itself
 * is owned by the parent: each choice or keystroke goes up through `onChange` and comes back as
 * `range`. Only the typed text of the amount is kept here, because a number cannot hold a
 * half-typed one.
 */
import { useState } from 'react';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { InternalSelect } from '../../choosing/select/select';
import { InternalFormField } from '../../field/form-field';
import { InternalRadioGroup } from '../../switches/radio-group/radio-group';
import { InternalInput } from '../../text/input/input';
import styles from './date-range-picker.module.css';
import type { RangeSettings } from './range-settings';
import { DATE_ONLY_RELATIVE_UNITS, RELATIVE_UNITS, type RelativeDateRange } from './range-value';

/**
 * Names the custom choice within the radio group only. It is not reported, since a custom range
 * has no key.
 */
const CUSTOM_DURATION_KEY = 'kelvraui-internal-custom-duration-key';

interface RelativeRangePickerProps {
  /**
   * Null while nothing is chosen: then no radio button is selected.
   */
  range: RelativeDateRange | null;
  settings: RangeSettings;
  onChange(range: RelativeDateRange): void;
}

/** A preset, or an amount of a unit. */
export function RelativeRangePicker({ range, settings, onChange }: RelativeRangePickerProps) {
  const { relativeOptions: presets = [], texts } = settings;
  // Where a custom duration starts. NaN stands for an amount not yet entered and shows as an empty
  // input. Minutes are not among the units of a date-only picker, hence the day.
  const blank = { type: 'relative', amount: Number.NaN, unit: settings.dateOnly ? 'day' : 'minute' } as const;
  // Null stays null, a preset gives its own key, and a range without a key selects the custom
  // choice.
  const selectedKey = range && (range.key ?? CUSTOM_DURATION_KEY);
  const duration = <CustomDuration range={range ?? blank} settings={settings} onChange={onChange} />;

  // With no presets there is nothing to choose between, so the duration inputs stand alone.
  if (presets.length === 0) {
    return (
      <>
        <InternalBox color="text-body-secondary">{texts.customRelativeRangeOptionDescription}</InternalBox>
        {duration}
      </>
    );
  }
  return (
    <>
      <InternalFormField label={texts.relativeRangeSelectionHeading} className={styles.presets} stretch>
        <InternalRadioGroup
          value={selectedKey}
          items={[
            ...presets.map((preset) => ({ value: preset.key, label: texts.formatRelativeRange?.(preset) })),
            {
              value: CUSTOM_DURATION_KEY,
              label: texts.customRelativeRangeOptionLabel,
              description: texts.customRelativeRangeOptionDescription,
            },
          ]}
          onChange={({ detail }) => onChange(presets.find(({ key }) => key === detail.value) ?? blank)}
        />
      </InternalFormField>
      {selectedKey === CUSTOM_DURATION_KEY && duration}
    </>
  );
}

/**
 * Both inputs report a new record without a key, so an edited range counts as custom. The text is
 * taken from the amount only on mounting; 0 and NaN both start it empty.
 */
function CustomDuration({
  range,
  settings,
  onChange,
}: RelativeRangePickerProps & { range: RelativeDateRange }) {
  const { amount, unit } = range;
  const { texts } = settings;
  // Kept apart from the number, or the 0 of 0.5 would vanish as it is typed.
  const [amountText, setAmountText] = useState(amount ? `${amount}` : '');
  // The amount goes to the formatter too, so that a label can agree with it in number.
  const units = (settings.dateOnly ? DATE_ONLY_RELATIVE_UNITS : RELATIVE_UNITS).map((value) => ({
    value,
    label: texts.formatUnit?.(value, amount),
  }));

  return (
    <div className={styles.duration}>
      <InternalFormField label={texts.customRelativeRangeDurationLabel} stretch>
        <InternalInput
          // Not of type "number": browsers turn a typed "1,5" into 15, or into nothing.
          inputMode="decimal"
          value={amountText}
          placeholder={texts.customRelativeRangeDurationPlaceholder}
          __inheritFormFieldProps
          onChange={({ detail }) => {
            setAmountText(detail.value);
            // While "0.5" is typed, "0." is reported as 0 and then "0.5" as 0.5. "1,5" gives NaN
            // and an emptied input 0, which are left to the owner's validation.
            onChange({ type: 'relative', amount: Number(detail.value), unit });
          }}
        />
      </InternalFormField>
      <InternalFormField label={texts.customRelativeRangeUnitLabel} stretch>
        <InternalSelect
          options={units}
          selectedOption={{ value: unit, label: texts.formatUnit?.(unit, amount) }}
          renderHighlightedAriaLive={(option) => option.label || ('value' in option && option.value) || ''}
          onChange={({ detail }) => onChange({ type: 'relative', amount, unit: detail.selectedOption.value })}
        />
      </InternalFormField>
    </div>
  );
}
