/*
 * Drives a rendered toolbar with a real keyboard and pointer. The tests follow the focus from item
 * to item, the tooltip from name to feedback, and the id that a click reports. The last ones
 * change the items after a click and check where the focus goes.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ButtonGroup, type ButtonGroupProps } from './button-group';

/**
 * Good is disabled, so the arrow keys step from Copy straight to Bad.
 */
const items: ButtonGroupProps['items'] = [
  { type: 'icon-button', id: 'copy', text: 'Copy', iconName: 'copy', popoverFeedback: 'Copied' },
  {
    type: 'group',
    text: 'Rate',
    items: [
      { type: 'icon-button', id: 'good', text: 'Good', iconName: 'thumbs-up', disabled: true },
      { type: 'icon-button', id: 'bad', text: 'Bad', iconName: 'thumbs-down' },
    ],
  },
  { type: 'menu-dropdown', id: 'more', text: 'More', items: [{ id: 'edit', text: 'Edit' }] },
];

/**
 * Shared by the tests, which therefore look at the last call and not at how many there were.
 */
const onItemClick = vi.fn();
const renderToolbar = () =>
  render(
    <div style={{ padding: 80 }}>
      <button type="button">Before</button>
      <ButtonGroup variant="icon" ariaLabel="Message" items={items} onItemClick={onItemClick} />
      <button type="button">After</button>
    </div>,
  );
/**
 * The label comes first because the menu's trigger has no text; Before and After have no label and
 * are told by their text.
 */
const focused = () =>
  document.activeElement?.getAttribute('aria-label') ?? document.activeElement?.textContent;
const tooltip = (text: string) => page.getByText(text, { exact: true }).first();

test('the toolbar is one tab stop, in which the arrow keys go round', async () => {
  await renderToolbar();
  (page.getByRole('button', { name: 'Before' }).element() as HTMLElement).focus();
  const visited: unknown[] = [];
  // From More at the end, right goes round to Copy, and left goes back round to More. The last Tab
  // leaves the toolbar at once, whichever item has the focus.
  for (const key of ['Tab', 'ArrowRight', 'ArrowRight', 'ArrowRight', 'ArrowLeft', 'Home', 'End', 'Tab']) {
    await userEvent.keyboard(`{${key}}`);
    visited.push(focused());
  }
  expect(visited).toEqual(['Copy', 'Bad', 'More', 'Copy', 'More', 'Copy', 'More', 'After']);
  // Coming back lands on More, not on the first item, as the toolbar remembers the item last
  // focused.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  expect(focused()).toBe('More');
});

test('what a click did stays to be read until another item has the focus', async () => {
  await renderToolbar();
  const copy = page.getByRole('button', { name: 'Copy' });
  await copy.hover();
  await expect.element(tooltip('Copy')).toBeVisible();
  await copy.click();
  expect(onItemClick.mock.lastCall?.[0].detail).toEqual({ id: 'copy' });
  // Hovering over another item must not replace the feedback; moving the focus there does.
  await page.getByRole('button', { name: 'Bad' }).hover();
  await expect.element(tooltip('Copied')).toBeVisible();
  await userEvent.keyboard('{ArrowRight}');
  await expect.element(tooltip('Bad')).toBeVisible();
  await expect.element(tooltip('Copied')).not.toBeInTheDocument();
  await userEvent.keyboard('{Escape}');
  await expect.element(tooltip('Bad')).not.toBeInTheDocument();
});

test('a menu tells the entry that was chosen', async () => {
  await renderToolbar();
  await page.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  // The id is that of the entry, not "more", the id of the item that holds the menu.
  expect(onItemClick.mock.lastCall?.[0].detail).toEqual({ id: 'edit' });
});

type Items = NonNullable<ButtonGroupProps['items']>;

function Message({ answer }: { answer: (items: Items) => Items }) {
  const [shown, setShown] = useState(items ?? []);
  // The timer lets the click finish first, so the change comes in a later render. The state setter
  // calls the answer with the items shown by then.
  const answerLater = () => void setTimeout(() => setShown(answer));
  return <ButtonGroup variant="icon" items={shown} onItemClick={answerLater} />;
}

test.each([
  { name: 'takes its item away', answer: ([, ...rest]: Items) => rest },
  {
    name: 'disables its item',
    answer: ([copy, ...rest]: Items) => [{ ...copy, disabled: true } as Items[0], ...rest],
  },
])('the focus stays in the toolbar when a late reply $name', async ({ answer }) => {
  await render(<Message answer={answer} />);
  await page.getByRole('button', { name: 'Copy' }).click();
  // Copy is gone or disabled and Good is disabled, which leaves Bad as the first item that can
  // take the focus.
  await expect.element(page.getByRole('button', { name: 'Bad' })).toHaveFocus();
});
