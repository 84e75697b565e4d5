/*
 * Takes in page views and other events, and lets the sender draw them off in batches. An event
 * passes the switch and the page filter, gets its session, is counted, told to the bus and stored
 * as JSON text. The page and session managers record through callbacks into the same list. Batches
 * start with the oldest event, which is also the one to give way when the list is full.
 */
import { createUuid } from '#src/shared/uuid';
import { isIncluded } from '../is-included';
import { quietly } from '../quietly';
import type { Attributes, RumConfig } from '../rum-config';
import { PageManager, type PageView } from '../session/page-manager';
import { type RumSession, SessionManager } from '../session/session-manager';
import { EventBus } from './event-bus';
import type { RecordEvent, RumEvent } from './rum-event';

export interface AppMonitorDetails {
  id: string;
  version: string;
}

/** The one door for events: decides which are kept, stamps them, and holds the newest until they are sent. */
export class EventCache {
  private enabled = true;
  private readonly events: RumEvent[] = [];
  private readonly pageManager: PageManager;
  private readonly sessionManager: SessionManager;

  constructor(
    private readonly appMonitor: AppMonitorDetails,
    private readonly config: RumConfig,
    private readonly eventBus = new EventBus(),
  ) {
    // The page manager comes first because the session manager needs it. The callbacks are arrow
    // fields, which are set before this body runs and keep their `this`.
    this.pageManager = new PageManager(config, this.recordEvent);
    this.sessionManager = new SessionManager(
      appMonitor,
      config,
      this.recordSessionInitEvent,
      this.pageManager,
    );
  }

  enable() {
    this.enabled = true;
  }

  disable() {
    this.enabled = false;
  }

  readonly recordPageView = (pageView: PageView) => {
    // The switch isn't asked here, so the page manager hears of a page even while the cache is
    // disabled. `recordEvent`, which it was given, does ask.
    if (this.isCurrentUrlAllowed()) quietly(() => this.pageManager.recordPageView(pageView));
  };

  readonly recordEvent: RecordEvent = (type, details) => {
    if (!this.enabled || !this.isCurrentUrlAllowed()) return;
    quietly(() => this.countAndCache(this.sessionManager.getSession(), type, details));
  };

  /** None on a page where nothing may be recorded. */
  readonly getSession = (): RumSession | undefined =>
    this.isCurrentUrlAllowed() ? this.sessionManager.getSession() : undefined;

  hasEvents(): boolean {
    return this.events.length > 0;
  }

  /** The oldest events leave the cache for good: as many as fit into so many bytes of JSON, but at least one. */
  getEventBatch(byteLimit = Number.POSITIVE_INFINITY): RumEvent[] {
    const encoder = new TextEncoder();
    let count = 0;
    let bytes = 0;
    for (const event of this.events.slice(0, this.config.batchLimit)) {
      // Measures bytes, not characters, and the event in its cached form, whose inner JSON texts
      // are quoted once more.
      bytes += encoder.encode(JSON.stringify(event)).length;
      // With a limit of 64,000, three events of 30,000 bytes give a batch of two. A first event of
      // 70,000 goes alone; otherwise it would block the cache for good.
      if (count > 0 && bytes > byteLimit) break;
      count++;
    }
    return this.events.splice(0, count);
  }

  getAppMonitorDetails(): AppMonitorDetails {
    return this.appMonitor;
  }

  getUserDetails() {
    return { userId: this.sessionManager.getUserId(), sessionId: this.sessionManager.getSession().sessionId };
  }

  addSessionAttributes(attributes: Attributes) {
    this.sessionManager.addSessionAttributes(attributes);
  }

  private isCurrentUrlAllowed(): boolean {
    return isIncluded(location.href, this.config.pagesToInclude, this.config.pagesToExclude);
  }

  /**
   * Is handed the session, and so needn't ask the manager, which is just starting it. The page
   * filter isn't applied here.
   */
  private readonly recordSessionInitEvent = (session: RumSession, type: string, details: object) => {
    if (this.enabled) this.countAndCache(session, type, details);
  };

  private countAndCache(session: RumSession, type: string, details: object) {
    // Counts before it decides, so events that are then dropped count as well.
    this.sessionManager.incrementSessionEventCount();
    const { sessionEventLimit, eventCacheSize, client } = this.config;
    // With a limit of 10, an event that brings the count to 11 is dropped; 0 means no limit.
    if (!session.record || (sessionEventLimit > 0 && session.eventCount > sessionEventLimit)) return;

    const metadata = {
      ...this.sessionManager.getAttributes(),
      ...this.pageManager.getAttributes(),
      version: '1.0.0',
      'kelvra:client': client,
      'kelvra:clientVersion': '1.15.0',
    };
    const stamp = { id: createUuid(), timestamp: new Date(), type };
    // Subscribers are told before the event is stored, so whatever they record in turn stands
    // ahead of it in the cache.
    this.eventBus.dispatch('event', { ...stamp, metadata, details });
    // Turned into text at once, so that later changes to the objects don't reach the stored event.
    this.events.push({ ...stamp, metadata: JSON.stringify(metadata), details: JSON.stringify(details) });
    if (this.events.length > eventCacheSize) this.events.shift();
  }
}
