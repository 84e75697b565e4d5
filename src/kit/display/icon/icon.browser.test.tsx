/*
 * Renders icons in a browser, as the rules under test rest on computed styles and layout: heights
 * taken from the line, widths from the stylesheet, mirroring and accessible names.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { Icon, type IconName } from './icon';

// The rows stand at the edges of the steps: 16 is the last small one, 17 and 23 are normal, 36
// begins big and 50 begins large. A line height of "normal" gives no number, so no height is set
// and the size stays normal.
test.each([
  ['16px', 16, '16px'],
  ['17px', 17, '16px'],
  ['23px', 23, '16px'],
  ['36px', 36, '32px'],
  ['50px', 50, '48px'],
  ['normal', undefined, '16px'],
])('an icon in a line of %s takes its height from the line', async (lineHeight, height, width) => {
  const { container } = await render(
    <p style={{ lineHeight }}>
      <Icon name="flag" size="inherit" data-testid="icon" />
    </p>,
  );
  const icon = container.querySelector<HTMLElement>('[data-testid="icon"]');
  expect(icon?.style.height).toBe(height ? `${height}px` : '');
  expect(icon && getComputedStyle(icon).width).toBe(width);
});

test('the sparkle changes to its filled drawing where its outline would fill up', async () => {
  const { container } = await render(
    <p style={{ lineHeight: '16px' }}>
      <Icon name="gen-ai" size="inherit" />
      <Icon name="gen-ai" />
    </p>,
  );
  const [small, normal] = container.querySelectorAll('svg');
  // A drawing of 12 with a margin of 2 on each side still fills the 16 of the small size.
  expect(small?.getBoundingClientRect().width).toBe(12);
  expect(normal?.getBoundingClientRect().width).toBe(16);
});

test('only an image speaks to screen readers, and a drawing of its own comes before it', async () => {
  const screen = await render(
    <>
      <Icon url="data:image/gif;base64,R0lGODlhAQABAAAAACw=" alt="Pump" />
      <Icon url="data:image/gif;base64,R0lGODlhAQABAAAAACw=" alt="Motor" svg={<svg role="img" />} />
      <Icon name="flag" />
    </>,
  );
  // The locator must match exactly one element, so the test fails if the drawing that replaces
  // "Motor" is exposed as well.
  await expect.element(screen.getByRole('img')).toHaveAccessibleName('Pump');
});

test('a name that is no icon draws nothing', async () => {
  // Plain objects inherit "constructor", so a lookup that does not ask for own keys would find a
  // function here.
  const { container } = await render(<Icon name={'constructor' as IconName} />);
  expect(container.textContent + container.querySelectorAll('svg').length).toBe('0');
});

test('what points along the line turns round in right-to-left text', async () => {
  const { container } = await render(
    <div dir="rtl">
      <Icon name="arrow-left" />
      <Icon name="view-vertical" />
      <Icon name="arrow-right" />
    </div>,
  );
  const transforms = [...container.querySelectorAll('svg')].map((svg) => getComputedStyle(svg).transform);
  expect(transforms).toEqual(['matrix(-1, 0, 0, 1, 0, 0)', 'matrix(-1, 0, 0, 1, 0, 0)', 'none']);
});
