/** Milliseconds in which the second tap of a double one comes, also with a glove on. */
const doubleTapTime = 400;
/** Pixels around the first tap within which the second one lands. */
const doubleTapReach = 60;

let lastTap: Pick<PointerEvent, 'clientX' | 'clientY'> | undefined;
const noteTap = (event: PointerEvent) => {
  lastTap = event;
};
globalThis.window?.addEventListener('pointerdown', noteTap, true);
// Whoever has pressed a key since, such as Escape, isn't in the middle of a double tap.
const forgetTap = () => {
  lastTap = undefined;
};
globalThis.window?.addEventListener('keydown', forgetTap, true);

/**
 * For whoever puts one thing in the place of another: the second tap of a double one was meant for what stood there
 * before, so for a moment that place takes none.
 */
export function ignoreSecondTap(): void {
  if (!lastTap) return;
  const shield = document.createElement('div');
  Object.assign(shield.style, {
    position: 'fixed',
    left: `${lastTap.clientX - doubleTapReach}px`,
    top: `${lastTap.clientY - doubleTapReach}px`,
    width: `${2 * doubleTapReach}px`,
    height: `${2 * doubleTapReach}px`,
    borderRadius: '50%',
    zIndex: '2147483647',
  });
  // What has just been given the focus keeps it.
  shield.onmousedown = (event) => event.preventDefault();
  const remove = () => shield.remove();
  // Whoever scrolls isn't tapping, and what lies beneath is to scroll.
  shield.addEventListener('touchmove', remove);
  shield.addEventListener('wheel', remove);
  document.body.append(shield);
  shield.animate(null, doubleTapTime).onfinish = remove;
}
