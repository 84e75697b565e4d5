import type { AssetState } from '#src/model/asset-state';
import { lookupTable } from '#src/shared/lookup-table';

type ByState<Value> = Partial<Record<AssetState, Value>>;

/** The colours of markers and counts. A position without a sensor has no colour. */
export const stateColors = {
  ALARM: '#D13212',
  WARNING: '#FDC500',
  NEEDS_MAINTENANCE: '#0073BB',
  HEALTHY: '#1D8102',
} satisfies ByState<string>;

/** A colour that the chart shines through: 15 % of it. */
const shade = (color: string) => `${color}26`;

/** How a chart shows a time of trouble: a line where it begins, a shade for as long as it lasts. */
export const statePeriodColors: Partial<
  Record<AssetState | 'OFFLINE', { line: string; background: string }>
> = lookupTable({
  ALARM: { line: stateColors.ALARM, background: shade(stateColors.ALARM) },
  // The yellow of the markers would be lost as a thin line on white.
  WARNING: { line: '#FF9900', background: shade(stateColors.WARNING) },
  NEEDS_MAINTENANCE: {
    line: stateColors.NEEDS_MAINTENANCE,
    background: shade(stateColors.NEEDS_MAINTENANCE),
  },
  OFFLINE: { line: 'var(--kelvraui-color-text-inactive)', background: shade('#979797') },
});

interface BadgeStyle {
  background?: string;
  color?: string;
}

export const assetStateBadgeStyles: ByState<BadgeStyle> = lookupTable({
  ALARM: { background: stateColors.ALARM, color: 'white' },
  WARNING: { background: stateColors.WARNING, color: 'black' },
  NEEDS_MAINTENANCE: { background: stateColors.NEEDS_MAINTENANCE, color: 'white' },
  HEALTHY: { background: stateColors.HEALTHY, color: 'white' },
  UNKNOWN: {},
});

/** Of an offline position in any state, which is only the last one that was heard of. */
export const offlineBadgeStyle: BadgeStyle = {
  background: 'var(--kelvraui-color-text-inactive)',
  color: 'white',
};
