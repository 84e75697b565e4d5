import type { TFunction } from 'i18next';
import {
  celsiusToFahrenheit,
  type LengthUnit,
  metersToFeet,
  metersToInches,
  metersToMillimeters,
  type TemperatureUnit,
  temperatureUnitSymbols,
} from '#src/shared/units';
import type { FeatureValues, MeasurementFeature } from './wire-records';

/** How a measured feature is converted, named, written and drawn in the user's units. */
export interface MeasurementFeatureDefinition {
  /** The unit on the chart's axis, and the degrees by which it is turned there. */
  label: { value: string; angle?: number };
  chartLabel: string;
  title: string;
  titleMobile: string;
  subtitle?: string;
  subtitleMobile?: string;
  format: (value: number) => string;
  /** The range that the feature's axis always covers. */
  defaultMin: number;
  defaultMax: number;
  ariaDescription: string;
  /** The axis that the feature shares with others. */
  yAxisId: FeatureGroup;
  /** None when the feature wasn't measured: a gap in the chart, never a zero. */
  getValue: (values: FeatureValues) => number | undefined;
}

export interface UnitPreferences {
  /** Settles velocity and acceleration together. */
  lengthUnit: LengthUnit;
  temperatureUnit: TemperatureUnit;
}

export type MeasurementFeatures = Record<MeasurementFeature, MeasurementFeatureDefinition>;

type FeatureGroup = 'acceleration' | 'velocity' | 'unitless' | 'temperature';

interface FeatureTexts {
  group: FeatureGroup;
  chartLabel: string;
  title: string;
  titleMobile?: string;
  subtitle?: string;
}

const isoVelocityTexts = {
  group: 'velocity',
  title: 'measurement.features.isoRmsVelocity',
  titleMobile: 'measurement.features.isoRmsVelocityMobile',
  subtitle: 'measurement.features.isoRmsVelocityDescription',
} as const;

const featureTexts: Record<MeasurementFeature, FeatureTexts> = {
  temperature: {
    group: 'temperature',
    chartLabel: 'measurement.features.chartLabels.temperature',
    title: 'measurement.features.temperature',
  },
  rmsAcceleration: {
    group: 'acceleration',
    chartLabel: 'measurement.features.chartLabels.rmsAcceleration',
    title: 'measurement.features.rmsAcceleration',
    subtitle: 'measurement.features.rmsAcceleration',
  },
  accelerationAbsMax: {
    group: 'acceleration',
    chartLabel: 'measurement.features.chartLabels.maxAcceleration',
    title: 'measurement.features.maxAcceleration',
    subtitle: 'measurement.features.maxAcceleration',
  },
  accelerationCrest: {
    group: 'unitless',
    chartLabel: 'measurement.features.chartLabels.crestAcceleration',
    title: 'measurement.features.crestAcceleration',
    subtitle: 'measurement.features.crestAcceleration',
  },
  rmsVelocity: {
    group: 'velocity',
    chartLabel: 'measurement.features.chartLabels.rmsVelocity',
    title: 'measurement.features.rmsVelocity',
    titleMobile: 'measurement.features.rmsVelocityMobile',
    subtitle: 'measurement.features.mlVibrationDescription',
  },
  velocityAbsMax: {
    group: 'velocity',
    chartLabel: 'measurement.features.chartLabels.maxVelocity',
    title: 'measurement.features.maxVelocity',
    subtitle: 'measurement.features.maxVelocity',
  },
  velocityCrest: {
    group: 'unitless',
    chartLabel: 'measurement.features.chartLabels.crestVelocity',
    title: 'measurement.features.crestVelocity',
    subtitle: 'measurement.features.crestVelocity',
  },
  isoRmsVelocity: {
    ...isoVelocityTexts,
    chartLabel: 'measurement.features.chartLabels.isoRmsVelocity',
  },
  xAxisVelocityRms: {
    ...isoVelocityTexts,
    chartLabel: 'measurement.features.chartLabels.xAxisVelocityRms',
  },
  yAxisVelocityRms: {
    ...isoVelocityTexts,
    chartLabel: 'measurement.features.chartLabels.yAxisVelocityRms',
  },
  zAxisVelocityRms: {
    ...isoVelocityTexts,
    chartLabel: 'measurement.features.chartLabels.zAxisVelocityRms',
  },
};

