import i18next from 'i18next';
import { initReactI18next } from 'react-i18next';
import frenchHelpLinks from '#src/brand/help-links/fr.json';
import { defaultLanguage, type Language } from '#src/shared/locales';
import { bundleFiles } from './bundle-files';
import englishTexts from './english-texts';
import { expandPlurals, type Texts } from './expand-plurals';

// No language is given here: until the first switch every text answers in the fallback language.
i18next.use(initReactI18next).init({
  resources: { [defaultLanguage]: { translation: englishTexts } },
  fallbackLng: defaultLanguage,
  load: 'currentOnly',
  // React escapes what it shows, and e-mails and files must get names as they are.
  interpolation: { escapeValue: false },
});
i18next.on('languageChanged', (language: Language) => {
  if (typeof document === 'undefined') return;
  // A screen reader pronounces the texts in the language that the page names.
  document.documentElement.lang = loaded.has(language) ? language : defaultLanguage;
});

addTexts('fr', frenchHelpLinks.translation);

function addTexts(language: string, texts: Texts) {
  i18next.addResourceBundle(language, 'translation', expandPlurals(texts, language), true);
}

const loaded = new Set<Language>([defaultLanguage]);
let chosen: Language | undefined;

/** Shows the whole program in another language; rejects, and leaves the current one, when its texts don't arrive. */
export async function switchLanguage(language: Language) {
  chosen = language;
  if (!loaded.has(language)) await loadTexts(language);
  // Texts that arrive late must not undo a later choice.
  if (chosen === language) await i18next.changeLanguage(language);
}

async function loadTexts(language: Language) {
  const files = ['bundles', 'extra-texts'].map((folder) => bundleFiles[`./${folder}/${language}.json`]);
  const bundles = await Promise.all(files.filter((file) => file !== undefined).map(fetchTexts));
  for (const texts of bundles) addTexts(language, texts);
  if (bundles.length > 0) loaded.add(language);
}

/** A download that hangs would leave the user waiting without a word. */
const longestDownload = 20_000;

async function fetchTexts(file: string): Promise<Texts> {
  // `import()` would do, but browsers may remember its failure until the page is reloaded.
  const response = await fetch(file, { signal: AbortSignal.timeout(longestDownload) });
  if (!response.ok) throw new Error(`The texts in ${file} answered with status ${response.status}`);
  const bundle: { translation: Texts } = await response.json();
  return bundle.translation;
}
