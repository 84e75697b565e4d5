/*
 * Plays a console's backend under one base path. A request is matched by method and path: the two
 * operations go through the control, which journals them and may replace their answers, while the
 * package's files are looked up in a table. The metadata answer points back to those files, so a
 * page first asks for the metadata and then loads what it names.
 */
import type { Control } from '../common/control';
import { type Answer, answerUnder, type Middleware, notFound, type ReceivedRequest } from '../common/http';
import styles from './package/widget.css?raw';
import script from './package/widget.js?raw';
import { consolePath, consoleSession, csrfToken } from './session';

const credentialsLifetime = 60 * 60_000;

/**
 * The services of a console whose pages use the component kit. Each call is journalled, and takes orders, by its
 * operation:
 *
 *     POST credentials                     GetConsoleCredentials: short-lived credentials of the console's user
 *     GET {host}/quenta/metadata?...       GetPackageMetadata: where a published package is
 *     GET package/...                      the files of the one package that there is
 */
export function createConsole(control: Control, now: () => number): Middleware {
  // Keyed like the call below, by method and path. These answers bypass the control, so they
  // neither enter the journal nor take orders.
  const files: Record<string, Answer> = {
    'GET /package/widget.js': { headers: { 'Content-Type': 'text/javascript; charset=utf-8' }, body: script },
    'GET /package/widget.css': { headers: { 'Content-Type': 'text/css; charset=utf-8' }, body: styles },
  };

  return answerUnder(consolePath, (request) => {
    // The base path has no slash at its end, so the request's path still begins with one, as in
    // "POST /credentials".
    const call = `${request.method} ${request.path}`;
    const serve = (operation: string, input: unknown, answer: () => Answer) =>
      control.answer({ operation, stage: 'console', read: () => input, answer });

    // The input is journalled as undefined, and the token is checked only when the true answer is
    // asked for, so an ordered answer skips that check.
    if (call === 'POST /credentials') {
      return serve('GetConsoleCredentials', undefined, () => answerCredentials(request, now()));
    }
    // The page's fetch wrapper puts the real host first: "/cdn.example/quenta/metadata" gives the
    // host "cdn.example". Without a match the empty list leaves host undefined.
    const [, host] = /^GET \/([^/]+)\/quenta\/metadata$/.exec(call) ?? [];
    if (host) {
      // Of a query parameter given twice, the journal keeps the last value, while query.get in the
      // answer reads the first.
      const input = { host, ...Object.fromEntries(request.query) };
      return serve('GetPackageMetadata', input, () => answerMetadata(request));
    }
    return files[call] ?? notFound;
  });
}

function answerCredentials({ headers }: ReceivedRequest, now: number): Answer {
  if (headers['x-csrf-token'] !== csrfToken) return { status: 403, body: { error: 'Wrong token' } };
  return {
    body: {
      accessKeyId: 'console-key',
      secretAccessKey: 'console-secret',
      sessionToken: 'console-session-token',
      expiration: new Date(now + credentialsLifetime).toISOString(),
    },
  };
}

function answerMetadata({ headers, query }: ReceivedRequest): Answer {
  const refuse = (status: number, code: string, message: string) => ({ status, body: { code, message } });
  // The console page sets its cookies for the whole origin, and this path shares that origin, so a
  // caller has to leave credentials out of its fetch.
  if (headers.cookie) return refuse(400, 'UnexpectedCookies', 'This service takes no cookies.');
  const isProven = headers['x-userinfo-signed'] === consoleSession.identityToken;
  // Either proof is enough: the session's account in the query, or its identity token in the
  // header.
  if (query.get('accountId') !== consoleSession.accountId && !isProven) {
    return refuse(403, 'AccessDenied', 'The account is not listed.');
  }
  if (query.get('packageName') !== '@orvanta/kelvraui-widget-app-layout') {
    return refuse(404, 'PackageNotFound', 'There is no such package.');
  }
  // The base path ends in a slash, so joined with "widget.js" it leads to an entry of the file
  // table. A majorVersion of 3 gives the version "3.0.1".
  return {
    headers: { 'Apigw-Requestid': crypto.randomUUID(), 'x-quenta-region': query.get('region') ?? '' },
    body: {
      basePath: `http://${headers.host}${consolePath}/package/`,
      versionId: `${query.get('majorVersion')}.0.1`,
      metadata: {
        assets: [
          { tag: 'link', path: 'widget.css', htmlAttributes: [] },
          { tag: 'script', path: 'widget.js', htmlAttributes: [{ name: 'crossorigin', value: 'anonymous' }] },
        ],
      },
    },
  };
}
