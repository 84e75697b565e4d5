/*
 * Measures how long a route change takes by watching clicks and keys, wrapped XMLHttpRequest and
 * fetch calls, and changes to the document. Interactions and requests are noted all the time, but
 * a measurement runs only after PageManager calls startTiming. From then on a periodic check
 * records a navigation event once no request is open, while a timeout ends the attempt without
 * one.
 */
import { eventTypes, type RecordEvent } from '../events/rum-event';
import { PatchingPlugin, patch } from '../plugins/patching-plugin';
import type { RumConfig } from '../rum-config';

/** Times a change of page within the program: from the click until requests and document have come to rest. */
export class VirtualPageLoadTimer extends PatchingPlugin {
  /**
   * Stays 0 until the first click or key; PageManager compares it with the time of a page view.
   */
  latestInteractionTime = 0;
  private latestEndTime = 0;
  /**
   * Also holds requests sent before the timing started, since these often belong to the new page.
   */
  private readonly openRequests = new Set<XMLHttpRequest | Promise<Response>>();
  private periodicCheck?: ReturnType<typeof setInterval>;
  private giveUpTimer?: ReturnType<typeof setTimeout>;
  private readonly changes = new MutationObserver(() => this.restartCheck());

  constructor(
    private readonly config: RumConfig,
    private readonly getPage: () => { start: number } | undefined,
    private readonly recordEvent: RecordEvent,
  ) {
    super('virtual-page-load-timer');
    const noteInteraction = () => {
      this.latestInteractionTime = Date.now();
    };
    // While capturing: a control may keep its events to itself, or change the page before they have bubbled.
    for (const type of ['mousedown', 'keydown']) document.addEventListener(type, noteInteraction, true);
  }

  protected readonly patches = [
    patch(XMLHttpRequest.prototype, 'send', (send) => {
      const watch = (request: XMLHttpRequest) =>
        request.addEventListener('loadend', this.noteRequest(request), { once: true });
      // A plain function, because this must be the request on which the page called send.
      return function (this: XMLHttpRequest, ...parameters) {
        send.apply(this, parameters);
        // A synchronous request is over by now.
        if (this.readyState !== XMLHttpRequest.DONE) watch(this);
      };
    }),
    patch(window, 'fetch', (fetch) => {
      // The page gets the promise that finally returns, which settles like the original once the
      // end is noted.
      const watch = (reply: Promise<Response>) => reply.finally(this.noteRequest(reply));
      return function (this: unknown, ...parameters) {
        return watch(fetch.apply(this, parameters));
      };
    }),
  ];

  startTiming() {
    // A page change during a running measurement drops that one unrecorded.
    this.stopTiming();
    this.restartCheck();
    this.giveUpTimer = setTimeout(() => this.stopTiming(), this.config.routeChangeTimeout);
    // Only added and removed nodes count, not changed attributes or text.
    this.changes.observe(document, { childList: true, subtree: true });
  }

  /** Returns what is to be called at its end. */
  private noteRequest(request: XMLHttpRequest | Promise<Response>) {
    this.openRequests.add(request);
    return () => {
      this.openRequests.delete(request);
      this.latestEndTime = Date.now();
    };
  }

  private restartCheck() {
    // A change of the document counts as the latest end so far, and the quiet time starts over.
    this.latestEndTime = Date.now();
    clearInterval(this.periodicCheck);
    this.periodicCheck = setInterval(() => this.check(), this.config.routeChangeComplete);
  }

  private check() {
    const page = this.getPage();
    // The interval keeps running, so an open request only puts the decision off to a later check.
    if (!page || this.openRequests.size > 0) return;
    // Stopped before recording, so that one route change gives one event.
    this.stopTiming();
    this.recordEvent(eventTypes.navigation, {
      version: '1.0.0',
      initiatorType: 'route_change',
      navigationType: 'navigate',
      startTime: page.start,
      duration: this.latestEndTime - page.start,
    });
  }

  private stopTiming() {
    clearInterval(this.periodicCheck);
    clearTimeout(this.giveUpTimer);
    this.changes.disconnect();
  }
}
