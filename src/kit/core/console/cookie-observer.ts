import { callScript } from '../registration/call-script';
import { DataParser } from './data-parser';

/** Looks at a cookie every few seconds for as long as the page lives, as no browser tells of a change everywhere. */
export class CookieObserver {
  private readonly listeners: (() => void)[] = [];
  private lastSeenCookieValue: string | undefined;

  constructor(
    private readonly cookieName: string,
    interval = 5000,
    private readonly dataParser = DataParser.getInstance(),
  ) {
    this.lastSeenCookieValue = this.dataParser.parseCookie(this.cookieName);
    setInterval(() => this.poll(), interval);
  }

  addChangeListener(listener: () => void) {
    this.listeners.push(listener);
  }

  getCookieListener() {
    return this.listeners;
  }

  /** Tells the listeners when the cookie has changed, come or gone since the last look. */
  poll() {
    const value = this.dataParser.parseCookie(this.cookieName);
    if (value === this.lastSeenCookieValue) return;
    this.lastSeenCookieValue = value;
    this.tellListeners();
  }

  tellListeners() {
    for (const listener of this.listeners) callScript(listener);
  }
}
