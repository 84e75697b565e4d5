/*
 * Runs the phone's list in a browser against pages held in memory. A small host component plays
 * the caller: it owns the search text and the number of loaded pages, and hands the list a loader
 * that adds one page per call. The tests scroll, type and tap, then wait for the rows, the count
 * in the heading or the focus to follow.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { useAllowInAppUpdate, useIsInAppUpdateAllowed } from '#src/context/use-allow-in-app-update';
import { MobileList } from './mobile-list';
import { MobileListItem } from './mobile-list-item';

/**
 * Numbered from zero: three pumps are "Pump 0" to "Pump 2".
 */
const pumps = (count: number) => Array.from({ length: count }, (_, index) => `Pump ${index}`);

function Machines({ pages }: { pages: string[][] }) {
  const [loaded, setLoaded] = useState(1);
  const [searchText, setSearchText] = useState('');
  useAllowInAppUpdate();
  // Feeds the loader's flags below, so the list stops asking once the last page is in.
  const hasMore = loaded < pages.length;
  const fetchMore = () => setLoaded(loaded + 1);
  return (
    <div
      style={{ position: 'relative', height: 400 }}
      data-testid="frame"
      data-updates={useIsInAppUpdateAllowed()}
    >
      <MobileList
        titleText="Machines"
        items={pages.slice(0, loaded).flat()}
        mapCallback={(name) => <MobileListItem key={name} main={name} />}
        filterCallback={(name) => name.includes(searchText)}
        searchText={searchText}
        setSearchText={setSearchText}
        searchPlaceholder="Find machine"
        empty="No machines"
        listLoader={{ fetchMore, hasMore, canFetchMore: hasMore, isLoading: false, isHighVolume: hasMore }}
      />
    </div>
  );
}

const show = (...pages: string[][]) => render(<Machines pages={pages} />, { wrapper: FixtureProgram });
/**
 * Counts rows by the name of their content button, which leaves out the list's other controls.
 */
const rowCount = () => page.getByRole('button', { name: /Pump|Fan/ }).elements().length;
const frame = page.getByTestId('frame');
/**
 * The list's root is what scrolls. A function, because the element exists only after rendering.
 */
const area = () => frame.element().firstElementChild as HTMLElement;
const mainField = page.getByPlaceholder('Find machine');

test('rows come twenty at a time, and the next page when all are shown', async () => {
  await show(pumps(45), ['Fan']);
  // Counts what is loaded, not the twenty rows in view; the plus tells of the second page.
  await expect.element(page.getByText('(45+)')).toBeVisible();
  expect(rowCount()).toBe(20);
  // Two steps reveal 40 and then all 45. With nothing hidden any more, the end of the list asks
  // for the next page, whose single row makes 46.
  for (const count of [40, 45, 46]) {
    area().scrollTo({ top: area().scrollHeight });
    await expect.poll(rowCount).toBe(count);
  }
  await expect.element(page.getByText('(46)')).toBeInTheDocument();
});

test('a search goes through the pages until something matches or none is left', async () => {
  await show(pumps(30), ['Motor'], ['Fan']);
  await mainField.fill('Fan');
  // No pump matches, so the second and third pages are fetched too: 30 + 1 + 1 = 32 items, one of
  // them listed.
  await expect.element(page.getByText('(1/32)')).toBeVisible();
  await mainField.fill('Gear');
  await expect.element(page.getByText('No matches')).toBeVisible();
});

test('empty pages are passed over before the list calls itself empty', async () => {
  // An empty list asks for the next page just as a fruitless search does.
  await show([], [], ['Fan']);
  await expect.poll(rowCount).toBe(1);
  await expect.element(page.getByText('No machines')).not.toBeInTheDocument();
});

test('no update interrupts the typing, which Enter ends', async () => {
  await show(pumps(3));
  await mainField.fill('Pump');
  await expect.element(frame).toHaveAttribute('data-updates', 'false');
  await userEvent.keyboard('{Enter}');
  await expect.element(mainField).not.toHaveFocus();
  await expect.element(mainField).toHaveValue('Pump');
  await expect.element(frame).toHaveAttribute('data-updates', 'true');
});

test('the pinned bar takes over the focus, and a tap on it leads back to the top', async () => {
  await show(pumps(20));
  await mainField.click();
  // Takes the header, and the field in it, out of sight; the bar doesn't exist before the first
  // scroll.
  area().scrollTo({ top: 300 });
  const pinnedField = page.getByPlaceholder('Search');
  await expect.element(pinnedField).toHaveFocus();
  // The click bubbles to the bar, which scrolls to the top; the bar then falls behind and gives
  // the focus back.
  await pinnedField.click();
  await expect.element(mainField).toHaveFocus();
  expect(area().scrollTop).toBe(0);
});
