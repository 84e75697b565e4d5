/*
 * Builds trackers that wrap events in an envelope and pass them to the console's broker. The entry
 * point takes the token from the caller or the telemetry tag, finds the broker on the window that
 * the data parser holds, and registers a tenant. The tenant's id then stays in a closure that
 * every add operation shares, so registering has to come before any event.
 */
import { callScript } from '../registration/call-script';
import { DataParser } from './data-parser';
import { TelemetryBrokerNotAvailableError } from './errors';
import { serviceEvents } from './settings';
import {
  type NewTelemetryEvent,
  TELEMETRY_BROKER_PROPERTY_NAME,
  type TelemetryBrokerInterface,
  type TelemetryEventEnvelope,
} from './telemetry-broker';

const PACKAGE_VERSION = '2.0.21310.0#59d430c3';

/** Events that differ only in their type and in the field that holds the payload. */
const payloadEvents = {
  addQuentaCspEvent: ['quenta-csp', 'quentaCsp'],
  addQuentaIsolatedIFrameEvent: ['quenta-isolated-iframe', 'quentaIsolatedIFrame'],
  ...serviceEvents,
} as const;

export interface TelemetryTrackerConfig {
  token: string;
  tokensForPublicEvents?: string[];
  /** The one token for public events, where no list of them is given. */
  parentToken?: string;
}

/** Members of the envelope that the caller adds or replaces. */
type EnvelopeExtras = Partial<TelemetryEventEnvelope>;

type AddPayloadEvent = (payload: object, content?: object, extras?: EnvelopeExtras) => void;

/** Hands events to the console's broker as one of its tenants. */
export type ScheduledEventTracker = ReturnType<typeof createTracker>;

export const ScheduledEventTracker = {
  /** Each call registers another tenant. Throws where there is no console, or a broken one. */
  getInstance(config?: TelemetryTrackerConfig): ScheduledEventTracker {
    const parser = DataParser.getInstance();
    // The telemetry tag is read only when no config is given, so a caller with its own token
    // doesn't need the tag.
    const usedConfig = config ?? { token: parser.getTelemetryMetaTagContent().telemetryToken };
    const broker = parser.getTelemetryBrokerWindow()?.[TELEMETRY_BROKER_PROPERTY_NAME];
    if (!broker) throw new TelemetryBrokerNotAvailableError('Telemetry broker not found');
    return createTracker(broker, usedConfig);
  },
};

/**
 * The parent token has to be unpacked before the list whose default reads it. With only a parent
 * token "p" the list becomes ["p"]; a given list wins, even an empty one.
 */
export function createTracker(
  broker: TelemetryBrokerInterface,
  {
    token,
    parentToken,
    tokensForPublicEvents = parentToken ? [parentToken] : undefined,
  }: TelemetryTrackerConfig,
) {
  // Runs outside callScript, unlike the later broker calls, so an error thrown here reaches
  // whoever asked for the tracker.
  const tenantId = broker.register({
    source: 'weblib-v2',
    telemetryToken: token,
    telemetryTokensForPublicEvents: tokensForPublicEvents,
  });

  function add(event: NewTelemetryEvent, extras?: EnvelopeExtras) {
    // Version and time come last, so an event can't bring its own. The time is that of the call.
    const complete = { ...event, version: PACKAGE_VERSION, timestamp: new Date() };
    // The extras are spread last and can therefore replace even the tenant's id or the whole
    // event.
    callScript(() => broker.addEvent({ tenantId, event: complete, ...extras }));
  }

  // Makes one function for each table entry: addQuentaCspEvent(p) sends type "quenta-csp", empty
  // content and p in the field quentaCsp.
  const payloadOperations = Object.entries(payloadEvents).map(([operation, [type, field]]) => {
    const addPayloadEvent: AddPayloadEvent = (payload, content = {}, extras) =>
      add({ type, content, [field]: payload }, extras);
    return [operation, addPayloadEvent];
  });

  // None of these functions uses "this", so callers may take them out of the object one by one.
  return {
    ...(Object.fromEntries(payloadOperations) as Record<keyof typeof payloadEvents, AddPayloadEvent>),
    addEvent: (content: object, extras?: EnvelopeExtras) => add({ type: 'log', content }, extras),
    // A member named error in the content replaces the error passed as the first argument.
    addError: (error: unknown, content?: object, extras?: EnvelopeExtras) =>
      add({ type: 'error', content: { error, ...content } }, extras),
    addFatalError: (error: unknown, content?: object, fatalErrorMetadata?: object, extras?: EnvelopeExtras) =>
      add({ type: 'fatal-error', content: { error, ...content }, fatalErrorMetadata }, extras),
    addKelvraSdkEvent: (kelvraSdkMetric: object, extras?: EnvelopeExtras) =>
      add({ type: 'kelvra-sdk-metric', content: {}, kelvraSdkMetric }, extras),
    addQuentaImportPackageEvent: (
      { quentaImportPackage, quentaMetadata }: { quentaImportPackage?: object; quentaMetadata?: object },
      content: object = {},
      extras?: EnvelopeExtras,
    ) => add({ type: 'quenta-import-package', content, quentaImportPackage, quentaMetadata }, extras),
    dangerouslyFlushEvents: () => callScript(() => broker.dangerouslyFlushEvents()),
  };
}
