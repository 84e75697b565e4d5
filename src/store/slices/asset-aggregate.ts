import { type AssetState, assetStates } from '#src/model/asset-state';
import type { ConnectivityState } from '#src/model/enumerations';
import type { PositionRecord } from '#src/model/records';

/** What an asset's entry says about its positions. */
export interface AssetAggregate {
  State: AssetState;
  ConnectivityState: ConnectivityState;
  PositionCount: number;
}

/** An asset is as ill as its worst position, and offline as soon as one of them is. */
export function aggregatePositions(
  positions: readonly Pick<PositionRecord, 'State' | 'ConnectivityState'>[],
): AssetAggregate {
  const hasState = (state: AssetState) => positions.some(({ State }) => State === state);
  // A position without a sensor has nothing that could be offline.
  const isOffline = positions.some(
    ({ State, ConnectivityState }) => ConnectivityState === 'OFFLINE' && State !== 'UNKNOWN',
  );
  return {
    State: assetStates.find(hasState) ?? 'UNKNOWN',
    ConnectivityState: isOffline ? 'OFFLINE' : 'ONLINE',
    PositionCount: positions.length,
  };
}
