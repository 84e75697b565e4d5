/*
 * Shows key-value pairs in the gallery with one column, with several, in groups and in a narrow
 * space. All states draw on the same five pairs, which the groups cut into slices.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { StatusIndicator } from '../../status/status-indicator/status-indicator';
import { Link } from '../link/link';
import { type KeyValuePairDefinition, KeyValuePairs, type KeyValuePairsProps } from './key-value-pairs';

const info = (
  <Link variant="info" href="#/help">
    Info
  </Link>
);
const pairs: KeyValuePairDefinition[] = [
  { label: 'State', value: <StatusIndicator>Healthy</StatusIndicator> },
  { label: 'ISO class', info, value: 'Class II, medium-sized machines' },
  { label: 'Sensor', value: <Link href="#/sensor">SN-0042-7F31</Link> },
  { label: 'Last measurement', value: 'Eight minutes ago' },
  { label: 'Hierarchy of the site in which the machine stands', value: 'North works / Boiler house' },
];
/**
 * The slices hold two, two and one of the pairs, so a change in their number or order moves them
 * between groups. The last group has no title and renders no heading.
 */
const groups: KeyValuePairsProps['items'] = [
  { type: 'group', title: 'Motor', items: pairs.slice(0, 2) },
  { type: 'group', title: 'Sensor', items: pairs.slice(2, 4) },
  { type: 'group', items: pairs.slice(4) },
];

/**
 * Four columns of at least 150 pixels need 600, so the state with 340 pixels has to show fewer.
 */
const entry: GalleryEntry = {
  family: 'Basics',
  title: 'Key-value pairs',
  states: showInRoom(800, {
    'One column': () => <KeyValuePairs items={pairs} ariaLabel="Feed pump" />,
    'Four columns': () => <KeyValuePairs items={pairs} columns={4} />,
    'In groups': () => <KeyValuePairs items={groups} columns={3} />,
    'In little room': () => (
      <div style={{ inlineSize: 340, maxInlineSize: '100%' }}>
        <KeyValuePairs items={pairs} columns={4} />
      </div>
    ),
  }),
};

export default entry;
