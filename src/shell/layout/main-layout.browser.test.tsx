/*
 * Drives the whole layout in a browser against the simulated service and checks the screen, the
 * store, the address and the saved preferences. Store, history and local storage are shared by all
 * tests, so the setup before each one clears the storage, resets the address and signs in anew. A
 * test then arranges its address, answers or preferences, renders, and acts through clicks, keys,
 * history or dispatches. What is arranged has to be in place before rendering, where it concerns
 * the first load.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { useCurrentLocation } from '#src/access/use-locations';
import { useAppContext } from '#src/context/app-context';
import { FixtureProviders, fixtureProject } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { listSitesRequest } from '#src/service/requests/locations';
import { finishSsoFederationRequest, startSsoFederationRequest } from '#src/service/requests/sign-in';
import { onDemand } from '#src/shared/on-demand';
import { addApiError } from '#src/store/slices/api-errors';
import { setAssetFilter, setCurrentAssetList } from '#src/store/slices/assets';
import { setFlags } from '#src/store/slices/feature-flags';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { removeLocation, resetLocations, setCurrentLocationId } from '#src/store/slices/locations';
import { addProject } from '#src/store/slices/projects';
import { updateUserConfig } from '#src/store/slices/user-config';
import { setViewport } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { MainLayout } from './main-layout';
import { pages } from './pages';

const store = await getStore();
const desktop = { width: 1280, height: 800 };
const phone = { width: 360, height: 740 };

/** Signs in to the demonstration of the simulated service. */
beforeEach(async () => {
  // Comes first, because signing in below sends requests that a former test's fetch spy would
  // otherwise answer.
  vi.restoreAllMocks();
  localStorage.clear();
  // Keeps the offer of the tour away; the tour's own test stores preferences without this key.
  localStorage.setItem('preferences', JSON.stringify({ showGettingStartedDesktop: false }));
  getHistory().replace('/assets');
  const userConfig = { ...fixtureProject, projectName: '00000000000', projectId: 'SHWPLNT22V' };
  store.dispatch(updateUserConfig(userConfig));
  store.dispatch(addProject({ Name: '', UserConfig: userConfig }));
  const project = { ProjectId: userConfig.projectId, KelvraAccountId: userConfig.kelvraAccountId };
  // Signing in takes two requests: the first yields the method and the CSRF token, and the second
  // has to bring both back to get the session token.
  const { Method = '', CSRFToken = '' } = (await startSsoFederationRequest(project).doRequest()).data;
  const answer = { ...project, Method, CSRFToken, AuthParameters: {} };
  const { SessionToken } = (await finishSsoFederationRequest(answer).doRequest()).data;
  store.dispatch(updateAuthIdentity({ sessionToken: SessionToken }));
});

/**
 * Returns only when the page shows a heading, so tests can act at once. Tests in which no page is
 * expected render the layout themselves.
 */
async function start(view = desktop) {
  store.dispatch(setViewport(view));
  await render(<MainLayout />, { wrapper: FixtureProviders });
  await expect.element(page.getByRole('main').getByRole('heading').first()).toBeVisible();
}

const assetHeading = (name: RegExp) => page.getByRole('heading', { level: 1, name });

/** Has the service answer the next call of each operation as given. */
function answerNext(replies: Partial<Record<string, Response>>) {
  // Taken before the spy is set: calling window.fetch inside the mock would call the mock again
  // without end.
  const callService = window.fetch;
  vi.spyOn(window, 'fetch').mockImplementation(async (request, options) => {
    // The last part of the address names the operation, so a path that ends in /ListSites looks up
    // 'ListSites'.
    const operation = (request as Request).url.split('/').at(-1) ?? '';
    const reply = replies[operation];
    // A reply serves once, as the body of a Response can't be read twice; the next call of that
    // operation goes through to the service.
    delete replies[operation];
    return reply ?? callService(request, options);
  });
}

/**
 * A function, so that each use gets a fresh Response. The kind of error travels in a header, not
 * in the body.
 */
const accessDenied = () =>
  Response.json({}, { status: 403, headers: { 'x-orvanta-errortype': 'AccessDeniedException' } });

const header = page.getByRole('banner');
/**
 * An Id doubles the slash before its last part where a Path has a single one: the path
 * /plant/cold-store has the Id /plant//cold-store, and /plant has //plant.
 */
const coldStore = '/plant//cold-store';
const goToColdStore = () => getHistory().push(routes.assetList.url({ LocationId: coldStore }));

