/*
 * Checks the breadcrumb group in a real browser, since its layout depends on measured widths.
 * Place draws the group in a box of a given width, and getShown reads back which entries take up
 * room there. One test narrows the box and then moves the focus through what is left, one notes
 * the events of clicks in order, and one looks at which tooltip is open.
 */
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { nextFrames } from '../fixture-frames';
import { BreadcrumbGroup } from './breadcrumb-group';
import type { BreadcrumbGroupProps } from './internal-breadcrumb-group';

const items = ['Works', 'Boiler house', 'Pumps', 'Feed pump'].map((text) => ({ text, href: `#${text}` }));

function Place({ width = 800, ...props }: BreadcrumbGroupProps & { width?: number }) {
  return (
    <div style={{ width }}>
      <BreadcrumbGroup ariaLabel="Place" items={items} {...props} />
    </div>
  );
}

/** What of the path is to be seen, from its start. */
function getShown(): string[] {
  // The group draws a second, hidden list only to measure it, so just the first list counts.
  // Entries without room stay in the document and are told apart by their width of 0.
  const entries = page.getByRole('navigation').element().querySelectorAll<HTMLElement>('ol:first-child > li');
  return [...entries].filter(({ offsetWidth }) => offsetWidth > 0).map(({ textContent }) => textContent);
}

test.each(['ltr', 'rtl'])('entries leave from the second on as room runs out, written %s', async (dir) => {
  document.documentElement.dir = dir;
  const { rerender } = await render(<Place />);
  const seen: string[] = [];
  for (let width = 500; seen.length < 3 && width > 0; width -= 10) {
    await rerender(<Place width={width} />);
    await nextFrames();
    const shown = getShown().join(' > ');
    // Noted only when it differs from the last one, so an entry that came back while the box
    // shrinks would show up as an extra step and fail the comparison.
    if (shown !== seen.at(-1)) seen.push(shown);
  }
  expect(seen).toEqual([
    'Works > Boiler house > Pumps > Feed pump',
    'Works > ... > Pumps > Feed pump',
    'Works > ... > Feed pump',
  ]);
  // Neither the entries nor the hidden list may make the page scroll sideways.
  expect(document.documentElement.scrollWidth).toBe(document.documentElement.clientWidth);

  // Through the first entry and the button, past everything that can't be seen.
  for (const name of ['Works', 'Show path']) {
    await userEvent.keyboard('{Tab}');
    expect(document.activeElement).toHaveAccessibleName(name);
  }
  // The last entry is the current page and takes no focus, so the next stop is outside the group.
  await userEvent.keyboard('{Tab}');
  expect(document.activeElement).toBe(document.body);
  document.documentElement.dir = 'ltr';
});

test('a plain click is a follow that can be prevented, also in the list of the others', async () => {
  const told: string[] = [];
  const tell = (name: string) => (event: { detail: { text: string }; preventDefault(): void }) => {
    told.push(`${name} ${event.detail.text}`);
    event.preventDefault();
  };
  await render(<Place width={200} onFollow={tell('follow')} onClick={tell('click')} />);
  const { hash } = location;
  await page.getByRole('link', { name: 'Works' }).click();
  // With Shift held the click is not a plain one: onClick hears of it, onFollow does not.
  await page.getByRole('link', { name: 'Works' }).click({ modifiers: ['Shift'] });
  await page.getByText('Feed pump').first().click();
  await page.getByRole('button').click();
  await page.getByRole('menuitem', { name: 'Pumps' }).click();
  expect(told).toEqual(['follow Works', 'click Works', 'click Works', 'follow Pumps', 'click Pumps']);
  // Every event was prevented, so the address must be what it was before.
  expect(location.hash).toBe(hash);
});

test('of entries that are cut off, one at a time tells its whole text', async () => {
  const [first, last] = ['Boiler house and cooling water station', 'Feed pump beside the second boiler'];
  await render(<Place width={200} items={[{ text: first }, { text: last }]} />);
  // An open tooltip is found by a test id that equals the whole text of its entry.
  const tooltips = () => [first, last].filter((text) => document.querySelector(`[data-testid="${text}"]`));
  await userEvent.keyboard('{Tab}');
  expect(tooltips()).toEqual([first]);
  await page.getByText(last).first().hover();
  expect(tooltips()).toEqual([last]);
  await userEvent.keyboard('{Escape}');
  expect(tooltips()).toEqual([]);
});
