/*
 * Mounts the layout in a browser with a minimal split panel that copies its context into `told`.
 * The tests act as a real panel would, by calling the functions in `told`, and then check the
 * values that come back, the events and the layout's own elements. `told` is replaced when the
 * panel renders, so the tests poll it rather than read it once.
 */
import { useEffect } from 'react';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AppLayout } from '../app-layout';
import type { AppLayoutProps } from '../app-layout-props';
import { classicPanels } from '../classic/classic-app-layout';
import { type SplitPanelContextValue, useSplitPanelContext } from './split-panel-context';

let told: SplitPanelContextValue;

/** The least that keeps a split panel's side of the contract. */
function Panel() {
  told = useSplitPanelContext();
  const { isOpen, refs, setSplitPanelToggle, reportHeaderHeight } = told;
  useEffect(() => {
    setSplitPanelToggle({ displayed: true });
    reportHeaderHeight(44);
  }, [setSplitPanelToggle, reportHeaderHeight]);
  return isOpen && <div ref={refs.slider} tabIndex={-1} data-testid="handle" />;
}

const show = (props: AppLayoutProps) =>
  render(
    <div style={{ position: 'absolute', inset: '0 auto auto 0', width: 1200 }}>
      <AppLayout splitPanel={<Panel />} {...props} />
    </div>,
  );
const covered = () => getComputedStyle(page.getByRole('main').element().children[0] as Element).marginBottom;

beforeAll(() => classicPanels.load());
beforeEach(() => page.viewport(1280, 650));

test('a panel at the bottom keeps within the room, and the content ends above it', async () => {
  const onSplitPanelResize = vi.fn();
  // Of the 650 px of height 250 stay with the content, which cuts 520 to 400. The relative size
  // still follows the wanted 520: (520 - 160) / (400 - 160) is 150 percent.
  await show({ splitPanelSize: 520, onSplitPanelResize });
  await expect
    .poll(() => told)
    .toMatchObject({ size: 400, relativeSize: 150, leftOffset: 280, rightOffset: 120 });
  // Closed, the panel covers no more than the 44 px of its header, and a resize is dropped.
  expect(covered()).toBe('44px');
  told.onResize(200);
  expect(onSplitPanelResize).not.toHaveBeenCalled();

  told.onToggle();
  await expect.element(page.getByTestId('handle')).toHaveFocus();
  expect(covered()).toBe('400px');
  // Now that the panel is open the request counts, raised to the least height.
  told.onResize(0);
  expect(onSplitPanelResize.mock.lastCall?.[0].detail).toEqual({ size: 160 });
});

test('a panel at the side takes a column, and goes to the bottom when the tools need it', async () => {
  await show({ ariaLabels: { toolsToggle: 'Help' } });
  told.onPreferencesChange({ position: 'side' });
  told.onToggle();
  await expect.poll(() => told).toMatchObject({ position: 'side', isOpen: true });
  told.onResize(900);
  await expect.poll(() => page.getByTestId('side-split-panel-drawer').element().clientWidth).toBe(520);
  // The tools take width from the side. Less than the panel's 280 px is left, so it moves although
  // `side` is still the preference.
  await page.getByRole('button', { name: 'Help' }).click();
  await expect.poll(() => told).toMatchObject({ position: 'bottom', isForcedPosition: true });
});
