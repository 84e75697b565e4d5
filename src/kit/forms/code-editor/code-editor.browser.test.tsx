/*
 * Runs the code editor in a real browser, mostly inside an owner that stores each change and
 * passes it back as the value. The tests act on it from two sides: as a user, through roles, keys
 * and clicks, and as the outside editor, whose instance they fetch from the page to insert text or
 * set annotations. Because that instance works apart from React, results on the page are mostly
 * awaited, while the editor's own text can be read at once.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FormField } from '../field/form-field';
import { CodeEditor, type CodeEditorProps } from './code-editor';
import { editorModule } from './fixture-editor-module';

const texts: CodeEditorProps['i18nStrings'] = {
  errorStateRecovery: 'Try again',
  editorGroupAriaLabel: 'Editor',
  cursorPosition: (row, column) => `Line ${row}, column ${column}`,
  errorsTab: 'Errors',
  warningsTab: 'Warnings',
  preferencesButtonAriaLabel: 'Preferences',
  paneCloseButtonAriaLabel: 'Close list',
  preferencesModalCancel: 'Cancel',
  preferencesModalConfirm: 'Confirm',
  preferencesModalWrapLines: 'Wrap lines',
  preferencesModalTheme: 'Theme',
  preferencesModalLightThemes: 'Light',
  preferencesModalDarkThemes: 'Dark',
};

/**
 * The remaining props come last, so a test can replace the editor module or the texts. The change
 * handler is taken out first, because spreading it would replace the one that stores the value.
 */
function Owner({ value: initial = 'one\ntwo\nthree', onChange, ...props }: CodeEditorProps) {
  const [value, setValue] = useState(initial);
  return (
    <>
      <FormField label="Script" description="Runs every hour.">
        <CodeEditor
          editorModule={editorModule}
          i18nStrings={texts}
          value={value}
          onChange={(event) => {
            setValue(event.detail.value);
            onChange?.(event);
          }}
          {...props}
        />
      </FormField>
      <button type="button" onClick={() => setValue(value.toUpperCase())}>
        Upper case
      </button>
      <button type="button" onClick={() => setValue('')}>
        Clear
      </button>
    </>
  );
}

const button = (name: string) => page.getByRole('button', { name });
const tab = (name: string) => page.getByRole('tab', { name });
/**
 * Exact, because names otherwise match by substring.
 */
const textArea = () => page.getByLabelText('Script', { exact: true });
const group = () => page.getByRole('group', { name: 'Editor', exact: true });
/** The outside editor that is on the page. */
const getEditor = () => editorModule.edit(document.querySelector<HTMLElement>('.ace_editor'));
const report = (...annotations: Array<[type: 'error' | 'warning' | 'info', row: number, column: number]>) =>
  getEditor().session.setAnnotations(
    annotations.map(([type, row, column]) => ({ type, row, column, text: `${type} ${row}` })),
  );

test.each(['1.22.9', editorModule.version])(
  'with version %s the text is entered and left by keyboard, and the tab key leads past it',
  async (version) => {
    // Only the reported version differs, so both runs use the same editor code, and what is tested
    // is how the component acts on the version.
    const module = { ...editorModule, version } as typeof editorModule;
    await render(<Owner editorModule={module} />);
    await expect.element(textArea()).toHaveAccessibleDescription('Runs every hour.');
    await userEvent.keyboard('{Tab}');
    await expect.element(group()).toHaveFocus();
    await userEvent.keyboard('{Enter}');
    await expect.element(textArea()).toHaveFocus();
    // Inside the text the tab key indents, until Escape leads out again.
    await userEvent.keyboard('{Tab}zero {Escape}');
    expect(getEditor().getValue()).toBe('\tzero one\ntwo\nthree'.replace('\t', '    '));
    await expect.element(textArea()).not.toHaveFocus();
    // The number of stops on the way is left open, but it has a bound, so that a focus that is
    // caught somewhere fails the test instead of looping forever.
    for (let stops = 0; stops < 3 && !button('Preferences').element().matches(':focus'); stops += 1) {
      await userEvent.keyboard('{Tab}');
    }
    await expect.element(button('Preferences')).toHaveFocus();
  },
);

test('a text from the owner keeps the cursor, isn’t told as an empty one on its way, and can’t be undone', async () => {
  const onChange = vi.fn();
  await render(<Owner onChange={({ detail }) => onChange(detail.value)} />);
  expect(onChange).not.toHaveBeenCalled();
  getEditor().gotoLine(2, 1, false);
  await button('Upper case').click();
  expect(getEditor().getValue()).toBe('ONE\nTWO\nTHREE');
  await expect.element(page.getByText('Line 2, column 2')).toBeVisible();
  // A single call means that the text was swapped in one go. Emptying the editor first would have
  // told an empty text as well.
  expect(onChange.mock.calls).toEqual([['ONE\nTWO\nTHREE']]);
  // The first undo finds nothing to take back. The second, after a letter was typed, takes back
  // that letter but not the owner's text.
  getEditor().undo();
  expect(getEditor().getValue()).toBe('ONE\nTWO\nTHREE');
  getEditor().insert('x');
  getEditor().undo();
  expect(getEditor().getValue()).toBe('ONE\nTWO\nTHREE');
});

