/*
 * Keeps the current page with its attributes and turns each change of page id into a page view
 * event. A change soon after a click or key also starts the VirtualPageLoadTimer, which later asks
 * for the page through a callback and records the navigation itself. SessionManager may first hand
 * in the page of an earlier load, and it reads the current one back whenever it renews the
 * session.
 */
import { eventTypes, type RecordEvent } from '../events/rum-event';
import { redactAddress } from '../redact';
import type { Attributes, RumConfig } from '../rum-config';
import { areCookiesInUse } from './rum-cookies';
import { VirtualPageLoadTimer } from './virtual-page-load-timer';

export interface RumPage {
  pageId: string;
  parentPageId?: string;
  /** How many pages came before it. */
  interaction: number;
  referrer: string;
  referrerDomain: string;
  /** Milliseconds since the epoch. */
  start: number;
}

interface DescribedPageView {
  pageId: string;
  pageTags?: string[];
  pageAttributes?: Attributes;
}

export type PageView = string | DescribedPageView;

/** A page that comes so soon after a click or a key was opened by it. */
const longestReaction = 1000;

/** Knows the page on screen, and records every change to another. */
export class PageManager {
  private page?: RumPage;
  private attributes: object = {};
  /** The page is that of an earlier load, from the session's cookie. */
  private isResumed = false;
  /** The way from page to page is told only where cookies are allowed. */
  private recordsInteractions = false;
  private readonly timer: VirtualPageLoadTimer;

  constructor(
    private readonly config: RumConfig,
    private readonly record: RecordEvent,
  ) {
    // The timer gets a function, not the page, because the page is replaced with every change.
    this.timer = new VirtualPageLoadTimer(config, () => this.page, record);
    this.timer.enable();
  }

  getPage(): RumPage | undefined {
    return this.page;
  }

  getAttributes(): object {
    return this.attributes;
  }

  /**
   * Has to come before the first page view of this load, which is then compared with the stored
   * page.
   */
  resumeSession(page: RumPage | undefined) {
    this.recordsInteractions = true;
    if (!page) return;
    this.page = page;
    this.isResumed = true;
  }

  recordPageView(pageView: PageView) {
    const view = typeof pageView === 'string' ? { pageId: pageView } : pageView;
    // Once set this stays set, even if cookies are disallowed later.
    if (areCookiesInUse(this.config)) this.recordsInteractions = true;
    const parent = this.page;
    if (parent?.pageId === view.pageId) {
      // A resumed page brings no attributes with it, as the cookie holds only the page. They are
      // filled in here, without a second event for the same page.
      if (this.isResumed) this.setAttributes(parent, view);
      return;
    }

    const now = Date.now();
    const { latestInteractionTime } = this.timer;
    // A gap of 1000 ms still counts, 1001 doesn't. Before any interaction the time is 0, which
    // lies far too long ago. After a resumed page the change came with a new load, so there is
    // nothing to time.
    const isRouteChange = parent && !this.isResumed && now - latestInteractionTime <= longestReaction;
    if (isRouteChange) this.timer.startTiming();
    // Cleared only now, since the decision above depends on it.
    this.isResumed = false;
    this.page = {
      pageId: view.pageId,
      parentPageId: parent?.pageId,
      interaction: parent ? parent.interaction + 1 : 0,
      referrer: redactAddress(document.referrer),
      referrerDomain: domainOf(document.referrer),
      start: isRouteChange ? latestInteractionTime : now,
    };
    // Page and attributes are in place before the event is recorded, because recording stores the
    // current page with the session and stamps the event with the attributes.
    this.setAttributes(this.page, view);
    this.record(eventTypes.pageView, {
      version: '1.0.0',
      pageId: view.pageId,
      ...(this.recordsInteractions && describeInteraction(this.page, parent)),
    });
  }

  private setAttributes({ pageId, interaction, parentPageId }: RumPage, view: DescribedPageView) {
    // The caller's attributes come first, so they can't replace title or pageId.
    this.attributes = {
      ...view.pageAttributes,
      title: document.title,
      pageId,
      ...(this.recordsInteractions && { interaction, ...(parentPageId !== undefined && { parentPageId }) }),
      ...(view.pageTags && { pageTags: view.pageTags }),
    };
  }
}

function describeInteraction(
  { pageId, interaction, start, referrer, referrerDomain }: RumPage,
  parent?: RumPage,
) {
  // A second page 'users' after 'assets' gets the id 'users-1' and the parent id 'assets-0'.
  return {
    interaction,
    pageInteractionId: `${pageId}-${interaction}`,
    ...(parent && {
      parentPageInteractionId: `${parent.pageId}-${parent.interaction}`,
      timeOnParentPage: start - parent.start,
    }),
    referrer,
    referrerDomain,
  };
}

function domainOf(referrer: string): string {
  // An empty referrer isn't a valid URL, so it ends in the catch and gives an empty domain.
  try {
    return new URL(referrer).hostname;
  } catch {
    return referrer === 'localhost' ? referrer : '';
  }
}
