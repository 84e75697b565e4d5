import { expect, test } from 'vitest';
import { lockPageScroll, unlockPageScroll } from './page-scroll-lock';

test.each([
  ['', ''],
  // A narrower body stands for the scrollbar, which takes no room in this browser.
  [' beside a scrollbar', 'margin-right: 15px'],
])(
  'the page%s stands still until the last dialog has gone, and gets its own padding back',
  (_, scrollbar) => {
    const { body } = document;
    body.style.cssText = `padding-right: 7px; ${scrollbar}`;
    lockPageScroll();
    lockPageScroll();
    unlockPageScroll();
    expect(getComputedStyle(body).overflow).toBe('hidden');
    unlockPageScroll();
    expect(getComputedStyle(body).overflow).toBe('visible');
    expect(body.style.paddingRight).toBe('7px');
  },
);
