import { clsx } from 'clsx';
import { type MouseEvent, type ReactNode, useContext, useEffect } from 'react';
import type { PopoverPosition } from '#src/kit/core/popover/placement';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { HotspotContext } from './hotspot-context';
import styles from './tour.module.css';

export interface HotspotProps extends RootProps {
  hotspotId: string;
  /** What it stands beside. Without that it stands in the line of text. */
  children?: ReactNode;
  side?: 'left' | 'right';
  /** Where its annotation opens, if there is room. */
  direction?: PopoverPosition;
}

/** A place in the page that a tutorial's step can point at. */
export function Hotspot({ hotspotId, children, side = 'right', direction = 'top', ...props }: HotspotProps) {
  const { __internalRootRef } = useComponentRegistration('Hotspot', { props: { direction, side } });
  const { getContentForId, registerHotspot, unregisterHotspot } = useContext(HotspotContext);
  useEffect(() => {
    registerHotspot(hotspotId);
    return () => unregisterHotspot(hotspotId);
  }, [hotspotId, registerHotspot, unregisterHotspot]);

  const root = { ...pickRootProps(props), ref: __internalRootRef };
  const marker = {
    children: getContentForId(hotspotId, direction),
    // A click on the tour is none on the menu or row that it points at.
    onClick: (event: MouseEvent) => event.stopPropagation(),
  };

  if (!children) return <span {...root} {...marker} className={clsx(props.className, styles.inline)} />;
  return (
    <div {...root} className={clsx(props.className, styles.root, side === 'left' && styles.reversed)}>
      <div className={styles.element}>{children}</div>
      <div {...marker} className={styles.marker} />
    </div>
  );
}
setDisplayName(Hotspot, 'Hotspot');
