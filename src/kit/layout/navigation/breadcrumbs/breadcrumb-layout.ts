/** In px: the most that an entry keeps of its width, and the room for the button that lists the others. */
const LARGEST_MIN_WIDTH = 150;
const ELLIPSIS_WIDTH = 50;

interface BreadcrumbLayout {
  /** How many entries, from the second one on, are left to the list behind the ellipsis. */
  collapsedCount: number;
  /** How each entry gives way where those that are left still don't fit. */
  entries: ReadonlyArray<{ flexShrink: number; minInlineSize: number }>;
}

/** Fits the entries, given by the widths that they would like to have, into a group of this width. */
export function getBreadcrumbLayout(widths: readonly number[], groupWidth: number): BreadcrumbLayout {
  const minWidth = getMinWidth(widths, groupWidth);
  return {
    collapsedCount: groupWidth ? countCollapsed(widths, groupWidth, minWidth) : 0,
    // The wider an entry, the more room it gives up; none that is narrow enough does.
    entries: widths.map((width) =>
      width > minWidth
        ? { flexShrink: Math.round(width), minInlineSize: minWidth }
        : { flexShrink: 0, minInlineSize: 0 },
    ),
  };
}

function getMinWidth(widths: readonly number[], groupWidth: number): number {
  const [first = 0, ...others] = widths.map((width) => Math.min(width, LARGEST_MIN_WIDTH));
  const last = others.at(-1) ?? 0;
  if (!groupWidth || widths.length === 0) return LARGEST_MIN_WIDTH;
  if (widths.length === 1) return Math.min(groupWidth, first);
  const ellipsisWidth = widths.length > 2 ? ELLIPSIS_WIDTH : 0;
  return first + ellipsisWidth + last > groupWidth ? (groupWidth - ellipsisWidth) / 2 : LARGEST_MIN_WIDTH;
}

/** The first and the last entry stay; of the others the last ones do, as many as there is room for. */
function countCollapsed(widths: readonly number[], groupWidth: number, minWidth: number): number {
  const [first = 0, ...others] = widths.map((width) => Math.min(width, minWidth));
  const last = others.pop() ?? 0;
  let room = groupWidth - first - last - ELLIPSIS_WIDTH;
  let count = others.length;
  for (const width of others.reverse()) {
    room -= width;
    if (room < 0) break;
    count -= 1;
  }
  return count;
}
