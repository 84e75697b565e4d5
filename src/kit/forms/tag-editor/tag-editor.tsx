/*
 * Lets the user edit a list of tags that the owner keeps. A change goes out as a whole new list
 * with its validity, and the rows follow when the owner passes that list back; the editor itself
 * remembers which keys have been touched. Rows are validated on each render, and columns and row
 * texts are memoized so that they outlast a change of tags. A new field or button may exist only
 * after the owner's answer, so moves of the focus wait for a render in which the target is there.
 */
import { type Ref, useImperativeHandle, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import type { InternalRootProps, RootProps } from '#src/kit/core/registration/root-props';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalStatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import { keepEqual } from '#src/shared/keep-equal';
import { useEventCallback } from '#src/shared/use-event-callback';
import { type AttributeEditorRef, InternalAttributeEditor } from '../attribute-editor/attribute-editor';
import { FormFieldError } from '../field/form-field-hints';
import { type TagFieldRefs, type TagRow, useTagFields } from './use-tag-fields';
import { type TagEditorTexts, useTagTexts } from './use-tag-texts';
import { type Tag, type TagErrors, validateTags } from './validate-tags';

export interface TagEditorProps extends RootProps {
  /** Leads to the first field with an error. */
  ref?: Ref<{ focus(): void }>;
  /** The owner keeps them. */
  tags?: readonly Tag[];
  /** How many there may be, without those that are marked for removal. */
  tagLimit?: number;
  /** A regular expression for keys and values. */
  allowedCharacterPattern?: string;
  loading?: boolean;
  /** Suggests keys for what has been typed. */
  keysRequest?: (text: string) => Promise<readonly string[]>;
  valuesRequest?: (key: string, text: string) => Promise<readonly string[]>;
  i18nStrings?: TagEditorTexts;
  /**
   * valid can be true while a key that nobody has touched is empty.
   */
  onChange?: ComponentEventHandler<{ tags: readonly Tag[]; valid: boolean }>;
}

/** Edits the keys and values that are stored with a thing. */
export function TagEditor({ tagLimit = 50, ...props }: TagEditorProps) {
  const { allowedCharacterPattern } = props;
  const registration = useComponentRegistration('TagEditor', {
    props: { tagLimit, allowedCharacterPattern },
  });
  return <InternalTagEditor tagLimit={tagLimit} {...props} {...registration} />;
}
setDisplayName(TagEditor, 'TagEditor');

function InternalTagEditor({
  ref,
  tags = [],
  tagLimit = 50,
  allowedCharacterPattern,
  loading = false,
  keysRequest,
  valuesRequest,
  i18nStrings,
  onChange,
  ...props
}: TagEditorProps & InternalRootProps) {
  const texts = useTagTexts(i18nStrings);
  // Kept by place, so it must lose the same places as the tags when a row goes. It may be shorter
  // than the list; a missing place counts as untouched.
  const [touchedKeys, setTouchedKeys] = useState<readonly boolean[]>([]);
  const pattern = allowedCharacterPattern ? new RegExp(allowedCharacterPattern) : undefined;
  const rows = useTagRows(tags, validateTags(tags, touchedKeys, pattern));

  const editor = useRef<AttributeEditorRef>(null);
  const fields: TagFieldRefs = useRef(new Map());
  const focusAfterRender = useFocusAfterRender();
  useImperativeHandle(ref, () => ({
    focus() {
      // Without an error the index is -1, and 'value -1' names no field, so the focus stays where
      // it is.
      const index = rows.findIndex(({ errors }) => hasError(errors));
      fields.current.get(`${rows[index]?.errors.key ? 'key' : 'value'} ${index}`)?.focus();
    },
  }));

  // touchedKeys still has the old places in this render, so the new ones are passed in for the
  // check.
  function change(changed: readonly Tag[], touched = touchedKeys) {
    setTouchedKeys(touched);
    emitEvent(onChange, { tags: changed, valid: !validateTags(changed, touched, pattern).some(hasError) });
  }
  const replace = (index: number, part: Partial<Tag>) =>
    tags.map((tag, place) => (place === index ? { ...tag, ...part } : tag));
  const touch = (index: number) => tags.map((_, place) => place === index || (touchedKeys[place] ?? false));

  function addTag() {
    change([...tags, { key: '', value: '', existing: false }]);
    // tags is still the old list here, so its length is the place of the new row: 'key 2' after
    // two tags.
    focusAfterRender(() => fields.current.get(`key ${tags.length}`)?.focus());
  }
  function removeTag(index: number) {
    if (tags[index]?.existing) {
      change(replace(index, { markedForRemoval: true }));
      return focusAfterRender(() => fields.current.get(`undo ${index}`)?.focus());
    }
    const isOther = (_: unknown, place: number) => place !== index;
    change(tags.filter(isOther), touchedKeys.filter(isOther));
    focusAfterRender(() => {
      // tags is the list before the removal. If b goes from a, b, c, then c moves to place 1 and
      // its key takes the focus; if c goes, b at place 1 does; if nothing is left, the add button.
      const former = tags[index - 1];
      if (index + 1 < tags.length) fields.current.get(`key ${index}`)?.focus();
      else if (former) fields.current.get(`${getEditableField(former)} ${index - 1}`)?.focus();
      else editor.current?.focusAddButton();
    });
  }

  // The columns are memoized on these callbacks, so they need to stay the same functions across
  // renders; plain arrow functions would build the columns anew each time.
  const definition = useTagFields({
    texts,
    fields,
    requestKeys: useEventCallback((text) => keysRequest?.(text)),
    requestValues: useEventCallback((key, text) => valuesRequest?.(key, text)),
    changeTag: useEventCallback((index, part) =>
      change(replace(index, part), part.key === undefined ? touchedKeys : touch(index)),
    ),
    leaveKey: useEventCallback((index) => change([...tags], touch(index))),
    restoreTag: useEventCallback((index) => {
      change(replace(index, { markedForRemoval: false }));
      focusAfterRender(() => editor.current?.focusRemoveButton(index));
    }),
  });
  const rowTexts = useMemo(
    () => ({
      errorIconAriaLabel: texts.errorIconAriaLabel,
      itemRemovedAriaLive: texts.itemRemovedAriaLive,
      removeButtonAriaLabel: ({ tag }: TagRow) => texts.removeButtonAriaLabel?.(tag),
    }),
    [texts],
  );

  // This return has to stay below the hooks, which must run in the same order on each render.
  if (loading) {
    return (
      <div ref={props.__internalRootRef}>
        <InternalStatusIndicator type="loading">
          <LiveAnnouncer visible>{texts.loading}</LiveAnnouncer>
        </InternalStatusIndicator>
      </div>
    );
  }
  // With a limit of 2, three tags give -1 and an error; if one of them is marked for removal, the
  // result is 0 and a plain note. Both block adding.
  const available = tagLimit - tags.filter(({ markedForRemoval }) => !markedForRemoval).length;
  return (
    <InternalAttributeEditor
      {...props}
      ref={editor}
      items={rows}
      definition={definition}
      isItemRemovable={({ tag }) => !tag.markedForRemoval}
      empty={texts.emptyTags}
      addButtonText={texts.addButton}
      disableAddButton={available <= 0}
      removeButtonText={texts.removeButton}
      i18nStrings={rowTexts}
      onAddButtonClick={addTag}
      onRemoveButtonClick={({ detail }) => removeTag(detail.itemIndex)}
      additionalInfo={
        available < 0 ? (
          <FormFieldError errorIconAriaLabel={texts.errorIconAriaLabel}>
            {texts.tagLimitExceeded?.(tagLimit)}
          </FormFieldError>
        ) : available === 0 ? (
          texts.tagLimitReached?.(tagLimit)
        ) : (
          texts.tagLimit?.(available, tagLimit)
        )
      }
    />
  );
}

const hasError = ({ key, value }: TagErrors) => Boolean(key || value);

/**
 * A stored tag has a read-only key, so its value comes first, or the undo link once it is marked.
 */
function getEditableField({ existing, markedForRemoval }: Tag) {
  if (!existing) return 'key';
  return markedForRemoval ? 'undo' : 'value';
}

/** Keeps the row of a tag that hasn't changed the same object, which is then not drawn anew. */
function useTagRows(tags: readonly Tag[], errors: readonly TagErrors[]): readonly TagRow[] {
  const rows = useRef<readonly TagRow[]>([]);
  const fresh = tags.map((tag, index) => ({ tag, errors: errors[index] ?? {} }));
  rows.current = keepEqual(rows.current, fresh);
  return rows.current;
}

/** For a target that appears only when the owner has answered a change, unless the user has gone on by then. */
function useFocusAfterRender() {
  const pending = useRef<{ moveFocus: () => void; from: Element | null }>(undefined);
  // Read before the answer is drawn, which takes the button away that has the focus.
  const focused = pending.current && document.activeElement;
  // Has no dependencies and so runs after each render, because the target may come later than with
  // the next one.
  useLayoutEffect(() => {
    if (!pending.current) return;
    const { moveFocus, from } = pending.current;
    // Browsers fall back to the body when the focused element is removed, so the body doesn't mean
    // that the user has gone on.
    const hasGoneOn = focused !== from && focused !== document.body;
    const { activeElement } = document;
    if (!hasGoneOn) moveFocus();
    // If the focus didn't move, the target isn't there yet, and the request stays for the next
    // render.
    if (hasGoneOn || document.activeElement !== activeElement) pending.current = undefined;
  });
  return (moveFocus: () => void) => {
    pending.current = { moveFocus, from: document.activeElement };
  };
}
