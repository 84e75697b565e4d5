/*
 * Tests how the address, the current location and the loaded asset or position keep in step while
 * PlaceKeeper is mounted. A test moves the address or dispatches to the store, then polls the
 * hook's result or the store until the effects have settled. Requests are answered from three
 * fixed records; their paths are logged, and single answers can be held back to force a certain
 * order. Where nothing is supposed to happen, a short sleep gives a wrong change the time to show,
 * since a poll would pass at once.
 */
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { buildSettings } from '#src/model/build-settings';
import { toAssetRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { routes } from '#src/routing/routes';
import { answerRequests, refusal } from '#src/service/fixture-fetch';
import { sleep } from '#src/shared/sleep';
import { setCurrentAsset, setCurrentAssetList } from '#src/store/slices/assets';
import { signOut, updateAuthIdentity } from '#src/store/slices/identity';
import { removeLocation, resetLocations, setCurrentLocationId } from '#src/store/slices/locations';
import { updateUserConfig } from '#src/store/slices/user-config';
import { countDialog, discountDialog } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { PlaceKeeper } from './place-keeper';
import { distrustCopyUnless, loadAgain, useCurrentVirtualAsset } from './use-current-virtual-asset';
import { useSelectLocation } from './use-select-location';

const pump: Asset = { SitePath: '/r/s', AssetPath: '/pump', ParentId: '/r//s', DisplayName: 'Pump' };
const fan: Asset = { SitePath: '/r/s', AssetPath: '/fan', ParentId: '/r//s', DisplayName: 'Fan' };
/**
 * Has no ParentId, so the way from this position to its pump can't rest on that field.
 */
const driveEnd: Asset = { SitePath: '/r/s', AssetPath: '/pump/de', DisplayName: 'Drive end' };
const pumpId = '/r/s/@asset//pump';
const fanId = '/r/s/@asset//fan';
const driveEndId = '/r/s/@asset/pump//de';

const store = await getStore();
const asked: string[] = [];
/** Asset paths whose answer the test holds back. */
const held = new Map<string, Promise<void>>();

async function receive(operation: string, assetPath = '') {
  // Logged before the wait, so a test can see that a request has gone out while its answer is
  // still held back. A path that is not held goes on without delay.
  asked.push(`${operation} ${assetPath}`);
  await held.get(assetPath);
}

const answers = {
  async ListAssets({ AssetPath }: Asset) {
    await receive('ListAssets', AssetPath);
    return { AssetList: [driveEnd] };
  },
  async GetAsset({ AssetPath }: Asset) {
    await receive('GetAsset', AssetPath);
    const asset = [pump, fan, driveEnd].find((known) => known.AssetPath === AssetPath);
    return asset ? { Asset: asset } : Response.json({ Message: 'unknown' }, { status: 400 });
  },
};

beforeEach(() => {
  // Both are emptied in place, because the answers above keep using these same objects.
  asked.length = 0;
  held.clear();
  answerRequests(answers);
  const region = buildSettings.demonstrationRegion;
  const project = { kelvraAccountId: '1', projectName: 'm', projectId: 'p', region, stage: 'mock' } as const;
  store.dispatch(updateUserConfig(project));
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  const location = { HierarchyLevel: 4, DisplayName: '' } as const;
  // A root with two locations below it: the three assets belong to /r//s, and /r//t holds none of
  // them.
  const locations = [
    { ...location, Id: '//r', ParentId: '' },
    { ...location, Id: '/r//s', ParentId: '//r' },
    { ...location, Id: '/r//t', ParentId: '//r' },
  ];
  store.dispatch(resetLocations({ locations }));
});

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>
    <PlaceKeeper areLocationsListed />
    {children}
  </Provider>
);

function renderAt(address: string) {
  getHistory().push(address);
  return renderHook(useCurrentVirtualAsset, { wrapper });
}

// The pump is in /r//s. The root is an ancestor of that and so may stay the current location,
// whereas /r//t doesn't contain the pump and has to give way to /r//s.
test.each([
  { from: '//r', to: '//r' },
  { from: '/r//t', to: '/r//s' },
])('a link to a position loads it with its asset, and leads from $from to $to', async ({ from, to }) => {
  store.dispatch(setCurrentLocationId({ locationId: from }));
  const { result } = await renderAt(routes.positionDetails.url({ PositionId: driveEndId }));
  await expect
    .poll(() => result.current)
    .toMatchObject({
      position: { DisplayName: 'Drive end' },
      asset: { DisplayName: 'Pump' },
      isPositionLoading: false,
      isAssetLoading: false,
    });
  await expect.poll(() => store.getState().assets.positionLists[pumpId]).toHaveLength(1);
  // Sorted, because the order of the requests doesn't matter. The exact list also proves that
  // nothing was asked twice.
  expect(asked.toSorted()).toEqual(['GetAsset /pump', 'GetAsset /pump/de', 'ListAssets /pump']);
  await expect.poll(() => store.getState().locations.currentLocationId).toBe(to);
});

