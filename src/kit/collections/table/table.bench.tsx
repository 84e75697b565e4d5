/*
 * Measures the table against a plain HTML table with the same rows and cell contents. Each is
 * mounted, sorted by speed and removed before the next begins, so the two never share the page.
 * The limits are on the ratios, which depend less on the speed of the machine than the times do.
 */
import type { ReactNode } from 'react';
import { type Figure, measureChange, mountMeasured } from '#src/shared/benchmark';
import { useCollection } from '../collection-functions/use-collection';
import { type Machine, machineColumns, makeMachines } from '../fixture-machines';
import { Table } from './table';

const machines = makeMachines(1000);
/**
 * The second half repeats only header and cell, so those columns carry no sorting field that would
 * clash with the first half.
 */
const columns = [...machineColumns, ...machineColumns.map(({ header, cell }) => ({ header, cell }))];
/**
 * Sorted beforehand, so the plain figure covers the rendering alone, while the click on the kit's
 * table also pays for the sorting.
 */
const bySpeed = machines.toSorted((a, b) => a.speed - b.speed);

function PlainTable({ items }: { items: readonly Machine[] }) {
  const cellsOf = (Cell: 'th' | 'td', getContent: (column: (typeof columns)[number]) => ReactNode) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: the columns never change.
    columns.map((column, index) => <Cell key={index}>{getContent(column)}</Cell>);
  return (
    <table style={{ inlineSize: '100%' }}>
      <thead>
        <tr>{cellsOf('th', ({ header }) => header)}</tr>
      </thead>
      <tbody>
        {items.map((item) => (
          <tr key={item.id}>{cellsOf('td', ({ cell }) => cell(item))}</tr>
        ))}
      </tbody>
    </table>
  );
}

function KitTable({ items: allItems }: { items: readonly Machine[] }) {
  const { items, collectionProps } = useCollection(allItems, { sorting: {} });
  return <Table {...collectionProps} items={items} columnDefinitions={columns} trackBy="id" wrapLines />;
}

export default function measureTable(): Figure[] {
  const plain = mountMeasured(<PlainTable items={machines} />);
  const plainSort = plain.render(<PlainTable items={bySpeed} />);
  plain.unmount();

  const kit = mountMeasured(<KitTable items={machines} />);
  const sortBySpeed = kit.container.querySelector<HTMLElement>('[data-focus-id="sorting-control-speed"]');
  const kitSort = measureChange(() => sortBySpeed?.click());
  // Builds new objects for the same records, so the table cannot rely on object identity and has
  // to match rows by id.
  const polled = makeMachines(machines.length);
  const poll = kit.render(<KitTable items={polled} />);
  kit.unmount();

  // With a limit of 3, a plain table that takes 40 leaves the kit's table 120.
  return [
    { name: 'show 1,000 rows of 6 columns as plain HTML', value: plain.time },
    { name: 'show them in the table', value: kit.time },
    { name: 'that is', value: kit.time / plain.time, unit: 'times', limit: 3 },
    { name: 'sort the plain rows', value: plainSort },
    { name: 'sort the table', value: kitSort },
    { name: 'which is', value: kitSort / plainSort, unit: 'times', limit: 3 },
    { name: 'take a poll with the same records', value: poll },
  ];
}
