/*
 * Shows the preferences in the gallery: with everything a table can offer, with a choice of
 * visible content, and disabled. `show` turns props and a first record into a component that plays
 * the owner, so that a confirmed change is there when the dialog is opened again.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { FormField } from '#src/kit/forms/field/form-field';
import { Input } from '#src/kit/forms/text/input/input';
import { CollectionPreferences, type CollectionPreferencesProps } from './collection-preferences';
import { fixturePreferences } from './fixture-preferences';
import type { CollectionPreferencesValue } from './preferences-value';

/**
 * Takes out page size and line wrapping, so that the second state goes without them.
 */
const { pageSizePreference, wrapLinesPreference, ...texts } = fixturePreferences;

/**
 * Returns a component instead of an element, since the state needs one to live in. Each call makes
 * its own, so the states don't share preferences.
 */
function show(props: CollectionPreferencesProps<string>, initial: CollectionPreferencesValue<string> = {}) {
  return () => {
    const [preferences, setPreferences] = useState(initial);
    return (
      <CollectionPreferences
        {...props}
        preferences={preferences}
        onConfirm={({ detail }) => setPreferences(detail)}
      />
    );
  };
}

const entry: GalleryEntry = {
  family: 'Collections',
  title: 'Collection preferences',
  states: {
    'All of a table': show(
      {
        ...fixturePreferences,
        // The note is undefined until something is typed; the default gives the input an empty
        // text to start with.
        customPreference: (note = '', setNote) => (
          <FormField label="Note for the night shift">
            <Input value={note} onChange={({ detail }) => setNote(detail.value)} />
          </FormField>
        ),
      },
      { pageSize: 20, wrapLines: true, stickyColumns: { first: 1, last: 0 } },
    ),
    'What is visible': show(
      {
        ...texts,
        contentDisplayPreference: undefined,
        visibleContentPreference: {
          title: 'Select what is shown',
          options: [
            {
              label: 'Machine',
              options: [
                { id: 'name', label: 'Name', editable: false },
                { id: 'hall', label: 'Hall' },
                { id: 'speed', label: 'Speed' },
              ],
            },
            { label: 'Sensor', options: [{ id: 'battery', label: 'Battery' }] },
          ],
        },
      },
      { visibleContent: ['name', 'speed'] },
    ),
    Disabled: show({ title: 'Preferences', disabled: true }),
  },
};

export default entry;
