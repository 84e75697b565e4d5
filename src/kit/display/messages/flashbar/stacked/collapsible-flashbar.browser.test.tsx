/*
 * Checks the pile in a real browser, mostly by keyboard: expanding, collapsing and closing
 * messages must leave the focus in a sensible place. A small owner component keeps the names in
 * state and removes the closed one, so the focus is tested against real updates of the list.
 */
import { useState } from 'react';
import { afterEach, beforeAll, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Flashbar, type FlashbarItem, flashbarStack } from '../flashbar';

// The pile is fetched on demand. Loaded beforehand, it is there from the start, and the tests
// don't meet the plain list first.
beforeAll(() => flashbarStack.load());
afterEach(() => void Object.assign(window, { vistrel: undefined }));

const i18nStrings = { notificationBarText: 'Messages', notificationBarAriaLabel: 'All messages' };

function Stack({ hasIds }: { hasIds: boolean }) {
  const [names, setNames] = useState(['Pump', 'Fan', 'Mixer', 'Press', 'Drill']);
  const items = names.map(
    (name): FlashbarItem => ({
      ...(hasIds && { id: name }),
      content: name,
      dismissible: true,
      dismissLabel: `Close ${name}`,
      onDismiss: () => setNames((shown) => shown.filter((other) => other !== name)),
    }),
  );
  return <Flashbar stackItems items={items} i18nStrings={i18nStrings} />;
}

const button = () => page.getByRole('button', { name: 'All messages' });
/**
 * Lists what can be reached by role. Cards behind the first are hidden from assistive technology,
 * so a collapsed pile of five gives one name.
 */
const messages = () =>
  page
    .getByRole('listitem')
    .elements()
    .map(({ textContent }) => textContent);

test.each([true, false])('keys expand and collapse the pile and keep the focus (ids: %s)', async (hasIds) => {
  const heard: string[] = [];
  const vistrel = (_: string, { eventType, eventValue }: Record<string, string>) =>
    heard.push(`${eventType} ${eventValue}`);
  Object.assign(window, { vistrel });
  await render(<Stack hasIds={hasIds} />);
  expect(messages()).toEqual(['Pump']);
  // The bar comes before the list while collapsed, so the first Tab reaches its button.
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.poll(messages).toEqual(['Pump', 'Fan', 'Mixer', 'Press', 'Drill']);
  // With ids the first message takes the focus after expanding. Without them it can't be looked
  // up, and the focus stays on the button.
  if (hasIds) await expect.poll(() => document.activeElement?.textContent).toBe('Pump');
  else await expect.element(button()).toHaveFocus();

  // The bar now stands below the list.
  for (let presses = 0; document.activeElement !== button().element() && presses < 9; presses++) {
    // The number of presses is limited, so that a button out of reach fails the test below and
    // does not hang it.
    await userEvent.keyboard('{Tab}');
  }
  await userEvent.keyboard('{Enter}');
  await expect.poll(messages).toEqual(['Pump']);
  await expect.element(button()).toHaveFocus();
  // The render metric also ends in 5, so just the last two events are compared.
  expect(heard.filter((event) => / 5$/.test(event)).slice(-2)).toEqual(['expand 5', 'collapse 5']);
});

test('who closes one message after the other never loses the focus', async () => {
  await render(<Stack hasIds />);
  await button().click();
  for (const [closed, next] of [
    ['Mixer', 'Pump'],
    ['Pump', 'Fan'],
    ['Fan', 'Press'],
    ['Press', 'Drill'],
  ]) {
    // Closing "Mixer" leads to "Pump", the first one left, and not to its neighbour. Each later
    // round closes the message that the focus was led to.
    page
      .getByRole('button', { name: `Close ${closed}` })
      .element()
      .focus();
    await userEvent.keyboard('{Enter}');
    await expect.poll(() => document.activeElement?.textContent).toBe(next);
  }
  // One message is left, which needs no bar.
  expect(button().elements()).toEqual([]);
});
