/*
 * Lists the header's looks for the gallery: the three levels with the same parts, then single
 * features. A shared frame limits the width, so that the long heading has to share its line with
 * the counter and the actions.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '../../buttons/button/button';
import { Link } from '../../text/link/link';
import { Header, type HeaderProps } from './header';

/**
 * Returns a function for the gallery to render, not an element.
 */
function showHeader(props: HeaderProps) {
  return () => (
    <div style={{ inlineSize: 480, maxInlineSize: '100%' }}>
      <Header {...props} />
    </div>
  );
}

const actions = (
  <>
    <Button>Export</Button> <Button variant="primary">Add asset</Button>
  </>
);
const description = 'Machines whose vibration and temperature are watched.';

/**
 * States without a variant show the header's default, "h2".
 */
const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Header',
  states: {
    'Level 1': showHeader({ variant: 'h1', children: 'Assets', counter: '(24)', description, actions }),
    'Level 2': showHeader({ variant: 'h2', children: 'Assets', counter: '(24)', description, actions }),
    'Level 3': showHeader({ variant: 'h3', children: 'Assets', counter: '(24)', description, actions }),
    'Heading only': showHeader({ children: 'Measurements' }),
    'With info': showHeader({ children: 'Alarm limits', info: <Link variant="info">Info</Link> }),
    'Long heading': showHeader({
      children: 'Cooling water pump of the second rolling mill, drive end',
      counter: '(3)',
      actions,
    }),
  },
};

export default entry;
