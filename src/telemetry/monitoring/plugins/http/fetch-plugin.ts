/*
 * Wraps `window.fetch` so that a call to an allowed address is described before it is sent and
 * recorded when it settles. `begin` makes the event's data and, in a traced session, a segment;
 * both travel in one `WatchedFetch` to `endWithReply` or `endWithFailure`. Recording runs inside
 * `quietly`, apart from the call, so the caller gets the same reply or failure as without the
 * plugin. `record` serves requests that have already failed, which give an event but no trace.
 */
import { quietly } from '../../quietly';
import { redactAddress, redactText } from '../../redact';
import { patch } from '../patching-plugin';
import { describeCall, type FailedRequest } from './failed-request';
import { type HttpCall, HttpPlugin, type HttpPluginConfig } from './http-plugin';
import {
  newTraceSegment,
  outcomeOfReply,
  readTraceHeader,
  type TraceSegment,
  traceHeader,
  traceHeaderValue,
  traceIdsOf,
} from './trace-segment';

interface WatchedFetch {
  call: HttpCall;
  segment?: TraceSegment;
  /** The caller's options with the trace header, where it is to be sent. */
  tracedOptions?: RequestInit;
}

/** Records the page's failed fetches, and times all of them. */
export class FetchPlugin extends HttpPlugin {
  constructor(config: HttpPluginConfig = {}) {
    super('fetch', config);
  }

  protected readonly patches = [
    patch(window, 'fetch', (fetch) => {
      const { watch } = this;
      return function (this: unknown, ...parameters) {
        // Keeps the caller's `this`, so a call on a wrong object fails as the platform's own does.
        return watch(fetch.bind(this), parameters);
      };
    }),
  ];

  override record({ method, address, reply, failure }: FailedRequest) {
    if (!this.isUrlAllowed(address)) return;
    const call = { request: { method, url: redactAddress(address) } };
    quietly(() => (reply ? this.recordReply(call, reply) : this.recordFailure(call, failure)));
  }

  private readonly watch = (send: typeof fetch, parameters: Parameters<typeof fetch>) => {
    const watched = quietly(() => this.begin(...parameters));
    // Nothing to watch: the address is excluded, or describing the call went wrong.
    if (!watched) return send(...parameters);
    const sent = watched.tracedOptions ? send(parameters[0], watched.tracedOptions) : send(...parameters);
    // One chain: a rejection is unhandled exactly when the caller leaves it so.
    return sent.then(
      (reply) => {
        quietly(() => this.endWithReply(watched, reply));
        return reply;
      },
      (failure) => {
        quietly(() => this.endWithFailure(watched, failure));
        throw failure;
      },
    );
  };

  private begin(input: RequestInfo | URL, options?: RequestInit): WatchedFetch | undefined {
    const { method, address } = describeCall(input, options);
    if (!this.isUrlAllowed(address)) return undefined;
    const request = { method, url: redactAddress(address) };

    const given = input instanceof Request ? input : undefined;
    const foreignTrace = given && readTraceHeader(given.headers.get(traceHeader));
    // Without a segment no trace is recorded. The event still takes the ids of a trace begun
    // elsewhere, where there is one.
    if (foreignTrace || !this.isSessionTraced()) return { call: { request, ...foreignTrace } };
    const segment = newTraceSegment(this.config.logicalServiceName, request);
    const call = { request, ...traceIdsOf(segment) };
    if (!this.config.addPathlynTraceIdHeader) return { call, segment };

    // A copy: the caller may use its headers for the next request too.
    const headers = new Headers(options?.headers ?? given?.headers);
    // Headers in the options replace those of a `Request` as a whole, which is why its own were
    // copied first.
    headers.set(traceHeader, traceHeaderValue(segment));
    return { call, segment, tracedOptions: { ...options, headers } };
  }

  private endWithReply({ call, segment }: WatchedFetch, reply: Response) {
    if (segment) this.recordTrace(segment, outcomeOfReply(reply.status, reply.headers.get('Content-Length')));
    this.recordReply(call, reply);
  }

  private endWithFailure({ call, segment }: WatchedFetch, failure: unknown) {
    // Conversion to text can throw, as for an object without a prototype. That happens before
    // either record, so such a failure leaves no trace and no event.
    const exception =
      failure instanceof Error
        ? { type: failure.name, message: redactText(failure.message) }
        : { type: redactText(String(failure)) };
    if (segment) this.recordTrace(segment, { flag: 'fault', exception });
    this.recordFailure(call, failure);
  }
}
