/*
 * Checks which error validateTags gives for a tag, mostly without a pattern and with no key
 * touched. The cases cover both sides of the length limits, duplicates, and which error comes
 * first.
 */
import { expect, test } from 'vitest';
import { type Tag, type TagErrors, validateTags } from './validate-tags';

const tag = (key: string, value = '', more: Partial<Tag> = {}): Tag => ({
  key,
  value,
  existing: false,
  ...more,
});
const marked = { existing: true, markedForRemoval: true };

// The keys in the first case would be found on a plain object used as a lookup, and must not pass
// for duplicates. A tag marked for removal makes no duplicate, and its value isn't checked for
// other signs.
test.each<[string, Tag[], Array<TagErrors['key'] | TagErrors['value']>]>([
  ['keys that every object has', [tag('constructor'), tag('__proto__')], [undefined, undefined]],
  ['keys in any script', [tag('温度'), tag('Größe – 2')], [undefined, 'invalidKeyError']],
  [
    'a key given twice',
    [tag('a'), tag('b'), tag('a')],
    ['duplicateKeyError', undefined, 'duplicateKeyError'],
  ],
  ['a key whose other tag goes', [tag('a'), tag('a', '', marked)], [undefined, undefined]],
  ['a reserved prefix above all', [tag(`KELVRA:${'?'.repeat(128)}`)], ['kelvraPrefixError']],
  ['the longest key', [tag('k'.repeat(128)), tag('k'.repeat(129))], [undefined, 'maxKeyCharLengthError']],
  ['the longest value', [tag('a', 'v'.repeat(256))], [undefined]],
  ['a longer value', [tag('a', 'v'.repeat(257))], ['maxValueCharLengthError']],
  ['a value with other signs', [tag('a', '5 %'), tag('b', '5 %', marked)], ['invalidValueError', undefined]],
])('%s', (_, tags, errors) => {
  expect(validateTags(tags, []).map(({ key, value }) => key ?? value)).toEqual(errors);
});

test('an empty key is wrong only once the user has been there, and fits every pattern', () => {
  // A space counts as empty too. Neither key matches the pattern, yet the error is the one for an
  // empty key.
  const errors = validateTags([tag(''), tag(''), tag(' ')], [false, true, true], /^a+$/);
  expect(errors.map(({ key }) => key)).toEqual([undefined, 'emptyKeyError', 'emptyKeyError']);
});
