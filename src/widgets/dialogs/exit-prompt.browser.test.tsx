/*
 * Checks in a real browser that unsaved changes hold the user on the page, whether they leave by
 * Back or by a new address. Each choice in the question then decides where the history ends up.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import { ExitPrompt } from './exit-prompt';

const history = getHistory();

/**
 * Always has unsaved changes. Its answers differ so that both ways are covered: confirming returns
 * false and stays, cancelling returns true and goes on.
 */
function Settings() {
  const [isAsking, setAsking] = useState(false);
  return (
    <ExitPrompt
      when
      showPrompt={isAsking}
      setShowPrompt={setAsking}
      title="Save?"
      description="You have changed the units."
      confirmText="Save"
      cancelText="Leave without saving"
      onConfirm={() => false}
      onCancel={() => true}
    />
  );
}

test('Back closes the question, and nothing else', async () => {
  // Gives Back an entry to return to, so that a Back that isn't held would show as `/legal`.
  history.push('/legal');
  history.push('/settings');
  await render(<Settings />, { wrapper: FixtureProgram });
  // The first Back asks, the second closes the question, and the third must be held again.
  for (const isAsking of [true, false, true]) {
    window.history.back();
    await expect.poll(() => Boolean(page.getByRole('dialog').query())).toBe(isAsking);
    expect(history.location.pathname).toBe('/settings');
  }
});

test.each([
  { choice: 'Close dialog', pathname: '/settings' },
  { choice: 'Save', pathname: '/settings' },
  { choice: 'Leave without saving', pathname: '/legal' },
])('with unsaved changes "$choice" leads to $pathname', async ({ choice, pathname }) => {
  history.push('/settings');
  await render(<Settings />, { wrapper: FixtureProgram });
  history.push('/legal');
  expect(history.location.pathname).toBe('/settings');
  await page.getByRole('button', { name: choice }).click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(history.location.pathname).toBe(pathname);
});
