/*
 * Answers questions about the session from one record that is parsed when the provider is created.
 * Parsing catches its own failures, so absent data shows up as an empty string or undefined,
 * depending on the getter. The multi-session flag alone can still be filled in later, from a
 * cookie.
 */
import { readCookie } from './cookies';
import { parseSessionData } from './parse-session-data';
import type { ConsoleSessionData } from './session-data';
import { consoleNames } from './settings';

const { multiSessionFlag, multiSessionCookie } = consoleNames;

/** Whose session of the console the page runs in. Outside of one there is none, and nothing fails. */
export class SessionDataProvider {
  private static instance?: SessionDataProvider;

  private readonly sessionData = parseSessionData();

  readonly getSessionId = this.getterOf('sessionId');
  readonly getVpc = this.getterOf('vpc');
  readonly getAccountAlias = this.getterOf('accountAlias');
  readonly getDisplayName = this.getterOf('displayName');
  readonly getSessionDifferentiator = this.getterOf('sessionDifferentiator');

  /** The page's only instance, which reads the session once. */
  static getInstance(): SessionDataProvider {
    SessionDataProvider.instance ??= new SessionDataProvider();
    return SessionDataProvider.instance;
  }

  async getSessionQRID(): Promise<string> {
    return this.sessionData.sessionQRID ?? '';
  }

  async getAccountId(): Promise<string> {
    return this.sessionData.accountId ?? '';
  }

  async getIdentityToken(): Promise<string> {
    return this.sessionData.identityToken ?? '';
  }

  async getInfrastructureRegion(): Promise<string> {
    return this.sessionData.infrastructureRegion ?? '';
  }

  async getSessionData(): Promise<ConsoleSessionData> {
    // Stores the cookie's answer in the shared record, so later calls no longer look at the
    // cookie. Callers get that record itself, not a copy.
    this.sessionData[multiSessionFlag] ??= isMultiSessionOptedIn();
    return this.sessionData;
  }

  async isMultiSessionEnabled(): Promise<boolean> {
    // Stores nothing: until the flag is set, each call reads the cookie again.
    return this.sessionData[multiSessionFlag] ?? isMultiSessionOptedIn();
  }

  private getterOf<Key extends keyof ConsoleSessionData>(key: Key) {
    // Gives undefined for a missing member, where the four methods above give an empty string.
    return async () => this.sessionData[key];
  }
}

function isMultiSessionOptedIn(): boolean {
  return readCookie(multiSessionCookie) === 'true';
}
