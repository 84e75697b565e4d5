/*
 * Tests that the toggle button is controlled: it reports the state that a click asks for, and its
 * owner decides whether to pass that back. `Owner` plays this part in the first test, and the
 * second does without it.
 */
import { type FormEvent, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ToggleButton, type ToggleButtonProps } from './toggle-button';

const star = (name: string) => <svg data-testid={name} />;
const button = page.getByRole('button');
/**
 * Tells the drawn icon by its test id, read anew at each call because a press may swap the
 * element.
 */
const shownIcon = () => button.element().querySelector<SVGElement>('[data-testid]')?.dataset.testid;

function Owner(props: ToggleButtonProps) {
  const [pressed, setPressed] = useState(false);
  return <ToggleButton {...props} pressed={pressed} onChange={({ detail }) => setPressed(detail.pressed)} />;
}

// Without an icon for the pressed state, the ordinary one has to stay.
test.each([
  ['of its own', star('filled'), 'filled'],
  ['as before', undefined, 'empty'],
])('a click presses it, which shows an icon %s, and submits nothing', async (_, pressedIconSvg, icon) => {
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  await render(
    <form onSubmit={onSubmit}>
      <Owner iconSvg={star('empty')} pressedIconSvg={pressedIconSvg}>
        Favourite
      </Owner>
    </form>,
  );
  expect(shownIcon()).toBe('empty');
  await button.click();
  await expect.element(button).toHaveAttribute('aria-pressed', 'true');
  expect(shownIcon()).toBe(icon);
  await button.click();
  await expect.element(button).toHaveAttribute('aria-pressed', 'false');
  expect(onSubmit).not.toHaveBeenCalled();
});

test('it stays as it is until its owner changes it', async () => {
  const onChange = vi.fn();
  await render(<ToggleButton onChange={onChange}>Favourite</ToggleButton>);
  await button.click();
  await button.click();
  // Both clicks ask for true: nobody passed the first answer back, so the button was still
  // unpressed at the second.
  expect(onChange.mock.calls.map(([{ detail }]) => detail)).toEqual([{ pressed: true }, { pressed: true }]);
});
