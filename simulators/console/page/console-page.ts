import { consoleNames } from '#src/kit/core/console/settings';
import { consolePath, consoleSession, csrfToken } from '../session';

/** The contents of the console's tags by name. Those without any are left out. */
type Tags = Record<string, string | object | undefined>;

const cookies = {
  'kelvra-userInfo': escape(
    JSON.stringify({
      qrid: consoleSession.sessionQRID,
      alias: consoleSession.accountAlias,
      username: consoleSession.displayName,
    }),
  ),
  'kelvra-userInfo-signed': escape(consoleSession.identityToken),
};

/** Makes a page one of the console's, in a window of its own or in a frame. The changes replace single tags. */
export function openConsolePage(changes: Tags = {}) {
  writeConsoleTags(document, changes);
  for (const [name, value] of Object.entries(cookies)) setCookie(`${name}=${value}`);
  reachConsole();
}

export function signOutOfConsole() {
  for (const name of Object.keys(cookies)) setCookie(`${name}=; max-age=0`);
}

export function setCookie(cookie: string) {
  // biome-ignore lint/suspicious/noDocumentCookie: the Cookie Store API answers only later.
  document.cookie = `${cookie}; path=/`;
}

export function writeConsoleTags(page: Document, changes: Tags = {}) {
  for (const tag of page.querySelectorAll('meta[data-console]')) tag.remove();
  const tags: Tags = {
    'qlb-data': {
      browserCredsFullPath: `${location.origin}${consolePath}/credentials`,
      csrfToken,
      cdn: location.origin,
      custom: { images: '/images' },
    },
    'qlbt-data': { telemetryToken: 'console-telemetry' },
    'kelvrac-session-data': consoleSession,
    [consoleNames.regionTag]: consoleSession.infrastructureRegion,
    'kelvrac-widget-nav': '',
    ...changes,
  };
  for (const [name, value] of Object.entries(tags)) {
    if (value === undefined) continue;
    const tag = page.createElement('meta');
    const content = typeof value === 'string' ? value : JSON.stringify(value);
    page.head.append(Object.assign(tag, { id: name, name, content }));
    tag.dataset.console = '';
  }
}

let isConsoleReached = false;

/** The console's hosts exist nowhere, so the page's requests to them end at the simulator. */
function reachConsole() {
  if (isConsoleReached) return;
  isConsoleReached = true;
  const request = window.fetch.bind(window);
  window.fetch = (target, options) => {
    const { protocol, host, pathname, search } = new URL(String(target), location.href);
    const isForConsole = protocol === 'https:' && pathname.startsWith('/quenta/');
    return request(isForConsole ? `${consolePath}/${host}${pathname}${search}` : target, options);
  };
}