test('who chooses another location gets there with the page, and learns what they may do there', async () => {
  await start();
  await header.getByRole('button', { name: 'Demonstration plant' }).click();
  await page.getByRole('link', { name: 'Warehouse' }).click();

  const warehouse = '/plant//warehouse';
  await expect.element(page.getByRole('img', { name: 'No assets' })).toBeVisible();
  // The focus returns to the selector's button, which by now bears the new location's name.
  await expect.element(header.getByRole('button', { name: 'Warehouse' })).toHaveFocus();
  expect(getHistory().location.search).toBe(`?location-id=${encodeURIComponent(warehouse)}`);
  await expect.poll(() => store.getState().accessRights[warehouse]).toMatchObject({ ASSET: 'WRITE' });
});

test('links and the Back button lead to the location that their address names', async () => {
  getHistory().replace(`/assets?location-id=${encodeURIComponent('/plant//workshop')}`);
  store.dispatch(setViewport(desktop));
  await render(<MainLayout />, { wrapper: FixtureProviders });
  await expect.element(assetHeading(/^Lathe/)).toBeVisible();
  await header.getByRole('button', { name: 'Workshop' }).click();
  await page.getByRole('link', { name: 'Cold store' }).click();
  await expect.element(assetHeading(/^Condenser fan 3/)).toBeVisible();
  // Choosing a location made a history entry, so one step back restores the workshop and its
  // lathe.
  window.history.back();
  await expect.element(assetHeading(/^Lathe/)).toBeVisible();
  await expect.element(header.getByRole('button', { name: 'Workshop' })).toBeVisible();
});

test('a fresh list of locations moves only those who may no longer work where they are', async () => {
  await start();
  goToColdStore();
  // Marks all known locations as restricted except the one given.
  const refresh = (open: string) => {
    const known = Object.values(store.getState().locations.locationsById);
    const locations = known.map((location) => ({ ...location, Restricted: location.Id !== open }));
    store.dispatch(resetLocations({ locations }));
  };
  // The cold store itself is restricted now, but the open root above it is enough to stay.
  refresh('//plant');
  await expect.element(header.getByRole('button', { name: 'Cold store' })).toBeVisible();
  // Now neither the cold store nor anything above it is open, so the user is moved to the
  // workshop.
  refresh('/plant//workshop');
  await expect.element(assetHeading(/^Lathe/)).toBeVisible();
  // There is nothing left to choose from.
  await expect.element(header.getByRole('button', { name: 'Workshop' })).not.toBeInTheDocument();
});

const plant = { Path: '/plant', ParentId: '', HierarchyLevel: 0, DisplayName: 'Plant', Restricted: true };
const workshop = { ...plant, Path: '/plant/workshop', ParentId: '//plant', DisplayName: 'Workshop' };

test('who has lost a location is led to another one', async () => {
  await start();
  // The denial is answered once, and the list that is read next opens the workshop alone.
  answerNext({
    GetCurrentUser: accessDenied(),
    ListSites: Response.json({ SiteList: [plant, { ...workshop, Restricted: false }] }),
  });
  goToColdStore();
  await expect.element(assetHeading(/^Lathe/)).toBeVisible();
  // The denial is used up by the move and doesn't stay behind as an error.
  await expect.poll(() => store.getState().apiErrors).toEqual([]);
});

test('who has lost the root but not their location stays there, without the pages that manage the project', async () => {
  localStorage.setItem('featureFlags', '{"assetManagement5":"1"}');
  await start();
  goToColdStore();
  await expect.element(header.getByRole('button', { name: 'Cold store' })).toBeVisible();
  const hierarchy = page.getByRole('link', { name: 'Hierarchy' });
  await expect.element(hierarchy).toBeVisible();

  const coldStoreSite = { ...workshop, Path: '/plant/cold-store', Restricted: false };
  answerNext({ ListSites: Response.json({ SiteList: [plant, coldStoreSite] }) });
  const target = 'fes:v1/GetCurrentUser';
  // The denial names the root's path, not the cold store's. The list read after it opens only the
  // cold store, so the link to the hierarchy goes while the location stays.
  store.dispatch(addApiError({ type: 'AccessDeniedException', target, body: { SitePath: plant.Path } }));
  await expect.element(hierarchy).not.toBeInTheDocument();
  expect(store.getState().locations.currentLocationId).toBe(coldStore);
  await expect.poll(() => store.getState().apiErrors).toEqual([]);
});

