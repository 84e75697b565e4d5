/*
 * Describes the key column and the value column for the attribute editor. Both draw a text field
 * with suggestions, enter it in the shared map of focus targets by kind and place, and hand what
 * happens to callbacks that take the row's place; the one thing kept here is the last answer for
 * keys. Tags and errors reach the columns as arguments when a row is drawn, so the columns need no
 * rebuilding when those change.
 */
import { type RefObject, useMemo, useRef } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { InternalLink } from '#src/kit/display/text/link/link';
import type { AttributeDefinition } from '../attribute-editor/attribute-editor-row';
import type { SelectOption } from '../choosing/options/option-model';
import { TagAutosuggest } from './tag-autosuggest';
import type { TagEditorTexts } from './use-tag-texts';
import type { Tag, TagErrors } from './validate-tags';

/** An item of the attribute editor: the same object as long as neither the tag nor its errors change. */
export interface TagRow {
  tag: Tag;
  /**
   * An error is the name of a text, such as emptyKeyError, which the columns look up in the texts.
   */
  errors: TagErrors;
}

/** What can take the focus in the rows, by kind and place. */
export type TagFieldRefs = RefObject<Map<`${'key' | 'value' | 'undo'} ${number}`, Focusable | null>>;

interface TagFieldsOptions {
  texts: TagEditorTexts;
  fields: TagFieldRefs;
  requestKeys: (text: string) => Promise<readonly string[]> | undefined;
  requestValues: (key: string, text: string) => Promise<readonly string[]> | undefined;
  changeTag: (index: number, part: Partial<Tag>) => void;
  /**
   * Called on blur, also when nothing was typed.
   */
  leaveKey: (index: number) => void;
  restoreTag: (index: number) => void;
}

/** The two columns of the editor. They stay the same while the tags change. */
export function useTagFields({
  texts,
  fields,
  requestKeys,
  requestValues,
  changeTag,
  leaveKey,
  restoreTag,
}: TagFieldsOptions): ReadonlyArray<AttributeDefinition<TagRow>> {
  // One answer for the key fields of the whole editor: a field that asks with an empty text shows
  // it while its own request runs. Value fields don't share, as their suggestions depend on the
  // key.
  const keyOptions = useRef<readonly SelectOption[]>([]);

  return useMemo(() => {
    const keyField: AttributeDefinition<TagRow> = {
      label: texts.keyHeader,
      errorText: ({ errors }) => errors.key && texts[errors.key],
      control: ({ tag }, index) => (
        <TagAutosuggest
          ref={(field) => void fields.current.set(`key ${index}`, field)}
          value={tag.key}
          readOnly={tag.existing}
          sharedOptions={keyOptions}
          request={requestKeys}
          placeholder={texts.keyPlaceholder}
          suggestionText={texts.keySuggestion}
          tooManySuggestionText={texts.tooManyKeysSuggestion}
          loadingText={texts.keysSuggestionLoading}
          errorText={texts.keysSuggestionError}
          enteredTextLabel={texts.enteredKeyLabel}
          clearAriaLabel={texts.clearAriaLabel}
          onChange={({ detail }) => changeTag(index, { key: detail.value })}
          onBlur={() => leaveKey(index)}
        />
      ),
    };
    // The row's key is passed as filteringKey, so after a change from hall to line the same text
    // is asked for again, and the suggestions for hall are cleared meanwhile.
    const valueField: AttributeDefinition<TagRow> = {
      label: (
        <>
          {texts.valueHeader} - <i>{texts.optional}</i>
        </>
      ),
      errorText: ({ errors }) => errors.value && texts[errors.value],
      // A marked tag has an undo link instead of the field, so 'undo 1' is filled where 'value 1'
      // was; React sets the ref of the one that goes to null.
      control: ({ tag }, index) =>
        tag.markedForRemoval ? (
          <div role="alert">
            {texts.undoPrompt}{' '}
            <InternalLink
              ref={(link) => void fields.current.set(`undo ${index}`, link)}
              variant="recovery"
              onFollow={() => restoreTag(index)}
            >
              {texts.undoButton}
            </InternalLink>
          </div>
        ) : (
          <TagAutosuggest
            ref={(field) => void fields.current.set(`value ${index}`, field)}
            value={tag.value}
            initialOptions={tag.valueSuggestionOptions}
            filteringKey={tag.key}
            request={(text) => requestValues(tag.key, text)}
            placeholder={texts.valuePlaceholder}
            suggestionText={texts.valueSuggestion}
            tooManySuggestionText={texts.tooManyValuesSuggestion}
            loadingText={texts.valuesSuggestionLoading}
            errorText={texts.valuesSuggestionError}
            enteredTextLabel={texts.enteredValueLabel}
            clearAriaLabel={texts.clearAriaLabel}
            onChange={({ detail }) => changeTag(index, { value: detail.value })}
          />
        ),
    };
    return [keyField, valueField];
  }, [texts, fields, requestKeys, requestValues, changeTag, leaveKey, restoreTag]);
}
