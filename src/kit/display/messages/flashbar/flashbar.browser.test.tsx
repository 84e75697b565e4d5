/*
 * Checks in a real browser how the plain flashbar handles focus, announcements and metrics. The
 * tests render a list, change its items the way an owner would, and look at the active element,
 * the live regions or the events caught by a fake console on the window.
 */
import { afterEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Flashbar, type FlashbarItem } from './flashbar';

// The fake console is global, so it would go on catching events in later tests.
afterEach(() => void Object.assign(window, { vistrel: undefined }));

test('the focus goes to the first urgent message that is added, and stays there during a burst', async () => {
  const item = (id: string | undefined, ariaRole: FlashbarItem['ariaRole']): FlashbarItem => ({
    id,
    ariaRole,
    content: `Message ${id}`,
  });
  const first = item('1', 'alert');
  const { rerender } = await render(<Flashbar items={[first]} />);
  // Neither new message may take the focus: the one has no id, the other is a "status".
  await rerender(<Flashbar items={[item(undefined, 'alert'), item('2', 'status'), first]} />);
  expect(document.body).toHaveFocus();

  // The quotes in the id check that the message is still found when its id holds characters with a
  // meaning in selectors.
  const added = [item('a "quoted" id', 'alert'), item('3', 'alert'), first];
  await rerender(<Flashbar items={added} />);
  expect(document.activeElement?.textContent).toContain('Message a "quoted" id');
  // A newer urgent message lands on top right after, and must not pull the focus away from the
  // first.
  await rerender(<Flashbar items={[item('4', 'alert'), ...added]} />);
  // Waiting a frame gives a late move of the focus the chance to show up.
  await new Promise(requestAnimationFrame);
  expect(document.activeElement?.textContent).toContain('Message a "quoted" id');
});

test.each([true, false])(
  'who closes a message by keyboard is led to one that is left (ids: %s)',
  async (hasIds) => {
    const show = (names: string[]) => (
      <Flashbar
        items={names.map((name) => ({
          ...(hasIds && { id: name }),
          content: name,
          dismissible: true,
          dismissLabel: `Close ${name}`,
        }))}
      />
    );
    const { rerender } = await render(show(['Pump', 'Fan', 'Mixer']));
    // Focus is set directly, so the message disappears while its own close button is the active
    // element.
    page.getByRole('button', { name: 'Close Mixer' }).element().focus();
    await rerender(show(['Pump', 'Fan']));
    // Checked without polling: the focus must have moved by the time the rerender is done. It is
    // checked again once two list items remain, since a leaving message may stay in the page for
    // its transition.
    expect(document.activeElement?.textContent).toBe('Pump');
    await expect.poll(() => page.getByRole('listitem').elements().length).toBe(2);
    expect(document.activeElement?.textContent).toBe('Pump');
  },
);

test('what can wait is announced with its kind, what has the focus anyway is not', async () => {
  const { container } = await render(
    <Flashbar
      i18nStrings={{ successIconAriaLabel: 'Success' }}
      items={[
        { type: 'success', header: 'Sensor', content: 'It is  up to date.', ariaRole: 'status' },
        { type: 'success', content: 'Saved.', ariaRole: 'alert' },
      ]}
    />,
  );
  const said = () => [...container.querySelectorAll('[aria-live="polite"]')].map((live) => live.textContent);
  // The double space in the content comes out as one, and "Saved." is missing because its role is
  // "alert".
  await expect.poll(said).toEqual(['Success Sensor It is up to date.']);
});

test('a host console hears what is shown, and that a message is closed before its owner does', async () => {
  const heard: string[] = [];
  const vistrel = (
    _: string,
    { eventContext, eventType, eventValue, eventDetail }: Record<string, string>,
  ) => {
    // Other components report to the same function, so events are filtered by context. A dismissal
    // has no detail, and trim removes the blank that join leaves for it.
    if (eventContext === 'csa_flashbar') heard.push([eventType, eventValue, eventDetail].join(' ').trim());
  };
  Object.assign(window, { vistrel });
  const loading: FlashbarItem = {
    type: 'warning',
    loading: true,
    dismissible: true,
    dismissLabel: 'Close',
    // Pushing to the same array as the console makes the order of metric and handler visible.
    onDismiss: () => heard.push('closed'),
  };
  const labels = { inProgressIconAriaLabel: 'In progress' };
  await render(<Flashbar items={[loading, { type: 'error' }]} i18nStrings={labels} />);
  await expect.element(page.getByRole('img', { name: 'In progress' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  expect(heard).toEqual([
    'render 2 {"error":1,"info":0,"in-progress":1,"success":0,"warning":0}',
    'dismiss info',
    'closed',
  ]);
});
