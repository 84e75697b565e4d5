/*
 * Checks in a real browser what a form field does for the control inside it: name, description,
 * invalid state, focus and width. The first tests read these from the accessibility properties of
 * the control, not from the markup of the field. The last ones put fields into a funnel context
 * and watch two effects, the shared error count and the reported events.
 */
import { type ReactNode, useContext } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { funnelEvents } from '#src/kit/core/analytics/funnel-events';
import { FunnelContext, type FunnelState } from '#src/kit/core/contexts/funnel';
import { Input } from '../text/input/input';
import { FormField, type FormFieldProps, InternalFormField } from './form-field';

/**
 * All texts are set at once, so a case overrides only the one that it wants to be without.
 */
const texts = {
  description: 'As on the machine.',
  constraintText: 'At most 100 characters.',
  errorText: 'Name is taken.',
  warningText: 'Name is long.',
  i18nStrings: { errorIconAriaLabel: 'Error', warningIconAriaLabel: 'Warning' },
};
/**
 * A locator searches anew at each use, so it stays valid after another render. An input of type
 * search has the role searchbox and isn't matched.
 */
const textbox = () => page.getByRole('textbox');

// The description begins with the error or the warning, followed by the description and the
// constraint. An empty errorText lets the warning through, and a warning leaves the control valid.
test.each<[string, FormFieldProps, string, boolean]>([
  ['an error', texts, 'Error Name is taken. As on the machine. At most 100 characters.', true],
  [
    'a warning',
    { ...texts, errorText: '' },
    'Warning Name is long. As on the machine. At most 100 characters.',
    false,
  ],
  ['no text', {}, '', false],
])('the control of a field with %s tells what the field shows', async (_, props, description, isInvalid) => {
  await render(
    <FormField label="Name" controlId="asset" {...props}>
      <Input />
    </FormField>,
  );
  // A click on the label moves the focus only if the label points at the id of the control. The
  // exact match keeps "Name is taken." from being found too.
  await page.getByText('Name', { exact: true }).click();
  await expect.element(textbox()).toHaveFocus();
  expect(textbox().element().id).toBe('asset');
  await expect.element(textbox()).toHaveAccessibleName('Name');
  await expect.element(textbox()).toHaveAccessibleDescription(description);
  expect(textbox().element().matches('[aria-invalid=true]')).toBe(isInvalid);
});

// Texts of the outer field come first, in the name as in the description. The inner field has no
// error of its own, so its controls are invalid through the outer one.
test('a field within another, and a second control, belong to both texts and state', async () => {
  await render(
    <FormField label="Limit" errorText="Is too high.">
      <FormField
        label="Amount"
        controlId="amount"
        description="In mm/s."
        secondaryControl={<Input type="search" />}
      >
        <Input />
      </FormField>
    </FormField>,
  );
  for (const control of [textbox(), page.getByRole('searchbox')]) {
    await expect.element(control).toHaveAccessibleName('Limit Amount');
    await expect.element(control).toHaveAccessibleDescription('Is too high. In mm/s.');
    await expect.element(control).toBeInvalid();
  }
  // Only the main control takes the id. With the same id on both, the label would no longer point
  // at one certain element.
  expect(page.getByRole('searchbox').element().id).toBe('');
});

test('a new error is said at once', async () => {
  // The explicit errorText comes after the spread, so undefined removes the error of the shared
  // texts and the field starts with its warning.
  const field = (errorText?: string) => <FormField {...texts} errorText={errorText} />;
  const { container, rerender } = await render(field());
  await rerender(field('Name is taken.'));
  await expect
    .poll(() => container.querySelector('[aria-live=assertive]')?.textContent)
    .toBe('Error Name is taken.');
});

// The label is still in the document, which is why it can name the control, but lies outside the
// visible area. The info beside it isn't rendered at all.
test('a hidden label still names the control, without the link beside it', async () => {
  await render(
    <InternalFormField label="Name" info={<a href="#help">Info</a>} __hideLabel>
      <Input />
    </InternalFormField>,
  );
  await expect.element(textbox()).toHaveAccessibleName('Name');
  await expect.element(page.getByText('Name')).not.toBeInViewport();
  expect(page.getByRole('link').elements()).toHaveLength(0);
});

// In the second row the control has 9 of 12 columns: (800 + 20) * 0.75 - 20 = 595 px. At 400 px
// the field is too narrow to share the row, so the control fills it.
test.each<[number, FormFieldProps, number]>([
  [400, {}, 1],
  [800, {}, 0.75],
  [800, { stretch: true }, 1],
])('in a field %d px wide with %j the control takes %d of the width', async (inlineSize, props, part) => {
  await render(
    <div style={{ inlineSize }}>
      <FormField {...props}>
        <Input />
      </FormField>
    </div>,
  );
  // The columns lie 20 px apart.
  expect(textbox().element().clientWidth + 2).toBe((inlineSize + 20) * part - 20);
});

interface FunnelProps {
  /**
   * Belongs to the test and is changed by the fields, so it can be read after each render.
   */
  errorCount: { current: number };
  attempt?: number;
  state?: FunnelState;
  children: ReactNode;
}

/**
 * Keeps the defaults of the context and replaces only what the tests depend on. A higher attempt
 * on the next render stands for another try to submit.
 */
function Funnel({ errorCount, attempt = 0, state = 'default', children }: FunnelProps) {
  const funnel = {
    ...useContext(FunnelContext),
    funnelInteractionId: 'f1',
    submissionAttempt: attempt,
    funnelState: { current: state },
    errorCount,
  };
  return <FunnelContext value={funnel}>{children}</FunnelContext>;
}

test('a form counts its errors, and each attempt to submit reports those that show', async () => {
  const reportError = vi.spyOn(funnelEvents, 'funnelSubStepError');
  const errorCount = { current: 0 };
  const form = (attempt: number, errorText?: string) => (
    <Funnel errorCount={errorCount} attempt={attempt}>
      <FormField label="Name" errorText={errorText} />
      <div hidden>
        <FormField label="Place" errorText="Is missing." />
      </div>
    </Funnel>
  );
  const { rerender } = await render(form(0, 'Is taken.'));
  await rerender(form(0, 'Is taken.'));
  await rerender(form(1, 'Is taken.'));
  // Both fields count, the hidden one too, and rendering the same error again adds nothing.
  expect(errorCount.current).toBe(2);
  expect(reportError).toHaveBeenCalledTimes(2);
  // The reported selectors are tried on the document, which proves that they lead to the label and
  // the message of the visible field.
  const { fieldLabelSelector = '', fieldErrorSelector = '' } = reportError.mock.lastCall?.[0] ?? {};
  expect(document.querySelector(fieldLabelSelector)?.textContent).toBe('Name');
  expect(document.querySelector(fieldErrorSelector)?.textContent).toBe('Is taken.');
  // Without its error the first field takes itself off the count, and the hidden one remains.
  await rerender(form(1));
  expect(errorCount.current).toBe(1);
});

test('an error that comes after the task was done doesn’t count', async () => {
  const errorCount = { current: 0 };
  await render(
    <Funnel errorCount={errorCount} state="complete">
      <FormField errorText="Is taken." />
    </Funnel>,
  );
  expect(errorCount.current).toBe(0);
});
