/*
 * Runs the dialogs that add, edit, move and delete an asset in a real browser, against a fixture
 * plant. A test sets the answers to requests, shows a dialog, acts as the user would and then
 * checks the requests sent, the list in the store, the messages and the address. Many answers are
 * lost, refused or held back on purpose, because the dialogs differ most in how they go on from
 * there. Results come later than clicks, so most checks poll.
 */
import type { ReactNode } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders, fixtureHall, fixtureRoot } from '#src/context/fixture-program';
import { PlaceKeeper } from '#src/context/place/place-keeper';
import { answeredAssetId, useCurrentVirtualAsset } from '#src/context/place/use-current-virtual-asset';
import { toAssetId } from '#src/model/identifiers';
import type { Asset } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { doubts } from '#src/service/changes';
import { answerRequests, loseConnection, refusal } from '#src/service/fixture-fetch';
import { setCurrentAssetList } from '#src/store/slices/assets';
import { resetLocations, setCurrentLocationId } from '#src/store/slices/locations';
import { addSensor } from '#src/store/slices/sensors';
import { setGettingStartedState } from '#src/store/slices/user-settings';
import { openFixturePlant, pump, pumpPosition } from '../../fixture-plant';
import { AddAssetModal } from './add-asset-modal';
import { DeleteAssetModal } from './delete-asset-modal';
import { EditAssetModal } from './edit-asset-modal';
import { MoveAssetModal } from './move-asset-modal';

/**
 * Shared by the tests and cleared before each, so that toHaveBeenCalledOnce counts one test alone.
 */
const onDismiss = vi.fn();
const fan = { ...pump, Id: '/r/hall/@asset//fan', DisplayName: 'Fan' };
const below = { ParentId: fixtureRoot.Id, HierarchyLevel: 4 } as const;
const yard = { ...below, Id: '/r//yard', DisplayName: 'Yard' };
/**
 * Replaced before each test. The helpers below read it when they are called, so they see the
 * current plant.
 */
let plant: ReturnType<typeof openFixturePlant>;

const show = (dialog: ReactNode) => render(dialog, { wrapper: FixtureProviders });
/**
 * Exact, since "Delete" would otherwise match "Delete sensors and positions" too.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
const listed = () => plant.store.getState().assets.currentAssetList.map(({ DisplayName }) => DisplayName);
/**
 * The newest message comes first: an error followed by a success reads ['asset.addSuccess',
 * 'errors.apierror'].
 */
const phrases = () => plant.flashes().map(({ phrase }) => phrase);

beforeEach(() => {
  onDismiss.mockClear();
  plant = openFixturePlant();
  // Vault and the root are restricted here, and moveToYard expects neither of them among the
  // places to move to.
  const vault = { ...below, Id: '/r//vault', DisplayName: 'Vault', Restricted: true };
  plant.store.dispatch(
    resetLocations({ locations: [{ ...fixtureRoot, Restricted: true }, fixtureHall, yard, vault] }),
  );
  plant.store.dispatch(setCurrentLocationId({ locationId: fixtureHall.Id }));
  // The order matters to the move tests: Fan comes after Pump, and nothing comes after Fan.
  plant.store.dispatch(setCurrentAssetList({ AssetList: [pump, fan], hasNextToken: false }));
});

/**
 * Returns right after the click, without waiting for an answer, so callers have to poll for the
 * outcome. The screen is returned for those that unmount the dialog.
 */
async function addPress() {
  const screen = await show(<AddAssetModal locationId={fixtureHall.Id} onDismiss={onDismiss} />);
  await page.getByRole('textbox').fill('Press');
  await button('Add asset').click();
  return screen;
}

/**
 * A function, so that each request gets a fresh Response; a body can be read only once.
 */
const notFound = () => {
  const headers = { 'x-orvanta-errortype': 'InvalidRequestException' };
  return Response.json({ Message: 'The asset was not found.' }, { status: 400, headers });
};

