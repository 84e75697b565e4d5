/*
 * Drives `useListLoader` through a fixture operation whose requests stay open until a test answers
 * or fails them, so that the moments between request and reply can be checked. The order of the
 * tokens in `calls` tells which page was asked for, and the shared callbacks tell what the caller
 * of the hook learns. Intervals run on a fake clock, which a test moves itself to bring about a
 * reload.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { endChange } from '../changes';
import { isCancel, RequestError } from '../request-error';
import { createFixtureOperation } from './fixture-operation';
import { useListLoader } from './use-list-loader';

interface Body {
  SitePath: string;
  NextToken?: string;
}
interface Page {
  Entries: string[];
  NextToken?: string;
}

const callbacks = { onRequestFinished: vi.fn(), onFetchedAll: vi.fn(), onError: vi.fn() };

/**
 * The prop becomes the body's `SitePath`, so rendering again with another one makes another list.
 * `loader` is a function because each render returns a new `listLoader`; one kept from before
 * would show old values.
 */
async function renderLoader() {
  const operation = createFixtureOperation<Body, Page>();
  const hook = await renderHook(
    (SitePath?: string) =>
      useListLoader({
        api: operation.toRequest,
        body: { SitePath: SitePath ?? '/a' },
        refreshInterval: 1000,
        refreshIntervalHighVolume: 60_000,
        ...callbacks,
      }),
    { initialProps: '/a' },
  );
  return { ...operation, ...hook, loader: () => hook.result.current.listLoader };
}

beforeEach(() => {
  // The callbacks are shared by the tests, so calls left from one would falsify the counts of the
  // next.
  vi.clearAllMocks();
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
});
afterEach(() => {
  vi.useRealTimers();
});

test('loads page after page, each of them once', async () => {
  const { loader, latest, calls } = await renderLoader();
  const first = { Entries: ['one'], NextToken: 'more' };
  const second = { Entries: ['two'] };
  latest().answer(first);
  await expect.poll(loader).toMatchObject({ canFetchMore: true, hasMore: true, isHighVolume: true });

  loader().fetchMore();
  // The first call has already set `isLoading` in the loader's ref, before any new render, so this
  // one sends nothing.
  loader().fetchMore();
  expect(calls.map(({ body }) => body.NextToken)).toEqual([undefined, 'more']);
  latest().answer(second);
  // The last page has no token, yet `isHighVolume` stays true: it goes by the first page until the
  // list is reloaded.
  await expect.poll(loader).toMatchObject({ isLoading: false, hasMore: false, isHighVolume: true });
  // `toEqual` passes over the undefined `NextToken` of the first body. The closing false marks
  // both loads as not started by the timer.
  expect(callbacks.onRequestFinished.mock.calls).toEqual([
    [{ SitePath: '/a' }, first, false],
    [{ SitePath: '/a', NextToken: 'more' }, second, false],
  ]);
  expect(callbacks.onFetchedAll).toHaveBeenCalledOnce();
});

test('after a deletion the list goes on from its last page, onto which another record has moved', async () => {
  const { loader, latest, calls, act } = await renderLoader();
  const load = async (answer: Page) => {
    await act(() => loader().fetchMore());
    await act(() => latest().answer(answer));
  };
  await act(() => latest().answer({ Entries: ['a', 'b'], NextToken: 'from c' }));
  // The count of ended changes now differs from the one kept with the last page. The next
  // `fetchMore` therefore asks with that page's token, here undefined, in place of 'from c'.
  await act(() => endChange());
  await load({ Entries: ['b', 'c'], NextToken: 'from d' });
  // The caller is still given the body with 'from c', so it can tell that the rows belong to a
  // further page, although the first was asked for again.
  expect(callbacks.onRequestFinished.mock.lastCall?.[0]).toHaveProperty('NextToken', expect.anything());
  await load({ Entries: ['d'] });
  expect(calls.map(({ body }) => body.NextToken)).toEqual([undefined, undefined, 'from d']);
});

test('a further page that got lost is asked for again, and the list does not pass for a whole one', async () => {
  // Here `setTimeout` must be faked too, since the repeat of a further page runs on it.
  vi.useFakeTimers();
  const { loader, latest, calls, act } = await renderLoader();
  await act(() => latest().answer({ Entries: ['one'], NextToken: 'more' }));
  await act(() => loader().fetchMore());
  await act(() => latest().fail(new RequestError('unreachable', 'out of reach')));
  expect(loader()).toMatchObject({ isLoading: true, hasMore: true, canFetchMore: false });
  // A long list is reloaded only after 60 seconds, so the third request can't be a reload; it is
  // the repeat, with the same token.
  await act(() => vi.advanceTimersByTime(15_000));
  expect(calls.map(({ body }) => body.NextToken)).toEqual([undefined, 'more', 'more']);
  await act(() => latest().answer({ Entries: ['two'] }));
  expect(loader()).toMatchObject({ isLoading: false, hasMore: false });
});

test('a reload takes the place of a load that still runs', async () => {
  const { loader, result, latest, calls } = await renderLoader();
  result.current.forceReload();
  await expect.poll(() => calls.length).toBe(2);
  // The cancelled load reports to `onError` alone. Its end leaves `isLoading` true because it is
  // no longer the newest load.
  await expect.poll(() => callbacks.onError.mock.calls.map(([error]) => isCancel(error))).toEqual([true]);
  expect(callbacks.onRequestFinished).not.toHaveBeenCalled();
  expect(loader().isLoading).toBe(true);

  // A first page, unlike a further one, ends its loading even when the failure is temporary.
  // `useAutoRefresh` would repeat it on an interval, but that clock stands still here, so one call
  // is all there is.
  latest().fail(new RequestError('unreachable', 'out of reach'));
  await expect.poll(() => loader().isLoading).toBe(false);
  expect(callbacks.onRequestFinished.mock.calls).toEqual([[{ SitePath: '/a' }, undefined, false]]);
});

test('a long list is reloaded seldom, and another list starts anew', async () => {
  const { loader, latest, calls, rerender } = await renderLoader();
  latest().answer({ Entries: [], NextToken: 'more' });
  await expect.poll(vi.getTimerCount).toBe(1);
  vi.advanceTimersByTime(59_000);
  expect(calls).toHaveLength(1);

  await rerender('/b');
  // The token 'more' belongs to the list of '/a'. The body's text no longer matches, so nothing is
  // asked for.
  loader().fetchMore();
  expect(calls.map(({ body }) => body)).toEqual([{ SitePath: '/a' }, { SitePath: '/b' }]);
  latest().answer({ Entries: [] });
  await expect.poll(vi.getTimerCount).toBe(1);
  // The short interval applies again: '/b' has a single page and doesn't inherit the high volume
  // of '/a'.
  vi.advanceTimersByTime(1000);
  expect(calls).toHaveLength(3);
  latest().answer({ Entries: [] });
  await expect.poll(() => callbacks.onRequestFinished.mock.lastCall?.[2]).toBe(true);
});

test('a list that becomes available is loaded at once', async () => {
  const operation = createFixtureOperation<Body, Page>();
  const { rerender } = await renderHook(
    (isDisabled?: boolean) =>
      useListLoader({ api: operation.toRequest, body: { SitePath: '/a' }, isDisabled }),
    { initialProps: true },
  );
  expect(operation.calls).toHaveLength(0);
  // `isDisabled` is among the values that restart the poll, so the request goes out without any
  // tick of the clock.
  await rerender(false);
  expect(operation.calls).toHaveLength(1);
});
