/*
 * Drives the program's one history in a real browser. `push` and `replace` have done their work
 * when they return, whereas links, typed addresses and Back count only once the browser fires
 * `popstate`, so the tests wait for them. Entries pile up from test to test, and each blocker must
 * be lifted before its test ends, or it would hold the navigations of the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { getHistory } from './hash-history';

const history = getHistory();

beforeEach(() => {
  // A fresh address differs from whatever the last test left, so this push adds an entry, and a
  // test's own first push does too.
  history.push(`/start/${crypto.randomUUID()}`);
});

/** Follows a plain link, as the side navigation has them. */
function follow(address: string) {
  const link = document.createElement('a');
  link.href = `#${address}`;
  document.body.append(link);
  link.click();
  link.remove();
}

const changes: { name: string; go: (address: string) => void }[] = [
  { name: 'push', go: (address) => history.push(address) },
  { name: 'replace', go: (address) => history.replace(address) },
  { name: 'a link', go: follow },
  { name: 'a typed address', go: (address) => window.location.assign(`#${address}`) },
];

test.each(changes)('$name leads to an address with a query and an inner fragment', async ({ go }) => {
  const heard = vi.fn();
  const stop = history.listen(heard);
  go('/assets/%2Fplant%2F%40asset%2F%2Fpump-7?location-id=%2Fplant#editGateway,GW#1,50?');
  await vi.waitFor(() => expect(heard).toHaveBeenCalledOnce());
  stop();
  expect(history.location).toEqual({
    pathname: '/assets/%2Fplant%2F%40asset%2F%2Fpump-7',
    search: '?location-id=%2Fplant',
    hash: '#editGateway,GW#1,50?',
  });
});

test.each(changes)('a blocker holds back $name, and consent leads on', async ({ go }) => {
  const before = history.location;
  const held = vi.fn();
  const unblock = history.block(held);
  go('/users?location-id=%2Fplant');
  // `push` and `replace` are stopped before the address changes; the other two have changed it
  // already, so the history goes one entry back and reports only then.
  await vi.waitFor(() => expect(window.location.hash).toBe(`#${before.pathname}`));
  expect(held).toHaveBeenCalledExactlyOnceWith({
    pathname: '/users',
    search: '?location-id=%2Fplant',
    hash: '',
  });
  expect(history.location).toEqual(before);

  unblock();
  history.replace('/users');
  expect(history.location.pathname).toBe('/users');
});

test('a blocker holds back Back and Forward over any distance', async () => {
  for (const path of ['/a', '/b', '/c', '/d', '/e']) history.push(path);
  window.history.go(-2);
  await vi.waitFor(() => expect(history.location.pathname).toBe('/c'));

  for (const [steps, target] of [
    [-2, '/a'],
    [2, '/e'],
    [-1, '/b'],
  ] as const) {
    // Entry numbers give the way back: if "/c" were entry 3, Back by two would arrive at 1, and 3
    // - 1 sends the browser two forward.
    const held = vi.fn();
    const unblock = history.block(held);
    window.history.go(steps);
    await vi.waitFor(() => expect(held).toHaveBeenCalledOnce());
    await vi.waitFor(() => expect(window.location.hash).toBe('#/c'));
    expect(held.mock.lastCall?.[0].pathname).toBe(target);
    expect(history.location.pathname).toBe('/c');
    unblock();
  }
  // The step back has arrived: nothing holds the next one.
  await settled();
  window.history.back();
  await vi.waitFor(() => expect(history.location.pathname).toBe('/b'));
});

test('who hears of a held Back can lead elsewhere at once, and Back works from there', async () => {
  history.push('/a');
  history.push('/b');
  // The blocker is still in place when it pushes "/c"; the push passes because only steps are
  // held.
  const unblock = history.block(
    () => history.push('/c'),
    (_, isStep) => isStep,
  );
  for (const path of ['/c', '/b', '/a']) {
    window.history.back();
    await vi.waitFor(() => expect(history.location.pathname).toBe(path));
    unblock();
    await settled();
    expect(window.location.hash).toBe(`#${path}`);
  }
});

test('after a link to the page it stands on, a held Back still returns to that page', async () => {
  history.push('/a');
  history.push('/b');
  // The browser replaces the entry, and its number is lost. Counted as a new entry, it would make
  // the later return two steps long, past the last entry, and the browser wouldn't move.
  follow('/b');
  await settled();
  const held = vi.fn();
  const unblock = history.block(held);
  window.history.back();
  await vi.waitFor(() => expect(held).toHaveBeenCalledOnce());
  await vi.waitFor(() => expect(window.location.hash).toBe('#/b'));
  unblock();
});

test('Back leaves the current address at once, however often it was pushed or put in place of a dialog', async () => {
  history.push('/a');
  history.push('/b');
  history.push('/b');
  history.push('/b#dialog');
  history.replace('/b');
  // The second "/b" added no entry, but the dialog did, and `replace` turned it into another "/b".
  // Back lands on the first "/b", and the history goes back once more by itself.
  window.history.back();
  await vi.waitFor(() => expect(history.location.pathname).toBe('/a'));
});

test('a page that was opened without a fragment stands on "/" already', async () => {
  history.push('/a');
  history.push('/');
  window.history.replaceState(window.history.state, '', window.location.pathname + window.location.search);
  history.push('/');
  // Had the push before added an entry, "/b" would replace that one and Back would stop at "/".
  history.replace('/b');
  window.history.back();
  await vi.waitFor(() => expect(history.location.pathname).toBe('/a'));
});

/** Time for the browser to report a step that should change nothing. */
function settled() {
  return new Promise((resolve) => setTimeout(resolve, 50));
}
