/*
 * Types one word into the field and checks the match it reports: case counts only with
 * `exactCase`, while a missing accent or a trailing blank spoils the match with `anyCase` too.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { ConfirmationWordField } from './confirmation-word-field';

test.each([
  ['exactCase', 'löschen', true],
  ['exactCase', 'Löschen', false],
  ['anyCase', 'LÖSCHEN', true],
  ['anyCase', 'loschen', false],
  ['anyCase', 'löschen ', false],
] as const)('with %s "%s" matches "löschen": %s', async (comparison, typed, isMatch) => {
  const report = vi.fn();
  await render(<ConfirmationWordField word="löschen" comparison={comparison} onMatchChange={report} />, {
    wrapper: FixtureProgram,
  });
  await page.getByPlaceholder('löschen').fill(typed);
  // The field reports every change, so only the last call tells about the full text.
  expect(report).toHaveBeenLastCalledWith(isMatch);
});
