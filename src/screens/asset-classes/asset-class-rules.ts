import type { TFunction } from 'i18next';
import { type IsoClass, isoAssetClassIds } from '#src/model/iso-classes';
import type { IsoClassThresholds } from '#src/model/iso-thresholds';
import type { AssetClass } from '#src/model/wire-records';
import {
  type LengthUnit,
  thresholdFromInches,
  thresholdFromMillimeters,
  thresholdToInches,
  thresholdToMillimeters,
} from '#src/shared/units';
import { isoClassDescriptionKey, isoClassLabelKey } from './iso-class-texts';

/** A class of the project's own, or one of the standard's. */
export interface AnyAssetClass extends AssetClass {
  /** One of the standard's: its thresholds are in the user's unit, not in m/s. */
  isIso?: boolean;
  trlName?: string;
}

export interface Thresholds {
  WarningThreshold: number;
  AlarmThreshold: number;
}

const offeredIsoClasses = ['CLASS1', 'CLASS2', 'CLASS3', 'CLASS4'] as const;

/** The standard's classes in the form of the project's own. */
export function isoAssetClasses(
  isoClasses: Record<IsoClass, IsoClassThresholds>,
  t: TFunction,
): AnyAssetClass[] {
  return offeredIsoClasses.map((isoClass) => ({
    AssetClassName: isoClass,
    AssetClassId: isoAssetClassIds[isoClass] ?? '',
    AssetClassDescription: t(isoClassDescriptionKey(isoClass) ?? ''),
    AssetClassThresholds: {
      WarningThreshold: isoClasses[isoClass].warningThreshold ?? 0,
      AlarmThreshold: isoClasses[isoClass].alarmThreshold ?? 0,
    },
    isIso: true,
    trlName: t(isoClassLabelKey(isoClass)),
  }));
}

export function assetClassDisplayName({ trlName, AssetClassName }: AnyAssetClass): string {
  return trlName ?? AssetClassName ?? '';
}

const velocityUnits = {
  mm: { symbol: 'mm/s', decimals: 2, fromStored: thresholdToMillimeters, toStored: thresholdFromMillimeters },
  inch: { symbol: 'inch/s', decimals: 3, fromStored: thresholdToInches, toStored: thresholdFromInches },
};

/** How thresholds, which the service keeps in m/s, are shown and entered. */
export function velocityUnitOf(lengthUnit: LengthUnit) {
  return lengthUnit === 'mm' ? velocityUnits.mm : velocityUnits.inch;
}

type Preferences = { lengthUnit: LengthUnit };

export function thresholdsInDisplayUnit(assetClass: AnyAssetClass, preferences: Preferences): Thresholds;
export function thresholdsInDisplayUnit(
  assetClass: AnyAssetClass | undefined,
  preferences: Preferences,
): Thresholds | undefined;
export function thresholdsInDisplayUnit(assetClass: AnyAssetClass | undefined, { lengthUnit }: Preferences) {
  if (!assetClass) return undefined;
  const { fromStored, decimals } = velocityUnitOf(lengthUnit);
  const show = (threshold = 0) =>
    assetClass.isIso ? threshold : Number(fromStored(threshold).toFixed(decimals));
  const { WarningThreshold, AlarmThreshold } = assetClass.AssetClassThresholds ?? {};
  return { WarningThreshold: show(WarningThreshold), AlarmThreshold: show(AlarmThreshold) };
}

/** The texts in the form of a class; the thresholds are in the user's unit. */
export type AssetClassDraft = Record<'name' | 'description' | 'warning' | 'alarm', string>;

export type EnteredAssetClass = NonNullable<ReturnType<typeof readDraft>>;

export function toDraft(assetClass: AssetClass | undefined, preferences: Preferences): AssetClassDraft {
  const thresholds = thresholdsInDisplayUnit(assetClass, preferences);
  return {
    name: assetClass?.AssetClassName ?? '',
    description: assetClass?.AssetClassDescription ?? '',
    warning: String(thresholds?.WarningThreshold ?? ''),
    alarm: String(thresholds?.AlarmThreshold ?? ''),
  };
}

/** The class as the service is told it; none while a field is empty or wrong. */
export function readDraft(draft: AssetClassDraft, { lengthUnit }: Preferences) {
  const { toStored, decimals } = velocityUnitOf(lengthUnit);
  const errors = findThresholdErrors(draft.warning, draft.alarm, decimals);
  if (Object.values(draft).some((text) => text.trim() === '') || errors.warning || errors.alarm)
    return undefined;
  return {
    AssetClassName: draft.name,
    AssetClassDescription: draft.description,
    AssetClassThresholds: {
      WarningThreshold: toStored(Number(draft.warning)),
      AlarmThreshold: toStored(Number(draft.alarm)),
    },
  };
}

/** What the user left alone stays as it is stored: a colleague may have changed it, and the form has rounded it. */
export function applyEdit(
  stored: AssetClass,
  entered: EnteredAssetClass,
  changed: Partial<AssetClassDraft>,
): AssetClass {
  const from = (field: keyof AssetClassDraft) => (field in changed ? entered : stored);
  return {
    AssetClassName: from('name').AssetClassName,
    AssetClassDescription: from('description').AssetClassDescription,
    AssetClassThresholds: {
      WarningThreshold: from('warning').AssetClassThresholds?.WarningThreshold,
      AlarmThreshold: from('alarm').AssetClassThresholds?.AlarmThreshold,
    },
  };
}

/** The text keys of what is wrong with two entered thresholds. Nothing is wrong with an empty one. */
export function findThresholdErrors(warning: string, alarm: string, decimals: number) {
  const isOutOfOrder = alarm !== '' && Number(alarm) <= Number(warning);
  return {
    warning: findNumberError(warning, decimals),
    alarm:
      findNumberError(alarm, decimals) ?? (isOutOfOrder ? 'asset_class.errors.alarm_greater' : undefined),
  };
}

function findNumberError(text: string, decimals: number): string | undefined {
  if (text === '') return undefined;
  if (!hasAtMostDecimals(text, decimals)) return 'asset_class.errors.max_decimals';
  return Number.isFinite(Number(text)) && Number(text) > 0 ? undefined : 'asset_class.errors.positive';
}

function hasAtMostDecimals(text: string, decimals: number): boolean {
  const separator = text.search(/[.,]/);
  const number = Number(text);
  // "1e-9" has decimals without a separator.
  const isExact = Object.is(number, Number(number.toFixed(decimals)));
  return isExact && (separator < 0 || text.trimEnd().length - separator - 1 <= decimals);
}
