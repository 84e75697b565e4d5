/*
 * Holds the highlighted place of an area chart and the state of its popover in a store, and turns
 * pointer, touch, key and focus events into changes of that store. A listener passes the
 * highlighted series on to the series state, which the legend shares. While the popover is pinned,
 * moves, arrow keys and blur leave the highlight alone; a click, a dismissal or the loss of the
 * place can end the pin. The returned props connect the handlers to the plot and the popover.
 */
import {
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  type RefObject,
  useEffect,
  useRef,
  useState,
} from 'react';
import { belongsToTree, containsNode } from '#src/kit/core/dom/nodes';
import { KeyCodes } from '#src/kit/core/events/keys';
import { ListenerStore } from '#src/kit/core/events/listener-store';
import { throttle } from '#src/kit/core/events/throttle';
import { useStoreListener } from '#src/kit/core/hooks/use-store';
import { useEventCallback } from '#src/shared/use-event-callback';
import { isNearPopover } from '../details/is-near-popover';
import { useLostPlace } from '../details/use-lost-place';
import { usePopoverClosing } from '../details/use-popover-closing';
import { useTaps } from '../details/use-taps';
import type { SeriesState } from '../frame/use-series-state';
import { type ChartPlotHandle, PLOT_KEYS } from '../plot/chart-plot';
import { findEntry, moveAcross, moveWithin } from './rules/keyboard';
import {
  type AreaChartModel,
  type AreaHighlight,
  findHighlightAt,
  findPlace,
  isSameHighlight,
} from './rules/positions';
import type { AreaChartSeries } from './rules/series';

interface AreaInteraction {
  highlight: AreaHighlight | null;
  /** A closed one leaves the place highlighted, so that the keys go on from there. */
  popover: 'open' | 'pinned' | 'closed';
}

/** Kept apart from the chart, so that the pointer draws neither axes nor areas anew. */
export class AreaChartInteractionStore extends ListenerStore<AreaInteraction> {
  constructor() {
    super(INITIAL_STATE);
  }

  /**
   * The same place returns the same state, so a closed popover stays closed until the highlight
   * changes. A change reopens it, while a pin survives even a change to null.
   */
  highlight(highlight: AreaHighlight | null) {
    this.set((state) => {
      if (isSameHighlight(highlight, state.highlight)) return state;
      return { highlight, popover: state.popover === 'closed' ? 'open' : state.popover };
    });
  }

  setPopover(popover: AreaInteraction['popover']) {
    this.set((state) => ({ ...state, popover }));
  }

  pinPopover() {
    this.setPopover('pinned');
  }

  /**
   * Unlike highlight(null), this also drops a pin.
   */
  clear() {
    this.set(() => INITIAL_STATE);
  }
}

/**
 * The class above reads this constant in its constructor, so no store may be created before this
 * line has run.
 */
const INITIAL_STATE: AreaInteraction = { highlight: null, popover: 'open' };

/** In milliseconds. */
const MOUSE_MOVE_THROTTLE = 25;

