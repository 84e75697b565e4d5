/*
 * Drives the asset's pages in a browser against a small fixture plant, mostly at a desk's width of
 * 1440 px and a phone's of 360 px. A test changes what the service answers by editing the array it
 * handed to showAssetScreens and then calls readAgain, or it dispatches to the store directly.
 * Dialogs are kept in the hash of the address, so many tests check the hash as well as the screen.
 * Waiting assertions come before immediate ones, which would otherwise look at a page not yet
 * drawn.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { startFixturePhone } from '#src/commissioning/sensor/fixture-phone';
import { fixtureHall } from '#src/context/fixture-program';
import { toProjectRecord, toSensorRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { readAgain } from '#src/service/changes';
import { setAccessRights } from '#src/store/slices/access-rights';
import { setPositionState } from '#src/store/slices/assets';
import { setProject } from '#src/store/slices/project';
import { setSensors } from '#src/store/slices/sensors';
import { addressOf, idOf, inHall, showAssetScreens } from '../fixture-screens';

/**
 * The header test reads these back in inches per second: 0.0045 / 0.0254 = 0.177 and 0.0071 /
 * 0.0254 = 0.28.
 */
const rolls = {
  AssetClassId: 'rolls',
  AssetClassName: 'Rolls',
  AssetClassThresholds: { WarningThreshold: 0.0045, AlarmThreshold: 0.0071 },
};
/**
 * The order counts: tests replace or remove Motor at index 1, and `splice(1, 2)` takes Motor and
 * Roll together. Press has these two positions, hence the "(1/2)" in the titles, and Lathe has
 * none.
 */
const plant = [
  inHall('Press'),
  inHall('Press/Motor', { Type: 'MOTOR', IsoClass: 'CLASS2', ConnectivityState: 'OFFLINE' }),
  inHall('Press/Roll', {
    State: 'ALARM',
    IsoClass: 'CUSTOM',
    AssetClassId: 'rolls',
    AssetClassName: 'Rolls',
  }),
  inHall('Lathe', { State: 'UNKNOWN' }),
];
/**
 * Locators look up their element at each use, so these can be shared by tests that each draw their
 * own page.
 */
const address = addressOf('Press');
const main = page.getByRole('main');
const dialog = page.getByRole('dialog');

/**
 * The row has to be selected first, because the button with the actions is disabled without a
 * selection.
 */
async function chooseFor(name: string, action: string) {
  await page.getByRole('radio', { name: `Select ${name}` }).click();
  await page.getByCy('position-actions').getByRole('button').click();
  await page.getByRole('menuitem', { name: action }).click();
}

/** On a phone. */
const openActions = (name: string) =>
  page
    .getByCy(`position-item-${idOf(`Press/${name}`)}`)
    .getByCy('actions')
    .click();

/** The way to an action of a position, at a desk or on a phone. */
async function openDialog(name: string, action: string, width: number) {
  // Any limit between 360 and 1440 would do, as the tests use just these widths.
  if (width > 500) return chooseFor(name, action);
  await openActions(name);
  await page.getByText(action).click();
}

// The same menu entry leads to two dialogs, depending on the position: Roll is in alarm, Motor
// isn't.
test.each([
  ['Motor', '#editPositionIsoClass'],
  ['Roll', '#editPositionIsoClassUnhealthy'],
])('"Edit class" of the selected %s opens %s', async (name, hash) => {
  await showAssetScreens({ plant, address });
  await expect.element(page.getByCy('position-actions').getByRole('button')).toBeDisabled();
  await chooseFor(name, 'Edit class');
  await expect.element(dialog).toBeVisible();
  // The hash is the dialog's id, a comma and the encoded id of the position, so the address alone
  // can restore both.
  expect(getHistory().location.hash).toBe(`${hash},${encodeURIComponent(idOf(`Press/${name}`))}`);
  await expect.element(page.getByCy('table-title')).toHaveTextContent('(1/2)');
});

