import { type RefObject, useEffect } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { ChartPlotHandle } from '../plot/chart-plot';

/**
 * Closes a popover when new data has no place for it. Left open, it would keep the pointer out, come back with its
 * place, and take the focus then.
 */
export function useLostPlace(
  isLost: boolean,
  wasPinned: boolean,
  plotRef: RefObject<ChartPlotHandle | null>,
  close: () => void,
) {
  const onLost = useEventCallback(() => {
    close();
    // A pinned popover has had the focus, and took it along.
    if (wasPinned && document.activeElement === document.body) plotRef.current?.focusPlot();
  });
  useEffect(() => {
    if (isLost) onLost();
  });
}