test('a half-filled dialog stays when the location that is chosen just then is deleted', async () => {
  getHistory().replace('/settings');
  await start();
  // The choice is made in the store alone, so the address stays on the settings while the location
  // changes under the dialog.
  store.dispatch(setCurrentLocationId({ locationId: coldStore }));
  await page.getByRole('button', { name: 'Create class' }).click();
  const name = page.getByRole('dialog').getByRole('textbox').first();
  await name.fill('Slow fans');
  store.dispatch(removeLocation({ id: coldStore }));
  await expect.element(header.getByRole('button', { name: 'Demonstration plant' })).toBeVisible();
  // The typed text would be lost if the change of location mounted the page anew.
  await expect.element(name).toHaveValue('Slow fans');
});

test.each([
  ['the locations are not to be had', 500, page.getByRole('link', { name: 'Reload page' })],
  ['no location is open to the user', 200, page.getByRole('button', { name: 'OK' })],
])('when %s there is a way on', async (_, status, wayOn) => {
  // With status 500 the list counts as failed whatever its body says; with 200 it arrives, but its
  // only site is restricted.
  answerNext({ ListSites: Response.json({ SiteList: [plant] }, { status }) });
  store.dispatch(setViewport(phone));
  await render(<MainLayout />, { wrapper: FixtureProviders });
  await expect.element(wayOn).toBeVisible();
});

test('who has no access to the project is told only that', async () => {
  answerNext({ ListSites: accessDenied() });
  await render(<MainLayout />, { wrapper: FixtureProviders });
  await expect.element(page.getByRole('heading', { name: 'Access denied' })).toBeVisible();
  // Role queries skip what is hidden from assistive technology, so main is looked for even if it
  // is hidden.
  await expect.element(page.getByRole('main', { includeHidden: true })).toBeEmptyDOMElement();
});

test('the assets of the location are kept listed, or those that the user searches for', async () => {
  const names = () => store.getState().assets.currentAssetList.map(({ DisplayName }) => DisplayName);
  // The parameter bears the name of the feature flag without which the list loader ignores the
  // filter.
  getHistory().replace('/assets?assetSearch=1');
  await start();
  goToColdStore();
  await expect.poll(names).toHaveLength(8);
  await page.getByRole('searchbox', { name: 'Find assets' }).fill('Condenser');
  await expect.poll(names).toHaveLength(4);
  // The joined names have to be four condenser fans with one digit each, in whatever order.
  expect(names().join()).toMatch(/^(Condenser fan \d,?){4}$/);
});

test('a list that is read again says all the while that it goes on', async () => {
  const callService = window.fetch;
  // ListAssets never gets an answer, so the list stays as the test puts it into the store, while
  // other calls go through.
  vi.spyOn(window, 'fetch').mockImplementation((request, options) =>
    (request as Request).url.endsWith('ListAssets') ? new Promise(() => {}) : callService(request, options),
  );
  await start(phone);
  const fan = {
    Id: '/plant/@asset//fan',
    ParentId: '//plant',
    HierarchyLevel: 5 as const,
    DisplayName: 'Fan',
  };
  store.dispatch(setCurrentAssetList({ AssetList: [fan], hasNextToken: true }));
  // One asset and a next token give "1+", even though the loader is still waiting for its first
  // page.
  await expect.element(page.getByRole('heading', { name: /^Assets/ })).toHaveTextContent('(1+)');
});

let renders = 0;

function CountingPage() {
  // Subscribes the page to the context, so that a needless change of its value would count as a
  // render too.
  useAppContext();
  renders += 1;
  return <h1>{useCurrentLocation()?.DisplayName}</h1>;
}

test('neither a poll without news nor a click in the header renders the page again', async () => {
  const { legal } = pages;
  // The table of pages is shared by the tests, so the real page is put back even when this one
  // fails.
  onTestFinished(() => void Object.assign(pages, { legal }));
  pages.legal = onDemand(async () => CountingPage);
  getHistory().replace('/legal');
  await start();
  // Counted only after the start has settled, because loading may render the page several times.
  const before = renders;

  await listSitesRequest({ Recursive: true }).doRequest();
  store.dispatch(setAssetFilter({ assetFilter: 'p' }));
  await header.getByRole('button', { name: 'Demonstration plant' }).click();
  await expect.element(page.getByRole('link', { name: 'Cold store' })).toBeVisible();
  expect(renders).toBe(before);
});

