import {
  type CodeEditorAnnotation,
  type CodeEditorInstance,
  type CodeEditorModule,
  type EditorPosition,
  supportsEditorKeyboardAccessibility,
} from './editor-module';

export interface EditorListeners {
  onCursorMove(position: EditorPosition): void;
  onAnnotationsChange(annotations: CodeEditorAnnotation[]): void;
  /** Told of the gravest annotation of the row that was chosen in the gutter, if it has one. */
  onGutterSelect(annotation: CodeEditorAnnotation | undefined): void;
  /** The user wants to leave the text by keyboard. */
  onExit(): void;
}

/** Makes a new editor behave as a control among others. What is heard of it ends with the editor. */
export function setupCodeEditorInstance(
  module: CodeEditorModule,
  editor: CodeEditorInstance,
  listeners: EditorListeners,
) {
  const { commands, session } = editor;
  const { textarea } = editor.renderer;

  module.config.loadModule('ace/ext/language_tools', (extension) => {
    if (!extension) return;
    editor.setOptions({ displayIndentGuides: false, enableSnippets: true, enableBasicAutocompletion: true });
  });
  editor.setAutoScrollEditorIntoView(true);
  commands.removeCommand('showSettingsMenu');
  if (!supportsEditorKeyboardAccessibility(module)) {
    commands.addCommand({ name: 'exitCodeEditor', bindKey: 'Esc', exec: listeners.onExit });
  }

  // The tab key writes into the text, so the text is entered on purpose and not on the way through the page.
  textarea.tabIndex = -1;
  editor.on('focus', () => {
    textarea.tabIndex = 0;
  });
  editor.on('blur', () => {
    textarea.tabIndex = -1;
  });

  highlightWholeLines(module, editor);
  const reportCursor = () => listeners.onCursorMove(editor.getCursorPosition());
  function reportAnnotations() {
    const annotations = session.getAnnotations();
    const shown = annotations.filter(({ type }) => type !== 'info');
    // Setting them leads here again.
    if (shown.length < annotations.length) session.setAnnotations(shown);
    else listeners.onAnnotationsChange(shown);
  }
  session.selection.on('changeCursor', reportCursor);
  session.on('changeAnnotation', reportAnnotations);
  // What is shown may still be that of an editor before this one.
  reportCursor();
  reportAnnotations();

  function selectRow(row: number) {
    const annotations = session.getAnnotations().filter((annotation) => annotation.row === row);
    const gravest =
      annotations.find(({ type }) => type === 'error') ?? annotations.find(({ type }) => type === 'warning');
    listeners.onGutterSelect(gravest);
    editor.gotoLine(row + 1, gravest?.column ?? 0, false);
  }
  // The gutter selects no text, and the pane of annotations does more than a tooltip.
  editor.on('guttermousedown', (event) => {
    event.stop();
    // A little later the press would focus the text, and take the focus from the pane that a quick tap has opened.
    event.domEvent.stopImmediatePropagation();
  });
  editor.on('showGutterTooltip', (tooltip) => tooltip.hide());
  editor.on('gutterclick', (event) => {
    editor.focus();
    selectRow(event.getDocumentPosition().row);
  });
  editor.on('gutterkeydown', (event) => {
    if (event.isInAnnotationLane() && ['space', 'return'].includes(event.getKey())) selectRow(event.getRow());
  });
}

/** By itself the editor marks only the part of a wrapped line that the cursor is in. */
function highlightWholeLines({ Range }: CodeEditorModule, editor: CodeEditorInstance) {
  const { session } = editor;
  let marker: { id: number; range: InstanceType<CodeEditorModule['Range']> } | undefined;

  function getActiveRow(): number | undefined {
    if (!editor.getHighlightActiveLine()) return undefined;
    if (editor.getSelectionStyle() === 'line' && session.selection.isMultiLine()) return undefined;
    // A single line that can't grow looks like a plain field.
    const isField = Boolean(editor.getOption('maxLines')) && !(Number(editor.getOption('minLines')) > 1);
    return isField && session.getLength() === 1 ? undefined : editor.getCursorPosition().row;
  }

  editor.setHighlightActiveLine(false);
  editor.$updateHighlightActiveLine = () => {
    const row = getActiveRow();
    if (row === undefined) {
      if (marker) session.removeMarker(marker.id);
      marker = undefined;
    } else if (marker) {
      marker.range.start.row = row;
      marker.range.end.row = row;
      editor.renderer.updateBackMarkers();
    } else {
      const range = new Range(row, 0, row, Number.POSITIVE_INFINITY);
      marker = { id: session.addMarker(range, 'ace_active-line', 'fullLine'), range };
    }
  };
  editor.setHighlightActiveLine(true);
}
