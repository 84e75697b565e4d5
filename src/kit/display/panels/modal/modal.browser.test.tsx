/*
 * Runs the published Modal in a real browser and checks what its owner and users can notice: the
 * reasons passed to onDismiss, where the focus goes, page scrolling, sizes, the footer, contexts
 * and accessibility. Opener plays an owner that hides the dialog when asked, while other tests
 * drive visible themselves by rendering again. Several checks rely on role queries leaving out
 * what is hidden, since a hidden dialog stays in the markup.
 */
import axe from 'axe-core';
import { type ReactNode, useContext, useLayoutEffect, useRef, useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FormFieldContext } from '#src/kit/core/contexts/form-field';
import { useInModal } from '#src/kit/core/contexts/in-modal';
import { Modal, type ModalProps } from './modal';

// The width test changes the viewport, and the next test must not inherit it.
afterEach(() => page.viewport(1280, 800));

/**
 * Finds the root element, thus the overlay and not the box on it; a hidden dialog doesn't match by
 * role.
 */
const overlay = () => page.getByRole('dialog');
const question = () => page.getByText('Its sensors stop measuring.');

function Opener({ children = <p>Its sensors stop measuring.</p>, ...props }: Partial<ModalProps>) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Open
      </button>
      <Modal
        header="Delete the asset?"
        closeAriaLabel="Close"
        visible={isOpen}
        onDismiss={() => setOpen(false)}
        {...props}
      >
        {children}
      </Modal>
    </>
  );
}

/**
 * The made-up click has a detail of 0, so the double click rule lets it pass and only the
 * remembered press can refuse it.
 */
async function drag(from: HTMLElement, to: HTMLElement) {
  from.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
  to.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }));
  // The browser reports a click on what both ends of the drag have in common.
  overlay()
    .element()
    .dispatchEvent(new MouseEvent('click', { bubbles: true }));
}

test.each<[string, () => Promise<unknown>, string[]]>([
  ['the close button', () => page.getByRole('button', { name: 'Close' }).click(), ['closeButton']],
  ['a click beside the dialog', () => overlay().click({ position: { x: 20, y: 20 } }), ['overlay']],
  [
    'the escape key, also after a click on plain text',
    async () => {
      await question().click();
      await userEvent.keyboard('{Escape}');
    },
    ['keyboard'],
  ],
  [
    'no text selection that ends beside the dialog',
    () => drag(question().element() as HTMLElement, overlay().element() as HTMLElement),
    [],
  ],
  [
    'no press beside the dialog that ends inside',
    () => drag(overlay().element() as HTMLElement, question().element() as HTMLElement),
    [],
  ],
  [
    'the escape key, also after a click beside it that the owner ignored',
    async () => {
      // This owner keeps visible true, so the dialog stays; the escape key still reaches it
      // because the press moved the focus into the box.
      await overlay().click({ position: { x: 20, y: 20 } });
      await userEvent.keyboard('{Escape}');
    },
    ['overlay', 'keyboard'],
  ],
])('%s asks the owner to hide it', async (_, act, reasons) => {
  const onDismiss = vi.fn();
  await render(
    <Modal visible header="Delete the asset?" closeAriaLabel="Close" onDismiss={onDismiss}>
      Its sensors stop measuring.
    </Modal>,
  );
  await act();
  expect(onDismiss.mock.calls.map(([{ detail }]) => detail.reason)).toEqual(reasons);
  await expect.element(overlay()).toBeVisible();
});

test('a dialog opened from another lies on top, and the escape key closes only that one', async () => {
  await render(
    <Opener header="Assets">
      <Opener />
    </Opener>,
  );
  await page.getByRole('button', { name: 'Open' }).click();
  await overlay().getByText('Open').click();
  await question().click();
  await userEvent.keyboard('{Escape}');
  await expect.element(question()).not.toBeVisible();
  await expect.element(page.getByRole('dialog', { name: 'Assets' })).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(overlay()).not.toBeInTheDocument();
});

test('a double click opens it and leaves it open', async () => {
  await render(<Opener />);
  // The first click opens the dialog; the second may land on the overlay, with a detail of 2, and
  // must not dismiss it.
  await page.getByRole('button', { name: 'Open' }).dblClick();
  await expect.element(question()).toBeVisible();
});

test('the focus goes round in the dialog and then back to where it was', async () => {
  await render(<Opener footer={<button type="button">Delete</button>} />);
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('button', { name: 'Delete' })).toHaveFocus();
  // Tab goes from Delete, the last control, round to Close, and Enter presses it. Without the wrap
  // the dialog would stay open, as Delete does nothing here.
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(page.getByRole('button', { name: 'Open' })).toHaveFocus();
});

