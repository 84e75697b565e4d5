import type { MeasurementFeature } from '#src/model/wire-records';

/** The features that the service monitors. Each has a chart of its own. */
export type MainFeature = 'rmsVelocity' | 'isoRmsVelocity' | 'temperature';

const measurementChartFeatureSets = {
  isoRmsVelocity: ['isoRmsVelocity', 'xAxisVelocityRms', 'yAxisVelocityRms', 'zAxisVelocityRms'],
  rmsVelocity: ['rmsVelocity', 'temperature'],
  temperature: ['temperature', 'rmsVelocity'],
  newMlFeatures: [
    'rmsVelocity',
    'temperature',
    'rmsAcceleration',
    'velocityAbsMax',
    'velocityCrest',
    'accelerationAbsMax',
    'accelerationCrest',
  ],
} as const satisfies Record<string, readonly MeasurementFeature[]>;

/** The main feature, followed by the companions that the legend offers. */
export function chartFeaturesOf(
  feature: MainFeature,
  withNewFeatures: boolean,
): readonly MeasurementFeature[] {
  return measurementChartFeatureSets[
    feature === 'rmsVelocity' && withNewFeatures ? 'newMlFeatures' : feature
  ];
}

/** Features of one colour never share a chart. */
const chartLineColors: Record<MeasurementFeature, string> = {
  rmsVelocity: '#688AE8',
  isoRmsVelocity: '#688AE8',
  temperature: '#8456CE',
  zAxisVelocityRms: '#8456CE',
  xAxisVelocityRms: '#C33D69',
  velocityAbsMax: '#C33D69',
  yAxisVelocityRms: '#2EA597',
  velocityCrest: '#2EA597',
  rmsAcceleration: '#BC4D01',
  accelerationAbsMax: '#104D01',
  accelerationCrest: '#EAC33A',
};

export function featureLineColor(feature: MeasurementFeature): string {
  return chartLineColors[feature];
}
