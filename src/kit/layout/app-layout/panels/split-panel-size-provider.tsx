/*
 * Clamps the wanted size of a split panel to the room it has, and publishes the result with the
 * layout's other values through `SplitPanelContext`. The limits are widths at the side and heights
 * at the bottom, where the upper one has to be measured. The clamped size also goes up through
 * `reportSize`, and a resize from below is clamped before it reaches `onResize`.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { clampSize, getRelativeSize } from '../resizing/size-range';
import { SplitPanelContext, type SplitPanelContextValue } from './split-panel-context';
import { SPLIT_PANEL_MIN_HEIGHT, SPLIT_PANEL_MIN_WIDTH } from './split-panel-sizes';

interface SplitPanelSizeProviderProps extends Omit<SplitPanelContextValue, 'relativeSize'> {
  maxWidth: number;
  getMaxHeight(): number;
  /** Is told the size that the panel really has. */
  reportSize(size: number): void;
  children: ReactNode;
}

/** Keeps the split panel within its limits, and tells it of the layout. */
export function SplitPanelSizeProvider({
  size: wantedSize,
  maxWidth,
  getMaxHeight,
  reportSize,
  onResize,
  children,
  ...context
}: SplitPanelSizeProviderProps) {
  const isAtSide = context.position === 'side';
  // Until the first measurement the wanted size is its own limit, so a size above the minimum
  // isn't cut.
  const [maxHeight, setMaxHeight] = useState(wantedSize);
  // Another size or position may have changed the room.
  useEffect(() => {
    const measure = () => setMaxHeight(getMaxHeight());
    const frame = requestAnimationFrame(measure);
    window.addEventListener('resize', measure);
    return () => {
      cancelAnimationFrame(frame);
      window.removeEventListener('resize', measure);
    };
  }, [wantedSize, isAtSide, getMaxHeight]);

  const min = isAtSide ? SPLIT_PANEL_MIN_WIDTH : SPLIT_PANEL_MIN_HEIGHT;
  const max = isAtSide ? maxWidth : maxHeight;
  const size = clampSize(min, wantedSize, max);
  useEffect(() => {
    reportSize(size);
  }, [size, reportSize]);

  function resize(requested: number) {
    // Measured again, as `maxHeight` may be older than this request. A closed panel, or room below
    // the minimum, drops the request.
    const limit = isAtSide ? maxWidth : getMaxHeight();
    if (context.isOpen && limit >= min) onResize(clampSize(min, requested, limit));
  }

  // Takes the wanted size, not the clamped one: 520 between 160 and 400 gives 150.
  const relativeSize = getRelativeSize(min, wantedSize, max);
  return (
    <SplitPanelContext value={{ ...context, size, relativeSize, onResize: resize }}>
      {children}
    </SplitPanelContext>
  );
}