test.each([
  { name: 'of an asset that the service does not know', AssetId: '/r/s/@asset//gone' },
  { name: 'that names no asset at all', AssetId: 'nonsense' },
])('an address $name ends without an asset', async ({ AssetId }) => {
  const { result } = await renderAt(routes.assetDetails.url({ AssetId }));
  await expect.poll(() => result.current).toMatchObject({ asset: undefined, isAssetLoading: false });
});

test('an answer for the asset before does not take its place', async () => {
  let release = () => {};
  // The executor of a promise runs at once, so release is already the real function when the page
  // is rendered.
  held.set('/pump', new Promise((resolve) => (release = resolve)));
  const { result } = await renderAt(routes.assetDetails.url({ AssetId: pumpId }));
  expect(result.current).toMatchObject({ asset: undefined, isAssetLoading: true });
  getHistory().push(routes.assetDetails.url({ AssetId: fanId }));
  const loadedFan = { asset: { DisplayName: 'Fan' }, isAssetLoading: false };
  await expect.poll(() => result.current).toMatchObject(loadedFan);
  // The pump's answer arrives only now, after the fan is on screen, and would replace it if
  // answers were taken without a look at the current address.
  release();
  await sleep(50);
  expect(result.current).toMatchObject(loadedFan);

  getHistory().push('/assets');
  await expect.poll(() => store.getState().assets.currentAsset).toBeUndefined();
});

test('a copy of the position on screen that is known to be old gives way to the next answer', async () => {
  const { result } = await renderAt(routes.positionDetails.url({ PositionId: driveEndId }));
  const loaded = { position: { DisplayName: 'Drive end' }, isPositionLoading: false };
  await expect.poll(() => result.current).toMatchObject(loaded);
  let release = () => {};
  // Holding the next answer keeps the state in between on screen long enough for the poll to see
  // it.
  held.set('/pump/de', new Promise((resolve) => (release = resolve)));
  distrustCopyUnless('ALARM', driveEndId, store.getState());
  await expect.poll(() => result.current).toMatchObject({ position: undefined, isPositionLoading: true });
  release();
  await expect.poll(() => result.current).toMatchObject(loaded);
});

test.each([
  ['position', routes.positionDetails.url({ PositionId: driveEndId }), ['/pump', '/pump/de']],
  ['asset', routes.assetDetails.url({ AssetId: pumpId }), ['/pump']],
] as const)(
  'the deleted %s stays for its open form and no longer, and not for the question of its deletion',
  async (kind, page, paths) => {
    const { result } = await renderAt(page);
    // The empty object matches any loaded record but not undefined, so this one check serves both
    // kinds.
    const loaded = { [kind]: {}, isPositionLoading: false, isAssetLoading: false };
    const isLoaded = () => expect.poll(() => result.current).toMatchObject(loaded);
    await isLoaded();
    // Counts a dialog as open, which is how the store learns of a form over the page.
    store.dispatch(countDialog());
    const calls = answerRequests({ GetAsset: () => refusal('INVALID_REQUEST') });
    loadAgain();
    await expect
      .poll(() => calls.map(({ body }) => body.AssetPath))
      .toEqual(expect.arrayContaining([...paths]));
    // The requests have been seen, but their refusals may still be under way. Only after this
    // pause does it mean something that the record is still there.
    await sleep(50);
    await isLoaded();
    // Closing the form must be enough to let the record go; no further load is asked for.
    store.dispatch(discountDialog());
    await expect.poll(() => result.current[kind]).toBeUndefined();

    answerRequests(answers);
    loadAgain();
    await isLoaded();
    // A dialog is counted again, but this time the address ends in #delete, and that must take the
    // protection away.
    getHistory().replace(`${page}#delete`);
    store.dispatch(countDialog());
    // The store outlives the test, so the count is taken back even when an expectation fails.
    onTestFinished(() => void store.dispatch(discountDialog()));
    answerRequests({ GetAsset: () => refusal('INVALID_REQUEST') });
    loadAgain();
    await expect.poll(() => result.current[kind]).toBeUndefined();
  },
);

