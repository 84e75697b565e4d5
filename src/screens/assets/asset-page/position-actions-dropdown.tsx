/*
 * Joins the menu of a position's actions with the dialog that the chosen entry opens.
 */
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { DialogDropdown } from '#src/widgets/buttons/dialog-dropdown';
import { useModalMenuItem } from '#src/widgets/dialogs/use-modal-menu-item';
import { editClassDefinition } from '../../positions/position-dialogs/edit-class-definition';

interface PositionActionsDropdownProps {
  asset?: AssetRecord;
  position?: PositionRecord;
  /** Above the table on the asset's page, a dialog's address has to name the position. */
  isOverTable?: boolean;
}

export function PositionActionsDropdown({ asset, position, isOverTable }: PositionActionsDropdownProps) {
  // Elsewhere than over a table no id goes into the address.
  const subjectId = isOverTable ? position?.Id : undefined;
  // The three hooks run even without a position, since hooks may not be conditional; the menu is
  // then disabled and no modal is drawn.
  const edit = useModalMenuItem(modalDefinitions.editPosition, { position }, subjectId);
  // The dialog's definition depends on the position, so it can change while the menu is mounted.
  const editClass = useModalMenuItem(editClassDefinition(position), { position }, subjectId);
  const remove = useModalMenuItem(modalDefinitions.deletePosition, { asset, position }, subjectId);
  return (
    <>
      <DialogDropdown entries={[edit, editClass, remove]} disabled={!position} data-cy="position-actions" />
      {position && (edit.modal || editClass.modal || remove.modal)}
    </>
  );
}
