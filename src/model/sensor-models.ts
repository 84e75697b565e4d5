/** Every sensor model that the program knows; the brand decides which of them may be paired. */
export const supportedSensorModels = [
  'QO1A0001',
  'QO1A001',
  'QO1A091',
  'QO1A005',
  'QO1A095',
  'QO1B011',
  'QO1B090',
  'QO1B004',
  'QO1B094',
  'QO1B002',
  'QO1B092',
  'QO1B006',
  'QO1B096',
  'QO1A101',
  'QO1A191',
  'QO1A105',
  'QO1A195',
  'QO1B100',
  'QO1B190',
  'QO1B104',
  'QO1B194',
  'QO1B102',
  'QO1B192',
  'QO1B106',
  'QO1B196',
  'QO1S104',
  'QO1A104',
] as const;
export type SensorModelId = (typeof supportedSensorModels)[number];

export function isSupportedSensorModel(model: string | undefined): model is SensorModelId {
  return supportedSensorModels.some((supported) => supported === model);
}
