import { callScript } from './call-script';

/** An event for the metrics function of a console page that hosts the kit. */
export interface VistrelEvent {
  eventName?: string;
  eventDetail?: string | object;
  eventValue?: string | object;
  eventContext?: string;
  eventType?: string;
  /** In milliseconds. */
  timestamp?: number;
}

interface ClientLog {
  log?(name: string, value: number, detail?: string, unit?: string): void;
}

/** What a hosting console page offers. This program's own pages offer neither. */
interface HostWindow extends Window {
  KELVRAC?: { Murrel?: ClientLog };
  vistrel?: (command: string, event: object, ...details: unknown[]) => void;
}

/** Sends metrics to the hosting console's client log or, where it has none, to its metrics function. */
export class ConsoleLogSender {
  sendMetric(name: string, value: number, detail?: string) {
    if (!/^[\w-]+$/.test(name)) return console.error(`Invalid metric name: ${name}`);
    if (name.length > 1000) return console.error(`Metric name ${name} is too long`);
    if (detail && detail.length > 4000) {
      return console.error(`Detail for metric ${name} is too long: ${detail}`);
    }
    const clientLog = this.findKELVRAC(window)?.Murrel;
    if (clientLog?.log) return void callScript(() => clientLog.log?.(name, value, detail));
    new VistrelEventSender().sendMetric({
      eventName: name,
      eventDetail: detail,
      eventValue: String(value),
      timestamp: Date.now(),
    });
  }

  findKELVRAC(start: Window): HostWindow['KELVRAC'] {
    return findInFrames(start, ({ KELVRAC }) => (typeof KELVRAC === 'object' ? KELVRAC : undefined));
  }
}

const eventLimits = [
  ['eventName', 'name', 1000],
  ['eventDetail', 'detail', 4000],
  ['eventValue', 'value', 4000],
  ['eventContext', 'context', 4000],
  ['eventType', 'type', 50],
] as const;

export class VistrelEventSender {
  sendMetric(event: VistrelEvent) {
    const texts = {
      ...event,
      eventDetail: toText(event.eventDetail),
      eventValue: toText(event.eventValue),
    };
    for (const [field, name, limit] of eventLimits) {
      const text = texts[field];
      if (text && text.length > limit) {
        return console.error(`Event ${name} for metric is too long: ${text}`);
      }
    }
    const vistrel = this.findVistrel(window);
    callScript(() => vistrel?.('trackCustomEvent', { timestamp: Date.now(), ...texts }));
  }

  findVistrel(start: Window): HostWindow['vistrel'] {
    return findInFrames(start, ({ vistrel }) => (typeof vistrel === 'function' ? vistrel : undefined));
  }
}

function toText(value: string | object | undefined): string | undefined {
  return typeof value === 'object' ? JSON.stringify(value) : value;
}

/** Asks the window, then each one around it. */
export function findInFrames<Found>(start: Window, find: (window: HostWindow) => Found | undefined) {
  try {
    for (let current = start; ; current = current.parent) {
      const found = find(current);
      if (found || current === current.parent) return found;
    }
  } catch {
    // The next window out is of another origin.
    return undefined;
  }
}

/** Asks the window, then only the outermost one, which may be of another origin and tells nothing then. */
export function findOnOwnOrOuterPage<Found>(find: (window: HostWindow) => Found | undefined) {
  const own = find(window);
  if (own !== undefined) return own;
  try {
    return window.top ? find(window.top) : undefined;
  } catch {
    return undefined;
  }
}