test('a burst of changes is told once to who can wait', async () => {
  const onDelayedChange = vi.fn();
  await render(<Owner onDelayedChange={({ detail }) => onDelayedChange(detail.value)} />);
  // The three letters come without a pause, and the cursor is still at the start, which gives
  // "abcone" in a single call.
  for (const letter of 'abc') getEditor().insert(letter);
  await vi.waitFor(() => expect(onDelayedChange.mock.calls).toEqual([['abcone\ntwo\nthree']]));
});

/**
 * Hears of a text only through the delayed event, and stores it another 20 ms later, so its value
 * lags behind the editor.
 */
function LateOwner() {
  const [value, setValue] = useState('');
  return (
    <>
      <CodeEditor
        editorModule={editorModule}
        value={value}
        onDelayedChange={({ detail }) => setTimeout(() => setValue(detail.value), 20)}
      />
      <output>{value}</output>
      <button type="button" onClick={() => setValue('a')}>
        Return
      </button>
    </>
  );
}

test('an owner who keeps the text late takes no letter back, and can still return to an older text', async () => {
  await render(<LateOwner />);
  for (const letter of 'abcdefgh') {
    getEditor().insert(letter);
    // Shorter than the owner's delay, so an older text can come back as the value when newer
    // letters already stand in the editor.
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  await expect.element(page.getByRole('status')).toHaveTextContent('abcdefgh');
  expect(getEditor().getValue()).toBe('abcdefgh');
  // The editor held exactly this text after the first letter, yet it must now count as a new wish
  // of the owner and not as a late answer.
  await button('Return').click();
  expect(getEditor().getValue()).toBe('a');
});

test('the counts, the list and the owner leave out what is only information', async () => {
  const onValidate = vi.fn();
  await render(<Owner onValidate={({ detail }) => onValidate(detail.annotations.length)} />);
  // The owner hears of the empty result once at the start.
  expect(onValidate.mock.calls).toEqual([[0]]);
  report(['error', 0, 1], ['info', 1, 0], ['warning', 2, 3]);
  await expect.element(tab('Errors: 1')).toBeEnabled();
  // Differs from the report before only by the missing information, so it leads to no further
  // call: the calls stay at 0 and then 2.
  report(['error', 0, 1], ['warning', 2, 3]);
  await tab('Warnings: 1').click();
  await expect.element(page.getByRole('link', { name: 'Line 3, column 4 warning 2' })).toHaveFocus();
  expect(onValidate.mock.calls).toEqual([[0], [2]]);
  await tab('Errors: 1').click();
  await expect.element(page.getByRole('link', { name: 'error 0' })).toHaveFocus();
  // The first click switches from the errors to the warnings, the second one on the same tab
  // closes the list.
  await tab('Warnings: 1').click();
  await tab('Warnings: 1').click();
  expect(page.getByRole('tabpanel').elements()).toHaveLength(0);
  await button('Clear').click();
  await expect.element(tab('Errors: 0')).toBeDisabled();
});

test('the gutter opens the gravest annotation of its row, whose link leads back to the text', async () => {
  await render(<Owner />);
  report(['error', 0, 0], ['warning', 1, 0], ['error', 1, 2]);
  // The gutter shows numbers from one, so 2 stands for row 1, which has both a warning and an
  // error.
  const gutterRow = (row: number) =>
    page.elementLocator(document.querySelector('.ace_gutter') as Element).getByText(`${row}`);
  await gutterRow(2).click();
  const link = page.getByRole('link', { name: 'error 1' });
  await expect.element(link).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(textArea()).toHaveFocus();
  // The link leads to the place of the error, column 2, and not to that of the warning in the same
  // row.
  expect(getEditor().getCursorPosition()).toMatchObject({ row: 1, column: 2 });
  // Row 2 has no annotation, so this click closes the list and leaves the cursor at the start of
  // the line.
  await gutterRow(3).click();
  await expect.element(link).not.toBeInTheDocument();
  await expect.element(page.getByText('Line 3, column 1')).toBeVisible();
});

test('the list gives the focus back when it is left, but not to who has gone on to the text', async () => {
  await render(<Owner />);
  report(['error', 1, 0]);
  await tab('Errors: 1').click();
  await userEvent.keyboard('{Escape}');
  await expect.element(tab('Errors: 1')).toHaveFocus();
  // The first press opens the list and moves the focus to its link, the second follows that link
  // into the text.
  await userEvent.keyboard('{Enter}{Enter}');
  await expect.element(textArea()).toHaveFocus();
  // With the last error gone the list goes too, and must not pull the focus out of the text.
  report();
  await expect.element(tab('Errors: 0')).toBeDisabled();
  await expect.element(textArea()).toHaveFocus();
});

// Shift leaves the list closed, so the focus is on the tab itself when the error goes. Enter opens
// the list, so the focus is on a link in it. Both vanish as a place for the focus, which must then
// land on the editor's group.
test.each(['{Shift}', '{Enter}'])('the focus outlasts what its tab has to show (after %s)', async (keys) => {
  await render(<Owner />);
  report(['error', 1, 0]);
  await expect.element(tab('Errors: 1')).toBeEnabled();
  (tab('Errors: 1').element() as HTMLElement).focus();
  await userEvent.keyboard(keys);
  report();
  await expect.element(tab('Errors: 0')).toBeDisabled();
  // Waits for a frame, so that a focus that is lost a little later is noticed too.
  await new Promise(requestAnimationFrame);
  await expect.element(group()).toHaveFocus();
});

test('the preferences stay within reach beside a list when the tab with the focus has nothing left to show', async () => {
  await render(<Owner />);
  report(['error', 1, 0], ['warning', 2, 0]);
  await tab('Warnings: 1').click();
  (tab('Errors: 1').element() as HTMLElement).focus();
  await expect.element(button('Preferences')).not.toBeInTheDocument();
  // The error goes while its tab has the focus and the list of warnings is still open.
  report(['warning', 2, 0]);
  await expect.element(button('Preferences')).toBeVisible();
});

test('preferences are offered in the order of the kit, and hold only once they are confirmed', async () => {
  const onPreferencesChange = vi.fn();
  await render(
    <Owner
      themes={{ light: ['xcode', 'chrome', 'unknown'], dark: ['dracula'] }}
      preferences={{ theme: 'github' }}
      onPreferencesChange={({ detail }) => onPreferencesChange(detail)}
    />,
  );
  const wrapLines = page.getByRole('checkbox', { name: 'Wrap lines' });
  const theme = button('Theme');
  // The second round starts by finding the old values again, which shows that Cancel dropped the
  // changes of the first.
  for (const end of ['Cancel', 'Confirm']) {
    await button('Preferences').click();
    await expect.element(wrapLines).toBeChecked();
    await expect.element(theme).toHaveTextContent('GitHub');
    await wrapLines.click();
    await theme.click();
    // The unknown theme is left out, and Chrome comes before Xcode although the owner named them
    // the other way round.
    expect(
      page
        .getByRole('option')
        .elements()
        .map(({ textContent }) => textContent),
    ).toEqual(['Chrome', 'Xcode', 'Dracula']);
    await page.getByRole('option', { name: 'Dracula' }).click();
    await page.getByText(end, { exact: true }).click();
    await expect.element(button('Preferences')).toHaveFocus();
  }
  // One call for two rounds: Cancel tells the owner nothing.
  expect(onPreferencesChange.mock.calls).toEqual([[{ wrapLines: false, theme: 'dracula' }]]);
});

test('the handle changes the height, which outlasts another loading', async () => {
  const view = await render(<CodeEditor editorModule={editorModule} i18nStrings={texts} />);
  const height = () => group().element().getBoundingClientRect().height;
  expect(height()).toBe(480);
  const handle = document.querySelector('[class*="_handle_"]') as HTMLElement;
  const point = (type: string, clientY: number) =>
    handle.dispatchEvent(new PointerEvent(type, { clientY, bubbles: true }));
  const { bottom } = handle.getBoundingClientRect();
  // Pressed 5 px above the lower edge and moved to 105 px above it, the handle travels 100 px up,
  // so 480 becomes 380.
  point('pointerdown', bottom - 5);
  await expect.poll(() => document.body.className).toContain('resize');
  point('pointermove', bottom - 105);
  await expect.poll(height).toBe(380);
  // Far above the editor the height stops at 20. The move after the release must no longer count.
  point('pointermove', -500);
  point('pointerup', -500);
  point('pointermove', 900);
  await expect.poll(height).toBe(20);
  // Loading replaces the editor for a while, and the height that the user chose must still be
  // there afterwards.
  await view.rerender(<CodeEditor loading editorModule={editorModule} i18nStrings={texts} />);
  await view.rerender(<CodeEditor editorModule={editorModule} i18nStrings={texts} />);
  expect(height()).toBe(20);
});

// Neither a module nor the loading flag is given, which is the state that offers recovery.
test('without an outside editor the user can ask for it again', async () => {
  const onRecoveryClick = vi.fn();
  await render(<CodeEditor i18nStrings={texts} onRecoveryClick={onRecoveryClick} />);
  await button('Try again').click();
  expect(onRecoveryClick).toHaveBeenCalledOnce();
});
