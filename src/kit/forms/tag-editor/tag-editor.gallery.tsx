/*
 * Shows the tag editor in two widths, with requests that answer from a fixed map after a pause. A
 * component made by show keeps the tags in its state and gives them back after a change, so the
 * entries can be edited.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { tagTexts } from './fixture-tag-texts';
import { TagEditor, type TagEditorProps } from './tag-editor';
import type { Tag } from './validate-tags';

/**
 * The supplier key has no values, which shows a field whose request finds nothing.
 */
const valuesByKey = new Map([
  ['hall', ['North hall', 'South hall', 'Boiler house']],
  ['cost centre', ['4711', '4712']],
  ['supplier', []],
]);
const stored: Tag = { key: 'hall', value: 'North hall', existing: true };
const fresh: Tag = { key: 'cost centre', value: '', existing: false };

/**
 * Half a second is long enough to see the loading text.
 */
const pause = () => new Promise((resolve) => setTimeout(resolve, 500));

const show = (props: TagEditorProps) => () => {
  // props.tags is only the start: tags and onChange are set after the props, so the state wins.
  const [tags, setTags] = useState(props.tags);
  return (
    <TagEditor
      i18nStrings={tagTexts}
      keysRequest={async () => {
        await pause();
        return [...valuesByKey.keys()];
      }}
      valuesRequest={async (key) => {
        await pause();
        return valuesByKey.get(key) ?? [];
      }}
      {...props}
      tags={tags}
      onChange={({ detail }) => setTags(detail.tags)}
    />
  );
};

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Tag editor',
  states: {
    ...showInRoom(760, {
      'With tags': show({ tags: [stored, fresh] }),
      'Removed and wrong': show({
        tags: [
          { ...stored, markedForRemoval: true },
          { ...fresh, key: 'kelvra:owner', value: '5 %' },
          fresh,
          fresh,
        ],
      }),
      'Limit reached': show({ tags: [stored, fresh], tagLimit: 2 }),
      'Limit exceeded': show({ tags: [stored, fresh, { ...fresh, key: 'supplier' }], tagLimit: 2 }),
      Empty: show({ tags: [] }),
      Loading: show({ loading: true }),
    }),
    ...showInRoom(420, { Narrow: show({ tags: [stored, fresh] }) }),
  },
};

export default entry;
