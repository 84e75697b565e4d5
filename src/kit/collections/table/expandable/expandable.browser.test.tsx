/*
 * Checks nested rows in a real browser: their order, their ARIA place and the loaders after
 * incomplete lists. `Nested` joins `useCollection` to the table, so folding runs through the
 * collection's own state.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { useCollection } from '../../collection-functions/use-collection';
import { type Machine, machineColumns, machineLabels, makeMachines } from '../../fixture-machines';
import { button, readColumn } from '../fixture-table';
import { Table } from '../table';
import type { TableProps } from '../table-props';

/**
 * Pump 1 holds Fan 2 and Motor 3, and Motor 3 holds Gearbox 4; m1 has no entry and becomes the
 * only top-level row.
 */
const parents: Partial<Record<string, string>> = { m2: 'm1', m3: 'm1', m4: 'm3' };

function Nested(props: Partial<TableProps<Machine>>) {
  const { items, collectionProps } = useCollection(makeMachines(4), {
    expandableRows: { getId: ({ id }) => id, getParentId: ({ id }) => parents[id] ?? null },
  });
  return (
    <Table
      {...collectionProps}
      items={items}
      columnDefinitions={machineColumns}
      ariaLabels={machineLabels}
      {...props}
    />
  );
}

test('unfolds level by level, and forgets what was open below a folded row', async () => {
  await render(<Nested />);
  await button('Unfold Pump 1').click();
  await button('Unfold Motor 3').click();
  const row = page
    .getByRole('treegrid')
    .getByRole('row', { name: /Motor 3/ })
    .element();
  // Motor 3 is one level below Pump 1 and the second of its two children.
  expect([row.ariaLevel, row.ariaPosInSet, row.ariaSetSize]).toEqual(['2', '2', '2']);
  expect(readColumn(0)).toEqual(['Pump 1', 'Fan 2', 'Motor 3', 'Gearbox 4']);

  await button('Fold Pump 1').click();
  await button('Unfold Pump 1').click();
  // Gearbox 4 is absent because folding Pump 1 also folded Motor 3 within it.
  expect(readColumn(0)).toEqual(['Pump 1', 'Fan 2', 'Motor 3']);
});

test('ends each incomplete list with a loader, the innermost first', async () => {
  await render(
    <Nested
      getLoadingStatus={() => 'pending'}
      renderLoaderPending={({ item }) => `More of ${item?.name ?? 'all'}`}
    />,
  );
  await button('Unfold Pump 1').click();
  await button('Unfold Motor 3').click();
  // The slice skips Pump 1, Fan 2 and Motor 3. The top level's loader gets a null item, hence
  // "all".
  expect(readColumn(0).slice(3)).toEqual(['Gearbox 4', 'More of Motor 3', 'More of Pump 1', 'More of all']);
});
