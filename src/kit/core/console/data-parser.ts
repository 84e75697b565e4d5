/*
 * Reads what the console publishes in meta tags and cookies and keeps the parsed tags for the rest
 * of the kit. Creating the parser first looks for the broker's window, then parses the session's
 * tag at once, so a page without that tag gets no parser. The other two tags wait until a getter
 * needs them. Cookies are read afresh on each call. The library's tag and the session's data
 * together decide which cookie marks a sign-out.
 */
import { callScript } from '../registration/call-script';
import { splitCookies } from './cookies';
import { MetaTagParsingError } from './errors';
import { parseMetaTag, type QuillcrateMetaTagContent, readMetaTag, readQuillcrateMetaTag } from './meta-tags';
import type { ConsoleSessionData } from './session-data';
import { consoleNames } from './settings';
import { findWindowWithTelemetryBroker } from './telemetry-broker';

interface QuillcrateTelemetryMetaTagContent {
  telemetryToken: string;
}

interface ConsoleWindow extends Window {
  KELVRAC?: {
    [consoleNames.eventWrapper]?(target: object): { trigger(eventName: string): void };
  };
}

const authChangeEvent = 'auth-change-detected';

/** What the console around the page tells the telemetry library. A tag that was read once isn't read again. */
export class DataParser {
  private static instance?: DataParser;

  private readonly windowWithTelemetryBroker = findWindowWithTelemetryBroker();
  /**
   * Has to stay below the field above, as fields are set in the order they are written. Without a
   * broker window the argument is undefined, and the tag is looked up on the page's own window.
   */
  private readonly sessionDataCache = this.parseSessionDataMetaTag(this.windowWithTelemetryBroker);
  private telemetryMetaTagContentCache?: QuillcrateTelemetryMetaTagContent;

  /** The page's only instance. Throws, and may be asked again, while the page lacks its session's data. */
  static getInstance(presetContent?: QuillcrateMetaTagContent): DataParser {
    // Preset content counts only in the call that creates the instance; later calls ignore it. If
    // the constructor throws, nothing is stored, so the next call starts anew.
    DataParser.instance ??= new DataParser(presetContent);
    return DataParser.instance;
  }

  constructor(private metaTagContentCache?: QuillcrateMetaTagContent) {}

  getTelemetryBrokerWindow() {
    return this.windowWithTelemetryBroker;
  }

  getMetaTagContent(): QuillcrateMetaTagContent {
    this.metaTagContentCache ??= readQuillcrateMetaTag();
    return this.metaTagContentCache;
  }

  getTelemetryMetaTagContent(): QuillcrateTelemetryMetaTagContent {
    // The method fetches the tag's text and the imported function of the same name parses it. A
    // failure leaves the cache unset, so a later call looks again.
    this.telemetryMetaTagContentCache ??= parseMetaTag(this.parseMetaTag('qlbt-data'), {
      missing: 'Quillcrate Telemetry meta tag not found',
      broken: 'Unable to parse Quillcrate Telemetry meta tag contents',
    });
    return this.telemetryMetaTagContentCache;
  }

  getCredentialsConfig() {
    const { browserCredsFullPath, csrfToken } = this.getMetaTagContent();
    return { browserCredsFullPath, csrfToken };
  }

  parseMetaTag(name: string, page: Window = window): string | undefined {
    return readMetaTag(name, page.document);
  }

  parseSessionDataMetaTag(page?: Window): ConsoleSessionData {
    return parseMetaTag(this.parseMetaTag('kelvrac-session-data', page), {
      missing: 'Session data meta tag not found',
      broken: 'Unable to parse session data meta tag content',
    });
  }

  async getSessionDataValue<Key extends keyof ConsoleSessionData>(key: Key) {
    return this.sessionDataCache[key];
  }

  parseCookie(name: string, cookieText = document.cookie): string | undefined {
    // The first of several equal names wins, and the value stays encoded: "a=1; a=2" gives "1" for
    // a. An empty value becomes undefined, so an emptied cookie counts as gone.
    return splitCookies(cookieText).find((cookie) => cookie.name === name)?.value || undefined;
  }

  /** The cookie that changes when the user signs out of the console. */
  getLogoutDetectionCookieName(): string {
    if (!this.isMultiSessionModeEnabled()) return 'kelvra-userInfo';
    const { sessionDifferentiator } = this.sessionDataCache;
    if (sessionDifferentiator) return `__Secure-kelvra-session-id-${sessionDifferentiator}`;
    throw new MetaTagParsingError('The session differentiator is missing in multi-session mode');
  }

  isMultiSessionModeEnabled(): boolean {
    const flag = this.getMetaTagContent()[consoleNames.multiSessionFlag];
    // A false in the library's own tag beats a true in the session's data; only a missing or
    // non-boolean flag falls through to it.
    return typeof flag === 'boolean' ? flag : Boolean(this.sessionDataCache[consoleNames.multiSessionFlag]);
  }

  /** Lets the console look for itself whether its user is still signed in, and say so. */
  triggerLoggedOutDialog() {
    // Either tag is enough, even with empty content, because only a missing tag gives undefined.
    if (['kelvrac-widget-nav', 'kelvrac-widget-next'].some((name) => this.parseMetaTag(name) !== undefined)) {
      window.dispatchEvent(new CustomEvent(authChangeEvent));
      return;
    }
    const { KELVRAC } = window as ConsoleWindow;
    callScript(() => KELVRAC?.[consoleNames.eventWrapper]?.(KELVRAC).trigger(authChangeEvent));
  }
}
