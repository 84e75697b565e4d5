/*
 * Shows the drawer in two gallery states, filled and loading. Each is a function that builds its
 * own tree, with the drawer inside a container without content paddings.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { KeyValuePairs } from '../../text/key-value-pairs/key-value-pairs';
import { Container } from '../container/container';
import { Drawer } from './drawer';

const values = [
  { label: 'Velocity (RMS)', value: '2.8 mm/s' },
  { label: 'Temperature', value: '48 °C' },
];

const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Drawer',
  states: showInRoom(290, {
    'With a header': () => (
      <Container disableContentPaddings>
        <Drawer header={<h2>Last measurement</h2>}>
          <KeyValuePairs items={values} />
        </Drawer>
      </Container>
    ),
    // Neither header nor children are given, as a loading drawer would not render them.
    Loading: () => (
      <Container disableContentPaddings>
        <Drawer loading i18nStrings={{ loadingText: 'Loading the measurement' }} />
      </Container>
    ),
  }),
};

export default entry;
