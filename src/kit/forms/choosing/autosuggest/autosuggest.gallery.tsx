/*
 * Shows the field in the states a user can meet, from empty to failed. The entries share one set
 * of props and name just what differs, such as a text, a status or a long list.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { machinesByHall, makeMotors } from '#gallery/sample-options';
import { showWithText } from '#gallery/show-with-text';
import { Autosuggest, type AutosuggestProps } from './autosuggest';

const show = showWithText<AutosuggestProps>(
  Autosuggest,
  {
    value: '',
    options: machinesByHall,
    ariaLabel: 'Machine',
    placeholder: 'Find a machine',
    clearAriaLabel: 'Clear',
    enteredTextLabel: (text) => `Use "${text}"`,
  },
  220,
);

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Autosuggest',
  states: {
    Empty: show(),
    'In use': show({ value: 'pump' }),
    Invalid: show({ value: 'pump', invalid: true }),
    Warning: show({ value: 'pump', warning: true }),
    'Read-only': show({ value: 'pump', readOnly: true }),
    Disabled: show({ value: 'pump', disabled: true }),
    '10,000 options': show({ options: makeMotors(10_000), virtualScroll: true }),
    'No options': show({ options: [], empty: 'No machines yet' }),
    Loading: show({ options: [], statusType: 'loading', loadingText: 'Loading machines' }),
    Failed: show({
      statusType: 'error',
      errorText: 'Could not load more.',
      recoveryText: 'Retry',
      // Does nothing, but has to be there: the field treats a retry as possible only when it has a
      // callback for loading.
      onLoadItems: () => {},
    }),
  },
};

export default entry;
