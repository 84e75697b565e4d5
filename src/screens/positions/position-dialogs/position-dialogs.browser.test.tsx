/*
 * Runs the dialogs that add, edit, reclassify and delete a position in a real browser, with
 * `serve` answering in place of the service. `show` renders a dialog inside the fixture providers,
 * and the tests then work it by the names and roles a user would find. What came of it is read
 * from three places: the requests that `serve` recorded, the store and the flash messages. The
 * fixture plant has to be opened before a dialog is rendered, because the dialogs read the same
 * store.
 */
import type { ReactNode } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders } from '#src/context/fixture-program';
import { isoAssetClassIds } from '#src/model/iso-classes';
import { toPositionRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, loseConnection, refusal } from '#src/service/fixture-fetch';
import { autoRefreshControl } from '#src/service/hooks/auto-refresh-control';
import { useAppSelector } from '#src/store/store';
import { openFixturePlant, pump, pumpPosition } from '../../fixture-plant';
import { AddPositionModal, AddPositionModalSimple } from './add-position-modal';
import { DeletePositionModal } from './delete-position-modal';
import { EditPositionIsoClassModal } from './edit-position-iso-class-modal';
import { EditPositionModal } from './edit-position-modal';

const onDismiss = vi.fn();
/**
 * Both callbacks are shared by the tests of this module, so their calls have to be forgotten
 * before each one.
 */
const onCreated = vi.fn();
const addProps = {
  parentAsset: pump,
  confirmText: 'Next',
  imageData: [],
  setImageData() {},
  takePhoto() {},
  onPositionCreateSuccess: onCreated,
  onDismiss,
};

const show = (dialog: ReactNode) => render(dialog, { wrapper: FixtureProviders });
const button = (name: string) => page.getByRole('button', { name, exact: true });
const input = (name: string) => page.getByRole('textbox', { name });
const confirm = () => page.getByCy('modal-confirm').query();
const echo = (body: unknown) => body;

/**
 * A test's own answers are spread last and so replace the defaults. The first page of classes
 * carries a `NextToken`, which makes the dialog ask again; the second request is recognised by
 * `next-token` in its address.
 */
function serve(answers = {}) {
  const calls = answerRequests({
    // The second page holds a class of the project's own that is named like one of the standard's.
    'asset-class': (_, { url }) =>
      url.includes('next-token')
        ? { AssetClassList: [{ AssetClassId: 'own', AssetClassName: 'CLASS1' }] }
        : { AssetClassList: [{ AssetClassId: 'fans', AssetClassName: 'Roof fans' }], NextToken: 'more' },
    CreateAsset: echo,
    UpdateAsset: echo,
    ...answers,
  });
  // Filters anew at each call, so a poll also sees requests sent later. A body that wraps its
  // record in `Asset` is given without the wrapper, any other body whole.
  return (operation: string) =>
    calls.filter(({ name }) => name === operation).map(({ body }) => body.Asset ?? body);
}

/**
 * Opens the field by the button that bears its label or its present value, then picks from what
 * opens. In the phone's form the choices are buttons instead of options, hence the role.
 */
async function choose(field: RegExp, option: RegExp, role: 'option' | 'button' = 'option') {
  await page.getByRole('button', { name: field }).click();
  await page.getByRole(role, { name: option }).click();
}

beforeEach(() => {
  vi.clearAllMocks();
});

// Only the standard's class goes out with an `IsoClass`. The project's own `CLASS1` must not get
// one, although its name is that of a standard class. The space at the end of `/^Class II /` keeps
// Class III from matching.
test.each([
  [/^Class II /, { IsoClass: 'CLASS2', AssetClassId: isoAssetClassIds.CLASS2, AssetClassName: 'CLASS2' }],
  [/^Roof fans/, { AssetClassId: 'fans', AssetClassName: 'Roof fans' }],
  [/^CLASS1/, { AssetClassId: 'own', AssetClassName: 'CLASS1' }],
])(
  'a position of the class %s is created below its asset, while polls rest',
  async (option, classMembers) => {
    openFixturePlant();
    const sent = serve();
    const { unmount } = await show(<AddPositionModalSimple {...addProps} />);
    await input('Name').fill('Left bearing');
    await choose(/Select type/, /Bearing/);
    // Name and type are filled in by now, so it is the absent class that still blocks the button.
    await expect.poll(confirm).toBeDisabled();
    await choose(/Select class/, option);
    await button('Next').click();
    // The caller is given a record that knows its asset, not just the paths that were sent.
    await expect.poll(() => onCreated).toHaveBeenCalledWith(expect.objectContaining({ AssetId: pump.Id }));
    expect(sent('CreateAsset')).toEqual([
      {
        DisplayName: 'Left bearing',
        Type: 'BEARING',
        SitePath: '/r/hall',
        AssetPath: expect.stringMatching(/^\/pump\/\w{10}$/),
        ...classMembers,
      },
    ]);
    // Success alone does not let the polls run again; that happens when the dialog is unmounted.
    expect(autoRefreshControl.isAutoRefreshSuspended).toBe(true);
    await unmount();
    expect(autoRefreshControl.isAutoRefreshSuspended).toBe(false);
  },
);

