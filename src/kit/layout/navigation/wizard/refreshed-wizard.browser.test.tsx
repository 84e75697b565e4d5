/*
 * Runs the wizard in a browser with the class of the refreshed look on the body, which is set
 * before anything is rendered.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Wizard } from './wizard';

document.body.classList.add('kelvraui-visual-refresh');

test('the refreshed list of steps is used by keyboard, but for the steps that are not open', async () => {
  const onNavigate = vi.fn();
  const steps = ['Machine', 'Sensors', 'Summary'].map((title) => ({ title, content: title }));
  await render(<Wizard steps={steps} onNavigate={onNavigate} />);
  // An aria-disabled button counts as disabled, so without force the click would wait for it.
  await page.getByRole('button', { name: 'Summary' }).click({ force: true });
  expect(onNavigate).not.toHaveBeenCalled();

  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  await expect.element(page.getByRole('heading')).toHaveTextContent('Sensors');
  const first = page.getByRole('button', { name: 'Machine' });
  (first.element() as HTMLElement).focus();
  // Space acts on release, and once: a second call would add another reason.
  await userEvent.keyboard(' ');
  expect(onNavigate.mock.calls.map(([{ detail }]) => detail.reason)).toEqual(['next', 'step']);
  await expect.element(first).toHaveAttribute('aria-current', 'step');
});
