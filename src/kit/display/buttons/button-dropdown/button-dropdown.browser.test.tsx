/*
 * Drives the button dropdown in a real browser with mouse and keyboard, and checks the events it
 * sends, where the focus goes and when the menu closes. Most tests render the same menu with a few
 * props changed, open it through the trigger and read the outcome from the page or from the shared
 * list of events. Rerendering with the same helper changes the props of a menu that is already
 * open. The arrow key sequences count entries, so they depend on the order of the items.
 */
import axe from 'axe-core';
import { Component, type ReactNode } from 'react';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { ComponentEvent } from '#src/kit/core/events/component-event';
import { ButtonDropdown } from './button-dropdown';
import type { ButtonDropdownProps } from './internal-button-dropdown';
import type { ButtonDropdownItems } from './item-tree';
import type { ItemClickDetail } from './use-menu-behaviour';

/**
 * Keyboard tests walk this list from Edit. With plain groups the headings are passed over: Edit,
 * Help, Nameless, Delete, Mean, Now. With expandable groups Chart itself is a stop, four steps
 * below Edit. Adding or moving an entry changes where those tests end up.
 */
const items: ButtonDropdownItems = [
  { id: 'edit', text: 'Edit' },
  { id: 'help', text: 'Help', href: '#help' },
  { text: 'Nameless' },
  { id: 'delete', text: 'Delete', disabled: true, disabledReason: 'Sensors are paired.' },
  { text: 'Chart', items: [{ id: 'mean', text: 'Mean', itemType: 'checkbox', checked: true }] },
  { text: 'Archive', disabled: true, items: [{ id: 'now', text: 'Now' }] },
];

let events: [string, ItemClickDetail][];
/**
 * Both handlers write to one list, so a test can check the order of follow and click as well as
 * their details.
 */
const record = (name: string) => (event: ComponentEvent<ItemClickDetail>) => {
  events.push([name, event.detail]);
};
beforeEach(() => {
  events = [];
  // Text that is still fading in has too little contrast.
  document.body.classList.add('kelvraui-motion-disabled');
});
afterEach(() => document.body.classList.remove('kelvraui-motion-disabled'));

/**
 * The given props come last and so replace the defaults, handlers included. The button after the
 * menu gives the focus somewhere to go outside it.
 */
const showMenu = (props: Partial<ButtonDropdownProps> = {}) => (
  <>
    <ButtonDropdown items={items} onItemClick={record('click')} onItemFollow={record('follow')} {...props}>
      Actions
    </ButtonDropdown>
    <button type="button">Next</button>
  </>
);
const renderMenu = (props?: Partial<ButtonDropdownProps>) => render(showMenu(props));
const trigger = () => page.getByRole('button', { name: 'Actions' });
const menu = () => page.getByRole('menu');
/**
 * Each key gets its own braces: 'Tab' and 'Enter' become '{Tab}{Enter}', pressed and released one
 * after the other.
 */
const press = (...keys: string[]) => userEvent.keyboard(keys.map((key) => `{${key}}`).join(''));
const focusedText = () => document.activeElement?.textContent;

describe('an item that is chosen', () => {
  const help = { id: 'help', href: '#help', external: undefined, target: undefined };
  // Each row holds a title, the text to click and the events in their order. The nameless item
  // reports the string 'undefined', not a missing value. Mean is checked at first, so choosing it
  // asks for false; the component doesn't change the item itself.
  test.each<[string, string, [string, ItemClickDetail][]]>([
    ['tells its id', 'Edit', [['click', { id: 'edit' }]]],
    [
      'is followed first when it is a link',
      'Help',
      [
        ['follow', help],
        ['click', help],
      ],
    ],
    ['without an id is told too', 'Nameless', [['click', { id: 'undefined' }]]],
    ['tells the state asked for when it is a checkbox', 'Mean', [['click', { id: 'mean', checked: false }]]],
  ])('%s', async (_, name, expected) => {
    await renderMenu();
    await trigger().click();
    await menu().getByText(name).click();
    expect(events).toEqual(expected);
    // Choosing closes the menu and hands the focus back to the trigger, for links and checkboxes
    // as well.
    await expect.element(menu()).not.toBeInTheDocument();
    await expect.element(trigger()).toHaveFocus();
  });

  // With Control held the browser opens the link itself, so only the click is reported and no
  // follow, which a program would take as a request to navigate.
  test('is not followed by a click that opens the link elsewhere', async () => {
    await renderMenu({
      onItemClick(event) {
        record('click')(event);
        event.preventDefault();
      },
    });
    await trigger().click();
    await menu()
      .getByText('Help')
      .click({ modifiers: ['Control'] });
    expect(events.map(([name]) => name)).toEqual(['click']);
  });
});

