/*
 * Drives the calendar in a real browser by keys and clicks, and checks where the focus lands, what
 * the owner is told and which page is shown.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Calendar, type CalendarProps } from './calendar';

/**
 * Past the two buttons of the header, then onto the one cell that Tab can reach.
 */
const INTO_GRID = '{Tab}{Tab}{Tab}';

// In the second case Up gives 2024-12-27 and Left the day before it. In the fourth only Fridays
// are enabled, so one step right from Friday the 16th ends on the 23rd. In the fifth nothing later
// is enabled, so the search gives up and returns its start.
test.each<[string, CalendarProps & { dir?: string }, string, string]>([
  ['over the leap day', { value: '2024-02-28' }, '{ArrowRight}{ArrowRight}', '2024-03-01'],
  ['back over the turn of the year', { value: '2025-01-03' }, '{ArrowUp}{ArrowLeft}', '2024-12-26'],
  ['mirrored', { value: '2024-02-15', dir: 'rtl' }, '{ArrowLeft}', '2024-02-16'],
  [
    'past disabled days',
    { value: '2024-02-16', isDateEnabled: (date) => date.getDay() === 5 },
    '{ArrowRight}',
    '2024-02-23',
  ],
  [
    'nowhere',
    { value: '2024-02-15', isDateEnabled: (date) => date < new Date(2024, 1, 16) },
    '{ArrowDown}',
    '2024-02-15',
  ],
  ['through months', { value: '2024-11', granularity: 'month' }, '{ArrowDown}', '2025-02'],
])('the arrow keys lead %s', async (_, { dir, ...props }, keys, value) => {
  const onChange = vi.fn();
  await render(
    <div dir={dir}>
      <Calendar {...props} onChange={({ detail }) => onChange(detail)} />
    </div>,
  );
  await userEvent.keyboard(INTO_GRID + keys);
  expect(document.activeElement?.getAttribute('data-date')).toBe(value);
  await userEvent.keyboard('{Enter}');
  expect(onChange.mock.calls).toEqual([[{ value }]]);
});

test('a disabled day tells its reason and is not chosen', async () => {
  const onChange = vi.fn();
  await render(
    <Calendar
      value="2024-02-15"
      isDateEnabled={(date) => date.getDate() !== 16}
      dateDisabledReason={() => 'Shut down'}
      onChange={onChange}
    />,
  );
  // The 16th is disabled but has a reason, so the arrow key stops on it.
  await userEvent.keyboard(`${INTO_GRID}{ArrowRight}{Enter}`);
  await expect.element(page.getByTestId('Shut down').getByText('Shut down')).toBeVisible();
  expect(onChange).not.toHaveBeenCalled();
});

test('the page follows a readable value only, and turns to a month that lacks the enabled day', async () => {
  const show = (value: string) => (
    <Calendar
      value={value}
      locale="en-US"
      nextMonthAriaLabel="Next"
      isDateEnabled={(date) => date.getDate() === 31}
    />
  );
  const grid = page.getByRole('grid');
  const screen = await render(show('unreadable'));
  await screen.rerender(show('2024-01-31'));
  await page.getByLabelText('Next').click();
  await expect.element(grid).toHaveAccessibleName('February 2024');
  // An empty value keeps the page but forgets the value that was followed. Without this step the
  // next one would bring no change, and February would stay.
  await screen.rerender(show(''));
  await expect.element(grid).toHaveAccessibleName('February 2024');
  await screen.rerender(show('2024-01-31'));
  await expect.element(grid).toHaveAccessibleName('January 2024');
});
