import type { TFunction } from 'i18next';
import type { AssetState } from '#src/model/asset-state';
import type { ConnectivityState } from '#src/model/enumerations';
import { lookupTable } from '#src/shared/lookup-table';

const textKeys: Partial<Record<AssetState, string>> = lookupTable({
  ALARM: 'common.alarm',
  WARNING: 'common.warning',
  NEEDS_MAINTENANCE: 'common.maintenance',
  HEALTHY: 'common.healthy',
});

/** A state in words, for those who can't see its picture: "Alarm | Offline". Empty without a sensor. */
export function assetStateText(
  t: TFunction,
  state: AssetState | undefined,
  connectivityState?: ConnectivityState,
): string {
  const key = state && textKeys[state];
  if (!key) return '';
  return connectivityState === 'OFFLINE' ? `${t(key)} | ${t('common.offline')}` : t(key);
}
