/*
 * Shows the badge in four plain colours and five severities, each labelled with the name of its
 * colour.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Badge, type BadgeProps } from './badge';

/**
 * Returns a function, as a state expects. Each colour is also the React key, so a list must not
 * repeat one.
 */
function show(colors: ReadonlyArray<NonNullable<BadgeProps['color']>>) {
  return () => (
    <div style={{ display: 'flex', flexWrap: 'wrap', gap: 8 }}>
      {colors.map((color) => (
        <Badge key={color} color={color}>
          {color}
        </Badge>
      ))}
    </div>
  );
}

const entry: GalleryEntry = {
  family: 'Status',
  title: 'Badge',
  states: {
    Colours: show(['grey', 'green', 'blue', 'red']),
    Severities: show([
      'severity-critical',
      'severity-high',
      'severity-medium',
      'severity-low',
      'severity-neutral',
    ]),
  },
};

export default entry;
