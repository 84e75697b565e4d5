/*
 * Drives the whole page of one position in a real browser, from the address to the requests it
 * sends. `show` installs the answers, sets viewport and address, renders the page and waits for a
 * first text; a test then acts as the user, a colleague or the poll. `holdIntervals` has to come
 * before `show`, because it can only catch polls that start later. Store, address and access
 * rights are shared by the tests, so the set-up before each renews the rights and picks another
 * machine.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureHall, signInToFixture } from '#src/context/fixture-program';
import type { AssetState } from '#src/model/asset-state';
import { buildSettings } from '#src/model/build-settings';
import { parentPath, toAssetId } from '#src/model/identifiers';
import { isoAssetClassIds } from '#src/model/iso-classes';
import { toPositionRecord } from '#src/model/record-converters';
import type { Asset, AssetStateTransition, ModelState, Sensor } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { answerRequests, loseConnection, refusal } from '#src/service/fixture-fetch';
import { setAccessRights } from '#src/store/slices/access-rights';
import { setPositionState, setPositions } from '#src/store/slices/assets';
import { setViewport } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { actionMenuHash } from '#src/widgets/buttons/action-menu-hash';
import { FlashAlerts } from '#src/widgets/states/flash-alerts';
import { viewAssetClass } from '../../asset-classes/asset-class-action';
import '../position-dialogs/dialogs';
import { alertCountForTab } from './alert-count-for-tab';
import { PositionDetailsPage } from './position-details-page';

const store = await getStore();
const button = (name: string) => page.getByRole('button', { name, exact: true });
/**
 * The same words can stand in several places of the page, and a locator that matches more than one
 * element would fail.
 */
const text = (words: string) => page.getByText(words).first();
const see = (words: string) => expect.element(text(words)).toBeVisible();
/**
 * Looks inside the dialog only, as the page behind it can have a button of the same name, such as
 * Resolve.
 */
const confirm = (name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });

const raisedBy = (NewState: AssetState, ...ModelStateList: ModelState[]): AssetStateTransition => ({
  NewState,
  Timestamp: 1_700_000_000_000,
  InferenceStateReason: { ModelStateList },
});
/**
 * Two vibration models are unhealthy and the temperature model is not, so the tabs count 2 and 0
 * and the commentary must not name temperature.
 */
const isoAlarm = raisedBy(
  'ALARM',
  { ModelName: 'VIBRATION_ISO', State: 'ALARM' },
  { ModelName: 'VIBRATION_ML', State: 'WARNING' },
  { ModelName: 'TEMPERATURE_ML', State: 'HEALTHY' },
);

/**
 * Gives one level to the asset, its transitions and its measurements alike.
 */
function grant(level: 'READ' | 'WRITE') {
  const accessRights = { ASSET: level, ASSET_STATE_TRANSITION: level, MEASUREMENT: level };
  store.dispatch(setAccessRights({ currentLocationId: fixtureHall.Id, accessRights }));
}

/** The store outlasts a test, so each has a machine of its own. */
let machines = 0;
let paths: { SitePath: string; AssetPath: string };

beforeEach(() => {
  signInToFixture();
  grant('WRITE');
  // The first test gets `/pump-1/bearing`, a position below the asset `/pump-1`.
  paths = { SitePath: '/r/hall', AssetPath: `/pump-${++machines}/bearing` };
});

interface Scene {
  State: AssetState;
  /**
   * Newest first. The default answer to an acknowledgement adds to this very array.
   */
  history?: AssetStateTransition[];
  sensor?: Partial<Sensor>;
  position?: Partial<Asset>;
  width?: number;
  hash?: string;
  /**
   * What to wait for when the page is not expected to reach its charts.
   */
  firstText?: string;
  answers?: Parameters<typeof answerRequests>[0];
}

/**
 * `position` and `history` are kept as live objects: the answers read them at each request, so a
 * changed state shows up in the next reading. Answers of the test replace the defaults.
 */
