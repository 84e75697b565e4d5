/*
 * Drives the field in a real browser, mainly by keyboard, and checks the rows, the focus and the
 * events that come out. All tests but the last go through Owner, which feeds each change back as
 * the new value. The mocks are shared, so they are cleared before each test.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { findViolations } from '#gallery/find-violations';
import { fan, machinesByHall, makeMotors } from '#gallery/sample-options';
import { Autosuggest, type AutosuggestProps } from './autosuggest';

const [onSelect, onLoadItems, onOuterKeyDown] = [vi.fn(), vi.fn(), vi.fn()];
const details = (handler: typeof onSelect) => handler.mock.calls.map(([{ detail }]) => detail);
beforeEach(() => void vi.clearAllMocks());

/**
 * Since `value` and `onChange` come after the spread, the value a test passes is only the first
 * text, and a rerender keeps what was typed since. The form hears just the keys that the field
 * lets through.
 */
function Owner(props: AutosuggestProps) {
  const [value, setValue] = useState(props.value);
  return (
    <form onKeyDown={({ key }) => onOuterKeyDown(key)}>
      <Autosuggest
        ariaLabel="Machine"
        clearAriaLabel="Clear"
        options={machinesByHall}
        enteredTextLabel={(text) => `Use ${text}`}
        onSelect={onSelect}
        {...props}
        value={value}
        onChange={({ detail }) => setValue(detail.value)}
      />
    </form>
  );
}

const input = page.getByRole('combobox');
const rows = () => [...document.querySelectorAll('[role=option]')].map(({ textContent }) => textContent);

test('the focus shows all options, typing filters them, and a click takes one', async () => {
  await render(<Owner value="fa" />);
  await userEvent.tab();
  // The focus switches the filter off. The nine rows are the one for the typed "fa" and the eight
  // headers and options.
  expect(rows()).toHaveLength(9);
  await userEvent.keyboard('{End}n');
  expect(rows()).toEqual(['Use fan', 'North hall', 'Exhaust fan']);
  expect(await findViolations()).toEqual([]);

  await page.getByRole('option', { name: 'Exhaust fan' }).click();
  expect(details(onSelect)).toEqual([{ value: 'fan', selectedOption: fan }]);
  expect(rows()).toEqual([]);
  await expect.element(input).toHaveFocus();
});

test('a group is not found by its name, and Enter then takes the typed text', async () => {
  await render(<Owner />);
  await userEvent.keyboard('{Tab}north');
  expect(rows()).toEqual(['Use north']);
  // The row of the typed text alone does not count as a suggestion, so the input does not report
  // an open list.
  await expect.element(input).toHaveAttribute('aria-expanded', 'false');
  await userEvent.keyboard('{Enter}');
  // Strict, because toEqual would also accept a selectedOption key that is set to undefined.
  expect(details(onSelect)).toStrictEqual([{ value: 'north' }]);
});

test('arrows go round and pass headers; Enter on a disabled row only closes the list', async () => {
  await render(<Owner expandToViewport />);
  await userEvent.keyboard('{Tab}{ArrowUp}{ArrowUp}{ArrowUp}{Enter}');
  expect(rows()).toEqual([]);
  await userEvent.keyboard('{ArrowUp}{ArrowDown}{Enter}');
  await expect.element(input).toHaveValue('pump');
  // This covers both presses of Enter: the disabled row was highlighted but gave no event, and
  // pump gave the only one.
  expect(onSelect).toHaveBeenCalledOnce();
});

test('Escape closes, then clears, and only then goes on to a dialog', async () => {
  await render(<Owner value="pump" autoFocus />);
  await expect.element(page.getByRole('listbox')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(input).toHaveValue('pump');
  await userEvent.keyboard('{Escape}');
  await expect.element(input).toHaveValue('');
  await userEvent.keyboard('{Escape}');
  // The field used up the first two presses, so the form heard only the third.
  expect(onOuterKeyDown.mock.calls).toEqual([['Escape']]);
});

test('a read-only text neither opens the list nor is cleared', async () => {
  await render(<Owner value="pump" readOnly />);
  await userEvent.keyboard('{Tab}{ArrowDown}');
  expect(rows()).toEqual([]);
  // The list is already closed, so this is the press that would clear an editable text.
  await userEvent.keyboard('{Escape}');
  await expect.element(input).toHaveValue('pump');
});

test('without the row of the typed text, a search that finds nothing says so', async () => {
  await render(<Owner hideEnteredTextLabel empty="Nothing found" />);
  await userEvent.keyboard('{Tab}zz');
  expect(rows()).toEqual([]);
  await expect.element(page.getByRole('listbox')).toHaveAccessibleDescription('Nothing found');
});

test('pages are asked for with the focus, after typing, near the end and after a failure', async () => {
  const props = { recoveryText: 'Retry', virtualScroll: true, onLoadItems };
  const options = makeMotors(10_000);
  const { rerender } = await render(<Owner {...props} options={[]} statusType="pending" />);
  await userEvent.keyboard('{Tab}m');
  // One request comes from the focus, with an empty text, and one from the "m". The second is
  // delayed, hence the poll.
  await expect.poll(() => details(onLoadItems)).toHaveLength(2);
  await rerender(<Owner {...props} options={options} statusType="pending" />);
  await userEvent.keyboard('{ArrowUp}');
  await expect
    .poll(() => details(onLoadItems).at(-1))
    .toEqual({ filteringText: 'm', firstPage: false, samePage: false });
  expect(rows().length).toBeLessThan(60);

  await rerender(<Owner {...props} options={options} statusType="error" />);
  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  await expect.element(input).toHaveFocus();
  // Requests for further pages are filtered out, as their number is not fixed here. The focus that
  // returns to the input after the retry adds no second request for the first page.
  expect(details(onLoadItems).filter(({ firstPage, samePage }) => firstPage || samePage)).toEqual([
    { filteringText: '', firstPage: true, samePage: false },
    { filteringText: 'm', firstPage: true, samePage: false },
    { filteringText: 'm', firstPage: false, samePage: true },
  ]);
});

test('Escape on the link to retry leads back to the input and closes the list', async () => {
  // A retry needs both its text and a callback for loading. There are no options, so the error
  // status alone keeps the dropdown open.
  await render(<Autosuggest value="" statusType="error" recoveryText="Retry" onLoadItems={() => {}} />);
  await userEvent.keyboard('{Tab}{Tab}');
  await expect.element(page.getByText('Retry').first()).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('combobox')).toHaveFocus();
  await expect.element(page.getByRole('combobox')).toHaveAttribute('aria-expanded', 'false');
});
