/*
 * Holds the browser tests that each look of the layout has to pass. A look's own test calls
 * testLookCases, which registers them all. The first group plays a table of key presses and
 * compares the focus after each step and the events at the end. The others render a page and
 * measure it: what lies on top, how wide it gets, and where the focus returns. Both helpers at the
 * end serve these tests: press works a control by keyboard, and isOnTop asks the browser what is
 * seen at a point.
 */
import { createRef } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { findViolations } from '#gallery/find-violations';
import { type Machine, machineLabels, makeMachines } from '#src/kit/collections/fixture-machines';
import scrollbarStyles from '#src/kit/collections/table/sticky/sticky.module.css';
import { Table } from '#src/kit/collections/table/table';
import { PumpDetails } from '../split-panel/fixture-split-panel';
import { AppLayout } from './app-layout';
import type { AppLayoutHandle, AppLayoutProps } from './app-layout-props';
import { fixtureDrawer, fixtureLabels } from './fixture-layout';
import { Plant, plantDrawers } from './fixture-plant';

interface LookCase {
  what: string;
  /**
   * Spread over the common props of the test, so an undefined handler here removes the common one.
   */
  props?: AppLayoutProps;
  /** What is pressed, a button by its name or a key in braces, and what has the focus then. */
  steps: Array<[pressed: string, focused: string]>;
  /**
   * All that is told during the steps, in order, as the name of the event and its value in JSON.
   */
  events: string[];
}

/**
 * The drawer starts at 300 px. PageUp adds 60, ArrowLeft adds 10, each ArrowUp takes 10 away, and
 * End goes to the least width of 290. Notes can be resized, so opening it focuses the handle;
 * Alarms can't, so there the close button gets the focus.
 */
const cases: LookCase[] = [
  {
    what: 'the navigation',
    steps: [
      ['Close Navigation', 'Open Navigation'],
      ['Open Navigation', 'Close Navigation'],
    ],
    events: ['navigation: false', 'navigation: true'],
  },
  {
    what: 'the tools',
    steps: [
      ['Open Help', 'Close Help'],
      ['Close Help', 'Open Help'],
    ],
    events: ['tools: true', 'tools: false'],
  },
  {
    what: 'drawers',
    props: {
      drawers: [fixtureDrawer('Notes', { resizable: true, defaultSize: 300 }), fixtureDrawer('Alarms')],
      navigationHide: true,
      onToolsChange: undefined,
    },
    steps: [
      ['Open Notes', 'Resize Notes'],
      ['{PageUp}', 'Resize Notes'],
      ['{ArrowLeft}', 'Resize Notes'],
      ['{ArrowUp}{ArrowUp}', 'Resize Notes'],
      ['{End}', 'Resize Notes'],
      ['Close Notes', 'Open Notes'],
      ['Open Alarms', 'Close Alarms'],
    ],
    events: [
      'drawer: "Notes"',
      'size: 360',
      'size: 370',
      'size: 360',
      'size: 350',
      'size: 290',
      'drawer: null',
      'drawer: "Alarms"',
    ],
  },
  {
    what: 'a split panel',
    props: { splitPanel: <PumpDetails />, navigationHide: true },
    steps: [
      ['Open details', 'Resize details'],
      ['{PageUp}', 'Resize details'],
      ['{End}', 'Resize details'],
      ['Place of the details', 'Cancel'],
      ['Side', 'Side'],
      ['Confirm', 'Place of the details'],
      ['Close details', 'Open details'],
    ],
    events: [
      'split panel: true',
      'split panel size: 460',
      'split panel size: 160',
      'split panel position: "side"',
      'split panel: false',
    ],
  },
];