async function show({ State, history = [], sensor, width = 1280, hash = '', answers, ...scene }: Scene) {
  const position: Asset = { ...paths, DisplayName: 'Bearing', State, ...scene.position };
  const calls = answerRequests({
    // Repeats the path it was asked for, because the page reads the asset above the position
    // through the same operation.
    GetAsset: ({ AssetPath }) => ({ Asset: { ...position, AssetPath } }),
    ListAssets: () => ({ AssetList: [position] }),
    // An empty object is enough for a sensor, which then has the id `S1`; undefined means that
    // none is paired.
    ListSensors: () => ({ Sensors: sensor ? [{ ...paths, PhysicalId: 'S1', ...sensor }] : [] }),
    ListMeasurements: () => ({ MeasurementList: [] }),
    ListAssetStateTransitions: () => ({ AssetStateTransitionList: history }),
    CreateAssetStateTransition(body) {
      position.State = body.State;
      // The service would list the new transition first, and the page takes its explanation from
      // that order.
      history.unshift({ NewState: body.State });
      return { State: body.State };
    },
    ...answers,
  });
  // The layout follows the width in the store, so the browser's window need not change its size.
  store.dispatch(setViewport({ width, height: 800 }));
  getHistory().push(routes.positionDetails.url({ PositionId: toAssetId(paths) }) + hash);
  const { unmount } = await render(
    <>
      <FlashAlerts />
      <PositionDetailsPage />
    </>,
    { wrapper: FixtureProgram },
  );
  await see(scene.firstText ?? 'Vibration');
  // Gives the bodies sent for one operation up to the moment of the call.
  const sent = (name: string) => calls.filter((call) => call.name === name).map(({ body }) => body);
  return { sent, unmount };
}

async function choose(field: string, option: string) {
  await page.getByRole('dialog').getByLabelText(field).first().click();
  // The options are sought in the whole page, since they need not be rendered inside the dialog.
  await page.getByRole('option', { name: option }).click();
}

/** Lets the polls be run by hand; what Playwright waits with stays real. */
function holdIntervals() {
  const polls: (() => void)[] = [];
  // Kept before the spy takes its place; calling `window.setInterval` from within the mock would
  // recurse without end.
  const setInterval = window.setInterval;
  const spy = vi.spyOn(window, 'setInterval').mockImplementation(((poll: () => void, time: number) => {
    // Only intervals of ten seconds count as polls. They are started for real as well, so the
    // caller gets an id that can be cleared.
    if (time === 10_000) polls.push(poll);
    return setInterval(poll, time);
  }) as never);
  onTestFinished(() => spy.mockRestore());
  return polls;
}

