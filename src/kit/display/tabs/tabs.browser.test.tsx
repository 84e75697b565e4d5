/*
 * Runs the tabs in a real browser, with real keys, clicks and layout. Most tests here build their
 * tabs with one helper whose content names its tab, so the visible panel tells which tab is
 * active. They cover the keyboard, tabs steered by their owner, dismissing, popups inside a tab
 * and rows too narrow for their content.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Modal } from '../panels/modal/modal';
import { Popover } from '../popover/popover';
import type { TabDefinition } from './tab-definition';
import { Tabs } from './tabs';

/**
 * Later fields win, so a test can replace the label or content as well as add to them.
 */
const tab = (id: string, more?: Partial<TabDefinition>) => ({
  id,
  label: id,
  content: `about ${id}`,
  ...more,
});
/**
 * Also finds dismiss buttons, which carry test ids of their own.
 */
const link = (id: string) => page.getByTestId(id);
/**
 * Hidden panels are left out of a search by role, so this finds the one that is shown.
 */
const expectShown = (id: string) =>
  expect.element(page.getByRole('tabpanel')).toHaveTextContent(`about ${id}`);

test.each([
  ['ltr', '{ArrowRight}'],
  ['rtl', '{ArrowLeft}'],
])('in %s the arrows activate what they reach, stop at a reason and never wrap', async (dir, onward) => {
  const onChange = vi.fn();
  // The first tab is disabled, so "a" starts as the active one. The two disabled tabs after it
  // differ in their reason, which decides whether the arrows stop there.
  const tabs = [
    tab('off', { disabled: true }),
    tab('a'),
    tab('skipped', { disabled: true }),
    tab('explained', { disabled: true, disabledReason: 'No sensor' }),
    tab('b', { href: '#b' }),
  ];
  await render(
    <div dir={dir}>
      <Tabs tabs={tabs} onChange={({ detail }) => onChange(detail)} />
    </div>,
  );
  // The tab key enters the row at "a"; one arrow then passes over "skipped".
  await userEvent.keyboard(`{Tab}${onward}`);
  await expect.element(link('explained')).toHaveFocus();
  await expect.element(link('explained')).toHaveAccessibleDescription('No sensor');
  // Reaching a disabled tab leaves the earlier panel in place.
  await expectShown('a');
  // The first arrow reaches "b" and the second has nowhere to go. Wrapping would have ended on
  // "a".
  await userEvent.keyboard(`${onward}${onward}{Tab}`);
  await expectShown('b');
  await expect.element(page.getByRole('tabpanel')).toHaveFocus();
  // A single call shows that neither the disabled tab nor the arrow at the end reported a change.
  expect(onChange.mock.calls).toEqual([[{ activeTabId: 'b', activeTabHref: '#b' }]]);
  // Home goes to "a" and not to "off", which can't take focus.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Home}');
  await expectShown('a');
});

test('a plain click activates a tab without following it, and the tab stop goes with the owner', async () => {
  const tabs = [tab('a'), tab('b', { href: '#followed' }), tab('c')];
  const onChange = vi.fn();
  // With activeTabId fixed, onChange reports the click but "a" stays shown until the owner passes
  // another id.
  const screen = await render(<Tabs tabs={tabs} activeTabId="a" onChange={onChange} />);
  await link('b').click();
  expect(onChange).toHaveBeenCalledOnce();
  expect(location.hash).not.toBe('#followed');
  await expectShown('a');
  await screen.rerender(<Tabs tabs={tabs} activeTabId="c" onChange={onChange} />);
  // The tab stop follows the id from the owner although no key or click reached "c".
  await expect.element(link('c')).toHaveAttribute('tabindex', '0');
});

/**
 * Acts as the owner: it removes the dismissed id itself, while Tabs keeps the active tab.
 */
function DismissibleTabs() {
  const [ids, setIds] = useState(['a', 'b', 'c', 'd']);
  const tabs = ids.map((id) =>
    tab(id, { dismissible: true, onDismiss: () => setIds(ids.filter((other) => other !== id)) }),
  );
  return <Tabs tabs={tabs} />;
}

