/*
 * Shows the anchor navigation with a given address, where the mark is fixed, and beside real
 * sections, where it follows the window's scroll position. Both states share the anchors and the
 * function that puts a heading above the navigation and labels it by the heading's id.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { Badge } from '#src/kit/display/status/badge/badge';
import type { Anchor } from './anchor';
import { AnchorNavigation, type AnchorNavigationProps } from './anchor-navigation';

/**
 * The second state cuts the "#" off these addresses to get its sections' ids, so the addresses
 * must be unique.
 */
const anchors: Anchor[] = [
  { text: 'Mounting', href: '#mounting', level: 1 },
  { text: 'Where a sensor sits best', href: '#place', level: 2 },
  { text: 'Glue and screws', href: '#glue', level: 2, info: <Badge color="blue">New</Badge> },
  { text: 'Pairing', href: '#pairing', level: 1 },
];

/**
 * Each use needs its own id, or a navigation would be labelled by another state's heading. The
 * result is a function, which the second state calls directly to place the contents in its sticky
 * column.
 */
const showContents = (id: string, title: string, props: Partial<AnchorNavigationProps>) => () => (
  <>
    <h3 id={id} style={{ margin: '0 0 8px', fontSize: 14 }}>
      {title}
    </h3>
    <AnchorNavigation anchors={anchors} ariaLabelledby={id} {...props} />
  </>
);

const entry: GalleryEntry = {
  family: 'Navigation',
  title: 'Anchor navigation',
  states: {
    ...showInRoom(240, {
      'A given section': showContents('given', 'In this handbook', { activeHref: '#place' }),
    }),
    'Following the page': () => (
      <div style={{ display: 'grid', gridTemplateColumns: '160px 1fr', gap: 24 }}>
        <div>
          <div style={{ position: 'sticky', top: 16 }}>{showContents('following', 'On this page', {})()}</div>
        </div>
        <div style={{ minInlineSize: 0 }}>
          {anchors.map(({ text, href }) => (
            <section key={href} id={href.slice(1)} style={{ blockSize: 320 }}>
              <h4 style={{ margin: 0 }}>{text}</h4>
              <p>Clean the surface first. Grease and dust swallow the high frequencies.</p>
            </section>
          ))}
        </div>
      </div>
    ),
  },
};

export default entry;
