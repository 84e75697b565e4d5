/*
 * Mounts the bar in a real browser at set widths and reads back what it shows, since the layout
 * rests on measured sizes. The utilities of the fixture write the names of their events to one
 * shared list, and a helper turns the links, buttons and inputs of the bar into a line of text to
 * compare. The tests cover the order in which parts give way, a logo that loads late or has no
 * name, the search, the menu by keyboard, and clicks that open a tab.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { ComponentEvent } from '#src/kit/core/events/component-event';
import { nextFrames } from '../fixture-frames';
import type { TopNavigationProps } from './internal-top-navigation';
import { TopNavigation } from './top-navigation';
import type { TopNavigationUtilityDefinition } from './utility-definitions';

const told: string[] = [];
/**
 * Names are added at the time of the call, so the list proves the order of the handlers as well as
 * their number.
 */
const tell = (name: string) => (event: ComponentEvent<object>) => {
  told.push(name);
  event.preventDefault();
};
// Empties the list in place, since the handlers hold on to this one array.
afterEach(() => void told.splice(0));

/**
 * Alarms stays in the bar at every width. Settings has a plain item, a group with a link and a
 * disabled item, one for each way that the keyboard test takes.
 */
const utilities: TopNavigationUtilityDefinition[] = [
  {
    type: 'button',
    text: 'Handbook',
    iconName: 'file',
    href: '#handbook',
    onFollow: tell('follow handbook'),
    onClick: tell('click handbook'),
  },
  { type: 'button', text: 'Alarms', iconName: 'notification', disableUtilityCollapse: true },
  {
    type: 'menu-dropdown',
    text: 'Settings',
    iconName: 'settings',
    items: [
      { id: 'units', text: 'Units' },
      { text: 'Organisation', items: [{ id: 'users', text: 'Users', href: '#users' }] },
      { id: 'projects', text: 'Projects', disabled: true },
    ],
    onItemFollow: tell('follow item'),
    onItemClick: tell('click item'),
  },
];

/**
 * The width is set on the wrapper, so the bar has to find it by measuring. The other props come
 * last and can replace the defaults.
 */
function Bar({ width, ...props }: Partial<TopNavigationProps> & { width: number }) {
  return (
    <div style={{ width }}>
      <TopNavigation
        identity={{ href: '#', title: 'Monitoring', logo: { src: 'data:,', alt: 'Works' } }}
        search={<input aria-label="Find" />}
        utilities={utilities}
        i18nStrings={{
          searchIconAriaLabel: 'Search',
          searchDismissIconAriaLabel: 'Close',
          overflowMenuTriggerText: 'More',
          overflowMenuBackIconAriaLabel: 'Back',
          overflowMenuDismissIconAriaLabel: 'Close',
        }}
        {...props}
      />
    </div>
  );
}

/** The texts to be seen in the bar, with the names of what shows none. */
function getShown(): string {
  // A part without text gives its label in brackets, so an Alarms button with just its icon reads
  // (Alarms). The link of the logo has no label and reads (Works).
  const parts = page.getByRole('banner').element().querySelectorAll<HTMLElement>('a, button, input');
  return [...parts].map((part) => part.textContent || `(${part.ariaLabel ?? 'Works'})`).join(' ');
}

test.each(['ltr', 'rtl'])('the bar gives up its parts in their order, written %s', async (dir) => {
  document.documentElement.dir = dir;
  // Users and Help are copies of Handbook with another text, so both have an icon and can move
  // into the menu.
  const many = [
    ...utilities,
    ...['Users', 'Help'].map((text) => ({ ...utilities[0], text }) as (typeof utilities)[0]),
  ];
  const { rerender } = await render(<Bar width={1200} utilities={many} />);
  const seen: string[] = [];
  // Goes from 1200 down to 220 px and notes a text only when it differs from the last one, so a
  // state that holds over several widths is listed once.
  for (let width = 1200; width > 200; width -= 20) {
    await rerender(<Bar width={width} utilities={many} />);
    // The observer reports a new size only after layout, so the bar is read some frames later.
    await nextFrames();
    if (getShown() !== seen.at(-1)) seen.push(getShown());
  }
  const order = [
    'Monitoring (Find) Handbook Alarms Settings Users Help',
    'Monitoring (Find) (Handbook) (Alarms) (Settings) (Users) (Help)',
    'Monitoring (Search) (Handbook) (Alarms) (Settings) (Users) (Help)',
    'Monitoring (Search) (Alarms) (Settings) (Users) (Help) More',
    'Monitoring (Search) (Alarms) (Users) (Help) More',
    'Monitoring (Search) (Alarms) (Help) More',
    'Monitoring (Search) (Alarms) More',
    '(Works) (Search) (Alarms) More',
  ];
  // The button of the menu can be wider than what it replaces.
  expect(seen).toEqual(order.filter((shown) => seen.includes(shown)));
  // The first three and the last two states have to turn up; those between may be passed over.
  expect(seen).toEqual(expect.arrayContaining([...order.slice(0, 3), ...order.slice(-2)]));
  // Back at full width everything returns, so a choice depends on the present sizes and not on
  // earlier ones.
  await rerender(<Bar width={1200} utilities={many} />);
  await vi.waitFor(() => expect(getShown()).toBe(order[0]));

  // The copy that is used for measuring must not make the page scroll sideways, in either
  // direction of writing.
  expect(document.documentElement.scrollWidth).toBe(document.documentElement.clientWidth);
  // Seven stops are the link of the title, the search field and five utilities. The next Tab
  // leaves the bar for the body, so the copy holds no stops of its own.
  for (const _ of [1, 2, 3, 4, 5, 6, 7]) await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('link', { name: 'Help' })).toHaveFocus();
  await userEvent.keyboard('{Tab}');
  expect(document.activeElement).toBe(document.body);
  // The direction belongs to the document, which the later tests share.
  document.documentElement.dir = 'ltr';
});

