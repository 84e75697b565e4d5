/*
 * Raises an alarm at one motor, then ends it, and checks that three pages open at different places
 * show both changes. The pages are signed in to the project that change names in its request, so
 * one call concerns them all. Their clocks are moved on by runFor, which lets 35 seconds pass
 * without waiting for them.
 */
import type { Page } from 'playwright';
import { expect, inject, test } from 'vitest';
import { signIn } from './sign-in';

// The other walks count the alarms of their own plant.
const project = 'group-works';
/**
 * The double slash stands before the last name of a path: before the machine here, before the part
 * in the two paths below. The test ids are built from these strings, so its place matters.
 */
const machine = '/plant/treatment/@asset//filter-pump-2';
const [pump, motor] = ['pump', 'motor'].map((name) => `/plant/treatment/@asset/filter-pump-2//${name}`);

/** Raises an alarm at the motor, or ends it. */
const change = (method: 'POST' | 'DELETE') =>
  fetch(`${inject('programAddress')}/simulated/control/alarms`, {
    method,
    body: JSON.stringify({ project, position: '/filter-pump-2/motor' }),
  });

async function open(form: 'phone' | 'desk', address: string): Promise<Page> {
  const page = await signIn(form, 'Viewer', project);
  await page.getByTestId('notification-bell').waitFor();
  // Installed once the bell is there, so signing in still runs on real time. The new hash then
  // changes the view without loading the document anew, which would cost the state reached so far.
  await page.clock.install();
  await page.evaluate((hash) => location.assign(hash), `#${address}`);
  return page;
}

test('an alarm shows within 35 seconds wherever its machine stands, and so does the end of it', async () => {
  const [besideNeighbour, inList, onItsPage] = await Promise.all([
    open('desk', `/positions/${encodeURIComponent(pump ?? '')}`),
    open('phone', '/assets'),
    open('phone', `/assets/${encodeURIComponent(machine)}`),
  ]);
  await inList.getByTestId(`asset-item-${machine}`).getByTestId('show-positions-button').click();
  const places = [
    { page: besideNeighbour, row: `asset-item-${machine}` },
    { page: inList, row: `asset-item-${machine}` },
    { page: onItsPage, row: 'asset-details-header' },
  ];
  const readStates = () =>
    Promise.all(
      places.flatMap(({ page, row }) => [
        page.getByTestId(row).getByTestId('asset-state-icon').getAttribute('title'),
        page.getByTestId(`position-item-${motor}`).getByTestId('badge-background').innerText(),
      ]),
    );

  // Two readings on three pages make six. Seeing them healthy first makes the later alarm a
  // change.
  await expect.poll(readStates).toEqual(Array(6).fill('Healthy'));
  for (const [method, state] of [
    ['POST', 'Alarm'],
    ['DELETE', 'Healthy'],
  ] as const) {
    await change(method);
    for (const { page } of places) await page.clock.runFor(35_000);
    await expect.poll(readStates).toEqual(Array(6).fill(state));
  }
});
