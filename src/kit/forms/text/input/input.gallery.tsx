/*
 * Shows the text field in the gallery in its various states. They share one set of props, and a
 * state names only what differs from it.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showWithText } from '#gallery/show-with-text';
import { Input } from './input';

const showInput = showWithText(
  Input,
  { value: 'Cooling water pump', ariaLabel: 'Name', clearAriaLabel: 'Clear' },
  220,
);

/**
 * The disabled search keeps the shared text, which shows that a filled search has no clear button
 * while it is disabled.
 */
const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Input',
  states: {
    'In use': showInput(),
    Empty: showInput({ value: '', placeholder: 'Name of the asset' }),
    Invalid: showInput({ invalid: true }),
    Warning: showInput({ warning: true }),
    'Read-only': showInput({ readOnly: true }),
    Disabled: showInput({ disabled: true }),
    Search: showInput({ type: 'search' }),
    'Empty search': showInput({ type: 'search', value: '', placeholder: 'Find assets' }),
    'Disabled search': showInput({ type: 'search', disabled: true }),
    Number: showInput({ type: 'number', value: '12.5' }),
  },
};

export default entry;
