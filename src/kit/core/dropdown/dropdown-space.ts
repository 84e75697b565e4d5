import type { LogicalRect } from '../dom/logical-geometry';
import { BREAKPOINTS } from '../looks/breakpoints';

type Size = Pick<LogicalRect, 'inlineSize' | 'blockSize'>;

/** The room on each side of the trigger, in px, as far as the nearest edge that clips the panel. */
interface AvailableSpace {
  blockStart: number;
  blockEnd: number;
  inlineStart: number;
  inlineEnd: number;
}

/** Where a panel opens under or above its trigger. */
export interface DropdownPosition {
  /** Opens above the trigger. */
  dropBlockStart: boolean;
  /** Ends where the trigger ends, and extends toward the inline start. */
  dropInlineStart: boolean;
  blockSize: number;
  inlineSize: number;
  /** From the trigger's inline start; left out where the direction alone places the panel. */
  insetInlineStart?: number;
}

/** Where a sub-menu opens beside its trigger, measured from the panel that holds the trigger. */
export interface InteriorDropdownPosition extends DropdownPosition {
  insetBlockStart: number;
  insetBlockEnd: number;
  insetInlineStart: number;
}

/** How far, in px, a panel may grow with its content beyond its trigger. */
export const MAX_WIDTH_BEYOND_TRIGGER = BREAKPOINTS.xxs;

interface AvailableSpaceInput {
  trigger: LogicalRect;
  overflowParents: readonly LogicalRect[];
  stretchWidth?: boolean;
  stretchHeight?: boolean;
  isMobile: boolean;
}

export function getAvailableSpace({
  trigger,
  overflowParents,
  stretchWidth = false,
  stretchHeight = false,
  isMobile,
}: AvailableSpaceInput): AvailableSpace {
  const blockMargin = stretchHeight ? 0 : marginsOf(isMobile).block;
  const inlineMargin = stretchWidth ? 0 : marginsOf(isMobile).inline;
  const triggerBlockEnd = trigger.insetBlockStart + trigger.blockSize;
  const triggerInlineEnd = trigger.insetInlineStart + trigger.inlineSize;
  return smallestOf(overflowParents, (parent) => ({
    blockStart: trigger.insetBlockStart - parent.insetBlockStart - blockMargin,
    blockEnd: parent.insetBlockStart + parent.blockSize - triggerBlockEnd - blockMargin,
    inlineStart: triggerInlineEnd - parent.insetInlineStart - inlineMargin,
    inlineEnd: parent.insetInlineStart + parent.inlineSize - trigger.insetInlineStart - inlineMargin,
  }));
}

interface DropdownWidthsInput {
  triggerInlineSize: number;
  dropdownInlineSize: number;
  desiredMinWidth?: number | undefined;
  stretchBeyondTriggerWidth?: boolean;
}

export function getDropdownWidths({
  triggerInlineSize,
  dropdownInlineSize,
  desiredMinWidth,
  stretchBeyondTriggerWidth = false,
}: DropdownWidthsInput) {
  const minWidth = desiredMinWidth ? Math.min(triggerInlineSize, desiredMinWidth) : triggerInlineSize;
  const maxWidth = stretchBeyondTriggerWidth
    ? Math.max(MAX_WIDTH_BEYOND_TRIGGER, triggerInlineSize)
    : Number.MAX_VALUE;
  return { idealWidth: Math.min(Math.max(dropdownInlineSize, minWidth), maxWidth), minWidth };
}

interface DropdownPositionInput extends AvailableSpaceInput {
  /** The panel's natural size. */
  dropdown: Size;
  minWidth?: number | undefined;
  preferCenter?: boolean;
  stretchBeyondTriggerWidth?: boolean;
  stretchToTriggerWidth?: boolean;
}

export function getDropdownPosition(input: DropdownPositionInput): DropdownPosition {
  const { trigger, dropdown, preferCenter = false, stretchHeight = false } = input;
  const space = getAvailableSpace(input);
  const { idealWidth, minWidth } = getDropdownWidths({
    ...input,
    triggerInlineSize: trigger.inlineSize,
    dropdownInlineSize: dropdown.inlineSize,
    desiredMinWidth: input.minWidth,
  });
  const { dropInlineStart, inlineSize } = chooseInlineDirection(idealWidth, space);
  const { dropBlockStart, blockSize } = chooseBlockDirection(dropdown.blockSize, space);
  if (input.stretchWidth && input.stretchToTriggerWidth === false && inlineSize < idealWidth) {
    // A panel that can't shrink, such as a calendar, is centred in the room on both sides together.
    const spare = space.inlineStart + space.inlineEnd - trigger.inlineSize - idealWidth;
    const insetInlineStart = trigger.inlineSize - space.inlineStart + Math.max(0, spare / 2);
    return { dropBlockStart, dropInlineStart: false, blockSize, inlineSize: idealWidth, insetInlineStart };
  }
  const overhang = (idealWidth - trigger.inlineSize) / 2;
  const centred =
    preferCenter && Math.min(space.inlineStart, space.inlineEnd) - trigger.inlineSize >= overhang;
  return {
    dropBlockStart,
    dropInlineStart,
    blockSize: stretchHeight ? blockSize : endWithinOption(blockSize),
    inlineSize: Math.max(inlineSize, minWidth),
    ...(centred && { insetInlineStart: -overhang }),
  };
}