// The alert's end changes which class dialog belongs to Roll. The hash must be emptied with the
// old dialog, or a later alert would match it again and open the dialog unasked.
test.each([1440, 360])('at %i px no class dialog opens by itself when an alert comes back', async (width) => {
  const { store } = await showAssetScreens({ plant, address, width });
  await openDialog('Roll', 'Edit class', width);
  await expect.element(dialog).toHaveTextContent('before resolving existing alerts');
  const position = { Id: idOf('Press/Roll'), AssetId: idOf('Press') };
  store.dispatch(setPositionState({ position, State: 'HEALTHY' }));
  await expect.element(dialog).not.toBeInTheDocument();
  // Polled, because the hash may be cleared a moment after the dialog has left.
  await expect.poll(() => getHistory().location.hash).toBe('');
});

test('a position can be deleted in the same dialog that has taken its sensor', async () => {
  // Reassigned by DeleteSensor, and read by ListSensors at each call, so the next listing finds no
  // sensor.
  let Sensors = [{ SitePath: '/r/hall', AssetPath: '/Press/Motor', PhysicalId: 'A1' }];
  const answers = {
    ListSensors: () => ({ Sensors }),
    DeleteSensor: () => {
      Sensors = [];
    },
  };
  await showAssetScreens({ plant, address, answers });
  await chooseFor('Motor', 'Delete position');
  // The first click removes the sensor, the second the position. `exact` keeps 'Delete' from also
  // matching "Delete sensor".
  await dialog.getByRole('button', { name: /^Delete sensor/ }).click();
  await dialog.getByRole('button', { name: 'Delete', exact: true }).click();
  // No slash in the count: one position is left and none is selected.
  await expect.element(page.getByCy('table-title')).toHaveTextContent('(1)');
});

test("the address of a table's dialog selects its position, also over another selection", async () => {
  // Gives the address that the table itself would have while it edits this position.
  const editing = (path: string) => `${address}#editPosition,${encodeURIComponent(idOf(path))}`;
  await showAssetScreens({ plant, address: editing('Press/Roll') });
  await expect.element(dialog.getByRole('textbox').first()).toHaveValue('Roll');
  // Roll is selected and its form open at this point, so the new address has to win over the
  // selection.
  getHistory().push(editing('Press/Motor'));
  await expect.element(dialog.getByRole('textbox').first()).toHaveValue('Motor');
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  // Cancelling closes the dialog but keeps the row that the address had selected.
  await expect.element(page.getByRole('radio', { name: 'Select Motor' })).toBeChecked();
});

// On the table's page a hash without an id names no row, so selecting one must not bring up the
// dialog. On a position's own page the path already tells which position is meant.
test("a dialog's address opens it on a position's page, but not for the next row selected in a table", async () => {
  await showAssetScreens({ plant, address: `${address}#deletePosition` });
  await page.getByRole('radio', { name: 'Select Motor' }).click();
  await expect.element(page.getByCy('table-title')).toHaveTextContent('(1/2)');
  // Checked at once, without waiting, which is sound only after the title has shown that the
  // selection took effect. A dialog still being fetched would count as opened.
  expect(page.getByCy('download-sign').query() ?? dialog.query()).toBeNull();
  getHistory().push(`${addressOf('Press/Motor')}#editPosition`);
  await expect.element(dialog.getByRole('textbox').first()).toHaveValue('Motor');
  // As a step through the history does.
  getHistory().push(`${addressOf('Press/Roll')}#editPosition`);
  await expect.element(dialog.getByRole('textbox').first()).toHaveValue('Roll');
});

// The row is lost in two ways in turn: its new name no longer fits the filter "Motor", then the
// position itself is gone. The typed "Drive" must survive both.
test('a form keeps its position and what was typed when the row leaves the filter, and then the list', async () => {
  // A copy, because the edits below would otherwise reach the plant that the other tests use.
  const changing = [...plant];
  await showAssetScreens({ plant: changing, address });
  await page.getByPlaceholder('Find position').fill('Motor');
  await chooseFor('Motor', 'Edit details');
  const name = dialog.getByRole('textbox').first();
  await name.fill('Drive');
  // The row lies behind an open dialog, where a search by role could pass over it as hidden; the
  // later check for its absence would then prove nothing.
  const row = main.getByRole('row', { name: /Motor/, includeHidden: true });
  // Just the name changes, so the form still belongs to the same position.
  changing[1] = { ...plant[1], DisplayName: 'Engine' };
  readAgain();
  await expect.element(row).not.toBeInTheDocument();
  await expect.element(name).toHaveValue('Drive');
  changing.splice(1, 1);
  readAgain();
  // One position is left in the list, and the removed Motor still counts as the selected one.
  await expect.element(page.getByCy('table-title')).toHaveTextContent('1/1');
  await expect.element(name).toHaveValue('Drive');
});

