/*
 * Checks the pure steps between the service's replies and the panels: totals, days, rankings and
 * pie slices. No rendering or requests are involved; each test passes a small reply and compares
 * what comes out.
 */
import { expect, test } from 'vitest';
import type { LocationRecord } from '#src/model/records';
import { fromChildReports, fromDailyReports, fromHourlyReport } from './dashboard-figures';
import { toPieSlices } from './pie-slices';

test('assets without a sensor count among all, and what a report leaves out is zero', () => {
  const figures = fromHourlyReport({
    CurrentStateData: { NumAssetsByAssetState: { ALARM: 2, HEALTHY: 5, UNKNOWN: 1 } },
  });
  // The total is 2 + 5 + 1 = 8: the unknown asset is counted there but has no figure of its own.
  expect(figures.locationOverview?.data).toMatchObject({
    assets: 8,
    alarms: 2,
    warnings: 0,
    healthy: 5,
    gateways: 0,
  });
  // A summary missing from the report stays without data instead of becoming an empty count.
  expect(figures.failureModeSummary).toEqual({ status: 'SUCCESS' });
});

test('the last thirty days have no hole after a short month, and of one day the newest report counts', () => {
  const at = (day: number, hour = 1) => new Date(2025, 2, day, hour).getTime();
  // March 10 comes twice, at 20:00 and at 1:00, followed by the 43 days before it, newest first.
  // Days below 1 make the date run back into February and January.
  const times = [at(10, 20), ...Array.from({ length: 44 }, (_, back) => at(10 - back))];
  const days = fromDailyReports(times.map((ReportTimestamp) => ({ ReportTimestamp }))).assetStatePerDay?.data;
  // From day -19, which is February 9, to March 9 are 29 days. March 10 is the thirtieth, with its
  // 20:00 report.
  expect(days?.map(({ ReportTimestamp }) => ReportTimestamp)).toEqual([
    ...Array.from({ length: 29 }, (_, index) => at(index - 19)),
    at(10, 20),
  ]);
});

test('the worst locations come first, equals in the service’s order, and strangers not at all', () => {
  // The stranger's nine alarms would put it on top, but it is missing from the known locations
  // below.
  const entries = [
    { LocationId: 'calm', NumGatewaysByConnectivityState: { CONNECTED: 3 } },
    { LocationId: 'first', NumAssetsByAssetState: { ALARM: 1 } },
    { LocationId: 'stranger', NumAssetsByAssetState: { ALARM: 9 } },
    {
      LocationId: 'second',
      NumAssetsByAssetState: { ALARM: 1 },
      NumGatewaysByConnectivityState: { DISCONNECTED: 1 },
    },
    { LocationId: 'worst', NumAssetsByAssetState: { ALARM: 1, WARNING: 1 } },
  ];
  const known = ['calm', 'first', 'second', 'worst'].map((Id): [string, LocationRecord] => [
    Id,
    { Id, DisplayName: Id, ParentId: '', HierarchyLevel: 4 },
  ]);
  const { locationsWithActiveAlerts: alerts, locationsWithOfflineGateways: offline } = fromChildReports(
    entries,
    Object.fromEntries(known),
  );
  expect(alerts?.data?.map(({ DisplayName }) => DisplayName)).toEqual(['worst', 'first', 'second', 'calm']);
  // One disconnected gateway leads, then three connected ones. The last two have no gateways and
  // keep their order from the reply.
  expect(offline?.data?.map(({ DisplayName }) => DisplayName)).toEqual(['second', 'calm', 'first', 'worst']);
});

// Six slices fit, as merging a single one would save nothing. With seven, the values 2 and 1 merge
// into one slice of 3.
test.each([
  [
    [1, 2, 3, 4, 5, 6],
    ['6: 6', '5: 5', '4: 4', '3: 3', '2: 2', '1: 1'],
  ],
  [
    [1, 2, 3, 4, 5, 6, 7],
    ['7: 7', '6: 6', '5: 5', '4: 4', '3: 3', 'Else: 3'],
  ],
])('a pie of %j has the slices %j', (values, slices) => {
  const shares = values.map((value) => ({ title: String(value), value }));
  expect(toPieSlices(shares, 'Else').map(({ title, value }) => `${title}: ${value}`)).toEqual(slices);
});
