/*
 * Checks in a browser what a button does with a click, how it behaves while loading or disabled,
 * and how links, layout and a second set of styles come out. Cases render the public button, or
 * the internal one where they need a prop such as `__focusable` that the public one doesn't pass
 * on. Clicks are followed through spies in three places: the form around the button, its own
 * `onClick` and the handler in `ButtonTriggerContext`. Behaviour that depends on a change of props
 * is tested by rendering the same tree again.
 */
import { type FormEvent, type ReactNode, useContext } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { commands, page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ButtonTriggerContext } from '#src/kit/core/contexts/button-trigger';
import { FunnelContext } from '#src/kit/core/contexts/funnel';
import type { ComponentEvent } from '#src/kit/core/events/component-event';
import { KitBuildContext } from '#src/kit/core/registration/kit-build';
import { Button, type ButtonProps, InternalButton } from './button';
import main from './button.module.css';
import second from './button.module.css?second';

// Forced colours are a setting of the page, not of what is rendered, so they have to be taken back
// or later cases would run with them.
afterEach(() => commands.forceColors(false));

test.each<[string, ButtonProps, boolean]>([
  ['submits its form', {}, true],
  ['submits nothing when it has no form action', { formAction: 'none' }, false],
])('a click %s and is reported with the variant', async (_, props, isSubmitted) => {
  // Preventing the default keeps the browser from sending the form and loading another page in the
  // middle of the test.
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  const onClick = vi.fn();
  const report = vi.fn();
  await render(
    <ButtonTriggerContext value={{ onClick: report }}>
      <form onSubmit={onSubmit}>
        <Button {...props} onClick={onClick} variant="primary">
          Save
        </Button>
      </form>
    </ButtonTriggerContext>,
  );
  await page.getByRole('button').click();
  expect(onSubmit).toHaveBeenCalledTimes(isSubmitted ? 1 : 0);
  expect(onClick).toHaveBeenCalledOnce();
  // The context's handler gets a bare object instead of an event, so the whole argument can be
  // compared.
  expect(report).toHaveBeenCalledExactlyOnceWith({ variant: 'primary' });
});

test.each<[string, ButtonProps & { __focusable?: boolean }]>([
  ['a loading button', { loading: true }],
  ['a disabled button that can take the focus', { disabled: true, __focusable: true }],
  ['a disabled button with a reason', { disabled: true, disabledReason: 'You can only read this site.' }],
])('%s keeps the focus but does nothing', async (_, props) => {
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  const onClick = vi.fn();
  await render(
    <ButtonTriggerContext value={{ onClick }}>
      <form onSubmit={onSubmit}>
        <InternalButton {...props} onClick={onClick}>
          Save
        </InternalButton>
      </form>
    </ButtonTriggerContext>,
  );
  // Enter on a focused button makes the browser fire a click, so this takes the same path as the
  // mouse and would submit the form if that click weren't prevented.
  await userEvent.keyboard('{Tab}{Enter}');
  const button = page.getByRole('button');
  await expect.element(button).toHaveFocus();
  await expect.element(button).toHaveAttribute('aria-disabled', 'true');
  expect(onClick).not.toHaveBeenCalled();
  expect(onSubmit).not.toHaveBeenCalled();
});

test.each<[string, ButtonProps]>([
  ['loading', { loading: true }],
  ['disabled for a reason', { disabled: true, disabledReason: 'You can only read this site.' }],
  [
    'loading in a message',
    { loading: true, variant: 'flashbar-icon', iconName: 'close', ariaLabel: 'Close' },
  ],
])('where the colours are forced, a button that is %s looks disabled', async (_, props) => {
  await commands.forceColors(true);
  // The wrapper takes the system colour for disabled text, and the button is compared with its
  // wrapper, so no fixed colour value is needed that could differ between systems.
  await render(
    <div className="kelvraui-context-flashbar" style={{ color: 'GrayText' }}>
      <Button {...props}>Save</Button>
    </div>,
  );
  const button = page.getByRole('button').element();
  const colorOf = (element: Element | null) => element && getComputedStyle(element).color;
  expect(colorOf(button)).toBe(colorOf(button.parentElement));
});

test('the reason of a disabled button shows while it has the focus, and not again by itself', async () => {
  const reason = 'You can only read this site.';
  const save = (disabled: boolean) => (
    <Button disabled={disabled} disabledReason={reason}>
      Save
    </Button>
  );
  const { rerender } = await render(save(true));
  // The same text also serves as the button's description, so only matches that can be seen count
  // as the tooltip.
  const tooltip = () =>
    page
      .getByText(reason)
      .elements()
      .filter((element) => element.checkVisibility());
  // The pointer may still rest where an earlier case clicked, and hovering brings up the reason
  // just as the focus does.
  await userEvent.unhover(page.getByRole('button'));
  await expect.element(page.getByRole('button')).toHaveAccessibleDescription(reason);
  expect(tooltip()).toHaveLength(0);

  await userEvent.keyboard('{Tab}');
  await expect.poll(tooltip).toHaveLength(1);

  // While the button is enabled it has no blur handler from the hook, so the Tab below can't hide
  // the tooltip. The hook has to forget that it was shown as soon as the reason goes away, or the
  // last render would bring it back without focus.
  await rerender(save(false));
  await userEvent.keyboard('{Tab}');
  await rerender(save(true));
  expect(tooltip()).toHaveLength(0);
});

interface FunnelProps {
  loadingButtonCount: { current: number };
  children: ReactNode;
}

/**
 * Replaces only the counter and keeps the rest of the surrounding context, so that the test can
 * read the count from its own object.
 */
