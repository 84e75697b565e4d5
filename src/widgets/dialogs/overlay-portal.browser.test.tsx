/*
 * Stacks one layer on another in a real browser, and checks that the lower one is hidden without
 * being unmounted and hears no clicks meanwhile.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { OverlayPortal } from './overlay-portal';

test('a layer hides the one it was opened from, which keeps what was typed', async () => {
  const close = vi.fn();
  const layers = (isScanning: boolean) => (
    <OverlayPortal onClickOutside={close}>
      <input aria-label="Number" />
      {isScanning && <OverlayPortal params={{ hideUI: true }}>Point at the code</OverlayPortal>}
    </OverlayPortal>
  );
  const screen = await render(layers(false), { wrapper: FixtureProgram });
  const field = page.getByLabelText('Number');
  await field.click();
  await userEvent.keyboard('4711');
  // The click into the field counts, since the handler sits on the layer around the content.
  expect(close).toHaveBeenCalledOnce();

  await screen.rerender(layers(true));
  await expect.element(page.getByText('Point at the code')).toBeVisible();
  await expect.element(field).not.toBeVisible();
  // React passes events from a nested portal on to its parent, so the count stays at one because a
  // covered layer has no handler.
  await page.getByText('Point at the code').click();
  expect(close).toHaveBeenCalledOnce();

  await screen.rerender(layers(false));
  await expect.element(field).toBeVisible();
  await expect.element(field).toHaveValue('4711');
});
