/*
 * Shows the table in its variants and states for the gallery. Plain states come from `show`, which
 * lays a few props over the shared `base`; states that need data that changes are small components
 * with hooks of their own. `WithTools` and `Nested` let `useCollection` work out the items, while
 * `Editable` and `WithDialogs` keep what the user did in state. `entry` ties a title to each of
 * these and is what the gallery imports.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '#src/kit/display/buttons/button/button';
import { Container } from '#src/kit/display/panels/container/container';
import { Header } from '#src/kit/display/panels/header/header';
import { Modal } from '#src/kit/display/panels/modal/modal';
import { useCollection } from '../collection-functions/use-collection';
import { editableMachineColumns } from '../fixture-editing';
import { machineTools, manyMachines } from '../fixture-machine-tools';
import { type Machine, machineColumns, machineLabels } from '../fixture-machines';
import { Table } from './table';
import type { TableProps } from './table-props';

/**
 * Spread first wherever it is used, so that what comes after it replaces these defaults. Four
 * machines keep the plain states short.
 */
const base = {
  columnDefinitions: machineColumns,
  items: manyMachines.slice(0, 4),
  ariaLabels: machineLabels,
  trackBy: 'id',
};
/** Where the page is narrow each table is a region, and regions are told apart by their names. */
const named = (tableLabel: string) => ({ ariaLabels: { ...machineLabels, tableLabel } });
/**
 * Repeats the columns three times to make the table wider than its box. The round is added to the
 * id, so `speed` becomes `speed0`, `speed1` and `speed2`: ids have to differ, as widths are kept
 * by id. The numeric width is what resizing needs.
 */
const wideColumns = [0, 1, 2].flatMap((round) =>
  machineColumns.map((column) => ({
    ...column,
    id: `${column.id}${round}`,
    isRowHeader: false,
    width: 180,
    sortingField: undefined,
  })),
);

/**
 * The caller's props can change the look but not the data: `items` and `selectionType` come after
 * them in the spread.
 */
function WithTools(props: Partial<TableProps<Machine>>) {
  // What isn't named here, such as the props of the filter and the pagination, is gathered in
  // `tools` for `machineTools` to turn into props of the table.
  const { items, collectionProps, ...tools } = useCollection(manyMachines, {
    filtering: { noMatch: 'No machine matches.' },
    sorting: {},
    pagination: { pageSize: 5 },
    selection: { trackBy: 'id', defaultSelectedItems: manyMachines.slice(1, 3) },
  });
  return (
    <Table
      {...base}
      {...collectionProps}
      {...machineTools(tools)}
      {...props}
      items={items}
      selectionType="multi"
    />
  );
}

/**
 * Holds its own copy of the list, so that an edit shows in the table and is gone when the state is
 * opened anew.
 */
function Editable({ label = 'Editable machines' }) {
  const [items, setItems] = useState(base.items);
  // An edit replaces the one item whose id matches and passes the others on as the same objects.
  // The column's id serves as the name of the property to write, so an editable column must have
  // the id of the property it shows: a new value for the column `name` goes to `item.name`.
  return (
    <Table
      {...base}
      {...named(label)}
      items={items}
      columnDefinitions={editableMachineColumns}
      submitEdit={({ id }, column, value) =>
        setItems(items.map((item) => (item.id === id ? { ...item, [`${column.id}`]: value } : item)))
      }
    />
  );
}

function Nested() {
  // Child to parent: `m1` holds `m2` and `m4`, and `m2` holds `m3`. The fifth machine isn't listed
  // and stands alone at the top.
  const parents: Partial<Record<string, string>> = { m2: 'm1', m3: 'm2', m4: 'm1' };
  const { items, collectionProps } = useCollection(manyMachines.slice(0, 5), {
    expandableRows: {
      // Has to give the same kind of id that `parents` uses, or no child finds its parent.
      getId: ({ id }) => id,
      // `null` marks a row of the top level.
      getParentId: ({ id }) => parents[id] ?? null,
      defaultExpandedItems: manyMachines.slice(0, 2),
    },
  });
  // Reports more to load under `m1` alone, which is where the "Show more" button belongs. The
  // status may be asked for without an item, hence the `?.`, and then it is finished.
  return (
    <Table
      {...base}
      {...named('Machines and their parts')}
      {...collectionProps}
      items={items}
      getLoadingStatus={(item) => (item?.id === 'm1' ? 'pending' : 'finished')}
      renderLoaderPending={() => <Button variant="inline-link">Show more</Button>}
    />
  );
}

