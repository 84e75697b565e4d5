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
  stage: `TAKING_MEASUREMENTS_${'STARTED' | 'SUCCEEDED' | 'FAILED'}`;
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
  stage: `SENSOR_SEARCH_${'STARTED' | 'SUCCEEDED' | 'FAILED' | 'FAILED_NOT_FOUND' | 'FAILED_NO_ACCESS_TO_SITE'}`;
}): Promise<void> {
  return sendDebugEntry(stage);
}

export function logSensorSearchError({ reason }: { reason: TagError | 'GET_SENSOR_REQUEST' }): Promise<void> {
  return sendDebugEntry('SENSOR_SEARCH_ERROR', { reason });
}
