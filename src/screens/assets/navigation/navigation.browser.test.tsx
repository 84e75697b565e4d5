/*
 * Runs the asset screens in a real browser on fixture data and checks what the tree does with
 * focus, address, paging, search and folding. Each test renders a plant of its own and may then
 * use the returned store, service and record of calls to bring news or failures at a chosen
 * moment. The locators are looked up anew at each use, so the tests can share them. What needs a
 * request or a render is awaited by polling, while plain expectations check what must hold at that
 * very moment.
 */
import { flushSync } from 'react-dom';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { toAssetRecord, toPositionRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { loseConnection } from '#src/service/fixture-fetch';
import { setCurrentAssetList, setPositions } from '#src/store/slices/assets';
import { setViewport } from '#src/store/slices/view';
import { addressOf, idOf, inHall, showAssetScreens } from '../fixture-screens';

/**
 * Numbers start at 0, so drives(100) ends with Drive-99.
 */
const drives = (count: number) => Array.from({ length: count }, (_, index) => inHall(`Drive-${index}`));
/**
 * Only Drive-1 has positions, so there is a single caret to find. Gear comes last here, although
 * the tree is to show it before Motor.
 */
const withPositions = [...drives(2), inHall('Drive-1/Motor'), inHall('Drive-1/Gear', { State: 'ALARM' })];

const tree = page.getByRole('navigation');
const row = (name: string) => tree.getByCy(`asset-item-${idOf(name)}`);
const caret = tree.getByCy('show-positions-button');
const search = page.getByRole('searchbox', { name: 'Find assets' });
const path = () => getHistory().location.pathname;

test('the bare list opens its first asset without a step in the history', async () => {
  // The spy still calls the real push. The address alone couldn't tell a push from a replacement.
  const push = vi.spyOn(getHistory(), 'push');
  onTestFinished(() => push.mockRestore());
  await showAssetScreens({ plant: drives(2) });
  await expect.element(row('Drive-0')).toHaveFocus();
  expect(path()).toBe(addressOf('Drive-0'));
  expect(push).not.toHaveBeenCalledWith(addressOf('Drive-0'));
});

test('a link to the dialog that adds an asset keeps it open over a list that has some', async () => {
  await showAssetScreens({ plant: drives(2), address: '/assets#addAsset' });
  // The arrival of the list is the moment at which the first asset would open, so the dialog is
  // tried only after it.
  await expect.element(row('Drive-1')).toBeInTheDocument();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await expect.poll(path).toBe(addressOf('Drive-0'));
});

test("Tab reaches the header's actions before the list, however long that is", async () => {
  await showAssetScreens({ plant: drives(2) });
  await expect.element(row('Drive-0')).toHaveFocus();
  // One Tab from the actions has to land in the tree, which shows that they come right before it.
  page.getByCy('asset-actions').getByRole('button').element().focus();
  await userEvent.tab();
  expect(tree.element()).toContainElement(document.activeElement as HTMLElement);
});

test('arrow keys move row by row and open only the last asset, unless the user goes elsewhere first', async () => {
  await showAssetScreens({ plant: drives(4) });
  await expect.element(row('Drive-0')).toHaveFocus();
  // Faked only after the first load, and only these two, so that whatever relies on other clocks
  // goes on.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());

  // ArrowUp finds nothing above Drive-0. Three steps down reach Drive-3, and the fourth finds no
  // neighbour and changes nothing.
  await userEvent.keyboard('{ArrowUp}{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}');
  expect(document.activeElement).toBe(row('Drive-3').element());
  expect(path()).toBe(addressOf('Drive-0'));
  vi.advanceTimersByTime(500);
  expect(path()).toBe(addressOf('Drive-3'));

  // Selects Drive-2 and leaves its opening pending. The click must cancel that, or the address
  // would end at Drive-2.
  await userEvent.keyboard('{ArrowUp}');
  await row('Drive-1').click();
  vi.advanceTimersByTime(500);
  expect(path()).toBe(addressOf('Drive-1'));
});

/**
 * Returns a function that puts an alarm on top of the list, which moves each listed row down by
 * one.
 */
async function openWithNews() {
  const { store } = await showAssetScreens({ plant: drives(3) });
  await expect.element(row('Drive-0')).toHaveFocus();
  const listed = store.getState().assets.currentAssetList;
  const alarm = toAssetRecord(inHall('Fan', { State: 'ALARM' }));
  return () => store.dispatch(setCurrentAssetList({ AssetList: [alarm, ...listed], hasNextToken: false }));
}

test('a row stays under the finger that presses it, whatever the list says meanwhile', async () => {
  const bringAlarm = await openWithNews();
  // The news comes between press and release. If the rows moved at once, Drive-1 would lie under
  // the pointer on release instead of Drive-2.
  window.addEventListener('pointerdown', bringAlarm, { once: true });
  await row('Drive-2').click({ delay: 500 });
  await expect.poll(path).toBe(addressOf('Drive-2'));
  await expect.element(row('Fan')).toBeVisible();
});

test('a row that is dragged, as Firefox takes it for pressed ever after, holds nothing back', async () => {
  const bringAlarm = await openWithNews();
  const seen: unknown[] = [];
  const drag = ({ target }: Event) => {
    target?.dispatchEvent(new Event('dragstart', { bubbles: true }));
    // Renders within the handler, so the rows can be examined while the button is still down.
    flushSync(bringAlarm);
    seen.push(row('Drive-2').element().matches(':active'), row('Fan').query());
  };
  window.addEventListener('mousedown', drag, { once: true });
  await row('Drive-2').click();
  // The first value shows that the row still counts as pressed, so it is the drag that let the new
  // list through.
  expect(seen).toEqual([true, expect.any(Element)]);
});

test('so does the row of a position', async () => {
  const plant = [inHall('Drive'), inHall('Drive/Gear'), inHall('Drive/Motor')];
  // The address of a position unfolds its asset, so Motor has a row without a click on the caret.
  const { store } = await showAssetScreens({ plant, address: addressOf('Drive/Gear') });
  const motor = tree.getByCy(`position-item-${idOf('Drive/Motor')}`);
  await expect.element(motor).toBeVisible();
  const alarm = toPositionRecord(inHall('Drive/Fan', { State: 'ALARM' }));
  const PositionList = [alarm, ...(store.getState().assets.positionLists[idOf('Drive')] ?? [])];
  const bringAlarm = () => store.dispatch(setPositions({ AssetId: idOf('Drive'), PositionList }));
  window.addEventListener('pointerdown', bringAlarm, { once: true });
  await motor.click({ delay: 500 });
  await expect.poll(path).toBe(addressOf('Drive/Motor'));
});

test('a row whose positions fail folds again, and reads them anew each time that it unfolds', async () => {
  const { service, calls } = await showAssetScreens({ plant: withPositions });
  await expect.element(page.getByCy('assets-page-desktop-loaded')).toBeInTheDocument();
  // Counts just the requests for the positions of Drive-1, not those for the list itself.
  const requests = () => calls.filter(({ body }) => body?.AssetPath === '/Drive-1');
  const { ListAssets } = service;
  service.ListAssets = loseConnection;
  await caret.click();
  await expect.poll(requests).toHaveLength(1);
  await expect.element(caret).toHaveAttribute('aria-expanded', 'false');

  Object.assign(service, { ListAssets });
  await caret.click();
  await expect.element(tree).toHaveTextContent(/Gear.*Alarm.*Motor/);
  // The caret has kept the focus since the click, and its key presses bubble up to the row.
  await userEvent.keyboard('{ArrowLeft}{ArrowRight}');
  await expect.element(caret).toHaveAttribute('aria-expanded', 'true');
  // One that failed, one after the second click and one after the arrow keys.
  expect(requests()).toHaveLength(3);
  expect(path()).toBe(addressOf('Drive-0'));
});

test("a position's page unfolds its asset, and folding that leads to the asset", async () => {
  await showAssetScreens({ plant: withPositions, address: addressOf('Drive-1/Motor') });
  await expect.element(tree.getByRole('button', { name: /Motor/ })).toHaveAttribute('aria-current', 'page');
  await caret.click();
  expect(path()).toBe(addressOf('Drive-1'));
  await expect.element(tree.getByText('Motor')).not.toBeInTheDocument();
});

test('scrolling fetches further pages and draws few rows; the focus stays where it was', async () => {
  await showAssetScreens({ plant: drives(100) });
  await expect.element(row('Drive-0')).toHaveFocus();
  const counter = tree.getByCy('table-counter');
  await expect.element(counter).toHaveTextContent('+');
  const box = tree.getByRole('list').element().parentElement;
  await expect
    .poll(
      () => {
        // The end moves on with every page that arrives, so each poll scrolls again.
        box?.scrollTo({ top: box.scrollHeight });
        return row('Drive-99').query();
      },
      { timeout: 10_000 },
    )
    .not.toBeNull();
  await expect.element(counter).toHaveTextContent('(100)');
  expect(tree.getByRole('listitem').elements().length).toBeLessThan(40);
  // Drive-0 is far out of sight, yet the marked row stays in the document and keeps the focus.
  await expect.element(row('Drive-0')).toHaveFocus();
});

test('a search goes through all pages, and keeps the focus when another page opens', async () => {
  // NFD splits the umlaut into a letter and a combining mark, whereas the search uses the composed
  // capital. They match only once both are normalised and in lower case. Being last, this asset is
  // found only after all pages are loaded.
  await showAssetScreens({ plant: [...drives(100), inHall('Kühler'.normalize('NFD'))] });
  await expect.element(row('Drive-0')).toHaveFocus();
  await search.fill('KÜH');
  await expect.element(tree.getByCy('table-counter')).toHaveTextContent('(1)');
  await search.fill('press');
  await expect.element(tree.getByText('No matches')).toBeVisible();

  await search.fill('drive');
  getHistory().push(addressOf('Drive-2'));
  await expect.element(row('Drive-2')).toHaveAttribute('aria-current', 'page');
  await expect.element(search).toHaveFocus();
});

test('the open asset has a row before its page of the list is loaded, and only one afterwards', async () => {
  await showAssetScreens({ plant: drives(200), address: addressOf('Drive-199') });
  await expect.element(row('Drive-0')).toBeVisible();
  await expect.element(row('Drive-199')).toHaveAttribute('aria-current', 'page');
  await expect.element(tree.getByCy('table-counter')).toHaveTextContent('+');
  await search.fill('Drive-199');
  await expect.element(tree.getByCy('table-counter')).toHaveTextContent('(1)');
  await search.clear();
  // The search has loaded every page. A row left on top would show in the index below, which is
  // 199 and not 0.
  await expect.element(tree.getByCy('table-counter')).toHaveTextContent('(200)');
  expect(row('Drive-199').element().parentElement).toHaveAttribute('data-index', '199');
});

test('a list that arrives late leaves an open menu alone', async () => {
  let deliver = (_: object) => {};
  const listed = new Promise((resolve) => {
    deliver = resolve;
  });
  // Requests that name an asset get an empty answer at once, and only the list itself waits for
  // deliver.
  const answer = ({ AssetPath = '' }) => (AssetPath ? { AssetList: [] } : listed);
  await showAssetScreens({
    plant: drives(2),
    address: addressOf('Drive-1'),
    answers: { ListAssets: answer },
  });
  await page.getByCy('asset-actions').getByRole('button').click();
  deliver({ AssetList: drives(2) });
  await expect.element(row('Drive-1')).toHaveAttribute('aria-current', 'page');
  // Can be clicked only if the menu has stayed open while the current row appeared.
  await page.getByRole('menuitem', { name: 'Edit asset name' }).click();
  await expect.element(page.getByRole('dialog')).toBeVisible();
});

test('in a window as narrow as a phone the tree goes when something has been chosen', async () => {
  const { store } = await showAssetScreens({ plant: drives(2) });
  await expect.element(row('Drive-0')).toHaveFocus();
  // The width is set in the store, not by resizing the window. The tree hides at once, as it
  // hasn't been opened at this path.
  store.dispatch(setViewport({ width: 360, height: 1000 }));
  const show = page.getByRole('button', { name: 'Show the list of assets' });
  await show.click();
  await row('Drive-1').click();
  await expect.element(show).toHaveFocus();
  expect(path()).toBe(addressOf('Drive-1'));
});
