/*
 * Runs checkbox, toggle, radio group and tiles in a real browser and checks what they report, what
 * they are called, where the focus goes and how tiles fall into columns. The cases use real clicks
 * and keys because the switches rely on the browser turning a key into a click on the native
 * input. One mock collects the reports of the components, and `renderAnew` empties it before each
 * render that is checked against it.
 */
import type { ReactElement } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FormFieldContext } from '#src/kit/core/contexts/form-field';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { Checkbox } from './checkbox/checkbox';
import { RadioGroup } from './radio-group/radio-group';
import { Tiles } from './tiles/tiles';
import { Toggle } from './toggle/toggle';

const items = [
  { value: 'pump', label: 'Pump' },
  { value: 'fan', label: 'Fan' },
  { value: 'motor', label: 'Motor' },
];
/**
 * Shared by the elements in the tables below, which are created once when the module loads, so it
 * has to be cleared rather than replaced.
 */
const onChange = vi.fn();
/**
 * Reduces each call to the `detail` of its event, in the order of the calls.
 */
const reported = () => onChange.mock.calls.map(([{ detail }]) => detail);

/**
 * The fixed width of 400 px leaves room in the row for `clickEndOfRow`, which aims 200 px to the
 * right of where a text starts.
 */
async function renderAnew(element: ReactElement) {
  onChange.mockClear();
  return render(<div style={{ inlineSize: 400 }}>{element}</div>);
}

/** The row of the text, hit where there is nothing to see. */
async function clickEndOfRow(text: string) {
  const { x, y } = page.getByText(text).element().getBoundingClientRect();
  await userEvent.click(document.body, { position: { x: x + 200, y } });
}

// Each case gives a name, an element, the text whose row is clicked and the full list of expected
// reports. An empty list means that the click must report nothing.
test.each<[string, ReactElement, string, object[]]>([
  [
    'turns an empty checkbox on',
    <Checkbox key="" checked={false} onChange={onChange} description="At night too">
      Alarms
    </Checkbox>,
    'At night too',
    [{ checked: true, indeterminate: false }],
  ],
  [
    'turns a checked one off',
    <Checkbox key="" checked onChange={onChange}>
      Alarms
    </Checkbox>,
    'Alarms',
    [{ checked: false, indeterminate: false }],
  ],
  [
    'turns one that is neither on',
    <Checkbox key="" checked indeterminate onChange={onChange}>
      Alarms
    </Checkbox>,
    'Alarms',
    [{ checked: true, indeterminate: false }],
  ],
  [
    'switches a toggle',
    <Toggle key="" checked onChange={onChange}>
      Night mode
    </Toggle>,
    'Night mode',
    [{ checked: false }],
  ],
  [
    'chooses a radio button',
    <RadioGroup key="" value="pump" items={items} onChange={onChange} />,
    'Fan',
    [{ value: 'fan' }],
  ],
  [
    'leaves a chosen radio button as it is',
    <RadioGroup key="" value="pump" items={items} onChange={onChange} />,
    'Pump',
    [],
  ],
  [
    'chooses a tile',
    <Tiles key="" value="pump" items={items} onChange={onChange} />,
    'Fan',
    [{ value: 'fan' }],
  ],
  [
    'leaves a chosen tile as it is',
    <Tiles key="" value="pump" items={items} onChange={onChange} />,
    'Pump',
    [],
  ],
])('a click anywhere on the row %s, once', async (_, element, text, expected) => {
  await renderAnew(element);
  await clickEndOfRow(text);
  // Comparing the whole list also catches a click that is reported twice, once for the native
  // input and once for the row around it.
  expect(reported()).toEqual(expected);
});

// Here the key goes to the native input alone, and the report comes from the click that the
// browser makes of it.
test.each<[string, ReactElement, string, object]>([
  [
    'the space key turns a checkbox on',
    <Checkbox key="" checked={false} onChange={onChange} />,
    ' ',
    { checked: true, indeterminate: false },
  ],
  [
    'the space key switches a toggle',
    <Toggle key="" checked={false} onChange={onChange} />,
    ' ',
    { checked: true },
  ],
  [
    'an arrow key chooses the next radio button',
    <RadioGroup key="" value="fan" items={items} onChange={onChange} />,
    '{ArrowDown}',
    { value: 'motor' },
  ],
  [
    'an arrow key chooses the tile before',
    <Tiles key="" value="fan" items={items} onChange={onChange} />,
    '{ArrowUp}',
    { value: 'pump' },
  ],
])('%s', async (_, element, key, expected) => {
  await renderAnew(element);
  // Tab enters a radio group at its chosen button, so the arrows start from `fan`: down leads to
  // `motor`, up to `pump`.
  await userEvent.keyboard(`{Tab}${key}`);
  expect(reported()).toEqual([expected]);
});

