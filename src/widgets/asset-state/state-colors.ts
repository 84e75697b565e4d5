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

/** How a chart shows a time of trouble: a line where it begins, a shade for as long as it lasts. */
export const statePeriodColors: Partial<
  Record<AssetState | 'OFFLINE', { line: string; background: string }>
> = lookupTable({
  ALARM: { line: 'var(--kelvraui-color-text-error)', background: 'rgba(209, 50, 18, .15)' },
  // The yellow of the markers would be lost as a thin line on white.
  WARNING: { line: '#FF9900', background: 'rgba(253, 197, 0, .15)' },
  NEEDS_MAINTENANCE: { line: 'var(--kelvraui-color-text-link)', background: 'rgba(0, 115, 187, .15)' },
  OFFLINE: { line: 'var(--kelvraui-color-text-inactive)', background: 'rgba(151, 151, 151, .15)' },
});

interface BadgeStyle {
  background?: string;
  color?: string;
}

export const assetStateBadgeStyles: ByState<BadgeStyle> = lookupTable({
  ALARM: { background: 'var(--kelvraui-color-text-error)', color: 'white' },
  WARNING: { background: stateColors.WARNING, color: 'black' },
  NEEDS_MAINTENANCE: { background: 'var(--kelvraui-color-text-info)', color: 'white' },
  HEALTHY: { background: 'var(--kelvraui-color-text-success)', color: 'white' },
  UNKNOWN: {},
});

/** Of an offline position in any state, which is only the last one that was heard of. */
export const offlineBadgeStyle: BadgeStyle = {
  background: 'var(--kelvraui-color-text-inactive)',
  color: 'white',
};
