import { useEffect, useState } from 'react';

const lookAgainInterval = 100;

/**
 * The records that a list shows. News of them waits for as long as the selector `inUse` finds an element, so that no
 * row moves or goes under a finger.
 */
export function useSteadyRows<Rows>(rows: Rows, inUse = ':is(li, tr, button):active'): Rows {
  const [shown, setShown] = useState(rows);
  const isHeld = shown !== rows && document.querySelector(inUse) !== null;
  if (shown !== rows && !isHeld) setShown(rows);

  useEffect(() => {
    if (!isHeld) return;
    const timer = window.setInterval(() => {
      if (!document.querySelector(inUse)) setShown(rows);
    }, lookAgainInterval);
    return () => window.clearInterval(timer);
  }, [isHeld, rows, inUse]);
  return isHeld ? shown : rows;
}
