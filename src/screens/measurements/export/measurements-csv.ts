import type { TFunction } from 'i18next';
import type { MeasurementFeatures } from '#src/model/measurement-features';
import type { FeatureValues, Measurement, MeasurementFeature } from '#src/model/wire-records';

const csvSeparator = ',';
const csvFeatures = [
  'rmsVelocity',
  'isoRmsVelocity',
  'temperature',
  'xAxisVelocityRms',
  'yAxisVelocityRms',
  'zAxisVelocityRms',
] as const;

const headers = [
  'measurement.downloadCSV.time',
  'measurement.downloadCSV.rmsVelocity',
  'measurement.downloadCSV.isoRmsVelocity',
  'measurement.downloadCSV.temperature',
  'measurement.downloadCSV.xAxisVelocityRms',
  'measurement.downloadCSV.yAxisVelocityRms',
  'measurement.downloadCSV.zAxisVelocityRms',
];

/** In the user's units, with dates and numbers as the device writes them. */
export function measurementsToCsv(
  measurements: readonly Measurement[],
  features: MeasurementFeatures,
  t: TFunction,
): string {
  const header = headers.map((key) => t(key));
  const rows = measurements.flatMap(({ Timestamp = 0, FeatureValues }) => {
    if (!FeatureValues) return [];
    const date = new Date(Timestamp);
    const time = `${date.toLocaleDateString()} ${date.toLocaleTimeString()}`;
    return [[time, ...csvFeatures.map(csvFeatureCell(features, FeatureValues))]];
  });
  return [header, ...rows].map((cells) => cells.map(csvQuote).join(csvSeparator)).join('\n');
}

/** The name without the characters that a file system or an address would take amiss. */
export function csvFileBaseName(name: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what is to be removed
  return name.replace(/[/\\?%*:|"<>.,;#[\]@!$&'()+={}^~\u0000-\u001f\u007f\u00a0\u00ad]/g, '');
}

function csvFeatureCell(features: MeasurementFeatures, values: FeatureValues) {
  return (feature: MeasurementFeature) => {
    const value = features[feature].getValue(values);
    return value === undefined ? '' : features[feature].format(value);
  };
}

function csvQuote(text: string): string {
  return `"${text}"`;
}
