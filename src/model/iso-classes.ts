/** The vibration classes of a position, in the service's order. */
export const isoClassValues = [
  'UNKNOWN',
  'CLASS1',
  'CLASS2',
  'CLASS3',
  'CLASS4',
  'FAN_BV2',
  'CUSTOM',
] as const;
export type IsoClass = (typeof isoClassValues)[number];

/** The asset classes that the service has built in. A custom class is the project's own and has its own id. */
export const isoAssetClassIds: Partial<Record<IsoClass, string>> = {
  CLASS1: '21ca1caa-670c-483b-ba65-99ae44655f0b',
  CLASS2: '50bec9ff-602d-4125-8b18-b0dbf5ecb6da',
  CLASS3: 'bc2176e7-fd6e-4684-8a10-6370073d3f5f',
  CLASS4: '8f2bd746-5200-453d-857a-b8699be0958b',
  UNKNOWN: '4c7779b5-9b9f-489f-afe0-287b23fa0c0a',
  FAN_BV2: 'bbbaa86b-0971-41f0-ad19-6889982a4e2d',
};

export function isKnownIsoClass(value: string | undefined): value is Exclude<IsoClass, 'CUSTOM'> {
  return value !== 'CUSTOM' && isoClassValues.some((isoClass) => isoClass === value);
}