/**
 * Takes the phone's form through its first step. `serve` must have been called before, since the
 * classes are loaded as soon as the dialog is shown.
 */
async function goToMachineStep() {
  openFixturePlant({ width: 360 });
  // The dialog's hash is put into the address so that going back in the browser can be checked
  // against it.
  getHistory().push('/assets#addPosition');
  await show(<AddPositionModal {...addProps} />);
  await input('Name').fill('Left bearing');
  await choose(/Type/, /Bearing/, 'button');
  await choose(/Class/, /^Roof fans/, 'button');
  await button('Next').click();
}

test('on a phone the machine is a second step, and going back loses nothing', async () => {
  const sent = serve();
  await goToMachineStep();
  // One character more than the 255 that `detailRules` allows for `Make`.
  await input('Make').fill('x'.repeat(256));
  // Scanned or pasted links are cut down to what follows a known prefix, so `SN-7` is what the
  // request must hold at the end.
  await input('Serial number').fill('https://nameplate.example/SN-7');
  await expect.poll(confirm).toBeDisabled();
  await button('Back').click();
  await expect.element(input('Name')).toHaveValue('Left bearing');
  await button('Next').click();
  await expect.element(input('Make')).toBeVisible();
  // The browser's own way back must do what the Back button does: lead to the first step and leave
  // the dialog open.
  window.history.back();
  await expect.element(input('Name')).toHaveValue('Left bearing');
  expect(getHistory().location.hash).toBe('#addPosition');
  await button('Next').click();
  // The click before has only led to the second step again, where the overlong make is still
  // waiting.
  expect(sent('CreateAsset')).toEqual([]);
  await input('Make').clear();
  await button('Next').click();
  await expect
    .poll(() => sent('CreateAsset'))
    .toMatchObject([{ SerialNumber: 'SN-7', AssetClassId: 'fans' }]);
  // `toMatchObject` overlooks additional members, so the absence of the emptied make needs a check
  // of its own.
  expect(sent('CreateAsset')[0]).not.toHaveProperty('Make');
  expect(onDismiss).not.toHaveBeenCalled();
});

test('whoever goes back to the first step during a second try creates nothing', async () => {
  // Stands in until the service is asked. The real `resolve` is put here by the `GetAsset` answer,
  // so the test has to wait for that request before it calls `answer`.
  let answer = (_: unknown) => {};
  const sent = serve({
    CreateAsset: loseConnection,
    GetAsset: () => new Promise((resolve) => (answer = resolve)),
  });
  await goToMachineStep();
  // The connection is lost during this first try, which leaves open whether the position was
  // created. The second try therefore starts by reading it.
  await button('Next').click();
  await expect.poll(() => sent('CreateAsset')).toHaveLength(1);
  await expect.poll(confirm).toBeEnabled();
  await button('Next').click();
  await expect.poll(() => sent('GetAsset')).toHaveLength(1);
  await button('Back').click();
  // Not found would normally clear the way for another `CreateAsset`. As the user has gone back
  // meanwhile, the count must stay at one.
  answer(refusal('AP_RESOURCE_NOT_FOUND'));
  // An enabled button tells that the second try has ended; counting earlier could miss a late
  // request.
  await expect.poll(confirm).toBeEnabled();
  expect(sent('CreateAsset')).toHaveLength(1);
});

