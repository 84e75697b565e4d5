/** What the portal answers: the fields of the query that it sends people back with. */
export type AnswerFields = Record<string, string>;

/** Reads an address as a link on the page would, so that none is too damaged to be read. */
export function parseUrl(address: string) {
  const { search, hash } = Object.assign(document.createElement('a'), { href: address });
  // The portal's values are plain: they go on to the sign-in proxy as they came.
  const searchObject: AnswerFields = Object.fromEntries(
    search
      .slice(1)
      .split('&')
      .map((field) => field.split('=', 2)),
  );
  return { search, hash, hashpathname: hash.slice(1).split('?', 1)[0] ?? '', searchObject };
}

/** The sign-in proxy has the portal send people back to an address that ends so. */
const authSsoPath = '/auth/sso';

/** The portal's answer, if the address carries one. */
export function parseAuthResponse(address: string): AnswerFields | undefined {
  const { hashpathname, searchObject } = parseUrl(address);
  return hashpathname.includes(authSsoPath) ? searchObject : undefined;
}

/** Marks an answer that the user has passed on to the app with the button of `FinishSignInPage`. */
export const redirectPath = '/redirect';

export function isRedirectButtonUrl(address: string): boolean {
  return parseUrl(address).hashpathname.includes(redirectPath);
}
