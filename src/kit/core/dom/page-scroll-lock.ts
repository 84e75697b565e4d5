import styles from './page-scroll-lock.module.css';
import { getScrollbarSize } from './scrollbar-size';

const openClass = styles['modal-open'] ?? '';
let openDialogs = 0;
let paddingBeforeLock = '';

/**
 * Keeps the page behind a dialog still, until each that called this has called `unlockPageScroll`. Padding takes the
 * scrollbar's place, so that nothing jumps.
 */
export function lockPageScroll() {
  const { body } = document;
  openDialogs += 1;
  if (openDialogs > 1) return;
  paddingBeforeLock = body.style.paddingRight;
  if (body.clientWidth < window.innerWidth) {
    const padding = Number.parseFloat(getComputedStyle(body).paddingRight) || 0;
    body.style.paddingRight = `${padding + getScrollbarSize().width}px`;
  }
  body.classList.add(openClass);
}

export function unlockPageScroll() {
  const { body } = document;
  openDialogs -= 1;
  if (openDialogs > 0) return;
  body.classList.remove(openClass);
  body.style.paddingRight = paddingBeforeLock;
}
