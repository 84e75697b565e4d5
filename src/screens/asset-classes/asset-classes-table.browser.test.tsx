/*
 * Drives the table of asset classes and its dialogs in a browser, with the answers of the service
 * replaced by fixtures. `show` prepares the store, the access rights, the address and the answers
 * before it renders, waits for the list and returns the recorded calls. Tests then work through
 * the buttons of the table, or start with a dialog already open by putting its hash into the
 * address. They check what is on screen, what was sent and where the address ends up.
 */
import { flushSync } from 'react-dom';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders, fixtureHall, fixtureRoot } from '#src/context/fixture-program';
import type { AssetClass } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, loseConnection, refusal } from '#src/service/fixture-fetch';
import { setAccessRights } from '#src/store/slices/access-rights';
import { setAssetClasses } from '#src/store/slices/asset-classes';
import { setBulkUserSettings } from '#src/store/slices/user-settings';
import { openFixturePlant } from '../fixture-plant';
import { AssetClassesTable } from './asset-classes-table';

/**
 * The id equals the name, so a test can address a class as `#editAssetClass,Mills`. In mm/s its
 * limits are 3 and 8.
 */
const customClass = (name: string): AssetClass => ({
  AssetClassId: name,
  AssetClassName: name,
  AssetClassDescription: 'On the roof',
  AssetClassThresholds: { WarningThreshold: 0.003, AlarmThreshold: 0.008 },
});
/**
 * The search is limited to the dialog because the table behind it has a Delete button as well.
 */
const button = (name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });
const closeModal = vi.fn();

async function show({
  classes = ['Fans', 'Mills'],
  width = 1440,
  isManager = true,
  hash = '',
  saved = [] as AssetClass[],
  answers = {},
} = {}) {
  const { store } = openFixturePlant({ width });
  store.dispatch(setBulkUserSettings({ lengthUnit: 'mm' }));
  store.dispatch(setAssetClasses(saved));
  // `ASSET_CLASS` stays writable even without `isManager`, so those tests show that this right
  // alone does not open the management of classes.
  for (const { Id } of [fixtureRoot, fixtureHall]) {
    store.dispatch(
      setAccessRights({
        currentLocationId: Id,
        accessRights: { SITE: isManager ? 'WRITE' : 'READ', ASSET_CLASS: 'WRITE' },
      }),
    );
  }
  getHistory().push(`/settings${hash}`);
  // A request without a body reads the list. One with a body is echoed: an `AssetClass` inside it
  // comes back as it is, while bare fields are treated as a new class and get the id `new`. The
  // answers of a test are spread last and replace these defaults.
  const calls = answerRequests({
    'asset-class': (body) =>
      body
        ? { AssetClass: body.AssetClass ?? { ...body, AssetClassId: 'new' } }
        : { AssetClassList: classes.map(customClass) },
    // Only Fans is in use; any other class gets an empty list and can be deleted.
    assetClassAssociations: (_, { url }) => ({
      AssetClassAssociationList: url.includes('Fans')
        ? [{ PositionId: 'p1', PositionName: 'Left bearing' }]
        : [],
    }),
    ...answers,
  });
  await render(<AssetClassesTable closeModal={closeModal} />, { wrapper: FixtureProviders });
  // Standard classes are held back until the custom ones can be displayed, so seeing Class IV
  // means that the list has arrived.
  await expect.element(page.getByText('Class IV', { exact: true })).toBeInTheDocument();
  return calls;
}

async function act(action: string, name: string) {
  await page.getByRole('radio', { name: `Select ${name}` }).click();
  await page.getByRole('button', { name: action }).click();
}

