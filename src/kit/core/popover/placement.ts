import type { LogicalRect } from '../dom/logical-geometry';

/** The side of its trigger on which a popover should lie. */
export type PopoverPosition = 'top' | 'right' | 'bottom' | 'left';

/** A side, then the direction in which the body extends from the trigger's centre line. */
export type InternalPosition =
  | 'top-center'
  | 'top-right'
  | 'top-left'
  | 'bottom-center'
  | 'bottom-right'
  | 'bottom-left'
  | 'right-top'
  | 'right-bottom'
  | 'left-top'
  | 'left-bottom';

type Size = Pick<LogicalRect, 'inlineSize' | 'blockSize'>;
type Offset = Pick<LogicalRect, 'insetBlockStart' | 'insetInlineStart'>;

/** What a placement is worked out from. The arrow is measured unturned: its long side is the inline one. */
interface PlacementInput {
  body: Size;
  trigger: LogicalRect;
  arrow: Size;
}

interface PlacementCandidate {
  rect: LogicalRect;
  internalPosition: InternalPosition;
  visibleArea: LogicalRect | undefined;
}

/** The distance between the arrow and the nearest edge of the body, in px. */
export const ARROW_OFFSET = 12;

/** How near, in px, the arrow comes to a corner, which may be round. */
const ARROW_CORNER_DISTANCE = 4;

export const PLACEMENT_ORDER: Readonly<Record<PopoverPosition, readonly InternalPosition[]>> = {
  top: [
    'top-center',
    'top-right',
    'top-left',
    'bottom-center',
    'bottom-right',
    'bottom-left',
    'right-top',
    'right-bottom',
    'left-top',
    'left-bottom',
  ],
  bottom: [
    'bottom-center',
    'bottom-right',
    'bottom-left',
    'top-center',
    'top-right',
    'top-left',
    'right-top',
    'right-bottom',
    'left-top',
    'left-bottom',
  ],
  left: [
    'left-top',
    'left-bottom',
    'right-top',
    'right-bottom',
    'bottom-center',
    'top-center',
    'bottom-left',
    'top-left',
    'bottom-right',
    'top-right',
  ],
  right: [
    'right-top',
    'right-bottom',
    'left-top',
    'left-bottom',
    'bottom-center',
    'top-center',
    'bottom-right',
    'top-right',
    'bottom-left',
    'top-left',
  ],
};

const above = ({ trigger, body, arrow }: PlacementInput) =>
  trigger.insetBlockStart - body.blockSize - arrow.blockSize;
const below = ({ trigger, arrow }: PlacementInput) =>
  trigger.insetBlockStart + trigger.blockSize + arrow.blockSize;
const before = ({ trigger, body, arrow }: PlacementInput) =>
  trigger.insetInlineStart - body.inlineSize - arrow.blockSize;
const after = ({ trigger, arrow }: PlacementInput) =>
  trigger.insetInlineStart + trigger.inlineSize + arrow.blockSize;

const inlineCentre = ({ trigger }: PlacementInput) => trigger.insetInlineStart + trigger.inlineSize / 2;
const centred = (input: PlacementInput) => inlineCentre(input) - input.body.inlineSize / 2;
const towardEnd = (input: PlacementInput) => inlineCentre(input) - ARROW_OFFSET - input.arrow.inlineSize / 2;
const towardStart = (input: PlacementInput) =>
  inlineCentre(input) + ARROW_OFFSET + input.arrow.inlineSize / 2 - input.body.inlineSize;

const blockCentre = ({ trigger }: PlacementInput) => trigger.insetBlockStart + trigger.blockSize / 2;
const downward = (input: PlacementInput) => blockCentre(input) - ARROW_OFFSET - input.arrow.blockSize;
const upward = (input: PlacementInput) =>
  blockCentre(input) - input.body.blockSize + ARROW_OFFSET + input.arrow.blockSize;

const placedAt =
  (blockStart: (input: PlacementInput) => number, inlineStart: (input: PlacementInput) => number) =>
  (input: PlacementInput): LogicalRect => ({
    insetBlockStart: blockStart(input),
    insetInlineStart: inlineStart(input),
    inlineSize: input.body.inlineSize,
    blockSize: input.body.blockSize,
  });

/** Where the body lies in each placement, whether or not it fits there. */
export const PLACEMENT_CALCULATORS: Readonly<
  Record<InternalPosition, (input: PlacementInput) => LogicalRect>
> = {
  'top-center': placedAt(above, centred),
  'top-right': placedAt(above, towardEnd),
  'top-left': placedAt(above, towardStart),
  'bottom-center': placedAt(below, centred),
  'bottom-right': placedAt(below, towardEnd),
  'bottom-left': placedAt(below, towardStart),
  'right-top': placedAt(downward, after),
  'right-bottom': placedAt(upward, after),
  'left-top': placedAt(downward, before),
  'left-bottom': placedAt(upward, before),
};

interface PopoverPositionInput extends PlacementInput {
  preferredPosition: PopoverPosition;
  /** The only placement to consider. */
  fixedInternalPosition?: InternalPosition | undefined;
  /** The area that clips a popover rendered in place. */
  container: LogicalRect;
  viewport: LogicalRect;
  renderWithPortal: boolean;
  allowVerticalOverflow: boolean;
}

interface PopoverPlacement {
  internalPosition: InternalPosition;
  /** The body's place, cut to the room there is. */
  rect: LogicalRect;
  /** The body is taller than its room. */
  scrollable: boolean;
}

