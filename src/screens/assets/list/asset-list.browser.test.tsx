/*
 * Tests the phone's list in a real browser: taps, search, dialogs kept in the address, and rows
 * that move, rest or go. Each test mounts the screens with a plant of its own choice, then acts
 * through the page or dispatches to the store as an answer of the service would. `flushSync`
 * around a dispatch makes React render before the next line, so that a check can look at that very
 * moment.
 */
import { flushSync } from 'react-dom';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { toAssetRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { deleteAsset, dropCurrentAssetList, setCurrentAssetList } from '#src/store/slices/assets';
import { setGettingStartedState } from '#src/store/slices/user-settings';
import { actionMenuHash } from '#src/widgets/buttons/action-menu-hash';
import { addressOf, idOf, inHall, showAssetScreens } from '../fixture-screens';

/**
 * Narrow enough for the phone's layout.
 */
const width = 360;
/**
 * One asset with two positions, one with a single position and one with none, so three rows in
 * all.
 */
const plant = ['Pump-1', 'Pump-1/Motor', 'Pump-1/Seal', 'Spare-pump', 'Spare-pump/Motor', 'Fan'].map((path) =>
  inHall(path),
);
/**
 * The patterns are tied to the start of the name: `/^Pump-1/` finds the row but not the button
 * `View Pump-1`.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name });

test.each([
  ['of several positions unfolds them', [/^Pump-1/, /^Seal/], 'Pump-1/Seal'],
  ['of several positions offers its own page', [/^Pump-1/, 'View Pump-1'], 'Pump-1'],
  ['of one position opens at once', [/^Spare-pump/], 'Spare-pump'],
])('a tap on an asset %s', async (_, taps, opened) => {
  await showAssetScreens({ plant, width });
  for (const name of taps) await button(name).click();
  expect(getHistory().location.pathname).toBe(addressOf(opened));
});

// The second tap would close the menu again, or fold the row, if it counted.
test.each([
  {
    what: "a machine's menu",
    tapped: page.getByCy(`asset-item-${idOf('Fan')}`).getByCy('actions'),
    shown: /^Edit/,
  },
  { what: 'the positions of one', tapped: button(/^Pump-1/), shown: /^Seal/ },
])('a double tap opens $what for good', async ({ tapped, shown }) => {
  await showAssetScreens({ plant, width });
  await tapped.dblClick();
  await expect.element(button(shown)).toBeVisible();
});

test('the second tap of a double one on a position presses nothing on its page', async () => {
  await showAssetScreens({ plant, width, address: addressOf('Pump-1') });
  const onClick = vi.fn();
  // Sees each click that bubbles up to the document. Two taps are made, and the one call expected
  // below is the first, which opened the position.
  document.addEventListener('click', onClick);
  await button(/^Seal/).dblClick();
  document.removeEventListener('click', onClick);
  expect(getHistory().location.pathname).toBe(addressOf('Pump-1/Seal'));
  expect(onClick).toHaveBeenCalledOnce();
});

test('a search finds its text anywhere in a name, and tells how many it has hidden', async () => {
  await showAssetScreens({ plant, width });
  // In the middle of one name and at the start of another, and in mixed case: `Pump-1` and
  // `Spare-pump` match, `Fan` doesn't, hence 2 of 3.
  await page.getByCy('asset-search').getByRole('searchbox').fill('pU');
  await expect.element(page.getByCy('table-counter')).toHaveTextContent('(2/3)');
  await expect.element(button(/^Fan/)).not.toBeInTheDocument();
});

/**
 * More than three pages of the service's 30.
 */
const drives = Array.from({ length: 100 }, (_, index) => inHall(`Drive-${index}`));

// `Drive-95` comes with the fourth page, so the first answer can't supply the asset of the dialog.
test("the address of a row's dialog opens it, however far down the row is, and outlasts the row", async () => {
  const { store } = await showAssetScreens({
    plant: drives,
    width,
    address: `/assets${actionMenuHash('edit', idOf('Drive-95'))}`,
  });
  await expect.element(page.getByRole('textbox')).toHaveValue('Drive-95');
  // A dialog that was mounted anew would show `Drive-95` again, so the typed name proves that it
  // was kept when the list was emptied.
  await page.getByRole('textbox').fill('Winder');
  flushSync(() => store.dispatch(dropCurrentAssetList()));
  await expect.element(page.getByRole('textbox')).toHaveValue('Winder');
});

test("a row's menu stays open when its asset leaves the list, and the row then goes with it", async () => {
  const { store } = await showAssetScreens({ plant, width });
  const fan = page.getByCy(`asset-item-${idOf('Fan')}`);
  await fan.getByCy('actions').click();
  // The open menu matches the selector for which the screen holds its rows steady, so the row
  // outlives its asset until the menu is closed.
  flushSync(() => store.dispatch(deleteAsset({ asset: { Id: idOf('Fan') } })));
  await expect.element(page.getByText('Edit asset name')).toBeVisible();
  await button('Close').click();
  await expect.element(fan).not.toBeInTheDocument();
});

test('a deleted asset leaves the list before its dialog closes, which would give its row the focus', async () => {
  const { store } = await showAssetScreens({ plant, width });
  const fan = page.getByCy(`asset-item-${idOf('Fan')}`);
  await fan.getByCy('actions').click();
  await button('Delete asset').click();
  await expect.element(page.getByRole('dialog', { name: 'Delete "Fan"?' })).toBeVisible();
  flushSync(() => store.dispatch(deleteAsset({ asset: { Id: idOf('Fan') } })));
  // Asked once and without waiting: a row that went a little later would already be too late.
  expect(fan.query()).toBeNull();
});

// The plant has no `Scrapped`, so the service refuses the lookup as not found and the fragment is
// dropped.
test('a dialog about an asset that is gone leaves the address, without a search through the whole list', async () => {
  const { calls } = await showAssetScreens({
    plant: drives,
    width,
    address: `/assets${actionMenuHash('edit', idOf('Scrapped'))}`,
  });
  await expect.poll(() => getHistory().location.hash).toBe('');
  // Sorted, as either request may come first. One of each means the first page and a single
  // lookup, with no further pages.
  expect(calls.map(({ name }) => name).sort()).toEqual(['GetAsset', 'ListAssets']);
});

test('the rows in sight stay where they are when one of them goes to the top with an alarm', async () => {
  const { store } = await showAssetScreens({ plant: drives, width });
  const seen = page.getByCy(`asset-item-${idOf('Drive-9')}`);
  await expect.element(seen).toBeInTheDocument();
  seen.element().scrollIntoView();
  await new Promise(requestAnimationFrame);
  const { top } = seen.element().getBoundingClientRect();
  const { currentAssetList } = store.getState().assets;
  const alarm = toAssetRecord(inHall('Drive-12', { State: 'ALARM' }));
  // The same assets as before, with the alarmed one taken from its place and put in front.
  const AssetList = [alarm, ...currentAssetList.filter(({ Id }) => Id !== alarm.Id)];
  flushSync(() => store.dispatch(setCurrentAssetList({ AssetList, hasNextToken: true })));
  // Gives the browser two frames to lay out the rows and correct the scroll position before
  // anything is measured.
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  // Proves that the alarm has reached the top; otherwise a row that didn't move might just mean
  // that nothing was drawn.
  expect(page.getByRole('main').getByCy('asset-state-icon').first().element()).toHaveAttribute(
    'title',
    'Alarm',
  );
  // Less than half a pixel of difference is allowed.
  expect(seen.element().getBoundingClientRect().top).toBeCloseTo(top, 0);
});

test('a row that was scrolled far away rests, and comes back unfolded', async () => {
  await showAssetScreens({ plant: [...plant, ...drives], width });
  await button(/^Pump-1/).click();
  await expect.element(button(/^Seal/)).toBeVisible();
  // The row that has the focus stays awake.
  await page.getByRole('searchbox').first().click();
  const area = page.getByRole('main').element().firstElementChild;
  // Each try scrolls to the present end, which calls for the next page, until the last row exists.
  // The 103 assets make four pages, hence the longer timeout.
  await expect
    .poll(
      () => {
        area?.scrollTo({ top: area.scrollHeight });
        return button(/^Drive-99/).query();
      },
      { timeout: 10_000 },
    )
    .not.toBeNull();
  // The row rests by now, so its positions are out of the document. That it was unfolded is kept
  // outside the row, which is why they return below.
  await expect.element(button(/^Seal/)).not.toBeInTheDocument();
  area?.scrollTo({ top: 0 });
  await expect.element(button(/^Seal/)).toBeVisible();
});

test('an empty list explains its scan button; the first asset of a guided user goes into the message', async () => {
  // The answer to `CreateAsset` is the request's own body, so the typed name comes back as that of
  // the new asset.
  const { store } = await showAssetScreens({ plant: [], width, answers: { CreateAsset: (body) => body } });
  store.dispatch(setGettingStartedState('EXECUTE_STEP2'));
  await expect.element(page.getByText('There are no assets in this site.')).toBeVisible();
  // The button counts as disabled while there are no assets and no search text, yet a tap on it
  // opens the explanation.
  await page.getByCy('search-sensor-by-nfc-btn').click();
  await expect.element(page.getByText('Add asset first')).toBeVisible();
  await button('Close').click();

  await page.getByCy('empty-table').getByRole('button').click();
  await page.getByRole('textbox').fill('Press');
  await button(/^Add$/).click();
  await expect
    .poll(() => store.getState().alerts.flatMap(({ content }) => content))
    .toContainEqual({
      phrase: 'asset.addSuccess',
      args: { name: 'Press', Asset: expect.objectContaining({ DisplayName: 'Press' }) },
    });
});