describe('the state', () => {
  test('an acknowledgement is sent once, keeps the explanation, and is not undone by a poll under way', async () => {
    const polls = holdIntervals();
    // Undefined at first, which lets the readings during `show` pass at once. Setting it later
    // holds back those that follow.
    let gate: Promise<void> | undefined;
    let open = () => {};
    let State: AssetState = 'ALARM';
    const history = [isoAlarm];
    const { sent } = await show({
      State,
      history,
      answers: {
        async GetAsset({ AssetPath }) {
          // Built before the wait, so a reading that began before the acknowledgement brings the
          // old `ALARM` after it.
          const Asset = { ...paths, AssetPath, State };
          await gate;
          return { Asset };
        },
        CreateAssetStateTransition(body) {
          State = body.State;
          history.unshift(raisedBy(State));
        },
      },
    });
    await see('Class vibration threshold detected');
    expect(text('Temperature ML').query()).toBeNull();

    gate = new Promise((resolve) => (open = resolve));
    for (const poll of polls) poll();
    const acknowledge = button('Acknowledge').element() as HTMLElement;
    // Clicked through the element, because a click by locator would wait until the button can be
    // used and so hide the double tap.
    acknowledge.click();
    // Lets pending promise callbacks run between the taps, but no timer and no answer from a
    // server.
    await Promise.resolve();
    acknowledge.click();
    await expect.element(button('Resolve')).toBeVisible();
    // Proves that the outdated reading is still under way when the new state is already on the
    // screen.
    expect(store.getState().loading).toBeGreaterThan(0);
    open();
    await expect.poll(() => store.getState().loading).toBe(0);

    // The late `ALARM` has arrived by now and must not have replaced the newer state.
    expect(store.getState().assets.currentPosition?.State).toBe('NEEDS_MAINTENANCE');
    // The latest transition is now the acknowledgement itself, so this text comes from the one
    // before it.
    await see('Class vibration threshold detected');
    expect(sent('CreateAssetStateTransition')).toEqual([{ ...paths, State: 'NEEDS_MAINTENANCE' }]);
  });

  test('the second tap on Acknowledge does not reach Resolve, which has taken its place', async () => {
    // Takes the place of the running animation, which therefore ends only when the test calls
    // `onfinish`.
    const time: Partial<Animation> = {};
    const animate = vi.spyOn(HTMLElement.prototype, 'animate').mockReturnValue(time as Animation);
    onTestFinished(() => animate.mockRestore());
    await show({ State: 'ALARM' });
    await button('Acknowledge').click();
    await expect.element(button('Resolve')).toBeEnabled();
    // Asks which element lies topmost at the centre of the button. A cover above it would take the
    // tap even though the button is enabled.
    const isInReach = () => {
      const { x, y, width, height } = button('Resolve').element().getBoundingClientRect();
      const hit = document.elementFromPoint(x + width / 2, y + height / 2);
      return button('Resolve').element().contains(hit);
    };
    expect(isInReach()).toBe(false);
    time.onfinish?.call(time as Animation, new Event('finish') as AnimationPlaybackEvent);
    expect(isInReach()).toBe(true);
  });

  test('an acknowledgement that is answered after the page was left still reaches the asset', async () => {
    let answer = () => {};
    const { sent, unmount } = await show({
      State: 'ALARM',
      answers: {
        CreateAssetStateTransition: () =>
          new Promise<void>((resolve) => {
            // Held back until the page is gone. The request must have been made before `answer` is
            // called, or the call would do nothing.
            answer = resolve;
          }),
      },
    });
    await button('Acknowledge').click();
    await expect.poll(() => sent('CreateAssetStateTransition')).toHaveLength(1);
    await unmount();
    answer();
    // Positions are listed under the id of their asset, whose path is that of the position without
    // its last part.
    const assetId = toAssetId({ ...paths, AssetPath: parentPath(paths.AssetPath) });
    const listed = () => store.getState().assets.positionLists[assetId]?.map(({ State }) => State);
    await expect.poll(listed).toEqual(['NEEDS_MAINTENANCE']);
  });

  test.each([
    ['No failure detected', { FailureMode: 'NO_ISSUE', FailureCause: 'OTHER', ActionTaken: 'OTHER' }],
    ['Undetermined', { FailureMode: 'UNDETERMINED', FailureCause: 'UNDETERMINED', ActionTaken: 'NO_ACTION' }],
    ['Corrosion', { FailureMode: 'CORROSION', FailureCause: 'WEAR', ActionTaken: 'REPLACE' }],
  ])('resolving with "%s" sends its closure code', async (mode, ClosureCode) => {
    // The state and its history have to agree: maintenance on top, and below it the alarm that led
    // there.
    const history = [raisedBy('NEEDS_MAINTENANCE'), isoAlarm];
    const { sent } = await show({ State: 'NEEDS_MAINTENANCE', history, hash: '#resolve@HEALTHY' });
    // Starts from a mode that needs cause and action, so that the later change of mode has
    // something to replace. Corrosion keeps `WEAR` and `REPLACE`, the other two put in codes of
    // their own.
    await choose('Failure mode', 'Blockage');
    await choose('Failure cause', 'Wear');
    await expect.element(confirm('Resolve')).toBeDisabled();
    await choose('Action taken', 'Replace');
    await choose('Failure mode', mode);
    // Each hint belongs to one outcome: the one about days to a failure that was found, the one
    // about class thresholds to none found.
    expect(Boolean(text('14-21 days').query())).toBe(mode === 'Corrosion');
    expect(Boolean(text('based on class thresholds').query())).toBe(mode === 'No failure detected');

    await confirm('Resolve').click();
    await expect.element(button('Report issue')).toBeVisible();
    await expect.poll(() => getHistory().location.hash).toBe('');
    expect(sent('CreateAssetStateTransition')).toEqual([{ ...paths, State: 'HEALTHY', ClosureCode }]);
  });

  test('resolving leaves no dialog in the address when the window has become a phone wide meanwhile', async () => {
    await show({ State: 'NEEDS_MAINTENANCE', hash: '#resolve@HEALTHY' });
    await choose('Failure mode', 'Undetermined');
    // From here on the page is laid out for a phone while the dialog opened on the wide screen is
    // still there. Closing has to clear the hash all the same.
    store.dispatch(setViewport({ width: 360, height: 740 }));
    await confirm('Resolve').click();
    await expect.poll(() => getHistory().location.hash).toBe('');
  });

  test('a report that fails is told, and leaves the state as it was', async () => {
    const answers = { CreateAssetStateTransition: loseConnection };
    await show({ State: 'HEALTHY', hash: '#resolve@HEALTHY', answers });
    // The address asks for resolving, but a healthy position has nothing to resolve, so no dialog
    // opens.
    expect(page.getByRole('dialog').query()).toBeNull();
    await button('Report issue').click();
    await confirm('Report').click();
    await see("The server can't be reached");
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    // The button is back and usable, which means that the failed report has not moved the position
    // out of its healthy state.
    await expect.element(button('Report issue')).toBeEnabled();
  });

  test('a step that a colleague has taken before shows where the position stands', async () => {
    // The next poll would show it, too.
    buildSettings.isAutoRefreshDisabled = true;
    onTestFinished(() => {
      buildSettings.isAutoRefreshDisabled = false;
    });
    // Read by `GetAsset` at the time of each answer, so assigning to it later plays the
    // colleague's step.
    let State: AssetState = 'ALARM';
    await show({
      State,
      answers: {
        GetAsset: ({ AssetPath }) => ({ Asset: { ...paths, AssetPath, State } }),
        CreateAssetStateTransition: () => refusal('INVALID_REQUEST'),
      },
    });
    await expect.element(button('Acknowledge')).toBeEnabled();
    // With the polls off, the page can learn of this only by reading the position again after its
    // own step was refused.
    State = 'NEEDS_MAINTENANCE';
    await button('Acknowledge').click();
    await expect.element(button('Resolve')).toBeVisible();
  });

  test('the form for an issue that a colleague has resolved does not open for the next one', async () => {
    await show({ State: 'NEEDS_MAINTENANCE', hash: '#resolve@HEALTHY' });
    await expect.element(page.getByRole('dialog')).toBeVisible();
    const position = toPositionRecord({ ...paths, DisplayName: 'Bearing' });
    // Changes the state in the store directly, as if a reading had brought it.
    const tell = (State: AssetState) => store.dispatch(setPositionState({ position, State }));
    tell('HEALTHY');
    await expect.element(button('Report issue')).toBeVisible();
    tell('NEEDS_MAINTENANCE');
    await expect.element(button('Resolve')).toBeVisible();
    // The hash belonged to the issue that is now closed. If it were still in force, the form would
    // open for a different issue.
    expect(page.getByRole('dialog').query()).toBeNull();
  });

  test('who may only look gets no dialog, not by its address either', async () => {
    grant('READ');
    await show({ State: 'NEEDS_MAINTENANCE', hash: '#resolve@HEALTHY' });
    await expect.element(button('Resolve')).toBeDisabled();
    expect(page.getByRole('dialog').query()).toBeNull();
  });

  // Without a sensor the phone offers no acknowledgement and no offline notice; with one it shows
  // both, although the position is marked offline in either case.
  test.each([
    [undefined, 0],
    [{}, 1],
  ])('on a phone an alarm with the sensor %o has %i buttons', async (sensor, count) => {
    await show({
      State: 'ALARM',
      history: [isoAlarm],
      sensor,
      position: { ConnectivityState: 'OFFLINE' },
      width: 360,
    });
    await see('Total vibration ML detected');
    await expect.poll(() => button('Acknowledge').elements()).toHaveLength(count);
    // The button takes the focus by itself once it appears.
    if (count > 0) await expect.element(button('Acknowledge')).toHaveFocus();
    expect(page.getByText('Sensor offline.').elements()).toHaveLength(count);
  });

  // Given twice below to show that temperature counts as one, however often it is listed.
  const hot: ModelState = { ModelName: 'TEMPERATURE_ML', State: 'WARNING' };
  test.each([
    ['ALARM', isoAlarm, [2, 0]],
    ['NEEDS_MAINTENANCE', raisedBy('WARNING', hot, hot), [0, 1]],
    ['HEALTHY', isoAlarm, [0, 0]],
    ['ALARM', undefined, [0, 0]],
  ] as const)(
    'the tabs of a position in %s count the models that raised it (%#)',
    (state, transition, counts) => {
      const tabs = ['vibration', 'temperature'] as const;
      expect(tabs.map((tab) => alertCountForTab(tab, state, transition))).toEqual(counts);
    },
  );
});

