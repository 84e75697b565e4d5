/*
 * Exercises the toolbar look of the app layout in a real browser. Layouts are nested or put side
 * by side to see which one fills the shared toolbar, and page transition events are sent to see a
 * frame leave and rejoin it. The remaining tests follow the focus, the state and the tooltips of
 * the triggers. Buttons are found by their accessible names, so the labels are part of what is
 * checked.
 */
import { beforeAll, describe, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { pluginApi } from '#src/kit/core/plugins/plugin-api';
import { BreadcrumbGroup } from '../../navigation/breadcrumbs/breadcrumb-group';
import { AppLayout, newerLooks } from '../app-layout';
import type { AppLayoutProps } from '../app-layout-props';
import { fixtureDrawer, fixtureLabels } from '../fixture-layout';
import { testLookCases } from '../fixture-look-cases';

// The class and the flag are set while the module is evaluated, and so stand before the hook below
// and the first test run.
document.body.classList.add('kelvraui-visual-refresh');
Object.assign(window, { [Symbol.for('kelvraui-global-flags')]: { appLayoutToolbar: true } });
beforeAll(() => newerLooks.load());

testLookCases();

/**
 * Without exact, a name would also match buttons that merely contain it.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });

/**
 * The navigation buttons have names of their own here, so a test can tell whose labels the toolbar
 * took.
 */
const inner: AppLayoutProps = {
  ariaLabels: { ...fixtureLabels, navigationToggle: 'Open Machines', navigationClose: 'Close Machines' },
  navigation: <a href="#pump">Feed pump</a>,
  drawers: [fixtureDrawer('Notes')],
};

/** A layout whose content is another one. */
function Site(props: AppLayoutProps) {
  // The outer layout hides its navigation and its tools and thus offers neither, which leaves both
  // places in the toolbar to the inner one.
  return (
    <AppLayout
      navigationHide
      toolsHide
      disableContentPaddings
      __disableRuntimeDrawers
      content={<AppLayout {...inner} {...props} />}
    />
  );
}

describe('a layout in the content of another', () => {
  test('shows its panels and its path in the one toolbar, and comes to rest', async () => {
    const path = [{ text: 'Works', href: '#works' }, { text: 'Boiler house' }];
    await render(<Site content={<BreadcrumbGroup items={path} />} />);
    await expect.element(page.getByRole('link', { name: 'Works' })).toBeVisible();
    const toolbar = page.getByRole('link', { name: 'Works' }).element().closest('section');
    // Path and trigger have to sit in the same section, which shows that both came into one
    // toolbar.
    expect(toolbar?.contains(button('Open Notes').element())).toBe(true);
    expect(page.getByRole('main').elements()).toHaveLength(1);

    const { register } = pluginApi.kelvrauiPluginsInternal.appLayoutWidget;
    const heard = vi.fn();
    const leave = register('secondary', heard);
    // Counts the calls heard within 50 ms. Polling goes on until one such span is silent; layouts
    // that kept answering each other's news would never get there.
    const countNews = async () => {
      heard.mockClear();
      await new Promise((resolve) => setTimeout(resolve, 50));
      return heard.mock.calls.length;
    };
    await expect.poll(countNews).toBe(0);
    leave();
  });

  test('gets the focus back at its trigger in that toolbar, and keeps its panels clear of it', async () => {
    // The content is 2000 px high so that the page has something to scroll.
    await render(<Site content={<div style={{ blockSize: 2000 }}>Readings</div>} />);
    await button('Open Notes').click();
    await expect.element(button('Close Notes')).toHaveFocus();
    window.scrollTo(0, 500);
    // Measured after the scrolling, as the panel has to start below the toolbar where that stands
    // now.
    const toolbarEnd = button('Open Notes').element().closest('section')?.getBoundingClientRect().bottom ?? 0;
    await expect
      .poll(() => button('Close Notes').element().getBoundingClientRect().top)
      .toBeGreaterThan(toolbarEnd);
    // The focus is still on the close button, so Enter presses it and closes the drawer.
    await userEvent.keyboard('{Enter}');
    await expect.element(button('Open Notes')).toHaveFocus();
  });

  test('covers the whole page of a phone with its panels', async () => {
    await page.viewport(360, 640);
    await render(<Site />);
    await button('Open Machines').click();
    await expect.element(button('Close Machines')).toHaveFocus();
    // getByRole passes over elements hidden from assistive technology. A single button and a
    // single link therefore mean that the toolbar and the rest of the page are out of reach behind
    // the panel.
    await expect.poll(() => page.getByRole('button').elements()).toHaveLength(1);
    expect(
      page
        .getByRole('link')
        .elements()
        .map(({ textContent }) => textContent),
    ).toEqual(['Feed pump']);
  });
});

test('the toolbar goes to the next layout when the first one leaves, and the path with it', async () => {
  const path = <BreadcrumbGroup items={[{ text: 'Works', href: '#works' }, { text: 'Boiler house' }]} />;
  // The keys keep the second layout mounted, with its state, when the first one goes.
  const layouts = (hasFirst: boolean) => (
    <>
      {hasFirst && <AppLayout key="first" navigation="Sites" toolsHide __disableRuntimeDrawers />}
      <AppLayout key="second" {...inner} content={path} />
    </>
  );
  const { rerender } = await render(layouts(true));
  // Labels of later layouts win while the navigation of the first one does, so the button named
  // after Machines closes Sites.
  await button('Open Machines').click();
  await expect.element(page.getByText('Sites')).not.toBeVisible();
  await rerender(layouts(false));
  // The click above went to the first layout, so the navigation of the second is still open.
  await expect.element(page.getByText('Feed pump')).toBeVisible();
  await expect.element(page.getByRole('link', { name: 'Works' })).toBeVisible();
  await button('Open Machines').click();
  await expect.element(page.getByText('Feed pump')).not.toBeVisible();
});

test('a frame takes its layout and its path out of the toolbar around it, and back when it returns', async () => {
  const { appLayoutWidget, breadcrumbs } = pluginApi.kelvrauiPluginsInternal;
  const [showPanels, showPath] = [vi.fn(), vi.fn()];
  // Unregistering through onTestFinished happens even if an assertion fails, so no listener stays
  // behind for later tests.
  onTestFinished(appLayoutWidget.register('primary', showPanels));
  onTestFinished(breadcrumbs.registerAppLayout(showPath) ?? (() => {}));
  const path = (text: string) => (
    <AppLayout {...inner} content={<BreadcrumbGroup items={[{ text, href: '#' }]} />} />
  );
  const { rerender } = await render(path('Works'));
  // Changes the path before the frame leaves, so that what comes back has to be the latest path
  // and not the first.
  await rerender(path('Boiler house'));

  const expectShown = async (panels: readonly unknown[], group: unknown) => {
    // Only the last call counts, as it tells what is on show now; earlier calls may hold states in
    // between.
    await expect.poll(() => showPanels.mock.lastCall?.[0].discoveredProps).toEqual(panels);
    await expect.poll(() => showPath.mock.lastCall?.[0]).toEqual(group);
  };
  const shown = [
    [expect.objectContaining({ navigation: inner.navigation })],
    expect.objectContaining({ items: [{ text: 'Boiler house', href: '#' }] }),
  ] as const;
  await expectShown(...shown);
  // A browser sends these events with persisted set when a page enters the back/forward cache and
  // when it returns from it.
  window.dispatchEvent(new PageTransitionEvent('pagehide', { persisted: true }));
  await expectShown([], null);
  window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  await expectShown(...shown);
});

test('the button of the navigation stays, and tells whether that is open', async () => {
  await render(<AppLayout ariaLabels={fixtureLabels} navigation="Places" />);
  // Each round reads the state and then toggles it. The navigation starts open, so the rounds see
  // open, closed and open again, under an unchanged button name.
  for (const isOpen of ['true', 'false', 'true']) {
    await expect.element(button('Open Navigation')).toHaveAttribute('aria-expanded', isOpen);
    await button('Open Navigation').click();
  }
});

test('a trigger explains itself, but not when its drawer gives the focus back', async () => {
  await render(<AppLayout drawers={[fixtureDrawer('Notes'), fixtureDrawer('Alarms')]} />);
  // Looks at the document at once, without waiting, so the answer is that of the moment.
  const tooltips = () =>
    ['Notes', 'Alarms'].filter((text) => document.querySelector(`[data-testid="${text}"]`));
  await button('Open Notes').click();
  // Enter closes the drawer by its focused close button, which sends the focus back to the
  // trigger. Focus that arrives this way must bring up no tooltip, whereas the Tab presses below
  // must.
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Open Notes')).toHaveFocus();
  expect(tooltips()).toEqual([]);
  await userEvent.keyboard('{Tab}');
  expect(tooltips()).toEqual(['Alarms']);
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  expect(tooltips()).toEqual(['Notes']);
  await userEvent.keyboard('{Escape}');
  expect(tooltips()).toEqual([]);
});

test('the explanation of a trigger lets clicks through to the panel below it', async () => {
  await render(<AppLayout ariaLabels={fixtureLabels} tools="Explanations" />);
  await button('Open Help').click();
  // Takes the pointer off the trigger that was just clicked, so that the next hover enters it
  // anew.
  await button('Open Navigation').hover();
  await button('Open Help').hover();
  await expect.element(page.getByText('Help', { exact: true })).toBeVisible();
  // A tooltip that caught the pointer would keep this click from the button; the timeout makes
  // that fail after 5 seconds.
  await button('Close Help').click({ timeout: 5000 });
  await expect.element(button('Close Help')).not.toBeInTheDocument();
});
