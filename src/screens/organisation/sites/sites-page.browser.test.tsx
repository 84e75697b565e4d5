/*
 * Runs the sites page in a browser, with a filled store and prepared answers in place of the
 * service. `open` sets up both and renders the page; the tests then act by role, label and
 * `data-cy`, and read the outcome from the address, the store, the flash messages and the bodies
 * sent. The two `dialogs` modules are imported for their effect alone: they register the dialogs
 * that the page opens by hash.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { toLocationRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, loseConnection, refusal } from '#src/service/fixture-fetch';
import { insertOrUpdateLocation, resetLocations } from '#src/store/slices/locations';
import '../hierarchy/dialogs';
import './dialogs';
import { fixtureSites, openFixtureSites } from './fixture-sites';
import { SitesPage } from './sites-page';

/**
 * Without `exact` the name `Delete` would also find `Delete site`, and `Hall` would find `Hall 1`.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
/**
 * An open dialog shows in the hash alone, so a path without it couldn't tell `/sites#addSite` from
 * `/sites`.
 */
const address = () => getHistory().location.pathname + getHistory().location.hash;

async function open(
  answers: Parameters<typeof answerRequests>[0],
  ...start: Parameters<typeof openFixtureSites>
) {
  // Store and address have to be ready before the page renders, since its first effects already
  // act on them.
  const plant = openFixtureSites(...start);
  // A test's own `answers` are spread last and replace a default of the same name. By default
  // `UpdateSite` returns what it was sent, so a saved name shows up as if the service had taken
  // it.
  const calls = answerRequests({
    ListSites: () => ({ SiteList: fixtureSites }),
    UpdateSite: (body) => body,
    search: () => ({ PlaceSummaries: [{ PlaceId: 'dock', DisplayText: 'Dock 7' }] }),
    ...answers,
  });
  await render(<SitesPage />, { wrapper: FixtureProgram });
  return {
    ...plant,
    // Filters `calls` at each use, so requests made after `open` has returned are counted too.
    sent: (name: string) => calls.filter((call) => call.name === name).map(({ body }) => body),
  };
}

async function choose(name: string, action: string) {
  await page.getByRole('radio', { name: `Select ${name}` }).click();
  await button(action).click();
}

async function openForm(name: string, width: number) {
  // The desk selects a row and presses a button above the table, whereas the phone has a menu in
  // the row.
  if (width > 500) return choose(name, 'Edit site');
  // The name leads to the row's id: `Hall` gives `site-item-/r//hall`.
  await page.getByCy(`site-item-/r//${name.toLowerCase()}`).getByCy('actions').click();
  await button('Edit site').click();
}

// A row holds the start, the options and then the address and current location expected in the
// end. `//r` is the id of the root `/r`. A page that isn't offered leads to `/`, a link that adds
// a site survives the move to the root, and a dialog without its subject loses its hash.
test.each([
  ['another location is current', '/sites', { locationId: '/r//hall' }, '/', '//r'],
  ['a site is to be added from there', '/sites#addSite', { locationId: '/r//hall' }, '/sites#addSite', '//r'],
  ['the user may only read', '/sites', { right: 'READ' }, '/', '//r'],
  ['the desk has the hierarchy page', '/sites', { flags: ['assetManagement5'] }, '/', '//r'],
  ['a reload has lost the selection', '/sites#deleteSite', {}, '/sites', '//r'],
] satisfies [string, string, Parameters<typeof openFixtureSites>[1], string, string][])(
  'where the page leads when %s',
  async (_, start, options, end, locationId) => {
    const { store } = await open({}, start, options);
    // Location and address change in effects after the first render, hence the polling.
    await expect.poll(() => store.getState().locations.currentLocationId).toBe(locationId);
    await expect.poll(address).toBe(end);
    if (end.endsWith('addSite')) await expect.element(page.getByRole('dialog')).toBeVisible();
  },
);

