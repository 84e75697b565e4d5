import {
  type CLSMetricWithAttribution,
  type FIDMetricWithAttribution,
  type LCPMetricWithAttribution,
  onCLS,
  onFID,
  onLCP,
} from 'web-vitals/attribution';
import { eventTypes, type RumEvent } from '../../events/rum-event';
import { redactAddress } from '../../redact';
import { RumPlugin } from '../rum-plugin';
import { type ResourceEvent, resourceKey } from './resource-event';

/** Records the largest paint, the delay of the first input and the shifts of the layout, each when it is final. */
export class WebVitalsPlugin extends RumPlugin {
  /** By resource key. Any of the images may turn out to be the largest paint. */
  private readonly imageEventIds = new Map<string, string>();
  private navigationEventId?: string;

  constructor() {
    super('web-vitals');
  }

  // The measuring can't be stopped. A disabled client drops what it reports.
  enable() {}
  disable() {}

  protected override onload() {
    if (PerformanceObserver.supportedEntryTypes.includes('largest-contentful-paint')) {
      this.context?.eventBus.subscribe('event', this.rememberEvent);
    }
    onLCP(this.recordLargestPaint);
    onFID(this.recordFirstInput);
    onCLS(this.recordLayoutShift);
  }

  private readonly rememberEvent = ({ id, type, details }: RumEvent<object>) => {
    if (type === eventTypes.navigation) this.navigationEventId = id;
    if (type !== eventTypes.resource) return;
    const resource = details as ResourceEvent;
    if (resource.fileType === 'image') this.imageEventIds.set(resourceKey(resource), id);
  };

  private readonly recordLargestPaint = ({ value, attribution }: LCPMetricWithAttribution) => {
    const { element, url, lcpResourceEntry } = attribution;
    const { timeToFirstByte, resourceLoadDelay, resourceLoadTime, elementRenderDelay } = attribution;
    this.recordVital(eventTypes.largestContentfulPaint, value, {
      element,
      url: url && redactAddress(url),
      timeToFirstByte,
      resourceLoadDelay,
      resourceLoadTime,
      elementRenderDelay,
      lcpResourceEntry: lcpResourceEntry && this.imageEventIds.get(resourceKey(lcpResourceEntry)),
      navigationEntry: this.navigationEventId,
    });
    this.context?.eventBus.unsubscribe('event', this.rememberEvent);
    this.imageEventIds.clear();
    this.navigationEventId = undefined;
  };

  private readonly recordFirstInput = ({ value, attribution }: FIDMetricWithAttribution) => {
    const { eventTarget, eventType, eventTime, loadState } = attribution;
    this.recordVital(eventTypes.firstInputDelay, value, { eventTarget, eventType, eventTime, loadState });
  };

  private readonly recordLayoutShift = ({ value, attribution }: CLSMetricWithAttribution) => {
    const { largestShiftTarget, largestShiftValue, largestShiftTime, loadState } = attribution;
    const shift = { largestShiftTarget, largestShiftValue, largestShiftTime, loadState };
    this.recordVital(eventTypes.cumulativeLayoutShift, value, shift);
  };

  private recordVital(type: string, value: number, attribution: object) {
    this.context?.record(type, { version: '1.0.0', value, attribution });
  }
}