test.each([1440, 360])('at %i px a form outlasts its position, even the last of the asset', async (width) => {
  const changing = [...plant];
  await showAssetScreens({ plant: changing, address, width });
  await openDialog('Motor', 'Edit details', width);
  const name = dialog.getByRole('textbox').first();
  await name.fill('Drive');
  // Takes Motor and Roll, so Press has no positions while the form is open.
  changing.splice(1, 2);
  readAgain();
  await expect.element(main.getByText('Roll', { exact: true })).not.toBeInTheDocument();
  await expect.element(name).toHaveValue('Drive');
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  // The form was what kept the lost position on the page, so closing it lets the position go.
  await expect.element(main.getByText('Motor', { exact: true })).not.toBeInTheDocument();
});

test.each([1440, 360])(
  'at %i px the question whether to delete a position goes when a colleague has done it',
  async (width) => {
    const changing = [...plant];
    await showAssetScreens({ plant: changing, address, width });
    await openDialog('Motor', 'Delete position', width);
    await expect.element(dialog).toBeVisible();
    // A question about deleting has nothing left to ask once the position is gone, so this dialog
    // closes where an edit form would stay.
    changing.splice(1, 1);
    readAgain();
    await expect.element(dialog).not.toBeInTheDocument();
    await expect.poll(() => getHistory().location.hash).toBe('');
  },
);

// Nip's class 'lost' has no answer in the fixture, so there are no thresholds to show. The pattern
// is anchored at both ends, so leftover numbers from Rolls would fail it.
test("the header never explains a position's class with the thresholds of the one before", async () => {
  const answers = { rolls: () => ({ AssetClass: rolls }) };
  const other = inHall('Press/Nip', { IsoClass: 'CUSTOM', AssetClassId: 'lost', AssetClassName: 'Nips' });
  await showAssetScreens({ plant: [...plant, other], address: addressOf('Press/Roll'), answers });
  await page.getByCy('position-header').getByText('Rolls').click();
  await expect.element(dialog).toHaveTextContent('Warning: 0.177 inch/s, Alarm: 0.28 inch/s');
  getHistory().push(addressOf('Press/Nip'));
  await page.getByCy('position-header').getByText('Nips').click();
  await expect.element(dialog).toHaveTextContent(/^NipsCustom asset class$/);
});

test.each([1440, 360])('who may only look is offered no change at %i px', async (width) => {
  const { store } = await showAssetScreens({ plant, address, width });
  // Counts whatever offers a change: buttons to add, menus of actions and the radios for selecting
  // a row.
  const offers = () => document.querySelectorAll('[data-cy^=add-], [data-cy$=actions], [type=radio]').length;
  await expect.element(main.getByText('Roll', { exact: false }).first()).toBeVisible();
  // Without this check a selector that matches nothing would let the later zero pass.
  expect(offers()).toBeGreaterThan(3);
  // The right is withdrawn while the page is open, so the offers have to vanish without a reload.
  store.dispatch(setAccessRights({ currentLocationId: fixtureHall.Id, accessRights: { ASSET: 'READ' } }));
  await expect.poll(offers).toBe(0);
});

// At the desk an empty asset gets the panel with the store links, while an address that fits no
// asset ends at the start page.
test('an asset without positions tells how to get a sensor; an unknown one leads to the start', async () => {
  await showAssetScreens({ plant, address: addressOf('Lathe') });
  await expect.element(main.getByRole('link', { name: /Google Play/ })).toBeVisible();
  getHistory().push(addressOf('Gone'));
  await expect.poll(() => getHistory().location.pathname).toBe('/');
});

