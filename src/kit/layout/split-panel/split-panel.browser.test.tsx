/*
 * Works the split panel inside an app layout as a user would, by mouse and keyboard, and checks
 * events, focus and measured widths. No test passes an open state, so the panel starts closed and
 * a click on its heading opens it.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AppLayout } from '../app-layout/app-layout';
import type { AppLayoutProps } from '../app-layout/app-layout-props';
import { classicPanels } from '../app-layout/classic/classic-app-layout';
import { PumpDetails } from './fixture-split-panel';
import { SplitPanel } from './split-panel';

const button = (name: string) => page.getByRole('button', { name });
const region = () => page.getByRole('region', { name: 'Feed pump' });
/**
 * Given props come last, so a test can pass another panel. Navigation and tools are hidden to
 * leave the panel alone at the edge.
 */
const show = (props: AppLayoutProps) =>
  render(<AppLayout navigationHide toolsHide splitPanel={<PumpDetails />} {...props} />);

beforeAll(() => classicPanels.load());
// One test narrows the window to 600, so the size is set back before each.
beforeEach(() => page.viewport(1280, 800));

test('a closed panel opens by a click anywhere on it, and by its button once', async () => {
  const onSplitPanelToggle = vi.fn();
  await show({ onSplitPanelToggle });
  await page.getByRole('heading', { name: 'Feed pump' }).click();
  await expect.element(page.getByText('Drive end', { exact: false }).first()).toBeVisible();
  await button('Close details').click();
  await expect.element(button('Open details')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('slider', { name: 'Resize details' })).toHaveFocus();
  // Heading, close button and Enter give one event apiece. A click handled by both the button and
  // the panel would show up as an extra entry.
  expect(onSplitPanelToggle.mock.calls.map(([{ detail }]) => detail.open)).toEqual([true, false, true]);
});

test('the chosen place holds only once it is confirmed', async () => {
  const onSplitPanelPreferencesChange = vi.fn();
  await show({ onSplitPanelPreferencesChange });
  await page.getByRole('heading', { name: 'Feed pump' }).click();
  // Cancel comes first: had it let the choice through, the list below would hold two entries.
  for (const answer of ['Cancel', 'Confirm']) {
    await button('Place of the details').click();
    await page.getByRole('radio', { name: 'Side' }).click();
    await page.getByRole('dialog').getByRole('button', { name: answer }).last().click();
  }
  await expect.element(button('Place of the details')).toHaveFocus();
  expect(onSplitPanelPreferencesChange.mock.calls.map(([{ detail }]) => detail)).toEqual([
    { position: 'side' },
  ]);

  const { clientWidth } = region().element();
  expect(region().element().getBoundingClientRect().right).toBe(1280);
  // From the preferences button Shift+Tab goes back to the resize handle, and ArrowLeft there
  // widens a panel at the side by 10 pixels.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{ArrowLeft}');
  expect(region().element().clientWidth).toBe(clientWidth + 10);
});

test('without room at the side that place is not offered', async () => {
  await page.viewport(600, 800);
  // The side is asked for, yet at this width the panel stands at the bottom, and the dialog shows
  // that actual place.
  await show({ splitPanelPreferences: { position: 'side' }, onSplitPanelPreferencesChange() {} });
  await page.getByRole('heading', { name: 'Feed pump' }).click();
  await button('Place of the details').click();
  await expect.element(page.getByRole('radio', { name: 'Side' })).toBeDisabled();
  await expect.element(page.getByRole('radio', { name: 'Bottom' })).toBeChecked();
});

test('a panel that hides leaves nothing when it is closed', async () => {
  await show({ splitPanel: <PumpDetails closeBehavior="hide" /> });
  await expect.element(region()).not.toBeInTheDocument();
});

test('outside a layout it says what is wrong', async () => {
  // React reports the render error on the console too; this keeps the expected one out of the
  // output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await expect(render(<SplitPanel header="Feed pump" />)).rejects.toThrow(
    'Split panel can only be used inside app layout',
  );
});
