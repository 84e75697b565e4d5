/*
 * Checks that the tooltip is drawn outside its owner's clipping element and still disappears
 * together with that owner.
 */
import { useRef } from 'react';
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { Tooltip } from './tooltip';

function Owner() {
  const target = useRef<HTMLDivElement>(null);
  return (
    <div style={{ overflow: 'hidden' }}>
      <div ref={target}>Temperature</div>
      <Tooltip trackRef={target} value={42} />
    </div>
  );
}

test('a tooltip is shown outside the element that clips its target, and goes with its owner', async () => {
  const screen = await render(<Owner />);
  // No tracking key is given, so the number 42 serves as the key and thereby as the test id.
  const tooltip = screen.getByTestId('42');
  await expect.element(tooltip.getByText('42')).toBeVisible();
  expect(screen.container.contains(tooltip.element())).toBe(false);
  await screen.unmount();
  await expect.element(tooltip).not.toBeInTheDocument();
});
