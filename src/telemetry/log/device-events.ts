import { type AppLogEntry, sendDebugEntry } from './send-app-log-entry';

export function logPushTokenEvent({ type }: { type: 'TOKEN_REQUESTED' | 'TOKEN_ISSUED' }): Promise<void> {
  return sendDebugEntry(type);
}

export function logNotificationTokenError({
  reason,
  isRefresh,
}: {
  reason: 'TOKEN_TIMEOUT' | 'TOKEN_EMPTY' | 'GET_TOKEN_FAILED';
  isRefresh?: boolean;
}): Promise<void> {
  return sendDebugEntry('NOTIFICATION_TOKEN_ERROR', { reason, parameters: { isRefresh } });
}

export function logNotificationEvent({
  type,
  path,
  notificationType,
}: {
  type:
    | 'NOTIFICATION_INVALID_TYPE'
    | 'NOTIFICATION_INVALID_PATH'
    | 'NOTIFICATION_INVALID_ORIGIN'
    | 'NOTIFICATION_INAPP_CLICKED'
    | 'NOTIFICATION_PUSH_CLICKED';
  path: AppLogEntry['path'];
  notificationType?: string;
}): Promise<void> {
  return sendDebugEntry(type, { path, parameters: { type: notificationType } });
}

export function logTakingMeasurementsStage({
  stage,
}: {
  stage: 'TAKING_MEASUREMENTS_STARTED' | 'TAKING_MEASUREMENTS_SUCCEEDED' | 'TAKING_MEASUREMENTS_FAILED';
}): Promise<void> {
  return sendDebugEntry(stage);
}

export type TagError =
  'NFC_OPEN' | 'READ_IDENTIFICATION' | 'NOT_SUPPORTED_MODEL' | 'UNKNOWN_MODEL' | 'UNKNOWN_TAG';

export function logTakingMeasurementsError({
  reason,
}: {
  reason: TagError | 'TRIGGER_MEASUREMENTS';
}): Promise<void> {
  return sendDebugEntry('TAKING_MEASUREMENTS_ERROR', { reason });
}

export function logSensorSearchStage({
  stage,
}: {
  stage:
    | 'SENSOR_SEARCH_STARTED'
    | 'SENSOR_SEARCH_SUCCEEDED'
    | 'SENSOR_SEARCH_FAILED'
    | 'SENSOR_SEARCH_FAILED_NOT_FOUND'
    | 'SENSOR_SEARCH_FAILED_NO_ACCESS_TO_SITE';
}): Promise<void> {
  return sendDebugEntry(stage);
}

export function logSensorSearchError({ reason }: { reason: TagError | 'GET_SENSOR_REQUEST' }): Promise<void> {
  return sendDebugEntry('SENSOR_SEARCH_ERROR', { reason });
}
