/*
 * Checks in a real browser that after a tap the next one reaches nothing until a short moment has
 * passed or the user does something else. Before each test the button is clicked and the moment
 * begins. The mocked animation never runs out by itself, so `endTime` ends the moment by calling
 * its `onfinish`.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ignoreSecondTap } from './ignore-second-tap';

// What keeps the second tap away stays until a test ends it.
const time = {} as Animation;
vi.spyOn(HTMLElement.prototype, 'animate').mockReturnValue(time);
const endTime = () => time.onfinish?.call(time, new AnimationPlaybackEvent('finish'));

let button: HTMLButtonElement;
beforeEach(async () => {
  button = document.createElement('button');
  button.textContent = 'Delete';
  button.style.width = '100px';
  document.body.append(button);
  onTestFinished(() => button.remove());
  await page.getByRole('button').click();
  ignoreSecondTap();
  onTestFinished(endTime);
});

function findTarget(offset = 0) {
  const { x, y, width, height } = button.getBoundingClientRect();
  return document.elementFromPoint(x + width / 2 + offset, y + height / 2);
}

test.each(['touchmove', 'wheel'])('what has taken the place of a button gets the next %s', (type) => {
  expect(findTarget()).not.toBe(button);
  findTarget()?.dispatchEvent(new Event(type, { bubbles: true }));
  expect(findTarget()).toBe(button);
});

test('whoever presses a key can tap at once', async () => {
  await userEvent.keyboard('{Escape}');
  expect(findTarget()).toBe(button);
});

// The button is 100px wide, so 45px from its centre is still 5px inside its edge.
test('quick people choose a little beside the tap', () => {
  expect(findTarget(45)).toBe(button);
});

test('nobody hears the second tap, not even what closes by one beside it', () => {
  const hear = vi.fn();
  const types = ['mousedown', 'click'];
  // Capturing listeners on `window` come first in an event's path, so silence here means that
  // nothing further down heard the tap either.
  for (const type of types) window.addEventListener(type, hear, true);
  onTestFinished(() => types.forEach((type) => void window.removeEventListener(type, hear, true)));
  const tap = () => {
    for (const type of types)
      findTarget()?.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true }));
  };
  tap();
  expect(hear).not.toHaveBeenCalled();
  endTime();
  tap();
  expect(hear).toHaveBeenCalledTimes(2);
});

// Touch events keep going to the element where the touch began, so `touched` is looked up before
// the moment ends. Cancelling `touchend` keeps the browser from making a click of it.
test('a tap that outlasts the moment clicks nothing, and the page learns its end', () => {
  const touched = findTarget();
  endTime();
  const end = new Event('touchend', { bubbles: true, cancelable: true });
  const hear = vi.fn();
  document.addEventListener('touchend', hear, { once: true });
  touched?.dispatchEvent(end);
  expect([end.defaultPrevented, hear.mock.calls.length]).toEqual([true, 1]);
});
