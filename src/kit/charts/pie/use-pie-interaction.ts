/*
 * Turns pointer, key and focus events into three pieces of state: the highlight in the shared
 * series state, the datum that the popover shows, and the datum that is pinned. Hovering shows a
 * segment only while none is pinned; a press or Enter pins one. The returned props connect the
 * plot, the segments and the popover, which share the refs made here.
 */
import { type FocusEvent, type KeyboardEvent, type MouseEvent, useRef, useState } from 'react';
import { belongsToTree, containsNode } from '#src/kit/core/dom/nodes';
import { KeyCodes } from '#src/kit/core/events/keys';
import { circleIndex } from '#src/kit/core/focus/circle-index';
import { useLostPlace } from '../details/use-lost-place';
import { usePopoverClosing } from '../details/use-popover-closing';
import type { SeriesState } from '../frame/use-series-state';
import type { ChartPlotHandle } from '../plot/chart-plot';
import type { DrawnSegment, PieChartDatum } from './pie-geometry';

/**
 * Enter and Space step by 0: they stay on the current segment and pin it. Keys that are not listed
 * give undefined, which must not be mixed up with 0.
 */
const KEY_STEPS: Partial<Record<number, number>> = {
  [KeyCodes.right]: 1,
  [KeyCodes.left]: -1,
  [KeyCodes.enter]: 0,
  [KeyCodes.space]: 0,
};

/** What pointer, keys and focus do to the highlighted segment and to the popover. */
export function usePieInteraction(segments: readonly DrawnSegment[], state: SeriesState<PieChartDatum>) {
  const containerRef = useRef<HTMLDivElement>(null);
  const plotRef = useRef<ChartPlotHandle>(null);
  const popoverRef = useRef<HTMLDivElement>(null);
  const activeElementRef = useRef<SVGGElement>(null);
  // Kept apart from the highlight, which stays when a blur or a dismissal by other means than a
  // press outside closes the popover.
  const [shownDatum, setShownDatum] = useState<PieChartDatum | null>(null);
  const [pinnedDatum, setPinnedDatum] = useState<PieChartDatum | null>(null);
  /** A tap, and a popover that vanishes under the pointer, both bring a pointer-over that nobody meant. */
  const ignoresNextOver = useRef(false);
  const isRefocusing = useRef(false);

  const findDrawn = (wanted: PieChartDatum | null) => segments.find(({ datum }) => datum === wanted);
  const shown = findDrawn(shownDatum);
  const isPinned = pinnedDatum !== null;

  function show(datum: PieChartDatum | null) {
    state.setHighlighted(datum);
    setShownDatum(datum);
  }

  function closeAndUnpin() {
    setShownDatum(null);
    setPinnedDatum(null);
  }

  // Data are found by identity, so new objects with equal contents count as lost too.
  const isLost = [shownDatum, pinnedDatum].some((datum) => datum && !findDrawn(datum));
  useLostPlace(isLost, () => {
    state.setHighlighted(null);
    closeAndUnpin();
  });

  const { afterClosing, closeOnEscape } = usePopoverClosing(
    () => shown !== undefined,
    () => {
      if (shown) ignoresNextOver.current = true;
      show(null);
    },
  );

  function onSegmentOver(datum: PieChartDatum) {
    // The flag swallows one pointer-over at most, and is cleared even if a pinned segment would
    // have blocked it anyway.
    if (!ignoresNextOver.current && !isPinned) show(datum);
    ignoresNextOver.current = false;
  }

  function onSegmentTouch() {
    ignoresNextOver.current = true;
  }

  function onSegmentPress(datum: PieChartDatum, event: MouseEvent) {
    // Keeps the browser from moving the focus. The plot, which hears the press after the segment,
    // also sees from this that it should not count it.
    event.preventDefault();
    const next = datum === pinnedDatum ? null : datum;
    setPinnedDatum(next);
    show(next);
  }

  function onMouseLeave({ relatedTarget }: MouseEvent) {
    // Mouse-out also fires between elements inside the plot, so going to the popover or staying on
    // the active segment must not close anything.
    const stays =
      containsNode(popoverRef.current, relatedTarget) ||
      containsNode(activeElementRef.current, relatedTarget);
    if (!isPinned && !stays) show(null);
  }

  function onKeyDown(event: KeyboardEvent) {
    closeOnEscape(event);
    const step = KEY_STEPS[event.keyCode];
    if (step === undefined) return;
    event.preventDefault();
    // With nothing highlighted, findIndex gives -1, which becomes 0: Right then asks for segment 1
    // and Enter pins segment 0.
    const current = Math.max(
      0,
      segments.findIndex(({ datum }) => datum === state.highlighted),
    );
    const next = segments[circleIndex(current + step, [0, segments.length - 1])]?.datum ?? null;
    if (step === 0) setPinnedDatum(next);
    show(next);
  }

  function onApplicationFocus(_: FocusEvent, source: 'mouse' | 'keyboard') {
    // Focus that comes back after a dismissal must not open the popover again at once.
    if (source === 'mouse' || isPinned || isRefocusing.current) return;
    show((findDrawn(state.highlighted ?? state.legendHighlighted) ?? segments[0])?.datum ?? null);
  }

  function onBlur({ relatedTarget }: FocusEvent) {
    // Without a related target the focus has gone to no other element, and the popover stays.
    if (relatedTarget && !belongsToTree(containerRef.current, relatedTarget)) closeAndUnpin();
  }

  function onDismiss(byPressOutside?: boolean) {
    closeAndUnpin();
    if (byPressOutside) return state.setHighlighted(null);
    afterClosing(() => {
      // Focus events fire during the call to focusApplication, so the flag needs to be up for that
      // call only.
      isRefocusing.current = true;
      plotRef.current?.focusApplication();
      isRefocusing.current = false;
    });
  }

  return {
    shown,
    containerRef,
    plotProps: {
      ref: plotRef,
      activeElementRef,
      onMouseOut: onMouseLeave,
      onKeyDown,
      onApplicationFocus,
      onApplicationBlur: onBlur,
    },
    segmentProps: { activeElementRef, onSegmentOver, onSegmentPress, onSegmentTouch },
    popoverProps: {
      ref: popoverRef,
      plotRef,
      containerRef,
      dismissButton: isPinned,
      onDismiss,
      onMouseLeave,
      onBlur,
    },
  };
}
