/*
 * Checks in a real browser what depends on layout: the height that the header's ground reports to
 * its surroundings, and the centring of content with a limited width.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { BackgroundOverlapContext } from '#src/kit/core/contexts/background-overlap';
import { ContentLayout, type ContentLayoutProps } from './content-layout';

/**
 * A fixed height keeps the expected sums independent of fonts.
 */
const header = <div style={{ height: 50 }}>Header</div>;

// The sums are the header's 50 px, 16 px of spacing below it and, where content overlaps, 40 more:
// 106 or 66. Missing content switches the overlap off just as `disableOverlap` does. A secondary
// header alone isn't rendered, which leaves 0.
test.each<[string, ContentLayoutProps, number]>([
  ['under the header and 40 px of the content', { header, children: 'Content' }, 50 + 16 + 40],
  ['to the end of the header without overlap', { header, children: 'Content', disableOverlap: true }, 66],
  ['to the end of the header without content', { header }, 66],
  ['nowhere without a header', { secondaryHeader: header, disableOverlap: true, children: 'Content' }, 0],
])(
  'the layout around it learns that the ground reaches %s, and when it has gone',
  async (_, props, height) => {
    const report = vi.fn();
    const { unmount } = await render(
      <BackgroundOverlapContext value={report}>
        <ContentLayout {...props} />
      </BackgroundOverlapContext>,
    );
    // Sizes are reported by an observer some time after rendering, so the test polls for the last
    // call; earlier ones may carry other heights.
    await expect.poll(() => report.mock.lastCall).toEqual([height]);
    await unmount();
    // Unmounting has to take the height back, or the surroundings would keep a ground that no
    // longer exists.
    expect(report).toHaveBeenLastCalledWith(0);
  },
);

test('content of a limited width stands in the middle', async () => {
  await render(
    <div style={{ width: 1000 }}>
      <ContentLayout maxContentWidth={800}>
        <p>Content</p>
      </ContentLayout>
    </div>,
  );
  const { left, width } = page.getByText('Content').element().getBoundingClientRect();
  // The wrapper's own left edge is subtracted so that margins of the test page don't matter. Of
  // 1000 px, 800 are content, which leaves 100 on either side.
  const start = document.querySelector('[style*="1000px"]')?.getBoundingClientRect().left ?? 0;
  expect([left - start, width]).toEqual([100, 800]);
});
