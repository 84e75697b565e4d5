/*
 * Renders `useFreshPositions` with a store and prepared replies to check two rules of its polling:
 * a failure is told only while there are no positions to show, and a reading of several pages
 * isn't begun anew by the timer. The tests move the interval's clock by hand and poll the store or
 * the recorded calls for the outcome. They share one store that nothing empties between them, so
 * each needs an asset of its own.
 */
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { buildSettings } from '#src/model/build-settings';
import { toAssetId } from '#src/model/identifiers';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import { answerRequests, refusal } from '../fixture-fetch';
import { useFreshPositions } from './use-fresh-positions';

const store = await getStore();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const interval = 10_000;
const assetId = toAssetId({ SitePath: '/r/hall', AssetPath: '/pump' });

beforeEach(() => {
  const project = { kelvraAccountId: '000000000000', projectName: 'mill', projectId: 'p-1' };
  store.dispatch(updateUserConfig({ ...project, region: buildSettings.demonstrationRegion, stage: 'mock' }));
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  // `setTimeout` stays real: the pause of 50 ms in the first test would never end on a clock that
  // nobody moves.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
});
afterEach(() => {
  vi.useRealTimers();
});

test('only the first reading tells that it has failed', async () => {
  const refused = { SitePath: '/r/hall', AssetPath: '/fan' };
  const refuse = vi.fn((): unknown => refusal('INVALID_REQUEST'));
  const service = { ListAssets: refuse };
  answerRequests(service);
  const readErrors = () => store.getState().apiErrors.length;
  // The hook lets the interval pass while it takes the reading before for running.
  const afterInterval = <Value,>(read: () => Value) =>
    expect.poll(() => {
      vi.advanceTimersByTime(interval);
      return read();
    });
  // Nothing is stored for this asset yet, so `positions` is undefined and the request goes out
  // with `isAlertOnError` true.
  await renderHook(() => useFreshPositions(toAssetId(refused), { interval }), { wrapper });
  await expect.poll(readErrors).toBe(1);

  service.ListAssets = vi.fn(() => ({ AssetList: [{ ...refused, AssetPath: '/fan/motor' }] }));
  await afterInterval(() => store.getState().assets.positionLists[toAssetId(refused)]).toHaveLength(1);
  // The store now holds a position, so the same refusal meets `isAlertOnError` false. `refuse`
  // already has its call from the first reading, hence the wait for more than one.
  service.ListAssets = refuse;
  await afterInterval(() => refuse.mock.calls.length).toBeGreaterThan(1);
  // Gives the last refusal time to reach the store; otherwise the count could be read before a
  // second error has arrived.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(readErrors()).toBe(1);
});

test('positions whose pages take longer than the interval are read to the end', async () => {
  const waiting: ((reply: object) => void)[] = [];
  const calls = answerRequests({ ListAssets: () => new Promise((resolve) => waiting.push(resolve)) });
  const isAsked = () => expect.poll(() => waiting.length).toBe(1);
  const answer = async (name: string, NextToken?: string) => {
    await isAsked();
    const AssetList = [{ SitePath: '/r/hall', AssetPath: `/pump/${name}`, DisplayName: name }];
    // Taking the reply out empties the array, so the next `isAsked` waits for a new request and
    // doesn't find the old one.
    waiting.pop()?.({ AssetList, NextToken });
  };
  const listed = () => store.getState().assets.positionLists[assetId]?.map(({ DisplayName }) => DisplayName);

  await renderHook(() => useFreshPositions(assetId, { interval }), { wrapper });
  await answer('motor');
  // The timer is set only after the immediate call has ended. Moving the clock before that would
  // fire nothing.
  await expect.poll(() => vi.getTimerCount()).toBe(1);
  vi.advanceTimersByTime(interval);
  await answer('motor', 'more');
  await isAsked();
  // This tick comes while the second page is pending and the status is LOADING, so the hook skips
  // it. A reading begun anew would add another undefined token to the calls below.
  vi.advanceTimersByTime(interval);
  await answer('gearbox');
  await expect.poll(listed).toEqual(['motor', 'gearbox']);
  expect(calls.map(({ body }) => body.NextToken)).toEqual([undefined, undefined, 'more']);
});
