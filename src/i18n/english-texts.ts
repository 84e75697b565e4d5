import defaultHelpLinks from '#src/brand/help-links/default.json';
import { defaultLanguage } from '#src/shared/locales';
import english from './bundles/en-US.json';
import { expandPlurals, type Texts } from './expand-plurals';
import extraTexts from './extra-texts/en-US.json';

const sources: Texts[] = [english.translation, defaultHelpLinks.translation, extraTexts.translation];

/** All English texts as the library wants them. A build works this out once, instead of every start. */
export default expandPlurals(sources.reduce(merge), defaultLanguage);

/** Joins two trees of texts. Where both have a text, the first one's stays. */
function merge(texts: Texts, more: Texts): Texts {
  const merged = { ...more, ...texts };
  for (const [name, branch] of Object.entries(more)) {
    const known = texts[name];
    if (typeof known === 'object' && typeof branch === 'object') merged[name] = merge(known, branch);
  }
  return merged;
}
