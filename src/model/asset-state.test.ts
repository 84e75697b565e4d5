/*
 * Checks which actions a state offers and whether its sensor may be removed, also for a missing
 * state and for names outside the type.
 */
import { expect, test } from 'vitest';
import { type AssetState, getAssetStateDefinition } from './asset-state';

test.each([
  ['ALARM', ['asset.state.acknowledge'], false],
  ['NEEDS_MAINTENANCE', ['asset.state.resolve'], false],
  ['HEALTHY', ['asset.state.report_issue'], true],
  [undefined, [], true],
  ['A_STATE_OF_TOMORROW', [], false],
  ['constructor', [], false],
])('a position in state %s offers %j; its sensor may be removed: %s', (state, labels, canDeleteSensor) => {
  // Every plain object inherits "constructor", so a lookup without the own-property check would
  // find a function here.
  const definition = getAssetStateDefinition(state as AssetState | undefined);
  const offered = definition.transitions.flatMap(({ action }) => action?.label ?? []);
  expect(offered).toEqual(labels);
  expect(definition.canDeleteSensor).toBe(canDeleteSensor);
});
