import type { ClosureCode } from '#src/model/closure-codes';
import type { Asset, AssetStateTransition, ModelState } from '#src/model/wire-records';
import { day } from '../../common/times';

export type Fault = 'bearing' | 'imbalance' | 'overheating';

/** One trouble of a machine, from its first signs to its repair. Everything else about it follows from this. */
export interface Episode {
  /** Absent when a person reported the trouble before any measurement showed it. */
  wear?: { fault: Fault; since: number; warningAt: number; alarmAt?: number };
  acknowledgedAt?: number;
  resolvedAt?: number;
  closureCode?: ClosureCode;
}

const detectionModels: Record<Fault, NonNullable<ModelState['ModelName']>[]> = {
  bearing: ['VIBRATION_ISO', 'VIBRATION_ML'],
  imbalance: ['VIBRATION_ISO'],
  overheating: ['TEMPERATURE_ML'],
};

/** 0 for a sound machine, 1 where the warning begins, 2 where the alarm does. */
export function severityAt({ wear, resolvedAt = Number.POSITIVE_INFINITY }: Episode, time: number): number {
  if (!wear || time < wear.since || time >= resolvedAt) return 0;
  const { since, warningAt, alarmAt } = wear;
  if (time < warningAt) return ((time - since) / (warningAt - since)) ** 2;
  if (alarmAt && time < alarmAt) return 1 + (time - warningAt) / (alarmAt - warningAt);
  const [level, reachedAt] = alarmAt ? [2, alarmAt] : [1, warningAt];
  return level + 0.4 * (1 - Math.exp((reachedAt - time) / (3 * day)));
}

/** Where people found nothing wrong, the threshold that was crossed raises no more alerts. */
export function mutedAfter({ wear, closureCode }: Episode = {}): Asset['ModelProperties'] {
  const isMuted =
    closureCode?.FailureMode === 'NO_ISSUE' && wear && detectionModels[wear.fault].includes('VIBRATION_ISO');
  if (!isMuted) return undefined;
  return { VibrationISOProperties: { IsMuted: true, MutedThreshold: wear.alarmAt ? 'ALARM' : 'WARNING' } };
}

/** What the service has noted of a position's troubles, the oldest first. */
export function transitionsOf(episodes: readonly Episode[]): AssetStateTransition[] {
  return episodes.flatMap(({ wear, acknowledgedAt, resolvedAt, closureCode }) => [
    ...(wear ? [toDetection(wear.fault, 'WARNING', wear.warningAt)] : []),
    ...(wear?.alarmAt ? [toDetection(wear.fault, 'ALARM', wear.alarmAt)] : []),
    ...(acknowledgedAt ? [{ NewState: 'NEEDS_MAINTENANCE' as const, Timestamp: acknowledgedAt }] : []),
    ...(resolvedAt
      ? [{ NewState: 'HEALTHY' as const, Timestamp: resolvedAt, ClosureCode: closureCode }]
      : []),
  ]);
}

function toDetection(fault: Fault, state: 'WARNING' | 'ALARM', time: number): AssetStateTransition {
  const models = detectionModels[fault].map((ModelName) => ({
    ModelName,
    State: state,
    TriggeredTime: time,
  }));
  return { NewState: state, Timestamp: time, InferenceStateReason: { ModelStateList: models } };
}
