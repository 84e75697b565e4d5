/*
 * Renders translated texts in a real browser, to see which element shows which words and which
 * language the page declares. The last test changes the shared table of bundle addresses, and that
 * has to happen before the language concerned is first loaded, since loaded texts aren't fetched
 * again.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { bundleFiles } from './bundle-files';
import { switchLanguage } from './set-up';
import { TranslatedText } from './translated-text';

test('shows each tagged span in the element given for its tag', async () => {
  const { container } = await render(
    <TranslatedText
      i18nKey="asset.move.description"
      components={{ b: <strong>ignored</strong> }}
      values={{ assetName: '<b>Fan</b> & belt' }}
    />,
  );
  const name = container.querySelector('strong');
  // The tags inside the asset's name must come out as plain characters, not as a second bold
  // element.
  expect(name?.textContent).toBe('<b>Fan</b> & belt');
  expect(container.textContent).toBe(`Do you want to move ${name?.textContent} to a new location?`);
});

test('a self-closing tag shows the content of its element', async () => {
  const { container } = await render(
    <TranslatedText
      i18nKey="position.position_note.alarm_text"
      components={{ ExternalLink: <a href="#more">Documentation</a> }}
    />,
  );
  expect(container.querySelector('a')?.textContent).toBe('Documentation');
  expect(container.textContent).toBe(
    'Alarms and warnings based on class thresholds are stopped. Documentation',
  );
});

test('the page names the language that its texts are in', async () => {
  bundleFiles['./bundles/de.json'] = 'data:application/json,{"translation":{}}';
  await switchLanguage('de');
  expect(document.documentElement.lang).toBe('de');
  // With no file to fetch the switch still succeeds, but the language doesn't count as loaded and
  // the page keeps naming English.
  delete bundleFiles['./bundles/ko.json'];
  delete bundleFiles['./extra-texts/ko.json'];
  await switchLanguage('ko');
  expect(document.documentElement.lang).toBe('en-US');
});
