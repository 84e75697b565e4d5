/*
 * Runs the upload in a real browser, through the chooser, the keyboard and synthetic drags. Most
 * tests go through Owner, which stores each reported list and hands it back, as the component
 * keeps no files itself. Where the moment of the owner's answer matters, a test rerenders with its
 * own list instead. What was reported is read from one shared mock, cleared after each test.
 */
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FormField } from '../field/form-field';
import { FileUpload, type FileUploadProps } from './file-upload';

const onChange = vi.fn();
/**
 * One string for each change, with the names joined by commas. An empty list becomes an empty
 * string.
 */
const reported = () =>
  onChange.mock.calls.map(([{ detail }]) => detail.value.map(({ name }: File) => name).join());
// The mock outlives a test, so its calls must go. Restoring also takes the spies off URL.
afterEach(() => {
  onChange.mockClear();
  vi.restoreAllMocks();
});

const named = (name: string, type = 'text/plain') => new File(['content'], name, { type });
/**
 * A locator looks the element up at each use, so it still works after a drag has replaced the
 * input for a while.
 */
const input = page.getByLabelText('Attachments');
const removeButton = (index: number) => page.getByRole('button', { name: `Remove ${index}` });

/**
 * The index is put in as it comes, counted from 0: "Remove 0" belongs to the first file.
 */
const texts: FileUploadProps['i18nStrings'] = {
  uploadButtonText: () => 'Choose',
  dropzoneText: () => 'Drop here',
  removeFileAriaLabel: (index) => `Remove ${index}`,
};

/**
 * The given value is just the start. The stored files and the handler come after the other props,
 * so that no test can cut the loop between them.
 */
function Owner({ value = [], ...props }: Partial<FileUploadProps>) {
  const [files, setFiles] = useState(value);
  return (
    <FormField label="Attachments">
      <FileUpload
        i18nStrings={texts}
        {...props}
        value={files}
        onChange={(event) => {
          onChange(event);
          setFiles(event.detail.value);
        }}
      />
    </FormField>
  );
}

/**
 * Text and files give the transfer different content types, which is how a page can tell the drags
 * apart. The event has to bubble to reach listeners further up than its target.
 */
function drag(type: string, target: Element, content: File[] | string) {
  const dataTransfer = new DataTransfer();
  if (typeof content === 'string') dataTransfer.setData('text/plain', content);
  else for (const file of content) dataTransfer.items.add(file);
  target.dispatchEvent(new DragEvent(type, { bubbles: true, cancelable: true, dataTransfer }));
}

// Choosing a, a and b reports three changes either way. A single upload holds the latest file,
// while a multiple one grows and keeps the duplicate.
test.each([
  ['replaces the one', false, ['a', 'a', 'b']],
  ['joins the others', true, ['a', 'a,a', 'a,a,b']],
])('a chosen file %s, also when it is the same again', async (_, multiple, changes) => {
  await render(<Owner multiple={multiple} />);
  for (const name of ['a', 'a', 'b']) await input.upload(named(name));
  expect(reported()).toEqual(changes);
});

// The change is still reported, but with the files that were there: an empty choice must not empty
// a single upload.
test('a chooser that was left without a file changes nothing', async () => {
  await render(<Owner value={[named('a')]} />);
  input.element().dispatchEvent(new Event('change', { bubbles: true }));
  expect(reported()).toEqual(['a']);
});

// Removing b from a, b, c puts c at place 1, where the focus stays. Without c, place 1 is gone and
// the focus falls back to a at place 0. Without a, the input is all that is left.
test('after a removal the focus goes to the next file, then to the one before, then to the choice', async () => {
  await render(<Owner multiple value={['a', 'b', 'c'].map((name) => named(name))} />);
  await removeButton(1).click();
  await expect.element(removeButton(1)).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(removeButton(0)).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(input).toHaveFocus();
  expect(reported()).toEqual(['a,c', 'a', '']);
});

// No owner answers here: the list shrinks when the test rerenders, some time after the click. The
// focus has to wait for that. Without a form field, the input goes by its button text.
test('the focus outlasts the last file also when its owner removes it late', async () => {
  const files = ['a', 'b'].map((name) => named(name));
  const show = (value: File[]) => <FileUpload multiple value={value} i18nStrings={texts} />;
  const { rerender } = await render(show(files));
  await removeButton(1).click();
  await rerender(show(files.slice(0, 1)));
  await expect.element(removeButton(0)).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await rerender(show([]));
  await expect.element(page.getByLabelText('Choose')).toHaveFocus();
});

// The click on the body takes the focus out of the list. Emptying the list after that must not
// pull it to the input, although a removal had asked for focus earlier.
test('whoever has left the files keeps that place when their owner removes them all', async () => {
  const show = (value: File[]) => <FileUpload multiple value={value} i18nStrings={texts} />;
  const { rerender } = await render(show(['a', 'b'].map((name) => named(name))));
  await removeButton(0).click();
  await rerender(show([named('b')]));
  await expect.element(removeButton(0)).toHaveFocus();
  await userEvent.click(document.body);
  await rerender(show([]));
  await expect.element(removeButton(0)).not.toBeInTheDocument();
  expect(document.activeElement).toBe(document.body);
});

test('files can be dropped, and text that is dragged is left alone', async () => {
  await render(<Owner />);
  const zone = page.getByText('Drop here');
  drag('dragover', document.body, 'a text');
  expect(zone.elements()).toHaveLength(0);

  drag('dragover', document.body, [named('a')]);
  await expect.element(zone).toBeVisible();
  // Two files are dropped on an upload for one, so the first is kept and b is ignored.
  drag('drop', zone.element(), [named('a'), named('b')]);
  expect(reported()).toEqual(['a']);
  await expect.element(input).toBeInTheDocument();
});

// The upload takes one file, so b is never drawn. Choosing c.svg replaces a.svg and must release
// its address, and unmounting releases the last one.
test('no thumbnail keeps its file in memory once it has gone', async () => {
  const create = vi.spyOn(URL, 'createObjectURL');
  const revoke = vi.spyOn(URL, 'revokeObjectURL');
  const { unmount } = await render(
    <Owner showFileThumbnail value={[named('a.svg', 'image/svg+xml'), named('b')]} />,
  );
  await input.upload(named('c.svg', 'image/svg+xml'));
  await unmount();
  const created = create.mock.results.map(({ value }) => value);
  expect(created.length).toBeGreaterThanOrEqual(2);
  // Equal lists mean that every address was revoked once, in the order of creation.
  expect(revoke.mock.calls.flat()).toEqual(created);
});

// An error silences the warning but not the constraint, which is read after it. An error of a
// single file marks the input invalid without adding to its description.
test.each<[string, Partial<FileUploadProps>, string, boolean]>([
  [
    'an error',
    { errorText: 'Wrong.', warningText: 'Old.', constraintText: 'One file' },
    'Wrong. One file',
    true,
  ],
  ['a warning', { warningText: 'Old.' }, 'Old.', false],
  ['a file with an error', { fileErrors: ['Too large'] }, '', true],
])('%s describes the choice', async (_, props, description, isInvalid) => {
  await render(<Owner {...props} value={[named('a')]} />);
  await expect.element(input).toHaveAccessibleDescription(description);
  // Comparing with 'true' lets a missing attribute count the same as 'false'.
  expect(input.element().getAttribute('aria-invalid') === 'true').toBe(isInvalid);
});
