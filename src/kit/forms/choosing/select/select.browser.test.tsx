/*
 * Drives the select in a real browser by mouse, keyboard and hand-made events, and checks what a
 * user or a screen reader meets: focus, accessible names, the highlighted row and requests for
 * pages. Owner plays the application: it keeps the chosen option in state and passes its value to
 * a shared spy. The locators and helper functions at module level look elements up when they are
 * used, so they serve whatever a test has rendered. The spies outlive a test, so their calls are
 * cleared before the next one.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { findViolations } from '#gallery/find-violations';
import { fan, machines, machinesByHall, makeMotors } from '#gallery/sample-options';
import { FormField } from '../../field/form-field';
import { Select, type SelectProps } from './select';

const onChange = vi.fn();
const onLoadItems = vi.fn();
/**
 * Keeps the detail of the event in each call, so that a whole sequence of requests can be compared
 * at once.
 */
const requests = () => onLoadItems.mock.calls.map(([{ detail }]) => detail);
// Without void the hook would return a value, and Vitest takes a returned function as a cleanup.
beforeEach(() => void vi.clearAllMocks());

/**
 * The selectedOption in the props is only the starting value; later choices live in state. It and
 * onChange stand after the spread, so a test can't override them, while options and placeholder
 * are defaults that it can.
 */
function Owner(props: SelectProps) {
  const [selected, setSelected] = useState(props.selectedOption);
  return (
    <FormField label="Machine">
      <Select
        options={machines}
        placeholder="Choose"
        {...props}
        selectedOption={selected}
        onChange={({ detail }) => {
          // Only the value is recorded, so expected calls read like [['fan']].
          onChange(detail.selectedOption.value);
          setSelected(detail.selectedOption);
        }}
      />
    </FormField>
  );
}

/**
 * Only the start of the name is matched, because the chosen value or the placeholder follows the
 * label in it, as in "Machine Exhaust fan".
 */
const trigger = page.getByRole('button', { name: /^Machine/ });
const list = page.getByRole('listbox');
const rows = () => page.getByRole('option').elements();
/**
 * The highlighted row never has the focus itself. The focused list or filter names it by id in
 * aria-activedescendant, and without that attribute the result is null.
 */
const highlightedRow = () =>
  document.getElementById(document.activeElement?.getAttribute('aria-activedescendant') ?? '');
const highlighted = () => highlightedRow()?.querySelector<HTMLElement>('[data-value]')?.dataset.value;

test('the mouse opens the list, chooses, and closes it by the trigger too', async () => {
  await render(<Owner />);
  await trigger.click();
  await page.getByRole('option', { name: 'Exhaust fan' }).click();
  await expect.element(trigger).toHaveAccessibleName('Machine Exhaust fan');
  await expect.element(trigger).toHaveFocus();

  // Opening and closing once more without choosing must add no call, so the one from the first
  // choice stays the only one.
  await trigger.click();
  await expect.element(page.getByRole('option', { selected: true })).toHaveTextContent('Exhaust fan');
  await trigger.click();
  await expect.element(trigger).toHaveAttribute('aria-expanded', 'false');
  expect(onChange.mock.calls).toEqual([['fan']]);
});

test.each([false, true])(
  'keys pass headers, go round, and stop at what is disabled (portal: %s)',
  async (expandToViewport) => {
    await render(<Owner options={machinesByHall} selectedOption={fan} expandToViewport={expandToViewport} />);
    await userEvent.tab();
    // The steps build on one another. The list opens at the selected fan; two steps up pass pump,
    // the first option, and go round to dryer, the last. One step down goes round again to pump.
    // The letter finds "Air compressor" by its label. The last pair reaches the disabled mill,
    // where Enter must leave the list open and the highlight in place.
    for (const [keys, value] of [
      ['{Enter}', 'fan'],
      ['{ArrowUp}{ArrowUp}', 'dryer'],
      ['{ArrowDown}', 'pump'],
      ['{End}', 'dryer'],
      ['{Home}', 'pump'],
      ['a', 'compressor'],
      ['{ArrowDown}{Enter}', 'mill'],
    ] as const) {
      // The highlight changes with a render after the key, hence the polling before the next key
      // is sent.
      await userEvent.keyboard(keys);
      await expect.poll(highlighted).toBe(value);
    }
    expect(highlightedRow()).toHaveAccessibleDescription('It has no sensor yet.');
    await expect.element(page.getByTestId('It has no sensor yet.')).toBeInTheDocument();

    // Space chooses like Enter when there is no filter. That gearbox is the only recorded choice
    // also proves that Enter on mill did nothing.
    await userEvent.keyboard('{ArrowDown} ');
    await expect.element(trigger).toHaveFocus();
    expect(onChange.mock.calls).toEqual([['gearbox']]);
  },
);

