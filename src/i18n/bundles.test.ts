/*
 * Holds the translations against English, and the program's sources against the English keys.
 * Bundles are loaded as objects and sources as plain strings, once for all tests. The bundles are
 * flattened to pairs of key and text, so that two languages compare as lists; the last two tests
 * search the source strings with regular expressions instead.
 */
import { expect, test } from 'vitest';
import english from './bundles/en-US.json';
import type { Texts } from './expand-plurals';

const bundles = import.meta.glob<{ translation: Texts }>(['./bundles/*.json', './extra-texts/*.json'], {
  eager: true,
  import: 'default',
});
const sources = import.meta.glob<string>(['../**/*.{ts,tsx}', '!../**/*.test.*'], {
  eager: true,
  query: '?raw',
  import: 'default',
});

/** Every text of a language by its key. */
function textsOf(language: string): [key: string, text: string][] {
  const flatten = (texts: Texts, path: string): [string, string][] =>
    Object.entries(texts).flatMap(([name, value]) =>
      typeof value === 'string' ? [[path + name, value]] : flatten(value, `${path}${name}.`),
    );
  return ['bundles', 'extra-texts'].flatMap((folder) =>
    flatten(bundles[`./${folder}/${language}.json`]?.translation ?? {}, ''),
  );
}

/** What a translation must keep: the placeholders that callers fill and the tags that they draw. */
const fixedPieces = (text: string) => [...new Set(text.match(/{{\w+}}|<[^<>]*>/g))].sort().join(' ');

/**
 * The lists are compared in order, so a translation must also keep its keys in the sequence of
 * English.
 */
const outline = (texts: [string, string][]) => texts.map(([key, text]) => `${key}: ${fixedPieces(text)}`);

const languages = new Set(Object.keys(bundles).map((file) => file.replace(/.*\/(.*)\.json/, '$1')));

test.each([...languages])(
  '%s has the keys, placeholders and tags of English, and closes its tags',
  (language) => {
    const texts = textsOf(language);
    expect(outline(texts)).toEqual(outline(textsOf('en-US')));
    // Closed pairs and self-closing tags are cut out, and any angle bracket left over gets the
    // text reported. One pass removes only the inner of two nested pairs, so nesting is reported
    // too.
    const unclosed = texts.filter(([, text]) =>
      /[<>]/.test(text.replace(/<(\w+)>[^<>]*<\/\1>|<\w+\/>/g, '')),
    );
    expect(unclosed).toEqual([]);
  },
);

test.each([...languages])('%s asks to type the very word that the field then wants', (language) => {
  const texts = new Map(textsOf(language));
  const requests = [
    ['gateway.delete_modal.placeholder', 'gateway.delete_modal.body'],
    ['gateway.delete_modal.placeholder', 'common.delete_label'],
    ['site.delete.placeholder.name', 'site.delete.label.name'],
    ['projects.remove_project.placeholder', 'projects.remove_project.project_remove_confirm'],
  ];
  for (const [word = '', request = ''] of requests) expect(texts.get(request)).toContain(texts.get(word));
});

test('both wordings of a number-dependent text have the same placeholders', () => {
  const texts = new Map(textsOf('en-US'));
  const differing = [...texts].filter(([key, plural]) => {
    // A key without the ending finds its own text here and so never differs.
    const base = texts.get(key.replace(/_plural$/, ''));
    return base !== undefined && fixedPieces(base) !== fixedPieces(plural);
  });
  expect(differing).toEqual([]);
});

test('every text that the program asks for exists', () => {
  const known = new Set(textsOf('en-US').map(([key]) => key));
  // The beginning that several keys share may be named, but not looked up.
  const isGroup = (key: string) => [...known].some((other) => other.startsWith(`${key}.`));
  // An empty name would let the pattern below begin with a point, and imports such as "./set-up"
  // would pass for keys.
  const families = Object.keys(english.translation).filter(Boolean).join('|');
  const quotedKey = new RegExp(`(\\bt\\(|i18nKey=)?['"]((?:${families})(?:\\.[\\w/-]+)+)['"]`, 'g');
  // Directly after "t(" or "i18nKey=" a key must have a text. Quoted elsewhere, "asset.states"
  // passes as well, because "asset.states.alarm" begins with it.
  const missing = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(quotedKey)]
      .filter(([, lookUp, key = '']) => !known.has(key) && (lookUp || !isGroup(key)))
      .map(([text]) => `${file}: ${text}`),
  );
  expect(missing).toEqual([]);
});

test('every key is written out, so that a search finds where a text is shown', () => {
  const composed = Object.entries(sources).filter(([, source]) =>
    /\bt\(\s*`|i18nKey=\{`|useTranslation\([^)]*\bkeyPrefix/.test(source),
  );
  expect(composed.map(([file]) => file)).toEqual([]);
});