// Both rows lose the first answer. If the asset had arrived, GetAsset finds it and nothing more is
// sent; if the request was lost, GetAsset is refused and CreateAsset goes out again.
test.each([
  ['arrived', ['CreateAsset', 'GetAsset']],
  ['was lost', ['CreateAsset', 'GetAsset', 'CreateAsset']],
])(
  'a second try after a request that %s unanswered ends with one asset, whose page opens',
  async (fate, sent) => {
    let created: Asset | undefined;
    const calls = answerRequests({
      CreateAsset({ Asset }) {
        // The current call is already in calls when its handler runs, so a length of 1 means the
        // first try.
        const isFirst = calls.length === 1;
        if (!isFirst || fate === 'arrived') created = Asset;
        return isFirst ? loseConnection() : { Asset };
      },
      GetAsset: () => (created ? { Asset: created } : refusal('INVALID_REQUEST')),
    });
    await addPress();
    // The second click has to wait for this message, or it would come while the first try is still
    // running.
    await expect.poll(phrases).toEqual(['errors.apierror']);
    await button('Add asset').click();
    await expect.poll(phrases).toEqual(['asset.addSuccess', 'errors.apierror']);
    expect(calls.map(({ name }) => name)).toEqual(sent);
    // Holds in both rows only if the second try reuses the path of the first.
    expect(created).toEqual(calls[0]?.body.Asset);
    expect(listed().sort()).toEqual(['Fan', 'Press', 'Pump']);
    expect(getHistory().location.pathname).toBe(
      routes.assetDetails.url({ AssetId: `/r/hall/@asset/${created?.AssetPath}` }),
    );
  },
);

/**
 * Shows the asset that the app takes as the current one, so a test can read it from the page.
 */
function NameOnScreen() {
  return <h1>{useCurrentVirtualAsset().asset?.DisplayName}</h1>;
}

test('a new asset is on screen though the list ends before it and the service does not find it yet', async () => {
  const calls = answerRequests({ CreateAsset: (body) => body, GetAsset: notFound });
  // hasNextToken says that the list goes on, so the missing asset can't be taken for deleted just
  // because it isn't listed.
  plant.store.dispatch(setCurrentAssetList({ AssetList: [pump], hasNextToken: true }));
  await show(
    <>
      <PlaceKeeper />
      <NameOnScreen />
    </>,
  );
  await addPress();
  // The name must outlast the failed lookup. Without this wait and the next one, the heading could
  // be found before the answer had any effect.
  await expect.poll(() => calls.map(({ name }) => name)).toContain('GetAsset');
  await expect.poll(() => answeredAssetId.get()).toBeDefined();
  await expect.element(page.getByRole('heading', { name: 'Press' })).toBeInTheDocument();
});

test('Back from a new asset leads to the page before, not to its dialog', async () => {
  answerRequests({ CreateAsset: (body) => body });
  getHistory().push('/assets');
  getHistory().push('/assets#addAsset');
  // The new page takes the place of the dialog's entry: the history goes from /assets,
  // /assets#addAsset to /assets, /assets/…, and one step back gives /assets without a hash.
  await addPress();
  await expect.poll(() => getHistory().location.pathname).toMatch(/^\/assets\/./);
  window.history.back();
  await expect.poll(() => getHistory().location).toMatchObject({ pathname: '/assets', hash: '' });
});

// Here Back has already left the dialog's entry when the answer comes, so the new page must be
// added after /assets. Replacing the entry would lose /assets, and the last step back would end at
// /dashboard.
test('Back still finds the page before when the dialog was closed before the new asset came', async () => {
  // Gets its real value at once, since a promise runs its executor synchronously.
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const calls = answerRequests({ CreateAsset: (body) => answered.then(() => body) });
  getHistory().push('/dashboard');
  getHistory().push('/assets');
  getHistory().push('/assets#addAsset');
  await addPress();
  await expect.poll(() => calls).toHaveLength(1);
  window.history.back();
  await expect.poll(() => getHistory().location.hash).toBe('');
  answer();
  await expect.poll(() => getHistory().location.pathname).toMatch(/^\/assets\/./);
  window.history.back();
  // Waits for either outcome, so that a wrong one fails on the next line with a clear value and
  // not by a timeout.
  await expect.poll(() => getHistory().location.pathname).toMatch(/^\/(assets|dashboard)$/);
  expect(getHistory().location.pathname).toBe('/assets');
});

test('a second try after a lost answer keeps what was typed since', async () => {
  let created: Asset | undefined;
  const calls = answerRequests({
    CreateAsset({ Asset }) {
      created = Asset;
      return calls.length === 1 ? loseConnection() : { Asset };
    },
    // Answers with the asset named Press, as if the first request had arrived before its answer
    // was lost.
    GetAsset: () => ({ Asset: created }),
  });
  await addPress();
  await expect.poll(phrases).toEqual(['errors.apierror']);
  await page.getByRole('textbox').fill('Felt press');
  await button('Add asset').click();
  await expect.poll(() => listed().sort()).toEqual(['Fan', 'Felt press', 'Pump']);
  // The lookup finds the asset under its old name, so it is deleted and created again with the new
  // one. Keeping it would have dropped what was typed.
  expect(calls.map(({ name }) => name)).toEqual(['CreateAsset', 'GetAsset', 'DeleteAsset', 'CreateAsset']);
});

