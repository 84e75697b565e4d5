import { buildSettings } from '#src/model/build-settings';
import { eventTypes } from '../../events/rum-event';
import { isIncluded } from '../../is-included';
import { credentialServicePatterns } from '../../service-addresses';
import { buildJsErrorEvent } from '../js-error-event';
import { PatchingPlugin } from '../patching-plugin';
import { endTraceSegment, type TracedRequest, type TraceOutcome, type TraceSegment } from './trace-segment';

export interface HttpPluginConfig {
  /** The name of every trace segment. */
  logicalServiceName?: string;
  urlsToInclude?: RegExp[];
  urlsToExclude?: RegExp[];
  stackTraceLength?: number;
  /** By default only failed requests give an HTTP event. */
  recordAllRequests?: boolean;
  /** Lets the other side join the trace. Another origin must allow the header. */
  addPathlynTraceIdHeader?: boolean;
}

/** What the HTTP event knows before the request has ended. */
export interface HttpCall {
  request: TracedRequest;
  trace_id?: string;
  segment_id?: string;
}

/** What the plugins for fetch and for XMLHttpRequest have in common: what is watched, and what is recorded. */
export abstract class HttpPlugin extends PatchingPlugin {
  protected readonly config: Required<HttpPluginConfig>;

  constructor(shortId: string, config: HttpPluginConfig) {
    super(shortId);
    this.config = {
      logicalServiceName: buildSettings.monitoring.logicalServiceName,
      urlsToInclude: [/.*/],
      urlsToExclude: credentialServicePatterns(),
      stackTraceLength: 200,
      recordAllRequests: false,
      addPathlynTraceIdHeader: false,
      ...config,
    };
  }

  protected isUrlAllowed(address: string): boolean {
    return isIncluded(address, this.config.urlsToInclude, this.config.urlsToExclude);
  }

  protected isSessionTraced(): boolean {
    return Boolean(this.context?.config.enablePathlyn && this.context.getSession()?.record);
  }

  protected recordTrace(segment: TraceSegment, outcome: TraceOutcome) {
    this.context?.record(eventTypes.trace, endTraceSegment(segment, outcome));
  }

  protected recordReply(call: HttpCall, { status, statusText }: Pick<Response, 'status' | 'statusText'>) {
    if (status >= 200 && status <= 299 && !this.config.recordAllRequests) return;
    this.context?.record(eventTypes.http, { version: '1.0.0', ...call, response: { status, statusText } });
  }

  protected recordFailure(call: HttpCall, failure: unknown) {
    const error = buildJsErrorEvent({ type: 'error', error: failure }, this.config.stackTraceLength);
    this.context?.record(eventTypes.http, { version: '1.0.0', ...call, error });
  }
}
