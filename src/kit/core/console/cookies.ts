interface Cookie {
  name: string;
  /** Still encoded; missing where the cookie was written without a "=". */
  value?: string;
}

/** The entries of a cookie text. Each reader decodes the values in its own way. */
export function splitCookies(cookieText: string): Cookie[] {
  return cookieText.split(';').map((entry) => {
    const [name = '', ...rest] = entry.split('=');
    return { name: name.trim(), value: rest.length > 0 ? rest.join('=') : undefined };
  });
}

/** A cookie that the console wrote in the old way, with `escape`; null where there is none. */
export function readCookie(name: string): string | null {
  const value = splitCookies(document.cookie).findLast((cookie) => cookie.name === name)?.value;
  // Old consoles read a value only up to a "=" in it, so they write none with one.
  return value === undefined ? null : unescape(value.replace(/=.*/s, '').trim());
}
