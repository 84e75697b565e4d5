import { createHash } from 'node:crypto';
import { relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

/**
 * Names the class of a style sheet's local key: `kelvraui_<key>_<suffix>` in the component kit, because the
 * brand's global rules find kit elements by these fragments, and `vantorix_<key>_<suffix>` elsewhere.
 * A query behind the path is hashed too, so one sheet imported as `button.module.css?second` gives a second,
 * separately named instance of its rules.
 *
 * @param {string} key
 * @param {string} path
 */
export function generateStyleName(key, path) {
  const place = relative(root, path).split(sep).join('/');
  const prefix = place.startsWith('src/kit/') ? 'kelvraui' : 'vantorix';
  const suffix = createHash('sha256').update(place).digest('hex').slice(0, 6);
  return `${prefix}_${key}_${suffix}`;
}