function Field() {
  const field = useRef<HTMLInputElement>(null);
  // A layout effect runs in the commit that shows the dialog, so the opener has lost the focus
  // before any later passive effect could note it.
  useLayoutEffect(() => field.current?.focus(), []);
  return <input ref={field} aria-label="Name" />;
}

test('the focus returns also after a field of the dialog has taken it by itself', async () => {
  const renaming = (isOpen: boolean) => (
    <>
      <button type="button">Rename</button>
      <Modal visible={isOpen}>{isOpen && <Field />}</Modal>
    </>
  );
  const { rerender } = await render(renaming(false));
  const rename = page.getByRole('button', { name: 'Rename' });
  rename.element().focus();
  await rerender(renaming(true));
  await expect.element(page.getByLabelText('Name')).toHaveFocus();
  await rerender(renaming(false));
  await expect.element(rename).toHaveFocus();
});

test('a dialog keeps the focus when the one before it closes, and knows where it belongs after all', async () => {
  // The dialogs stand in the reverse of the order they open in, so the one that opens comes before
  // the one that closes in the tree.
  const steps = (...shown: string[]) => (
    <>
      <button type="button">Begin</button>
      {['last', 'second', 'first'].map((step) => (
        <Modal key={step} visible={shown.includes(step)} header={step} closeAriaLabel={`Close ${step}`}>
          {step === 'second' && shown.includes(step) && <Field />}
        </Modal>
      ))}
    </>
  );
  const { rerender } = await render(steps());
  const begin = page.getByRole('button', { name: 'Begin' });
  begin.element().focus();
  // In the second step one dialog closes as the next opens and its field takes the focus; in the
  // last, the dialog beneath goes and the upper one must keep it.
  for (const [shown, focused] of [
    [['first'], 'Close first'],
    [['second'], 'Name'],
    [['second', 'last'], 'Close last'],
    [['last'], 'Close last'],
  ] as const) {
    await rerender(steps(...shown));
    await expect.element(page.getByLabelText(focused)).toHaveFocus();
  }
  // The last dialog was opened while the focus was in a field that is gone by now, so the focus
  // has to go further back, to Begin.
  await rerender(steps());
  await expect.element(begin).toHaveFocus();
});

test.each(['shown', 'there'])(
  'the focus stays in a dialog when an answer takes away what asked, with a question only %s then',
  async (mode) => {
    // In the mode shown the question is mounted all along and only hidden; in the mode there it
    // comes and goes with isAsking.
    const list = (hasRow: boolean, isAsking: boolean) => (
      <Modal visible header="Positions" closeAriaLabel="Close the positions">
        {(mode === 'shown' || isAsking) && (
          <Modal visible={isAsking} header="Delete it?" closeAriaLabel="Close" />
        )}
        <p>{hasRow && <button type="button">Delete</button>}</p>
      </Modal>
    );
    const { rerender } = await render(list(true, false));
    page.getByRole('button', { name: 'Delete' }).element().focus();
    await rerender(list(true, true));
    await expect.element(page.getByRole('button', { name: 'Close', exact: true })).toHaveFocus();
    // The question and the button it was opened from go in one render, so the focus can't return
    // there and goes to the close button of the outer dialog.
    await rerender(list(false, false));
    await expect.element(page.getByRole('button', { name: 'Close the positions' })).toHaveFocus();
  },
);

