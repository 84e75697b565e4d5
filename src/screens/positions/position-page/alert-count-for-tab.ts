/*
 * Turns the models behind a transition into the number on a tab.
 */
import type { AssetState } from '#src/model/asset-state';
import type { AssetStateTransition } from '#src/model/wire-records';
import { unhealthyModels } from '../transitions/commentary-data';

/** How many of the models behind a tab raised the position's state. */
export function alertCountForTab(
  tab: 'vibration' | 'temperature',
  positionState: AssetState | undefined,
  transition: AssetStateTransition | undefined,
): number {
  // A transition can outlast its alarm, so a healthy position counts 0 whatever it lists.
  if (!positionState || positionState === 'HEALTHY' || positionState === 'UNKNOWN') return 0;
  const names = unhealthyModels(transition).map(({ ModelName }) => ModelName);
  // Temperature counts once even if listed twice, whereas each vibration entry counts.
  if (tab === 'temperature') return names.includes('TEMPERATURE_ML') ? 1 : 0;
  return names.filter((name) => name === 'VIBRATION_ISO' || name === 'VIBRATION_ML').length;
}
