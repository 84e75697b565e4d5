/*
 * Checks the app layout in a real browser through what a user meets: focus, measured sizes,
 * visibility and the events that reach the owner. Each test renders the layout through one wrapper
 * with small default slots, finds its parts by role and label, and acts by keyboard, pointer or
 * window size. The window's size and the registered outside drawers outlive a test, so hooks set
 * the one before each test and clear the others after it. Expected pixel values assume a window of
 * 1280 by 800 unless a test sets another.
 */
import { createRef } from 'react';
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { STICKY_OFFSET_VARIABLES } from '#src/kit/core/looks/custom-properties';
import { pluginApi } from '#src/kit/core/plugins/plugin-api';
import type { RuntimeDrawerConfig } from '#src/kit/core/plugins/plugin-drawers-controller';
import { AppLayout } from './app-layout';
import type { AppLayoutHandle, AppLayoutProps } from './app-layout-props';
import { classicPanels } from './classic/classic-app-layout';
import { fixtureDrawer, fixtureLabels } from './fixture-layout';

/**
 * The props come last, so a test can replace any slot. The link, the input and the button are one
 * Tab stop each, and the tests count such stops: another focusable element here would shift the
 * key presses.
 */
function Layout(props: AppLayoutProps) {
  return (
    <AppLayout
      ariaLabels={fixtureLabels}
      navigation={<a href="#assets">Assets</a>}
      tools={<input aria-label="Question" />}
      content={<button type="button">Info</button>}
      {...props}
    />
  );
}

const button = (name: string) => page.getByRole('button', { name, exact: true });
const panel = (name: string) => page.getByRole('complementary', { name });
/**
 * Measures once, without retrying, so the panel must be there already; while its width still
 * changes, the call belongs in a poll.
 */
const widthOf = (name: string) => panel(name).element().clientWidth;
/**
 * Retries until the focus has arrived, so it must be awaited: otherwise the next key could be
 * pressed too early.
 */
const expectFocus = (name: string) => expect.element(button(name)).toHaveFocus();
/**
 * Gives the details oldest first, so that one comparison covers the number of events, their order
 * and their content.
 */
const details = (handler: ReturnType<typeof vi.fn>) => handler.mock.calls.map(([event]) => event.detail);

beforeAll(() => classicPanels.load());
beforeEach(() => page.viewport(1280, 800));
// Drawers are registered on the shared plugin API and not on a layout, so they would otherwise
// turn up in the next test.
afterEach(() => pluginApi.kelvrauiPluginsInternal.appLayout.clearRegisteredDrawers());

test('the keyboard closes and opens navigation and tools, and never meets what is closed', async () => {
  const onToolsChange = vi.fn();
  await render(<Layout onToolsChange={onToolsChange} />);
  await userEvent.keyboard('{Tab}{Enter}');
  await expectFocus('Open Navigation');
  // One Tab leads from the opening button straight to the content, because the link in the closed
  // navigation is skipped.
  await userEvent.keyboard('{Tab}');
  await expectFocus('Info');
  await userEvent.keyboard('{Tab}{Enter}');
  await expectFocus('Close Help');
  expect(widthOf('Help')).toBe(290);
  await userEvent.keyboard('{Enter}');
  await expectFocus('Open Help');
  expect(details(onToolsChange)).toEqual([{ open: true }, { open: false }]);
});

test('a navigation that its owner controls only asks, once for a click on the strip or on its button', async () => {
  const onNavigationChange = vi.fn();
  await render(<Layout navigationOpen={false} onNavigationChange={onNavigationChange} />);
  await button('Open Navigation').click();
  // The strip is the parent of the navigation element. The owner keeps the property at false, so
  // this second click asks for true again; a button click that also counted for the strip would
  // make a third event.
  await userEvent.click(page.getByRole('navigation').element().parentElement ?? document.body);
  expect(details(onNavigationChange)).toEqual([{ open: true }, { open: true }]);
  await expect.element(page.getByText('Assets')).not.toBeVisible();
});

// In both cases Info has the focus when the tools open. Closing them at once gives it back to
// Info, whereas moving out with Shift+Tab and in again with Tab drops that way back, so closing
// leads to Open Help.
test.each([
  { keys: '{Enter}', focused: 'Info' },
  { keys: '{Shift>}{Tab}{/Shift}{Tab}{Enter}', focused: 'Open Help' },
])('tools that the content has opened leave the focus on $focused after $keys', async ({ keys, focused }) => {
  const ref = createRef<AppLayoutHandle>();
  await render(<Layout ref={ref} />);
  await button('Info').click();
  ref.current?.openTools();
  await expectFocus('Close Help');
  await userEvent.keyboard(keys);
  await expectFocus(focused);
});

