import { useLayoutEffect, useRef, useState } from 'react';
import { isRightToLeft } from '#src/kit/core/dom/logical-geometry';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useContainerWidth, useHeightMeasure } from './use-container-size';

/** Stands for the width of a chart that has not been measured, or is hidden. */
const DEFAULT_WIDTH = 500;
/** What the plot leaves free beside the labels: 12 px before it and 4 px after it. */
const PLOT_MARGINS = 16;

/** Measures the room that a plot with two axes has, and the direction in which it is laid out. */
export function usePlotRoom(fitHeight: boolean | undefined) {
  const containerRef = useRef<HTMLDivElement>(null);
  const [containerWidth, widthRef] = useContainerWidth();
  const [roomHeight, plotRoomRef] = useHeightMeasure(!fitHeight);
  const [labelsWidth, setLabelsWidth] = useState(0);
  const [isRTL, setRTL] = useState(false);
  useLayoutEffect(() => setRTL(isRightToLeft(containerRef.current)), [containerWidth]);

  const maxLabelsWidth = Math.round((containerWidth || DEFAULT_WIDTH) / 2);
  const width = containerWidth
    ? Math.max(0, containerWidth - Math.min(labelsWidth, maxLabelsWidth) - PLOT_MARGINS)
    : DEFAULT_WIDTH;

  return {
    width,
    /** Until it is measured, and while it is hidden, the chart isn't worth much work. */
    isMeasured: containerWidth > 0,
    /** The height of the plot, above its bottom labels. */
    getHeight: (asked: number, bottomLabelsHeight: number) =>
      roomHeight === undefined ? asked : Math.max(0, roomHeight - bottomLabelsHeight),
    isRTL,
    labelsWidth,
    maxLabelsWidth,
    setLabelsWidth,
    containerRef,
    measuredRef: useMergeRefs<HTMLDivElement>(containerRef, widthRef),
    plotRoomRef,
  };
}
