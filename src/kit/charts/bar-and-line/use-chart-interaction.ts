/*
 * Turns pointer, key and focus events into one highlight and a popover that is closed, open or
 * pinned. Most handlers look up a place in the model and pass it to `moveTo`, which updates the
 * shared series state, the local highlight and the popover together. `moveAndRemember` does the
 * same and also stores the x that Up and Down later start from. While the popover is pinned, and
 * shortly after, a ref makes the pointer and key handlers hold still. The returned props wire all
 * this to the plot and the popover.
 */
import {
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  type RefObject,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { belongsToTree, containsNode } from '#src/kit/core/dom/nodes';
import { KeyCodes } from '#src/kit/core/events/keys';
import { isNearPopover } from '../details/is-near-popover';
import { useLostPlace } from '../details/use-lost-place';
import { usePopoverClosing } from '../details/use-popover-closing';
import { useTaps } from '../details/use-taps';
import type { SeriesState } from '../frame/use-series-state';
import { type ChartPlotHandle, PLOT_KEYS } from '../plot/chart-plot';
import { type ChartXValue, getHalfBand } from '../scales/scales';
import { isSameXValue } from '../scales/x-values';
import {
  findEntry,
  findGroupAt,
  findPointAt,
  type Highlight,
  moveAlongXAxis,
  moveBetweenSeries,
  resolveHighlight,
} from './rules/highlight';
import type { ChartSeries } from './rules/series';
import type { ChartModel } from './use-chart-model';

/** In milliseconds. The press that unpins a popover must not open the next. */
const PAUSE_AFTER_UNPINNING = 25;

/** What pointer, keys and focus do to the highlight and to the popover. */
export function useChartInteraction(
  model: ChartModel,
  state: SeriesState<ChartSeries>,
  containerRef: RefObject<HTMLElement | null>,
) {
  const plotRef = useRef<ChartPlotHandle>(null);
  const popoverRef = useRef<HTMLDivElement>(null);
  const [highlight, setHighlight] = useState<Highlight | null>(null);
  // Resolved anew for each model, so a highlight whose place is gone from new data shows up as
  // marks without an x. `useLostPlace` below relies on that.
  const marks = useMemo(() => resolveHighlight(model, highlight), [model, highlight]);
  const [popoverState, setPopoverState] = useState<'closed' | 'open' | 'pinned'>('closed');
  const isPinned = popoverState === 'pinned';
  const pinPopover = () => setPopoverState('pinned');
  // Presses beside the bars pin nothing that could be closed again.
  const isPaused = usePause(isPinned && highlight !== null);
  const { afterClosing, closeOnEscape } = usePopoverClosing(
    () => popoverState !== 'closed',
    () => setPopoverState('closed'),
  );
  const { onTouchStart, isMoveOfTap, isClickOfTap } = useTaps();
  /** Where Left and Right last led. Up and Down stay near it, also past a series that has no point there. */
  const rememberedX = useRef<ChartXValue>(undefined);

  // Null clears the highlight and closes the popover, even a pinned one. The shared state is told
  // of the series before the early return can end the call.
  function moveTo(next: Highlight | null) {
    state.setHighlighted(next?.series ?? null);
    if (!next) setPopoverState('closed');
    // The same place again doesn't bring back a popover that Escape has closed.
    if (next && highlight && isSameXValue(next.x, highlight.x) && next.series === highlight.series) return;
    setHighlight(next);
    if (next) setPopoverState('open');
  }

  useLostPlace(highlight !== null && marks.x === undefined, () => moveTo(null));

  function moveAndRemember(next: Highlight | null) {
    rememberedX.current = next?.x;
    moveTo(next);
  }

  function findAt({ currentTarget, clientX, clientY }: MouseEvent): Highlight | null {
    const { left, top } = currentTarget.getBoundingClientRect();
    const [x, y] = [clientX - left, clientY - top];
    if (model.isGroupNavigation) return findGroupAt(model, x, y);
    // Horizontal bars swap the axes: a pointer 30 from the left and 80 from the top is looked up
    // at 80 along x and 30 along y.
    return model.horizontalBars ? findPointAt(model, y, x) : findPointAt(model, x, y);
  }

  function onMouseMove(event: MouseEvent) {
    // `isMoveOfTap` has to stay first: it counts the moves, and a check that short-circuits before
    // it would leave a tap unfinished.
    if (isMoveOfTap() || isPaused.current || isNearPopover(popoverRef.current, event)) return;
    moveAndRemember(findAt(event));
  }

  function onMouseOut(event: MouseEvent) {
    if (
      !isPaused.current &&
      !isNearPopover(popoverRef.current, event) &&
      !containsNode(event.currentTarget, event.relatedTarget)
    )
      moveTo(null);
  }

  function onPopoverLeave() {
    if (!isPaused.current) moveTo(null);
  }

  function onClick(event: MouseEvent) {
    if (isClickOfTap()) {
      const tapped = findAt(event);
      moveAndRemember(tapped);
      // Must follow the move, which sets the popover to open; the last state set wins.
      if (tapped) pinPopover();
      return;
    }
    // Hovering has usually opened the popover by now, so the first click of a mouse pins it and
    // the second closes it.
    setPopoverState((current) => (({ closed: 'open', open: 'pinned', pinned: 'closed' }) as const)[current]);
  }

  function onKeyDown(event: KeyboardEvent) {
    // Comes before the key filter and the pause, so that Escape also closes a pinned popover.
    closeOnEscape(event);
    const { keyCode } = event;
    if (!PLOT_KEYS.includes(keyCode)) return;
    event.preventDefault();
    if (isPaused.current) return;

    const series = marks.point?.series ?? state.highlighted;
    if (keyCode === KeyCodes.left || keyCode === KeyCodes.right) {
      moveAndRemember(moveAlongXAxis(model, highlight, series, keyCode === KeyCodes.right ? 1 : -1));
    } else if (keyCode === KeyCodes.up || keyCode === KeyCodes.down) {
      const x = rememberedX.current;
      // The middle of the band: a start of 40 and a half band of 10 give 50. A sum that is NaN
      // falls back to 0.
      const pixel = x === undefined ? 0 : model.xScale.map(x) + getHalfBand(model.xScale) || 0;
      // Plain `moveTo` leaves the remembered x alone, so several steps between series don't drift
      // sideways.
      moveTo(moveBetweenSeries(model, highlight, series, keyCode === KeyCodes.down ? 1 : -1, pixel));
    } else {
      pinPopover();
    }
  }

  function onApplicationFocus(_: FocusEvent, source: 'mouse' | 'keyboard') {
    if (source === 'keyboard' && !highlight) moveAndRemember(findEntry(model));
  }

  /** Focus that goes to no element, as when the window is left, changes nothing. */
  function onBlur({ relatedTarget }: FocusEvent) {
    if (relatedTarget && !belongsToTree(containerRef.current, relatedTarget)) moveTo(null);
  }

  function onDismiss(byPressOutside?: boolean) {
    // No focus is handed back here, since the press decides where it goes.
    if (byPressOutside) return moveTo(null);
    setPopoverState('closed');
    afterClosing(() => (highlight ? plotRef.current?.focusApplication() : plotRef.current?.focusPlot()));
  }

  return {
    marks,
    popoverState,
    plotProps: {
      ref: plotRef,
      onMouseMove,
      onMouseOut,
      onClick,
      onTouchStart,
      onKeyDown,
      onApplicationFocus,
      onApplicationBlur: onBlur,
    },
    popoverProps: { ref: popoverRef, plotRef, onDismiss, onMouseLeave: onPopoverLeave, onBlur },
  };
}

/** True while the popover is pinned, and a moment longer. */
function usePause(isPinned: boolean): RefObject<boolean> {
  const isPaused = useRef(false);
  useEffect(() => {
    // Only ever switches the pause on; switching it off is left to the timer.
    isPaused.current ||= isPinned;
    if (isPinned) return;
    const timer = setTimeout(() => {
      isPaused.current = false;
    }, PAUSE_AFTER_UNPINNING);
    // Pinning again within the delay cancels the timer, which would otherwise end the pause under
    // a pinned popover.
    return () => clearTimeout(timer);
  }, [isPinned]);
  return isPaused;
}
