/*
 * Checks which value the progress bar shows, what its live region says over time and what replaces
 * the bar at the end. One test runs on fake timers, so the real ones are restored after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ProgressBar, type ProgressBarProps } from './progress-bar';

afterEach(() => void vi.useRealTimers());

test.each([
  [-5, 0],
  [33.4, 33],
  [150, 100],
])('a progress of %d fills the bar to %d %', async (value, shown) => {
  await render(<ProgressBar value={value} label="Upload" />);
  await expect.element(page.getByRole('progressbar', { name: 'Upload' })).toHaveValue(shown);
  await expect.element(page.getByText(`${shown}%`, { exact: true })).toBeVisible();
});

test('progress is said at once, then every five seconds, and never without its last value', async () => {
  vi.useFakeTimers();
  const { container, rerender } = await render(<ProgressBar value={1.5} label="Upload" />);
  const said = () => container.querySelector('[aria-live]')?.textContent;
  // The value is said as given, not as the rounded 2% of the bar.
  expect(said()).toBe('Upload: 1.5%');
  for (const value of [20, 40, 60]) {
    await rerender(<ProgressBar value={value} label="Upload" />);
    await vi.advanceTimersByTimeAsync(1000);
    // The three rounds take 3000 ms in all, which is within the five seconds after the first
    // announcement.
    expect(said()).toBe('Upload: 1.5%');
  }
  // Now 5100 ms have passed: 20 and 40 are dropped and 60, the latest value, is said.
  await vi.advanceTimersByTimeAsync(2100);
  await vi.waitFor(() => expect(said()).toBe('Upload: 60%'));
});

test('a link in the label is read with it, but there only once for Tab', async () => {
  const { container } = await render(<ProgressBar value={20} label={<a href="#images">Images</a>} />);
  await expect.poll(() => container.querySelector('[aria-live]')?.textContent).toBe('Images: 20%');
  await userEvent.tab();
  await expect.element(page.getByRole('link', { name: 'Images' })).toHaveFocus();
  await userEvent.tab();
  // The live region holds a second copy of the link. The focus leaves the container on this Tab
  // only if that copy can't be reached.
  expect(container.contains(document.activeElement)).toBe(false);
});

test.each<[string, ProgressBarProps, number]>([
  ['with a button to go on', {}, 1],
  ['but no button in a flash message', { variant: 'flash' }, 0],
])('the result takes the bar’s place, %s', async (_, props, buttonCount) => {
  const onResultButtonClick = vi.fn();
  const result = { resultText: 'Lost', resultButtonText: 'Try again', onResultButtonClick };
  await render(<ProgressBar status="error" {...result} {...props} />);
  expect(page.getByRole('progressbar').elements()).toHaveLength(0);
  await expect.element(page.getByText('Lost')).toBeVisible();
  // Presses whatever buttons there are, so the number of calls equals the number of buttons, and
  // is zero in a flash message.
  for (const button of page.getByRole('button').all()) await button.click();
  expect(onResultButtonClick).toHaveBeenCalledTimes(buttonCount);
});
