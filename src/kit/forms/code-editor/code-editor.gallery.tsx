/*
 * Shows the code editor in the gallery in its various states: in a form field, with mistakes, with
 * a long text, while loading, after a failure and in a narrow room. Most states go through one
 * owner that keeps text, preferences and height, so that the examples react as in a real form. Two
 * further owners play out a change of document and a failed loading.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { Button } from '#src/kit/display/buttons/button/button';
import { FormField } from '../field/form-field';
import { CodeEditor, type CodeEditorProps } from './code-editor';
import { editorModule } from './fixture-editor-module';

const texts: CodeEditorProps['i18nStrings'] = {
  loadingState: 'Loading the code editor',
  errorState: 'The code editor could not be loaded.',
  errorStateRecovery: 'Try again',
  editorGroupAriaLabel: 'Code editor',
  statusBarGroupAriaLabel: 'Status bar',
  // The editor passes both numbers counted from one, ready to be shown.
  cursorPosition: (row, column) => `Ln ${row}, Col ${column}`,
  errorsTab: 'Errors',
  warningsTab: 'Warnings',
  preferencesButtonAriaLabel: 'Preferences',
  paneCloseButtonAriaLabel: 'Close',
  preferencesModalHeader: 'Preferences',
  preferencesModalCancel: 'Cancel',
  preferencesModalConfirm: 'Confirm',
  preferencesModalWrapLines: 'Wrap lines',
  preferencesModalTheme: 'Theme',
  preferencesModalLightThemes: 'Light themes',
  preferencesModalDarkThemes: 'Dark themes',
  preferencesModalThemeFilteringAriaLabel: 'Find themes',
  preferencesModalThemeFilteringClearAriaLabel: 'Clear',
  preferencesModalThemeFilteringPlaceholder: 'Find themes',
};

const thresholds = `{
  "machine": "Cooling water pump 2",
  "thresholds": [
    { "quantity": "velocity", "unit": "mm/s", "warning": 4.5, "alarm": 7.1 },
    { "quantity": "temperature", "unit": "°C", "warning": 70, "alarm": 85 }
  ]
}
`;

/**
 * The last call is never closed, so the JavaScript mode has a syntax error to report in the state
 * with mistakes.
 */
const script = `// Averages the readings of one turn of the shaft.
function average(readings) {
  let total = 0
  for (const reading of readings) total += reading
  return total / readings.lenght
}

average(;
`;

const longList = Array.from(
  { length: 20_000 },
  (_, index) => `- { second: ${index}, velocity: ${(3 + Math.sin(index / 50)).toFixed(2)} }`,
).join('\n');

/**
 * The given value and preferences are only starting points, after which the state here leads. The
 * remaining props are spread last and win even when undefined, which is how a state removes the
 * label or the editor module.
 */
function Editor({ value: initial = thresholds, preferences: preferred, ...props }: CodeEditorProps) {
  const [value, setValue] = useState(initial);
  const [preferences, setPreferences] = useState(preferred);
  const [height, setHeight] = useState(220);
  return (
    <CodeEditor
      editorModule={editorModule}
      language="json"
      ariaLabel="Source text"
      i18nStrings={texts}
      value={value}
      preferences={preferences}
      editorContentHeight={height}
      onChange={({ detail }) => setValue(detail.value)}
      onEditorContentResize={({ detail }) => setHeight(detail.height)}
      onPreferencesChange={({ detail }) => setPreferences(detail)}
      {...props}
    />
  );
}

/** One editor for both, each of which keeps what was written in it. */
function TwoDocuments() {
  // One editor serves both texts, so switching reaches it as nothing but a new value from the
  // owner.
  const [documents, setDocuments] = useState([thresholds, script]);
  const [shown, setShown] = useState(0);
  return (
    <>
      <Button onClick={() => setShown(1 - shown)}>Show the other</Button>
      <CodeEditor
        editorModule={editorModule}
        ariaLabel="Source text"
        i18nStrings={texts}
        value={documents[shown]}
        onChange={({ detail }) => setDocuments(documents.with(shown, detail.value))}
      />
    </>
  );
}

/** Fails at first, as on poor reception. */
function Unreliable() {
  // Goes from failed through loading to loaded. Only the last step hands over the module, and
  // without it or the loading flag the editor shows its error with the button that starts the
  // recovery.
  const [progress, setProgress] = useState<'failed' | 'loading' | 'loaded'>('failed');
  return (
    <Editor
      editorModule={progress === 'loaded' ? editorModule : undefined}
      loading={progress === 'loading'}
      onRecoveryClick={() => {
        setProgress('loading');
        // Stands in for the time that a real download would take.
        setTimeout(() => setProgress('loaded'), 1000);
      }}
    />
  );
}

/**
 * The first room is 760 wide and the second 360. In the field, the editor's own label is unset, so
 * that the label of the field can name it.
 */
const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Code editor',
  states: {
    ...showInRoom(760, {
      'In a field': () => (
        <FormField label="Thresholds" description="They hold for all sensors of the machine." stretch>
          <Editor ariaLabel={undefined} />
        </FormField>
      ),
      'With mistakes': () => <Editor language="javascript" value={script} />,
      'For two documents': TwoDocuments,
      '20,000 lines in a dark theme': () => (
        <Editor language="yaml" value={longList} preferences={{ theme: 'tomorrow_night_bright' }} />
      ),
      Loading: () => <Editor loading />,
      'Not loaded': Unreliable,
    }),
    ...showInRoom(360, { Narrow: () => <Editor language="javascript" value={script} /> }),
  },
};

export default entry;
