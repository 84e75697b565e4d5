/*
 * Drives the date range picker in a real browser by roles, names and keys, and checks what it
 * reports, shows, focuses and announces. Most tests begin with open, which mounts the picker,
 * opens its dialog and returns a spy for the reported values. The locators above the tests look
 * their element up at each use, so they can be declared before anything is rendered.
 */
import axe from 'axe-core';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { DateRangePicker, type DateRangePickerProps } from './date-range-picker';
import { sampleRangeProps } from './range-samples';

/**
 * Neither end lies on the bounds of a day, so a test can tell a time that was kept from one that
 * was filled in.
 */
const march = {
  type: 'absolute',
  startDate: '2024-03-05T06:00:00Z',
  endDate: '2024-03-20T14:00:00Z',
} as const;
const trigger = page.getByRole('button', { name: 'Time range' });
const dialog = page.getByRole('dialog', { name: 'Time range' });
const button = (name: string) => dialog.getByRole('button', { name });
const input = (name: string) => page.getByRole('textbox', { name });
/**
 * The name matches as a part of the label. That is why tests write "April 2," with its comma:
 * without it April 20 to 29 would match too.
 */
const day = (name: string) => page.getByRole('gridcell', { name });
/**
 * Both months share one heading, so its text runs together, as in "March 2024April 2024".
 */
const getMonths = () => page.getByRole('heading').element().textContent;

/**
 * Waits until the dialog itself has the focus, so the Tabs that a test sends are counted from
 * there. The spy gets the bare value in place of the event.
 */
async function open(props: DateRangePickerProps = {}, dir?: string) {
  const onChange = vi.fn();
  await render(
    <div dir={dir} className="kelvraui-motion-disabled" style={{ marginInline: '30vw' }}>
      <DateRangePicker
        {...sampleRangeProps}
        timeOffset={0}
        {...props}
        onChange={({ detail }) => onChange(detail.value)}
      />
    </div>,
  );
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(dialog).toHaveFocus();
  return onChange;
}

// Some tests shrink the window, and the next one must not inherit that.
afterEach(() => page.viewport(1280, 800));

test('a preset is chosen by keyboard and reported as the record that was given', async () => {
  const onChange = await open();
  await userEvent.keyboard('{Tab}{Tab}{ArrowDown}{Tab}{Tab}{Tab}{Enter}');
  // Compares by identity: a copy of the option with equal fields would fail.
  expect(onChange.mock.calls[0]?.[0]).toBe(sampleRangeProps.relativeOptions[1]);
  await expect.element(trigger).toHaveFocus();
});

test('a refused duration is explained until it is mended, and Escape in its select closes only that', async () => {
  const onChange = await open();
  await page.getByRole('radio', { name: 'Custom' }).click();
  await button('Apply').click();
  const error = page.getByRole('img', { name: 'Error' });
  await expect.element(error).toBeVisible();
  const duration = page.getByRole('textbox', { name: 'Duration' });
  // The comma keeps the text refused; the same amount with a point mends it.
  await userEvent.type(duration, '0,5');
  await expect.element(error).toBeVisible();
  await duration.fill('');
  await userEvent.type(duration, '0.5');
  await expect.element(error).not.toBeInTheDocument();
  // The first space opens the select, Escape closes it and the second space opens it again. Had
  // Escape closed the dialog too, there would be no option to click.
  await userEvent.keyboard('{Tab} {Escape} ');
  await page.getByRole('option', { name: 'days' }).click();
  expect(onChange).not.toHaveBeenCalled();
  await button('Apply').click();
  expect(onChange.mock.calls).toEqual([[{ type: 'relative', amount: 0.5, unit: 'day' }]]);
});

test('switching the mode takes the message away and keeps what was entered', async () => {
  await open({ value: march });
  // This end lies before the start, and must come back as typed after the mode has gone to
  // relative and back.
  await input('End date').fill('2024/03/01');
  await button('Apply').click();
  await button('Relative').click();
  await button('Absolute').click();
  await expect.element(input('End date')).toHaveValue('2024/03/01');
  await expect.element(page.getByRole('img', { name: 'Error' })).not.toBeInTheDocument();
});

test.each([
  ['ltr', '{ArrowLeft}'],
  ['rtl', '{ArrowRight}'],
])('in %s two days are chosen by keyboard, backwards over the edge of the page', async (dir, back) => {
  const onChange = await open({ value: march }, dir);
  expect(getMonths()).toBe('March 2024April 2024');
  // Enter makes March 5 the new start and empties the end. A week up is February 27, and one day
  // back is February 26; from right to left it is the right arrow that goes back.
  await userEvent.keyboard(`{Tab}{Tab}{Tab}{Tab}{Enter}{ArrowUp}${back}`);
  await expect.element(day('February 26')).toHaveFocus();
  expect(getMonths()).toBe('February 2024March 2024');
  // No second end is chosen yet: the band reaches from March 5 to the focused day, and February 29
  // lies between.
  await expect.element(day('February 29')).toHaveAttribute('aria-selected', 'true');
  // A day before the start swaps the ends, so March 5 becomes the end and runs to 23:59:59.
  await userEvent.keyboard('{Enter}{Tab>7/}{Enter}');
  expect(onChange.mock.calls).toEqual([
    [{ type: 'absolute', startDate: '2024-02-26T00:00:00+00:00', endDate: '2024-03-05T23:59:59+00:00' }],
  ]);
});