describe('the sensor', () => {
  const gatewayNeeded = page.getByText('You need to have a gateway nearby').first();

  test('one that has not reported for a minute asks for a gateway, until the user dismisses that', async () => {
    // One second short of the minute, so the message cannot be due at the start and the test need
    // not wait long.
    const scene: Scene = { State: 'UNKNOWN', sensor: { Created: Date.now() - 59_000 } };
    const { unmount } = await show(scene);
    await expect.element(gatewayNeeded).toBeVisible();
    // The message is on the screen, so the sensor must be at least 60,000 ms old by now; less
    // would mean that it came too early.
    expect(Date.now() - (scene.sensor?.Created ?? 0)).toBeGreaterThanOrEqual(60_000);
    const isShown = () => store.getState().alerts.some(({ alertType }) => alertType === 'info');
    // Leaving the page takes the message away without counting as a dismissal, which is why it
    // returns for the same sensor below.
    await unmount();
    await expect.poll(isShown).toBe(false);

    await show(scene);
    await expect.element(gatewayNeeded).toBeVisible();
    store.getState().alerts[0]?.onUserDismiss();
    await expect.poll(isShown).toBe(false);
    // The dismissal is remembered with the sensor's id and its `Created` time together.
    expect(localStorage.getItem('dismissedMessages')).toContain(`/sensor/S1/${scene.sensor?.Created}`);
  });

  test('deleting it takes the dialog out of the address', async () => {
    // The right to delete a sensor is separate from those that `grant` gives.
    store.dispatch(setAccessRights({ currentLocationId: fixtureHall.Id, accessRights: { SENSOR: 'WRITE' } }));
    await show({
      State: 'HEALTHY',
      sensor: { Created: 1, Properties: { commissionStatus: 'true' } },
      hash: actionMenuHash('delete', 'S1/1'),
      answers: { DeleteSensor: () => ({}) },
    });
    await confirm('Delete').click();
    // The sensor named by `S1/1`, its id and `Created`, no longer exists, so an address that still
    // held its dialog would point at nothing.
    await expect.poll(() => getHistory().location.hash).toBe('');
  });

  test('one that had reported before the page learnt of it loads the charts only once', async () => {
    const sensor = { Created: 1, Properties: { commissionStatus: 'true' } };
    const { sent } = await show({ State: 'HEALTHY', sensor });
    await page.getByRole('tab', { name: 'Details' }).click();
    // Waiting for the id makes sure that the page knows the sensor before the requests are
    // counted; a needless reload would show as more than two.
    await see('S1');
    // The range, and the oldest measurement of all.
    expect(sent('ListMeasurements')).toHaveLength(2);
  });

  test("its first report ends that message, loads the charts anew and brings its gateway's name", async () => {
    const polls = holdIntervals();
    // Far in the past, so the message is due at once.
    const sensor: Partial<Sensor> = { Created: 1 };
    const Gateway = { PhysicalId: 'G1', DisplayName: 'North wall' };
    const { sent } = await show({ State: 'UNKNOWN', sensor, answers: { GetGateway: () => ({ Gateway }) } });
    await expect.element(gatewayNeeded).toBeVisible();
    // Noted before the sensor reports, because the charts have already been loaded by then.
    const loads = sent('ListMeasurements').length;

    // `show` copies this object into each answer of `ListSensors`, so the next poll brings the
    // added properties.
    sensor.Properties = { commissionStatus: 'true', lastGateway: 'G1' };
    for (const poll of polls) poll();
    await expect.element(gatewayNeeded).not.toBeInTheDocument();
    await expect.poll(() => sent('ListMeasurements').length).toBeGreaterThan(loads);
    await page.getByRole('tab', { name: 'Details' }).click();
    // The sensor names its gateway by `G1` only; the words come from the answer of `GetGateway`.
    await see('North wall');
  });
});