interface InteriorDropdownPositionInput {
  trigger: LogicalRect;
  dropdown: Size;
  /** What the sub-menu's offsets count from: the panel that holds the trigger. */
  origin: LogicalRect;
  overflowParents: readonly LogicalRect[];
  isMobile: boolean;
}

export function getInteriorDropdownPosition({
  trigger,
  dropdown,
  origin,
  overflowParents,
  isMobile,
}: InteriorDropdownPositionInput): InteriorDropdownPosition {
  const margins = marginsOf(isMobile);
  const triggerBlockEnd = trigger.insetBlockStart + trigger.blockSize;
  const triggerInlineEnd = trigger.insetInlineStart + trigger.inlineSize;
  const space = smallestOf(overflowParents, (parent) => ({
    blockStart: triggerBlockEnd - parent.insetBlockStart - margins.block,
    blockEnd: parent.insetBlockStart + parent.blockSize - trigger.insetBlockStart - margins.block,
    inlineStart: trigger.insetInlineStart - parent.insetInlineStart - margins.inline,
    inlineEnd: parent.insetInlineStart + parent.inlineSize - triggerInlineEnd - margins.inline,
  }));
  const { dropInlineStart, inlineSize } = chooseInlineDirection(dropdown.inlineSize, space);
  const { dropBlockStart, blockSize } = chooseBlockDirection(dropdown.blockSize, space);
  return {
    dropBlockStart,
    dropInlineStart,
    blockSize: endWithinOption(blockSize),
    inlineSize,
    insetBlockStart: trigger.insetBlockStart - origin.insetBlockStart,
    insetBlockEnd: dropBlockStart ? origin.insetBlockStart + origin.blockSize - triggerBlockEnd : 0,
    insetInlineStart: dropInlineStart ? -inlineSize : trigger.inlineSize,
  };
}

export function isInteriorPosition(position: DropdownPosition): position is InteriorDropdownPosition {
  return 'insetBlockEnd' in position;
}

/** Kept free between the panel and each edge that clips it. */
function marginsOf(isMobile: boolean) {
  return isMobile ? { block: 19, inline: 20 } : { block: 50, inline: 50 };
}

function smallestOf(
  parents: readonly LogicalRect[],
  spaceIn: (parent: LogicalRect) => AvailableSpace,
): AvailableSpace {
  const smallest = {
    blockStart: Number.MAX_VALUE,
    blockEnd: Number.MAX_VALUE,
    inlineStart: Number.MAX_VALUE,
    inlineEnd: Number.MAX_VALUE,
  };
  for (const parent of parents) {
    const space = spaceIn(parent);
    for (const side of ['blockStart', 'blockEnd', 'inlineStart', 'inlineEnd'] as const) {
      smallest[side] = Math.min(smallest[side], space[side]);
    }
  }
  return smallest;
}

/** Toward the inline end where the panel fits, else toward the start if it fits there or finds more room. */
function chooseInlineDirection(width: number, { inlineStart, inlineEnd }: AvailableSpace) {
  if (width <= inlineEnd) return { dropInlineStart: false, inlineSize: width };
  if (width <= inlineStart) return { dropInlineStart: true, inlineSize: width };
  return { dropInlineStart: inlineStart > inlineEnd, inlineSize: Math.max(inlineStart, inlineEnd) };
}

/** Downward, unless the panel doesn't fit there and finds more room above. */
function chooseBlockDirection(height: number, { blockStart, blockEnd }: AvailableSpace) {
  const dropBlockStart = blockEnd < height && blockStart > blockEnd;
  return { dropBlockStart, blockSize: dropBlockStart ? blockStart : blockEnd };
}

/** Cuts a long list through the middle of an option (31 px high), which shows that there is more to scroll to. */
function endWithinOption(room: number): number {
  return 31 * Math.floor(room / 31) + 16;
}
