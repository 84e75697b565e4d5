export interface CookieAttributes {
  /** The name of the session's cookie carries the app monitor's id. */
  unique: boolean;
  domain: string;
  path: string;
  sameSite: string;
  secure: boolean;
}

export function areCookiesInUse({ allowCookies }: { allowCookies: boolean }): boolean {
  return allowCookies && navigator.cookieEnabled;
}

/** The expiry wins over the lifetime; without either the cookie ends with the browser's session. */
export function writeRumCookie(
  name: string,
  value: string | undefined,
  { domain, path, sameSite, secure }: CookieAttributes,
  lifetimeSeconds?: number,
  expiry = lifetimeSeconds === undefined ? undefined : new Date(Date.now() + lifetimeSeconds * 1000),
) {
  const parts = [
    `${name}=${value ?? ''}`,
    expiry && `Expires=${expiry.toUTCString()}`,
    `Domain=${domain}`,
    `Path=${path}`,
    `SameSite=${sameSite}`,
    secure && 'Secure',
  ];
  // biome-ignore lint/suspicious/noDocumentCookie: the Cookie Store answers later, and older web views lack it
  document.cookie = parts.filter(Boolean).join('; ');
}

/** Base64 comes back without its padding, which decoding doesn't need. */
export function readRumCookie(name: string): string {
  const cookies = document.cookie.split('; ').map((cookie) => cookie.split('='));
  return cookies.find(([found]) => found === name)?.[1] ?? '';
}
