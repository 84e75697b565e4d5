/*
 * Shows the selector in the gallery in its typical states, inside a form field and fed by the
 * fixture store. Each state is a small owner that keeps the resource and the error text.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Alert } from '#src/kit/display/messages/alert/alert';
import { FormField } from '#src/kit/forms/field/form-field';
import { CellaroResourceSelector, type CellaroResourceSelectorProps } from './cellaro-resource-selector';
import { cellaroStore, cellaroTexts } from './fixture-store';

const plan = 'cellaro://north-hall/plan.pdf';

/**
 * Returns a component rather than an element, which is why it may use hooks and why each state
 * keeps its own values. The given props override the store, texts and selectable types above them.
 */
const show =
  (uri = '', props: Partial<CellaroResourceSelectorProps> = {}) =>
  () => {
    const [resource, setResource] = useState({ uri });
    const [errorText, setErrorText] = useState<string>();
    return (
      <div style={{ inlineSize: 820, maxInlineSize: '100%' }}>
        <FormField label="Measurements to import" errorText={errorText} stretch>
          <CellaroResourceSelector
            {...cellaroStore}
            i18nStrings={cellaroTexts}
            selectableItemsTypes={['objects', 'versions']}
            {...props}
            resource={resource}
            onChange={({ detail }) => {
              setResource(detail.resource);
              // A change without an error passes undefined and so clears the field's message.
              setErrorText(detail.errorText);
            }}
          />
        </FormField>
      </div>
    );
  };

const entry: GalleryEntry = {
  family: 'Collections',
  title: 'Resource selector',
  states: {
    Empty: show(),
    'With an address': show(plan, { viewHref: '#plan' }),
    'Buckets only': show('cellaro://north-hall', { selectableItemsTypes: ['buckets'] }),
    'Loading versions': show(plan, { fetchVersions: () => new Promise(() => {}) }),
    'With a message': show('', {
      // Rejects anew at each call, so a refresh fails as well. The table's loading code swallows
      // the error, and the alert is what explains it.
      fetchBuckets: () => Promise.reject(new Error('The store does not answer.')),
      alert: <Alert type="error">The store does not answer. Try again in a few minutes.</Alert>,
    }),
  },
};

export default entry;
