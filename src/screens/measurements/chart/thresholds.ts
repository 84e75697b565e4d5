import type { AppContextValue } from '#src/context/app-context';
import { isKnownIsoClass } from '#src/model/iso-classes';
import type { AssetClass } from '#src/model/wire-records';
import { stateColors } from '#src/widgets/asset-state/state-colors';
import { type Thresholds, thresholdsInDisplayUnit } from '../../asset-classes/asset-class-rules';

/** The alarm's label stands above its line and the warning's below, so the two never meet. */
export const thresholdLines = [
  {
    name: 'alarm',
    level: 'AlarmThreshold',
    color: stateColors.ALARM,
    text: 'common.iso_alarm',
    labelShift: -7,
  },
  {
    name: 'warning',
    level: 'WarningThreshold',
    color: stateColors.WARNING,
    text: 'common.iso_warning',
    labelShift: 17,
  },
] as const;

/** The limits of a position's vibration in the user's unit. A class that is no longer offered has none. */
export function findThresholds(
  isoClass: string | undefined,
  assetClass: AssetClass | undefined,
  { isoClasses, userPreferences }: Pick<AppContextValue, 'isoClasses' | 'userPreferences'>,
): Thresholds | undefined {
  if (!isKnownIsoClass(isoClass)) return thresholdsInDisplayUnit(assetClass, userPreferences);
  const { deprecated, warningThreshold, alarmThreshold } = isoClasses[isoClass];
  if (deprecated || !warningThreshold || !alarmThreshold) return undefined;
  return { WarningThreshold: warningThreshold, AlarmThreshold: alarmThreshold };
}