describe('a new name', () => {
  const position = pumpPosition('left', { Make: 'Norholm', Model: 'N1' });

  // Saves the name `Drive end` and returns once the position is being read, so that each test
  // decides what that reading brings and what happens meanwhile.
  async function rename(GetAsset: () => unknown) {
    const { store, flashes } = openFixturePlant({ positions: [position] });
    const sent = serve({ GetAsset });
    const { unmount } = await show(
      <EditPositionModal position={toPositionRecord(position)} onDismiss={onDismiss} />,
    );
    await page.getByRole('textbox').fill('Drive end');
    await button('Save').click();
    await expect.poll(() => sent('GetAsset')).toHaveLength(1);
    return { store, flashes, sent, unmount };
  }

  test('keeps what a colleague has entered meanwhile, also where it is not shown', async () => {
    // The answer differs from the opened record in name and make. The typed name wins over `Left`,
    // while `Lund` wins over the `Norholm` that the form was opened with.
    const { store } = await rename(() => ({ Asset: { ...position, DisplayName: 'Left', Make: 'Lund' } }));
    await expect.poll(() => onDismiss).toHaveBeenCalledOnce();
    expect(store.getState().assets.positionLists[pump.Id]).toMatchObject([
      { DisplayName: 'Drive end', Make: 'Lund', Model: 'N1' },
    ]);
  });

  test.each(['AP_RESOURCE_NOT_FOUND', 'INVALID_REQUEST'] as const)(
    'of a position that is gone is refused with the reason, also where the service says %s',
    async (kind) => {
      const { flashes, sent } = await rename(() => refusal(kind));
      await expect.poll(flashes).toMatchObject([{ phrase: 'errors.edited_is_gone' }]);
      // The refusal of the reading ends the attempt before anything is written.
      expect(sent('UpdateAsset')).toEqual([]);
    },
  );

  test('is saved and told also when its form is closed while the position is still being read', async () => {
    let answer = (_: unknown) => {};
    const { flashes, sent, unmount } = await rename(() => new Promise((resolve) => (answer = resolve)));
    // The form goes while `GetAsset` is unanswered, so saving and telling must not depend on a
    // mounted component.
    await unmount();
    answer({ Asset: position });
    await expect
      .poll(flashes)
      .toMatchObject([{ phrase: 'position.editSuccess', args: { name: 'Drive end' } }]);
    expect(sent('UpdateAsset')).toHaveLength(1);
  });
});

test('only another class can be saved, and the message names both', async () => {
  const position = pumpPosition('left', {
    IsoClass: 'CUSTOM',
    AssetClassId: 'fans',
    AssetClassName: 'Roof fans',
  });
  const { flashes } = openFixturePlant();
  // The service knows a newer name than the dialog was given. Both the message and the update have
  // to be built on the newer record.
  const renamed = { ...position, DisplayName: 'Left' };
  const sent = serve({ GetAsset: () => ({ Asset: renamed }) });
  await show(<EditPositionIsoClassModal position={toPositionRecord(position)} onDismiss={onDismiss} />);
  // Choosing the present class again is no change, so there is nothing to save.
  await choose(/Roof fans/, /^Roof fans/);
  await expect.element(button('Save changes')).toBeDisabled();
  await choose(/Roof fans/, /^Class IV/);
  await button('Save changes').click();
  await expect
    .poll(flashes)
    .toMatchObject([{ args: { name: 'Left', beforeClass: 'Roof fans', afterClass: 'Class IV' } }]);
  expect(sent('UpdateAsset')).toEqual([
    { ...renamed, IsoClass: 'CLASS4', AssetClassId: isoAssetClassIds.CLASS4, AssetClassName: 'CLASS4' },
  ]);
});

/**
 * Takes the position from the store at each render, as a page would, so the dialog also lives
 * through the moment when the list becomes empty.
 */
function DeleteFirstPosition() {
  const position = useAppSelector(({ assets }) => assets.positionLists[pump.Id]?.[0]);
  return <DeletePositionModal asset={pump} position={position} onDismiss={onDismiss} />;
}

test('a position is deleted after its sensor', async () => {
  const position = pumpPosition('left');
  const { store } = openFixturePlant({ positions: [position] });
  const sent = serve({ ListSensors: () => ({ Sensors: [{ ...position, PhysicalId: 's1' }] }) });
  await show(<DeleteFirstPosition />);
  // As long as a sensor is paired, the position itself cannot be deleted.
  await expect.element(button('Delete')).toBeDisabled();
  await button('Delete sensor').click();
  await expect.element(page.getByText('Sensor deleted')).toBeVisible();
  await button('Delete').click();
  await expect.poll(() => store.getState().assets.positionLists[pump.Id]).toEqual([]);
  // The list is put together sensor first whatever happened, so it compares the bodies; the order
  // is shown by the disabled button above.
  expect([...sent('DeleteSensor'), ...sent('DeleteAsset')]).toEqual([
    { PhysicalId: 's1' },
    { SitePath: '/r/hall', AssetPath: '/pump/left' },
  ]);
});

test('a sensor that reports an alarm stays', async () => {
  // The alarm is a state of the position; the sensor's record only takes it over through the
  // spread below.
  const position = pumpPosition('left', { State: 'ALARM' });
  openFixturePlant({ positions: [position] });
  serve({ ListSensors: () => ({ Sensors: [{ ...position, PhysicalId: 's1' }] }) });
  await show(<DeleteFirstPosition />);
  await expect.element(button('Delete sensor')).toBeDisabled();
  await expect.element(page.getByText('unresolved anomaly')).toBeVisible();
});