test('the group is said on entering it, and a selected option as such', async () => {
  await render(<Owner options={machinesByHall} selectedOption={fan} selectedAriaLabel="Selected" />);
  await userEvent.keyboard('{Tab}{Enter}');
  // The selected row is named in the order selected state, group, label.
  expect(highlightedRow()).toHaveAccessibleName('Selected North hall Exhaust fan');
  await new Promise(requestAnimationFrame);
  await userEvent.keyboard('{ArrowDown}');
  // This row lies in the same group and isn't selected, so neither the group nor "Selected" is
  // repeated; its description and tags follow the label.
  expect(highlightedRow()).toHaveAccessibleName(
    'Air compressor Screw type, 75 kW Class II 4 positions Critical',
  );
});

test('a plain label names it, and the value is still read', async () => {
  await render(
    <>
      <label htmlFor="machine">Machine</label>
      <Select controlId="machine" selectedOption={fan} />
    </>,
  );
  // Here the native label alone gives the button its name and hides its content from it, so the
  // value has to arrive as the description.
  await expect.element(trigger).toHaveAccessibleDescription('Exhaust fan');
});

test('Escape closes the list alone, and focus and blur are told once', async () => {
  const [onKeyDown, onFocus, onBlur] = [vi.fn(), vi.fn(), vi.fn()];
  await render(
    <form onKeyDown={onKeyDown}>
      <Owner onFocus={onFocus} onBlur={onBlur} />
      <input />
    </form>,
  );
  // A dialog or form around the select may have its own use for Escape, so the key that closes the
  // list must not bubble up to the form.
  await trigger.click();
  await userEvent.keyboard('{Escape}');
  await expect.element(trigger).toHaveFocus();
  expect(onKeyDown).not.toHaveBeenCalled();

  // ArrowDown opens the list from the trigger and Tab leaves the select. The focus has gone
  // between trigger and dropdown several times by then, yet the owner sees a single visit: one
  // focus, one blur.
  await userEvent.keyboard('{ArrowDown}{Tab}');
  await expect.element(trigger).toHaveAttribute('aria-expanded', 'false');
  expect([onFocus.mock.calls.length, onBlur.mock.calls.length]).toEqual([1, 1]);
});

test.each([
  ['a letter chooses at once', {}, 'e', [['fan']]],
  ['a shortcut chooses nothing', {}, '{Control>}c{/Control}', []],
  ['no key changes a read-only value', { readOnly: true }, 'e{ArrowDown}{Enter}', []],
])('on a closed select %s', async (_, props, keys, changes) => {
  await render(<Owner {...props} />);
  // Tab only reaches the trigger, so the keys that follow meet a closed list. The letter e finds
  // "Exhaust fan"; {Control>} holds the key down until {/Control}.
  await userEvent.keyboard(`{Tab}${keys}`);
  expect(onChange.mock.calls).toEqual(changes);
  expect(list.query()).toBeNull();
});

