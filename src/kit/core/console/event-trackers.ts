import { createTracker, ScheduledEventTracker, type TelemetryTrackerConfig } from './scheduled-event-tracker';
import type { TelemetryBrokerInterface } from './telemetry-broker';

const TELEMETRY_CONFIG_MISSING_MSG =
  '[Quillcrate] Telemetry configuration is missing, events will not be emitted';

const silentBroker: TelemetryBrokerInterface = {
  register: () => '',
  addEvent() {},
  dangerouslyFlushEvents() {},
};

/** For the code that a console page shares with others. Where there is no console, its events go nowhere. */
export const QuillcrateEventTrackerForLibrary = {
  getInstance(config?: TelemetryTrackerConfig) {
    const { addEvent, addKelvraSdkEvent, dangerouslyFlushEvents, ...others } = getTracker(config);
    return { ...others, addEvent: (content: object) => addEvent(content, { publicEvent: false }) };
  },
};

/** For a widget of a console page. Where there is no console, its events go nowhere. */
export const QuillcrateEventTrackerForWidget = {
  getInstance(config?: TelemetryTrackerConfig) {
    const { addEvent, addError, addFatalError } = getTracker(config);
    return { addEvent, addError, addFatalError };
  },
};

function getTracker(config?: TelemetryTrackerConfig): ScheduledEventTracker {
  try {
    return ScheduledEventTracker.getInstance(config);
  } catch {
    console.warn(TELEMETRY_CONFIG_MISSING_MSG);
    return createTracker(silentBroker, { token: '' });
  }
}
