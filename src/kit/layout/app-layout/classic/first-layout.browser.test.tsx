/*
 * Holds back the loading of the panels, to compare the place of the content before and after they
 * arrive.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AppLayout } from '../app-layout';
import { classicPanels } from './classic-app-layout';

test('content alone fetches no panels, and stays in its place when they arrive', async () => {
  // The test settles the promise itself, so the content can be measured while the panels are still
  // on their way.
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // Taken before the spy replaces it, or the mock would call itself.
  const { load } = classicPanels;
  const fetching = vi.spyOn(classicPanels, 'load').mockImplementation(() => arrival.then(load));
  const { rerender } = await render(<AppLayout navigationHide toolsHide content={<p>Pump</p>} />);
  expect(fetching).not.toHaveBeenCalled();

  await rerender(<AppLayout content={<p>Pump</p>} />);
  const content = page.getByText('Pump').element();
  const before = content.getBoundingClientRect().toJSON();
  arrive();
  await expect.element(page.getByRole('navigation'), { timeout: 10_000 }).toBeVisible();
  expect(content.getBoundingClientRect().toJSON()).toEqual(before);
});
