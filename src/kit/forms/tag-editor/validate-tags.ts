import type { SelectOption } from '../choosing/options/option-model';

export interface Tag {
  key: string;
  value: string;
  /** It is stored already: its key stays, and a removal only marks it. */
  existing: boolean;
  markedForRemoval?: boolean;
  /** Suggested until values have been asked for. */
  valueSuggestionOptions?: readonly SelectOption[];
}

export interface TagErrors {
  key?:
    | 'emptyKeyError'
    | 'kelvraPrefixError'
    | 'invalidKeyError'
    | 'maxKeyCharLengthError'
    | 'duplicateKeyError';
  value?: 'invalidValueError' | 'maxValueCharLengthError';
}

const MAX_KEY_LENGTH = 128;
const MAX_VALUE_LENGTH = 256;
const RESERVED_PREFIX = 'kelvra:';

/** Letters, separators and numbers of all scripts, and a few signs. */
export const DEFAULT_TAG_CHARACTER_PATTERN = /^([\p{L}\p{Z}\p{N}_.:/=+\-@]*)$/u;

/** What is wrong with each tag. A key may stay empty until the user has been in its field. */
export function validateTags(
  tags: readonly Tag[],
  touchedKeys: readonly boolean[],
  pattern = DEFAULT_TAG_CHARACTER_PATTERN,
): TagErrors[] {
  // Keys are the user's, so they count in a map: a plain object has members such as "constructor".
  const counts = new Map<string, number>();
  for (const { key, markedForRemoval } of tags) {
    if (!markedForRemoval) counts.set(key, (counts.get(key) ?? 0) + 1);
  }

  function findKeyError({ key }: Tag, isTouched: boolean): TagErrors['key'] {
    if (isTouched && !key.trim()) return 'emptyKeyError';
    if (!key) return undefined;
    if (key.toLowerCase().startsWith(RESERVED_PREFIX)) return 'kelvraPrefixError';
    if (!pattern.test(key)) return 'invalidKeyError';
    if (key.length > MAX_KEY_LENGTH) return 'maxKeyCharLengthError';
    return (counts.get(key) ?? 0) > 1 ? 'duplicateKeyError' : undefined;
  }
  function findValueError({ value, markedForRemoval }: Tag): TagErrors['value'] {
    if (!value || markedForRemoval) return undefined;
    if (!pattern.test(value)) return 'invalidValueError';
    return value.length > MAX_VALUE_LENGTH ? 'maxValueCharLengthError' : undefined;
  }

  return tags.map((tag, index) => ({
    key: findKeyError(tag, touchedKeys[index] ?? false),
    value: findValueError(tag),
  }));
}
