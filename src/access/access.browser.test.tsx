/*
 * Checks the hooks that decide what a user is offered: rights, pages, the root location and
 * feature flags. The tests share one store, prepared afresh before each of them; they change it by
 * dispatching actions, change `localStorage` or the address, and then read what the rendered hook
 * returns. The last test instead counts the requests that the flag refresh sends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import {
  FixtureProgram,
  fixtureHall,
  fixtureProject,
  fixtureRoot,
  signInToFixture,
} from '#src/context/fixture-program';
import { defaultLocationHierarchyConfiguration } from '#src/model/hierarchy-levels';
import type { ProjectRecord } from '#src/model/records';
import type { AccessRights } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests } from '#src/service/fixture-fetch';
import { setAccessRights } from '#src/store/slices/access-rights';
import { addFlags } from '#src/store/slices/feature-flags';
import { resetLocations, setCurrentLocationId } from '#src/store/slices/locations';
import { setProject } from '#src/store/slices/project';
import { updateUserConfig } from '#src/store/slices/user-config';
import { setViewport } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { useAccessRight } from './use-access-right';
import { useFeatureFlagRefresh } from './use-feature-flag-refresh';
import { useFeatureFlags } from './use-feature-flags';
import { useRootLocation } from './use-locations';
import { usePageAvailability } from './use-page-availability';

const store = await getStore();
const wrapper = FixtureProgram;
const desktop = { width: 1280, height: 800 };
const phone = { width: 360, height: 740 };

/**
 * `/r` must lead to the id of `fixtureRoot`, because the hooks look up the root location by this
 * path.
 */
const project: ProjectRecord = {
  Id: 'mill',
  DisplayName: 'Mill',
  RootSitePath: '/r',
  LocationHierarchyConfiguration: defaultLocationHierarchyConfiguration,
  EquipmentHierarchyConfiguration: {} as ProjectRecord['EquipmentHierarchyConfiguration'],
};

// The store, `localStorage` and the address outlive a test, so what one leaves there would reach
// the next.
beforeEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
  getHistory().replace('/');
  signInToFixture();
  store.dispatch(setProject(project));
  store.dispatch(setViewport(desktop));
});

function grant(locationId: string, accessRights: AccessRights) {
  store.dispatch(setAccessRights({ currentLocationId: locationId, accessRights }));
}

test('rights count as granted until they are known, unless asked strictly', async () => {
  const { result, rerender } = await renderHook(
    () => [
      useAccessRight('READ', 'ASSET'),
      useAccessRight('WRITE', 'ASSET'),
      useAccessRight('READ', 'ASSET', { isStrict: true }),
      useAccessRight('WRITE', 'ASSET', { atRootLocation: true }),
    ],
    { wrapper },
  );
  // Nothing is known yet, so only the strict question is refused.
  expect(result.current).toEqual([true, true, false, true]);
  grant(fixtureHall.Id, { ASSET: 'READ' });
  grant(fixtureRoot.Id, { ASSET: 'WRITE' });
  await rerender();
  // READ at the hall refuses the second question, while the fourth is answered by WRITE at the
  // root.
  expect(result.current).toEqual([true, false, true, true]);
  // An empty record counts as known, so it refuses even the questions that passed while there was
  // no record.
  grant(fixtureHall.Id, {});
  await rerender();
  expect(result.current).toEqual([false, false, false, true]);
});

test('whoever the root has been closed to keeps none of the rights from before', async () => {
  grant(fixtureRoot.Id, { SITE: 'WRITE' });
  localStorage.setItem('featureFlags', '{"assetManagement5":"1"}');
  const { result, act } = await renderHook(usePageAvailability, { wrapper });
  expect(result.current.hierarchy).toBe(true);
  // No rights are dispatched here: the mark on the root alone must outweigh the WRITE granted
  // above.
  const locations = [{ ...fixtureRoot, Restricted: true }, fixtureHall];
  await act(async () => void store.dispatch(resetLocations({ locations })));
  expect(result.current.hierarchy).toBe(false);
});

