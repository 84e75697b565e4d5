/*
 * Checks that a long word without spaces does not make kit components wider than a phone's page.
 * The viewport is set to 320 px for the whole run; each test renders a component with the same
 * word and reads how wide the document has become. A menu and a status indicator have tests of
 * their own, since one must be opened first and the other must also keep its first line in place.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ButtonDropdown } from '#src/kit/display/buttons/button-dropdown/button-dropdown';
import { Alert } from '#src/kit/display/messages/alert/alert';
import { Header } from '#src/kit/display/panels/header/header';
import { Badge } from '#src/kit/display/status/badge/badge';
import { ProgressBar } from '#src/kit/display/status/progress-bar/progress-bar';
import { StatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import { Box } from '#src/kit/display/text/box/box';
import { Link } from '#src/kit/display/text/link/link';
import { AttributeEditor } from '#src/kit/forms/attribute-editor/attribute-editor';
import { FormField } from '#src/kit/forms/field/form-field';
import { FileUpload } from '#src/kit/forms/file-upload/file-upload';
import { ContentLayout } from '#src/kit/layout/content-layout/content-layout';

const word = 'Kesselspeisewasserpumpe_Antriebsseite_2024_Messprotokoll.csv';
/**
 * This includes content that overflows to the side, so one word that does not break raises it
 * above 320.
 */
const pageWidth = () => document.documentElement.scrollWidth;

beforeAll(() => page.viewport(320, 640));
afterAll(() => page.viewport(1280, 800));

// The samples are functions, so each component is created inside its own test.
test.each([
  ['a box', () => <Box>{word}</Box>],
  ['a result', () => <ProgressBar status="error" label={word} resultText={word} resultButtonText="Retry" />],
  ['a header', () => <Header description={word}>{word}</Header>],
  ['a message', () => <Alert header={word}>{word}</Alert>],
  ['a link', () => <Link href="#file">{word}</Link>],
  ['a badge', () => <Badge>{word}</Badge>],
  ['a field', () => <FormField label={word} description={word} errorText={word} />],
  ['the header of a page', () => <ContentLayout header={word}>Pumps</ContentLayout>],
  [
    'the error of a file',
    () => (
      <FileUpload
        value={[new File([], word)]}
        fileErrors={[word]}
        i18nStrings={{
          uploadButtonText: () => 'Choose',
          dropzoneText: () => 'Drop here',
          removeFileAriaLabel: () => 'Remove',
        }}
      />
    ),
  ],
  [
    'the note of an attribute editor',
    () => (
      <AttributeEditor items={[]} definition={[]} empty={word} addButtonText="Add" additionalInfo={word} />
    ),
  ],
])('a long word in %s does not push the page of a phone sideways', async (_, Shown) => {
  await render(<Shown />);
  expect(pageWidth()).toBeLessThanOrEqual(320);
});

test('nor does it in a menu', async () => {
  await render(
    <ButtonDropdown items={[{ text: word, items: [{ id: 'file', text: word }] }]}>Files</ButtonDropdown>,
  );
  await page.getByRole('button').click();
  // The menu is measured as well, because one that scrolls or clips its content would hide an
  // overlong word from the page's width.
  expect(page.getByRole('menu').element().scrollWidth).toBeLessThanOrEqual(320);
  expect(pageWidth()).toBeLessThanOrEqual(320);
});

test('it begins beside the icon of its status', async () => {
  const { container } = await render(
    <StatusIndicator>
      <span>{word}</span>
    </StatusIndicator>,
  );
  // An inline element has one rectangle per line, so the first belongs to the word's first line.
  // With the container's top at 8, that line has to start above 19; a word that moved below the
  // icon as a whole would start lower.
  const [firstLine] = page.getByText(word).element().getClientRects();
  expect(firstLine?.top).toBeLessThan(container.getBoundingClientRect().top + 11);
  expect(pageWidth()).toBeLessThanOrEqual(320);
});
