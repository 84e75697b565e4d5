/*
 * Types a text into ManualSignIn, presses Start and looks at what reaches the store and
 * signInContext. The rows cover a wrapped link, a bare query, two codes that differ in the last
 * letter, and a query without its stage. The project "before" tells the refused ones, as it then
 * stays in the store.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureProject } from '#src/context/fixture-program';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import { ManualSignIn } from './manual-sign-in';
import { signInContext } from './sign-in-context';

const store = await getStore();
const { stage: _, ...withoutStage } = fixtureProject;
const query = new URLSearchParams({ ...fixtureProject, projectId: 'linked' });

afterEach(() => void vi.useRealTimers());
beforeEach(() => {
  // The fake clock also runs along with the real one, so waiting for the page still works.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  // The context outlives a test: the reason that one row sets would show up in the next.
  signInContext.reason = 'auto';
  store.dispatch(updateUserConfig({ ...fixtureProject, projectId: 'before' }));
});

test.each([
  { text: `https://mail.example/click?${query}\n`, projectId: 'linked', reason: 'manual_enter' },
  { text: `?${query}`, projectId: 'linked', reason: 'manual_enter' },
  { text: 'SHWPLNT22V', projectId: 'SHWPLNT22V', reason: 'auto' },
  { text: 'SHWPLNT22W', projectId: 'before', reason: 'auto' },
  { text: `?${new URLSearchParams(withoutStage)}`, projectId: 'before', reason: 'auto' },
])('$text sets up the project "$projectId"', async ({ text, projectId, reason }) => {
  await render(<ManualSignIn />, { wrapper: FixtureProgram });
  const field = page.getByRole('textbox', { name: 'Enter the project link' });
  await field.fill(text);
  await page.getByRole('button', { name: 'Start' }).click();
  expect(store.getState().userConfig.projectId).toBe(projectId);
  expect(signInContext.reason).toBe(reason);
  if (projectId !== 'before') return;
  await expect.element(field).toHaveAttribute('aria-invalid', 'true');
  // As long as manualSignInErrorDuration, after which the mark must be gone.
  await vi.advanceTimersByTimeAsync(2000);
  await expect.element(field).not.toHaveAttribute('aria-invalid', 'true');
});