test('a second try ends with its dialog', async () => {
  let refuse = (_: unknown) => {};
  const calls = answerRequests({
    CreateAsset: loseConnection,
    // Keeps the lookup open until refuse is called, which leaves time to unmount the dialog in
    // between.
    GetAsset: () => new Promise((resolve) => (refuse = resolve)),
  });
  const { unmount } = await addPress();
  await expect.poll(phrases).toEqual(['errors.apierror']);
  await button('Add asset').click();
  await expect.poll(() => calls).toHaveLength(2);
  await unmount();
  // With the dialog still there, this refusal would lead to another CreateAsset, as in the row
  // "was lost" above.
  refuse(refusal('INVALID_REQUEST'));
  // Waits until nothing is loading. Checked earlier, the count of 2 would hold even if a third
  // request were about to follow.
  await expect.poll(() => plant.store.getState().loading).toBe(0);
  expect(calls).toHaveLength(2);
});

test('an asset is added once, though its page takes a while to come', async () => {
  const calls = answerRequests({ CreateAsset: (body) => body });
  await addPress();
  await expect.poll(phrases).toEqual(['asset.addSuccess']);
  // Forced, because a normal click waits for the button to be ready, and here it may be disabled
  // or on its way out.
  await button('Add asset').click({ force: true });
  expect(calls).toHaveLength(1);
});

test('a refused asset closes the dialog and brings the guide back', async () => {
  answerRequests({ CreateAsset: () => refusal('INVALID_REQUEST') });
  // Puts the guide at the step that opens this dialog. Closing it without an asset has to turn the
  // state to SHOW.
  plant.store.dispatch(setGettingStartedState('EXECUTE_STEP2'));
  await addPress();
  await expect.poll(phrases).toEqual(['errors.invalid_request.create_asset']);
  expect(onDismiss).toHaveBeenCalledOnce();
  expect(plant.store.getState().userSettings.gettingStartedState).toBe('SHOW');
});

// A full quota is unlike other refusals: the dialog stays and onDismiss isn't called. Back takes
// away the message alone, so the address must still end in #addAsset.
test('a full quota is told over the dialog, which keeps the name when Back has closed the message', async () => {
  for (const address of ['/assets', '/assets#addAsset']) getHistory().push(address);
  answerRequests({ CreateAsset: () => refusal('SERVICE_QUOTA_EXCEEDED') });
  await addPress();
  await expect.poll(() => page.getByCy('service-quota-modal').query()).toBeTruthy();
  window.history.back();
  await expect.poll(() => page.getByCy('service-quota-modal').query()).toBeNull();
  expect(getHistory().location.hash).toBe('#addAsset');
  expect(document.querySelector('input')?.value).toBe('Press');
  expect(onDismiss).not.toHaveBeenCalled();
});

test.each([360, 1440])('at %i px the name can be typed at once', async (width) => {
  // Opens the plant a second time, since the one from beforeEach was opened without a width.
  openFixturePlant({ width });
  await show(<EditAssetModal asset={pump} onDismiss={onDismiss} />);
  await expect.element(page.getByRole('textbox')).toHaveFocus();
});

test('a valid name is sent once, however often Save is clicked', async () => {
  // The answer is held back, so the second click of the double click falls into the running
  // request.
  let answer = (_: unknown) => {};
  const calls = answerRequests({
    UpdateAsset: () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  });
  await show(<EditAssetModal asset={pump} onDismiss={onDismiss} />);
  // Rejected as a name, where "Feed pump" passes; the plus sign is what sets it apart.
  await page.getByRole('textbox').fill('Pump + motor');
  await expect.element(button('Save')).toBeDisabled();
  await page.getByRole('textbox').fill('Feed pump');
  await button('Save').dblClick();
  await expect.poll(() => calls.length).toBe(1);
  answer(calls[0]?.body);
  await expect.poll(() => onDismiss).toHaveBeenCalledOnce();
  expect(calls).toHaveLength(1);
  // The renamed asset keeps its place in the list.
  expect(listed()).toEqual(['Feed pump', 'Fan']);
});

// The dialog still holds the name Pump. Sending that would undo the colleague's change, so the
// current name is fetched first and sent back.
test('a name that was left alone stays as a colleague has changed it', async () => {
  const calls = answerRequests({
    GetAsset: (paths) => ({ Asset: { ...paths, DisplayName: 'Feed pump' } }),
    UpdateAsset: (body) => body,
  });
  await show(<EditAssetModal asset={pump} onDismiss={onDismiss} />);
  await button('Save').click();
  await expect.poll(() => onDismiss).toHaveBeenCalledOnce();
  // The first entry is undefined because the body of GetAsset has no Asset.
  expect(calls.map(({ body }) => body.Asset?.DisplayName)).toEqual([undefined, 'Feed pump']);
});