test('a position that could not be read keeps its address, and one that is gone leads to the start', async () => {
  const GetAsset = vi.fn<() => unknown>(loseConnection);
  await show({ State: 'ALARM', answers: { GetAsset }, firstText: "The position couldn't be loaded" });
  // An answer without `AssetPath` cannot be shown as a position, yet it does not say that the
  // position is gone either.
  const withoutPath = vi.fn(() => ({ Asset: { SitePath: '/r/hall', State: 'ALARM' } }));
  GetAsset.mockImplementation(withoutPath);
  await button('Try again').click();
  // The message of the first failure is still on the screen, so the test waits for this second
  // request before it looks at the text.
  await expect.poll(() => withoutPath).toHaveBeenCalled();
  await see("The position couldn't be loaded");
  expect(getHistory().location.pathname).toMatch(/^\/positions/);
  // A refusal, unlike the two failures before, says that there is no such position, and only now
  // does the page leave the address.
  GetAsset.mockImplementation(() => refusal('INVALID_REQUEST'));
  await button('Try again').click();
  await expect.poll(() => getHistory().location.pathname).toBe('/');
});

test('a position that the service no longer has goes from the screen, but not one that is too new for it', async () => {
  const polls = holdIntervals();
  const position = toPositionRecord({ ...paths, DisplayName: 'Bearing' });
  // Listed in the store beforehand, like a position that was created a moment ago and that the
  // service cannot find yet.
  store.dispatch(setPositions({ AssetId: position.AssetId, PositionList: [position] }));
  const { sent } = await show({ State: 'HEALTHY', answers: { GetAsset: () => refusal('INVALID_REQUEST') } });
  // Waits until the first refusal has been dealt with; the tab would be visible before that in any
  // case.
  await expect.poll(() => store.getState().loading).toBe(0);
  expect(sent('GetAsset').length).toBeGreaterThan(0);
  await expect.element(page.getByRole('tab', { name: 'Details' })).toBeVisible();
  // A refusal in a later round is taken as final, and the position disappears.
  for (const poll of polls) poll();
  await expect.element(page.getByRole('tab', { name: 'Details' })).not.toBeInTheDocument();
});