/**
 * The open state lives in the button, one for each row, so opening a dialog doesn't draw the table
 * anew.
 */
function StopButton({ name }: Machine) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button variant="inline-link" onClick={() => setOpen(true)}>
        Stop
      </Button>
      <Modal
        visible={isOpen}
        header={`Stop ${name}?`}
        closeAriaLabel="Close"
        onDismiss={() => setOpen(false)}
      >
        Its sensors go on measuring.
      </Modal>
    </>
  );
}

/**
 * The footer names the machine whose row was clicked last, which makes it visible whether a click
 * inside a dialog is wrongly taken for one on the row.
 */
function WithDialogs() {
  const [clicked, setClicked] = useState('none');
  return (
    <Table
      {...base}
      {...named('Machines to stop')}
      columnDefinitions={[
        ...machineColumns,
        { id: 'stop', header: 'Action', cell: (machine) => <StopButton {...machine} /> },
      ]}
      onRowClick={({ detail }) => setClicked(detail.item.name)}
      footer={`Last clicked: ${clicked}`}
    />
  );
}

/**
 * Returns a component and not an element, as a state in `entry` is a function. The props come
 * after `base`, so `items: []` in the empty state really empties the table.
 */
const show = (props: Partial<TableProps<Machine>>) => () => <Table {...base} {...props} />;

/**
 * Some states, such as `Nested`, are components that use hooks, so a state must be rendered or
 * called during a render, never from ordinary code.
 */
const entry: GalleryEntry = {
  family: 'Collections',
  title: 'Table',
  states: {
    'With its tools': () => <WithTools />,
    'Striped and compact': show({
      ...named('Machines in stripes'),
      stripedRows: true,
      contentDensity: 'compact',
      selectionType: 'single',
      footer: 'Four of sixty',
    }),
    Borderless: show({
      ...named('Machines without a border'),
      variant: 'borderless',
      header: <Header>Machines</Header>,
    }),
    'Embedded in a container': () => (
      <Container header={<Header>Hall</Header>}>
        <Table {...base} {...named('Machines of the hall')} variant="embedded" />
      </Container>
    ),
    'Full page': show({
      ...named('Machines of the page'),
      variant: 'full-page',
      header: <Header variant="kelvraui-h1-sticky">Machines</Header>,
    }),
    'Full page with pages': () => (
      <WithTools
        {...named('Machines of all pages')}
        variant="full-page"
        footer="Measured every ten minutes"
      />
    ),
    'Stacked on another': () => (
      <>
        <Table {...base} {...named('Running machines')} variant="stacked" header={<Header>Running</Header>} />
        <Table
          {...base}
          {...named('Standing machines')}
          variant="stacked"
          header={<Header>Standing</Header>}
        />
      </>
    ),
    Loading: show({ ...named('Machines to come'), loading: true, loadingText: 'Loading machines' }),
    Empty: show({ ...named('No machines'), items: [], empty: 'No machines yet', header: 'Machines' }),
    Editable: () => <Editable />,
    'Editable in a form of the page': () => (
      <form>
        <Editable label="Machines in a form" />
      </form>
    ),
    'With a dialog in each row': WithDialogs,
    'Expandable rows': Nested,
    'Sticky and resizable': () => (
      <div style={{ blockSize: 280, overflowY: 'auto' }}>
        <Table
          {...base}
          {...named('Machines in many columns')}
          items={manyMachines.slice(0, 12)}
          columnDefinitions={wideColumns}
          header="Machines"
          stickyHeader
          stickyColumns={{ first: 1, last: 1 }}
          resizableColumns
        />
      </div>
    ),
  },
};

export default entry;
