/*
 * Runs the gateways page in a real browser against a fixture store and canned service answers.
 * Most tests change the answers, open the page at the root location and then act as a user would,
 * at a desk's width or a phone's. They check what is shown, which requests went out and whether
 * the dialog's fragment leaves the address.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { startFixtureHall } from '#src/commissioning/gateway/fixture-hall';
import { FixtureProgram, fixtureHall, fixtureRoot, signInToFixture } from '#src/context/fixture-program';
import type { Gateway } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { routes } from '#src/routing/routes';
import { answerRequests } from '#src/service/fixture-fetch';
import { sleep } from '#src/shared/sleep';
import { setAccessRights } from '#src/store/slices/access-rights';
import { removeLocation } from '#src/store/slices/locations';
import { setViewport } from '#src/store/slices/view';
import { GatewaysPage } from './gateways-page';

/**
 * The traffic out of 1536 bytes is shown as "1.5 KB", being 1536 / 1024. There is no incoming
 * traffic on purpose: its place must show "-".
 */
const Properties = { appVersion: '2.4.1', ipAddress: '10.0.0.5', trafficOut: '1536', wiFiRSSI: '-65' };
/**
 * The page replaces the prefix of this name with the brand's, so the tests look for another name
 * than the one the service sends.
 */
const online: Gateway = {
  SitePath: '/r/hall',
  PhysicalId: 'QG1',
  DisplayName: 'QuesselGateway-QG1',
  DeviceStatus: 'CONNECTED',
  Properties,
};
/**
 * The comma, the percent sign and the hash in this name all have a meaning in an address, so
 * renaming it proves that the name survives the way there and back. The network properties are
 * copied from the online gateway, so their absence on the page comes from the status alone.
 */
const offline: Gateway = {
  ...online,
  PhysicalId: 'QG2',
  DisplayName: 'Roof, 50% #2',
  DeviceStatus: 'DISCONNECTED',
};

type Body = { SitePath?: string; Gateway?: Gateway; NextToken?: string };
/**
 * Keyed by the request's name. Tests change this object after it was handed over, so handlers must
 * be looked up when a request comes, not copied before.
 */
let answers: Record<string, (body: Body) => unknown>;
let store: ReturnType<typeof signInToFixture>;

const button = (name: string) => page.getByRole('button', { name, exact: true });
const goTo = (LocationId: string) => getHistory().push(routes.gatewayList.url({ LocationId }));
const refuse = () => new Response('', { status: 503 });

beforeEach(() => {
  store = signInToFixture();
  answers = {
    ListGateways: () => ({ GatewayList: [online, offline] }),
    // Answers with the sent fields laid over the offline gateway, so the new name comes back as
    // the service's own.
    UpdateGateway: ({ Gateway }) => ({ Gateway: { ...offline, ...Gateway } }),
  };
  answerRequests(answers);
});

/**
 * Viewport and location are set before rendering, so the first render already has the right layout
 * and list. The default width gives the table, 360 the phone's list.
 */
async function openPage(width = 1280) {
  store.dispatch(setViewport({ width, height: 740 }));
  goTo(fixtureRoot.Id);
  await render(<GatewaysPage />, { wrapper: FixtureProgram });
}

// The root's list is open while the gateway belongs to the hall below, so the request has to carry
// the hall's path.
test('a gateway of a location below is renamed in place, whatever signs its name has', async () => {
  const calls = answerRequests(answers);
  await openPage();
  await page.getByRole('radio', { name: 'Roof' }).click();
  await button('Edit gateway name').click();
  const field = page.getByRole('textbox', { name: 'Gateway name' });
  await expect.element(field).toHaveValue('Roof, 50% #2');
  // Left alone, the name isn't sent: a colleague may have changed it.
  await button('Save').click();
  // An untouched form closes without a request; the single call expected at the end proves that.
  await expect.element(field).not.toBeInTheDocument();
  await button('Edit gateway name').click();
  // One character above the limit of 60.
  await field.fill('n'.repeat(61));
  await expect.element(button('Save')).toBeDisabled();
  await field.fill('Cellar');
  await button('Save').click();
  await expect.element(button('Cellar')).toBeVisible();
  // The whole list of update calls is compared, so a request from the first Save would fail the
  // test.
  expect(calls.filter(({ name }) => name === 'UpdateGateway').map(({ body }) => body)).toEqual([
    { Gateway: { PhysicalId: 'QG2', SitePath: '/r/hall', DisplayName: 'Cellar' } },
  ]);
});

// The last value is the number of rows left: none after a deletion, one when the service answers
// 503.
test.each([
  ['is gone', undefined, 0],
  ['stays when the service refuses', refuse, 1],
])('a gateway deleted with the exact word %s', async (_, answer, rows) => {
  if (answer) answers.DeleteGateway = answer;
  await openPage();
  await page.getByRole('radio', { name: 'Roof' }).click();
  await button('Delete gateway').click();
  await page.getByPlaceholder('delete').fill('Delete');
  await expect.element(button('Delete')).toBeDisabled();
  await page.getByPlaceholder('delete').fill('delete');
  await button('Delete').click();
  // The dialog closes in both cases, so its end is awaited before the rows are counted.
  await expect.poll(() => getHistory().location.hash).toBe('');
  expect(page.getByRole('radio', { name: 'Roof' }).elements()).toHaveLength(rows);
});

