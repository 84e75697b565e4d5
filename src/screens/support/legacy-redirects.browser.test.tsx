/*
 * Renders the redirects at a given address and reads from the shared history where they have led.
 * Each visit replaces the current address first, because the component takes its path from there.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import { LegacyRedirects } from './legacy-redirects';

async function visit(address: string) {
  getHistory().replace(address);
  // What the redirect leads to is another page's.
  const listen = vi.spyOn(getHistory(), 'listen').mockReturnValue(() => {});
  await render(<LegacyRedirects />, { wrapper: FixtureProviders });
  // Put back only after the render, so that whatever subscribes during it gets the stub, while
  // later code gets the real method.
  listen.mockRestore();
  return getHistory().location;
}

test('an old address keeps the dialog that it names', async () => {
  const { pathname, hash } = await visit('/plant/@assets/pump-7/@details#deleteAsset');
  // A path such as "/assets/x" splits into '', 'assets' and 'x', so index 1 is the first segment.
  expect([pathname.split('/')[1], hash]).toEqual(['assets', '#deleteAsset']);
});

test('an unknown address leads to the start, but not twice within a second', async () => {
  // Only the clock is faked: real timers must go on, as the polling assertion at the end waits
  // with them.
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  expect((await visit('/nowhere')).pathname).toBe('/');
  vi.setSystemTime(Date.now() + 500);
  expect((await visit('/nowhere')).pathname).toBe('/nowhere');
  // The first visit's render is still mounted, so the link may be there twice; the last one
  // belongs to the second visit.
  await expect.element(page.getByRole('link', { name: 'Back to home' }).last()).toBeVisible();
});
