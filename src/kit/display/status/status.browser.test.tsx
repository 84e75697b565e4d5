/*
 * Checks in a real browser what depends on layout: that a badge or status keeps its word on one
 * line beside a long text, and that the status icon is level with its text.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Badge } from './badge/badge';
import { StatusIndicator } from './status-indicator/status-indicator';

test.each([
  ['badge', Badge],
  ['status', StatusIndicator],
])('a long text beside a %s leaves it room for its word', async (_, Status) => {
  await render(
    <div style={{ display: 'flex', alignItems: 'start', inlineSize: 200, lineHeight: '18px' }}>
      <p>Cooling water pump of the second rolling mill, drive end</p>
      <Status data-testid="status">Maintenance</Status>
    </div>,
  );
  // Lines are 18 px high, so a second line would make at least 36 px and fail the limit of 30.
  expect(page.getByTestId('status').element().clientHeight).toBeLessThan(30);
});

test.each([18, 20, 26])(
  'in lines of %d px the icon of a status stands level with its text',
  async (lineHeight) => {
    await render(
      <div style={{ lineHeight: `${lineHeight}px` }}>
        <StatusIndicator iconAriaLabel="Error">
          <b>Silent</b>
        </StatusIndicator>
      </div>,
    );
    // A box from 2 to 18 has its middle at 10. Comparing middles lets icon and text differ in
    // height.
    const getMiddle = ({ top, bottom }: DOMRect) => (top + bottom) / 2;
    const icon = page.getByRole('img').element().querySelector('svg')?.getBoundingClientRect();
    const text = page.getByText('Silent').element().getBoundingClientRect();
    // Without an svg the empty DOMRect has its middle at 0, which is too far from the text to
    // pass.
    expect(Math.abs(getMiddle(icon ?? new DOMRect()) - getMiddle(text))).toBeLessThanOrEqual(1);
  },
);
