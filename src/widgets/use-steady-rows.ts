import { useEffect, useState } from 'react';

const lookAgainInterval = 100;

// Firefox never takes `:active` from a link that was dragged a little: until the next press it tells nothing.
let isDragged = false;
globalThis.window?.addEventListener('dragstart', () => (isDragged = true), true);
globalThis.window?.addEventListener('pointerdown', () => (isDragged = false), true);

function isFound(selector: string): boolean {
  return document.querySelector(isDragged ? `:is(${selector}):not(:active)` : selector) !== null;
}

/**
 * The records that a list shows. News of them waits for as long as the selector `inUse` finds an element, so that no
 * row moves or goes under a finger.
 */
export function useSteadyRows<Rows>(rows: Rows, inUse = ':is(li, tr, button):active'): Rows {
  const [shown, setShown] = useState(rows);
  const isHeld = shown !== rows && isFound(inUse);
  if (shown !== rows && !isHeld) setShown(rows);

  useEffect(() => {
    if (!isHeld) return;
    const timer = window.setInterval(() => {
      if (!isFound(inUse)) setShown(rows);
    }, lookAgainInterval);
    return () => window.clearInterval(timer);
  }, [isHeld, rows, inUse]);
  return isHeld ? shown : rows;
}