function Funnel({ loadingButtonCount, children }: FunnelProps) {
  return (
    <FunnelContext value={{ ...useContext(FunnelContext), loadingButtonCount }}>{children}</FunnelContext>
  );
}

test('a form waits for as many buttons as are loading', async () => {
  const loadingButtonCount = { current: 0 };
  const buttons = (isFirstLoading: boolean, isSecondThere: boolean) => (
    <Funnel loadingButtonCount={loadingButtonCount}>
      <Button loading={isFirstLoading}>Save</Button>
      {isSecondThere && <Button loading>Send</Button>}
    </Funnel>
  );
  const { rerender } = await render(buttons(true, true));
  // Rendering the same state again must leave the count at 2, because the effect runs anew only
  // when `loading` or the counter object changes.
  await rerender(buttons(true, true));
  expect(loadingButtonCount.current).toBe(2);
  // The second button leaves the page while it is still loading; the effect's cleanup takes it off
  // the count, from 2 to 1.
  await rerender(buttons(true, false));
  expect(loadingButtonCount.current).toBe(1);
  await rerender(buttons(false, false));
  expect(loadingButtonCount.current).toBe(0);
});

test('a link reports only the plain clicks that follow it, and can be led elsewhere', async () => {
  const onClick = vi.fn();
  const onFollow = vi.fn((event: ComponentEvent<unknown>) => event.preventDefault());
  const { container } = await render(
    <Button href="#elsewhere" onClick={onClick} onFollow={onFollow}>
      Sites
    </Button>,
  );
  // Or the browser would open the tests in a window of their own.
  container.addEventListener('click', (event) => event.shiftKey && event.preventDefault());
  const link = page.getByRole('link');
  // A click with Shift is left to the browser, so `onFollow` hears nothing of it, though `onClick`
  // does.
  await link.click({ modifiers: ['Shift'] });
  expect(onFollow).not.toHaveBeenCalled();
  await link.click();
  expect(onFollow).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ detail: { href: '#elsewhere' } }),
  );
  // Both the Shift click and the plain one arrive here, against a single call of `onFollow`.
  expect(onClick).toHaveBeenCalledTimes(2);
  // The plain click would have set the hash to "#elsewhere" if preventing the component's event
  // didn't also prevent the browser's.
  expect(location.hash).toBe('');
});

test('an inactive link can neither be tabbed to nor clicked', async () => {
  await render(
    <>
      <Button href="#loading" loading>
        Sites
      </Button>
      <Button href="#disabled" disabled>
        Assets
      </Button>
      <Button>Next</Button>
    </>,
  );
  // Both links come first in the page, so a single Tab reaches the button only if they are left
  // out of the tab order.
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('button')).toHaveFocus();
  for (const link of page.getByRole('link').elements()) {
    expect(getComputedStyle(link).pointerEvents).toBe('none');
  }
});

// The default applies only where `rel` is undefined: an empty string is the owner's choice and
// stays, and a target other than "_blank" gets no attribute at all, which reads as null.
test.each([
  ['_blank', undefined, 'noopener noreferrer'],
  ['_blank', '', ''],
  ['_self', undefined, null],
])('a link to the target %s with the rel %j gets the rel %j', async (target, rel, expected) => {
  await render(<Button href="#sites" target={target} rel={rel} />);
  expect(page.getByRole('link').element().getAttribute('rel')).toBe(expected);
});

test('a word is broken where the button has no room for it, but not for a long text beside it', async () => {
  await render(
    <>
      <div style={{ display: 'flex', alignItems: 'start', inlineSize: 200 }}>
        <p>Cooling water pump of the second rolling mill, drive end</p>
        <Button>Measurements</Button>
      </div>
      <div style={{ inlineSize: 100 }}>
        <Button>Measurements</Button>
      </div>
    </>,
  );
  const [beside, alone] = page.getByRole('button').elements();
  // Breaking the word would add a second line and make this button taller than 30 pixels.
  expect(beside?.clientHeight).toBe(30);
  // `clientWidth` leaves out the borders, so 98 means that the button kept within its box of 100
  // pixels instead of growing to the length of the word.
  expect(alone?.clientWidth).toBe(98);
});

test('only the id, the class and data attributes of the public button reach the element', async () => {
  // TypeScript lets unknown props through when they are spread from a variable, which is how
  // `title` and `__focusable` get past the button's type here.
  const props = { id: 'save', className: 'wide', 'data-testid': 'save', title: 'Save', __focusable: true };
  await render(<Button {...props} disabled />);
  const button = page.getByTestId('save').element();
  expect(button.id).toBe('save');
  expect(button.classList).toContain('wide');
  expect(button.hasAttribute('title')).toBe(false);
  // With `__focusable` passed on, the button would only have `aria-disabled`, so this shows that
  // the prop was dropped.
  expect(button.matches(':disabled')).toBe(true);
});

test('another build of the kit draws the same button under names and a version of its own', async () => {
  // The map leads from the sheet that the button imports to the one to use in its place. With
  // `reduced` set, the button leaves out its analytics attributes.
  const build = { version: '2.0.0', styles: new Map([[main, second]]), reduced: true };
  await render(
    <KitBuildContext value={build}>
      <Button variant="primary">Save</Button>
    </KitBuildContext>,
  );
  const button = page.getByRole('button').element();
  expect([...button.classList]).toEqual([second.button, second['variant-primary']]);
  // If both sheets had the same names, the comparison of the class list above would prove nothing.
  expect(second.button).not.toBe(main.button);
  expect(getComputedStyle(button).paddingInline).toBe('20px');
  expect(button).toHaveProperty('__kelvrauiMetadata__.version', '2.0.0');
});
