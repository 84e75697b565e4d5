/*
 * Checks what a form tells the hosting page about the user's progress, and how it announces an
 * error. The funnel events are collected by a listener and compared by type. Submissions are
 * judged with a delay, so the tests wait after a click before they look or unmount.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { listenToFunnels } from '#src/kit/core/funnel/fixture-funnel-events';
import { Button } from '#src/kit/display/buttons/button/button';
import { FormField } from '../field/form-field';
import { Form, type FormProps } from './form';

/**
 * Gives the types of the events so far, in the order they came.
 */
const { heard } = listenToFunnels();
const clickButton = (name: string) => page.getByRole('button', { name }).click();
/** Longer than it takes to judge a submission. */
const judge = () => new Promise((resolve) => setTimeout(resolve, 80));

/**
 * Has two buttons, as only the primary one may count as an attempt to submit. The header and the
 * actions come after the given props and can't be replaced.
 */
function GatewayForm({ fieldError, ...props }: FormProps & { fieldError?: string }) {
  return (
    <Form
      {...props}
      header={<h1>Add a gateway</h1>}
      actions={
        <>
          <Button>Test</Button>
          <Button variant="primary">Add</Button>
        </>
      }
    >
      <FormField label="Name" errorText={fieldError} />
      {props.children}
    </Form>
  );
}

// The form's error and the field's error make two events. "Test" adds none, while "Add" reports
// both again, which makes four. Once the errors are gone, the first "Add" completes the funnel and
// the second changes nothing. The step is completed last, on unmounting.
test('a form is done with the click on its main button that leaves no error, and only once', async () => {
  const { rerender, unmount } = await render(<GatewayForm errorText="No answer" fieldError="Missing" />);
  await expect.poll(heard).toContain('funnelStepStart');
  const errors = () => heard().filter((type) => type.endsWith('Error'));
  expect(errors()).toHaveLength(2);
  await clickButton('Test');
  expect(errors()).toHaveLength(2);
  await clickButton('Add');
  await judge();
  expect(errors()).toHaveLength(4);

  await rerender(<GatewayForm />);
  await clickButton('Add');
  await judge();
  await clickButton('Add');
  await judge();
  await unmount();
  expect(heard().slice(-3)).toEqual(['funnelComplete', 'funnelSuccessful', 'funnelStepComplete']);
  expect(heard().filter((type) => type === 'funnelComplete')).toHaveLength(1);
});

// The outer form has no error of its own, yet its submission must not count while the inner one
// shows an error. So leaving the page ends the funnel as cancelled, not as complete.
test('the error of a form in a form keeps the outer one open', async () => {
  const { unmount } = await render(
    <GatewayForm>
      <Form errorText="No answer" />
    </GatewayForm>,
  );
  // The funnel doesn't start with the first render at once, and a click before its start would
  // prove nothing.
  await expect.poll(heard).toContain('funnelStepStart');
  await clickButton('Add');
  await judge();
  await unmount();
  expect(heard().filter((type) => !type.endsWith('Error'))).toEqual([
    'funnelStart',
    'funnelStepStart',
    'funnelCancelled',
  ]);
});

// The announcement takes over the text of the error but not its link. A second link would be one
// more stop for the keyboard, in a place nobody sees.
test('an error is said at once, without doubling what can be clicked in it', async () => {
  const { container } = await render(
    <GatewayForm errorIconAriaLabel="Error" errorText={<a href="#help">No answer</a>} />,
  );
  await vi.waitFor(() =>
    expect(container.querySelector('[aria-live="assertive"]')?.textContent).toBe('Error, No answer'),
  );
  expect(container.querySelectorAll('a')).toHaveLength(1);
});