/** The first placement in which the whole body is visible, else the one that shows most of it. */
export function calculatePopoverPosition(input: PopoverPositionInput): PopoverPlacement {
  const { preferredPosition, fixedInternalPosition, container, viewport, renderWithPortal } = input;
  const clippingAreas = renderWithPortal ? [viewport] : [viewport, container];
  const order = fixedInternalPosition ? [fixedInternalPosition] : PLACEMENT_ORDER[preferredPosition];
  let best: PlacementCandidate | undefined;
  for (const internalPosition of order) {
    const rect = PLACEMENT_CALCULATORS[internalPosition](input);
    if (clippingAreas.every((area) => liesWithin(rect, area))) {
      return { internalPosition, rect, scrollable: false };
    }
    const visibleArea = intersectRects([rect, ...clippingAreas]);
    best = pickLargerVisibleArea({ rect, internalPosition, visibleArea }, best);
  }
  const internalPosition = best?.internalPosition ?? 'right-top';
  const unclipped = PLACEMENT_CALCULATORS[internalPosition](input);
  const rect = clipTo(unclipped, boundsOf(internalPosition, input));
  return { internalPosition, rect, scrollable: rect.blockSize < unclipped.blockSize };
}

/**
 * Where the arrow of a body above or below its trigger begins, measured from the body's inline start: at the
 * trigger, also when the body had to move aside, but never beyond the body's corners.
 */
export function getArrowInset({ trigger, arrow, body }: PlacementInput, rect: LogicalRect): number {
  const atTrigger =
    trigger.insetInlineStart + trigger.inlineSize / 2 - rect.insetInlineStart - arrow.inlineSize / 2;
  const last = body.inlineSize - arrow.inlineSize - ARROW_CORNER_DISTANCE;
  return Math.max(Math.min(atTrigger, last), ARROW_CORNER_DISTANCE);
}

/** Width decides before height; on a tie the earlier candidate stays. */
export function pickLargerVisibleArea(
  candidate: PlacementCandidate,
  best: PlacementCandidate | undefined,
): PlacementCandidate {
  if (!best?.visibleArea) return candidate;
  if (!candidate.visibleArea) return best;
  const wider = candidate.visibleArea.inlineSize - best.visibleArea.inlineSize;
  const taller = candidate.visibleArea.blockSize - best.visibleArea.blockSize;
  return (wider || taller) > 0 ? candidate : best;
}

/** What all the rectangles share. Those that only touch share an area of size 0. */
export function intersectRects(rects: readonly LogicalRect[]): LogicalRect | undefined {
  const [first, ...others] = rects;
  let shared = first;
  for (const rect of others) {
    if (!shared) return undefined;
    const insetBlockStart = Math.max(shared.insetBlockStart, rect.insetBlockStart);
    const insetInlineStart = Math.max(shared.insetInlineStart, rect.insetInlineStart);
    const blockSize = Math.min(blockEnd(shared), blockEnd(rect)) - insetBlockStart;
    const inlineSize = Math.min(inlineEnd(shared), inlineEnd(rect)) - insetInlineStart;
    shared =
      blockSize < 0 || inlineSize < 0
        ? undefined
        : { insetBlockStart, insetInlineStart, blockSize, inlineSize };
  }
  return shared;
}

export function offsetRelativeTo(rect: Offset, origin: Offset): Offset {
  return {
    insetBlockStart: rect.insetBlockStart - origin.insetBlockStart,
    insetInlineStart: rect.insetInlineStart - origin.insetInlineStart,
  };
}

export function isAboveOrBelow(internalPosition: InternalPosition): boolean {
  return internalPosition.startsWith('top') || internalPosition.startsWith('bottom');
}

function boundsOf(
  internalPosition: InternalPosition,
  { viewport, container, allowVerticalOverflow }: PopoverPositionInput,
): LogicalRect {
  if (
    !allowVerticalOverflow ||
    !isAboveOrBelow(internalPosition) ||
    container.blockSize <= viewport.blockSize
  )
    return viewport;
  return { ...viewport, insetBlockStart: container.insetBlockStart, blockSize: container.blockSize };
}

/**
 * The body scrolls where its height is cut. Its width never is, so it moves into the bounds; of one that is too
 * wide for them the start is seen.
 */
function clipTo(rect: LogicalRect, bounds: LogicalRect): LogicalRect {
  const clipped = { ...rect };
  const missingAbove = bounds.insetBlockStart - rect.insetBlockStart;
  const missingBelow = blockEnd(rect) - blockEnd(bounds);
  if (missingAbove > 0) {
    clipped.insetBlockStart = bounds.insetBlockStart;
    clipped.blockSize -= missingAbove;
  } else if (missingBelow > 0) clipped.blockSize -= missingBelow;

  const lastStart = inlineEnd(bounds) - rect.inlineSize;
  clipped.insetInlineStart = Math.max(Math.min(rect.insetInlineStart, lastStart), bounds.insetInlineStart);
  return clipped;
}

/** Compares edges, not sizes: on a zoomed page a size worked out from two edges is off by a rounding error. */
function liesWithin(rect: LogicalRect, area: LogicalRect): boolean {
  return (
    rect.insetBlockStart >= area.insetBlockStart &&
    rect.insetInlineStart >= area.insetInlineStart &&
    blockEnd(rect) <= blockEnd(area) &&
    inlineEnd(rect) <= inlineEnd(area)
  );
}

function blockEnd(rect: LogicalRect): number {
  return rect.insetBlockStart + rect.blockSize;
}

function inlineEnd(rect: LogicalRect): number {
  return rect.insetInlineStart + rect.inlineSize;
}
