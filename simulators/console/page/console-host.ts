import { consoleNames } from '#src/kit/core/console/settings';
import {
  TELEMETRY_BROKER_PROPERTY_NAME,
  type TelemetryBrokerInterface,
} from '#src/kit/core/console/telemetry-broker';
import { createSharedState } from '#src/shared/shared-state';

/** Something that the code on the console's pages has told it. */
export interface ConsoleReport {
  /** Counted from 1. */
  number: number;
  to: 'Broker' | 'Metrics function' | 'Client log' | 'Events';
  name: string;
  content: unknown;
}

/** Puts into a window what the console offers to its own page and to those in frames, and lists what it is told. */
export function hostConsole(host: Window) {
  const reports = createSharedState<readonly ConsoleReport[]>([]);
  const keep = (to: ConsoleReport['to'], name: string, content: unknown) =>
    reports.set([...reports.get(), { number: reports.get().length + 1, to, name, content }]);

  let tenants = 0;
  const broker: TelemetryBrokerInterface = {
    register(registration) {
      keep('Broker', 'register', registration);
      tenants += 1;
      return `tenant-${tenants}`;
    },
    addEvent: (envelope) => keep('Broker', envelope.event.type, envelope),
    dangerouslyFlushEvents: () => keep('Broker', 'flush', undefined),
  };
  const withEvents = () => ({ trigger: (name: string) => keep('Events', name, undefined) });
  const offers = {
    [TELEMETRY_BROKER_PROPERTY_NAME]: broker,
    vistrel: (command: string, ...content: unknown[]) => keep('Metrics function', command, content),
    KELVRAC: {
      Murrel: { log: (name: string, ...content: unknown[]) => keep('Client log', name, content) },
      [consoleNames.eventWrapper]: withEvents,
    },
  };
  Object.assign(host, offers);
  return {
    ...reports,
    leave() {
      for (const name of Object.keys(offers)) Reflect.deleteProperty(host, name);
    },
  };
}