export function buildMeasurementFeatures(preferences: UnitPreferences, t: TFunction): MeasurementFeatures {
  const groups = featureGroups(preferences, t);
  const definitions = Object.entries(featureTexts).map(([feature, texts]) => {
    const { convert, ...group } = groups[texts.group];
    const definition: MeasurementFeatureDefinition = {
      ...group,
      chartLabel: t(texts.chartLabel),
      title: t(texts.title),
      titleMobile: t(texts.titleMobile ?? texts.title),
      subtitle: texts.subtitle && t(texts.subtitle),
      ariaDescription: t('measurement.features.lineAriaDescription', { feature }),
      yAxisId: texts.group,
      getValue: (values) => {
        const value = Number.parseFloat(String(values[feature as MeasurementFeature]));
        return Number.isFinite(value) ? convert(value) : undefined;
      },
    };
    return [feature, definition];
  });
  return Object.fromEntries(definitions);
}

interface GroupDefinition
  extends Pick<
    MeasurementFeatureDefinition,
    'label' | 'subtitleMobile' | 'format' | 'defaultMin' | 'defaultMax'
  > {
  /** From the service's SI units. */
  convert: (value: number) => number;
}

function featureGroups(
  { lengthUnit, temperatureUnit }: UnitPreferences,
  t: TFunction,
): Record<FeatureGroup, GroupDefinition> {
  const isMetric = lengthUnit !== 'inch';
  const isCelsius = temperatureUnit !== 'fahrenheit';
  const unchanged = (value: number) => value;
  return {
    acceleration: {
      convert: isMetric ? unchanged : metersToFeet,
      label: {
        value: t(isMetric ? 'measurement.units.m_per_second_sq' : 'measurement.units.ft_per_second_sq'),
        angle: -90,
      },
      format: isMetric ? numberFormat(2) : numberFormat(3),
      defaultMin: 0,
      defaultMax: isMetric ? 5 : 0.25,
    },
    velocity: {
      convert: isMetric ? metersToMillimeters : metersToInches,
      label: {
        value: t(isMetric ? 'measurement.units.mm_in_second' : 'measurement.units.inch_in_second'),
        angle: -90,
      },
      subtitleMobile: t('measurement.features.vibrationDescriptionHz'),
      format: isMetric ? numberFormat(2) : numberFormat(3),
      defaultMin: 0,
      defaultMax: isMetric ? 10 : 0.5,
    },
    unitless: {
      convert: unchanged,
      label: { value: '' },
      format: numberFormat(1, 2),
      defaultMin: 0,
      defaultMax: 5,
    },
    temperature: {
      convert: isCelsius ? unchanged : celsiusToFahrenheit,
      label: { value: temperatureUnitSymbols[isCelsius ? 'celsius' : 'fahrenheit'] },
      format: numberFormat(1),
      defaultMin: isCelsius ? 0 : 30,
      defaultMax: isCelsius ? 30 : 90,
    },
  };
}

/** In the device's own number format, whatever language the program speaks. */
function numberFormat(minimumFractionDigits: number, maximumFractionDigits = minimumFractionDigits) {
  let numbers: Intl.NumberFormat | undefined;
  return (value: number) => {
    // Made with the first value: loading the device's formats would hold up the start of the program.
    numbers ??= new Intl.NumberFormat(undefined, {
      minimumFractionDigits,
      maximumFractionDigits,
      signDisplay: 'negative',
    });
    return numbers.format(value);
  };
}
