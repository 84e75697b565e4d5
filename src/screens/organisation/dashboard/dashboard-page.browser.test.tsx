/*
 * Renders the whole dashboard in a browser against canned replies, lets an hour pass, and checks
 * which panels were drawn again. The fixture store must hold a location and a project before the
 * render, since without them the page shows nothing or asks for nothing. The replies read
 * variables of the test, so changing one of them changes what the next poll brings.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders, fixtureHall, fixtureRoot, signInToFixture } from '#src/context/fixture-program';
import { toProjectRecord } from '#src/model/record-converters';
import { answerRequests } from '#src/service/fixture-fetch';
import { setCurrentLocationId } from '#src/store/slices/locations';
import { setProject } from '#src/store/slices/project';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { DashboardPage } from './dashboard-page';

// The spy keeps the real panel and only records its calls, so the page still draws as usual.
vi.mock('#src/widgets/panels/content-panel', { spy: true });
vi.mock('#src/access/use-page-availability', () => ({
  usePageAvailability: () => ({ dashboard: true }),
  useIsDashboardUndecided: () => false,
}));

test('a poll draws anew only the panel whose numbers it changes', async () => {
  // Only the interval timers are faked: the hour can be skipped, while the waiting assertions
  // below still run on real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const store = signInToFixture();
  store.dispatch(setCurrentLocationId({ locationId: fixtureRoot.Id }));
  store.dispatch(setProject({ ...toProjectRecord({ RootSitePath: '/r' }), Id: 'p-1' }));
  // The timestamp is taken once, so both polls carry the same one. A new one would reach the
  // panels as a changed prop and draw them anew.
  const counts = { ReportTimestamp: Date.now(), NumAssetsByAssetState: { ALARM: 1, HEALTHY: 4 } };
  let Wear = 6;
  const calls = answerRequests({
    // The daily history and the child reports both come through this call and get the same answer.
    ListLocationReports: () => ({ LocationReportEntries: [{ ...counts, LocationId: fixtureHall.Id }] }),
    GetLocationReport: () => ({
      ReportTimestamp: counts.ReportTimestamp,
      CurrentStateData: counts,
      HistoricalAggregatedData: {
        NumClosureCodesByFailureCause: { Wear },
        NumClosureCodesByActionTaken: { Clean: 2 },
      },
    }),
  });
  await render(<DashboardPage />, { wrapper: FixtureProviders });
  await expect.element(page.getByText('6 units')).toBeInTheDocument();
  await expect.element(page.getByRole('link', { name: 'Hall' }).first()).toBeInTheDocument();
  await expect
    .element(page.getByRole('application', { name: 'Project asset status health' }))
    .toBeInTheDocument();
  // The three waits above let each of the first replies reach the screen, so that only draws after
  // the poll are counted from here.
  vi.mocked(ContentPanel).mockClear();

  Wear = 7;
  vi.advanceTimersByTime(3_600_000);
  // Three calls on mount and three after the hour: the location's report, its daily history and
  // its children.
  await expect.poll(() => [calls.length, store.getState().loading]).toEqual([6, 0]);
  await expect.element(page.getByText('7 units')).toBeInTheDocument();
  expect(vi.mocked(ContentPanel).mock.calls.map(([{ title }]) => title)).toEqual([
    'Closure code: failure cause',
  ]);
});
