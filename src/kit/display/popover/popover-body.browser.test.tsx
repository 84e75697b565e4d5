/*
 * Checks in a real browser how a popover's panel, rendered without a trigger, deals with focus and
 * the Escape key. The onDismiss mocks only count their calls, so a dismissal shows up as a number
 * and not as a closed panel.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Modal } from '../panels/modal/modal';
import { PopoverBody } from './popover-body';

test('a popover that can be dismissed is a dialog, which takes the focus and keeps it', async () => {
  const onDismiss = vi.fn();
  await render(
    <>
      <PopoverBody header="Bearing" dismissButton dismissAriaLabel="Close" onDismiss={onDismiss}>
        <a href="#details">Details</a>
      </PopoverBody>
      <a href="#outside">Outside</a>
    </>,
  );
  await expect.element(page.getByRole('dialog', { name: 'Bearing' })).toBeVisible();
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('link', { name: 'Details' })).toHaveFocus();
  // Tab has to go from the panel's last link back to the dismiss button, so that Enter presses it.
  // If the focus got out, Enter would follow the outside link and the count would stay at zero.
  await userEvent.keyboard('{Tab}{Enter}');
  expect(onDismiss).toHaveBeenCalledOnce();
});

test('Escape dismisses a popover whose text was clicked, and nothing around it', async () => {
  const [onDismiss, onKeyDown] = [vi.fn(), vi.fn()];
  await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a dialog around the popover.
    <div onKeyDown={onKeyDown}>
      <PopoverBody dismissButton={false} onDismiss={onDismiss}>
        On the motor
      </PopoverBody>
    </div>,
  );
  await page.getByText('On the motor').click();
  await userEvent.keyboard('{Escape}');
  expect(onDismiss).toHaveBeenCalledOnce();
  // The wrapper would hear a key press that bubbles, so no call means that the popover stopped it.
  expect(onKeyDown).not.toHaveBeenCalled();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

test('Escape in a dialog that the popover has opened leaves the popover open', async () => {
  const [onDismiss, onClose] = [vi.fn(), vi.fn()];
  await render(
    <PopoverBody dismissButton={false} onDismiss={onDismiss}>
      <Modal visible onDismiss={onClose} />
    </PopoverBody>,
  );
  // React events bubble along the component tree, so this key press could reach the popover's
  // handlers wherever the modal sits in the DOM.
  await userEvent.keyboard('{Escape}');
  expect(onClose).toHaveBeenCalledOnce();
  expect(onDismiss).not.toHaveBeenCalled();
});