test('a chosen day is announced with the range that it completes', async () => {
  await open({ value: march, timeInputFormat: 'hh:mm' });
  // The range was complete, so March 7 begins a new one and April 2 ends it at 23:59:59, which is
  // read out as 11:59 PM.
  await day('March 7,').click();
  await day('April 2,').click();
  await expect
    .poll(() => [...document.querySelectorAll('[aria-live]')].at(-1)?.textContent)
    .toBe(
      'End date, Tuesday, April 2, 2024, End time, 11:59 PM. Thursday, March 7, 2024 – Tuesday, April 2, 2024',
    );
});

test('the calendar follows a typed start, and Apply completes what is half typed', async () => {
  const onChange = await open({ relativeOptions: [] });
  // Year and month are enough to turn the page. The day is filled in later, as the first.
  await userEvent.type(input('Start date'), '202312');
  expect(getMonths()).toBe('December 2023January 2024');
  await userEvent.type(input('End date'), '20241');
  await button('Apply').click();
  expect(onChange.mock.calls).toEqual([
    [{ type: 'absolute', startDate: '2023-12-01T00:00:00+00:00', endDate: '2024-01-01T23:59:59+00:00' }],
  ]);
});

test('Apply stays under the pointer when completing the date takes the message away', async () => {
  const onChange = await open({ value: march });
  await input('End date').clear();
  await button('Apply').click();
  // Pressing Apply leaves the field, which completes the text to April 1 and takes the message
  // away. If the button moved at that moment, the click would miss it. The time of 14:00 stays.
  await userEvent.type(input('End date'), '2024041');
  await button('Apply').click();
  expect(onChange.mock.lastCall?.[0].endDate).toBe('2024-04-01T14:00:00+00:00');
});

test('the day that is pressed is chosen, though the press completes a half-typed start', async () => {
  await open({ value: march });
  // The press on the day completes this text to a date in 2023. A page turned to it between press
  // and release would put another day under the pointer.
  await input('Start date').fill('2023');
  await day('March 7,').click();
  await expect.element(input('Start date')).toHaveValue('2024/03/07');
});

test.each([
  [700, true],
  [400, false],
])('halfway down a page of %i px a refusal is in sight (the inputs too: %s)', async (height, fits) => {
  await page.viewport(1280, height);
  await render(
    <div style={{ paddingBlock: '50vh 100vh' }}>
      <DateRangePicker {...sampleRangeProps} relativeOptions={[]} />
    </div>,
  );
  await trigger.click();
  // At 400 pixels the inputs need not fit, but the refusal must still be seen.
  if (fits) await expect.element(input('End time')).toBeInViewport();
  await button('Apply').click();
  await expect.element(page.getByRole('img', { name: 'Error' })).toBeInViewport();
});

test('Escape leaves nothing behind, and Clear does not ask the validation', async () => {
  const onChange = await open({ value: march });
  await day('March 7,').click();
  await userEvent.keyboard('{Escape}');
  await expect.element(trigger).toHaveFocus();
  await trigger.click();
  // The chosen March 7 lived in the dialog alone, so opening it again starts from the value.
  await expect.element(input('Start date')).toHaveValue('2024/03/05');
  await button('Clear').click();
  expect(onChange.mock.calls).toEqual([[null]]);
});

test('a value that the mode does not offer counts as none', async () => {
  await open({ value: march, rangeSelectorMode: 'relative-only' });
  // The name ends in the placeholder, as it would without a value.
  await expect.element(trigger).toHaveAccessibleName('Time range Choose a range');
  await expect.element(page.getByRole('radiogroup')).toBeVisible();
});

test.each([
  [360, 'ltr', false, 1],
  [360, 'rtl', true, 1],
  [720, 'rtl', false, 2],
  [720, 'ltr', true, 2],
])(
  'at %i px (%s, over the page: %s) %i months fit the screen, for everyone',
  async (width, dir, expandToViewport, grids) => {
    await page.viewport(width, 800);
    document.documentElement.dir = dir;
    // The root element outlives the test, so its direction has to be taken back.
    onTestFinished(() => document.documentElement.removeAttribute('dir'));
    await open({ value: march, expandToViewport });
    expect(page.getByRole('grid').elements()).toHaveLength(grids);
    const { left, right } = dialog.element().getBoundingClientRect();
    expect([left >= 0, right <= width]).toEqual([true, true]);
    // In the middle of a fade axe would judge colours that don't last.
    await Promise.all(document.getAnimations().map(({ finished }) => finished));
    expect((await axe.run('[role=dialog]')).violations).toEqual([]);
  },
  30_000,
);