test('a class is entered in the unit of the user and sent in m/s', async () => {
  const calls = await show();
  await page.getByRole('button', { name: 'Create class' }).click();
  await page.getByRole('textbox', { name: 'Class name' }).fill('Presses');
  await page.getByRole('textbox', { name: 'Description' }).fill('Slow');
  const warning = page.getByRole('textbox', { name: 'Min warning' });
  const alarm = page.getByRole('textbox', { name: 'Min alarm' });
  // `Number` does not accept a decimal comma, so this entry is invalid and blocks saving.
  await userEvent.type(warning, '4,5');
  await userEvent.type(alarm, '7.1');
  await expect.element(warning).toBeInvalid();
  await expect.element(button('Save')).toBeDisabled();
  // Both limits are now 7.1. Equal limits are out of order, and the error belongs to the alarm
  // field.
  await warning.fill('7.1');
  await expect.element(alarm).toBeInvalid();
  await warning.fill('4.5');
  await button('Save').click();
  await expect
    .element(page.getByRole('row', { name: /Presses/ }))
    .toHaveTextContent('Warning: 4.5 mm/s, Alarm: 7.1 mm/s');
  // 7.1 mm/s is sent as 0.0071 m/s; the comparison leaves room for floating-point error.
  expect(calls.at(-1)?.body.AssetClassThresholds.AlarmThreshold).toBeCloseTo(0.0071, 10);
});

test('an address opens the form of its class as the service has it now', async () => {
  // The saved copy has no thresholds, so a form started from it would show 0. The value 8 can only
  // come from the 0.008 m/s in the answer.
  await show({
    hash: '#editAssetClass,Mills',
    saved: [{ ...customClass('Mills'), AssetClassThresholds: undefined }],
  });
  await expect.element(page.getByRole('textbox', { name: 'Min alarm' })).toHaveValue('8');
});

test.each([
  ['Class name', 'Ball mills', [{ WarningThreshold: 0.0041234, AlarmThreshold: 0.0061234 }]],
  ['Min warning', '2', [{ WarningThreshold: 0.002, AlarmThreshold: 0.0061234 }]],
  // Above the alarm that the colleague has set.
  ['Min warning', '7', []],
])(
  '%s, changed to %s, leaves the limits that a colleague has changed meanwhile',
  async (field, text, saved) => {
    const AssetClassThresholds = { WarningThreshold: 0.0041234, AlarmThreshold: 0.0061234 };
    const answers = { Mills: () => ({ AssetClass: { ...customClass('Mills'), AssetClassThresholds } }) };
    const calls = await show({ hash: '#editAssetClass,Mills', answers });
    await page.getByRole('textbox', { name: field }).fill(text);
    await button('Save').click();
    // The hash is cleared in the refused case too, so this wait works for all rows of the table.
    await expect.poll(() => getHistory().location.hash).toBe('');
    const sent = calls.filter(({ method }) => method === 'PUT');
    expect(sent.map(({ body }) => body.AssetClass.AssetClassThresholds)).toEqual(saved);
  },
);

test('a class that a colleague has deleted leaves a long list once its edit is refused', async () => {
  // The second page answers with this very array, so the test can take the class away later.
  const rest = [customClass('Mills')];
  await show({
    hash: '#editAssetClass,Mills',
    answers: {
      // A list of more than one page is read again only after an hour.
      'asset-class': (_: unknown, { url }: Request) =>
        url.includes('next-token')
          ? { AssetClassList: rest }
          : { AssetClassList: [customClass('Fans')], NextToken: 'more' },
      Mills: () => refusal('AP_RESOURCE_NOT_FOUND'),
    },
  });
  await page.getByRole('textbox', { name: 'Class name' }).fill('Ball mills');
  // Emptied only after the form has opened: the class must be in the first reading for the form to
  // find it, and be gone from the next one.
  rest.pop();
  await button('Save').click();
  await expect.element(page.getByRole('link', { name: 'Mills' })).not.toBeInTheDocument();
});