test('a second call to open tools asks for no focus when their owner closes them', async () => {
  const ref = createRef<AppLayoutHandle>();
  const layout = (open: boolean) => <Layout ref={ref} toolsOpen={open} onToolsChange={() => {}} />;
  const { rerender } = await render(layout(true));
  // The tools are open already, so there is nothing to open. A request to return the focus, if
  // kept from this call, would be carried out at the later closing and pull the focus away from
  // Info.
  ref.current?.openTools();
  await button('Info').click();
  await rerender(layout(false));
  await expect.element(button('Open Help')).toBeVisible();
  await expectFocus('Info');
});

test('a form starts without navigation, and keeps its content narrow', async () => {
  await render(<Layout contentType="form" content={<p>Fields</p>} />);
  await expect.element(button('Open Navigation')).toBeVisible();
  // No width is passed and the window has 1280 px, so the 800 follow from the content type.
  expect(page.getByText('Fields').element().clientWidth).toBe(800);
});

test("the page's header, its footer and sticky messages are kept free", async () => {
  await render(
    <div id="b">
      <div id="h" style={{ height: 50 }} />
      <Layout stickyNotifications notifications={<div style={{ height: 30 }} />} />
      <div id="f" style={{ height: 20 }} />
    </div>,
  );
  // Read on a button in the content because custom properties are inherited: sticky elements in
  // that place would get the same values.
  const offsets = () =>
    Object.values(STICKY_OFFSET_VARIABLES).map((name) =>
      getComputedStyle(button('Info').element()).getPropertyValue(name),
    );
  await expect.poll(offsets).toEqual(['calc(50px + 30px)', '20px']);
  // The window's 800 less 50 for the header and 20 for the footer leave 730. The message's 30
  // count only in the sticky offset above.
  expect(page.getByRole('main').element().clientHeight).toBe(730);
  expect(page.getByRole('navigation').element().clientHeight).toBe(730);
});