test('a rename that finds the asset deleted has the page look for it, which would stay', async () => {
  answerRequests({ UpdateAsset: notFound });
  // The count may have grown in earlier tests, so the check compares it with the value from
  // before.
  const before = doubts.get();
  await show(<EditAssetModal asset={pump} onDismiss={onDismiss} />);
  await page.getByRole('textbox').fill('Feed pump');
  await button('Save').click();
  await expect.poll(doubts.get).toBe(before + 1);
});

/**
 * Moves an asset from Hall to Yard through the location picker, checking the search on the way. It
 * ends with the click on Move and gives back rerender, for a test that has to show a changed
 * record.
 */
async function moveToYard(asset = pump) {
  const { rerender } = await show(<MoveAssetModal asset={asset} onDismiss={onDismiss} />);
  await page.getByRole('button', { name: /New location/ }).click();
  await expect
    .poll(() =>
      page
        .getByRole('option')
        .elements()
        .map(({ textContent }) => textContent),
    )
    .toEqual([expect.stringContaining('Hall (Current)'), expect.stringContaining('Mill › Yard')]);
  // The search ignores case and the space in front, and takes words in part: " mill YA" finds
  // "Mill › Yard" and drops Hall.
  await page.getByRole('combobox').fill(' mill YA');
  // The click below needs a single option, so the list must have shrunk first.
  await expect.element(page.getByRole('option', { name: /Hall/ })).not.toBeInTheDocument();
  await page.getByRole('option').click();
  // A search that is given up leaves the choice as it was.
  await page.getByRole('button', { name: /Yard/ }).click();
  await page.getByRole('combobox').fill('hall');
  await expect.element(page.getByRole('option', { name: /Yard/ })).not.toBeInTheDocument();
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('button', { name: /Yard/ })).toBeVisible();
  await button('Move').click();
  return rerender;
}

// Pump is followed by Fan, so Fan's page opens. Fan is the last, so the plain list opens.
test.each([
  [pump, ['Fan'], routes.assetDetails.url({ AssetId: fan.Id })],
  [fan, ['Pump'], '/assets'],
])('a moved asset leaves the list, and the next one or the list opens', async (asset, left, pathname) => {
  const calls = answerRequests({});
  await moveToYard(asset);
  await expect.poll(listed).toEqual(left);
  expect(calls[0]?.body).toEqual({ ParentId: '/r//yard' });
  expect(getHistory().location.pathname).toBe(pathname);
});

test('at the root a moved asset stays in the list', async () => {
  answerRequests({});
  // The root is unrestricted here and becomes the open location. Yard lies below it, so the moved
  // asset still belongs to the list, now with another parent.
  plant.store.dispatch(resetLocations({ locations: [fixtureRoot, fixtureHall, yard] }));
  plant.store.dispatch(setCurrentLocationId({ locationId: fixtureRoot.Id }));
  await moveToYard();
  await expect.poll(() => onDismiss).toHaveBeenCalledOnce();
  expect(plant.store.getState().assets.currentAssetList[0]?.ParentId).toBe('/r//yard');
});

test('a refused move is told, and the dialog stays', async () => {
  answerRequests({ parentLocation: () => refusal('VALIDATION_EXCEPTION') });
  await moveToYard();
  await expect.poll(phrases).toEqual(['errors.apierror']);
  expect(listed()).toEqual(['Pump', 'Fan']);
  expect(onDismiss).not.toHaveBeenCalled();
});

test('a second try after a lost answer tells where the asset has moved', async () => {
  // Loses the first answer and gives undefined from then on, which counts as success.
  answerRequests({ parentLocation: vi.fn().mockImplementationOnce(loseConnection) });
  const rerender = await moveToYard();
  await expect.poll(phrases).toEqual(['errors.apierror']);
  // Stands for the record having been refreshed: the move had taken place although its answer was
  // lost. Yard is now the current location, and Move must still report it as the target.
  await rerender(<MoveAssetModal asset={{ ...pump, ParentId: yard.Id }} onDismiss={onDismiss} />);
  await expect.element(page.getByRole('button', { name: /Yard \(Current\)/ })).toBeVisible();
  await button('Move').click();
  await expect
    .poll(() => plant.flashes()[0])
    .toEqual({ phrase: 'asset.move.success', args: { name: 'Pump', siteName: 'Yard' } });
});

