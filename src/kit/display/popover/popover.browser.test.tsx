/*
 * Opens popovers by real clicks and keys and checks when they close, where the focus goes and what
 * lies on top. Some tests render through a shared helper with default texts; the others build
 * their own tree, because they need a dialog, a paragraph or a second popover around or beside the
 * first. The locators are functions that look the elements up anew, so they also work after a
 * panel has closed.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ButtonDropdown } from '../buttons/button-dropdown/button-dropdown';
import { Modal } from '../panels/modal/modal';
import { Popover, type PopoverProps } from './popover';

const panel = () => page.getByText('On the motor');
const trigger = () => page.getByRole('button', { name: 'Drive end' });

/**
 * Asks the browser what is painted one pixel inside the top left corner, and answers true if that
 * is neither the element nor something in it. Only this point is tested, so a cover elsewhere goes
 * unnoticed. A point outside the viewport gives null, which counts as covered.
 */
function isCovered(element: Element) {
  const { x, y } = element.getBoundingClientRect();
  return !element.contains(document.elementFromPoint(x + 1, y + 1));
}

/**
 * The props of a test come last and win, even when undefined: { header: undefined } takes the
 * header away. The second button is there to be pressed or tabbed to from outside the popover.
 */
function show(props: PopoverProps = {}) {
  const hint = {
    children: 'Drive end',
    header: 'Bearing',
    content: 'On the motor',
    dismissAriaLabel: 'Close',
  };
  return render(
    <>
      <Popover position="bottom" {...hint} {...props} />
      <button type="button">Next</button>
    </>,
  );
}

test.each([
  ['in its place', false],
  ['in a portal', true],
])('a popover %s stays open until something else is pressed', async (_, renderWithPortal) => {
  await show({ renderWithPortal });
  await trigger().click();
  // A second click must not toggle: the trigger's handler only ever opens.
  await trigger().click();
  // In a portal the panel is no DOM descendant of the popover's root, yet React still bubbles the
  // press to the root's handler, which marks it as inside before the listener on the document sees
  // it.
  await panel().click();
  await expect.element(panel()).toBeVisible();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect.element(panel()).not.toBeInTheDocument();
});

test('a menu inside a popover can be used', async () => {
  const onItemClick = vi.fn();
  const menu = (
    <ButtonDropdown items={[{ id: 'edit', text: 'Edit' }]} onItemClick={onItemClick}>
      Actions
    </ButtonDropdown>
  );
  await show({ content: menu });
  await trigger().click();
  await page.getByRole('button', { name: 'Actions' }).click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  expect(onItemClick).toHaveBeenCalledOnce();
  // The Actions button is part of the content, so its focus also proves that the popover stayed
  // open.
  await expect.element(page.getByRole('button', { name: 'Actions' })).toHaveFocus();
});

test('Escape on the trigger closes the popover first, then what is around it', async () => {
  const onKeyDown = vi.fn();
  await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a dialog around the popover.
    <div onKeyDown={onKeyDown}>
      <Popover content="On the motor" dismissButton={false}>
        Drive end
      </Popover>
    </div>,
  );
  await trigger().click();
  // Without a dismiss button the focus is still on the trigger, whose key handler stops Escape
  // while the popover is open. The second Escape finds it closed and bubbles to the wrapper.
  await userEvent.keyboard('{Escape}');
  await expect.element(panel()).not.toBeInTheDocument();
  await expect.element(trigger()).toHaveFocus();
  expect(onKeyDown).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  expect(onKeyDown).toHaveBeenCalledOnce();
});

test('without a button the content is announced, and Tab leaves it for what follows', async () => {
  await show({ dismissButton: false });
  // Looked up before the click, because the panel has to appear inside a region that is already on
  // the page.
  const region = document.querySelector('[aria-live=polite]');
  await trigger().click();
  expect(region?.contains(panel().element())).toBe(true);
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  await userEvent.keyboard('{Tab}');
  await expect.element(panel()).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: 'Next' })).toHaveFocus();
});

test.each<[string, PopoverProps]>([
  ['a text trigger', {}],
  [
    'the button in a custom trigger',
    { triggerType: 'custom', children: <button type="button">Drive end</button> },
  ],
])('the dismiss button gives the focus back to %s', async (_, props) => {
  await show(props);
  await trigger().click();
  await expect.element(page.getByRole('dialog', { name: 'Bearing' })).toBeVisible();
  // Enter presses the dismiss button, which took the focus on opening. A text trigger is then
  // focused itself; for a custom one the focus must go to the button inside the span that wraps
  // it.
  await userEvent.keyboard('{Enter}');
  await expect.element(panel()).not.toBeInTheDocument();
  await expect.element(trigger()).toHaveFocus();
});

test('a popover in a portal covers the page and looks like the place of its trigger', async () => {
  await render(
    <div className="kelvraui-dark-mode">
      <Popover renderWithPortal content="On the motor">
        Drive end
      </Popover>
    </div>,
  );
  await trigger().click();
  // Under the body the panel no longer inherits the dark class, so closest has to find a copy of
  // it on the panel's own wrapper. The body as parent tells this copy from the div rendered above.
  const wrapper = panel().element().closest('.kelvraui-dark-mode');
  expect(wrapper?.parentElement).toBe(document.body);
  expect(wrapper?.firstElementChild).toHaveStyle({ zIndex: '7000' });
});

test('a dialog that opens while a popover covers the page lies on top, until a popover of its own', async () => {
  const hint = { content: 'On the motor', renderWithPortal: true };
  const { rerender } = await render(<Popover {...hint}>Drive end</Popover>);
  await trigger().click();
  await rerender(
    <>
      <Popover {...hint}>Drive end</Popover>
      <Modal visible size="max" header="Sensor">
        <Popover renderWithPortal content="Since May">
          Paired
        </Popover>
      </Modal>
    </>,
  );
  // The first popover is still open from the click before the rerender, so the modal came after it
  // and must cover it.
  expect(isCovered(panel().element())).toBe(true);
  await page.getByRole('button', { name: 'Paired' }).click();
  expect(isCovered(page.getByText('Since May').element())).toBe(false);
});

test('a popover that opens from another leaves it above the layers of the page', async () => {
  const inner = (
    <Popover renderWithPortal position="bottom" content="Since May">
      Paired
    </Popover>
  );
  await render(
    <>
      <Popover renderWithPortal position="bottom" content={inner}>
        Drive end
      </Popover>
      <div data-testid="layer" hidden style={{ position: 'fixed', inset: 0, zIndex: 6000 }} />
    </>,
  );
  await trigger().click();
  await page.getByRole('button', { name: 'Paired' }).click();
  // Shown only now, since it would have caught the clicks above. Its 6000 is less than the 7000
  // expected of a popover in a portal, so both panels must stay uncovered.
  page.getByTestId('layer').element().removeAttribute('hidden');
  expect(isCovered(page.getByRole('button', { name: 'Paired' }).element())).toBe(false);
  expect(isCovered(page.getByText('Since May').element())).toBe(false);
});

test('without a header it has the name of its trigger', async () => {
  await show({ header: undefined });
  await trigger().click();
  await expect.element(page.getByRole('dialog', { name: 'Drive end' })).toBeVisible();
});

test('in a paragraph it opens outside of it, where blocks may stand', async () => {
  const { container } = await render(
    <p>
      The sensor sits at the <Popover content="On the motor">Drive end</Popover>.
    </p>,
  );
  await trigger().click();
  await expect.element(panel()).toBeVisible();
  // No portal was asked for, so standing in a paragraph must be enough to move the panel out.
  expect(container.querySelector('p div')).toBeNull();
});
