import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { ignoreSecondTap } from './ignore-second-tap';

test.each(['touchmove', 'wheel'])('what has taken the place of a button gets the next %s', async (type) => {
  // What keeps a second tap away would stay for good.
  const animate = vi.spyOn(HTMLElement.prototype, 'animate').mockReturnValue({} as Animation);
  onTestFinished(() => animate.mockRestore());
  const button = document.createElement('button');
  button.textContent = 'Close';
  document.body.append(button);
  onTestFinished(() => button.remove());
  await page.getByRole('button', { name: 'Close' }).click();
  const { x, y, width, height } = button.getBoundingClientRect();
  const findTarget = () => document.elementFromPoint(x + width / 2, y + height / 2);

  ignoreSecondTap();
  expect(findTarget()).not.toBe(button);
  findTarget()?.dispatchEvent(new Event(type, { bubbles: true }));
  expect(findTarget()).toBe(button);
});
