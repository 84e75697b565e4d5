/*
 * Runs the list loader against a plant whose answers each test supplies, and reads the outcome
 * from the store instead of the screen. Only the interval functions are faked, so a test steps the
 * polls by hand. Both tests let a first page arrive, add a further page straight through the
 * store, and then advance the clock to see how machines beyond the first page are kept current.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { toAssetRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { openFixturePlant } from '#src/screens/fixture-plant';
import { answerRequests, refusal } from '#src/service/fixture-fetch';
import { addToCurrentAssetList } from '#src/store/slices/assets';
import { AssetListLoader } from './asset-list-loader';

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
});
afterEach(() => {
  vi.useRealTimers();
});

const fan = (number: number, State: Asset['State'] = 'HEALTHY'): Asset => ({
  SitePath: '/r/hall',
  AssetPath: `/fan-${number}`,
  DisplayName: `Fan ${number}`,
  State,
});

test.each([
  { what: 'has recovered moves to its place', answer: () => ({ Asset: fan(6) }), listed: [9, 8, 7, 6, 5] },
  { what: 'is gone leaves the list', answer: () => refusal('AP_RESOURCE_NOT_FOUND'), listed: [9, 8, 7, 5] },
])('a machine far up in a long list that $what', async ({ answer, listed }) => {
  const { store } = openFixturePlant();
  // The alarm lists Fan 6 before Fan 9. Once the first page is replaced by 9 and 8, that page no
  // longer tells about Fan 6, so what became of it has to come from GetAsset.
  let firstPage = [fan(6, 'ALARM'), fan(9)];
  answerRequests({
    ListAssets: () => ({ AssetList: firstPage, NextToken: 'more' }),
    GetAsset: answer,
  });
  await render(<AssetListLoader />, { wrapper: FixtureProgram });
  const readNames = () => store.getState().assets.currentAssetList.map(({ DisplayName }) => DisplayName);
  await expect.poll(readNames).toEqual(['Fan 6', 'Fan 9']);
  const further = [fan(8), fan(7), fan(5)].map(toAssetRecord);
  store.dispatch(addToCurrentAssetList({ AssetList: further, hasNextToken: true }));

  firstPage = [fan(9), fan(8)];
  await expect
    .poll(async () => {
      // Each try moves the clock by another 30 seconds, so the test doesn't depend on how many
      // rounds the loader needs.
      await vi.advanceTimersByTimeAsync(30_000);
      return readNames();
    })
    .toEqual(listed.map((number) => `Fan ${number}`));
});

test('an alarm on a later page shows also where the pages take longer than the polls are apart', async () => {
  const { store } = openFixturePlant();
  // Holds the resolvers of unanswered requests. An answer insists on exactly one being open, so
  // overlapping requests would fail the test.
  const waiting: ((reply: object) => void)[] = [];
  answerRequests({ ListAssets: () => new Promise((resolve) => waiting.push(resolve)) });
  const answer = async (asset: Asset, NextToken?: string) => {
    await expect.poll(() => waiting.length).toBe(1);
    waiting.pop()?.({ AssetList: [asset], NextToken });
  };
  const readStates = () => store.getState().assets.currentAssetList.map(({ State }) => State);
  await render(<AssetListLoader />, { wrapper: FixtureProgram });
  await answer(fan(1, 'ALARM'), 'more');
  await expect.poll(readStates).toEqual(['ALARM']);
  store.dispatch(addToCurrentAssetList({ AssetList: [toAssetRecord(fan(2))], hasNextToken: true }));

  await expect
    .poll(async () => {
      await vi.advanceTimersByTimeAsync(30_000);
      return waiting.length;
    })
    .toBe(1);
  await answer(fan(1, 'ALARM'), 'more');
  await expect.poll(() => waiting.length).toBe(1);
  // The second page is still awaited while another 30 seconds pass; its late answer has to count
  // all the same.
  await vi.advanceTimersByTimeAsync(30_000);
  await answer(fan(2, 'ALARM'));
  await expect.poll(readStates).toEqual(['ALARM', 'ALARM']);
});
