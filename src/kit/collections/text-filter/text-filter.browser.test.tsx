/*
 * Tests the filter field in a real browser with three kinds of owner: one whose list suspends, one
 * that ignores typing, and one with a very long count. The slow owner waits on a promise that the
 * test resolves itself, so what the field shows before and after the list is ready can be checked
 * separately.
 */
import { Suspense, use, useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { TextFilter } from './text-filter';

const search = page.getByRole('searchbox');

function SlowList({ drawing }: { drawing: Promise<void> }) {
  const [text, setText] = useState('');
  return (
    <Suspense>
      <TextFilter filteringText={text} onChange={({ detail }) => setText(detail.filteringText)} />
      <Rows text={text} drawing={drawing} />
    </Suspense>
  );
}

function Rows({ text, drawing }: { text: string; drawing: Promise<void> }) {
  // An empty text doesn't suspend, so the first render completes and its rows stay visible while a
  // typed text waits.
  if (text) use(drawing);
  return <p>Rows for "{text}"</p>;
}

test('shows every key at once, also in the middle of the text, while the list is still being drawn', async () => {
  let finishDrawing = () => {};
  await render(<SlowList drawing={new Promise((resolve) => (finishDrawing = resolve))} />);
  // The caret goes back between the two letters, so "um" lands inside: "p|p" becomes "pum|p". A
  // caret that jumped to the end would give "ppum".
  await userEvent.type(search, 'pp{ArrowLeft}um');
  await expect.element(search).toHaveValue('pump');
  await expect.element(page.getByText('Rows for ""')).toBeVisible();

  finishDrawing();
  await expect.element(page.getByText('Rows for "pump"')).toBeVisible();
});

test('ends with the text that its owner has settled on', async () => {
  // Without `onChange` the owner keeps "pump", so the typed "pumps" is dropped once the transition
  // is over.
  await render(<TextFilter filteringText="pump" />);
  await userEvent.type(search, 's');
  await expect.element(search).toHaveValue('pump');
});

test('a long count leaves room to type, and widens nothing', async () => {
  const { container } = await render(
    <div style={{ inlineSize: 320 }}>
      <TextFilter
        filteringText="pump"
        countText="3,412 of 12,870 machines match in the selected halls and lines"
      />
    </div>,
  );
  await expect.element(page.getByText('3,412')).toBeVisible();
  expect(container.firstElementChild?.scrollWidth).toBe(320);
  expect(search.element().getBoundingClientRect().width).toBeGreaterThan(140);
});
