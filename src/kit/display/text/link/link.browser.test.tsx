/*
 * Checks what a link does in a real browser: the target and relation it gets, which clicks are
 * followed, how it acts as a button without an address, and how an info link is named.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { InfoLinkLabelContext } from '#src/kit/core/contexts/heading';
import type { ComponentEvent } from '#src/kit/core/events/component-event';
import { Link, type LinkProps } from './link';

test.each<[LinkProps, string | null, string | null]>([
  [{}, null, null],
  [{ external: true }, '_blank', 'noopener noreferrer'],
  [{ external: true, target: 'help' }, 'help', null],
  [{ target: '_blank', rel: 'nofollow' }, '_blank', 'nofollow'],
])('a link with %j opens in %j with the relation %j', async (props, target, rel) => {
  // The address comes after the props of the case, so each case renders a real link and not a
  // button.
  await render(<Link {...props} href="#sites" />);
  const link = page.getByRole('link').element();
  expect([link.getAttribute('target'), link.getAttribute('rel')]).toEqual([target, rel]);
});

test('only a plain click is followed and can be led elsewhere; every click is told', async () => {
  const onClick = vi.fn();
  // Prevents each follow. The empty hash at the end shows that this stops the browser's navigation
  // as well.
  const onFollow = vi.fn((event: ComponentEvent<unknown>) => event.preventDefault());
  const { container } = await render(
    <Link href="#elsewhere" onClick={onClick} onFollow={onFollow}>
      Sites
    </Link>,
  );
  // Or the browser would open the tests in a window of their own.
  container.addEventListener('click', (event) => event.shiftKey && event.preventDefault());
  await page.getByRole('link').click({ modifiers: ['Shift'] });
  expect(onFollow).not.toHaveBeenCalled();
  expect(onClick.mock.lastCall?.[0].detail).toMatchObject({ shiftKey: true, button: 0 });

  await page.getByRole('link').click();
  expect(onFollow.mock.lastCall?.[0].detail).toEqual({ href: '#elsewhere', external: false });
  // One click with Shift and one without; only the second was also followed.
  expect(onClick).toHaveBeenCalledTimes(2);
  expect(location.hash).toBe('');
});

test('without an address a link is a button for mouse and keyboard, and Space does not scroll the page', async () => {
  const onFollow = vi.fn();
  // The tall block makes the page scrollable. Without it the check of scrollY would pass whatever
  // Space did.
  await render(
    <div style={{ blockSize: 5000 }}>
      <Link onFollow={onFollow}>Try again</Link>
    </div>,
  );
  // The click also moves the focus to the link, which the key presses below depend on.
  await page.getByRole('button', { name: 'Try again' }).click();
  await userEvent.keyboard('{Enter}');
  await userEvent.keyboard(' x');
  // The click, Enter and Space make three; the x adds none.
  expect(onFollow).toHaveBeenCalledTimes(3);
  expect(window.scrollY).toBe(0);
});

test('an info link says what it informs about', async () => {
  await render(
    <InfoLinkLabelContext value="heading">
      <h2 id="heading">Alarm limits</h2>
      <Link variant="info" id="info">
        Info
      </Link>
    </InfoLinkLabelContext>,
  );
  // The pattern leaves room for the hidden separator between the link's text and the heading.
  await expect.element(page.getByRole('button')).toHaveAccessibleName(/^Info .*Alarm limits$/);
});
