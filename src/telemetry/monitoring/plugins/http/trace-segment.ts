/*
 * Builds the trace record of one request, and writes and reads the header value that carries a
 * trace to another service. `newTraceSegment` comes first, and its ids can go into the header and
 * the HTTP event at once; `endTraceSegment` later returns a finished copy with the outcome and
 * leaves the first object as it was. A segment holds one subsegment, which describes the request
 * itself.
 */
import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';
import { buildSettings } from '#src/model/build-settings';

export const traceHeader = 'X-Orvanta-Trace-Id';

export interface TracedRequest {
  method: string;
  url: string;
}

/** How a request ended, for the segment and for its one subsegment. */
export interface TraceOutcome {
  flag?: 'throttle' | 'error' | 'fault';
  /** The caller gave up, which says nothing about the service. */
  isCallersOwn?: boolean;
  response?: { status: number; content_length?: number };
  exception?: { type: string; message?: string };
}

export type TraceSegment = ReturnType<typeof newTraceSegment>;

/** Begins now. Times are in seconds, with a fraction. */
export function newTraceSegment(name: string, request: TracedRequest) {
  const startTime = Date.now() / 1000;
  return {
    version: '1.0.0',
    name,
    origin: 'Kelvra::RUM::AppMonitor',
    id: newSegmentId(),
    start_time: startTime,
    trace_id: newTraceId(),
    subsegments: [newTraceSubsegment(request, startTime)] as const,
    in_progress: false,
  };
}

/** The details of the event: the segment as it ends now. */
export function endTraceSegment(
  segment: TraceSegment,
  { flag, isCallersOwn, response, exception }: TraceOutcome,
) {
  const [subsegment] = segment.subsegments;
  const end_time = Date.now() / 1000;
  // Undefined spreads to nothing, so an outcome without a flag adds no key; 'error' becomes `{
  // error: true }`.
  const flags = flag && { [flag]: true };
  const http = { ...subsegment.http, response };
  const cause = exception && { exceptions: [exception] };
  return {
    ...segment,
    end_time,
    ...(!isCallersOwn && flags),
    subsegments: [{ ...subsegment, end_time, ...flags, http, cause }],
  };
}

export function outcomeOfReply(status: number, contentLength: string | null): TraceOutcome {
  // An empty text parses to NaN, so a missing length is left undefined and not reported as 0.
  const length = Number.parseInt(contentLength ?? '', 10);
  return {
    flag: flagOf(status),
    response: { status, content_length: Number.isNaN(length) ? undefined : length },
  };
}

/** What an HTTP event says of its trace. */
export function traceIdsOf({ trace_id, subsegments: [{ id }] }: TraceSegment) {
  return { trace_id, segment_id: id };
}

export function traceHeaderValue({ trace_id, subsegments: [{ id }] }: TraceSegment): string {
  return `Root=${trace_id};Parent=${id};Sampled=1`;
}

/** The trace that somebody else has begun. */
export function readTraceHeader(value: string | null) {
  // 'Root=A;Parent=B;Sampled=1' gives A and B. The parts are read by position, so their order
  // counts.
  const parts = value?.split(';');
  if (parts?.length !== 3) return undefined;
  return { trace_id: parts[0]?.split('Root=')[1], segment_id: parts[1]?.split('Parent=')[1] };
}

function newTraceSubsegment(request: TracedRequest, startTime: number) {
  const name = hostNameOf(request.url);
  return {
    id: newSegmentId(),
    name,
    start_time: startTime,
    in_progress: false,
    namespace: name.endsWith(buildSettings.monitoring.serviceDomain) ? 'kelvra' : 'remote',
    http: { request: { ...request, traced: true } },
  };
}

function flagOf(status: number): TraceOutcome['flag'] {
  // Comes before the 4xx test, which would take 429 as well.
  if (status === 429) return 'throttle';
  if (status >= 400 && status <= 499) return 'error';
  return status >= 500 && status <= 599 ? 'fault' : undefined;
}

function hostNameOf(address: string): string {
  try {
    // A relative address such as '/a' gets the page's own host.
    return new URL(address, location.href).hostname;
  } catch {
    return location.hostname;
  }
}

function newSegmentId(): string {
  // Eight bytes make 16 hex digits.
  return bytesToHex(randomBytes(8));
}

function newTraceId(): string {
  // Second 1700000000 is hex 6553f100, so an id reads '1-6553f100-' and then 24 hex digits from 12
  // random bytes.
  return `1-${Math.floor(Date.now() / 1000).toString(16)}-${bytesToHex(randomBytes(12))}`;
}
