/*
 * Checks that `usePageBlock` counts the layouts that cover the page.
 */
import { expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { usePageBlock } from './use-page-block';

test('the page stays still until no layout has a panel over it', async () => {
  const isStill = () => getComputedStyle(document.body).overflow === 'hidden';
  const outer = await renderHook((isCovered?: boolean) => usePageBlock(isCovered ?? true));
  const inner = await renderHook((isCovered?: boolean) => usePageBlock(isCovered ?? true));
  // The count falls from 2 to 1, so the page stays blocked.
  await outer.rerender(false);
  expect(isStill()).toBe(true);
  // Unmounting runs the effect's cleanup, which brings the count to 0.
  await inner.unmount();
  expect(isStill()).toBe(false);
});
