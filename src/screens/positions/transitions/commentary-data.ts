import type { PositionRecord, SensorRecord } from '#src/model/records';
import type { AssetStateTransition, ModelState } from '#src/model/wire-records';
import { formatLocalDateTime } from '#src/shared/dates';
import { parseIntOr } from '#src/shared/numbers';

/** What the detection models found: a velocity in m/s or a temperature in °C, where that is known. */
export type ModelStatus = Partial<Record<NonNullable<ModelState['ModelName']>, { value?: number }>>;

/** What there is to say about a position's state. */
export function getCommentaryData(
  { State, ConnectivityState }: PositionRecord,
  sensor: SensorRecord | undefined,
  transition: AssetStateTransition | undefined,
) {
  const models = unhealthyModels(transition).map(({ ModelName }) => [ModelName, {}]);
  return {
    lastMeasurementTime: timeText(parseIntOr(sensor?.Properties?.lastMeasurement)),
    stateTransitionTime: timeText(transition?.Timestamp),
    isAnomalyDetected: (isAlert(State) || State === 'NEEDS_MAINTENANCE') && isAlert(transition?.NewState),
    isSensorOffline: sensor !== undefined && ConnectivityState === 'OFFLINE',
    modelStatus: Object.fromEntries(models) as ModelStatus,
  };
}

/** The models that raised a state. */
export function unhealthyModels(transition: AssetStateTransition | undefined): ModelState[] {
  return transition?.InferenceStateReason?.ModelStateList?.filter(({ State }) => State !== 'HEALTHY') ?? [];
}

const isAlert = (state: PositionRecord['State']) => state === 'ALARM' || state === 'WARNING';
const timeText = (time: number | undefined) => (time ? formatLocalDateTime(new Date(time)) : undefined);
