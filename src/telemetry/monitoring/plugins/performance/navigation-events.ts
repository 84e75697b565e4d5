const points = [
  'unloadEventStart',
  'redirectStart',
  'fetchStart',
  'domainLookupStart',
  'connectStart',
  'secureConnectionStart',
  'requestStart',
  'responseStart',
  'domInteractive',
  'domContentLoadedEventStart',
  'domComplete',
  'loadEventStart',
] as const;

/** From the platform's navigation entry, whose times count from the start of the navigation. */
export function toLevel2Event(entry: PerformanceNavigationTiming) {
  const { workerStart, transferSize, encodedBodySize } = entry;
  return {
    version: '1.0.0',
    initiatorType: entry.initiatorType,
    navigationType: entry.type,
    startTime: entry.startTime,
    duration: entry.duration,
    ...Object.fromEntries(points.map((point) => [point, entry[point]])),
    ...spansOf(entry),
    redirectCount: entry.redirectCount,
    nextHopProtocol: entry.nextHopProtocol,
    workerStart,
    workerTime: workerStart > 0 ? entry.fetchStart - workerStart : 0,
    transferSize,
    headerSize: transferSize - encodedBodySize,
    compressionRatio: encodedBodySize > 0 ? entry.decodedBodySize / encodedBodySize : 0,
    navigationTimingLevel: 2,
  };
}

/** From the older record, whose times count from the epoch, and are 0 for what didn't happen. */
export function toLevel1Event(timing: PerformanceTiming) {
  const sinceStart = (time: number) => (time > 0 ? time - timing.navigationStart : 0);
  return {
    version: '1.0.0',
    initiatorType: 'navigation',
    startTime: 0,
    duration: timing.loadEventEnd - timing.navigationStart,
    ...Object.fromEntries(points.map((point) => [point, sinceStart(timing[point])])),
    ...spansOf(timing),
    navigationTimingLevel: 1,
  };
}

function spansOf(times: PerformanceNavigationTiming | PerformanceTiming) {
  return {
    promptForUnload: times.unloadEventEnd - times.unloadEventStart,
    redirectTime: times.redirectEnd - times.redirectStart,
    dns: times.domainLookupEnd - times.domainLookupStart,
    connect: times.connectEnd - times.connectStart,
    tlsTime: times.secureConnectionStart > 0 ? times.connectEnd - times.secureConnectionStart : 0,
    timeToFirstByte: times.responseStart - times.requestStart,
    responseTime: times.responseStart > 0 ? times.responseEnd - times.responseStart : 0,
    domContentLoaded: times.domContentLoadedEventEnd - times.domContentLoadedEventStart,
    domProcessingTime: times.loadEventStart - times.responseEnd,
    loadEventTime: times.loadEventEnd - times.loadEventStart,
  };
}
