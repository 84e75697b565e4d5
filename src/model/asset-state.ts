/** The health state of a position. An asset has the state of its worst position. */
export type AssetState = 'ALARM' | 'WARNING' | 'NEEDS_MAINTENANCE' | 'HEALTHY' | 'UNKNOWN';

export interface StateTransition {
  state: AssetState;
  /** Absent when only the service itself moves a position this way. */
  action?: {
    label: string;
    primary?: boolean;
    /** How the user confirms it; absent: the transition is sent at once. */
    transitionModal?: 'confirmation' | 'closureCode';
  };
}

export interface AssetStateDefinition {
  /** Rank of severity, 1 the most severe. */
  priority: number;
  canDeleteSensor: boolean;
  transitions: StateTransition[];
}

export const assetStateMachine: Record<AssetState, AssetStateDefinition> = {
  ALARM: {
    priority: 1,
    canDeleteSensor: false,
    transitions: [
      { state: 'NEEDS_MAINTENANCE', action: { label: 'asset.state.acknowledge', primary: true } },
      { state: 'HEALTHY' },
    ],
  },
  WARNING: {
    priority: 2,
    canDeleteSensor: false,
    transitions: [
      { state: 'NEEDS_MAINTENANCE', action: { label: 'asset.state.acknowledge', primary: true } },
      { state: 'HEALTHY' },
    ],
  },
  NEEDS_MAINTENANCE: {
    priority: 3,
    canDeleteSensor: false,
    transitions: [
      {
        state: 'HEALTHY',
        action: { label: 'asset.state.resolve', primary: true, transitionModal: 'closureCode' },
      },
    ],
  },
  HEALTHY: {
    priority: 4,
    canDeleteSensor: true,
    transitions: [
      {
        state: 'NEEDS_MAINTENANCE',
        action: { label: 'asset.state.report_issue', transitionModal: 'confirmation' },
      },
    ],
  },
  UNKNOWN: {
    priority: 5,
    canDeleteSensor: true,
    transitions: [{ state: 'NEEDS_MAINTENANCE' }, { state: 'HEALTHY' }],
  },
};

/** The most severe first. */
export const assetStates = Object.keys(assetStateMachine) as AssetState[];

/** A state that only a newer service knows: ranked last, and the user can't change anything about it. */
const foreignState: AssetStateDefinition = { priority: 6, canDeleteSensor: false, transitions: [] };

/** A missing state counts as UNKNOWN. */
export function getAssetStateDefinition(state: AssetState | undefined): AssetStateDefinition {
  const known = state || 'UNKNOWN';
  return Object.hasOwn(assetStateMachine, known) ? assetStateMachine[known] : foreignState;
}