test('a form keeps what was typed while the list is read anew, page by page', async () => {
  const listPage = vi.fn((_, { url }: Request) =>
    url.includes('next-token')
      ? { AssetClassList: [customClass('Mills')] }
      : { AssetClassList: [customClass('Fans')], NextToken: 'more' },
  );
  await show({ hash: '#editAssetClass,Mills', answers: { 'asset-class': listPage } });
  const name = page.getByRole('textbox', { name: 'Class name' });
  await name.fill('Ball mills');

  // The user has looked something up in another window.
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  // Going hidden and then visible imitates a return to the window. `flushSync` makes React apply
  // the updates of the first event before the second is sent.
  for (const state of ['hidden', 'visible'] as const) {
    visibility.mockReturnValue(state);
    flushSync(() => document.dispatchEvent(new Event('visibilitychange')));
  }
  // Two pages for the first reading and two for the repeated one.
  await expect.poll(() => listPage).toHaveBeenCalledTimes(4);
  // Mills is on the second page, so its return shows that the new reading is complete before the
  // field is checked.
  await expect.element(page.getByText('Mills', { exact: true })).toBeInTheDocument();
  await expect.element(name).toHaveValue('Ball mills');
  visibility.mockRestore();
});

test('a class whose positions could not be listed does not pass for unused', async () => {
  await show({ hash: '#deleteAssetClass,Fans', answers: { assetClassAssociations: loseConnection } });
  await expect.element(button('Try again')).toBeVisible();
  await page.getByPlaceholder('Confirm').fill('confirm');
  // Typing the confirmation is not enough while it is unknown whether positions use the class.
  await expect.element(button('Delete')).toBeDisabled();
});

test('only a class that no position uses can be deleted', async () => {
  await show();
  await act('Delete', 'Fans');
  await expect.element(page.getByRole('link', { name: 'Left bearing' })).toBeVisible();
  // The field itself is locked for a class in use, so the confirmation cannot even be typed.
  await expect.element(page.getByPlaceholder('Confirm')).toBeDisabled();
  await button('Cancel').click();
  await act('Delete', 'Mills');
  await expect.element(button('Delete')).toBeDisabled();
  await page.getByPlaceholder('Confirm').fill('confirm');
  await button('Delete').click();
  await expect.element(page.getByRole('link', { name: 'Mills' })).not.toBeInTheDocument();
  await expect.poll(() => getHistory().location.hash).toBe('');
});

test('both kinds of class are sorted together by their alarm, but only custom ones can be selected', async () => {
  await show({ classes: ['Fans'] });
  await page.getByText('Vibration thresholds').first().click();
  const names = () =>
    page
      .getByRole('link')
      .elements()
      .map(({ textContent }) => textContent);
  // Fans has an alarm of 8 mm/s, which places it between Class II and Class III. The order holds
  // only if stored m/s and the standard's display values are compared in one unit.
  await expect.poll(names).toEqual(['Class I', 'Class II', 'Fans', 'Class III', 'Class IV']);
  await expect.element(page.getByRole('radio', { name: 'Select Class IV' })).toBeDisabled();
});

test.each([24, 25])(
  'with %i custom classes the project has room for another only below 25',
  async (count) => {
    await show({ classes: Array.from({ length: count }, (_, index) => `Own ${index}`) });
    expect(page.getByCy('add-asset-class').query()).toHaveProperty('disabled', count === 25);
  },
);

test('who does not manage the project sees the thresholds of a class, and no more', async () => {
  const calls = await show({ isManager: false });
  await page.getByRole('link', { name: 'Fans' }).click();
  await expect.poll(() => page.getByCy('alarm-threshold').query()?.textContent).toBe('8 mm/s');
  expect([page.getByCy('positions-using').query(), page.getByCy('add-asset-class').query()]).toEqual([
    null,
    null,
  ]);
  // The positions are not even requested, since only the list call was recorded.
  expect(calls.map(({ name }) => name)).toEqual(['asset-class']);
});

test('on a phone the link to a position closes the dialog around the list', async () => {
  // This width selects the phone layout, where a class is a button that unfolds instead of a table
  // row.
  await show({ width: 360 });
  await page.getByRole('button', { name: /^Fans/ }).click();
  await page.getByRole('link', { name: 'Left bearing' }).click();
  expect(closeModal).toHaveBeenCalledOnce();
  await expect.poll(() => getHistory().location.pathname).toBe('/positions/p1');
});
