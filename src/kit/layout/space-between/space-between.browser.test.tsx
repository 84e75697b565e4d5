/*
 * Renders the same form twice in a browser, without and then with a message, and checks that the
 * input keeps its text and focus though siblings appear before it.
 */
import { Fragment } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { SpaceBetween } from './space-between';

test('a field keeps its text and the focus when a message appears above it', async () => {
  const form = (message?: string) => (
    <SpaceBetween size="m">
      {message && <p>{message}</p>}
      <Fragment key="name">
        {message && <p>Try again.</p>}
        <input aria-label="Name" />
      </Fragment>
      <Fragment key="site">
        <p>Site</p>
        {message}
      </Fragment>
    </SpaceBetween>
  );
  const { container, rerender } = await render(form());
  expect(container.firstElementChild?.childElementCount).toBe(2);
  await userEvent.type(page.getByLabelText('Name'), 'Pump');

  await rerender(form('The name is taken.'));
  // The message, then "Try again." and the input, then "Site" and the bare text: five wrappers,
  // where the three empty slots gave none before.
  expect(container.firstElementChild?.childElementCount).toBe(5);
  await expect.element(page.getByLabelText('Name')).toHaveValue('Pump');
  await expect.element(page.getByLabelText('Name')).toHaveFocus();
});
