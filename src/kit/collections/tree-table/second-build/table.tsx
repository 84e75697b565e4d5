import { useRef } from 'react';
import { useFunnelSubStep } from '#src/kit/core/funnel/use-funnel-sub-step';
import { BuildBoundary } from '#src/kit/core/registration/build-boundary';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { TableCore, type TableCoreProps } from '../../table/table-core';
import type { SharedTableProps } from '../../table/table-props';
import { secondBuild } from './build';

interface TableProps<Item> extends SharedTableProps<Item> {
  /** Those that have a row so far, where a long list arrives in parts. */
  shownItems?: readonly Item[];
  /** For items that are changed in place: anything that differs after a change. */
  getRevision?(item: Item): unknown;
}

/** The second build's table: the shared one with plain rows, and nothing around it. */
export function Table<Item>(props: TableProps<Item>) {
  return (
    <BuildBoundary build={secondBuild}>
      <RegisteredTable {...props} />
    </BuildBoundary>
  );
}
setDisplayName(Table, 'Table');

/** The table as a part of the task around it, if there is one. */
function TableWithFunnelSubStep<Item>(props: TableCoreProps<Item>) {
  const { funnelSubStepProps } = useFunnelSubStep();
  return <TableCore {...props} __funnelSubStepProps={funnelSubStepProps} />;
}

function RegisteredTable<Item>({
  items = [],
  shownItems = items,
  firstIndex = 1,
  getRevision,
  ...props
}: TableProps<Item>) {
  const registration = useComponentRegistration('Table');
  const table = useRef<HTMLTableElement>(null);
  const rows = shownItems.map((item) => ({ type: 'data', item, revision: getRevision?.(item) }) as const);
  return (
    <TableWithFunnelSubStep
      {...props}
      {...registration}
      items={items}
      rows={rows}
      firstIndex={firstIndex}
      tableRef={table}
    />
  );
}