describe('drawers', () => {
  // Shared by the tests of this group, so earlier calls can still be in it; the tests look at the
  // last one only.
  const onResize = vi.fn();
  const drawers = [
    fixtureDrawer('Notes', { resizable: true, defaultSize: 400, onResize }),
    fixtureDrawer('Alarms'),
    fixtureDrawer('History'),
    fixtureDrawer('Settings', { badge: true }),
  ];

  test('the keyboard opens one, resizes it within its limits, and finds it as it was left', async () => {
    const onDrawerChange = vi.fn();
    await render(<Layout navigationHide drawers={drawers} onDrawerChange={onDrawerChange} />);
    await userEvent.keyboard('{Tab}{Tab}{Enter}');
    await expect.element(page.getByRole('slider', { name: 'Resize Notes' })).toHaveFocus();
    // The main area is measured while the drawer takes 400, so adding those back gives the room
    // that both share. The drawer may have all of it but 360: a main area of 800 would allow 840.
    const widest = page.getByRole('main').element().clientWidth + 400 - 280 - 80;
    // The order matters, as each key starts from the width that the one before has left: End goes
    // to 290, PageUp adds 60, ArrowLeft adds 10 and ArrowUp takes 10 away.
    for (const [key, width] of Object.entries({
      Home: widest,
      End: 290,
      PageUp: 350,
      ArrowLeft: 360,
      ArrowUp: 350,
    })) {
      await userEvent.keyboard(`{${key}}`);
      expect(widthOf('Notes')).toBe(width);
    }
    expect(details(onResize).at(-1)).toEqual({ id: 'Notes', size: 350 });

    await userEvent.keyboard('{Tab}{Tab}{Tab}{Enter}');
    await expectFocus('Close Alarms');
    await userEvent.keyboard('{Enter}');
    await expectFocus('Open Alarms');
    await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}');
    // Notes returns at the 350 that the keys left, not at its default of 400.
    expect(widthOf('Notes')).toBe(350);
    // Going from Notes straight to Alarms is one event; null is reported only when Alarms is
    // closed with nothing in its place.
    expect(details(onDrawerChange).map(({ activeDrawerId }) => activeDrawerId)).toEqual([
      'Notes',
      'Alarms',
      null,
      'Notes',
    ]);
  });

  test.each([
    { dir: 'ltr', end: 'pointerup' },
    { dir: 'rtl', end: 'pointercancel' },
  ])('the handle follows the pointer in a $dir page until $end', async ({ dir, end }) => {
    await render(
      <div dir={dir}>
        <Layout drawers={drawers} />
      </div>,
    );
    await button('Open Notes').click();
    const handle = page.getByRole('slider').element() as HTMLElement;
    const { x, width } = handle.getBoundingClientRect();
    // Growth is the number of px by which the drawer should widen, counted from where the handle
    // stood at first and not from the last move. The drawer is at the inline end, so widening
    // means going left in ltr and right in rtl: from 700, a growth of 50 gives 650 or 750.
    const point = (type: string, growth = 0) => {
      const clientX = x + width / 2 + (dir === 'rtl' ? growth : -growth);
      handle.dispatchEvent(new PointerEvent(type, { bubbles: true, clientX }));
    };
    point('pointerdown');
    point('pointermove', 50);
    await expect.poll(() => widthOf('Notes')).toBe(450);
    point(end);
    // A drag that was still followed would make the drawer 490 wide here, so the 450 below shows
    // that it has ended.
    point('pointermove', 90);
    expect(details(onResize).at(-1)).toEqual({ id: 'Notes', size: 450 });
    expect(document.body.className).not.toContain('resize');

    // The panel glides now, which must not swallow quick key presses.
    handle.focus();
    await userEvent.keyboard('{PageUp}{PageUp}');
    // Two steps of 60 on top of 450 make 570. A second step reckoned from a width in mid-glide
    // would end lower.
    expect(details(onResize).at(-1)).toEqual({ id: 'Notes', size: 570 });
  });

  test('a single one has a strip while it is closed, and none while it is open', async () => {
    await render(<Layout navigationHide drawers={[fixtureDrawer('Alarms')]} />);
    await userEvent.keyboard('{Tab}{Tab}{Enter}');
    await expectFocus('Close Alarms');
    // The opening button goes with the strip, so it has to be back in the document before it can
    // take the focus on closing.
    await expect.element(page.getByRole('toolbar')).not.toBeInTheDocument();
    await userEvent.keyboard('{Enter}');
    await expectFocus('Open Alarms');
  });

  test('an empty list leaves neither tools nor triggers', async () => {
    await render(<Layout navigationHide drawers={[]} />);
    // The wrapper still passes tools, yet the empty list replaces them, so the content's button is
    // the only one left.
    expect(page.getByRole('button').elements()).toEqual([button('Info').element()]);
  });

  test.each([
    { name: 'a low window', width: 1280, height: 150 },
    { name: 'a phone', width: 360, height: 640 },
  ])('$name offers those without a place in a menu', async ({ width, height }) => {
    await page.viewport(width, height);
    await render(<Layout navigationHide drawers={drawers} />);
    await expect.element(button('More drawers, with news')).toBeVisible();
    button('More drawers, with news').element().focus();
    // The keys open the menu, move down in it and choose Settings, the drawer whose badge gives
    // the menu's button its words about news.
    await userEvent.keyboard('{Enter}{ArrowDown}{Enter}');
    await expectFocus('Close Settings');
    // Whoever has left the drawer for a moment comes back to what opened it all the same.
    await page.getByText('Content of Settings').click();
    await button('Close Settings').click();
    await expectFocus('More drawers, with news');
  });
});

