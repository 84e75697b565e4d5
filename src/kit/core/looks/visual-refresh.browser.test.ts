/*
 * One test covers both steps, because the module remembers its first answer for as long as the
 * page lives.
 */
import { expect, test, vi } from 'vitest';
import { isAppLayoutToolbarEnabled, isVisualRefresh } from './visual-refresh';

test('a hosting page chooses the refreshed look by its flag, once and for all', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const flag = vi.fn(() => true);
  Object.assign(window, {
    [Symbol.for('kelvraui-visual-refresh-flag')]: flag,
    [Symbol.for('kelvraui-global-flags')]: { appLayoutWidget: true },
  });
  expect(isAppLayoutToolbarEnabled()).toBe(true);
  expect(document.body.className).toBe('kelvraui-visual-refresh');

  // Neither the flag nor the class asks for the refreshed look now, so only the remembered answer
  // can give true.
  flag.mockReturnValue(false);
  document.body.className = '';
  expect(isVisualRefresh()).toBe(true);
  expect(warn).toHaveBeenCalledOnce();
});
