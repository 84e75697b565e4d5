import { clsx } from 'clsx';
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  addOverlay,
  type OverlayParameters,
  removeOverlay,
  setOverlayParameters,
  useCurrentOverlay,
} from '#src/context/use-current-overlay';
import { getOpener } from '#src/kit/core/focus/opener';
import { Portal } from '#src/kit/core/overlay/portal';
import { ignoreSecondTap } from '#src/platform/ignore-second-tap';
import { useFocusReturn } from '../use-focus-return';
import styles from './overlay-portal.module.css';

interface OverlayPortalProps {
  params?: OverlayParameters;
  /** Called by every click that reaches the layer, those in its content included, while it is on top. */
  onClickOutside?: () => void;
  children: ReactNode;
}

/** Later layers have higher numbers. */
let lastId = 0;

/** A layer over the whole window. Of several, the one opened last has all the input. */
export function OverlayPortal({ params, onClickOutside, children }: OverlayPortalProps) {
  const currentOverlay = useCurrentOverlay();
  const [id] = useState(() => ++lastId);
  const hideUI = params?.hideUI ?? false;

  useLayoutEffect(() => {
    addOverlay(id);
    ignoreSecondTap();
    return () => {
      removeOverlay(id);
      ignoreSecondTap();
    };
  }, [id]);
  useLayoutEffect(() => setOverlayParameters(id, { hideUI }), [id, hideUI]);

  useFocusReturn(true, useRef(getOpener()));

  const isCovered = currentOverlay !== undefined && currentOverlay.id > id;
  return (
    <Portal>
      {/* biome-ignore lint/a11y: whoever closes on such a click offers a button too. */}
      <div
        className={clsx(styles.layer, onClickOutside && styles.closing)}
        // It lives on while it is hidden: the layer above may have been opened from a field in it.
        hidden={isCovered && currentOverlay.hideUI}
        inert={isCovered}
        onClick={isCovered ? undefined : onClickOutside}
      >
        <div className={styles.content}>{children}</div>
      </div>
    </Portal>
  );
}

/** The veil between a layer's content and the page. */
export function Backdrop({ className }: { className?: string }) {
  return <div className={clsx(styles.backdrop, className)} />;
}
