/*
 * Follows the table's metrics through one user action: a click on a page number, then loading on,
 * then loading off. The reporting functions are spied on and the clock is fixed, so the reported
 * duration is exact.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { componentEvents, performanceEvents } from '#src/kit/core/analytics/performance-events';
import { Button } from '#src/kit/display/buttons/button/button';
import { Header } from '#src/kit/display/panels/header/header';
import { machineColumns, makeMachines } from '../fixture-machines';
import { Pagination } from '../pagination/pagination';
import { TextFilter } from '../text-filter/text-filter';
import { button } from './fixture-table';
import { Table } from './table';

test('reports its appearance, and the loading that follows an action of the user', async () => {
  const mounted = vi.spyOn(componentEvents, 'componentMounted');
  const interaction = vi.spyOn(performanceEvents, 'tableInteraction');
  const now = vi.spyOn(performance, 'now').mockReturnValue(1000);
  // Registered before the first render, so the spies and the clock are restored even if an
  // expectation fails.
  onTestFinished(() => void vi.restoreAllMocks());
  const show = (loading: boolean) => (
    <Table
      items={makeMachines(2)}
      columnDefinitions={machineColumns}
      loading={loading}
      header={
        <Header counter="(2)" actions={<Button>Add</Button>}>
          Machines
        </Header>
      }
      filter={<TextFilter filteringText="pump" />}
      pagination={<Pagination currentPageIndex={1} pagesCount={3} />}
    />
  );

  const { rerender } = await render(show(false));
  await button('2').click();
  await rerender(show(true));
  // The click and the start of loading both happen at 1000, so the interaction takes 1250 - 1000 =
  // 250.
  now.mockReturnValue(1250);
  await rerender(show(false));

  // The outer array has to match in length too, so the two later renders must not report another
  // mount.
  expect(mounted.mock.calls).toMatchObject([
    [{ details: { taskName: 'Machines', patternIdentifier: 'table-with-actions' } }],
  ]);
  expect(interaction.mock.calls).toMatchObject([
    [{ userAction: 'pagination', interactionTime: 250, noOfResourcesInTable: 2 }],
  ]);
  // The page index is still 1 after the click on 2, because the test passes it as a fixed prop.
  expect(JSON.parse(interaction.mock.lastCall?.[0].interactionMetadata ?? '')).toEqual({
    filterData: { filterText: 'pump' },
    paginationData: { currentPageIndex: 1, totalPageCount: 3 },
  });
});
