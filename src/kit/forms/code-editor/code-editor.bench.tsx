/*
 * Measures how long the code editor takes to show a long YAML text and to take in two kinds of
 * typing, each against a limit in milliseconds.
 */
import ace from 'ace-builds';
import 'ace-builds/src-noconflict/ext-language_tools';
import 'ace-builds/src-noconflict/mode-yaml';
import 'ace-builds/src-noconflict/theme-dawn';
import { useState } from 'react';
import { type Figure, measureChange, mountMeasured } from '#src/shared/benchmark';
import { CodeEditor } from './code-editor';

const text = Array.from({ length: 20_000 }, (_, index) => `- { second: ${index}, velocity: 4.5 }`).join('\n');

/** In milliseconds: the time between two pictures of the screen. */
const FRAME = 16;

/**
 * Feeds each change back as the new value, so the time for typing includes the owner's rendering.
 */
function Owner() {
  const [value, setValue] = useState(text);
  return (
    <CodeEditor
      editorModule={ace}
      language="yaml"
      value={value}
      onChange={({ detail }) => setValue(detail.value)}
    />
  );
}

export default function measureLongText(): Figure[] {
  const { container, time, unmount } = mountMeasured(<Owner />);
  // Ace returns the editor that already lives in this element instead of making a second one.
  const editor = ace.edit(container.querySelector<HTMLElement>('.ace_editor'));
  // Puts the cursor in the middle, so that half of the lines lie below the edit.
  editor.gotoLine(10_000, 0, false);
  const figures = [
    { name: '20,000 lines: show', value: time, limit: 100 },
    { name: '20,000 lines: type a letter', value: measureChange(() => editor.insert('a')), limit: FRAME },
    { name: '20,000 lines: begin a new one', value: measureChange(() => editor.insert('\n')), limit: FRAME },
  ];
  unmount();
  return figures;
}
