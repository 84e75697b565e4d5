import { element } from './element';

/** The phone's own dialogs, above everything on the page. */
export function createDialogs(root: ShadowRoot) {
  return {
    confirm(message: string, title: string, buttonLabels: string[]): Promise<number> {
      const buttons = buttonLabels.map((label, index) =>
        element('button', { textContent: label, onclick: () => dialog.close(String(index + 1)) }),
      );
      const dialog = element('dialog', {}, [
        element('h2', { textContent: title }),
        element('p', { textContent: message }),
        ...buttons,
      ]);
      root.append(dialog);
      dialog.showModal();
      return new Promise((resolve) => {
        dialog.onclose = () => {
          dialog.remove();
          resolve(Number(dialog.returnValue));
        };
      });
    },
    /** Presses a button of the dialog on top, counted from 1; 0 closes it without a choice. */
    answer: (button: number) => [...root.querySelectorAll('dialog')].at(-1)?.close(String(button)),
  };
}
