/*
 * Follows notifications to the machines they are about, by tapped pushes on a phone and by the
 * bell at a desk. Each test signs in anew, puts its page into the shared variable that title and
 * unseen read, and notes the number of unseen notifications before it opens one. Later counts are
 * compared with that number.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { signIn } from './sign-in';

let page: Page;
const title = (name: string) => page.getByRole('heading', { level: 1, name, exact: true });
const unseen = async () => Number(await page.getByTestId('notification-bell-counter').innerText());

test('a tapped push leads to the machine, also one that starts the app', async () => {
  page = await signIn('phone', 'Viewer');
  // The pushes are made from the list that the app itself received, so their ids belong to
  // notifications it counts.
  const listed = await page.waitForResponse(/ListNotifications$/);
  const { NotificationList } = await listed.json();
  const pushAbout = (path: string) => {
    const { Type, Uuid, Timestamp, SitePath } = NotificationList.find(
      ({ AssetPath }: { AssetPath?: string }) => AssetPath === path,
    );
    const origin = { resource: `asset:${SitePath}/@asset${path}` };
    return { type: Type, uuid: Uuid, date: String(Timestamp), origin, arguments: {} };
  };
  const before = await unseen();

  await page.evaluate(
    (push) => window.phoneSimulator.push(push, true),
    pushAbout('/air-compressor-2/compressor'),
  );
  await title('Compressor').waitFor();
  await expect.poll(unseen).toBe(before - 1);

  await page.evaluate(
    (push) => window.phoneSimulator.restart({}, { push }),
    pushAbout('/intake-pump-3/motor'),
  );
  await title('Motor').waitFor();
  // Two less than at the start, so the notification seen before the restart still counts as seen.
  await expect.poll(unseen).toBe(before - 2);

  await page.getByTestId('notification-bell').click();
  await page.getByTestId('notification-item').first().waitFor();
  expect(await page.getByTestId('modal-confirm').isDisabled()).toBe(true);
});

test('at a desk the bell leads to the machine, and the list can be cleared for good', async () => {
  page = await signIn('desk', 'Reliability manager');
  const before = await unseen();
  await page.getByTestId('notification-bell').click();
  await page.getByRole('link', { name: /^Unseen.*Alarm: Condenser fan 3, Fan bearing/ }).click();
  await title('Fan bearing').waitFor();
  await expect.poll(unseen).toBe(before - 1);

  await page.getByTestId('notification-bell').click();
  await page.getByRole('button', { name: 'Clear all notifications' }).click();
  await page.getByTestId('modal-confirm').click();
  await page.getByText('There are no current notifications.').waitFor();
  // The wait stands beside the reload so that a quick answer isn't missed. The count of 0 below
  // then comes from a newly fetched list, not from what the page remembered.
  await Promise.all([page.waitForResponse(/ListNotifications$/), page.reload()]);
  await page.getByRole('button', { name: 'Notifications (0 unseen notifications)' }).waitFor();
});
