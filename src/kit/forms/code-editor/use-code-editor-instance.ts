import { type RefObject, useLayoutEffect, useState } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import {
  type CodeEditorInstance,
  type CodeEditorModule,
  supportsEditorKeyboardAccessibility,
} from './editor-module';
import { type EditorListeners, setupCodeEditorInstance } from './setup-code-editor-instance';

interface CodeEditorInstanceSettings extends EditorListeners {
  className: string | undefined;
  value: string;
  wrapLines: boolean;
  theme: string;
}

/** The editor within the container, once it is there. Another module makes another one. */
export function useCodeEditorInstance(
  module: CodeEditorModule,
  container: RefObject<HTMLElement | null>,
  { className = '', value, wrapLines, theme, ...listeners }: CodeEditorInstanceSettings,
): CodeEditorInstance | undefined {
  const [editor, setEditor] = useState<CodeEditorInstance>();

  const create = useEventCallback((element: HTMLElement) => {
    const hasKeyboardMode = supportsEditorKeyboardAccessibility(module);
    const created = module.edit(element, {
      // Before the text: to wrap a long one later takes ten times as long.
      wrap: wrapLines,
      // The text that it begins with isn't a change that the user could take back.
      value,
      theme: toThemeName(theme),
      behavioursEnabled: true,
      ...(hasKeyboardMode && { enableKeyboardAccessibility: true }),
    });
    setupCodeEditorInstance(module, created, listeners);
    return created;
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: another module is what another editor is made for.
  useLayoutEffect(() => {
    // The editor changes the classes and the tab stop of its element, so it gets one that nobody else writes to.
    const element = document.createElement('div');
    element.className = className;
    container.current?.append(element);
    const created = create(element);
    setEditor(created);
    return () => {
      created.destroy();
      element.remove();
    };
  }, [module, container, create]);

  return editor;
}

export function toThemeName(theme: string): string {
  return `ace/theme/${theme}`;
}
