/*
 * Shows the prompt field in the gallery in its various states. They share a question and a send
 * button, and a state names only what differs.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showWithText } from '#gallery/show-with-text';
import { PromptInput } from './prompt-input';

const showPrompt = showWithText(
  PromptInput,
  {
    value: 'Which pumps run hot?',
    ariaLabel: 'Question',
    actionButtonAriaLabel: 'Ask',
    actionButtonIconName: 'send',
  },
  260,
);

/**
 * The long question has four lines against the default limit of three, so that state shows a field
 * that has stopped growing.
 */
const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Prompt input',
  states: {
    'In use': showPrompt(),
    Empty: showPrompt({ value: '', placeholder: 'Ask about your machines', disableActionButton: true }),
    'Longer than its frame': showPrompt({
      value: 'Which pumps run hot?\nSince when?\nAnd what was done\nabout it in the meantime?',
    }),
    Invalid: showPrompt({ invalid: true }),
    Warning: showPrompt({ warning: true }),
    'Read-only': showPrompt({ readOnly: true }),
    Disabled: showPrompt({ disabled: true }),
  },
};

export default entry;
