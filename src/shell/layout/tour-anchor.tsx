import { clsx } from 'clsx';
import type { ComponentProps } from 'react';
import { Hotspot } from '#src/widgets/kit-facade';
import styles from './main-layout.module.css';

/** A place on the frame's colour that the tour can point at. */
export function TourAnchor(props: Pick<ComponentProps<typeof Hotspot>, 'hotspotId' | 'direction'>) {
  return <Hotspot direction="bottom" {...props} className={clsx('hotspot', styles.anchor)} />;
}
