/*
 * Renders a table that marks its own renders, and reads the marks back from the browser's
 * performance timeline. That timeline belongs to the whole page, so it is emptied before each
 * test.
 */
import { useRef } from 'react';
import { beforeEach, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { InModalContext } from '../contexts/in-modal';
import { useRenderMarks } from './use-render-marks';

beforeEach(() => performance.clearMarks());

function getMarks() {
  return performance.getEntriesByType('mark').map((mark) => [mark.name, (mark as PerformanceMark).detail]);
}

test('marks the first render and each change after it, by the id that the element carries', async () => {
  const { container, rerender } = await render(<Table rows={1} />);
  // With `rows` still 1 the dependencies are equal and no mark is set; only the step to 2 below
  // adds one.
  await rerender(<Table rows={1} />);
  await rerender(<Table rows={2} />);
  const instanceIdentifier = container.firstElementChild?.getAttribute('data-analytics-performance-mark');
  expect(getMarks()).toEqual([
    ['tableRendered', { source: 'kelvraui', instanceIdentifier, rows: 1 }],
    ['tableUpdated', { source: 'kelvraui', instanceIdentifier, rows: 2 }],
  ]);
});

test('what nobody sees, or only in a dialog, is not marked', async () => {
  // The hidden parent leaves its table without width or height, while the second table has a size
  // and is left out for its context alone.
  await render(
    <>
      <div hidden>
        <Table rows={1} />
      </div>
      <InModalContext value={{ isInModal: true }}>
        <Table rows={1} />
      </InModalContext>
    </>,
  );
  expect(getMarks()).toEqual([]);
});

function Table({ rows }: { rows: number }) {
  const table = useRef<HTMLDivElement>(null);
  // The ref has to sit on the outermost element, whose size decides whether a mark is set.
  const attributes = useRenderMarks('table', true, table, () => ({ rows }), [rows]);
  return (
    <div ref={table} {...attributes}>
      {rows}
    </div>
  );
}