test.each([
  ['the page', ({ children }: { children: ReactNode }) => children],
  ['what it stands in', (props: { children: ReactNode }) => <div tabIndex={-1} {...props} />],
])('the focus goes to a clicked button, though the browser had left it to %s', async (_, Place) => {
  await render(
    // As Safari does it.
    <Place>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only keeps the button from the focus. */}
      <div
        onMouseDown={(event) => {
          // Stops the browser from focusing the button. The next line then focuses the surrounding
          // div with a tabindex, or nothing where the place is the page.
          event.preventDefault();
          event.currentTarget.closest<HTMLElement>('[tabindex]')?.focus();
        }}
      >
        <Opener />
      </div>
    </Place>,
  );
  await page.getByRole('button', { name: 'Open' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect.element(page.getByRole('button', { name: 'Open' })).toHaveFocus();
});

test('the page stands still while the dialog shows, which starts at its top each time', async () => {
  await render(
    <Opener>
      <p style={{ blockSize: 2000 }}>Terms of use</p>
    </Opener>,
  );
  const open = () => page.getByRole('button', { name: 'Open' }).click();
  const isPageScrollable = () => getComputedStyle(document.body).overflow !== 'hidden';
  await open();
  const scroller = overlay().element();
  scroller.scrollTop = 500;
  // Proves that the content overflows; otherwise the check for 0 at the end would pass without any
  // reset.
  expect(scroller.scrollTop).toBe(500);
  expect(isPageScrollable()).toBe(false);

  await userEvent.keyboard('{Escape}');
  await expect.poll(isPageScrollable).toBe(true);
  await open();
  await expect.poll(() => scroller.scrollTop).toBe(0);
});

test('the page stands still as long as any dialog shows, and a hidden one leaves its padding alone', async () => {
  const { body } = document;
  body.style.paddingRight = '7px';
  // With 0 no dialog shows, with 1 the outer one, with 2 both. A third is mounted from 1 on but
  // never visible, and its removal on the way back to 0 must not touch the page.
  const nested = (shown: number) => (
    <Modal visible={shown > 0}>
      <Modal visible={shown > 1} />
      {shown > 0 && <Modal visible={false} />}
    </Modal>
  );
  const { rerender } = await render(nested(0));
  expect(body.style.paddingRight).toBe('7px');
  for (const shown of [1, 2, 1, 0]) {
    await rerender(nested(shown));
    expect(getComputedStyle(body).overflow).toBe(shown ? 'hidden' : 'visible');
  }
  expect(body.style.paddingRight).toBe('7px');
  body.style.paddingRight = '';
});

// The last two rows sit on either side of a breakpoint: at 689 the widest dialog leaves 120 pixels
// free, at 688 only 24, as much as a medium one leaves at 360.
test.each<[number, ModalProps['size'], number]>([
  [1280, undefined, 600],
  [360, 'medium', 336],
  [689, 'max', 569],
  [688, 'max', 664],
])('on a page %d px wide a dialog of size %s is %d px wide', async (viewport, size, width) => {
  await page.viewport(viewport, 800);
  await render(
    <Modal visible size={size} header="Compare measurements" closeAriaLabel="Close">
      <div style={{ overflow: 'auto' }}>
        <div style={{ inlineSize: 2000 }}>A wide table</div>
      </div>
    </Modal>,
  );
  // The dialog role belongs to the overlay, so the box is found by the metadata that Modal has put
  // on it.
  const dialog = overlay().element().querySelector('[data-analytics-metadata]');
  await expect.poll(() => (dialog as HTMLElement).offsetWidth).toBe(width);
});

test('the footer stays in view and covers nothing that takes the focus', async () => {
  await render(
    <Modal visible header="Terms of use" closeAriaLabel="Close" footer={<b>Accept</b>}>
      <div style={{ blockSize: 1500 }} />
      <input aria-label="Name" />
      <div style={{ blockSize: 1500 }} />
    </Modal>,
  );
  await expect.element(page.getByText('Accept')).toBeInViewport();
  const input = page.getByLabelText('Name').element() as HTMLElement;
  // Aligning the field with the lower edge would put it under the footer, were it not for the
  // scroll padding of the footer's height.
  input.scrollIntoView({ block: 'end' });
  const footer = page.getByText('Accept').element().parentElement as HTMLElement;
  expect(input.getBoundingClientRect().bottom).toBeLessThanOrEqual(footer.getBoundingClientRect().top);
});

/**
 * Writes the two contexts out as text, so that the dialog's accessible name, taken from its
 * header, can show them.
 */
function Surroundings(): ReactNode {
  return `${useInModal().isInModal} ${useContext(FormFieldContext).invalid}`;
}

test('the content knows that it is in a dialog, and nothing of the place that opened it', async () => {
  await render(
    <FormFieldContext value={{ invalid: true }}>
      <Modal visible header={<Surroundings />} />
    </FormFieldContext>,
  );
  await expect.element(overlay()).toHaveAccessibleName('true undefined');
});

test('an open dialog can be used by everyone', async () => {
  await render(
    <Modal
      visible
      header="Delete the asset?"
      closeAriaLabel="Close"
      footer={<button type="button">Delete</button>}
    >
      Its sensors stop measuring.
    </Modal>,
  );
  // Axe judges the colours as they are drawn, so a fade still running could distort the contrast.
  await Promise.all(document.getAnimations().map(({ finished }) => finished));
  const { violations } = await axe.run(overlay().element(), { resultTypes: ['violations'] });
  expect(violations).toEqual([]);
});