test('an address without a page leads to the start', async () => {
  getHistory().replace('/assets/a/b/c');
  await start(phone);
  expect(getHistory().location.pathname).toBe('/assets');
});

test('the first start on a desktop waits for the flags, and goes on to the assets when there are none to be had', async () => {
  // The flags at hand belong to another account, so the layout has to ask for its own, and that
  // request fails.
  store.dispatch(setFlags({ accountId: 'another', featureFlags: [] }));
  answerNext({ 'feature-flags': Response.json({}, { status: 500 }) });
  getHistory().replace('/');
  await start();
  expect(getHistory().location.pathname).toMatch(/^\/assets/);
});

/**
 * Has to be exact: names match by substring regardless of case, so 'Menu' would also find 'Close
 * menu'.
 */
const menuButton = page.getByRole('button', { name: 'Menu', exact: true });

test('a closed navigation stays closed on a desktop, and the keyboard finds what opens it', async () => {
  await start();
  await page.getByRole('button', { name: 'Close menu' }).click();
  // The button that was clicked goes away with the navigation, so the focus has to move to the one
  // that opens it; Enter then works without a search for it.
  await expect.element(menuButton).toHaveFocus();
  expect(localStorage.getItem('preferences')).toContain('"navigationOpen":false');
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('link', { name: 'Dashboard' })).toHaveFocus();
});

test('an upright tablet leaves the room to the page until its navigation is asked for', async () => {
  await start({ width: 768, height: 1024 });
  await menuButton.click();
  await expect.element(page.getByRole('link', { name: 'Gateways' })).toBeVisible();
});

test('a navigation that a wider window opens leaves the focus where the user is typing', async () => {
  await start({ width: 768, height: 1024 });
  const search = page.getByRole('searchbox').first();
  await search.click();
  // Here the navigation opens through the width and not through the menu button, so it must not
  // take the focus as it does after a click.
  store.dispatch(setViewport(desktop));
  await expect.element(page.getByRole('link', { name: 'Gateways' })).toBeVisible();
  await expect.element(search).toHaveFocus();
});

test('in a window as narrow as a phone the navigation goes when a page has been chosen', async () => {
  // As narrow as the phone above but 1000 high instead of 740; the navigation offers links here,
  // where the phone's menu has menu items.
  await start({ width: 360, height: 1000 });
  await menuButton.click();
  await page.getByRole('link', { name: 'Gateways' }).click();
  await expect.element(menuButton).toHaveFocus();
});

test("a phone's menu works by keyboard, and closes when the page beside it is touched", async () => {
  await start(phone);
  const items = page.getByRole('menuitem');
  await menuButton.click();
  await expect.element(items.first()).toHaveFocus();
  // From the first item the arrow wraps round to the last.
  await userEvent.keyboard('{ArrowUp}');
  await expect.element(items.last()).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(menuButton).toHaveFocus();

  await menuButton.click();
  // Only the store's view is set to 360 wide, the browser's window isn't resized, so a point at
  // 600 can be clicked beside the menu.
  await page.elementLocator(document.body).click({ position: { x: 600, y: 400 } });
  await expect.element(items.first()).not.toBeInTheDocument();

  await menuButton.click();
  await items.getByText('Gateways').click();
  await expect.element(menuButton).toHaveFocus();
  // Else a click between its controls would focus the page, and the keyboard go on from its top.
  await expect.element(page.getByRole('main')).not.toHaveAttribute('tabindex');
});

test('the tour keeps the navigation open, and closing that ends it', async () => {
  // Replaces the preferences from the setup: the navigation is saved as closed, and the tour is on
  // offer again.
  localStorage.setItem('preferences', JSON.stringify({ navigationOpen: false }));
  await start();
  await page.getByRole('button', { name: 'Start tour' }).click();
  await expect.element(page.getByText(/^1\/\d$/)).toBeVisible();
  // That this button can be found shows that the tour holds the navigation open against the saved
  // preference.
  await page.getByRole('button', { name: 'Close menu' }).click();
  await page.getByRole('button', { name: 'End tour' }).click();
  await expect.element(menuButton).toBeVisible();
  // No marker of a step may be left once the tour is over, and its end is saved so that it isn't
  // offered again.
  expect(page.getByRole('button', { name: /tour step/ }).elements()).toEqual([]);
  expect(localStorage.getItem('preferences')).toContain('"showGettingStartedDesktop":false');
});