describe('the keyboard', () => {
  test('opens the menu, walks through it and chooses', async () => {
    await renderMenu();
    trigger().element().focus();
    // Opening by key puts the focus on the first item, which the arrows then start from.
    await press('Enter');
    expect(focusedText()).toBe('Edit');
    // Down to Help, down to Nameless and up again to Help.
    await press('ArrowDown', 'ArrowDown', 'ArrowUp');
    expect(focusedText()).toBe('Help');
    await press('Enter');
    expect(events.map(([name]) => name)).toEqual(['follow', 'click']);
    await expect.element(trigger()).toHaveFocus();
  });

  test('chooses nothing while the key that opened the menu is held down', async () => {
    await renderMenu();
    trigger().element().focus();
    // This holds Enter for three keydown events and then releases it. The first opens the menu
    // with Edit focused; the repeats and the release mustn't choose Edit.
    await userEvent.keyboard('{Enter>3/}');
    expect(focusedText()).toBe('Edit');
    expect(events).toEqual([]);
  });

  test('chooses neither a disabled item nor one of a disabled category', async () => {
    await renderMenu();
    await trigger().click();
    // Three steps down from Edit reach Delete, where Enter and Space do nothing. Two more pass
    // Mean and stop at Now, so disabled entries can still be focused and read out.
    await press('ArrowDown', 'ArrowDown', 'ArrowDown', 'Enter', ' ', 'ArrowDown', 'ArrowDown');
    expect(focusedText()).toBe('Now');
    await press('Enter', ' ');
    expect(events).toEqual([]);
    await expect.element(menu()).toBeVisible();
  });

  test('opens and closes a group', async () => {
    await renderMenu({ expandableGroups: true });
    await trigger().click();
    // Four steps down reach the closed group Chart, and the right arrow opens it and moves to its
    // first item. The left arrow takes both steps back.
    await press('ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowRight');
    expect(focusedText()).toBe('Mean');
    await press('ArrowLeft');
    expect(focusedText()).toBe('Chart');
    await expect.element(page.getByText('Mean')).not.toBeInTheDocument();
  });

  test('leaves a menu elsewhere on the page for what follows its trigger', async () => {
    await renderMenu({ expandToViewport: true });
    await trigger().click();
    // Tab has to continue from the trigger's place on the page, wherever the open menu itself is
    // drawn.
    await press('Tab');
    await expect.element(page.getByRole('button', { name: 'Next' })).toHaveFocus();
    await expect.element(menu()).not.toBeInTheDocument();
  });

  test('closes first the reason why an item is disabled, then the menu, and nothing around it', async () => {
    const onKeyDown = vi.fn();
    await render(
      // biome-ignore lint/a11y/noStaticElementInteractions: stands for a dialog around the menu.
      <div onKeyDown={onKeyDown}>
        <ButtonDropdown items={items}>Actions</ButtonDropdown>
      </div>,
    );
    await trigger().click();
    await menu().getByText('Delete').hover();
    const reason = page.getByRole('tooltip', { name: 'Sensors are paired.' });
    await expect.element(reason).toBeVisible();
    await press('Escape');
    await expect.element(reason).not.toBeInTheDocument();
    await expect.element(menu()).toBeVisible();
    await press('Escape');
    await expect.element(menu()).not.toBeInTheDocument();
    // Neither Escape may get out, or a dialog around the menu would close along with the tooltip
    // or the menu.
    expect(onKeyDown).not.toHaveBeenCalled();
  });
});

test.each([false, true])(
  'an open menu makes sense to a screen reader (groups expandable: %s)',
  async (groups) => {
    await renderMenu({ expandableGroups: groups });
    await trigger().click();
    await press('ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowRight');
    // The region rule wants content to be inside landmarks, which a lone component on a test page
    // doesn't have.
    const { violations } = await axe.run(document.body, { rules: { region: { enabled: false } } });
    // Each violation becomes a line with its rule and markup, so a failure shows what to look at.
    expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  },
);

test('a main action does its own, and closes the menu beside it', async () => {
  const onClick = vi.fn();
  await renderMenu({ mainAction: { text: 'Add', onClick }, ariaLabel: 'Actions' });
  await trigger().click();
  // The menu is open at this point, so the click has two effects to check: the action's own
  // handler runs and the menu goes away.
  await page.getByRole('button', { name: 'Add' }).click();
  expect(onClick).toHaveBeenCalledOnce();
  await expect.element(menu()).not.toBeInTheDocument();
});

