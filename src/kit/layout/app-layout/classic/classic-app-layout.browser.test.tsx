/*
 * Runs the shared look cases with the classic panels loaded, then checks that sticky messages
 * survive scrolling in a nested layout.
 */
import { beforeAll, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { testLookCases } from '../fixture-look-cases';
import { Plant } from '../fixture-plant';
import { classicPanels } from './classic-app-layout';

// The panels come through a dynamic import; loaded beforehand, they don't arrive in the middle of
// a test.
beforeAll(() => classicPanels.load());

testLookCases();

test('sticky messages stay in view also inside a layout that scrolls by itself', async () => {
  await render(
    <Plant
      disableBodyScroll
      content={
        <Plant navigationHide toolsHide stickyNotifications notifications="Two gateways are offline." />
      }
    />,
  );
  const message = page.getByText('Two gateways');
  await expect.element(message).toBeVisible();
  // The outer main is the scroller here, since disableBodyScroll is set; first() picks it over the
  // nested one.
  page.getByRole('main').first().element().scrollTop = 500;
  await expect.element(message).toBeInViewport();
});
