/*
 * Presses the copy button by keyboard against a clipboard that works, one that refuses and none at
 * all, and checks the message in the live region.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { CopyToClipboard } from './copy-to-clipboard';

afterEach(() => void vi.restoreAllMocks());

const texts = { textToCopy: 'PUMP-7', copySuccessText: 'Copied', copyErrorText: 'Not copied' };

test.each([
  ['a clipboard that takes the text', { writeText: vi.fn(async () => {}) }, 'Copied'],
  ['one that refuses it', { writeText: vi.fn().mockRejectedValue(new Error('No permission')) }, 'Not copied'],
  ['none', undefined, 'Not copied'],
])('with %s, screen readers hear the truth and the button keeps the focus', async (_, clipboard, message) => {
  // `navigator.clipboard` is read through a getter, so the getter is what gets replaced.
  vi.spyOn(navigator, 'clipboard', 'get').mockReturnValue(clipboard as unknown as Clipboard);
  const { container } = await render(<CopyToClipboard {...texts} copyButtonText="Copy" />);
  await userEvent.keyboard('{Tab}{Enter}');
  // Writing is asynchronous and the message starts out empty, so the result has to be waited for.
  await expect.poll(() => container.querySelector('[aria-live="polite"]')?.textContent).toBe(message);
  await expect.element(page.getByRole('button', { name: 'Copy' })).toHaveFocus();
  if (clipboard) expect(clipboard.writeText).toHaveBeenCalledExactlyOnceWith('PUMP-7');
});
