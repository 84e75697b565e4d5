/*
 * Supplies the vibration classes that machines are judged by: a fixed set of custom ones, and the
 * ISO ones by their names. classMembers decides from the name which sort a class is, and derives
 * the same AssetClassId that createAssetClasses stores, so a position can be joined to its
 * thresholds. limitsOf makes that join and falls back to the ISO table where the map holds
 * nothing.
 */
import { isKnownIsoClass, isoAssetClassIds } from '#src/model/iso-classes';
import { isoClassThresholds } from '#src/model/iso-thresholds';
import type { Asset, AssetClass, AssetClassThresholds } from '#src/model/wire-records';
import { day } from '../../common/times';
import { uuidOf } from './steady-random';

/** Name, description, and the thresholds in mm/s. */
const customClasses: [string, string, number, number][] = [
  ['Press rolls', 'Slow rolls on plain bearings', 2.2, 5.5],
  ['Refiner gearboxes', 'Two-stage gearboxes on concrete', 5.2, 12.5],
  ['Fans on springs', 'Fans that stand on spring isolators', 6.5, 14],
  ['Vertical pumps', 'Pumps with the motor on top', 3.6, 8.2],
  ['Old intake pumps', 'Run with known looseness until their overhaul', 6, 11],
  ['Screw compressors', 'Male and female rotor in one casing', 5.5, 13],
  ['Small motors', 'Below 15 kW', 1.4, 3.5],
  ['Agitators', 'Long shafts in a tank', 4.8, 10.5],
  ['Centrifuges', 'High speed, filled unevenly', 7.5, 19],
  ['Turbine auxiliaries', 'Pumps on the turbine’s foundation', 2.4, 6],
  ['Belt drives', 'Motor and machine joined by belts', 3.9, 9],
  ['Spare machines', 'Start only for tests', 3.2, 8],
];

export function createAssetClasses(now: number): AssetClass[] {
  // The table is in mm/s and the record in m/s, so 2.2 becomes 0.0022. The index spreads the
  // dates: the first class was last changed 30 days before now, the second 47.
  return customClasses.map(([name, description, warning, alarm], index) => ({
    AssetClassId: classMembers(name).AssetClassId,
    AssetClassName: name,
    AssetClassDescription: description,
    AssetClassThresholds: { WarningThreshold: warning / 1000, AlarmThreshold: alarm / 1000 },
    AssetClassType: 'CUSTOM',
    ThresholdsLastUpdatedTimestamp: now - (30 + 17 * index) * day,
  }));
}

/** What a position's record says about its class. */
export function classMembers(
  name: string,
  id = uuidOf(`class ${name}`),
): Pick<Asset, 'IsoClass' | 'AssetClassId' | 'AssetClassName'> {
  return isKnownIsoClass(name)
    ? { IsoClass: name, AssetClassId: isoAssetClassIds[name], AssetClassName: name }
    : { IsoClass: 'CUSTOM', AssetClassId: id, AssetClassName: name };
}

/** The thresholds of a position's class, in m/s. */
export function limitsOf(
  { IsoClass = 'CLASS2', AssetClassId }: Asset,
  assetClasses: ReadonlyMap<string, AssetClass>,
): Required<AssetClassThresholds> {
  const own = assetClasses.get(AssetClassId ?? '')?.AssetClassThresholds;
  // These fallbacks are in mm/s and get divided below, while own thresholds are in m/s already.
  // Each threshold falls back by itself, so a class that sets only one takes the other from here.
  const { warningThreshold = 2.8, alarmThreshold = 7.1 } = isoClassThresholds.mm[IsoClass];
  return {
    WarningThreshold: own?.WarningThreshold ?? warningThreshold / 1000,
    AlarmThreshold: own?.AlarmThreshold ?? alarmThreshold / 1000,
  };
}
