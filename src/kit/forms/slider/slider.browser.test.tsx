/*
 * Runs the slider in a browser, inside a form field and under an owner that keeps its value, so
 * that a reported number comes back as the next one shown. The spy sits between the slider and the
 * owner's state and serves all the tests, which is why it is cleared before each.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FormField } from '../field/form-field';
import { Slider, type SliderProps } from './slider';

const onChange = vi.fn();
const reported = () => onChange.mock.calls.map(([{ detail }]) => detail.value);
beforeEach(() => void onChange.mockClear());

const slider = page.getByRole('slider');

/**
 * The props may replace `min` and `max`, but `value` and `onChange` come after them and stay with
 * the owner. The given value is only the first one: a rerender with another would not move the
 * slider.
 */
function Owner(props: Partial<SliderProps>) {
  const [value, setValue] = useState(props.value);
  return (
    <FormField label="Threshold">
      <Slider
        min={0}
        max={100}
        {...props}
        value={value}
        onChange={(event) => {
          onChange(event);
          setValue(event.detail.value);
        }}
      />
    </FormField>
  );
}

// Each row ends with the value shown at first and what two presses of the right arrow report.
// Steps of 0 and -1 act like none, so the keys move by 1. From 9.9 the first press reaches the end
// at 10, and the second has nothing left to report.
test.each<[string, Partial<SliderProps>, string, number[]]>([
  ['0.1', { value: 0.2, max: 1, step: 0.1 }, '0.2', [0.3, 0.4]],
  ['1e-7', { value: 0, step: 1e-7, tickMarks: true }, '0', [1e-7, 2e-7]],
  ['0', { value: 5, step: 0, tickMarks: true }, '5', [6, 7]],
  ['-1', { value: 5, step: -1, tickMarks: true }, '5', [6, 7]],
  ['none, from halfway', { max: 5 }, '2.5', [3, 4]],
  ['none, on a short scale', { value: 4.3, max: 10 }, '4.3', [5, 6]],
  ['none, on a long scale', { value: 4.3, max: 1000 }, '4.3', [5, 6]],
  ['none, close to the end', { value: 9.9, max: 10 }, '9.9', [10]],
  ['the whole scale, close to the end', { value: 95, step: 100 }, '95', [100]],
])('keys move it by its step: %s', async (_, props, shown, values) => {
  await render(<Owner {...props} />);
  await expect.element(slider).toHaveValue(shown);
  await userEvent.keyboard('{Tab}{ArrowRight}{ArrowRight}');
  expect(reported()).toEqual(values);
});

test('one that can only be read keeps its value, but shows and tells it', async () => {
  await render(<Owner value={40} readOnly valueFormatter={(value) => `${value} °C`} />);
  await userEvent.keyboard('{Tab}{ArrowRight}');
  expect(reported()).toEqual([]);
  await expect.element(slider).toHaveValue('40');
  await expect.element(slider).toHaveAttribute('aria-valuetext', '40 °C');
  // The tooltip is found by its bare number, though it shows the formatted text. It comes with the
  // focus and goes with the next Tab.
  await expect.element(page.getByTestId('40')).toHaveTextContent('40 °C');
  await userEvent.keyboard('{Tab}');
  expect(page.getByTestId('40').elements()).toHaveLength(0);
});

test('one that is disabled while it is used hides its value', async () => {
  const { rerender } = await render(<Owner value={40} />);
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByTestId('40')).toBeInTheDocument();
  // The owner stays mounted, so the slider has to drop its state of being used by itself.
  await rerender(<Owner value={40} disabled />);
  await expect.element(page.getByTestId('40')).not.toBeInTheDocument();
});

test('long labels wrap, each in its own room and all above what follows', async () => {
  const { container } = await render(
    <div style={{ width: 420 }}>
      <Owner
        value={50}
        referenceValues={[15, 50, 75]}
        valueFormatter={(value) => `${value} millimetres per second`}
      />
      <p>After</p>
    </div>,
  );
  const boxes = [...container.querySelectorAll('li')].map((label) => {
    // A range around the contents measures the text itself, not the box of the list item.
    const text = document.createRange();
    text.selectNodeContents(label);
    return text.getBoundingClientRect();
  });
  expect(boxes).toHaveLength(5);
  // The edges are already in order only if no label reaches into the next one.
  const edges = boxes.flatMap(({ left, right }) => [left, right]);
  expect(edges).toEqual(edges.toSorted((one, other) => one - other));
  const top = page.getByText('After').element().getBoundingClientRect().top;
  expect(Math.max(...boxes.map(({ bottom }) => bottom))).toBeLessThanOrEqual(top);
});

// 30 has no name of its own. Its neighbours among -100, 0 and 100 are 0 and 100, hence mild and
// hot.
test('a value without a text is read out as lying between its neighbours', async () => {
  const names = new Map([
    [-100, 'cold'],
    [0, 'mild'],
    [100, 'hot'],
  ]);
  await render(
    <Owner
      min={-100}
      value={30}
      referenceValues={[0]}
      valueFormatter={(value) => names.get(value)}
      i18nStrings={{ valueTextRange: (previous, value, next) => `${value}: ${previous} to ${next}` }}
    />,
  );
  await expect.element(slider).toHaveAttribute('aria-valuetext', '30: mild to hot');
  await expect.element(slider).toHaveAccessibleName('Threshold');
});
