import { expect, test } from 'vitest';
import { lockPageScroll, unlockPageScroll } from './page-scroll-lock';

test('the page stands still behind a dialog and gets its own padding back', () => {
  const { body } = document;
  // A narrower body stands for the scrollbar, which takes no room in this browser.
  body.style.cssText = 'padding-right: 7px; margin-right: 15px';
  lockPageScroll();
  lockPageScroll();
  expect(getComputedStyle(body).overflow).toBe('hidden');
  unlockPageScroll();
  expect(getComputedStyle(body).overflow).toBe('visible');
  expect(body.style.paddingRight).toBe('7px');
});
