/*
 * Decides what is and was wrong at each measuring point. The tables fix the present troubles by
 * hand, while past ones are drawn from the point's seed. `episodesOf` joins both into one history
 * in order of time, in which only the current episode lacks a `resolvedAt`. The spacing of the
 * dates keeps the episodes of a point from overlapping.
 */
import type { ClosureCode } from '#src/model/closure-codes';
import { daysBefore } from '../../common/times';
import type { Episode, Fault } from './episodes';
import { noise, pick } from './steady-random';

interface Trouble {
  fault: Fault;
  state: 'ALARM' | 'WARNING' | 'NEEDS_MAINTENANCE';
  /** How long it has been in this state. */
  days: number;
}

/** What is wrong in the plant right now, by the asset path of the measuring point. */
export const currentTroubles: Partial<Record<string, Trouble>> = {
  '/refiner-2/gearbox': { fault: 'bearing', state: 'ALARM', days: 1.2 },
  '/condenser-fan-3/fan-bearing': { fault: 'bearing', state: 'ALARM', days: 0.1 },
  '/feed-water-pump-1/pump': { fault: 'imbalance', state: 'ALARM', days: 4 },
  '/air-compressor-2/compressor': { fault: 'overheating', state: 'ALARM', days: 2.5 },
  '/intake-pump-3/motor': { fault: 'bearing', state: 'WARNING', days: 0.6 },
  '/dryer-fan-4/fan-bearing': { fault: 'imbalance', state: 'WARNING', days: 6 },
  '/press-drive-1/roll-bearing': { fault: 'bearing', state: 'WARNING', days: 3.3 },
  '/refrigeration-compressor-1/motor': { fault: 'overheating', state: 'WARNING', days: 1.7 },
  '/cooling-pump-2/pump': { fault: 'bearing', state: 'WARNING', days: 9 },
  '/aeration-blower-1/fan-bearing': { fault: 'bearing', state: 'NEEDS_MAINTENANCE', days: 2 },
  '/reel-drive/gearbox': { fault: 'imbalance', state: 'NEEDS_MAINTENANCE', days: 5 },
  '/induced-draught-fan-2/motor': { fault: 'overheating', state: 'NEEDS_MAINTENANCE', days: 0.4 },
  // In the large plant
  '/line-3-drive-41/gearbox': { fault: 'bearing', state: 'ALARM', days: 0.8 },
  '/line-12-drive-7/motor': { fault: 'overheating', state: 'WARNING', days: 2.1 },
  '/line-18-drive-66/cooling-fan': { fault: 'imbalance', state: 'NEEDS_MAINTENANCE', days: 3 },
};

/** How many days ago these sensors fell silent. */
export const silentSensors: Partial<Record<string, number>> = {
  '/refiner-2/gearbox': 0.3,
  '/filter-pump-3/pump': 12,
  '/cooling-pump-3/motor': 2,
};

/** Measuring points that still wait for their sensor. */
export const pointsWithoutSensor = new Set([
  '/air-dryer-2/motor',
  '/air-dryer-2/fan-bearing',
  '/vacuum-pump-3/pump',
]);

const repairs: [ClosureCode, ...ClosureCode[]] = [
  { FailureMode: 'LUBRICATION', FailureCause: 'MAINTENANCE', ActionTaken: 'LUBRICATE' },
  { FailureMode: 'IMBALANCE', FailureCause: 'WEAR', ActionTaken: 'CLEAN' },
  { FailureMode: 'MISALIGNMENT', FailureCause: 'FABRICATION', ActionTaken: 'ADJUST' },
  { FailureMode: 'CAVITATION', FailureCause: 'OPERATION', ActionTaken: 'MODIFY' },
  { FailureMode: 'STRUCTURAL_LOOSENESS', FailureCause: 'WEAR', ActionTaken: 'ADJUST' },
  { FailureMode: 'CORROSION', FailureCause: 'WEAR', ActionTaken: 'REPLACE' },
  { FailureMode: 'NO_ISSUE', FailureCause: 'OTHER', ActionTaken: 'OTHER' },
];

/** All troubles that a measuring point had in the last year, the oldest first. */
export function episodesOf(assetPath: string, seed: number, now: number): Episode[] {
  const current = currentTroubles[assetPath];
  // Each entry is a slot in which one episode may have ended: 250 to 320, 120 to 190 or 5 to 75
  // days ago. An episode begins at most 34 days before its end, so one from the middle slot starts
  // 224 days ago at the earliest, after the first slot has closed.
  const past = [320, 190, 75].flatMap((daysAgo, index) => {
    const resolvedAt = daysBefore(now, daysAgo - 70 * noise(seed, index));
    // A current trouble can have begun over 40 days ago, which would run into an episode of the
    // last slot.
    const isTooClose = current && daysAgo < 100;
    // Each slot is filled with a chance of 35 percent. Adding `index` to the seed gives the
    // episodes of one point different faults and dates.
    return noise(seed, 10 + index) < 0.35 && !isTooClose ? [toPastEpisode(resolvedAt, seed + index)] : [];
  });
  return current ? [...past, toCurrentEpisode(current, now)] : past;
}

function toPastEpisode(resolvedAt: number, seed: number): Episode {
  const fault = pick<Fault>(['bearing', 'imbalance', 'overheating'], seed);
  const warningAt = daysBefore(resolvedAt, 5 + 9 * noise(seed, 1));
  const acknowledgedAt = daysBefore(resolvedAt, 0.5 + 2 * noise(seed, 2));
  // About half of the past episodes reached an alarm, midway between warning and acknowledgement:
  // with these 10 and 2 days before the end, it came 6 days before it.
  const alarmAt = noise(seed, 3) < 0.5 ? Math.round((warningAt + acknowledgedAt) / 2) : undefined;
  return {
    wear: { fault, since: daysBefore(warningAt, 20), warningAt, alarmAt },
    acknowledgedAt,
    resolvedAt,
    closureCode: pick(repairs, seed, 4),
  };
}

/**
 * Works backwards from the moment the present state was reached. `/reel-drive/gearbox` has needed
 * maintenance for 5 days, so it was acknowledged 5 days ago, raised its alarm 7 days ago and its
 * warning 13 days ago, and has been wearing for 43.
 */
function toCurrentEpisode({ fault, state, days }: Trouble, now: number): Episode {
  const reachedAt = daysBefore(now, days);
  const warningAt = state === 'WARNING' ? reachedAt : daysBefore(reachedAt, 8);
  const wear = { fault, since: daysBefore(warningAt, 30), warningAt };
  if (state === 'WARNING') return { wear };
  if (state === 'ALARM') return { wear: { ...wear, alarmAt: reachedAt } };
  return { wear: { ...wear, alarmAt: daysBefore(reachedAt, 2) }, acknowledgedAt: reachedAt };
}
