/*
 * Renders boxes of several kinds and expects the hook's first report of a size to equal its
 * second.
 */
import { type CSSProperties, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { type SizeEntry, useSizeObserver } from './use-size-observer';

/**
 * Each box separates sizes that are easily confused. With `border-box`, the 90 by 40 frame leaves
 * 90 - 2 * (7 + 2) = 72 by 22 for content; the scaled box keeps its layout size of 100 by 50 but
 * covers 200 by 100 on screen.
 */
const boxes: Record<string, CSSProperties> = {
  'a plain box': { width: 100.5, height: 20.25 },
  'a box with a frame': { width: 100.5, height: 20, padding: '1.5px 3px', border: '2px solid' },
  'a frame within the size': {
    width: 90,
    height: 40,
    padding: 7,
    border: '2px solid',
    boxSizing: 'border-box',
  },
  'a scaled box': { width: 100, height: 50, transform: 'scale(2)' },
  'text in a line': { display: 'inline' },
};

test.each(Object.entries(boxes))('measures %s at once as the browser reports it later', async (_, style) => {
  const onSize = vi.fn<(entry: SizeEntry) => void>();
  await render(<MeasuredBox style={style} onSize={onSize} />);
  // The second report may come after the render has resolved, so the count is polled.
  await vi.waitFor(() => expect(onSize).toHaveBeenCalledTimes(2));
  const [first, second] = onSize.mock.calls;
  expect(first).toEqual(second);
});

function MeasuredBox({ style, onSize }: { style: CSSProperties; onSize: (entry: SizeEntry) => void }) {
  const box = useRef<HTMLDivElement>(null);
  useSizeObserver(box, onSize);
  return (
    <div ref={box} style={style}>
      text
    </div>
  );
}