// The second gateway is offline: its firmware version is still shown, but address, traffic and
// signal turn into "-" although the record holds values.
test.each([
  [1280, 'DurvaneGateway-QG1', ['Hall', '2.4.1', '10.0.0.5', '1.5 KB', '-', '10.0.0.5Good']],
  [360, 'Roof', ['Hall', '2.4.1', '-', '-', '-', '-']],
])('at %i px the details of %s tell of its network only while it is online', async (width, name, values) => {
  await openPage(width);
  await page.getByRole('button', { name }).click();
  const ids = ['siteName', 'firmwareVersion', 'ipAddress', 'trafficOut', 'trafficIn', 'wiFiRSSI'];
  await expect
    .poll(() => ids.map((id) => page.getByCy('gateway-details').getByCy(id).query()?.textContent))
    .toEqual(values);
});

// The test's browser is no phone shell, so the page may not add a gateway and drops the fragment.
test('a link to the dialog that adds a gateway leads to the list where there is no phone app around', async () => {
  await openPage();
  getHistory().push(modalDefinitions.addGateway.path({ LocationId: fixtureRoot.Id }));
  await expect.element(button('Roof, 50% #2')).toBeVisible();
  await expect.poll(() => getHistory().location.hash).toBe('');
});

test("a late list of the location left behind isn't shown", async () => {
  // A promise runs its executor at once, so the real resolver has replaced this empty function
  // before anything calls it.
  let answerLate = (_: object) => {};
  const late = new Promise<object>((resolve) => {
    answerLate = resolve;
  });
  // The root's list stays pending until the test resolves it; other locations answer at once with
  // none.
  const list = vi.fn(({ SitePath }: Body) => (SitePath === '/r' ? late : { GatewayList: [] }));
  answers.ListGateways = list;
  await openPage();
  await expect.element(page.getByText('Loading gateways').first()).toBeVisible();
  // Leaving before the request has gone out would leave no late answer to test.
  await expect.poll(() => list).toHaveBeenCalled();
  goTo(fixtureHall.Id);
  answerLate({ GatewayList: [online] });
  await expect.element(page.getByText('No gateways')).toBeVisible();
  expect(button('DurvaneGateway-QG1').query()).toBeNull();
});

test('a list that could not be loaded does not pass for an empty one', async () => {
  // Else the list may come by itself before the button is pressed.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  // Registered before anything can fail, so later tests get the real timers back in any case.
  onTestFinished(() => void vi.useRealTimers());
  answers.ListGateways = refuse;
  await openPage();
  await expect.element(page.getByText("The gateways couldn't be loaded")).toBeVisible();
  expect(page.getByText('No gateways').query()).toBeNull();
  answers.ListGateways = () => ({ GatewayList: [online] });
  await button('Try again').click();
  await expect.element(button('DurvaneGateway-QG1')).toBeVisible();
});

test('the count tells that the service has more', async () => {
  // The identifiers run from QG0 to QG50. They have to differ because the table tells its rows
  // apart by them.
  const GatewayList = Array.from({ length: 51 }, (_, index) => ({ ...online, PhysicalId: `QG${index}` }));
  answers.ListGateways = () => ({ GatewayList, NextToken: 'more' });
  await openPage();
  await expect.poll(() => page.getByCy('table-counter').query()?.textContent).toBe('(51+)');
});

// The user may write in the hall but just read at the root, so the dialog survives only if the
// right is asked for at the location in its address.
test('the dialog that puts a gateway online outlasts its location, wherever else the user may only look', async () => {
  startFixtureHall();
  const rights = [
    { currentLocationId: fixtureHall.Id, accessRights: { GATEWAY: 'WRITE' } },
    { currentLocationId: fixtureRoot.Id, accessRights: { GATEWAY: 'READ' } },
  ] as const;
  for (const right of rights) store.dispatch(setAccessRights(right));
  store.dispatch(setViewport({ width: 360, height: 740 }));
  getHistory().push(modalDefinitions.addGateway.path({ LocationId: fixtureHall.Id }));
  await render(<GatewaysPage />, { wrapper: FixtureProgram });
  const dialog = page.getByRole('dialog');
  await expect.element(dialog).toBeVisible();
  // The element itself is kept, since a dialog that was closed and opened again would look the
  // same but be another element.
  const opened = dialog.element();
  store.dispatch(removeLocation({ id: fixtureHall.Id }));
  await expect.poll(() => store.getState().locations.currentLocationId).toBe(fixtureRoot.Id);
  // Gives a late closing or remount time to happen; checking at once could pass too early.
  await sleep(50);
  expect(dialog.query()).toBe(opened);
});