test('a site that is opened stays the current one while its page is still on its way', async () => {
  const { store } = await open({}, '/sites');
  await button('Yard').click();
  // Yard isn't the root, so the page, still rendered, would count as away and could pull the root
  // back in; this has to stay Yard.
  await expect.poll(() => store.getState().locations.currentLocationId).toBe('/r//yard');
  expect(address()).toBe('/assets');
});

test('a phone lists what lies right below the current location, and offers a reader no change', async () => {
  await open({}, '/sites', { flags: ['assetManagement5'], width: 360, right: 'READ' });
  await expect.element(button('Yard')).toBeVisible();
  // Line is missing because its parent is Hall. This check doesn't wait, so Yard has to be visible
  // first, or a page still empty would pass.
  expect(page.getByRole('button', { name: /Line|Options|Add/ }).elements()).toEqual([]);
});

test('a rename keeps the address as a colleague has changed it, also where the project shows none', async () => {
  // A copy, since an entry is replaced below and the fixtures are shared by all tests.
  const SiteList = [...fixtureSites];
  const { sent } = await open({ ListSites: () => ({ SiteList }) }, '/sites');
  await choose('Hall', 'Edit site');
  const moved = { Address: 'Dock 7', Geolocation: { Point: [3, 4] }, CompanyName: 'Bakers' };
  // Comes after the form has opened with the old address, so the new one can reach the update only
  // if the site is read again on saving.
  SiteList[1] = { ...fixtureSites[1], ...moved };
  await page.getByLabelText('Site name').fill('Hall + 1');
  await expect.element(button('Save')).toBeDisabled();
  await page.getByLabelText('Site name').fill('Hall 1');
  await button('Save').click();
  await expect.element(button('Hall 1')).toBeVisible();
  expect(sent('UpdateSite')).toEqual([{ Site: { Path: '/r/hall', DisplayName: 'Hall 1', ...moved } }]);
});

test.each([1440, 360])(
  'at %i px a form outlasts the new name that takes its site out of the filter',
  async (width) => {
    const { store, sent } = await open({}, '/sites', { width });
    await page.getByPlaceholder('Find sites by name').first().fill('Hall');
    await openForm('Hall', width);
    await page.getByLabelText('Site name').fill('Main hall');
    const location = toLocationRecord({ Path: '/r/hall', DisplayName: 'Depot' });
    // Only the store learns of `Depot`. The row drops out of the filter `Hall`, while the open
    // form must keep `Main hall` and still be able to save it.
    store.dispatch(insertOrUpdateLocation({ location }));
    await expect.element(page.getByText('Hall', { exact: true })).not.toBeInTheDocument();
    await button('Save').click();
    await expect.poll(() => sent('UpdateSite')).toMatchObject([{ Site: { DisplayName: 'Main hall' } }]);
  },
);

test.each([1440, 360])('at %i px who edits a site that has been deleted is told so', async (width) => {
  const SiteList = [...fixtureSites];
  const { store, flashes, sent } = await open({ ListSites: () => ({ SiteList }) }, '/sites', { width });
  await openForm('Yard', width);
  await page.getByLabelText('Site name').fill('Court');
  // Yard is the last fixture, so this removes it from the answers of the service; the next line
  // does the same to the store.
  SiteList.pop();
  store.dispatch(resetLocations({ locations: SiteList.map(toLocationRecord) }));
  await button('Save').click();
  await expect.element(page.getByText('Yard', { exact: true })).not.toBeInTheDocument();
  await expect.poll(flashes).toMatchObject([{ phrase: 'errors.edited_is_gone' }]);
  await expect.poll(address).toBe('/sites');
  expect(sent('UpdateSite')).toEqual([]);
});

