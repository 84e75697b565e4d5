/** A tree of texts: a text's key is its path, joined with points. */
export interface Texts {
  [name: string]: string | Texts;
}

/**
 * Our bundles hold two wordings: `key`, and `key_plural` beside it where a number decides. The library looks
 * for one text per plural category of the language (`key_one`, `key_many`...), so those are added here.
 * A language with a single category words every number like the base text.
 */
export function expandPlurals(texts: Texts, language: string): Texts {
  const categories = new Intl.PluralRules(language).resolvedOptions().pluralCategories;
  const expand = (branch: Texts): Texts => {
    const result: Texts = {};
    for (const [name, value] of Object.entries(branch)) {
      result[name] = typeof value === 'string' ? value : expand(value);
      const base = branch[name.replace(/_plural$/, '')];
      if (!name.endsWith('_plural') || typeof base !== 'string') continue;
      for (const category of categories) {
        const isBase = category === 'one' || categories.length === 1;
        result[name.replace(/plural$/, category)] = isBase ? base : value;
      }
    }
    return result;
  };
  return expand(texts);
}
