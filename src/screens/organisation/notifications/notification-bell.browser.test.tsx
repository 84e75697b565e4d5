/*
 * Tests the notification bell in a browser: its counter, its list, clearing, the Back button and
 * the effect of a push. `show` renders the bell against fake service answers and returns a
 * function that gives the request bodies sent under one name. The fake list takes over updates, so
 * a notification marked seen comes back seen. Rights, notifications, viewport and path are set
 * anew before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders, fixtureHall, signInToFixture } from '#src/context/fixture-program';
import { toNotificationRecord } from '#src/model/record-converters';
import type { Notification } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { answerRequests, loseConnection } from '#src/service/fixture-fetch';
import { setAccessRights } from '#src/store/slices/access-rights';
import { setNotifications } from '#src/store/slices/notifications';
import { setViewport } from '#src/store/slices/view';
import { guideInterruption } from '../../guidance/guide-interruption';
import { deliverPush } from '../push/push-handler';
import { NotificationBell } from './notification-bell';

/**
 * An age of 2.5 hours is rounded down to "2 hours", with half an hour to spare before the text
 * would change. The velocity 0.0045 divided by 0.0254 gives the 0.177 inch/s expected below. The
 * angle brackets and the ampersand in the name must appear as plain text.
 */
const alarm: Notification = {
  SitePath: '/r/hall',
  AssetPath: '/pump/motor',
  Uuid: 'n-1',
  Timestamp: Date.now() - 2.5 * 3_600_000,
  Type: 'ALARM',
  Seen: 0,
  Arguments: {
    assetDisplayName: 'Pump <1> & co',
    triggeringAlgorithms: 'ISO-v1.0',
    isoRmsVelocity: '0.0045',
  },
};
/**
 * The alarm's paths `/r/hall` and `/pump/motor` combine into this position id.
 */
const pumpAddress = routes.positionDetails.url({ PositionId: '/r/hall/@asset/pump//motor' });

const bell = page.getByRole('button', { name: /^Notifications/ });
const counter = page.getByText(/^\d+\+?$/);
/**
 * Without `exact` the name would also match "Clear all notifications".
 */
const confirm = page.getByRole('dialog').getByRole('button', { name: 'Clear all', exact: true });
const rows = page.getByRole('link');
const clearAll = page.getByRole('button', { name: 'Clear all notifications' });

function grant(NOTIFICATION: 'READ' | 'WRITE') {
  signInToFixture().dispatch(
    setAccessRights({ currentLocationId: fixtureHall.Id, accessRights: { NOTIFICATION } }),
  );
}

beforeEach(() => {
  grant('WRITE');
  signInToFixture().dispatch(setNotifications([]));
  signInToFixture().dispatch(setViewport({ width: 1280, height: 800 }));
  getHistory().replace('/assets');
});

async function show(NotificationList: Notification[], answers: Parameters<typeof answerRequests>[0] = {}) {
  let listed = NotificationList;
  const calls = answerRequests({
    ListNotifications: () => ({ NotificationList: listed }),
    UpdateNotification({ Notification }) {
      // The update is laid over `alarm`, so fields the request doesn't send keep the values of
      // that alarm.
      const updated = { ...alarm, ...Notification };
      listed = listed.map((entry) => (entry.Uuid === updated.Uuid ? updated : entry));
      return { Notification: updated };
    },
    ...answers,
  });
  await render(
    <header style={{ position: 'relative', height: 64 }}>
      <NotificationBell />
    </header>,
    { wrapper: FixtureProviders },
  );
  // `calls` is filtered anew each time, so a polling test sees requests that are sent later.
  return (name: string) => calls.filter((call) => call.name === name).map(({ body }) => body);
}

// The counter stops at 99 and adds a plus, while the accessible name keeps the exact number. The
// seen alarm and the unseen OFFLINE notification in the list must not raise either.
test.each([
  [99, '99'],
  [100, '99+'],
])('%i unseen alarms are counted as %s, and nothing else is', async (length, text) => {
  const unseen = Array.from({ length }, (_, index) => ({ ...alarm, Uuid: `${index}` }));
  await show([...unseen, { ...alarm, Seen: 1 }, { ...alarm, Uuid: 'o', Type: 'OFFLINE' }]);
  await expect.element(bell).toHaveAccessibleName(`Notifications (${length} unseen notifications)`);
  expect(counter.element().textContent).toBe(text);
});