test('a site that the service will not delete stays, and the user is told why', async () => {
  const { flashes } = await open({ DeleteSite: () => refusal('INVALID_REQUEST') }, '/sites');
  await choose('Hall', 'Delete site');
  // The comparison heeds case, so `Delete` doesn't count as the word `delete`.
  await page.getByPlaceholder('delete').fill('Delete');
  await expect.element(button('Delete')).toBeDisabled();
  await page.getByPlaceholder('delete').fill('delete');
  await button('Delete').click();
  await expect.poll(flashes).toMatchObject([{ phrase: 'errors.invalid_request.delete_site' }]);
  await expect.poll(address).toBe('/sites');
  await expect.element(button('Hall')).toBeVisible();
});

test('an address is searched once the typing rests, and saved only when it has been looked up', async () => {
  // Takes the promise's `resolve` outside, so that the test decides when the lookup answers and
  // can look at the form before that.
  let answerLookup = (_: unknown) => {};
  const lookup = new Promise((resolve) => {
    answerLookup = resolve;
  });
  const { sent } = await open({ dock: () => lookup }, '/sites', { flags: ['locationMetadata'] });
  await choose('Yard', 'Edit site');
  const field = page.getByRole('combobox');
  await expect.element(field).toBeVisible();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  // Each text rests for 499 ms, one short of the 500 that start a search. Filling in `7 d` begins
  // the wait anew, so `7` is never sent, and the single millisecond after the loop sets off the
  // one search.
  for (const text of ['7', '7 d']) {
    await field.fill(text);
    vi.advanceTimersByTime(499);
  }
  vi.advanceTimersByTime(1);
  vi.useRealTimers();
  await page.getByRole('option', { name: 'Dock 7' }).click();
  expect(sent('search')).toEqual([{ PlaceText: '7 d', Language: 'en-US' }]);
  await expect.element(button('Save')).toBeDisabled();
  await expect.element(field).toHaveValue('7 d');

  // The field goes on to show the short text of the suggestion, while the fuller one from the
  // lookup is what gets saved.
  answerLookup({ Place: { DisplayText: 'Dock 7, Port', PlaceGeometry: [3, 4] } });
  await expect.element(field).toHaveValue('Dock 7');
  await button('Save').click();
  await expect
    .poll(() => sent('UpdateSite'))
    .toMatchObject([{ Site: { Address: 'Dock 7, Port', Geolocation: [3, 4] } }]);
});

test('an emptied address is gone at once', async () => {
  const { sent } = await open({}, '/sites', { flags: ['locationMetadata'] });
  await choose('Hall', 'Edit site');
  const field = page.getByRole('combobox');
  await expect.element(field).toHaveValue('Quay 1');
  // Time stands still from here and is never advanced, so the save below can only lack the address
  // if clearing the field takes effect without the wait for typing.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  await field.fill('');
  await button('Save').click();
  vi.useRealTimers();
  // Address and position go together, while the company stays.
  await expect
    .poll(() => sent('UpdateSite'))
    .toEqual([{ Site: { Path: '/r/hall', DisplayName: 'Hall', CompanyName: 'Millers' } }]);
});

test('a field that is left shows the address that will be saved, not one that was only typed', async () => {
  await open({}, '/sites', { flags: ['locationMetadata'] });
  await choose('Hall', 'Edit site');
  const field = page.getByRole('combobox');
  await field.fill('Quay 2');
  // Moves the focus out of the address field, which is what makes it drop `Quay 2`.
  await page.getByLabelText('Site name').click();
  await expect.element(field).toHaveValue('Quay 1');
});

test('a lookup that fails says so and leaves no address', async () => {
  // `dock` is the id of the suggested place, so the search still answers and only the lookup loses
  // its connection.
  const { sent } = await open({ dock: loseConnection }, '/sites', { flags: ['locationMetadata'] });
  await choose('Hall', 'Edit site');
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Dock 7' }).click();
  await expect.element(page.getByRole('combobox')).toHaveAccessibleDescription(/Error looking up address/);
  // Saving is possible after the failure, and the former `Quay 1` doesn't come back.
  await button('Save').click();
  await expect
    .poll(() => sent('UpdateSite'))
    .toEqual([{ Site: { Path: '/r/hall', DisplayName: 'Hall', CompanyName: 'Millers' } }]);
});
