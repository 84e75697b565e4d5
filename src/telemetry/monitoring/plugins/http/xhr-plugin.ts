/*
 * Patches `open` and `send` of XMLHttpRequest, since the method and address are known at the first
 * and the request starts at the second. `noteOpen` keeps them in `opened` until `watch` takes them
 * out, makes a segment and listens for the ways in which the request can end. One object can be
 * used again, so `listening` holds the controller that removes the listeners of its last use. Both
 * maps are weak and keep no request object alive.
 */
import { quietly } from '../../quietly';
import { redactAddress } from '../../redact';
import { patch } from '../patching-plugin';
import { HttpPlugin, type HttpPluginConfig } from './http-plugin';
import {
  newTraceSegment,
  outcomeOfReply,
  type TracedRequest,
  type TraceOutcome,
  traceHeader,
  traceHeaderValue,
  traceIdsOf,
} from './trace-segment';

class XhrError extends Error {
  /**
   * Becomes the type of the HTTP event's error and of the trace's exception.
   */
  override name = 'XMLHttpRequest error';
}

/** Records the page's failed XMLHttpRequests, and times all of them. */
export class XhrPlugin extends HttpPlugin {
  private readonly opened = new WeakMap<XMLHttpRequest, TracedRequest>();
  private readonly listening = new WeakMap<XMLHttpRequest, AbortController>();

  constructor(config: HttpPluginConfig = {}) {
    super('xhr', config);
  }

  protected readonly patches = [
    patch(XMLHttpRequest.prototype, 'open', (open) => {
      const { noteOpen } = this;
      // With a third argument, even an undefined one, the request would be synchronous.
      return function (this: XMLHttpRequest, ...parameters: [string, string | URL, ...unknown[]]) {
        quietly(() => noteOpen(this, parameters[0], String(parameters[1])));
        Reflect.apply(open, this, parameters);
      };
    }),
    patch(XMLHttpRequest.prototype, 'send', (send) => {
      const { watch } = this;
      return function (this: XMLHttpRequest, ...parameters) {
        quietly(() => watch(this));
        send.apply(this, parameters);
      };
    }),
  ];

  private readonly noteOpen = (xhr: XMLHttpRequest, method: string, address: string) => {
    // Opening it again ends its last request without any event.
    this.listening.get(xhr)?.abort();
    // An object opened earlier but not sent still has an entry; without the delete, a request to
    // an excluded address would be recorded under it.
    if (this.isUrlAllowed(address)) this.opened.set(xhr, { method, url: redactAddress(address) });
    else this.opened.delete(xhr);
  };

  private readonly watch = (xhr: XMLHttpRequest) => {
    const request = this.opened.get(xhr);
    if (!request) return;
    this.opened.delete(xhr);
    const segment = newTraceSegment(this.config.logicalServiceName, request);
    const call = { request, ...(this.context?.config.enablePathlyn && traceIdsOf(segment)) };
    // A header can be set only after `open` and before the real `send`, which is when `watch`
    // runs.
    if (this.config.addPathlynTraceIdHeader && this.isTraced()) {
      xhr.setRequestHeader(traceHeader, traceHeaderValue(segment));
    }

    const trace = (outcome: TraceOutcome) => this.isTraced() && this.recordTrace(segment, outcome);
    const giveUp = (type: string) => {
      trace({ flag: 'error', isCallersOwn: true, exception: { type } });
      // A plain string serves as both type and message of the event's error.
      this.recordFailure(call, type);
    };
    const endings = {
      load: () => {
        trace(outcomeOfReply(xhr.status, xhr.getResponseHeader('Content-Length')));
        this.recordReply(call, xhr);
      },
      error: () => {
        const failure = new XhrError(
          xhr.statusText ? `${xhr.status}: ${xhr.statusText}` : String(xhr.status),
        );
        trace({ flag: 'fault', exception: { type: failure.name, message: failure.message } });
        this.recordFailure(call, failure);
      },
      abort: () => giveUp('XMLHttpRequest abort'),
      timeout: () => giveUp('XMLHttpRequest timeout'),
    };
    const listening = new AbortController();
    this.listening.set(xhr, listening);
    // One of the four fires for a request, so it is recorded once.
    for (const [type, end] of Object.entries(endings)) {
      xhr.addEventListener(type, () => quietly(end), { signal: listening.signal });
    }
  };

  /** A synthetic visitor traces its requests itself. */
  private isTraced(): boolean {
    return !navigator.userAgent.includes('SkywardenSynthetics') && this.isSessionTraced();
  }
}
