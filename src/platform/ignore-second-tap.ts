/** Milliseconds in which the second tap of a double one comes, also with a glove on. */
const doubleTapTime = 400;

/**
 * For whoever puts one thing in the place of another: the second tap of a double one was meant for what stood there
 * before, so for a moment the page takes none.
 */
export function ignoreSecondTap(): void {
  const shield = document.createElement('div');
  Object.assign(shield.style, { position: 'fixed', inset: '0', zIndex: '2147483647' });
  // What has just been given the focus keeps it.
  shield.onmousedown = (event) => event.preventDefault();
  document.body.append(shield);
  shield.animate(null, doubleTapTime).onfinish = () => shield.remove();
}
