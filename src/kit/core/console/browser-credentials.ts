import { isRecord } from '#src/shared/is-record';
import { CookieObserver } from './cookie-observer';
import { DataParser } from './data-parser';
import {
  InvalidCredentialsError,
  RefreshCredentialError,
  type TerminalMetadata,
  TerminalRequestError,
} from './errors';
import { HttpClient, type HttpClientResponse } from './http-client';
import { ScheduledEventTracker } from './scheduled-event-tracker';

export interface QuillcrateCredentials {
  accessKeyId: string;
  secretAccessKey: string;
  sessionToken: string;
  expiration?: Date;
}

/** Credentials that end sooner are fetched anew: whoever gets them needs time to use them. */
const remainingTime = 5 * 60_000;

const refusals = new Map([
  [401, 'Unauthorized'],
  [403, 'InvalidCsrfTokenError'],
]);

/** The credentials in use. They are kept only in memory, and shared by the whole page. */
let cached: QuillcrateCredentials | undefined;

/** Also those of calls at the same time, and those that newer ones have replaced. */
const handedOut = new Set<QuillcrateCredentials>();

/** Hands out short-lived credentials of the console's user, until the user signs out. */
export class BrowserCredentials {
  private static instance?: BrowserCredentials;

  private isLoggedOut = false;
  private loggedOutMessage = 'User Logged Out';

  private readonly dataParser = DataParser.getInstance();
  private readonly eventTracker = ScheduledEventTracker.getInstance();
  private readonly credentialsConfig = this.dataParser.getCredentialsConfig();
  private readonly httpClient = new HttpClient();
  private readonly cookieObserver = new CookieObserver(this.dataParser.getLogoutDetectionCookieName());

  /** The page's only instance. Throws where there is no console, or a broken one. */
  static getInstance(): BrowserCredentials {
    BrowserCredentials.instance ??= new BrowserCredentials();
    return BrowserCredentials.instance;
  }

  constructor() {
    this.addLogoutListener(() => {
      this.isLoggedOut = true;
      // Whoever was given the credentials holds this same object.
      const emptied = { accessKeyId: '', secretAccessKey: '', sessionToken: '', expiration: new Date(0) };
      for (const credentials of handedOut) Object.assign(credentials, emptied);
      handedOut.clear();
    });
  }

  addLogoutListener(listener: () => void) {
    this.cookieObserver.addChangeListener(listener);
  }

  async getCredentials(): Promise<QuillcrateCredentials> {
    this.failAfterLogout();
    if (cached && Number(cached.expiration) > Date.now() + remainingTime) return cached;
    const response = await this.fetchCredentials();
    const isSuccess = response.finalHttpStatusCode >= 200 && response.finalHttpStatusCode <= 299;
    if (!isSuccess) throw this.explainRefusal(response);
    const credentials = this.validate(response.data);
    // While the request was under way the user may have signed out, and another may have signed in.
    this.failAfterLogout();
    cached = credentials;
    handedOut.add(credentials);
    return credentials;
  }

  validate(data: unknown): QuillcrateCredentials {
    const credentials = isRecord(data) ? data : {};
    const missing = ['accessKeyId', 'secretAccessKey', 'sessionToken'].find((name) => !credentials[name]);
    if (missing) throw new InvalidCredentialsError(`Invalid credentials, missing property: "${missing}"`);
    const { expiration } = credentials;
    return {
      ...(credentials as unknown as QuillcrateCredentials),
      expiration: expiration ? new Date(expiration as string) : undefined,
    };
  }

  private failAfterLogout() {
    // The next regular look may be seconds away.
    if (!this.isLoggedOut) this.cookieObserver.poll();
    if (this.isLoggedOut) throw new RefreshCredentialError(this.loggedOutMessage);
  }

  private async fetchCredentials(): Promise<HttpClientResponse> {
    const { browserCredsFullPath, csrfToken } = this.credentialsConfig;
    try {
      const response = await this.httpClient.call({
        url: browserCredsFullPath,
        method: 'POST',
        headers: { 'x-csrf-token': csrfToken },
        timeout: 5000,
        timeoutIncreasePerRetry: 5000,
      });
      this.emitClientResponseEvent(response);
      return response;
    } catch (error) {
      if (!(error instanceof TerminalRequestError)) throw error;
      this.emitClientErrorEvent(error);
      throw new RefreshCredentialError('Fail to request credentials', error);
    }
  }

  private explainRefusal({ finalHttpStatusCode: status, data }: HttpClientResponse) {
    const reason = refusals.get(status);
    if (!reason) return new RefreshCredentialError(readErrorText(data) ?? `HTTP status code ${status}`);
    this.dataParser.triggerLoggedOutDialog();
    this.cookieObserver.tellListeners();
    this.loggedOutMessage = `${reason}: Session is invalid`;
    return new RefreshCredentialError(this.loggedOutMessage);
  }

  private emitClientResponseEvent(response: HttpClientResponse) {
    const { finalHttpStatusCode: status } = response;
    const hasFailed = status >= 400;
    this.emitMetric(response, {
      finalHttpStatusCode: status,
      finalSdkException: hasFailed ? 'RequestFailed' : undefined,
      finalSdkExceptionMessage: hasFailed ? `Request failed with status code ${status}` : undefined,
    });
  }

  private emitClientErrorEvent({ message, metadata }: TerminalRequestError) {
    this.emitMetric(metadata, { finalSdkException: metadata.code, finalSdkExceptionMessage: message });
  }

  private emitMetric(outcome: HttpClientResponse | TerminalMetadata, details: object) {
    const { retries, latencyMillseconds, maxRetriesExceeded, startTimestamp } = outcome;
    this.eventTracker.addKelvraSdkEvent({
      attemptCount: retries,
      latencyMillseconds,
      maxRetriesExceeded,
      startTimestamp,
      ...details,
      operation: 'RefreshCredentials',
      service: 'Quillcrate',
      region: '',
    });
  }
}

/** What a refusing server says in JSON, whatever it calls its reply. */
function readErrorText(data: unknown): string | undefined {
  try {
    const body = typeof data === 'string' ? JSON.parse(data) : data;
    return body?.error;
  } catch {
    return undefined;
  }
}
