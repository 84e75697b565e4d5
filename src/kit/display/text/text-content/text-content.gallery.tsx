/*
 * Shows TextContent around plain markup in a single state: headings from h1 to h5, paragraphs, a
 * numbered and an unnumbered list, a link, and bold, small, code and preformatted text. None of
 * these elements carries a class, so the wrapper is all that the sample adds to give them their
 * looks. An element missing here would have its styles go unseen in this entry.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { TextContent } from './text-content';

const entry: GalleryEntry = {
  family: 'Basics',
  title: 'Text content',
  states: showInRoom(440, {
    'A text with its headings': () => (
      <TextContent>
        <h1>Mounting a sensor</h1>
        <p>
          A sensor measures best on <b>bare metal</b>, as near to the bearing as it can sit.{' '}
          <a href="#/mounting">How to choose the place</a>
        </p>
        <h2>Before you begin</h2>
        <ol>
          <li>Stop the machine and lock it.</li>
          <li>Clean the surface of paint and grease.</li>
        </ol>
        <h3>What you need</h3>
        <ul>
          <li>The sensor and its adapter</li>
          <li>
            Epoxy glue <small>(or an M6 thread)</small>
          </li>
        </ul>
        <h4>After mounting</h4>
        <p>
          The name on the sensor begins with <code>SN-</code>. Give it to the position:
        </p>
        <pre>SN-0042-7F31 Feed pump, drive end</pre>
        <h5>In wet places</h5>
        <p>Seal the edge of the adapter.</p>
      </TextContent>
    ),
  }),
};

export default entry;
