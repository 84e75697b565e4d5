/*
 * Runs the two requests of the worst assets against a fixture service and checks how many pages
 * are read again and what is left in the store's list. Each test gives the service its answer
 * through `signIn`, then runs the request without rendering any component. The service is started
 * once and stopped after the last test.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { AssetState } from '#src/model/asset-state';
import { pathsOfId, toAssetRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { setCurrentAssetList } from '#src/store/slices/assets';
import { startFixtureService } from '../fixture-service';
import { listWorstAssetsRequest, reviewAssetRequest } from './use-worst-assets';

let service: Awaited<ReturnType<typeof startFixtureService>>;
beforeAll(async () => {
  service = await startFixtureService();
});
afterAll(() => service.stop());

// Of 16 shown rows, 10 recovered ones leave 2 ill and 4 sound; page two brings the first sound
// asset, and reading ends there. With 11 recovered, reading goes on for 8 pages of 2, which are
// the 16 rows shown.
test.each([
  { what: 'to the first sound one', recovered: 10, pagesRead: 2 },
  { what: 'on, as far as the list is shown, where many have recovered', recovered: 11, pagesRead: 8 },
])('the worst assets are read again $what', async ({ recovered, pagesRead }) => {
  const toAssets = (length: number, State: AssetState, prefix: string) =>
    Array.from({ length }, (_, index) => ({ SitePath: '/r', AssetPath: `/${prefix}-${index}`, State }));
  const ill = toAssets(2, 'ALARM', 'ill');
  const sound = toAssets(20, 'HEALTHY', 'sound');
  service.signIn(({ body }) => {
    const start = Number(JSON.parse(body).NextToken ?? 0);
    // The token is the index of the next row: '2' yields rows 2 and 3. It is sent even past the
    // last row, so the service never announces an end.
    return { body: { AssetList: [...ill, ...sound].slice(start, start + 2), NextToken: String(start + 2) } };
  });
  // The 'gone' assets are ill in what is shown but absent from the service's answers.
  const shown = [...ill, ...toAssets(recovered, 'ALARM', 'gone'), ...sound].slice(0, 16).map(toAssetRecord);
  await listWorstAssetsRequest({ SitePath: '/r', shown }).doRequest();
  expect(service.received).toHaveLength(pagesRead);
});

test.each<{ what: string; now: Partial<Asset>; listed: string[] }>([
  { what: 'is still ill there stays', now: {}, listed: ['/b', '/c', '/a'] },
  {
    what: 'is ill at another location leaves the list',
    now: { ParentId: '/r//t' },
    listed: ['/c', '/a'],
  },
])('an asset that is missing among the worst and $what', async ({ now, listed }) => {
  const toAsset = (AssetPath: string, more?: Partial<Asset>) =>
    toAssetRecord({ SitePath: '/r', ParentId: '//r', AssetPath, State: 'HEALTHY', ...more });
  const ill = toAsset('/b', { State: 'ALARM' });
  // `now` overrides the answer: empty, it confirms the alarm under the same parent; with another
  // `ParentId` the asset is still ill, but elsewhere.
  service.signIn(() => ({
    body: { Asset: { SitePath: '/r', ParentId: '//r', AssetPath: '/b', State: 'ALARM', ...now } },
  }));
  const AssetList = [ill, toAsset('/c'), toAsset('/a')];
  service.store.dispatch(setCurrentAssetList({ AssetList, hasNextToken: true }));
  await reviewAssetRequest(ill).doRequest();
  const { currentAssetList } = service.store.getState().assets;
  // The order counts as well: '/b' keeps its first place or is gone, and the others stay as they
  // were.
  expect(currentAssetList.map(({ Id }) => pathsOfId(Id).AssetPath)).toEqual(listed);
});
