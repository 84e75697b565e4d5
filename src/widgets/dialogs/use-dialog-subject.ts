import { useState } from 'react';

/**
 * The record that a dialog is about. While the dialog is open it keeps the record that a poll has taken off its list:
 * what was typed there would go with it, without a word.
 */
export function useDialogSubject<Item>(listed: Item | undefined, isOpen: boolean): Item | undefined {
  const [held, setHeld] = useState(listed);
  const subject = listed ?? (isOpen ? held : undefined);
  if (subject !== held) setHeld(subject);
  return subject;
}
