/*
 * Follows the mark on the body through key presses, a click and the removal of the component that
 * asked for it.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { useKeyboardFocusMarker } from './use-keyboard-focus-marker';

function Component() {
  useKeyboardFocusMarker();
  return <button type="button">Press</button>;
}

test('the page is marked from a key press to the next mouse press, while a component is there', async () => {
  const isMarked = () => document.body.dataset.kelvrauiFocusVisible === 'true';
  const { getByRole, unmount } = await render(<Component />);
  // A modifier key pressed alone leaves the page unmarked.
  await userEvent.keyboard('{Shift}');
  expect(isMarked()).toBe(false);
  await userEvent.tab();
  expect(isMarked()).toBe(true);
  await getByRole('button').click();
  expect(isMarked()).toBe(false);
  // With the only user of the hook gone, its key listener is gone too, so the next Tab leaves no
  // mark.
  await unmount();
  await userEvent.tab();
  expect(isMarked()).toBe(false);
});
