import type { LogContext, LogEvent } from '#src/model/wire-records';
import { isCustomBuildVersion } from '#src/platform/platform-info';
import { batchCreateLogEventRequest } from '#src/service/requests/log-events';
import { createUuid } from '#src/shared/uuid';
import { type ClientLogContext, collectLogContext } from './log-context';

/** One step of the trail by which a fault on a device can be understood later. */
export interface AppLogEntry {
  severity: 'DEBUG' | 'ERROR';
  message: string;
  /** The type of the event. */
  occasion: string;
  reason?: string;
  /** Names the location, asset, position or gateway concerned; of a push that names none, what it came with. */
  path?: string | object;
  /** Of the device concerned. */
  physicalId?: string;
  parameters?: Record<string, unknown>;
}

/** Tries once. Its caller never learns of a failure, but the user is told of it as of any other. */
export async function sendAppLogEntry(entry: AppLogEntry): Promise<void> {
  try {
    const context = await collectLogContext();
    const Context = toLogContext(context);
    const LogEventList = [
      buildLogEvent({ EventType: 'APP_LOG_ENTRY', EventPayload: toPayload(entry, context) }),
    ];
    if (isCustomBuildVersion()) {
      console.info('Events are not sent by default for custom builds.');
      console.info('Context: ', JSON.stringify(Context));
      console.info('LogEvents: ', JSON.stringify(LogEventList));
      return;
    }
    await batchCreateLogEventRequest({ Context, LogEventList }).doRequest();
  } catch {
    console.error('Failed to send a log message.');
  }
}

/** Sends the common kind of entry, whose type says all but for a few fields. */
export function sendDebugEntry(type: string, fields?: Partial<AppLogEntry>): Promise<void> {
  return sendAppLogEntry({ severity: 'DEBUG', message: type, occasion: type, ...fields });
}

export function buildLogEvent(event: { EventType: string; EventPayload: object }): LogEvent {
  return {
    EventId: createUuid(),
    Timestamp: Date.now(),
    EventType: event.EventType,
    EventPayload: JSON.stringify(event.EventPayload),
  };
}

function toPayload(entry: AppLogEntry, context: ClientLogContext) {
  const { appInstallationId, kelvraAccountId, projectName } = context;
  const { versionNumber, appType, userAgent, appLocale, browserLocale } = context;
  return {
    ...entry,
    appInstallationId,
    kelvraAccountId,
    projectName,
    parameters: { versionNumber, appType, userAgent, appLocale, browserLocale, ...entry.parameters },
  };
}

function toLogContext(context: ClientLogContext): LogContext {
  return {
    AppVersion: context.appVersion,
    CordovaVersion: context.cordovaVersion,
    DeviceManufacturer: context.deviceManufacturer,
    DeviceModel: context.deviceModel,
    DevicePlatform: context.devicePlatform,
    DevicePlatformVersion: context.devicePlatformVersion,
  };
}