test('the filter takes spaces and signs as they are, shows hidden tags that match, and is gone after closing', async () => {
  // The second option can match only through a tag, and its tag holds characters that have a
  // meaning in regular expressions.
  const options = [
    { value: 'a', label: 'Pump a1' },
    { value: 'b', label: 'Fan', filteringTags: ['Hall (.) 2', 'Roof'] },
  ];
  await render(
    <Owner
      options={options}
      filteringType="auto"
      filteringResultsText={(shown, all) => `${shown} of ${all}`}
    />,
  );
  // ArrowDown highlights a row first, so the space could be mistaken for a choice; it must go into
  // the text. As a pattern "l (." would be invalid, for its bracket is never closed. Taken
  // literally it matches within "Hall (.) 2".
  await userEvent.keyboard('{Tab}{Enter}{ArrowDown}l (.');
  expect(rows()).toHaveLength(1);
  // Of the two tags only the matching one is shown; "Roof" stays out of the name.
  expect(rows()[0]).toHaveAccessibleName('Fan Hall (.) 2');
  expect(rows()[0]?.querySelector('[class*=match]')?.textContent).toBe('l (.');
  await expect.element(list).toHaveAccessibleDescription('1 of 2');

  // Closing clears the text, so on the second opening both options are back.
  await userEvent.keyboard('{Escape}{Enter}');
  await expect.element(page.getByRole('combobox')).toHaveValue('');
  expect(rows()).toHaveLength(2);
});

test('pages are asked for on opening, on typing, near the end and after a failure', async () => {
  const props = {
    options: makeMotors(100),
    filteringType: 'manual',
    recoveryText: 'Retry',
    onLoadItems,
  } as const;
  const { rerender } = await render(<Owner {...props} statusType="pending" />);
  // The second opening repeats the request for the empty text, which must not reach the owner
  // again: only the first opening and the typed x count, which makes two.
  await userEvent.keyboard('{Tab}{Enter}{Escape}{Enter}x');
  await expect.poll(requests).toHaveLength(2);
  // With manual filtering the owner does the filtering, so x hides none of the 100 motors and End
  // still has a long way to go. Arriving there asks for the next page.
  await userEvent.keyboard('{End}');
  await expect.poll(requests).toHaveLength(3);
  await rerender(<Owner {...props} statusType="error" />);
  // The Tabs lead from the filter to the link for retrying. After Enter the focus must be back in
  // the filter.
  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  await expect.element(page.getByRole('combobox')).toHaveFocus();
  // A new text starts again at the first page. Scrolling on asks for a further page, and retrying
  // asks for the one that failed, told by samePage.
  expect(requests()).toEqual([
    { filteringText: '', firstPage: true, samePage: false },
    { filteringText: 'x', firstPage: true, samePage: false },
    { filteringText: 'x', firstPage: false, samePage: false },
    { filteringText: 'x', firstPage: false, samePage: true },
  ]);
});

// The last two cases share the same options, yet a row more is expected for the finished list than
// for the failed one. Without a status the list counts as finished, but with no options the text
// for an empty list takes precedence.
test.each([
  [{ options: [], statusType: 'loading' }, 'Loading', 0],
  [{ options: [] }, 'Nothing', 0],
  [{ statusType: 'error' }, 'Failed', 3],
  [{}, 'The end', 4],
] as const)('with %o the status is "%s"', async (props, text, rowCount) => {
  // The four texts are passed in each case, so a wrong choice among them would show.
  const texts = { loadingText: 'Loading', empty: 'Nothing', errorText: 'Failed', finishedText: 'The end' };
  await render(<Owner {...texts} recoveryText="Retry" {...props} />);
  await trigger.click();
  await expect.element(list).toHaveAccessibleDescription(text);
  expect(rows()).toHaveLength(rowCount);
});

test('a click without a press opens the list, and the right button chooses nothing', async () => {
  await render(<Owner />);
  // The DOM method sends a click with no mousedown before it, as voice control does; the locator's
  // click would press first.
  (trigger.element() as HTMLElement).click();
  await page.getByRole('option', { name: 'Exhaust fan' }).click({ button: 'right' });
  expect(onChange).not.toHaveBeenCalled();
});

test('after a press that was let go on an option, the label opens the list again', async () => {
  await render(<Owner />);
  // Events sent by hand bring no click after them, just as when a real press ends on another
  // element. They must bubble, since React listens at the root.
  const press = (type: string, target: Element) =>
    target.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, button: 0 }));
  press('mousedown', trigger.element());
  await expect.element(list).toBeVisible();
  press('mouseup', page.getByRole('option', { name: 'Exhaust fan' }).element());
  await expect.element(list).not.toBeInTheDocument();
  // If the trigger still believed itself pressed, it would take this click for the end of that
  // press and ignore it.
  await page.getByText('Machine', { exact: true }).click();
  await expect.element(list).toBeVisible();
});