// The second value tells the two states apart: a disabled checkbox is skipped by Tab, a read-only
// one can still be reached.
test.each<[{ disabled?: boolean; readOnly?: boolean }, boolean]>([
  [{ disabled: true }, false],
  [{ readOnly: true }, true],
])('with %j nothing changes, and that a switch can take the focus is %j', async (state, isFocusable) => {
  // A radio group has no `disabled` of its own, so that state is put on each of its items.
  await renderAnew(
    <>
      <Checkbox checked onChange={onChange} {...state}>
        Alarms
      </Checkbox>
      <Toggle checked onChange={onChange} {...state}>
        Night mode
      </Toggle>
      <RadioGroup
        value="pump"
        readOnly={state.readOnly}
        items={items.map((item) => ({ ...item, disabled: state.disabled }))}
        onChange={onChange}
      />
    </>,
  );
  // `Fan` is clicked because `Pump` is already chosen and would report nothing even in an active
  // group.
  for (const text of ['Alarms', 'Night mode', 'Fan']) await clickEndOfRow(text);
  await userEvent.keyboard('{Tab} ');
  expect(reported()).toEqual([]);
  expect(page.getByRole('checkbox').first().element() === document.activeElement).toBe(isFocusable);
  // The native inputs must still show the owner's state after the clicks and the space key, not
  // only keep quiet about them.
  await expect.element(page.getByRole('checkbox').first()).toBeChecked();
  await expect.element(page.getByRole('radio', { name: 'Pump' })).toBeChecked();
});

// No `onChange` is given, so the props never change. The browser clears the indeterminate state on
// the key press, and the checkbox has to bring it back, also when it is read-only.
test.each([{}, { readOnly: true }])(
  'a checkbox with %j that is neither on nor off stays so until its owner decides',
  async (state) => {
    await render(<Checkbox checked={false} indeterminate ariaLabel="Alarms" {...state} />);
    await userEvent.keyboard('{Tab} ');
    await expect.element(page.getByRole('checkbox')).toBePartiallyChecked();
  },
);

// In the first case `aria-labelledby` lists the checkbox's own label and then the field's, giving
// "Notify me Alarms". With `ariaLabel` the own label is left out of that list, so only the field's
// "Alarms" remains.
test.each([
  [{}, 'Notify me Alarms'],
  // To the browser the label of the field comes before a name given as text.
  [{ ariaLabel: 'Alarms by mail' }, 'Alarms'],
])('a checkbox with %j in a field is called "%s"', async (props, name) => {
  await render(
    <FormFieldContext value={{ controlId: 'alarms', ariaLabelledby: 'field' }}>
      <span id="field">Alarms</span>
      <Checkbox checked {...props}>
        Notify me
      </Checkbox>
    </FormFieldContext>,
  );
  await expect.element(page.getByRole('checkbox')).toHaveAccessibleName(name);
  // The control id of the field must not end up on the checkbox.
  expect(document.getElementById('alarms')).toBeNull();
});

// `unknown` matches no item, so the search gives -1, which is raised to 0, the index of `Pump`.
test.each([
  ['fan', 'Fan'],
  ['unknown', 'Pump'],
])('a group whose value is "%s" gives the focus to "%s"', async (value, name) => {
  const group: { current: Focusable | null } = { current: null };
  await render(<RadioGroup ref={group} value={value} items={items} />);
  group.current?.focus();
  await expect.element(page.getByRole('radio', { name })).toHaveFocus();
});

// At 700 px the number of tiles decides: 4 and 8 stand in two columns, 5 and 9 in three. The last
// two cases keep 9 tiles and narrow the container, which cuts three columns to two and then one.
test.each([
  [4, 700, 2],
  [5, 700, 3],
  [8, 700, 2],
  [9, 700, 3],
  [9, 600, 2],
  [9, 400, 1],
])('%d tiles stand, %d px wide, in %d columns', async (count, inlineSize, columns) => {
  const many = Array.from({ length: count }, (_, index) => ({ value: `${index}`, label: `${index}` }));
  const { container } = await render(
    <div style={{ inlineSize }}>
      <Tiles value="0" items={many} />
    </div>,
  );
  // Tiles in one column share their left edge, so the number of distinct edges is the number of
  // columns.
  const lefts = [...container.querySelectorAll('[data-value]')].map(
    (tile) => tile.getBoundingClientRect().left,
  );
  expect(new Set(lefts).size).toBe(columns);
});
