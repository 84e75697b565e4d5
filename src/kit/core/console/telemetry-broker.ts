/** The member of a console page's window that takes the events of all libraries, and sends them. */
export const TELEMETRY_BROKER_PROPERTY_NAME = '_internal_qlb_telemetry_broker';

export interface TelemetryBrokerInterface {
  /** Returns the tenant that all events of this registration name. */
  register(registration: TelemetryRegistration): string;
  addEvent(envelope: TelemetryEventEnvelope): void;
  /** Sends at once what the broker holds. */
  dangerouslyFlushEvents(): void;
}

export interface TelemetryRegistration {
  source: 'weblib-v2';
  telemetryToken: string;
  telemetryTokensForPublicEvents?: string[];
}

export interface TelemetryEventEnvelope {
  tenantId: string;
  event: TelemetryEvent;
  publicEvent?: boolean;
}

/** What a library tells. Some types of events have a field of their own beside the content. */
export interface NewTelemetryEvent {
  type: string;
  content: object;
  [typedField: string]: unknown;
}

interface TelemetryEvent extends NewTelemetryEvent {
  /** The version of the library that sends the event. */
  version: string;
  timestamp: Date;
}

export type BrokerWindow = Window & { [TELEMETRY_BROKER_PROPERTY_NAME]?: TelemetryBrokerInterface };

/** The nearest window that has a broker, from this one outwards. Throws where one of them is of another origin. */
export function findWindowWithTelemetryBroker(start: BrokerWindow = window): BrokerWindow | undefined {
  if (start[TELEMETRY_BROKER_PROPERTY_NAME]) return start;
  return start === start.parent ? undefined : findWindowWithTelemetryBroker(start.parent);
}
