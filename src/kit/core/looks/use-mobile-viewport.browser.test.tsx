/*
 * Resizes the real browser page across the phone bound, which is inclusive, and reads the answer
 * of two components that share one state.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { useMobileViewport } from './use-mobile-viewport';

test('a page up to 688 px wide is a phone, and all components learn of a change', async () => {
  await page.viewport(688, 600);
  const { container } = await render(
    <>
      <Width />
      <Width />
    </>,
  );
  expect(container.textContent).toBe('phonephone');
  await page.viewport(689, 600);
  // The answer follows the `resize` event, so it is polled for.
  await expect.poll(() => container.textContent).toBe('deskdesk');
});

function Width() {
  return useMobileViewport() ? 'phone' : 'desk';
}
