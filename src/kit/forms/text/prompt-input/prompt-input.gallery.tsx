import { useState } from 'react';
import type { GalleryEntry } from '../../../../../gallery/gallery-entry';
import { PromptInput, type PromptInputProps } from './prompt-input';

function showPrompt(props: PromptInputProps) {
  return () => {
    const [value, setValue] = useState(props.value ?? 'Which pumps run hot?');
    return (
      <div style={{ inlineSize: 260 }}>
        <PromptInput
          ariaLabel="Question"
          actionButtonAriaLabel="Ask"
          actionButtonIconName="send"
          {...props}
          value={value}
          onChange={({ detail }) => setValue(detail.value)}
        />
      </div>
    );
  };
}

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'PromptInput',
  states: {
    'In use': showPrompt({}),
    Empty: showPrompt({ value: '', placeholder: 'Ask about your machines', disableActionButton: true }),
    'Longer than its frame': showPrompt({
      value: 'Which pumps run hot?\nSince when?\nAnd what was done\nabout it in the meantime?',
    }),
    Invalid: showPrompt({ invalid: true }),
    'Read-only': showPrompt({ readOnly: true }),
    Disabled: showPrompt({ disabled: true }),
  },
};

export default entry;
