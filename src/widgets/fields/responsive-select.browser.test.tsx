/*
 * Runs the select inside a form field in a real browser, at a phone's and a desktop's width. The
 * tests share one store, one spy and one locator for the control. The width is set through the
 * store before each render, because the select decides by it between a sheet and a drop-down list.
 * Beyond choosing, the tests cover disabled options, the way out of the sheet by Back, and a list
 * too long for the screen.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import type { SelectOption } from '#src/kit/forms/choosing/options/option-model';
import { getHistory } from '#src/routing/hash-history';
import { setViewport } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { ResponsiveFormField } from './responsive-form-field';
import { ResponsiveSelect, type ResponsiveSelectProps } from './responsive-select';

const store = await getStore();
const onChange = vi.fn();
const admin = { value: 'admin', label: 'Admin' };
const technician = { value: 'technician', label: 'Technician' };
/**
 * The name starts with the field's label and goes on with what is chosen, as in "Role Technician",
 * so the pattern fixes only its start. A locator looks its element up on each use and can
 * therefore be made before anything is rendered.
 */
const control = page.getByRole('button', { name: /^Role/ });
// The spy outlives a single test; without this, a choice made in one would count in the next.
beforeEach(() => void onChange.mockClear());

/**
 * A test's own props come last and replace the defaults, options included. The spy gets the bare
 * option and not the event, so that its calls can be compared with the objects above.
 */
const field = (props: ResponsiveSelectProps<SelectOption> = {}) => (
  <FixtureProgram>
    <ResponsiveFormField label="Role">
      <ResponsiveSelect
        options={[admin, technician]}
        placeholder="Choose"
        na="N/A"
        onChange={({ detail }) => onChange(detail.selectedOption)}
        {...props}
      />
    </ResponsiveFormField>
  </FixtureProgram>
);
const resize = (width: number) => void store.dispatch(setViewport({ width, height: 740 }));

// The role is that of one entry in the opened select: a button in the phone's sheet, an option in
// the desktop's list.
describe.each([
  ['phone', 360, 'button'],
  ['desktop', 1440, 'option'],
] as const)('on a %s', (_, width, role) => {
  beforeEach(() => resize(width));

  test('it shows what was chosen, also from a group, and has the focus again', async () => {
    await render(field({ options: [{ label: 'Staff', options: [technician] }, admin] }));
    await control.click();
    await page.getByRole(role, { name: 'Technician' }).click();
    await expect.element(control).toHaveAccessibleName('Role Technician');
    await expect.element(control).toHaveFocus();
    expect(onChange.mock.calls).toEqual([[technician]]);
  });

  test('the selection follows the options and the owner', async () => {
    const { rerender } = await render(field({ selectedOption: admin }));
    // The steps rerender one and the same component, so what it keeps lives on from step to step.
    // With admin selected, a new label shows at once, and options without admin bring back the
    // placeholder. Then the owner's change to technician replaces the kept value, and null clears
    // it.
    for (const [props, text] of [
      [{ selectedOption: admin, options: [{ ...admin, label: 'Verwalter' }] }, 'Verwalter'],
      [{ selectedOption: admin, options: [technician] }, 'Choose'],
      [{ selectedOption: technician }, 'Technician'],
      [{ selectedOption: null }, 'Choose'],
    ] as const) {
      await rerender(field(props));
      await expect.element(control).toHaveTextContent(text);
    }
  });
});

test('on a phone nothing that is disabled can be chosen', async () => {
  resize(360);
  const { rerender } = await render(field({ disabled: true }));
  await expect.element(control).toHaveTextContent('N/A');
  await expect.element(control).toBeDisabled();

  await rerender(field({ options: [{ ...admin, disabled: true }, technician] }));
  await control.click();
  const option = page.getByRole('button', { name: 'Admin' });
  // A forced click doesn't wait for the sheet to slide in.
  await option.hover();
  // Force also skips the wait for an enabled element, without which a click on a disabled button
  // would never be tried.
  await option.click({ force: true });
  expect(onChange).not.toHaveBeenCalled();
});

test('a phone can be given the drop-down list', async () => {
  resize(360);
  await render(field({ responsive: false }));
  await control.click();
  await expect.element(page.getByRole('listbox')).toBeVisible();
});

test('on a phone Back closes the options, and keeps the dialog with what was typed in it', async () => {
  resize(360);
  // The dialog's hash is in the history before the sheet opens, so one step back has to take away
  // the sheet alone.
  getHistory().push('/assets#addPosition');
  await render(field());
  await control.click();
  const option = page.getByRole('button', { name: 'Technician' });
  await expect.element(option).toBeVisible();
  window.history.back();
  await expect.element(option).not.toBeInTheDocument();
  expect(getHistory().location.hash).toBe('#addPosition');
});

test.each([
  [360, 740],
  [740, 360],
])(
  'a long list of options leaves its close button on a screen of %i x %i, also above a message',
  async (width, height) => {
    // The real viewport sets the room there is for the sheet, while the store's width of 360 keeps
    // the phone's layout even on a screen 740 wide.
    await page.viewport(width, height);
    resize(360);
    document.documentElement.style.setProperty('--message-height', '200px');
    // The property sits on the document's root, which outlives the render, so it has to be taken
    // off even when the test fails.
    onTestFinished(() => void document.documentElement.style.removeProperty('--message-height'));
    await render(field({ options: Array.from({ length: 30 }, (_, index) => ({ value: `${index}` })) }));
    await control.click();
    // On its way up the button passes the screen in any case.
    await expect.poll(() => document.getAnimations()).toEqual([]);
    // A ratio of 1 asks for the whole button, not just an edge of it.
    await expect.element(page.getByRole('button', { name: 'Close' })).toBeInViewport({ ratio: 1 });
  },
);