/** What pointer, keys and focus do to the highlight and to the popover. */
export function useAreaInteraction(
  model: AreaChartModel,
  state: SeriesState<AreaChartSeries>,
  store: AreaChartInteractionStore,
  containerRef: RefObject<HTMLElement | null>,
) {
  const plotRef = useRef<ChartPlotHandle>(null);
  const popoverRef = useRef<HTMLDivElement>(null);
  const { onTouchStart, isMoveOfTap, isClickOfTap } = useTaps();
  // Reads the store at the time of the call, so handlers see a pin set since the last render.
  const isPinned = () => store.get().popover === 'pinned';
  const clearHighlight = () => store.highlight(null);

  useStoreListener(
    store,
    ({ highlight }) => highlight,
    (highlight) => state.setHighlighted(highlight?.series ?? null),
  );
  const { afterClosing, closeOnEscape } = usePopoverClosing(
    () => store.get().highlight !== null && store.get().popover !== 'closed',
    () => {
      clearHighlight();
      state.setHighlighted(null);
    },
  );

  const { highlight: shown } = store.get();
  // A negative place means that the model no longer holds what was highlighted; the whole state is
  // then reset, pin included.
  const isLost = shown !== null && findPlace(model, shown) < 0;
  useLostPlace(isLost, () => store.clear());

  // Turns window coordinates into plot coordinates: clientX 130 with the plot's left edge at 100
  // gives 30. Near the popover a mouse changes nothing, so that it can reach the popover, but a
  // tap there still counts.
  const pointAt = useEventCallback((pointer: { clientX: number; clientY: number }, isTap = false) => {
    const plot = plotRef.current?.svg?.getBoundingClientRect();
    if (!plot || isPinned() || (!isTap && isNearPopover(popoverRef.current, pointer))) return;
    store.highlight(findHighlightAt(model, pointer.clientX - plot.left, pointer.clientY - plot.top));
  });
  // Created once per mounted chart, since a new throttle in each render would forget the pending
  // call. It keeps the first pointAt, which therefore has to go through useEventCallback to see
  // the current model.
  const [pointAtSometimes] = useState(() => throttle(pointAt, MOUSE_MOVE_THROTTLE));
  useEffect(() => pointAtSometimes.cancel, [pointAtSometimes]);

  function onClick({ clientX, clientY }: MouseEvent) {
    const isTap = isClickOfTap();
    // Has to be read before the popover is set to 'open', which removes the pin that would make
    // pointAt return early. A mouse click on a pinned chart thus moves the highlight and unpins; a
    // tap moves it and pins again.
    const isPinning = isTap || !isPinned();
    store.setPopover('open');
    // A tap moves the pointer and presses within one frame, and nothing moves after it.
    pointAtSometimes.cancel();
    pointAt({ clientX, clientY }, isTap);
    if (isPinning) store.pinPopover();
  }

  function onMouseMove({ clientX, clientY }: MouseEvent) {
    if (!isMoveOfTap()) pointAtSometimes({ clientX, clientY });
  }

  function onMouseOut(event: MouseEvent) {
    // A pending move would otherwise bring the highlight back after it was cleared.
    pointAtSometimes.cancel();
    // This event bubbles, so it also arrives when the pointer passes between shapes inside the
    // plot.
    const stays =
      isNearPopover(popoverRef.current, event) || containsNode(event.currentTarget, event.relatedTarget);
    if (!isPinned() && !stays) clearHighlight();
  }

  function onPopoverLeave({ relatedTarget }: MouseEvent) {
    if (!isPinned() && !containsNode(plotRef.current?.svg, relatedTarget)) clearHighlight();
  }

  function onKeyDown(event: KeyboardEvent) {
    closeOnEscape(event);
    const { keyCode } = event;
    if (!PLOT_KEYS.includes(keyCode)) return;
    // Comes before the check for a pin, so arrows and space do not scroll the page while the
    // popover is pinned.
    event.preventDefault();
    const { highlight } = store.get();
    if (isPinned()) return;
    if (keyCode === KeyCodes.enter || keyCode === KeyCodes.space) return store.pinPopover();
    if (!highlight) return enter();
    // Right and up go forward, left and down back; up and down use moveWithin, left and right
    // moveAcross.
    const isForward = keyCode === KeyCodes.right || keyCode === KeyCodes.up;
    const move = keyCode === KeyCodes.up || keyCode === KeyCodes.down ? moveWithin : moveAcross;
    store.highlight(move(model, highlight, isForward ? 1 : -1));
  }

  function enter() {
    store.highlight(findEntry(model, state.legendHighlighted));
  }

  function onApplicationFocus(_: FocusEvent, source: 'mouse' | 'keyboard') {
    // An existing highlight is kept, so focus that returns after the popover closes goes on from
    // the same place.
    if (source === 'keyboard' && !store.get().highlight) enter();
  }

  function onBlur({ relatedTarget }: FocusEvent) {
    if (!isPinned() && !belongsToTree(containerRef.current, relatedTarget)) clearHighlight();
  }

  function onDismiss(byPressOutside?: boolean) {
    store.setPopover('closed');
    // Clearing the highlight also turns 'closed' back into 'open', the resting state. Without a
    // press outside, the highlight stays and focus returns to it.
    if (byPressOutside) return clearHighlight();
    afterClosing(() =>
      store.get().highlight ? plotRef.current?.focusApplication() : plotRef.current?.focusPlot(),
    );
  }

  return {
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
    popoverProps: { ref: popoverRef, plotRef, containerRef, onDismiss, onMouseLeave: onPopoverLeave, onBlur },
  };
}
