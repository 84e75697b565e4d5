/** The languages of the program in the order of the language choice, each by its own name. */
export const supportedLanguages = {
  'en-US': 'English (US)',
  es: 'Español',
  fr: 'Français',
  'pt-BR': 'Português (Brasil)',
  de: 'Deutsch',
  it: 'Italiano',
  ja: '日本語',
  ko: '한국어',
} as const;

export type Language = keyof typeof supportedLanguages;

export const defaultLanguage: Language = 'en-US';

/** "en_us" becomes "en-US"; what follows the region is dropped. */
export function normalizeLocale(locale: string): string {
  const [language = '', region] = locale.split(/[-_]/);
  return region === undefined ? language.toLowerCase() : `${language.toLowerCase()}-${region.toUpperCase()}`;
}

/**
 * The program's language for a locale that a device reports or a user has saved. A region's variant leads to
 * its language, but only Brazil's Portuguese is spoken.
 */
export function resolveLocale(locale?: string): Language {
  const normalized = normalizeLocale(locale ?? '');
  const [language = ''] = normalized.split('-');
  return [normalized, language].find(isLanguage) ?? defaultLanguage;
}

function isLanguage(code: string): code is Language {
  return Object.hasOwn(supportedLanguages, code);
}