test('Escape on the link to retry closes the list and nothing around it', async () => {
  const onKeyDown = vi.fn();
  // Other keys may reach the form, so the key is recorded and only Escape is ruled out.
  await render(
    <form onKeyDown={({ key }) => onKeyDown(key)}>
      <Owner statusType="error" recoveryText="Retry" onLoadItems={onLoadItems} />
    </form>,
  );
  // The second Tab leaves the list for the link, where the list's own key handler no longer hears
  // Escape.
  await userEvent.keyboard('{Tab}{Enter}{Tab}{Escape}');
  await expect.element(trigger).toHaveFocus();
  expect(onKeyDown).not.toHaveBeenCalledWith('Escape');
});

test('of 10,000 options only those in sight are ever on the page, each below the other', async () => {
  // Options 0, 3, 6 and so on get a description, which makes rows of different heights. Positions
  // worked out from one fixed height would leave gaps or overlaps.
  const options = makeMotors(10_000).map((option, index) => ({
    ...option,
    description: index % 3 ? '' : 'Tall',
  }));
  let mostRows = 0;
  // Counting after each change to the page also catches rows that are there only for a moment
  // during a jump.
  const observer = new MutationObserver(() => {
    mostRows = Math.max(mostRows, document.querySelectorAll('[role=option]').length);
  });
  observer.observe(document.body, { childList: true, subtree: true });
  const largestGap = () => {
    const boxes = rows().map((row) => row.getBoundingClientRect());
    // As slice drops the first box, index points to the row before the one whose top is measured.
    // The absolute value catches overlaps as well as gaps.
    return Math.max(...boxes.slice(1).map(({ top }, index) => Math.abs(top - (boxes[index]?.bottom ?? 0))));
  };

  await render(<Owner options={options} filteringType="auto" virtualScroll />);
  await userEvent.keyboard('{Tab}{Enter}{End}');
  await expect.poll(highlighted).toBe('m10000');
  await expect.element(highlightedRow()).toBeInViewport({ ratio: 0.9 });
  await expect.poll(largestGap).toBeLessThan(1);

  await userEvent.keyboard('r 77');
  // Motor 77 has index 76, and 76 % 3 is 1, so it has no description and its text is the label
  // alone.
  await expect.poll(() => rows()[0]?.textContent).toBe('Motor 77');
  await expect.poll(largestGap).toBeLessThan(1);
  // "r 77" matches 77, 770 to 779 and 7700 to 7799: 1 + 10 + 100 = 111. The size tells a screen
  // reader of the whole set, though few rows are on the page.
  expect(rows()[0]).toHaveAttribute('aria-setsize', '111');
  observer.disconnect();
  expect(mostRows).toBeLessThan(60);
});

test('a list over the page is as wide as a wide trigger', async () => {
  await render(
    <div style={{ inlineSize: 1000 }}>
      <Owner expandToViewport />
    </div>,
  );
  await trigger.click();
  // With 0 digits the widths may differ by less than half a pixel.
  expect(list.element().getBoundingClientRect().width).toBeCloseTo(
    trigger.element().getBoundingClientRect().width,
    0,
  );
});

test('a long list opens at its selected option', async () => {
  // Only the value is given, so the row has to be found by it. It lies in the middle of the list,
  // far from the rows that a list opened at its top would render.
  await render(<Owner options={makeMotors(10_000)} selectedOption={{ value: 'm5000' }} virtualScroll />);
  await trigger.click();
  await expect.element(page.getByRole('option', { selected: true })).toBeInViewport({ ratio: 0.9 });
});

// With a filter the dropdown is a dialog around a text field and a list, without one a plain
// listbox, so both structures are checked.
test.each(['none', 'auto'] as const)(
  'the open list can be used by everyone (filter: %s)',
  async (filteringType) => {
    await render(<Owner options={machinesByHall} filteringType={filteringType} finishedText="The end" />);
    await userEvent.keyboard('{Tab}{ArrowDown}');
    expect(await findViolations()).toEqual([]);
  },
);
