/** On its way to the popover the pointer may pass other points without losing it. */
const POPOVER_MARGIN = 12;

export function isNearPopover(
  popover: HTMLElement | null,
  { clientX, clientY }: Pick<MouseEvent, 'clientX' | 'clientY'>,
): boolean {
  const box = popover?.firstElementChild?.getBoundingClientRect();
  return (
    box !== undefined &&
    clientX > box.left - POPOVER_MARGIN &&
    clientX < box.right + POPOVER_MARGIN &&
    clientY > box.top - POPOVER_MARGIN &&
    clientY < box.bottom + POPOVER_MARGIN
  );
}
