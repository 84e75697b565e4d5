/**
 * What the kit asks of the editor that its caller has loaded. It is called as it is, without an adapter, so these
 * are that editor's own names.
 */
export interface CodeEditorModule {
  version?: string;
  config: {
    /** Calls back without a module when that couldn't be loaded. */
    loadModule(name: string, onLoad: (extension: unknown) => void): void;
  };
  Range: new (startRow: number, startColumn: number, endRow: number, endColumn: number) => EditorRange;
  edit(element: HTMLElement, options: object): CodeEditorInstance;
}

export interface CodeEditorInstance {
  session: EditorSession;
  commands: {
    addCommand(command: { name: string; bindKey: string; exec: () => void }): void;
    removeCommand(name: string): void;
  };
  renderer: { textarea: HTMLTextAreaElement; updateBackMarkers(): void };
  on(name: 'focus' | 'blur' | 'change', listener: () => void): void;
  on(name: 'guttermousedown' | 'gutterclick', listener: (event: GutterPointerEvent) => void): void;
  on(name: 'gutterkeydown', listener: (event: GutterKeyEvent) => void): void;
  on(name: 'showGutterTooltip', listener: (tooltip: { hide(): void }) => void): void;
  getOption(name: string): unknown;
  setOption(name: string, value: unknown): void;
  setOptions(options: object): void;
  getValue(): string;
  getCursorPosition(): EditorPosition;
  getSelectionStyle(): string;
  /** Its lines begin at 1, unlike all others. */
  gotoLine(line: number, column: number, isAnimated: boolean): void;
  setTheme(theme: string): void;
  setAutoScrollEditorIntoView(isOn: boolean): void;
  getHighlightActiveLine(): boolean;
  setHighlightActiveLine(isOn: boolean): void;
  $updateHighlightActiveLine?(): void;
  resize(): void;
  focus(): void;
  destroy(): void;
}

interface EditorSession {
  selection: {
    on(name: 'changeCursor', listener: () => void): void;
    isMultiLine(): boolean;
    toJSON(): unknown;
    fromJSON(selection: unknown): void;
  };
  on(name: 'changeAnnotation', listener: () => void): void;
  getAnnotations(): CodeEditorAnnotation[];
  setAnnotations(annotations: CodeEditorAnnotation[]): void;
  clearAnnotations(): void;
  getLength(): number;
  /** Moves the cursor to the start, and forgets what could be undone. */
  setValue(value: string): void;
  addMarker(range: EditorRange, className: string, type: 'fullLine'): number;
  removeMarker(id: number): void;
  setMode(mode: string): void;
  setUseWrapMode(isOn: boolean): void;
}

/** Both begin at 0. */
export interface EditorPosition {
  row: number;
  column: number;
}

interface EditorRange {
  start: EditorPosition;
  end: EditorPosition;
}

interface GutterPointerEvent {
  domEvent: Event;
  getDocumentPosition(): EditorPosition;
  stop(): void;
}

interface GutterKeyEvent {
  getKey(): string;
  getRow(): number;
  isInAnnotationLane(): boolean;
}

/** What the editor has found at a place in the text. */
export interface CodeEditorAnnotation extends Partial<EditorPosition> {
  text: string;
  type: string;
}

/** Whether the editor has a keyboard mode of its own, which came with 1.23. */
export function supportsEditorKeyboardAccessibility({ version = '' }: Pick<CodeEditorModule, 'version'>) {
  const [major = Number.NaN, minor = Number.NaN, patch = Number.NaN] = version
    .split('.')
    .map((part) => Number.parseInt(part, 10));
  if ([major, minor, patch].some(Number.isNaN)) return false;
  return major > 1 || (major === 1 && minor >= 23);
}