// The rows cover a neighbour after the dismissed tab, none after it, and the dismissal of a tab
// that isn't active.
test.each([
  ['c', 'c', 'd'],
  ['d', 'd', 'c'],
  ['a', 'c', 'a'],
])('with %s active, dismissing %s leaves %s active and focused', async (active, dismissed, next) => {
  await render(<DismissibleTabs />);
  await link(active).click();
  await link(`kelvraui-tab-dismiss-button-${dismissed}`).click();
  await expectShown(next);
  await expect.element(link(next)).toHaveFocus();
  // Dismiss buttons make this a row with actions, where aria-expanded marks the active tab in
  // place of aria-selected.
  await expect.element(link(next)).toHaveAttribute('aria-expanded', 'true');
});

test('the arrows reach a dismiss button, and the tab key leads from there to the content', async () => {
  await render(<DismissibleTabs />);
  // End goes to the last stop, which is the dismiss button of "d" and not its link.
  await userEvent.keyboard('{Tab}{End}');
  await expect.element(link('kelvraui-tab-dismiss-button-d')).toHaveFocus();
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('tabpanel')).toHaveFocus();
});

test.each([
  ['dialog', Modal],
  ['popover', Popover],
])('a %s of a tab keeps its keys', async (_, Opened) => {
  const name = <input aria-label="Name" />;
  // The modal is open from the start, while the popover needs the click below.
  const action = Opened === Modal ? <Modal visible>{name}</Modal> : <Popover content={name}>Rename</Popover>;
  await render(<Tabs tabs={[tab('a', { action }), tab('b')]} />);
  if (Opened === Popover) await page.getByRole('button', { name: 'Rename' }).click();
  const field = page.getByRole('textbox');
  await field.fill('rive');
  // Home and End must move the caret for "rive" to become "Drive" and then "Driver". If the row
  // took these keys, the letters would land elsewhere.
  await userEvent.keyboard('{Home}D{End}r');
  await expect.element(field).toHaveValue('Driver');
  // Focus stays within the dialog and doesn't jump to the tab panel.
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('dialog').getByRole('button').first()).toHaveFocus();
});

test.each(['ltr', 'rtl'])('a row too narrow in %s shows its active tab and scrolls by pages', async (dir) => {
  const tabs = Array.from({ length: 20 }, (_, index) => tab(`tab ${index}`));
  const i18nStrings = { scrollLeftAriaLabel: 'Back', scrollRightAriaLabel: 'On' };
  await render(
    <div dir={dir} className="kelvraui-motion-disabled" style={{ inlineSize: 480 }}>
      <Tabs tabs={tabs} activeTabId="tab 19" onChange={() => {}} i18nStrings={i18nStrings} />
    </div>,
  );
  const list = page.getByRole('tablist').element();
  // In right-to-left text scrollLeft is zero or negative, hence the absolute value.
  const distanceFromEnd = () => list.scrollWidth - list.clientWidth - Math.abs(list.scrollLeft);
  // The last tab is active, so the row has scrolled to its end and can't go further.
  await expect.element(page.getByLabelText('On')).toHaveAttribute('aria-disabled', 'true');
  await page.getByLabelText('Back').click();
  // A precision of -0.5 allows a difference of about 1.6 px, half of 10 to the power of 0.5.
  // Polling gives the scroll time to arrive.
  await expect.poll(distanceFromEnd).toBeCloseTo(300, -0.5);
});

// Scroll buttons take room from the tabs they serve. If that changed the answer to whether they
// are needed, the row would switch back and forth and never settle.
test('a row with hardly room for one tab comes to rest', async () => {
  await render(
    <div style={{ inlineSize: 100 }}>
      <Tabs tabs={[tab('Vibration'), tab('Temperature')]} activeTabId="Vibration" onChange={() => {}} />
    </div>,
  );
  await expectShown('Vibration');
});

test('a row as wide as its content comes to rest with its scroll buttons', async () => {
  // It could wrap, so the row asks for less than its content takes.
  const action = <button type="button">Add an alarm</button>;
  await render(
    <div style={{ display: 'grid', inlineSize: 200 }}>
      <Tabs
        tabs={[tab('Vibration', { action }), tab('Temperature')]}
        activeTabId="Vibration"
        i18nStrings={{ scrollRightAriaLabel: 'Next tabs' }}
        onChange={() => {}}
      />
    </div>,
  );
  // Finding the button shows that the row noticed the overflow.
  await expect.element(page.getByRole('button', { name: 'Next tabs' })).toBeVisible();
});

// The address is checked while Tabs renders, so the error reaches the caller of render and no link
// appears.
test('a script address keeps the tabs from rendering', async () => {
  await expect(render(<Tabs tabs={[tab('a', { href: 'javascript:alert(1)' })]} />)).rejects.toThrow(
    'blocked',
  );
});