test('a new asset stays for the seconds that the service takes to find it, however often it is asked', async () => {
  const asset = toAssetRecord(pump);
  const calls = answerRequests({ GetAsset: () => refusal('INVALID_REQUEST') });
  const { result } = await renderAt(routes.assetDetails.url({ AssetId: pumpId }));
  store.dispatch(setCurrentAsset({ asset }));
  // Rendering the page made the first request, so the two repeated ones bring the count to 2 and
  // 3. Each is refused, and the asset has to stay through both.
  for (const count of [2, 3]) {
    loadAgain();
    await expect.poll(() => calls.length).toBe(count);
    await sleep(20);
    expect(result.current.asset).toEqual(asset);
  }
  const later = performance.now() + 10_000;
  // Moves the clock ten seconds ahead instead of waiting, so that the next refusal falls outside
  // the time allowed to a new asset.
  vi.spyOn(performance, 'now').mockReturnValue(later);
  onTestFinished(() => void vi.restoreAllMocks());
  loadAgain();
  await expect.poll(() => result.current.asset).toBeUndefined();
});

test('an answer that comes after a sign-out does not reach the next session', async () => {
  let release = () => {};
  held.set('/pump', new Promise((resolve) => (release = resolve)));
  await renderAt(routes.assetDetails.url({ AssetId: pumpId }));
  // The request must be out before the sign-out, or there would be no late answer to test.
  await expect.poll(() => asked).toEqual(['GetAsset /pump']);
  store.dispatch(signOut());
  release();
  await sleep(50);
  expect(store.getState().assets.currentAsset).toBeUndefined();
});

const currentLocationId = () => store.getState().locations.currentLocationId;

// The parameter is /r//t in encoded form. The two lists carry the location in their address and
// the settings don't, so there only the store changes.
test.each([
  { page: '/assets', address: '/assets?location-id=%2Fr%2F%2Ft' },
  { page: '/gateways', address: '/gateways?location-id=%2Fr%2F%2Ft' },
  { page: '/settings', address: '/settings' },
])('another location chosen on $page leads to $address, with an empty list', async ({ page, address }) => {
  getHistory().push(page);
  const { result, act } = await renderHook(useSelectLocation, { wrapper });
  store.dispatch(setCurrentAssetList({ AssetList: [toAssetRecord(pump)], hasNextToken: false }));
  await act(() => result.current.selectLocation('/r//t'));
  expect(window.location.hash).toBe(`#${address}`);
  expect(currentLocationId()).toBe('/r//t');
  expect(store.getState().assets.currentAssetList).toEqual([]);
});

test('the user stays where they are while a form holds the address back', async () => {
  getHistory().push('/assets');
  const { result, act } = await renderHook(useSelectLocation, { wrapper });
  // Stands in for a form that refuses to let the user leave. As the address can't change, the
  // store must not run ahead to /r//t either.
  const release = getHistory().block(() => {});
  await act(() => result.current.selectLocation('/r//t'));
  release();
  expect(currentLocationId()).toBe('//r');
});

test('the address stops naming a location that was taken away', async () => {
  await renderAt(routes.assetList.url({ LocationId: '/r//t' }));
  expect(currentLocationId()).toBe('/r//t');
  // The address still names /r//t at this point. It no longer counts as open, so the choice falls
  // back to the root, and the address has to follow.
  store.dispatch(removeLocation({ id: '/r//t' }));
  await expect.poll(() => window.location.hash).toBe(`#${routes.assetList.url({ LocationId: '//r' })}`);
  expect(currentLocationId()).toBe('//r');
});

test('a gateway is put online where that was begun, even when the location is missing from a fresh list', async () => {
  const address = modalDefinitions.addGateway.path({ LocationId: '/r//t' });
  await renderAt(address);
  store.dispatch(removeLocation({ id: '/r//t' }));
  // The store does move to the root at once; it is the address alone that keeps the place where
  // the gateway is being added.
  expect(currentLocationId()).toBe('//r');
  await sleep(50);
  expect(window.location.hash).toBe(`#${address}`);
  // The same list and location without the fragment of the dialog: the exception ends, and the
  // address is corrected like any other.
  getHistory().replace(routes.gatewayList.url({ LocationId: '/r//t' }));
  await expect.poll(() => window.location.hash).toBe(`#${routes.gatewayList.url({ LocationId: '//r' })}`);
});

test('a link does not begin to put a gateway online at a location that is gone', async () => {
  // Unlike in the test before, this location was never in the list. The fragment alone must not be
  // enough to keep it, so both the location and the dialog go from the address.
  await renderAt(modalDefinitions.addGateway.path({ LocationId: '/r//gone' }));
  await expect.poll(() => window.location.hash).toBe(`#${routes.gatewayList.url({ LocationId: '//r' })}`);
});