test('a deletion that breaks off goes on with what is left, and the asset goes last', async () => {
  const positions = [pumpPosition('left'), pumpPosition('right')];
  // Somebody else has deleted this one already.
  plant.store.dispatch(addSensor({ PhysicalId: 'gone', PositionId: toAssetId(pumpPosition('right')) }));
  // The first position is deleted, the second loses its answer, and later calls succeed.
  const deleteAsset = vi.fn().mockReturnValueOnce({}).mockImplementationOnce(loseConnection);
  const calls = answerRequests({
    ListAssets: () => ({ AssetList: positions }),
    ListSensors: () => ({ Sensors: [{ ...positions[0], PhysicalId: 's1' }] }),
    DeleteAsset: deleteAsset,
  });
  await show(<DeleteAssetModal asset={pump} onDismiss={onDismiss} />);
  await button('Delete sensors and positions').click();
  await expect.poll(phrases).toContain('errors.apierror');
  // The asset itself can't be deleted while a position is left.
  await expect.element(button('Delete')).toBeDisabled();
  await button('Delete sensors and positions').click();
  await expect.element(page.getByText('Sensors and positions deleted')).toBeVisible();
  await button('Delete').click();
  await expect.poll(listed).toEqual(['Fan']);
  const deletions = calls.filter(({ name }) => name.startsWith('Delete'));
  // The first round sends s1, left and right, and breaks off at right. The second sends right
  // again but not s1 or left, and the asset follows at the end.
  expect(deletions.map(({ body }) => body.PhysicalId ?? body.AssetPath)).toEqual([
    's1',
    '/pump/left',
    '/pump/right',
    '/pump/right',
    '/pump',
  ]);
});

// After the lost first answer, the sensor and the assets are reported as not found. For a deletion
// that is as good as done, so the dialog goes on and leaves no error in the store.
test('what was deleted by a try whose answer was lost does not hold up the next one', async () => {
  const position = pumpPosition('left');
  answerRequests({
    ListAssets: () => ({ AssetList: [position] }),
    ListSensors: () => ({ Sensors: [{ ...position, PhysicalId: 's1' }] }),
    DeleteSensor: vi.fn(() => refusal('AP_RESOURCE_NOT_FOUND')).mockImplementationOnce(loseConnection),
    DeleteAsset: notFound,
  });
  await show(<DeleteAssetModal asset={pump} onDismiss={onDismiss} />);
  await button('Delete sensors and positions').click();
  await expect.poll(phrases).toContain('errors.apierror');
  await button('Delete sensors and positions').click();
  await button('Delete').click();
  await expect.poll(listed).toEqual(['Fan']);
  expect(plant.store.getState().apiErrors).toEqual([]);
});

// With the list of positions lost, the dialog can't tell an empty asset from a full one, so Delete
// stays disabled.
test('nothing can be deleted while it is unknown what the asset holds', async () => {
  answerRequests({ ListAssets: loseConnection });
  await show(<DeleteAssetModal asset={pump} onDismiss={onDismiss} />);
  await expect.poll(phrases).toContain('errors.apierror');
  await expect.element(button('Delete')).toBeDisabled();
});

test("a deletion leaves a position's page, which it would lose, and goes no further once it is cancelled", async () => {
  const positions = [pumpPosition('left'), pumpPosition('right')];
  let answer = () => {};
  const calls = answerRequests({
    ListAssets: () => ({ AssetList: positions }),
    ListSensors: () => ({ Sensors: [] }),
    // Holds each deletion open until answer is called, so the dialog can go away between the first
    // position and the second.
    DeleteAsset: () =>
      new Promise<void>((resolve) => {
        answer = resolve;
      }),
  });
  const deleted = () => calls.filter(({ name }) => name === 'DeleteAsset');
  getHistory().push(`${routes.positionDetails.url({ PositionId: toAssetId(pumpPosition('left')) })}#delete`);
  const { unmount } = await show(<DeleteAssetModal asset={pump} onDismiss={onDismiss} />);
  // Read without polling, so the address must have changed by the time the dialog is shown. It
  // leads to the asset's page and keeps #delete, or the dialog would close with the move.
  const { pathname, hash } = getHistory().location;
  expect(pathname + hash).toBe(`${routes.assetDetails.url({ AssetId: pump.Id })}#delete`);

  await button('Delete sensors and positions').click();
  await expect.poll(deleted).toHaveLength(1);
  await unmount();
  answer();
  // One position left shows that the late answer was still taken into the store, so the check
  // below comes after the point where the second deletion would have been sent.
  await expect.poll(() => plant.store.getState().assets.positionLists[pump.Id]).toHaveLength(1);
  expect(deleted()).toHaveLength(1);
});
