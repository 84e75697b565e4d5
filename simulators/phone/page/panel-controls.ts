/*
 * Small builders for the panel's forms, which turn plain records and labels into elements.
 */
import { element } from './element';

export function section(...children: Node[]) {
  // Without this, Enter in a text field would submit the form and load the page anew.
  return element('form', { onsubmit: (event) => event.preventDefault() }, children);
}

export function labelled(label: string, control: HTMLElement) {
  return element('label', {}, [label, control]);
}

export function textField(label: string, placeholder: string) {
  const input = element('input', { placeholder });
  return { input, field: labelled(label, input) };
}

export function select(options: Record<string, string>) {
  return element(
    'select',
    {},
    Object.entries(options).map(([key, textContent]) => element('option', { value: key, textContent })),
  );
}

/**
 * The keys are the captions, so they must differ within a group. Actions run without the click
 * event.
 */
export function buttons(actions: Record<string, () => void>) {
  return element(
    'div',
    { className: 'buttons' },
    Object.entries(actions).map(([textContent, run]) =>
      element('button', { type: 'button', textContent, onclick: () => run() }),
    ),
  );
}
