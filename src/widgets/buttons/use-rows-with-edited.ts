import { useLocation } from '#src/routing/use-location';
import { useDialogSubject } from '../dialogs/use-dialog-subject';
import { actionMenuHash, readActionMenuItem } from './action-menu-hash';

/**
 * The rows of a phone's list, together with the one whose form is open. That row holds the form, and stays until it is
 * closed when a colleague deletes the record: what was typed would go along, without a word.
 */
export function useRowsWithEdited<Item extends { Id: string }>(rows: Item[], optionValue: string): Item[] {
  const { hash } = useLocation();
  const id = readActionMenuItem(hash);
  const isEditing = id !== undefined && hash === actionMenuHash(optionValue, id);
  const edited = useDialogSubject(
    rows.find((row) => row.Id === id),
    isEditing,
  );
  return edited && !rows.some(({ Id }) => Id === edited.Id) ? [...rows, edited] : rows;
}
