/*
 * Checks in a browser how `AppTable` sorts, filters, selects, turns pages and asks a loader for
 * more. `Machines` keeps the selection in its own state and writes its size into the header, where
 * a test can read it. The tests set `count` and `listLoader`, and draw the table again to let the
 * list shrink, grow or load.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, signInToFixture } from '#src/context/fixture-program';
import { type Machine, makeMachines } from '#src/kit/collections/fixture-machines';
import { button, readColumn } from '#src/kit/collections/table/fixture-table';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { AppTable } from './app-table';

beforeEach(() => void signInToFixture());

function Machines({ count, listLoader }: { count: number; listLoader?: ListLoader }) {
  const [selected, setSelected] = useState<Machine[]>([]);
  // Compares backwards: ascending order begins with the highest number, and the descending order
  // at the start begins with m1. `numeric` makes m10 higher than m2.
  const byNumber = (a: Machine, b: Machine) => b.id.localeCompare(a.id, 'en', { numeric: true });
  return (
    <AppTable
      items={makeMachines(count)}
      columnDefinitions={[
        {
          id: 'id',
          header: 'Number',
          cell: ({ id }) => id,
          sortingComparator: byNumber,
          isDefaultSort: true,
        },
      ]}
      header={`${selected.length} selected`}
      trackBy="id"
      selectionType="single"
      hasSelection
      ariaLabels={{ itemSelectionLabel: (_, { id }) => id }}
      selectedItems={selected}
      setSelectedItems={setSelected}
      hasPagination
      listLoader={listLoader}
      tableFiltering={{
        filteringFields: ['id'],
        filteringCountTextFunction: (matches) => `${matches} matches`,
      }}
    />
  );
}

/**
 * The first list item is not a page, so the index of a page's button equals its number.
 */
const pageButton = (index: number) => page.getByRole('listitem').nth(index).getByRole('button');

test('starts sorted, filters, and drops a selected item that the filter hides', async () => {
  await render(<Machines count={12} />, { wrapper: FixtureProgram });
  await expect.element(page.getByRole('columnheader', { name: 'Select' })).toBeVisible();
  await page.getByRole('radio', { name: 'Select m2', exact: true }).click();
  await expect.element(page.getByText('1 selected')).toBeVisible();
  await expect
    .element(page.getByRole('columnheader', { name: 'Number' }))
    .toHaveAttribute('aria-sort', 'descending');

  // Matches m1, m10, m11 and m12. The selected m2 is hidden and so leaves the selection, which the
  // header then counts as 0.
  await page.getByRole('searchbox').fill('m1');
  // Turns the order from descending to ascending, which puts m12 first here.
  await button('Number').click();
  await expect.poll(() => readColumn(1)).toEqual(['m12', 'm11', 'm10', 'm1']);
  await expect.element(page.getByText('4 matches').first()).toBeVisible();
  await expect.element(page.getByText('0 selected')).toBeVisible();
});

test('a page that has gone does not come back when the list grows again', async () => {
  const { rerender } = await render(<Machines count={101} />, { wrapper: FixtureProgram });
  // A page holds 50 rows, so m101 stands alone on page 3.
  await pageButton(3).click();
  expect(readColumn(1)).toEqual(['m101']);
  await rerender(<Machines count={100} />);
  await rerender(<Machines count={101} />);
  // Page 3 vanished with the 101st machine, and the choice of it was forgotten: the table shows
  // page 1.
  expect(readColumn(1)[0]).toBe('m1');
});

test('with a loader it fetches more on the last page only, and shows a page that was asked for too early', async () => {
  const loader = {
    fetchMore: vi.fn(),
    canFetchMore: true,
    hasMore: true,
    isLoading: false,
    isHighVolume: true,
  };
  const { rerender } = await render(<Machines count={100} listLoader={loader} />, {
    wrapper: FixtureProgram,
  });
  // Page 1 of 2 is open, and more rows are needed only after the last one.
  expect(loader.fetchMore).not.toHaveBeenCalled();
  await pageButton(2).click();
  await rerender(<Machines count={100} listLoader={{ ...loader, canFetchMore: false, isLoading: true }} />);
  // Asks for page 3 while its rows are still loading. Once there are 120 machines, that page opens
  // with m101 without another click.
  await page.getByRole('listitem').last().getByRole('button').click();
  await rerender(<Machines count={120} listLoader={{ ...loader, canFetchMore: false, hasMore: false }} />);
  expect(readColumn(1)[0]).toBe('m101');
  // All the loaders share this mock, so the one call is from the arrival on page 2. The later ones
  // can't fetch, as their `canFetchMore` is false.
  expect(loader.fetchMore).toHaveBeenCalledOnce();
});
