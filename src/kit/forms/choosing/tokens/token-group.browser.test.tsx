/*
 * Checks where the focus lands when tokens go, appear or are hidden again, and which tokens
 * remain. Owner starts with four tokens and removes the one whose index it is told, as an
 * application would.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { TokenGroup, type TokenGroupProps } from './token-group';

function Owner(props: TokenGroupProps) {
  const [labels, setLabels] = useState(['A', 'B', 'C', 'D']);
  return (
    <TokenGroup
      items={labels.map((label) => ({ label, dismissLabel: `Remove ${label}` }))}
      i18nStrings={{ limitShowMore: 'More', limitShowFewer: 'Fewer' }}
      onDismiss={({ detail }) => setLabels(labels.filter((_, index) => index !== detail.itemIndex))}
      {...props}
    />
  );
}

/**
 * Exact, since names are otherwise matched in part.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
const tokens = () =>
  page
    .getByRole('group')
    .elements()
    .map(({ textContent }) => textContent);

test('the focus goes to the token that takes the place of a dismissed one, else to the one before', async () => {
  await render(<Owner />);
  await userEvent.keyboard('{Tab}{Tab}');
  // The second Tab reaches B, at index 1. Dismissing it moves C there, then D. After D nothing is
  // left at index 1, so the focus falls back to A.
  for (const next of ['C', 'D', 'A']) {
    await userEvent.keyboard('{Enter}');
    await expect.element(button(`Remove ${next}`)).toHaveFocus();
  }
  expect(tokens()).toEqual(['A']);
});

test('expanding goes to the first token that was hidden, and collapsing stays on the toggle', async () => {
  await render(<Owner limit={1} />);
  // One of four tokens is shown, so three are hidden and B is the first of them.
  await button('More (+3)').click();
  await expect.element(button('Remove B')).toHaveFocus();
  await button('Fewer').click();
  await expect.element(button('More (+3)')).toHaveFocus();
  expect(tokens()).toEqual(['A']);
});

test('with a limit of 0 there is only the toggle, with the plain count', async () => {
  await render(<Owner limit={0} />);
  // With no token shown the number is the total, not an addition, hence no plus.
  await expect.element(button('More (4)')).not.toHaveAttribute('aria-controls');
  expect(page.getByRole('list').query()).toBeNull();
});

test('a read-only group keeps its tokens', async () => {
  await render(<Owner readOnly />);
  // Enter meets whatever the first Tab reaches, and no token may go.
  await userEvent.keyboard('{Tab}{Enter}');
  expect(tokens()).toHaveLength(4);
});
