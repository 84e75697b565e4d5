/*
 * Checks the pagination in a real browser: which pages and dots it shows, what its arrows report,
 * where the focus goes, and whether it fits a narrow touch screen. The last test changes the
 * viewport and the touch emulation of the browser page, which are put back at the end.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { cdp, page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Cards } from '../cards/cards';
import { Table } from '../table/table';
import { Pagination } from './pagination';

const ariaLabels = { previousPageLabel: 'Previous', nextPageLabel: 'Next' };

// For page 10 of 20 the window first spans 7 to 13; the dots then take the place of 7 and 13,
// which leaves 8 to 12. With 0 pages the window is empty, and page 1 is still shown.
test.each([
  [10, 20, false, '1 ... 8 9 10 11 12 ... 20'],
  [4, 20, false, '1 2 3 4 5 6 7 ... 20'],
  [17, 20, false, '1 ... 14 15 16 17 18 19 20'],
  [6, 10, false, '1 ... 4 5 6 7 8 9 10'],
  [9, 9, false, '1 2 3 4 5 6 7 8 9'],
  [1, 0, false, '1'],
  [1, 1, true, '1 ...'],
  [8, 10, true, '1 ... 5 6 7 8 9 10 ...'],
])('page %i of %i, open end %s: %s', async (currentPageIndex, pagesCount, openEnd, shown) => {
  const { container } = await render(
    <Pagination {...{ currentPageIndex, pagesCount, openEnd, ariaLabels }} />,
  );
  // The list items of the arrows have no text and leave blanks at both ends, which are trimmed
  // away.
  expect(
    [...container.querySelectorAll('li')]
      .map((item) => item.textContent)
      .join(' ')
      .trim(),
  ).toBe(shown);
  // With an open end the next page can be asked for even from the last known one, as in the case
  // of page 1 of 1.
  expect(page.getByRole('button', { name: 'Next' }).element().matches(':disabled')).toBe(
    !openEnd && currentPageIndex >= pagesCount,
  );
});

test('asks for a page that is not known yet, and says so', async () => {
  const details: unknown[] = [];
  // One spy serves both handlers, so that the order of the two events is checked as well: the
  // change comes before the click on the arrow.
  const note = vi.fn(({ detail }) => details.push(detail));
  await render(
    <Pagination
      currentPageIndex={2}
      pagesCount={2}
      openEnd
      ariaLabels={ariaLabels}
      onChange={note}
      onNextPageClick={note}
    />,
  );
  await page.getByRole('button', { name: 'Next' }).click();
  expect(details).toEqual([
    { currentPageIndex: 3 },
    { requestedPageAvailable: false, requestedPageIndex: 3 },
  ]);
});

test('keeps the focus when an arrow has led to the end', async () => {
  const pages = { pagesCount: 3, ariaLabels };
  const { rerender } = await render(<Pagination {...pages} currentPageIndex={2} />);
  await page.getByRole('button', { name: 'Next' }).click();
  // The test plays the owner here: the click alone doesn't move the page. On page 3 of 3 the
  // focused arrow becomes disabled.
  await rerender(<Pagination {...pages} currentPageIndex={3} />);
  await expect.element(page.getByRole('button', { name: '3' })).toHaveFocus();
});

const setTouch = (enabled: boolean) => cdp().send('Emulation.setTouchEmulationEnabled', { enabled });
afterAll(async () => {
  await setTouch(false);
  await page.viewport(1280, 800);
});

// Page 130 of 130 is the wide case: beside the first page and the dots it shows seven numbers of
// three digits.
test.each([
  [10, 20],
  [130, 130],
])('on page %d of %d a phone shows all of them above and below a collection', async (current, pagesCount) => {
  await page.viewport(320, 640);
  await setTouch(true);
  // Makes sure that the emulation has taken hold, since the layout under test depends on it.
  expect(matchMedia('(pointer: coarse)').matches).toBe(true);
  const pagination = (
    <Pagination currentPageIndex={current} pagesCount={pagesCount} ariaLabels={ariaLabels} />
  );
  await render(
    <div style={{ paddingInline: 16 }}>
      <Table variant="full-page" columnDefinitions={[]} pagination={pagination} footer="Measured today" />
      <Cards variant="full-page" cardDefinition={{}} pagination={pagination} />
    </div>,
  );
  const buttons = page.getByRole('button', { name: /Previous|Next/ }).elements();
  // Two arrows, above and below, in two collections.
  expect(buttons).toHaveLength(8);
  for (const button of buttons) {
    const { left, right } = button.getBoundingClientRect();
    expect(left).toBeGreaterThanOrEqual(0);
    expect(right).toBeLessThanOrEqual(320);
  }
  // A range measures the text itself, not the button around it, whose height would hide a line
  // break. The dots have no child element, so there the list item is measured.
  const text = document.createRange();
  for (const entry of page.getByRole('listitem').elements()) {
    text.selectNodeContents(entry.firstElementChild ?? entry);
    // One line, of which two are 44 px high.
    expect(text.getBoundingClientRect().height).toBeLessThan(30);
  }
});
