/*
 * Shows the attribute editor in the gallery with rows, with a first row that must stay, empty, and
 * in a narrow room. One owner serves all of them: it keeps the parts in state, and every event of
 * the inputs and buttons leads to a new list, which the editor then draws. The editor changes
 * nothing itself, so without these handlers typing and removing would have no effect.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { Link } from '#src/kit/display/text/link/link';
import { Input } from '../text/input/input';
import { AttributeEditor, type AttributeEditorProps } from './attribute-editor';

interface Spare {
  part: string;
  amount: string;
}

const bearing = { part: 'Deep groove ball bearing 6208', amount: '2' };
/**
 * The missing amount makes the error text appear from the start.
 */
const belt = { part: 'V-belt', amount: '' };

function SpareParts({ items = [], ...props }: Partial<AttributeEditorProps<Spare>>) {
  // The given items are only the first value; later lists come from the handlers below.
  const [parts, setParts] = useState(items);
  // Puts a changed copy in one place and leaves the other parts the same objects. Neither the list
  // nor the part is changed in place, as React would not see that.
  const change = (index: number, changed: Partial<Spare>) =>
    setParts(parts.map((part, place) => (place === index ? { ...part, ...changed } : part)));
  return (
    <AttributeEditor
      items={parts}
      definition={[
        {
          label: 'Part',
          info: (
            <Link variant="info" href="#/help">
              Info
            </Link>
          ),
          control: ({ part }, index) => (
            <Input value={part} onChange={({ detail }) => change(index, { part: detail.value })} />
          ),
        },
        {
          label: 'Amount',
          control: ({ amount }, index) => (
            <Input value={amount} onChange={({ detail }) => change(index, { amount: detail.value })} />
          ),
          constraintText: 'In stock',
          // An empty amount gives the text and any other gives false, which shows no error.
          errorText: ({ amount }) => amount === '' && 'An amount is missing.',
        },
      ]}
      empty="No spare parts are listed."
      addButtonText="Add part"
      removeButtonText="Remove"
      removeButtonAriaLabel={({ part }) => `Remove ${part}`}
      additionalInfo={`You can list ${10 - parts.length} more parts.`}
      disableAddButton={parts.length >= 10}
      i18nStrings={{ errorIconAriaLabel: 'Error', itemRemovedAriaLive: 'Part removed' }}
      onAddButtonClick={() => setParts([...parts, { part: '', amount: '1' }])}
      onRemoveButtonClick={({ detail }) => setParts(parts.filter((_, place) => place !== detail.itemIndex))}
      {...props}
    />
  );
}

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Attribute editor',
  states: {
    ...showInRoom(760, {
      'With rows': () => <SpareParts items={[bearing, belt]} />,
      'The first stays': () => (
        <SpareParts items={[bearing, belt]} isItemRemovable={({ part }) => part !== bearing.part} />
      ),
      // Without items the list starts empty, so the text for no parts is shown until one is added.
      Empty: () => <SpareParts />,
    }),
    ...showInRoom(420, { Narrow: () => <SpareParts items={[bearing, belt]} /> }),
  },
};

export default entry;
