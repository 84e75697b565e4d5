/*
 * Places a trap between two outside buttons and follows the focus as the tab key is pressed. Of
 * the buttons in the trap only First and Last can be reached; the others are each out of reach for
 * a different reason, so a wrong stop shows up by its name. The tests open and close the trap,
 * switch it off and on, and leave it without any tab stop.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FocusTrap } from './focus-trap';

function Dialog({ isOpen = true, isDisabled = false }) {
  return (
    <>
      <button type="button">Before</button>
      {isOpen && (
        <FocusTrap autoFocus restoreFocus disabled={isDisabled}>
          <button type="button" hidden>
            Hidden
          </button>
          <button type="button">First</button>
          <button type="button" disabled>
            Disabled
          </button>
          <button type="button" tabIndex={-1}>
            Skipped
          </button>
          <button type="button">Last</button>
          <button type="button" style={{ visibility: 'hidden' }}>
            Invisible
          </button>
          <div inert>
            <button type="button">Covered</button>
          </div>
        </FocusTrap>
      )}
      <button type="button">After</button>
    </>
  );
}

function getFocused() {
  return document.activeElement?.textContent;
}

test('the tab key goes round inside a dialog, and the focus returns to where it came from', async () => {
  const { getByText, rerender } = await render(<Dialog isOpen={false} />);
  // Focused before the dialog opens, as the trap notes at that moment where the focus has to
  // return.
  (getByText('Before').element() as HTMLElement).focus();
  await rerender(<Dialog />);
  expect(getFocused()).toBe('First');
  // Going back from First lands on the empty stop at the leading edge, which sends the focus on to
  // Last. The stop at the other edge does the reverse.
  await userEvent.tab({ shift: true });
  expect(getFocused()).toBe('Last');
  await userEvent.tab();
  expect(getFocused()).toBe('First');

  await rerender(<Dialog isOpen={false} />);
  expect(getFocused()).toBe('Before');
});

test('a trap that is switched off lets the focus go', async () => {
  const { getByText, rerender } = await render(<Dialog isDisabled />);
  (getByText('Before').element() as HTMLElement).focus();
  await rerender(<Dialog />);
  expect(getFocused()).toBe('First');
  // The content stays on the page this time: the change of disabled alone gives the focus back.
  await rerender(<Dialog isDisabled />);
  expect(getFocused()).toBe('Before');
  // The edges now have the tab index -1, so the tab key passes them by and leaves the content
  // after Last.
  for (const next of ['First', 'Last', 'After']) {
    await userEvent.tab();
    expect(getFocused()).toBe(next);
  }
});

test('a trap around nothing keeps the focus on its edge', async () => {
  const { container } = await render(<FocusTrap autoFocus>text</FocusTrap>);
  await userEvent.tab();
  // With no tab stop inside, the edge finds nothing to send the focus to and keeps it.
  expect(document.activeElement).toBe(container.firstElementChild);
});