test('the class of a position is known by its ISO class alone', async () => {
  // No `AssetClassName` here, so the label has to come from `IsoClass`.
  const position: Asset = { IsoClass: 'CLASS2', AssetClassId: isoAssetClassIds.CLASS2 };
  const { sent } = await show({ State: 'HEALTHY', position });
  await page.getByRole('tab', { name: 'Details' }).click();
  await see('Class II');
  // The standard's classes are known to the program, so asking the service would be a wasted
  // request.
  expect(sent('GetAssetClass')).toEqual([]);
});

test("the address of a details dialog opens it, and the phone shows a lone position's asset there", async () => {
  // The dialog lies behind the Details tab, so the address must choose the tab as well as open the
  // dialog.
  await show({ State: 'HEALTHY', width: 360, hash: actionMenuHash('edit', toAssetId(paths)) });
  // Finding Cancel within a dialog proves that it was open; closing it uncovers the details.
  await confirm('Cancel').click();
  await see('Position details');
  await see('Asset details');
});

test('a class that is looked at in the settings above leaves the tab as it is', async () => {
  // This hash has the form of a menu's dialog too, but its action concerns a class and not the
  // position, so it must not switch to Details.
  await show({ State: 'HEALTHY', width: 360, hash: actionMenuHash(viewAssetClass, 'fans') });
  await expect.element(page.getByRole('tab', { name: 'Vibration' })).toHaveAttribute('aria-selected', 'true');
});