test('a logo that comes late takes its room from the other parts', async () => {
  await render(<Bar width={1200} />);
  await nextFrames();
  expect(getShown()).toBe('Monitoring (Find) Handbook Alarms Settings');
  const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="900" height="30"/>';
  // Changes every image of the page, as the widths are read from the copy and not from the logo
  // that is seen. At 900 px the logo leaves too little of the 1200 for the title and the texts.
  for (const logo of document.images) logo.src = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
  await expect.poll(getShown).toBe('(Works) (Search) (Alarms) More');
});

test('a logo without a name takes that of the title that has no room', async () => {
  const identity = { href: '#', title: 'Monitoring', logo: { src: 'data:,' } };
  const { rerender } = await render(<Bar width={1200} identity={identity} />);
  await expect.element(page.getByRole('link', { name: 'Monitoring' })).toHaveTextContent('Monitoring');
  // At 200 px the title is gone, and the image takes over its text as the alternative text.
  await rerender(<Bar width={200} identity={identity} />);
  await expect.element(page.getByAltText('Monitoring')).toBeInTheDocument();
});

test('the search fills the bar on demand, for as long as it has no room of its own', async () => {
  const { rerender } = await render(<Bar width={230} />);
  await page.getByRole('button', { name: 'Search' }).click();
  await expect.element(page.getByRole('textbox')).toHaveFocus();
  expect(getShown()).toBe('(Find) (Close)');
  // With room again the search returns to its slot and its expanded state is dropped. Narrowing
  // once more therefore shows the button, not the search across the bar.
  await rerender(<Bar width={1200} />);
  await vi.waitFor(() => expect(getShown()).toContain('Monitoring'));
  await rerender(<Bar width={230} />);
  await vi.waitFor(() => expect(getShown()).toBe('(Works) (Search) (Alarms) More'));
});

test('the menu for the rest can be used by keyboard alone', async () => {
  await render(<Bar width={230} />);
  const trigger = page.getByRole('button', { name: 'More' });
  // Focuses the button and presses Enter, so that no step of this path rests on a pointer.
  const press = async (name: string) => {
    (page.getByRole('button', { name }).element() as HTMLElement).focus();
    await userEvent.keyboard('{Enter}');
  };
  await press('More');
  await press('Settings');
  await press('Back');
  await expect.element(page.getByRole('button', { name: 'Settings' })).toHaveFocus();
  await press('Settings');
  // Projects is disabled: pressing it tells nothing and leaves the menu open, which the next press
  // of Units needs.
  await press('Projects');
  expect(told).toEqual([]);
  await press('Units');
  await expect.element(trigger).toHaveFocus();
  await press('More');
  await press('Settings');
  await press('Organisation');
  await page.getByRole('link', { name: 'Users' }).click();
  // Units has no address and tells just a click. Users is a link and tells the follow first, then
  // the click.
  expect(told).toEqual(['click item', 'follow item', 'click item']);
  await press('More');
  await userEvent.keyboard('{Escape}');
  await expect.element(trigger).toHaveFocus();
  expect(page.getByRole('link', { name: 'Handbook' }).query()).toBeNull();
});

test('a click that opens a tab is no follow, in the bar or in the menu', async () => {
  // Runs at the window, after the handlers of the page, and keeps the browser from really opening
  // a tab.
  const openTab = (event: Event) => event.preventDefault();
  window.addEventListener('click', openTab);
  const link = page.getByRole('link', { name: 'Handbook' });
  const { rerender } = await render(<Bar width={1200} />);
  await link.click({ modifiers: ['Control'] });
  expect(told).toEqual([]);
  await link.click();
  await rerender(<Bar width={230} />);
  await page.getByRole('button', { name: 'More' }).click();
  await link.click({ modifiers: ['Control'] });
  // The first Control-click tells nothing in the bar. The plain click tells both events, and the
  // Control-click in the menu tells just the click.
  expect(told).toEqual(['follow handbook', 'click handbook', 'click handbook']);
  window.removeEventListener('click', openTab);
});
