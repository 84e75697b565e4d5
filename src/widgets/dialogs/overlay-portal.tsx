import { clsx } from 'clsx';
import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { useAppContext } from '../../context/app-context';
import type { OverlayParameters } from '../../context/use-overlay-stack';
import { focusElement } from '../../platform/focus-element';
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
  const { overlayManager } = useAppContext();
  const { addOverlay, removeOverlay, setOverlayParameters, currentOverlay } = overlayManager;
  const [id] = useState(() => ++lastId);
  const hideUI = params?.hideUI ?? false;

  useLayoutEffect(() => {
    addOverlay(id);
    return () => removeOverlay(id);
  }, [id, addOverlay, removeOverlay]);
  useLayoutEffect(() => setOverlayParameters(id, { hideUI }), [id, hideUI, setOverlayParameters]);

  useFormerFocus();

  const isCovered = currentOverlay !== undefined && currentOverlay.id > id;
  return createPortal(
    // biome-ignore lint/a11y/noStaticElementInteractions: whoever closes on such a click offers a button too.
    // biome-ignore lint/a11y/useKeyWithClickEvents: see above.
    <div
      className={clsx(styles.layer, onClickOutside && styles.closing)}
      // It lives on while it is hidden: the layer above may have been opened from a field in it.
      hidden={isCovered && currentOverlay.hideUI}
      inert={isCovered}
      onClick={isCovered ? undefined : onClickOutside}
    >
      <div className={styles.content}>{children}</div>
    </div>,
    document.body,
  );
}

/** The veil between a layer's content and the page. */
export function Backdrop({ className }: { className?: string }) {
  return <div className={clsx(styles.backdrop, className)} />;
}

function useFormerFocus() {
  const [focusedBefore] = useState(() => document.activeElement);
  useEffect(() => {
    const giveBack = () => {
      const isFocusLost = document.activeElement === document.body;
      if (isFocusLost && focusedBefore instanceof HTMLElement) focusElement(focusedBefore);
    };
    // What the layer covered takes the focus only after it has gone.
    return () => void setTimeout(giveBack);
  }, [focusedBefore]);
}
