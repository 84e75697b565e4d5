/*
 * Shows two states of the help panel in the gallery, each within a container whose own content
 * paddings are turned off. The first fills header, body and footer, with a plain heading, a list
 * and links to show how the panel dresses markup; the second has only the loading text.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { Link } from '../../text/link/link';
import { Container } from '../container/container';
import { HelpPanel } from './help-panel';

const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Help panel',
  states: showInRoom(290, {
    'With a footer': () => (
      <Container disableContentPaddings>
        <HelpPanel
          header={<h2>Thresholds of vibration and temperature</h2>}
          footer={
            <Link href="#/help" external externalIconAriaLabel="opens a new tab">
              All about thresholds
            </Link>
          }
        >
          <p>A machine raises a warning when it vibrates more than its class allows.</p>
          <h3>Which class is right?</h3>
          <ul>
            <li>Class I for motors of up to 15 kW</li>
            <li>
              Class II for medium-sized machines, see <Link href="#/classes">all classes</Link>
            </li>
          </ul>
        </HelpPanel>
      </Container>
    ),
    // Without header, children or footer, this state depends on nothing but the two loading props.
    Loading: () => (
      <Container disableContentPaddings>
        <HelpPanel loading loadingText="Loading the help" />
      </Container>
    ),
  }),
};

export default entry;
