/*
 * Checks in a browser what the text fields have in common, by running the same test over several
 * components where they should agree and listing the expected result for each where they differ.
 * It covers the name, description and validity taken from a form field, key presses that the owner
 * prevents, and the attribute for filling by the browser.
 */
import type { ComponentType } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FormFieldContext } from '#src/kit/core/contexts/form-field';
import { Input } from './input/input';
import { PromptInput } from './prompt-input/prompt-input';
import type { TextControlProps } from './text-control';
import { Textarea } from './textarea/textarea';

const controls: Array<[string, ComponentType<TextControlProps>]> = [
  ['Input', Input],
  ['Textarea', Textarea],
  ['PromptInput', PromptInput],
];
const textbox = () => page.getByRole('textbox');

function inField(Control: ComponentType<TextControlProps>, props: TextControlProps) {
  // The two ids belong to the spans below, from which the browser works out the accessible name
  // and description.
  const field = { controlId: 'name', ariaLabelledby: 'label', ariaDescribedby: 'error', invalid: true };
  return (
    <FormFieldContext value={field}>
      <span id="label">Name of the pump</span>
      <span id="error">Is missing</span>
      <Control {...props} />
    </FormFieldContext>
  );
}

test.each(controls)('%s takes its name, description and validity from its field', async (_, Control) => {
  const { rerender } = await render(inField(Control, {}));
  await expect.element(textbox()).toHaveAccessibleName('Name of the pump');
  await expect.element(textbox()).toHaveAccessibleDescription('Is missing');
  await expect.element(textbox()).toBeInvalid();
  expect(textbox().element().id).toBe('name');
  // The control's own `false` must win over the field's `true`. A fallback that treated `false`
  // like a missing value would leave the control invalid.
  await rerender(inField(Control, { invalid: false }));
  await expect.element(textbox()).toBeValid();
});

test.each([
  ['Input', 'Pump', Input],
  // To the browser the label of the field comes before a name given as text.
  ['Textarea', 'Name of the pump', Textarea],
])('with a name of its own, %s is called "%s"', async (_, name, Control) => {
  await render(inField(Control, { ariaLabel: 'Pump' }));
  await expect.element(textbox()).toHaveAccessibleName(name);
});

test.each(controls)('a key press that %s’s owner prevents types nothing', async (_, Control) => {
  const typed: string[] = [];
  await render(
    <Control
      ariaLabel="Serial number"
      onChange={({ detail }) => typed.push(detail.value)}
      onKeyDown={(event) => {
        // Only digits get through, so of "a7b" just the 7 may be reported.
        if (!/\d/.test(event.detail.key)) event.preventDefault();
      }}
    />,
  );
  await textbox().click();
  // Nobody keeps the text here, so a letter that got through would show up as an entry of its own
  // in `typed`.
  await userEvent.keyboard('a7b');
  expect(typed).toEqual(['7']);
});

// Without the prop, Input and Textarea default to `true` and give "on". PromptInput passes the
// missing value along, which gives "off".
test.each<[string, TextControlProps['autoComplete'], string, ComponentType<TextControlProps>]>([
  ['Input', undefined, 'on', Input],
  ['Textarea', undefined, 'on', Textarea],
  ['PromptInput', undefined, 'off', PromptInput],
  ['Input', false, 'off', Input],
  ['Input', 'one-time-code', 'one-time-code', Input],
])('%s with autoComplete %j has the browser fill it: %s', async (_, autoComplete, attribute, Control) => {
  await render(<Control autoComplete={autoComplete} ariaLabel="Code" />);
  expect(textbox().element().getAttribute('autocomplete')).toBe(attribute);
});
