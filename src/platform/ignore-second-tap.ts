/** Milliseconds in which the second tap of a double one comes, also with a glove on. */
const doubleTapTime = 400;
/** Pixels around the first tap within which the second one lands. Quick people choose a little further away. */
const doubleTapReach = 40;

let lastTap: Pick<PointerEvent, 'clientX' | 'clientY'> | undefined;
/** Covers the place of the last tap for a moment. There is only one: a swipe would take away no other beneath it. */
let shield: HTMLElement | undefined;

/**
 * For whoever puts one thing in the place of another: the second tap of a double one was meant for what stood there
 * before, so for a moment that place takes none.
 */
export function ignoreSecondTap(): void {
  if (!lastTap) return;
  shield ??= createShield();
  shield.style.left = `${lastTap.clientX - doubleTapReach}px`;
  shield.style.top = `${lastTap.clientY - doubleTapReach}px`;
  shield.hidden = false;
  for (const earlier of shield.getAnimations()) earlier.cancel();
  shield.animate(null, doubleTapTime).onfinish = hideShield;
}

function createShield(): HTMLElement {
  const element = document.createElement('div');
  Object.assign(element.style, {
    position: 'fixed',
    width: `${2 * doubleTapReach}px`,
    height: `${2 * doubleTapReach}px`,
    borderRadius: '50%',
    zIndex: '2147483647',
  });
  // A gloved tap is long: it counts where the finger lifts, and the shield may have gone by then.
  element.addEventListener('touchend', (event) => event.cancelable && event.preventDefault());
  // Whoever scrolls isn't tapping, and what lies beneath is to scroll.
  element.addEventListener('touchmove', hideShield);
  element.addEventListener('wheel', hideShield);
  document.body.append(element);
  return element;
}

/** Leaves it on the page, which never learns the end of a touch that began on something that was removed. */
function hideShield() {
  if (shield) shield.hidden = true;
}

/** Keeps the second tap from everybody: what hangs open would take it for one beside it, and close. */
function swallow(event: Event) {
  if (event.target !== shield) return;
  // What has just been given the focus keeps it.
  event.preventDefault();
  event.stopImmediatePropagation();
}

globalThis.window?.addEventListener('mousedown', swallow, true);
globalThis.window?.addEventListener('click', swallow, true);
globalThis.window?.addEventListener('pointerdown', (event) => (lastTap = event), true);
// Whoever presses a key, such as Escape, isn't in the middle of a double tap.
globalThis.window?.addEventListener(
  'keydown',
  () => {
    lastTap = undefined;
    hideShield();
  },
  true,
);