// Holds back the positions until the button is pressed, then looks at the page at the moment the
// button is let go.
test('an asset whose positions come while a button is pressed is never said to have none', async () => {
  // Does nothing until a request is held; each held request puts its own resolver here.
  let release = () => {};
  const { service, store } = await showAssetScreens({ plant, width: 360 });
  const { ListAssets } = service;
  // A body with an AssetPath asks for one asset's positions and waits. Other listings pass, so the
  // asset and its button can appear first.
  service.ListAssets = async (body, request) => {
    if (body.AssetPath) await new Promise<void>((resolve) => (release = resolve));
    return ListAssets?.(body, request);
  };
  getHistory().push(address);
  const button = page.getByCy('add-position');
  await expect.element(button).toBeVisible();
  const seen: unknown[] = [];
  // The press releases the answer. At the end of the press the second listener notes whether the
  // list is in the store and what the page says.
  window.addEventListener('pointerdown', () => release(), { once: true });
  window.addEventListener(
    'pointerup',
    () => seen.push(idOf('Press') in store.getState().assets.positionLists, main.element().textContent),
    { once: true },
  );
  // The half second between press and release gives the answer time to reach the store.
  await button.click({ delay: 500 });
  // `true` proves that the list came during the press; without it the check of the text would say
  // nothing about that moment.
  expect(seen).toEqual([true, expect.not.stringContaining('no positions')]);
});

// Roll is in alarm and Motor offline, so those two counts are 1 and the others 0. Roll's alarm is
// also why its dialog warns instead of deleting the sensor.
test("a phone counts what needs attention, and offers a position's actions by its state", async () => {
  const Sensors = [{ SitePath: '/r/hall', AssetPath: '/Press/Roll', PhysicalId: 'A1' }];
  await showAssetScreens({ plant, address, width: 360, answers: { ListSensors: () => ({ Sensors }) } });
  await expect.element(page.getByCy('state-counts')).toHaveTextContent('Alarm1Warning0Offline1Maintenance0');
  await expect.element(page.getByCy('machine-class').first()).toHaveTextContent('Rolls');
  await openActions('Roll');
  await page.getByText('Delete sensor').click();
  await expect.element(page.getByCy('cannot-delete-warning')).toBeVisible();
});

test('the question whether to delete a sensor goes when a colleague mounts another in its place', async () => {
  const sensor = { SitePath: '/r/hall', AssetPath: '/Press/Motor', PhysicalId: 'A1' };
  const answers = { ListSensors: () => ({ Sensors: [sensor] }) };
  const { store } = await showAssetScreens({ plant, address, width: 360, answers });
  await openActions('Motor');
  await page.getByText('Delete sensor').click();
  await expect.element(dialog).toHaveTextContent('paired to "Motor"');
  // Same paths but PhysicalId B2, so the sensor A1 that the dialog asks about is no longer at
  // Motor.
  store.dispatch(setSensors({ sensors: [{ ...toSensorRecord(sensor), PhysicalId: 'B2' }] }));
  await expect.element(dialog).not.toBeInTheDocument();
  expect(getHistory().location.hash).toBe('');
});

// The poll changes Nip's State from UNKNOWN to the fixture's usual one while its pairing dialog is
// open.
test('on a phone the pairing of a sensor stays open when a poll tells of the sensor before its touch has ended', async () => {
  await startFixturePhone();
  const changing = [inHall('Press'), inHall('Press/Nip', { State: 'UNKNOWN' })];
  const { store } = await showAssetScreens({ plant: changing, address, width: 360 });
  await openActions('Nip');
  await page.getByRole('button', { name: 'Pair sensor' }).click();
  await expect.element(dialog).toBeVisible();
  changing[1] = inHall('Press/Nip');
  readAgain();
  const states = () => store.getState().assets.positionLists[idOf('Press')]?.map(({ State }) => State);
  // Waits until the new State is in the store; cancelling before that would not test the change.
  // That the button can still be clicked shows that the dialog stayed.
  await expect.poll(states).toEqual([changing[1].State]);
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(getHistory().location.hash).toBe('');
});

// The third value is whether the notice shows: on the list on a phone, and on the asset's page
// only at a desk.
test.each([
  ['/assets', 360, true],
  [address, 360, false],
  [address, 1440, true],
  [addressOf('Press/Motor'), 1440, false],
])('a recall is announced on %s at %i px: %s', async (at, width, isShown) => {
  const { store } = await showAssetScreens({ plant, address: at, width });
  store.dispatch(setProject({ ...toProjectRecord({ RootSitePath: '/r' }), HasRecallEvent: true }));
  // Content has to be there first, since the notice is trivially absent from a page not yet drawn.
  await expect.element(page.getByText('Press').first()).toBeVisible();
  await expect.poll(() => page.getByText(/issued for .* sensor model \w/).query() !== null).toBe(isShown);
});