/** One behaviour in every look: the same events, the same way of the focus, the same keys. */
export function testLookCases() {
  // Some tests narrow the window to 360 px, and the next one must not inherit that.
  beforeEach(() => page.viewport(1280, 800));

  test.each(cases)('$what can be worked by keyboard', async ({ props, steps, events }) => {
    const told: string[] = [];
    // Makes a handler that records one field of the event's detail under a readable name.
    const tell =
      (what: string, key: string) =>
      ({ detail }: { detail: object }) =>
        void told.push(`${what}: ${JSON.stringify(detail[key as never])}`);
    // The recorder has to be added to each drawer, as sizes are reported there and not by the
    // layout. A case without drawers gives undefined, and the tools stay.
    const drawers = props?.drawers?.map((drawer) => ({ ...drawer, onResize: tell('size', 'size') }));
    await render(
      <AppLayout
        ariaLabels={fixtureLabels}
        navigation="Places"
        tools="Explanations"
        onNavigationChange={tell('navigation', 'open')}
        onToolsChange={tell('tools', 'open')}
        onDrawerChange={tell('drawer', 'activeDrawerId')}
        onSplitPanelToggle={tell('split panel', 'open')}
        onSplitPanelResize={tell('split panel size', 'size')}
        onSplitPanelPreferencesChange={tell('split panel position', 'position')}
        {...props}
        drawers={drawers}
      />,
    );
    for (const [pressed, focused] of steps) {
      await press(pressed);
      // The focus moves after the render, so it is awaited; the next key goes to whatever has it
      // by then.
      await vi.waitFor(() => expect(document.activeElement).toHaveAccessibleName(focused));
      // An element hidden by `visibility` would pass without this option.
      expect(document.activeElement?.checkVisibility({ visibilityProperty: true })).toBe(true);
    }
    // The whole list is compared, so an event too many fails as well as a missing one.
    expect(told).toEqual(events);
  });

  test.each([{}, { disableBodyScroll: true }])(
    'the focus never goes behind an open split panel, with %o',
    async (props) => {
      // Forty buttons of 40 px make 1600 px, twice the height of the window, so tabbing through
      // them has to scroll.
      const names = Array.from({ length: 40 }, (_, index) => `Reading ${index}`);
      await render(
        <AppLayout
          {...props}
          ariaLabels={fixtureLabels}
          navigationHide
          toolsHide
          splitPanel={<PumpDetails />}
          splitPanelOpen
          splitPanelSize={300}
          content={names.map((name) => (
            <button key={name} type="button" style={{ display: 'block', blockSize: 40 }}>
              {name}
            </button>
          ))}
        />,
      );
      // The panel must be there first, or nothing could cover the buttons.
      await expect.element(page.getByText('Healthy').first()).toBeVisible();
      page.getByRole('button', { name: 'Reading 0' }).element().focus();
      for (const name of names.slice(1)) {
        await userEvent.tab();
        // Without `exact`, "Reading 1" would also match "Reading 10".
        const focused = page.getByRole('button', { name, exact: true });
        await expect.element(focused).toHaveFocus();
        const { left, bottom } = focused.element().getBoundingClientRect();
        // Looks 5 px inside the lower left corner, because a panel at the bottom would cover the
        // lower edge first.
        expect(focused.element().contains(document.elementFromPoint(left + 5, bottom - 5))).toBe(true);
      }
    },
  );

  test.each([
    { width: 1280 },
    { width: 1280, stickyNotifications: true },
    { width: 360, stickyNotifications: true },
    { width: 360, disableBodyScroll: true },
  ])(
    'nothing covers the messages, the title or the buttons of a page, with %o',
    async ({ width, ...props }) => {
      await page.viewport(width, 800);
      // The page brings a sticky header of 48 px and messages of 60 px, both of which could slide
      // over the title.
      await render(
        <>
          <header style={{ position: 'sticky', insetBlockStart: 0, blockSize: 48 }} />
          <Plant
            {...props}
            headerSelector="header"
            drawers={plantDrawers.slice(0, 1)}
            notifications={<div style={{ blockSize: 60 }}>Two gateways are offline.</div>}
          />
        </>,
      );
      const shown = [
        page.getByText('Two gateways'),
        page.getByRole('heading', { name: 'Boiler house' }),
        page.getByRole('button', { name: 'Open Notes' }),
      ];
      for (const locator of shown) {
        // An element counts as visible even when another lies over it, hence the second check at
        // its middle.
        await expect.element(locator).toBeVisible();
        await expect.poll(() => isOnTop(locator.element())).toBe(true);
      }
    },
  );

  test.each([
    { width: 1280 },
    { width: 1280, disableBodyScroll: true },
    { width: 360, disableBodyScroll: true },
  ])(
    'the head and the scrollbar of a wide table stay clear of messages, bars and panels, with %o',
    async ({ width, ...props }) => {
      await page.viewport(width, 800);
      // Eight columns of at least 200 px need 1600 px, more than the widest window here, so the
      // table has to scroll sideways.
      const columns = [...'ABCDEFGH'].map((header) => ({
        header,
        minWidth: 200,
        cell: ({ id }: Machine) => `${header} ${id}`,
      }));
      await render(
        <Plant
          {...props}
          stickyNotifications
          notifications={<div style={{ blockSize: 60 }}>Two gateways are offline.</div>}
          splitPanel={<PumpDetails />}
          splitPanelOpen
          splitPanelSize={200}
          content={
            <Table
              stickyHeader
              items={makeMachines(80)}
              columnDefinitions={columns}
              ariaLabels={machineLabels}
            />
          }
        />,
      );
      await expect.element(page.getByText('Healthy').first()).toBeVisible();
      // Halfway down the 80 rows, the table's own head is far out of view and its copy has to
      // stand in.
      page.getByText('A m40').element().scrollIntoView();
      // Looks the element up again at each poll, so one that was replaced by a render isn't
      // measured.
      const find = (selector: string) => document.querySelector(selector) as Element;
      await expect.poll(() => isOnTop(find('[data-head-copy] th'))).toBe(true);
      await expect.poll(() => isOnTop(find(`.${scrollbarStyles['sticky-scrollbar']}`))).toBe(true);
    },
  );

  test('a drawer at its greatest width leaves the page as wide as the window', async () => {
    await render(<Plant drawers={plantDrawers} />);
    await press('Open Notes');
    // The key below goes to the focused element, so the handle must have the focus first.
    await expect.element(page.getByRole('slider', { name: 'Resize Notes' })).toHaveFocus();
    const { width } = page.getByRole('complementary', { name: 'Notes' }).element().getBoundingClientRect();
    await userEvent.keyboard('{Home}');
    // Waits for the drawer to grow; measured earlier, the page would still have its old width.
    await expect
      .poll(() => page.getByRole('complementary', { name: 'Notes' }).element().getBoundingClientRect().width)
      .toBeGreaterThan(width);
    // Anything that sticks out sideways makes scrollWidth greater than clientWidth.
    const { scrollWidth, clientWidth } = document.documentElement;
    expect(scrollWidth).toBe(clientWidth);
  });

  test.each([1280, 360])('everyone can use a page %i px wide', async (width) => {
    await page.viewport(width, 800);
    await render(
      <Plant drawers={plantDrawers} splitPanel={<PumpDetails />} notifications="Two are offline." />,
    );
    // Waits for the split panel's button, so the check sees the page with its panels in place.
    await expect.element(page.getByRole('button', { name: 'Open details' }).first()).toBeVisible();
    expect(await findViolations()).toEqual([]);
  });

  test('a hidden navigation has no button that would open it', async () => {
    await render(<AppLayout ariaLabels={fixtureLabels} navigation="Places" navigationHide />);
    await expect.element(page.getByRole('button', { name: 'Open Help' })).toBeVisible();
    // Counting doesn't wait, so the line above does. The one button is that of the tools.
    expect(page.getByRole('button').elements()).toHaveLength(1);
  });

  test('tools that the content has opened give the focus back to it', async () => {
    const ref = createRef<AppLayoutHandle>();
    await render(
      <AppLayout ref={ref} ariaLabels={fixtureLabels} content={<button type="button">Info</button>} />,
    );
    // Gives Info the focus, which makes it the element to return to.
    await press('Info');
    ref.current?.openTools();
    await expect.element(page.getByRole('button', { name: 'Close Help' })).toHaveFocus();
    // The close button has the focus by now, so Enter presses it.
    await userEvent.keyboard('{Enter}');
    await expect.element(page.getByRole('button', { name: 'Info' })).toHaveFocus();
  });

  test('on a phone the navigation gives way, covers the page when it is called, and leaves nothing behind it to the keys', async () => {
    const onNavigationChange = vi.fn();
    await render(
      <AppLayout
        ariaLabels={fixtureLabels}
        navigation={<a href="#assets">Assets</a>}
        breadcrumbs={<a href="#works">Works</a>}
        content={<button type="button">Info</button>}
        onNavigationChange={onNavigationChange}
      />,
    );
    // The navigation starts open in the wide window; without this, its absence later would prove
    // little.
    await expect.element(page.getByText('Assets')).toBeVisible();
    await page.viewport(360, 640);
    await expect.element(page.getByText('Assets')).not.toBeVisible();
    // Narrowing the window closes the navigation by itself and tells the page so exactly once.
    await expect
      .poll(() => onNavigationChange.mock.calls.map(([{ detail }]) => detail.open))
      .toEqual([false]);

    await press('Open Navigation');
    // The locator has no name and must match a single element. It would fail if Info were still
    // reachable, just as the next one would with the link "Works".
    await expect.element(page.getByRole('button')).toHaveAccessibleName('Close Navigation');
    await expect.element(page.getByRole('link')).toHaveTextContent('Assets');
    // The page behind must not scroll while the navigation covers it; closing gives the scrolling
    // back.
    await expect.poll(() => getComputedStyle(document.body).overflow).toBe('hidden');
    // Following a link inside the navigation closes it, and the focus goes to the button that
    // opens it.
    await page.getByRole('link').click();
    await expect.element(page.getByRole('button', { name: 'Open Navigation' })).toHaveFocus();
    await expect.poll(() => getComputedStyle(document.body).overflow).toBe('visible');
  });
}

/** Whoever points at its middle reaches it. */
function isOnTop(element: Element): boolean {
  // Coordinates count from the window's edge. Outside the window there is no element at the point,
  // and the answer is false; a child of the element counts as the element.
  const { left, top, width, height } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
}

/**
 * Takes a key in braces as it is, for whatever has the focus. Any other text is the exact name of
 * a button or, as with "Side" among the split panel's preferences, of a radio.
 */
async function press(name: string) {
  if (name.startsWith('{')) return userEvent.keyboard(name);
  const target = page
    .getByRole('button', { name, exact: true })
    .or(page.getByRole('radio', { name, exact: true }));
  // element() doesn't wait, so the control has to be there before it is called.
  await expect.element(target).toBeVisible();
  // Focus and the space key work for buttons and radios alike, and show that no pointer is needed.
  (target.element() as HTMLElement).focus();
  await userEvent.keyboard(' ');
}
