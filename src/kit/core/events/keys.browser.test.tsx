/*
 * Presses real keys on a focused button and records which handlers run, once for each direction of
 * writing. Clicks are made by hand, as only their fields matter.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { isPlainPrimaryClick, routeKeyPress } from './keys';

const handlerNames = ['onInlineStart', 'onInlineEnd', 'onBlockEnd', 'onActivate', 'onDefault'] as const;

test.each([
  ['ltr', 'onInlineStart onInlineEnd onBlockEnd onActivate onActivate onDefault'],
  ['rtl', 'onInlineEnd onInlineStart onBlockEnd onActivate onActivate onDefault'],
])('keys mean directions of writing (%s)', async (dir, expected) => {
  const called: string[] = [];
  const handlers = Object.fromEntries(handlerNames.map((name) => [name, () => called.push(name)]));
  const { getByRole } = await render(
    <div dir={dir}>
      <button type="button" onKeyDown={(event) => routeKeyPress(event, handlers)}>
        Item
      </button>
    </div>,
  );
  // Key presses go to the focused element.
  (getByRole('button').element() as HTMLElement).focus();
  // Seven keys give six names: Enter and the space both activate, and x falls to the default.
  // Escape has a name of its own but no handler here, so nothing is called for it.
  await userEvent.keyboard('{ArrowLeft}{ArrowRight}{ArrowDown}{Enter} x{Escape}');
  expect(called.join(' ')).toBe(expected);
});

test.each([
  [{}, true],
  [{ ctrlKey: true }, false],
  [{ button: 1 }, false],
])('a click with %o follows a link in place: %s', (init, expected) => {
  expect(isPlainPrimaryClick(new MouseEvent('click', init))).toBe(expected);
});
