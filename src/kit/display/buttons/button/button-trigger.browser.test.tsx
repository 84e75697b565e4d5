/*
 * Checks with the keyboard that a read-only trigger does not report a press.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ButtonTrigger } from './button-trigger';

test('a read-only trigger can be reached but opens nothing', async () => {
  const onClick = vi.fn();
  const { rerender } = await render(<ButtonTrigger onClick={onClick} />);
  await userEvent.keyboard('{Tab}{Enter}');
  expect(onClick).toHaveBeenCalledOnce();
  await rerender(<ButtonTrigger onClick={onClick} readOnly />);
  await userEvent.keyboard('{Enter}');
  // The focus stays on the trigger through the second render, so a count still at one means that
  // Enter was ignored.
  expect(onClick).toHaveBeenCalledOnce();
});
