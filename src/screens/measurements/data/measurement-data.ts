import type { MeasurementFeatures } from '#src/model/measurement-features';
import type { AssetStateTransition, Measurement, MeasurementFeature } from '#src/model/wire-records';

/** One measurement in the user's units. What wasn't measured has no value. */
export type MeasurementPoint = { Timestamp: number } & Partial<Record<MeasurementFeature, number>>;

/** What a position's charts show of one range. Both lists begin with the oldest. */
export interface MeasurementData {
  measurements: readonly MeasurementPoint[];
  transitions: readonly AssetStateTransition[];
  /** The measurements are those of the current range. */
  isLoaded: boolean;
  errorLoading: boolean;
  /** The range holds older measurements than one load reads. */
  isCutOff?: boolean;
}

/** In the order in which they are shown. */
export const allChartFeatures: readonly MeasurementFeature[] = [
  'rmsVelocity',
  'isoRmsVelocity',
  'temperature',
  'xAxisVelocityRms',
  'yAxisVelocityRms',
  'zAxisVelocityRms',
  'velocityAbsMax',
  'velocityCrest',
  'rmsAcceleration',
  'accelerationAbsMax',
  'accelerationCrest',
];

export function measurementToChartRow(
  { Timestamp = 0, FeatureValues = {} }: Measurement,
  features: MeasurementFeatures,
): MeasurementPoint {
  const row: MeasurementPoint = { Timestamp };
  for (const feature of allChartFeatures) row[feature] = features[feature].getValue(FeatureValues);
  return row;
}
