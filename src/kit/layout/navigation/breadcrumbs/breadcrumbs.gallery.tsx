/*
 * Shows the breadcrumb group in the gallery at three widths, so that the same path appears whole,
 * partly collapsed and cut down to its ends. Paths of two entries and of one stand beside it.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { BreadcrumbGroup } from './breadcrumb-group';

const path = [
  'North works',
  'Boiler house and cooling water station',
  'Pumps',
  'Feed pump 2',
  'Bearing at the drive end',
].map((text) => ({ text, href: `#${text}` }));

/**
 * Each key of paths serves twice, as the name of the state and as the label of its group.
 */
const showPaths = (width: number, paths: Record<string, typeof path>) =>
  showInRoom(
    width,
    Object.fromEntries(
      Object.entries(paths).map(([name, items]) => [
        name,
        () => <BreadcrumbGroup ariaLabel={name} expandAriaLabel="Show all places" items={items} />,
      ]),
    ),
  );

const entry: GalleryEntry = {
  family: 'Navigation',
  title: 'Breadcrumb group',
  states: {
    ...showPaths(900, { 'With room for all': path }),
    ...showPaths(480, { 'With room for some': path }),
    ...showPaths(200, {
      'With room for two': path,
      'Two entries': path.slice(1, 3),
      'The first page': path.slice(0, 1),
    }),
  },
};

export default entry;