// The list of sites needs the root as current location until the hierarchy flag is on; from then
// on it needs a phone's width instead. The dashboard needs its flag and a desktop's width, so the
// fifth row gets only the list of sites.
test.each([
  { at: fixtureRoot, size: desktop, flag: '', pages: ['siteList'] },
  { at: fixtureHall, size: desktop, flag: '', pages: [] },
  { at: fixtureRoot, size: desktop, flag: 'assetManagement5', pages: ['hierarchy'] },
  { at: fixtureRoot, size: phone, flag: 'assetManagement5', pages: ['siteList'] },
  { at: fixtureRoot, size: phone, flag: 'dashboard', pages: ['siteList'] },
  { at: fixtureHall, size: desktop, flag: 'dashboard', pages: ['dashboard'] },
])('$size.width px wide at $at.Id with the flag "$flag" the menus add $pages', async (situation) => {
  const { at, size, flag, pages } = situation;
  // Managing sites is judged at the root, so this grant also holds in the rows that stand at the
  // hall.
  grant(fixtureRoot.Id, { SITE: 'WRITE' });
  store.dispatch(setCurrentLocationId({ locationId: at.Id }));
  store.dispatch(setViewport(size));
  localStorage.setItem('featureFlags', JSON.stringify({ [flag]: '1' }));
  const { result } = await renderHook(usePageAvailability, { wrapper });
  const { siteList, hierarchy, dashboard } = result.current;
  // The order of this literal is the order in which `pages` must name them.
  const offered = Object.entries({ siteList, hierarchy, dashboard }).filter(([, isOffered]) => isOffered);
  expect(offered.map(([page]) => page)).toEqual(pages);
});

// Without a path, the root is found by its hierarchy level.
test.each(['/r', undefined])(
  'a project that names %s as its root has its uppermost location there',
  async (path) => {
    store.dispatch(setProject({ ...project, RootSitePath: path }));
    const { result } = await renderHook(useRootLocation, { wrapper });
    expect(result.current?.Id).toBe(fixtureRoot.Id);
  },
);

test('a flag is switched by the address for this device, or by the service for the account', async () => {
  const { result, act } = await renderHook(useFeatureFlags, { wrapper });
  const isOn = () => result.current.isFeatureFlagEnabled('dashboard');
  const visit = (address: string) => act(async () => getHistory().push(address));
  // The text `false` still switches the flag on, as the next line expects, and the unknown name
  // isn't stored.
  await visit('/assets?dashboard=false&unknown=1');
  expect([isOn(), localStorage.getItem('featureFlags')]).toEqual([true, '{"dashboard":"false"}']);
  // An address that doesn't mention the flag leaves the stored choice alone.
  await visit('/assets');
  expect(isOn()).toBe(true);
  // Of the values tried here, `0` is the one that switches it off.
  await visit('/assets?dashboard=0');
  expect(isOn()).toBe(false);

  const accountId = fixtureProject.kelvraAccountId;
  // The capital letter is deliberate input: names from the service are compared without regard to
  // case.
  await act(async () => void store.dispatch(addFlags({ accountId, featureFlags: ['Dashboard'] })));
  expect(isOn()).toBe(true);
  // Every plain object inherits a `constructor`. A lookup without the `hasOwn` check would find
  // that function, and calling `some` on it would throw.
  await act(
    () => void store.dispatch(updateUserConfig({ ...fixtureProject, kelvraAccountId: 'constructor' })),
  );
  expect(isOn()).toBe(false);
});

test('flags are asked for on the pages that need them, once no dialog lies over these', async () => {
  const calls = answerRequests({ 'feature-flags': () => ({ FeatureFlags: [] }) });
  // Even an empty list makes the flags known. Otherwise the hook would ask at once, whatever the
  // page or dialog.
  store.dispatch(addFlags({ accountId: fixtureProject.kelvraAccountId ?? '', featureFlags: [] }));
  getHistory().push('/assets#addAsset');
  const { act } = await renderHook(useFeatureFlagRefresh, { wrapper });
  // The dialog is gone, but this page isn't one that asks for flags, so the request stays
  // deferred.
  await act(() => getHistory().push('/settings'));
  expect(calls).toEqual([]);
  await act(() => getHistory().push('/assets'));
  // Only the query changes, so asking was already allowed and no second request follows.
  await act(() => getHistory().push('/assets?location-id=x'));
  expect(calls.map(({ name }) => name)).toEqual(['feature-flags']);
});
