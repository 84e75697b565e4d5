import { compareByDisplayName } from '#src/shared/display-names';
import { type AssetState, getAssetStateDefinition } from './asset-state';
import type { AssetRecord, PositionRecord } from './records';

/** What the lists look at: assets and positions have it alike. */
type Monitored = Pick<AssetRecord | PositionRecord, 'Id' | 'DisplayName' | 'State' | 'ConnectivityState'>;

export function toAssetSortFields({ Id, DisplayName, State, ConnectivityState }: Monitored) {
  return {
    assetState: State ?? 'UNKNOWN',
    connectivityState: ConnectivityState ?? 'ONLINE',
    DisplayName,
    Id,
  };
}

const connectivityOrder = { OFFLINE: 0, ONLINE: 1 };

/** What needs attention first: the worst state, then what is offline, then by name. */
export function assetComparator(a: Monitored, b: Monitored): number {
  const [first, second] = [toAssetSortFields(a), toAssetSortFields(b)];
  return (
    priorityOf(first.assetState) - priorityOf(second.assetState) ||
    connectivityOrder[first.connectivityState] - connectivityOrder[second.connectivityState] ||
    compareByDisplayName(first, second) ||
    compareCodeUnits(first.Id, second.Id)
  );
}

/** The worst state last: the tables show this order reversed. */
export function compareByStatePriority(a: Pick<Monitored, 'State'>, b: Pick<Monitored, 'State'>): number {
  return Math.sign(priorityOf(b.State) - priorityOf(a.State));
}

/** How many are in each state; those that are offline count there too, unless they have no sensor. */
export function countByState(items: Pick<Monitored, 'State' | 'ConnectivityState'>[]) {
  const counts = { ALARM: 0, WARNING: 0, NEEDS_MAINTENANCE: 0, HEALTHY: 0, OFFLINE: 0, UNKNOWN: 0 };
  for (const { State, ConnectivityState } of items) {
    if (State && Object.hasOwn(counts, State)) counts[State] += 1;
    if (ConnectivityState === 'OFFLINE' && State !== 'UNKNOWN') counts.OFFLINE += 1;
  }
  return counts;
}

export function isHealthyOrUnknown(state: AssetState = 'UNKNOWN'): boolean {
  return state === 'HEALTHY' || state === 'UNKNOWN';
}

/** Whether it needs no attention. Where the worst stand first, all that do stand before it. */
export function isSound({ State = 'UNKNOWN', ConnectivityState }: Partial<Monitored>): boolean {
  return State === 'UNKNOWN' || (State === 'HEALTHY' && ConnectivityState !== 'OFFLINE');
}

function priorityOf(state: AssetState | undefined): number {
  return getAssetStateDefinition(state).priority;
}

function compareCodeUnits(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}
