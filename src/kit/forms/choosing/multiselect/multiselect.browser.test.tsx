/*
 * Checks how headers, typed letters and tokens change the selection. Owner keeps the selection and
 * logs each change as the values in their order, joined by spaces, so a test can compare a whole
 * run of keys with a list of short strings.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { findViolations } from '#gallery/find-violations';
import { fan, gearbox, machinesByHall, pump } from '#gallery/sample-options';
import { Multiselect, type MultiselectProps } from './multiselect';

const onChange = vi.fn();
// The `void` matters: mockClear returns the mock, and Vitest would call a function returned from
// beforeEach as a cleanup after the test.
beforeEach(() => void onChange.mockClear());

function Owner(props: MultiselectProps) {
  const [selected, setSelected] = useState(props.selectedOptions);
  return (
    <Multiselect
      ariaLabel="Machines"
      options={machinesByHall}
      deselectAriaLabel={({ value }) => `Remove ${value}`}
      filteringClearAriaLabel="Clear"
      {...props}
      selectedOptions={selected}
      onChange={({ detail }) => {
        onChange(detail.selectedOptions.map(({ value }) => value).join(' '));
        setSelected(detail.selectedOptions);
      }}
    />
  );
}

/**
 * Matches only the start, because the name can go on with the selected options. Token buttons
 * start with "Remove" and stay out.
 */
const trigger = page.getByRole('button', { name: /^Machines/ });
const changes = () => onChange.mock.calls.flat();

test('a header completes its group at the end of the selection, then takes it out; the list stays open', async () => {
  await render(<Owner selectedOptions={[fan, gearbox]} />);
  await userEvent.keyboard('{Tab}{Enter}{Home}');
  const header = page.getByRole('option', { name: 'North hall', exact: true });
  await expect.element(header).toHaveAttribute('aria-checked', 'mixed');
  expect(await findViolations()).toEqual([]);
  await userEvent.keyboard(' ');
  await expect.element(header).toHaveAttribute('aria-checked', 'true');
  await userEvent.keyboard('{Enter}{ArrowDown} {ArrowUp}{ArrowUp} ');
  // The header first moves fan behind gearbox, together with its group, and then removes all
  // three. One row down is pump. Two up pass the header and go round to the last option, dryer.
  expect(changes()).toEqual(['gearbox pump fan compressor', 'gearbox', 'gearbox pump', 'gearbox pump dryer']);
});

test('a header leaves alone what is filtered out or disabled', async () => {
  await render(<Owner filteringType="auto" />);
  await userEvent.keyboard('{Tab}{Enter}ll m{ArrowDown}{Enter}{Escape}{Enter}x{ArrowDown}{Enter}');
  // The first change is empty, as the header finds nothing in sight that it may select. With "x"
  // it adds fan, but not pump or compressor, which are filtered out.
  expect(changes()).toEqual(['', 'fan']);
});

test('letters do nothing while it is closed, and find headers too while it is open', async () => {
  await render(<Owner keepOpen={false} />);
  await userEvent.keyboard('{Tab}e{Enter}so{Enter}');
  // Two values in a single change show that the letters found a header, not an option.
  expect(changes()).toEqual(['gearbox dryer']);
  await expect.element(trigger).toHaveAttribute('aria-expanded', 'false');
});

test('dismissing a token deselects its option and goes to the trigger', async () => {
  await render(<Owner selectedOptions={[pump, fan]} />);
  await page.getByRole('button', { name: 'Remove pump' }).click();
  await expect.element(page.getByRole('button', { name: 'Remove pump' })).not.toBeInTheDocument();
  await expect.element(trigger).toHaveFocus();
  expect(changes()).toEqual(['fan']);
});

test.each([{ disabled: true }, { readOnly: true }])('with %o no token can be dismissed', async (props) => {
  await render(<Owner selectedOptions={[pump]} {...props} />);
  // Forced, since a normal click would wait for a disabled button to become enabled.
  await page.getByRole('button', { name: 'Remove pump' }).click({ force: true });
  expect(changes()).toEqual([]);
});

test('inline tokens are part of the name, and stand nowhere else', async () => {
  await render(<Owner selectedOptions={[pump, fan]} inlineTokens />);
  await expect.element(trigger).toHaveAccessibleName('Machines Cooling water pump Exhaust fan (2)');
  expect(page.getByRole('group').query()).toBeNull();
});
