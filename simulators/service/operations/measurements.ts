/*
 * Answers requests for the measurements and the state history of a position, and lets a person
 * move it to another state. Both kinds of data come from the position's machine: measurements are
 * computed for the times of its sensor, and transitions are derived from its episodes. A change of
 * state is written into those same episodes, so the next listing of transitions is drawn from
 * them. Each request finds its position through the asset id made from its two paths.
 */
import { getAssetStateDefinition } from '#src/model/asset-state';
import { type ClosureCode, closureCodes } from '#src/model/closure-codes';
import { toAssetId } from '#src/model/identifiers';
import type { ServiceRequest } from '#src/model/wire-operations';
import { demand, known } from '../../common/service-error';
import type { Operations } from '../operation';
import { mutedAfter, transitionsOf } from '../plant/episodes';
import { measure } from '../plant/measurements';
import { conditionOf, sensorAt } from '../plant/plant';
import { timesOf } from '../plant/sensors';

const takesTimeRange = {
  SitePath: 'path',
  AssetPath: 'path',
  FromTimeMS: 'time?',
  ToTimeMS: 'time?',
  Order: 'order?',
} as const;

export const measurementOperations = {
  ListMeasurements: {
    takes: takesTimeRange,
    rights: { MEASUREMENT: 'READ' },
    pages: { of: 'MeasurementList', usual: 500, most: 500 },
    answer({ FromTimeMS = 0, ToTimeMS, Order, ...paths }, { plant, now }) {
      const position = known(
        plant.positions.get(toAssetId(paths)),
        'The position',
        'ResourceNotFoundException',
      );
      const sensor = sensorAt(plant, position);
      // The end is cut to the present, so no measurement is given for a time still to come.
      const range = { from: FromTimeMS, to: Math.min(ToTimeMS ?? now, now) };
      // A position without a sensor has an empty list and is not refused.
      const times = sensor ? timesOf(sensor, range) : [];
      return {
        MeasurementList: inOrder(times, Order).map((Timestamp) => ({
          Timestamp,
          // Computed for the page that is sent, not for the whole range.
          get FeatureValues() {
            return measure(position.machine, Timestamp);
          },
        })),
      };
    },
  },
  ListAssetStateTransitions: {
    takes: takesTimeRange,
    rights: { ASSET_STATE_TRANSITION: 'READ' },
    pages: { of: 'AssetStateTransitionList', usual: 50, most: 100 },
    answer({ FromTimeMS = 0, ToTimeMS = Number.POSITIVE_INFINITY, Order, ...paths }, { plant }) {
      const { machine } = known(plant.positions.get(toAssetId(paths)), 'The position');
      // Both ends of the range belong to it. A transition without a time counts as 0 and so passes
      // only if the range starts there or earlier.
      const transitions = transitionsOf(machine.episodes).filter(
        ({ Timestamp = 0 }) => Timestamp >= FromTimeMS && Timestamp <= ToTimeMS,
      );
      return { AssetStateTransitionList: inOrder(transitions, Order) };
    },
  },
  CreateAssetStateTransition: {
    takes: { SitePath: 'path', AssetPath: 'path', State: 'state', ClosureCode: 'record?' },
    rights: { ASSET_STATE_TRANSITION: 'WRITE' },
    answer({ State, ClosureCode, ...paths }, { plant, now }) {
      const position = known(
        plant.positions.get(toAssetId(paths)),
        'The position',
        'ResourceNotFoundException',
      );
      const current = conditionOf(plant, position).State;
      // The definition of the current state decides where a person may go from here. A transition
      // that exists but has no action is refused like one that doesn't exist.
      const transition = getAssetStateDefinition(current).transitions.find(({ state }) => state === State);
      demand(transition?.action, `A person can't move a position from ${current} to ${State}.`);
      const { episodes } = position.machine;
      // Only the last episode can be changed here. If it is still unresolved it gets acknowledged;
      // if it is resolved, or there is none, a new episode starts that is acknowledged from the
      // beginning.
      const episode = episodes.at(-1);
      if (transition.action.transitionModal === 'closureCode') {
        demand(ClosureCode && isKnownCode(ClosureCode), 'Resolving needs a valid closure code.');
        // The end is written before mutedAfter receives the episode on the next line. If the
        // position has no episode, the values fall on a throwaway object and nothing is stored.
        Object.assign(episode ?? {}, { resolvedAt: now, closureCode: ClosureCode });
        position.ModelProperties = mutedAfter(episode);
      } else if (episode && !episode.resolvedAt) episode.acknowledgedAt = now;
      else episodes.push({ acknowledgedAt: now });
      return { State };
    },
  },
} satisfies Partial<Operations>;

function inOrder<Entry>(oldestFirst: Entry[], order: ServiceRequest<'ListMeasurements'>['Order']): Entry[] {
  // The reversal makes a copy and leaves the given list alone. Without an order the oldest entry
  // comes first.
  return order === 'DESCENDING' ? oldestFirst.toReversed() : oldestFirst;
}

/**
 * One unknown part is enough to make the whole code invalid.
 */
function isKnownCode({ FailureMode, FailureCause, ActionTaken }: ClosureCode): boolean {
  return (
    closureCodes.failure_mode.includes(FailureMode) &&
    closureCodes.failure_cause.includes(FailureCause) &&
    closureCodes.action_taken.includes(ActionTaken)
  );
}
