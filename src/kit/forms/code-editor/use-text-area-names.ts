import { useEffect } from 'react';
import type { FormFieldControl } from '#src/kit/core/contexts/form-field';
import type { CodeEditorInstance } from './editor-module';

const LABEL_OPTION = 'textInputAriaLabel';

/** Gives the editor's own text area the names that its owner and the form field around it have for it. */
export function useTextAreaNames(
  editor: CodeEditorInstance | undefined,
  ariaLabel: string | undefined,
  { controlId, ariaLabelledby, ariaDescribedby }: FormFieldControl,
) {
  useEffect(() => {
    if (!editor) return;
    const { textarea } = editor.renderer;
    const setAttribute = (name: string, value: string | undefined) =>
      value ? textarea.setAttribute(name, value) : textarea.removeAttribute(name);
    setAttribute('id', controlId);
    setAttribute('aria-labelledby', ariaLabelledby);
    setAttribute('aria-describedby', ariaDescribedby);
    // Editors that tell the cursor's line by the label write that attribute themselves.
    if (typeof editor.getOption(LABEL_OPTION) === 'string') editor.setOption(LABEL_OPTION, ariaLabel ?? '');
    else setAttribute('aria-label', ariaLabel);
  }, [editor, ariaLabel, controlId, ariaLabelledby, ariaDescribedby]);
}
