/*
 * Renders a multiselect with one option for each series and reports the chosen ones as the
 * caller's own data. The options carry their datum along, which leads from an option's value back
 * to the series. The component keeps no choice of its own: selectedSeries decides what is ticked,
 * and the parent has to take up onChange for a choice to show.
 */
import { useMemo } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { InternalMultiselect } from '#src/kit/forms/choosing/multiselect/multiselect';
import { InternalFormField } from '#src/kit/forms/field/form-field';
import type { ChartI18nStrings } from '../frame/chart-props';
import { type ChartSeriesEntry, ChartSeriesMarker } from './chart-series-marker';

interface ChartFilterProps<Datum> {
  className: string | undefined;
  series: readonly ChartSeriesEntry<Datum>[];
  selectedSeries: readonly Datum[];
  /** Told in the order of the series. */
  onChange: (selected: Datum[]) => void;
  i18nStrings: ChartI18nStrings | undefined;
}

/** Lets the user choose the series that are drawn. */
export function ChartFilter<Datum>({
  className,
  series,
  selectedSeries,
  onChange,
  i18nStrings,
}: ChartFilterProps<Datum>) {
  const i18n = useKitI18n('[charts]');
  // The index serves as the value because labels may repeat.
  const options = useMemo(
    () =>
      series.map(({ label, type, color, datum }, index) => ({
        label,
        value: String(index),
        datum,
        __customIcon: <ChartSeriesMarker type={type} color={color} />,
      })),
    [series],
  );

  return (
    <InternalFormField
      className={className}
      label={i18n('i18nStrings.filterLabel', i18nStrings?.filterLabel)}
      stretch
    >
      <InternalMultiselect
        options={options}
        selectedOptions={options.filter(({ datum }) => selectedSeries.includes(datum))}
        onChange={({ detail }) => {
          const chosen = new Set(detail.selectedOptions.map(({ value }) => value));
          // Going through the options, not the selection, restores the order of the series: '2'
          // picked before '0' is still told as 0, 2.
          onChange(options.filter(({ value }) => chosen.has(value)).map(({ datum }) => datum));
        }}
        placeholder={i18n('i18nStrings.filterPlaceholder', i18nStrings?.filterPlaceholder)}
        selectedAriaLabel={i18nStrings?.filterSelectedAriaLabel}
        filteringType="none"
        statusType="finished"
        keepOpen
        hideTokens
      />
    </InternalFormField>
  );
}
