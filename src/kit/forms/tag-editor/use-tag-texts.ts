/*
 * Combines the owner's texts with those of the kit's provider. The plain strings are looked up by
 * a list of names, and four texts that take values come with functions that format a provider's
 * message; the rest come from the owner alone. The result is memoized, as the columns of the
 * editor are built anew when it changes.
 */
import { useMemo } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { Tag } from './validate-tags';

/**
 * A name here is the key both in the owner's texts and, after 'i18nStrings.', in the provider's.
 * The error names are also what a row's errors hold, so renaming one breaks that lookup.
 */
const PLAIN_TEXTS = [
  'keyHeader',
  'valueHeader',
  'optional',
  'keyPlaceholder',
  'valuePlaceholder',
  'keySuggestion',
  'valueSuggestion',
  'tooManyKeysSuggestion',
  'tooManyValuesSuggestion',
  'keysSuggestionLoading',
  'valuesSuggestionLoading',
  'keysSuggestionError',
  'valuesSuggestionError',
  'undoPrompt',
  'undoButton',
  'addButton',
  'emptyTags',
  'loading',
  'emptyKeyError',
  'kelvraPrefixError',
  'invalidKeyError',
  'maxKeyCharLengthError',
  'duplicateKeyError',
  'invalidValueError',
  'maxValueCharLengthError',
] as const;

export interface TagEditorTexts extends Partial<Record<(typeof PLAIN_TEXTS)[number], string>> {
  /** Words the suggestion to take the text as it was typed. */
  enteredKeyLabel?: (text: string) => string;
  enteredValueLabel?: (text: string) => string;
  clearAriaLabel?: string;
  removeButton?: string;
  removeButtonAriaLabel?: (tag: Tag) => string;
  errorIconAriaLabel?: string;
  itemRemovedAriaLive?: string;
  tagLimit?: (availableTags: number, tagLimit: number) => string;
  tagLimitReached?: (tagLimit: number) => string;
  tagLimitExceeded?: (tagLimit: number) => string;
}

/** The owner's texts, and those of the kit's provider where there is one. */
export function useTagTexts(given: TagEditorTexts | undefined): TagEditorTexts {
  const i18n = useKitI18n('tag-editor');
  // The owner's texts are spread first, so that the looked-up ones replace them. The message for
  // tagLimit can tell an unused limit apart: 50 available of 50 gives 'true', 49 gives 'false'.
  return useMemo(
    () => ({
      ...given,
      ...Object.fromEntries(PLAIN_TEXTS.map((name) => [name, i18n(`i18nStrings.${name}`, given?.[name])])),
      removeButtonAriaLabel: i18n<TagEditorTexts['removeButtonAriaLabel']>(
        'i18nStrings.removeButtonAriaLabel',
        given?.removeButtonAriaLabel,
        (format) => (tag) => format({ tag__key: tag.key }),
      ),
      tagLimit: i18n<TagEditorTexts['tagLimit']>(
        'i18nStrings.tagLimit',
        given?.tagLimit,
        (format) => (availableTags, tagLimit) =>
          format({ tagLimitAvailable: String(availableTags === tagLimit), availableTags, tagLimit }),
      ),
      tagLimitReached: i18n<TagEditorTexts['tagLimitReached']>(
        'i18nStrings.tagLimitReached',
        given?.tagLimitReached,
        (format) => (tagLimit) => format({ tagLimit }),
      ),
      tagLimitExceeded: i18n<TagEditorTexts['tagLimitExceeded']>(
        'i18nStrings.tagLimitExceeded',
        given?.tagLimitExceeded,
        (format) => (tagLimit) => format({ tagLimit }),
      ),
    }),
    [i18n, given],
  );
}
