/*
 * Lays out the same boxes in both directions of writing and expects the same logical distances
 * from the geometry helpers.
 */
import { afterEach, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { getLogicalOffsetInlineStart, getLogicalRect, getLogicalScrollInlineStart } from './logical-geometry';

// The direction is set on the document that the tests share, so it must not outlast a test.
afterEach(() => {
  document.documentElement.dir = '';
});

test.each(['ltr', 'rtl'])('distances count from the side where text begins (%s)', async (dir) => {
  document.documentElement.dir = dir;
  const { getByTestId } = await render(
    <div
      data-testid="outer"
      style={{
        position: 'absolute',
        insetInlineStart: 10,
        top: 20,
        width: 100,
        height: 50,
        overflow: 'auto',
      }}
    >
      <div
        data-testid="inner"
        style={{ position: 'absolute', insetInlineStart: 30, width: 400, height: 5 }}
      />
    </div>,
  );
  const outer = getByTestId('outer').element() as HTMLElement;
  expect(getLogicalRect(outer)).toEqual({
    insetBlockStart: 20,
    insetBlockEnd: 70,
    blockSize: 50,
    insetInlineStart: 10,
    insetInlineEnd: 110,
    inlineSize: 100,
  });
  // From right to left, `offsetLeft` is 100 - 30 - 400 = -330, which the helper turns back: 100 -
  // 400 + 330 = 30.
  expect(getLogicalOffsetInlineStart(getByTestId('inner').element() as HTMLElement)).toBe(30);
  // From right to left, `scrollLeft` starts at 0 and goes negative.
  outer.scrollBy(dir === 'rtl' ? -40 : 40, 0);
  expect(getLogicalScrollInlineStart(outer)).toBe(40);
});