describe('drawers of outside scripts', () => {
  class OutsideDrawer implements RuntimeDrawerConfig {
    trigger = { iconSvg: '<svg viewBox="0 0 16 16"></svg>' };
    ariaLabels;
    constructor(readonly id: string) {
      this.ariaLabels = { content: id, triggerButton: `Open ${id}` };
    }
    mountContent(container: HTMLElement) {
      container.append(`Content of ${this.id}`);
    }
    unmountContent(container: HTMLElement) {
      container.replaceChildren();
    }
  }
  // The traits are written onto the instance, whose methods sit on the prototype: spreading it
  // into a new object would lose mountContent and unmountContent. A trait that is undefined
  // overwrites too, which is how a test takes the names away.
  function register(id: string, traits?: Partial<RuntimeDrawerConfig>) {
    pluginApi.kelvrauiPlugins.appLayout.registerDrawer(Object.assign(new OutsideDrawer(id), traits));
  }
  // A function, so that a poll can read the toolbar afresh; a button without a label gives null.
  const triggers = () =>
    page
      .getByRole('toolbar')
      .getByRole('button')
      .elements()
      .map(({ ariaLabel }) => ariaLabel);

  test("they stand around the page's own by priority, and the first that asks opens without taking the focus", async () => {
    register('Chat', { defaultActive: true });
    // Registered after Chat, but its priority puts it before the page's own Notes, while Chat,
    // with none, comes after. Both ask to be open, and the first in that order wins.
    register('Ticket', { defaultActive: true, orderPriority: 5 });
    await render(<Layout drawers={[fixtureDrawer('Notes')]} />);
    await expect.element(panel('Ticket')).toHaveTextContent('Content of Ticket');
    expect(triggers()).toEqual(['Open Ticket', 'Open Notes', 'Open Chat']);
    expect(document.activeElement).toBe(document.body);

    await button('Open Ticket').click();
    // Chat and Ticket still ask to be open by default, so a new drawer in the list must not make
    // the layout follow that wish again once the user has closed everything.
    register('Late');
    await expect.element(button('Open Late')).toBeVisible();
    await expect.element(page.getByRole('complementary')).not.toBeInTheDocument();
  });

  test('one without names takes nothing from the others', async () => {
    register('Chat');
    register('Nameless', { ariaLabels: undefined });
    register('Unlabelled', { ariaLabels: null });
    await render(<Layout />);
    await expect.poll(triggers).toEqual(['Open Help', 'Open Chat', null, null]);
  });

  test('the tools become a drawer among them, and keep what was typed', async () => {
    const onToolsChange = vi.fn();
    register('Chat');
    await render(<Layout onToolsChange={onToolsChange} />);
    await expect.poll(triggers).toEqual(['Open Help', 'Open Chat']);
    await button('Open Help').click();
    // The input is uncontrolled, so its text lives in the DOM element alone and is lost if the
    // tools are unmounted while Chat is shown.
    await page.getByRole('textbox').fill('Why?');
    await button('Open Chat').click();
    await expect.element(page.getByLabelText('Question')).not.toBeVisible();
    await button('Open Help').click();
    await expect.element(page.getByRole('textbox')).toHaveValue('Why?');
    // Opening Chat closes the tools, which accounts for the false in the middle.
    expect(details(onToolsChange)).toEqual([{ open: true }, { open: false }, { open: true }]);
  });

  test('the owner of the tools can still close them', async () => {
    register('Chat');
    const layout = (open: boolean) => <Layout toolsOpen={open} onToolsChange={() => {}} />;
    const { rerender } = await render(layout(false));
    await page.getByRole('toolbar').getByRole('button', { name: 'Open Help' }).click();
    // The owner ignored the click itself and gives its answer only now; after that, its false has
    // to close the panel that the click had asked for.
    await rerender(layout(true));
    await expect.element(panel('Help')).toBeVisible();
    await rerender(layout(false));
    await expect.element(panel('Help')).not.toBeInTheDocument();
  });
});

describe('on a phone', () => {
  test('the navigation gives way when the window becomes that narrow', async () => {
    const onNavigationChange = vi.fn();
    await render(<Layout onNavigationChange={onNavigationChange} />);
    await page.viewport(688, 640);
    await expect.element(page.getByText('Assets')).not.toBeVisible();
    // Nobody has clicked: the one event comes from the change of width, so the owner learns of the
    // closing.
    await expect.poll(() => details(onNavigationChange)).toEqual([{ open: false }]);
  });

  test('a layout that was removed there leaves nothing to one shown at a desk', async () => {
    await page.viewport(360, 640);
    const onNavigationChange = vi.fn();
    const { unmount } = await render(<Layout />);
    await unmount();
    // The window widens while no layout is mounted. A phone state kept outside the component and
    // updated only by a mounted one would be out of date here and close the navigation of the
    // next.
    await page.viewport(1280, 800);
    await render(<Layout onNavigationChange={onNavigationChange} />);
    await expect.element(page.getByText('Assets')).toBeVisible();
    expect(onNavigationChange).not.toHaveBeenCalled();
  });

  test('a panel covers the page and keeps it still, until one of its links is followed', async () => {
    await page.viewport(360, 640);
    await render(<Layout breadcrumbs="North works" />);
    await expect.element(button('Open Navigation')).toBeVisible();
    await userEvent.keyboard('{Tab}{Enter}');
    await expectFocus('Close Navigation');
    // Elements hidden from assistive technology aren't found by role, so the list shows that the
    // open panel leaves nothing else within reach.
    expect(page.getByRole('button').elements()).toEqual([button('Close Navigation').element()]);
    expect(getComputedStyle(document.body).overflow).toBe('hidden');
    // The link leads to a fragment of the same page, so following it unloads nothing and the
    // closing can be observed.
    await userEvent.keyboard('{Tab}{Enter}');
    await expectFocus('Open Navigation');
    expect(getComputedStyle(document.body).overflow).toBe('visible');
  });
});
