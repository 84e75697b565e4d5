import type { AssetState } from '#src/model/asset-state';
import type { AssetStateTransition, ModelState } from '#src/model/wire-records';
import { type TimeWindow, unitLengths } from '../../range/measurement-range';
import type { MainFeature } from '../chart-features';

export type OverlayState = AssetState | 'OFFLINE';

/** A shade for as long as a state lasted, and a line where it began. All lie within the window. */
export interface StateOverlays {
  areas: { state: OverlayState; from: number; to: number }[];
  lines: { state: OverlayState; time: number }[];
}

interface StateChange {
  newState: AssetState;
  timestamp: number;
}

const featureDetectorModel: Record<MainFeature, ModelState['ModelName']> = {
  rmsVelocity: 'VIBRATION_ML',
  isoRmsVelocity: 'VIBRATION_ISO',
  temperature: 'TEMPERATURE_ML',
};

/** `offlineStart` is the time of the last measurement of an offline position, or 0 where the window holds none. */
export function stateTransitionOverlays(
  feature: MainFeature,
  transitions: readonly AssetStateTransition[],
  { FromTimeMS: from, ToTimeMS: to }: TimeWindow,
  offlineStart?: number,
): StateOverlays {
  const changes = transitionsForFeature(feature, transitions);
  const areas: StateOverlays['areas'] = changes.map(({ newState, timestamp }, index) => ({
    state: newState,
    from: Math.max(timestamp, from),
    to: Math.min(changes[index + 1]?.timestamp ?? to, offlineStart || to, to),
  }));
  const lines: StateOverlays['lines'] = changes
    .filter(({ newState }, index) => newState !== changes[index - 1]?.newState)
    .map(({ newState, timestamp }) => ({ state: newState, time: timestamp }));

  // A sensor measures once an hour: a shorter silence says nothing.
  if (offlineStart === 0 || (offlineStart && offlineStart > from && offlineStart < to - unitLengths.hour)) {
    areas.push({ state: 'OFFLINE', from: Math.max(offlineStart, from), to });
    lines.push({ state: 'OFFLINE', time: offlineStart });
  }
  return {
    areas: areas.filter((area) => area.state !== 'HEALTHY' && area.from < area.to),
    lines: lines.filter(({ state, time }) => state !== 'HEALTHY' && time >= from && time <= to),
  };
}

/** What the feature's own model found, and what people did, which holds for all features. The oldest first. */
function transitionsForFeature(
  feature: MainFeature,
  transitions: readonly AssetStateTransition[],
): StateChange[] {
  const changes = new Map<string, StateChange>();
  for (const { NewState, Timestamp, InferenceStateReason } of transitions) {
    const verdicts = InferenceStateReason?.ModelStateList?.filter(
      ({ ModelName }) => ModelName === featureDetectorModel[feature],
    ) ?? [{ State: NewState, TriggeredTime: Timestamp }];
    // A model's verdict is repeated in every transition until it changes.
    for (const { State: newState = 'UNKNOWN', TriggeredTime: timestamp } of verdicts) {
      if (timestamp !== undefined) changes.set(`${newState} ${timestamp}`, { newState, timestamp });
    }
  }
  return [...changes.values()].sort((one, other) => one.timestamp - other.timestamp);
}
