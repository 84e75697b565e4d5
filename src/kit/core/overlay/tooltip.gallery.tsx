/*
 * Describes the tooltip for the gallery: one state shows a target for each of the four positions,
 * the other a long sentence below its target.
 */
import { useRef } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Tooltip } from './tooltip';

const positions = ['top', 'right', 'bottom', 'left'] as const;

export default {
  family: 'Overlays',
  title: 'Tooltip',
  opened: ['Positions', 'Long text'],
  states: {
    Positions: () => positions.map((position) => <Target key={position} position={position} />),
    'Long text': () => (
      <Target position="bottom" value="Sensor 4 on the drive end has not reported since noon." />
    ),
  },
} satisfies GalleryEntry;

/**
 * Without a value the tooltip shows its position's name, so each one in the first state says which
 * side it was given.
 */
function Target({ position, value = position }: { position: (typeof positions)[number]; value?: string }) {
  const target = useRef<HTMLSpanElement>(null);
  return (
    <div style={{ padding: '60px 120px' }}>
      <span ref={target}>Target</span>
      <Tooltip trackRef={target} position={position} value={value} />
    </div>
  );
}