test('opening a notification leads to its position and marks it seen, once', async () => {
  const sent = await show([alarm]);
  await bell.click();
  await expect.element(clearAll).toHaveFocus();
  await expect
    .element(rows)
    .toHaveTextContent(/Alarm: Pump <1> & co.*detected at 0.177 inch\/s.*2 hours ago/);
  await rows.click();
  expect(getHistory().location.pathname).toBe(pumpAddress);
  await expect.element(counter).not.toBeInTheDocument();

  await bell.click();
  await rows.click();
  await expect.element(bell).toHaveFocus();
  // The row was opened twice but only one update went out. `toEqual` takes an undefined property
  // for a missing one, so the body is expected to carry no `Arguments`.
  expect(sent('UpdateNotification')).toEqual([{ Notification: { ...alarm, Arguments: undefined, Seen: 1 } }]);
});

test('the list stays open under the question, and keeps its rows unless the service has cleared them', async () => {
  let isReachable = false;
  const sent = await show([alarm], { ClearAllNotifications: () => (isReachable ? {} : loseConnection()) });
  await bell.click();
  await clearAll.click();
  // A click inside the question must not count as a click outside the list, which would close it.
  await page.getByText("You can't recover").click();
  await userEvent.keyboard('{Escape}');
  await expect.element(clearAll).toHaveFocus();

  await clearAll.click();
  await confirm.click();
  // Waits until the failing request has been sent; otherwise the rows would be visible merely
  // because nothing had happened yet.
  await expect.poll(() => sent('ClearAllNotifications')).toHaveLength(1);
  await expect.element(rows).toBeVisible();

  isReachable = true;
  await clearAll.click();
  await confirm.click();
  await expect.element(page.getByText('There are no current notifications.')).toBeVisible();
  await expect.element(clearAll).toBeDisabled();
  await userEvent.keyboard('{Escape}');
  await expect.element(clearAll).not.toBeInTheDocument();
});

test('a list that did not come does not pass for an empty one', async () => {
  // Switches the fake service from a lost connection to an empty list, so that the same bell shows
  // first the error and then the empty text.
  let isReachable = false;
  await show([], {
    ListNotifications: () => (isReachable ? { NotificationList: [] } : loseConnection()),
  });
  await bell.click();
  await expect.element(page.getByText("The notifications couldn't be loaded")).toBeVisible();
  isReachable = true;
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect.element(page.getByText('There are no current notifications.')).toBeVisible();
});

test('Back closes the list', async () => {
  await show([alarm]);
  // Gives Back an entry to leave, so that it stays within the app.
  getHistory().push(pumpAddress);
  await bell.click();
  await expect.element(rows).toBeVisible();
  history.back();
  await expect.element(rows).not.toBeInTheDocument();
});

test('on a phone Back closes the question, then the list, and leaves the page beneath', async () => {
  signInToFixture().dispatch(setViewport({ width: 360, height: 740 }));
  await show([alarm]);
  getHistory().push(pumpAddress);
  await bell.click();
  // The question isn't open yet. On a phone the list is itself a dialog with a button of this
  // name, so this click opens the question and clears nothing.
  await confirm.click();
  const keep = page.getByRole('button', { name: 'Cancel' });
  await expect.element(keep).toBeVisible();
  history.back();
  await expect.element(keep).not.toBeInTheDocument();
  await expect.element(rows).toBeVisible();
  // Compares the whole hash, so no trace of the question may be left in the address. It polls
  // because `history.back()` takes effect later.
  await expect.poll(() => location.hash).toBe(`#${pumpAddress}`);
  history.back();
  await expect.element(rows).not.toBeInTheDocument();
  expect(getHistory().location.pathname).toBe(pumpAddress);
});

test('who may only read can not clear', async () => {
  grant('READ');
  await show([alarm]);
  await bell.click();
  await expect.element(rows).toBeVisible();
  await expect.element(clearAll).toBeDisabled();
});

test('every push refreshes the list, and only a tapped one about a position leads anywhere', async () => {
  const sent = await show([]);
  deliverPush(undefined, true);
  deliverPush(toNotificationRecord(alarm), false);
  await expect.poll(() => sent('ListNotifications')).toHaveLength(2);
  // This push is tapped but concerns a gateway and has no position, so the path must stay
  // `/assets` and no update may be sent.
  deliverPush({ Id: 'g', GatewayId: 'GW1', Type: 'OFFLINE', Seen: 0 }, true);
  await expect.poll(() => sent('ListNotifications')).toHaveLength(3);
  expect([getHistory().location.pathname, sent('UpdateNotification')]).toEqual(['/assets', []]);
  expect(guideInterruption.get()).toBe(false);

  // The same alarm was delivered untapped above and led nowhere. Tapped, it opens the position,
  // sets `guideInterruption` and is marked seen with a single update.
  deliverPush(toNotificationRecord(alarm), true);
  await expect.poll(() => sent('ListNotifications')).toHaveLength(4);
  expect(getHistory().location.pathname).toBe(pumpAddress);
  expect(guideInterruption.get()).toBe(true);
  expect(sent('UpdateNotification')).toHaveLength(1);
});
