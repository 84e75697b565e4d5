import styles from './page-scroll-lock.module.css';
import { getScrollbarSize } from './scrollbar-size';

const openClass = styles['modal-open'] ?? '';
let paddingBeforeLock = '';

/** Keeps the page behind a dialog still. Padding takes the scrollbar's place, so that nothing jumps. */
export function lockPageScroll() {
  const { body } = document;
  if (body.classList.contains(openClass)) return;
  paddingBeforeLock = body.style.paddingRight;
  if (body.clientWidth < window.innerWidth) {
    const padding = Number.parseFloat(getComputedStyle(body).paddingRight) || 0;
    body.style.paddingRight = `${padding + getScrollbarSize().width}px`;
  }
  body.classList.add(openClass);
}

export function unlockPageScroll() {
  const { body } = document;
  // A dialog that was never shown lets go as well.
  if (!body.classList.contains(openClass)) return;
  body.classList.remove(openClass);
  body.style.paddingRight = paddingBeforeLock;
}
