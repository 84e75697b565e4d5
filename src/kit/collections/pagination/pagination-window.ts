const SPAN = 3;

/** The pages from `left` to `right` stand between the first and the last, with dots where pages are left out. */
export function getPaginationWindow(currentPage: number, pagesCount: number, openEnd: boolean) {
  const width = 2 * SPAN + Number(openEnd);
  const highest = openEnd ? pagesCount + 1 : pagesCount - 1;
  const right = Math.min(Math.max(currentPage - SPAN, 2) + width, highest);
  const left = Math.max(right - width, 2);
  const leftDots = left > 2;
  const rightDots = openEnd || right < highest;
  return { left: left + Number(leftDots), right: right - Number(rightDots), leftDots, rightDots };
}
