/*
 * Checks that a header's level and size are chosen separately, that a zero counter is shown, and
 * that the heading's id reaches both the region around it and the info beside it.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { HeadingIdContext, InfoLinkLabelContext } from '#src/kit/core/contexts/heading';
import { Header, type HeaderProps } from './header';

// Each case holds the end of the test's name, the props, the expected level and the expected font
// size.
test.each<[string, HeaderProps, number, string]>([
  ['by default', {}, 2, '18px'],
  ['by its variant', { variant: 'h1' }, 1, '28px'],
  ['by another element in the size of the variant', { variant: 'h1', headingTagOverride: 'h3' }, 3, '28px'],
  ['by the first level even when it is drawn small', { variant: 'kelvraui-h1-sticky' }, 1, '18px'],
])('a header’s heading has its level %s', async (_, props, level, size) => {
  await render(<Header {...props}>Assets</Header>);
  const heading = page.getByRole('heading', { level, name: 'Assets' }).element();
  expect(getComputedStyle(heading).fontSize).toBe(size);
});

test('a counter of zero counts', async () => {
  await render(<Header counter={0}>Assets</Header>);
  await expect.element(page.getByRole('heading')).toHaveAccessibleName('Assets 0');
});

test('the heading labels the region around it and the info link beside it', async () => {
  const assignId = vi.fn();
  await render(
    <HeadingIdContext value={{ assignId }}>
      <Header
        counter="(24)"
        info={<InfoLinkLabelContext.Consumer>{(id) => <i>{id}</i>}</InfoLinkLabelContext.Consumer>}
      >
        Assets
      </Header>
    </HeadingIdContext>,
  );
  // The id comes from the latest call, as the header reports it after each render.
  const [headingId] = assignId.mock.lastCall ?? [];
  // The counter "(24)" must not be part of the labelled text.
  expect(document.getElementById(headingId)?.textContent).toBe('Assets');
  // The info content prints the id it receives, so finding the id as text proves that it was
  // handed down.
  await expect.element(page.getByText(headingId)).toBeVisible();
});