test.each([{ disabled: true }, { loading: true }])('the menu stays closed while %o', async (props) => {
  const { rerender } = await renderMenu();
  await press('Tab', 'Enter');
  await expect.element(menu()).toBeVisible();

  // The menu is open when the props change, and has to close at once.
  await rerender(showMenu(props));
  expect(menu().elements()).toEqual([]);
  await press('Enter');
  // A forced click skips the wait for an enabled button, which would otherwise never end.
  await trigger().click({ force: true });
  // Once the props are back to normal the menu must still be closed: neither its earlier open
  // state nor the key and click in between may take effect late.
  await rerender(showMenu());
  expect(menu().elements()).toEqual([]);
});

// Each row gives what takes the place of Remove, the third and last item, and the text focused
// after one arrow key.
test.each<[string, ButtonDropdownItems, string]>([
  ['is gone', [], 'Edit'],
  ['is now a link', [{ text: 'Remove', href: '#remove' }], 'Help'],
  ['is now disabled for a reason', [{ text: 'Remove', disabled: true, disabledReason: 'In use.' }], 'Help'],
])('keys still work the open menu when its focused item %s', async (_, last, focused) => {
  const rest = items.slice(0, 2);
  const { rerender } = await renderMenu({ items: [...rest, { text: 'Remove' }] });
  await press('Tab', 'Enter', 'ArrowDown', 'ArrowDown');
  await expect.poll(focusedText).toBe('Remove');
  await rerender(showMenu({ items: [...rest, ...last] }));
  // With a replacement in third place, up leads to Help. With nothing there, down leads to Edit,
  // the first item, so the keys work even though the focused element has left the page.
  await press(last.length > 0 ? 'ArrowUp' : 'ArrowDown');
  await expect.poll(focusedText).toBe(focused);
  await press('Escape');
  await expect.element(menu()).not.toBeInTheDocument();
});

// Each change removes or replaces the element that had the focus, or closes the menu. Any of these
// could make the menu move the focus, which is only right while the focus is still inside it.
test.each<[string, Partial<ButtonDropdownProps>]>([
  ['has lost its highlighted item', { items: [] }],
  ['has a link in its place', { items: [{ text: 'Edit', href: '#edit' }] }],
  [
    'has a group in its place',
    { items: [{ text: 'Edit', items: [{ text: 'Name' }] }], expandableGroups: true },
  ],
  ['is loading', { loading: true }],
])('the focus stays where it has gone from an open menu that %s', async (_, change) => {
  const { rerender } = await renderMenu({ items: [{ text: 'Edit' }] });
  await press('Tab', 'Enter');
  await expect.poll(focusedText).toBe('Edit');
  const next = page.getByRole('button', { name: 'Next' });
  // The focus leaves before the rerender, so whatever the menu does in response mustn't pull it
  // back.
  (next.element() as HTMLElement).focus();
  await rerender(showMenu(change));
  await expect.element(next).toHaveFocus();
});

/**
 * Shows the message of an error thrown while rendering in place of its children, so that a test
 * can look for it on the page.
 */
class Boundary extends Component<{ children: ReactNode }> {
  override state = { message: '' };
  static getDerivedStateFromError = (error: Error) => ({ message: error.message });
  override render = () => this.state.message || this.props.children;
}

test('a script address inside a group never reaches the page', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Nothing opens the menu here: the address is refused on the first render, even though it is
  // nested in a group that isn't shown yet.
  const screen = await render(
    <Boundary>
      <ButtonDropdown items={[{ text: 'More', items: [{ text: 'Run', href: 'javascript:alert(1)' }] }]} />
    </Boundary>,
  );
  await expect.element(screen.getByText('blocked as a security precaution')).toBeVisible();
  vi.restoreAllMocks();
});

test.each([
  [3, false],
  [80, true],
])(
  'a menu of %i entries has a scrollbar only if it needs one, and keeps each entry on its line',
  async (length, scrolls) => {
    await renderMenu({
      items: Array.from({ length }, (_, index) => ({ id: `${index}`, text: 'Move to the boiler house' })),
    });
    await trigger().click();
    const list = menu().element() as HTMLElement;
    // The offset width includes a vertical scrollbar and the client width doesn't, so the two
    // differ only when there is one: not for 3 entries, but for 80.
    expect(list.offsetWidth > list.clientWidth).toBe(scrolls);
    // An entry whose text wrapped would be taller; less than 44 pixels counts as one line.
    expect(page.getByRole('menuitem').first().element().clientHeight).toBeLessThan(44);
  },
);
