/*
 * Decides which session and user an event belongs to, and holds the attributes sent along. The
 * constructor takes up user and session from cookies where these are in use; otherwise getSession
 * starts a session on first demand and draws whether it is recorded. Every counted event moves the
 * expiry on and, with cookies, writes the state back for the next load. The page travels inside
 * the session, fetched from PageManager at each renewal.
 */
import { flag, number, recordOf, text } from '#src/shared/shapes';
import { createUuid } from '#src/shared/uuid';
import { eventTypes } from '../events/rum-event';
import type { Attributes, RumConfig } from '../rum-config';
import { collectDeviceAttributes } from './device-attributes';
import type { PageManager, RumPage } from './page-manager';
import { areCookiesInUse, readRumCookie, writeRumCookie } from './rum-cookies';

export interface RumSession {
  sessionId: string;
  /** The session is among the sampled ones. */
  record: boolean;
  /** Recorded or not. */
  eventCount: number;
  page?: RumPage;
}

/**
 * Marks a session that hasn't started, and a user who isn't told apart.
 */
const nilUuid = '00000000-0000-0000-0000-000000000000';
const userCookie = 'zdr_u';

/** Knows whose events these are: the session, the user and the device. */
export class SessionManager {
  private session: RumSession;
  /** A session from the cookie has no expiry until it is renewed: the cookie itself would have expired. */
  private sessionExpiry?: Date;
  private readonly sessionCookie: string;
  private readonly userId: string;
  /**
   * Set once per load, so renewals within a load rewrite the user cookie with the same expiry.
   */
  private readonly userExpiry = new Date();
  private attributes: Attributes;

  constructor(
    appMonitor: { id: string },
    private readonly config: RumConfig,
    private readonly recordStart: (session: RumSession, type: string, details: object) => void,
    private readonly pageManager: PageManager,
  ) {
    const usesCookies = areCookiesInUse(config);
    // Device attributes are laid over the configured ones, so a configured 'domain' loses to the
    // real host name.
    this.attributes = { ...config.sessionAttributes, ...collectDeviceAttributes() };

    this.userExpiry.setDate(this.userExpiry.getDate() + config.userIdRetentionDays);
    const knownUserId = usesCookies && readRumCookie(userCookie);
    // A missing cookie reads as an empty string, which leads to a new id just as disabled cookies
    // do.
    this.userId = config.userIdRetentionDays > 0 ? knownUserId || createUuid() : nilUuid;
    this.storeUser();

    this.sessionCookie = config.cookieAttributes.unique ? `zdr_s_${appMonitor.id}` : 'zdr_s';
    // A damaged cookie decodes to undefined and is treated like none.
    const stored = usesCookies ? decodeSession(readRumCookie(this.sessionCookie)) : undefined;
    this.session = stored ?? { sessionId: nilUuid, record: false, eventCount: 0 };
    if (stored) pageManager.resumeSession(stored.page);
  }

  /** Starts a new one where there is none yet, or the last has expired. */
  getSession(): RumSession {
    // With 1800 seconds, an event 29 minutes after the last keeps the session, and one after
    // exactly 30 starts another.
    const hasExpired = this.sessionExpiry && Date.now() >= this.sessionExpiry.getTime();
    if (this.session.sessionId === nilUuid || hasExpired) {
      // Math.random stays below 1, so a rate of 1 records every session and a rate of 0 none.
      const record = Math.random() < this.config.sessionSampleRate;
      this.session = { sessionId: createUuid(), record, eventCount: 0 };
      // The new session and its expiry must be set before the start is recorded: a getSession call
      // during that would otherwise find the old state and start yet another.
      this.renewSession();
      this.recordStart(this.session, eventTypes.sessionStart, { version: '1.0.0' });
    }
    return this.session;
  }

  getUserId(): string {
    // Checked at each call, so the id is withheld as soon as cookies are disallowed.
    return areCookiesInUse(this.config) ? this.userId : nilUuid;
  }

  getAttributes(): Attributes {
    return this.attributes;
  }

  addSessionAttributes(attributes: Attributes) {
    // What is there already wins: with plant 'north' set, adding plant 'south' and shift 2 only
    // adds the shift.
    this.attributes = { ...attributes, ...this.attributes };
  }

  incrementSessionEventCount() {
    this.session.eventCount++;
    this.renewSession();
  }

  private renewSession() {
    // The expiry in memory is moved on even without cookies, as getSession depends on it.
    this.sessionExpiry = new Date(Date.now() + this.config.sessionLengthSeconds * 1000);
    this.session.page = this.pageManager.getPage();
    if (!areCookiesInUse(this.config)) return;
    this.storeUser();
    const encoded = encodeSession(this.session);
    writeRumCookie(this.sessionCookie, encoded, this.config.cookieAttributes, undefined, this.sessionExpiry);
  }

  private storeUser() {
    if (!areCookiesInUse(this.config) || this.config.userIdRetentionDays <= 0) return;
    writeRumCookie(userCookie, this.userId, this.config.cookieAttributes, undefined, this.userExpiry);
  }
}

const pageShape = recordOf({ pageId: text, interaction: number, start: number }, [
  'pageId',
  'interaction',
  'start',
]);
/**
 * The page isn't required, because JSON leaves it out while it is undefined.
 */
const sessionShape = recordOf({ sessionId: text, record: flag, eventCount: number, page: pageShape }, [
  'sessionId',
  'record',
  'eventCount',
]);

// Not with `shared/bytes.ts`, which would become a download that the client shares with the phone's screens.
function encodeSession(session: RumSession): string {
  // btoa takes only characters up to code 255, so the text becomes UTF-8 bytes first; a page id
  // such as '泵' would make it throw.
  return btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(session))));
}

function decodeSession(cookie: string): RumSession | undefined {
  try {
    // Undoes the encoding step by step. atob and JSON.parse throw on malformed input, which the
    // catch turns into undefined.
    const bytes = Uint8Array.from(atob(cookie), (character) => character.charCodeAt(0));
    return sessionShape(JSON.parse(new TextDecoder().decode(bytes))) as RumSession | undefined;
  } catch {
    return undefined;
  }
}
