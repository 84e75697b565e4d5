/*
 * Lists the states in which the gallery shows Cards, from a plain grid to one with filter, pages
 * and selection. The fixed states lay a few props over a shared base. Those with tools go through
 * useCollection instead, which works out the items to show and the props for the tools from its
 * own state.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { Header } from '#src/kit/display/panels/header/header';
import { Link } from '#src/kit/display/text/link/link';
import { useCollection } from '../collection-functions/use-collection';
import { machineTools, manyMachines } from '../fixture-machine-tools';
import { type Machine, machineLabels } from '../fixture-machines';
import { Cards, type CardsProps } from './cards';

/**
 * Hall and speed take half of the card's width each; the note names no width and gets 100%.
 */
const base: CardsProps<Machine> = {
  items: manyMachines.slice(0, 4),
  trackBy: 'id',
  cardDefinition: {
    header: ({ name }) => <Link href="#machine">{name}</Link>,
    sections: [
      { id: 'hall', header: 'Hall', content: ({ hall }) => hall, width: 50 },
      { id: 'speed', header: 'Speed', content: ({ speed }) => `${speed} rpm`, width: 50 },
      { id: 'note', content: () => 'Measured every ten minutes' },
    ],
  },
  ariaLabels: { ...machineLabels, cardsLabel: 'Machines' },
};

function WithTools({ variant }: Pick<CardsProps<Machine>, 'variant'>) {
  // Here items holds just the current page, at most six machines. What is left beside
  // collectionProps goes to machineTools, which turns it into props for Cards.
  const { items, collectionProps, ...tools } = useCollection(manyMachines, {
    filtering: { noMatch: 'No machine matches.' },
    pagination: { pageSize: 6 },
    selection: { trackBy: 'id', defaultSelectedItems: manyMachines.slice(1, 3) },
  });
  // Later props win, so the items of the page replace the four from base. A missing variant
  // becomes 'container' in Cards.
  return (
    <Cards
      {...base}
      {...collectionProps}
      {...machineTools(tools)}
      variant={variant}
      items={items}
      selectionType="multi"
      entireCardClickable
    />
  );
}

/**
 * Gives a function, not an element, so a state is created only when the gallery calls for it.
 */
const show = (props: Partial<CardsProps<Machine>>) => () => <Cards {...base} {...props} />;

const entry: GalleryEntry = {
  family: 'Collections',
  title: 'Cards',
  states: showInRoom(1000, {
    'With their tools': () => <WithTools />,
    'To choose one of': show({
      selectionType: 'single',
      selectedItems: manyMachines.slice(0, 1),
      isItemDisabled: ({ id }) => id === 'm3',
      header: 'Machines',
    }),
    'Two in a row, without notes': show({
      cardsPerRow: [{ cards: 2 }],
      visibleSections: ['hall', 'speed'],
    }),
    'Full page': show({
      variant: 'full-page',
      header: <Header variant="kelvraui-h1-sticky">Machines</Header>,
    }),
    'Full page with pages': () => <WithTools variant="full-page" />,
    Loading: show({ loading: true, loadingText: 'Loading machines', header: 'Machines' }),
    Empty: show({ items: [], empty: 'No machines yet', header: 'Machines' }),
    'Sticky header': () => (
      // biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls is reached by keys.
      <div style={{ blockSize: 320, overflowY: 'auto' }} tabIndex={0}>
        <Cards
          {...base}
          items={manyMachines.slice(0, 12)}
          selectionType="multi"
          header="Machines"
          stickyHeader
        />
      </div>
    ),
  }),
};

export default entry;
