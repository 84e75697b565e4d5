/*
 * Runs the download dialog in a browser against canned service answers, with file saving and
 * pauses replaced by mocks. Each test prepares its answers first, then opens the dialog and clicks
 * Download, and then polls, because the download goes on after the click returns. What is checked
 * is the saved text, the number of requests and pauses, and the store's loading count.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders } from '#src/context/fixture-program';
import { saveTextFile } from '#src/platform/save-text-file';
import { answerRequests, loseConnection } from '#src/service/fixture-fetch';
import { sleep } from '#src/shared/sleep';
import { signOut } from '#src/store/slices/identity';
import { driveEnd, listing, measuredEvery, pump, startMeasuring } from '../fixture-measurements';
import { DownloadMeasurementsModal } from './download-measurements-modal';

vi.mock('#src/platform/save-text-file', () => ({ saveTextFile: vi.fn() }));
// With no return value set, the mocked pause ends at once, so the long downloads below need not
// wait a second for each page.
vi.mock('#src/shared/sleep', () => ({ sleep: vi.fn() }));

const onDismiss = vi.fn();
let store: ReturnType<typeof startMeasuring>;

async function download() {
  const view = await render(
    <DownloadMeasurementsModal position={driveEnd} asset={pump} onDismiss={onDismiss} />,
    {
      wrapper: FixtureProviders,
    },
  );
  await page.getByRole('button', { name: 'Download' }).click();
  return view;
}

beforeEach(() => {
  vi.resetAllMocks();
  store = startMeasuring();
});

// A page holds 500 measurements and the first two go without a pause: 1200 make three pages and
// one pause, 10,000 make twenty pages and 18 pauses. One more leaves a token after the twentieth
// page, which brings the warning.
test.each([
  { count: 1200, rows: 1200, pauses: 1, warnings: 0 },
  { count: 10_000, rows: 10_000, pauses: 18, warnings: 0 },
  { count: 10_001, rows: 10_000, pauses: 18, warnings: 1 },
])('saves $rows of $count measurements', async ({ count, rows, pauses, warnings }) => {
  answerRequests({ ListMeasurements: listing(measuredEvery(1000, count)) });
  await download();
  await expect.poll(() => onDismiss, { timeout: 15_000 }).toHaveBeenCalledOnce();

  const [text = '', ...file] = vi.mocked(saveTextFile).mock.lastCall ?? [];
  const [header, newest, ...others] = text.split('\n');
  // The colon and the hash of the position's name are removed, while the dot of the extension is
  // added after that cleaning.
  expect(file).toEqual(['Pump A_Drive end bearing 1.csv', 'text/csv']);
  expect(header).toMatch(
    /^"Time","Total Vibration - Vrms","Single axis vibration - Vrms","Temperature","X-Axis/,
  );
  // The velocity 0.001 reads 1.00 in millimetres; the empty temperature and the three axes without
  // a value give empty cells.
  expect(newest).toMatch(/^"[^"]+","1.00","1.00","","","",""$/);
  expect(others).toHaveLength(rows - 1);
  expect(sleep).toHaveBeenCalledTimes(pauses);
  expect(store.getState().alerts).toHaveLength(warnings);
});

test.each(['Cancel', 'Back'])('%s during a pause saves nothing and asks for no more', async (way) => {
  let endPause = () => {};
  vi.mocked(sleep).mockReturnValue(
    new Promise((resolve) => {
      endPause = resolve;
    }),
  );
  const calls = answerRequests({ ListMeasurements: listing(measuredEvery(1000, 1200)) });
  const { unmount } = await download();
  await expect.poll(() => sleep).toHaveBeenCalled();
  expect(store.getState().loading).toBe(1);

  // Cancel calls onDismiss itself, while unmounting only runs the hook's cleanup, hence the
  // different counts at the end.
  await (way === 'Cancel' ? page.getByRole('button', { name: way }).click() : unmount());
  endPause();
  await expect.poll(() => store.getState().loading).toBe(0);
  expect(calls).toHaveLength(2);
  expect(saveTextFile).not.toHaveBeenCalled();
  expect(onDismiss).toHaveBeenCalledTimes(way === 'Cancel' ? 1 : 0);
});

test('a sign-out during a pause leaves what the next user waits for alone', async () => {
  let endPause = () => {};
  vi.mocked(sleep).mockReturnValue(new Promise((resolve) => (endPause = resolve)));
  answerRequests({ ListMeasurements: listing(measuredEvery(1000, 1200)) });
  const { unmount } = await download();
  await expect.poll(() => sleep).toHaveBeenCalled();
  store.dispatch(signOut());
  await unmount();
  endPause();
  // The count is 0 already, so polling would pass at once; a timer turn lets the aborted download
  // reach its end first.
  await new Promise((resolve) => setTimeout(resolve));
  expect(store.getState().loading).toBe(0);
});

test('a page that fails saves nothing and says so; the next try begins anew', async () => {
  const list = listing(measuredEvery(1000, 600));
  let isBroken = true;
  const calls = answerRequests({
    // Only a request with a token fails, so the first 500 arrive and the second page breaks.
    ListMeasurements: (body) => (isBroken && body.NextToken ? loseConnection() : list(body)),
  });
  await download();
  await expect.poll(() => [calls.length, store.getState().loading]).toEqual([2, 0]);
  expect(saveTextFile).not.toHaveBeenCalled();
  expect(onDismiss).not.toHaveBeenCalled();
  await expect.element(page.getByRole('alert')).toHaveTextContent('No file was saved');

  isBroken = false;
  await page.getByRole('button', { name: 'Download' }).click();
  await expect.poll(() => onDismiss).toHaveBeenCalledOnce();
  // The header and 600 rows: the 500 that were read before the failure are not kept.
  expect(vi.mocked(saveTextFile).mock.lastCall?.[0].split('\n')).toHaveLength(601);
});
