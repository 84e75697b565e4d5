import { useState } from 'react';
import type { AssetRecord, PositionRecord } from '../../../model/records';
import { modalDefinitions } from '../../../routing/modal-definitions';
import { DialogDropdown } from '../../../widgets/buttons/dialog-dropdown';
import { useModalMenuItem } from '../../../widgets/dialogs/use-modal-menu-item';
import { editClassDefinition } from '../../positions/position-dialogs/edit-class-definition';

interface PositionActionsDropdownProps {
  asset?: AssetRecord;
  position?: PositionRecord;
  disabled?: boolean;
}

export function PositionActionsDropdown({ asset, position, disabled }: PositionActionsDropdownProps) {
  const edit = useModalMenuItem(modalDefinitions.editPosition, { position });
  const editClass = useModalMenuItem(editClassDefinition(position), { position });
  const remove = useModalMenuItem(modalDefinitions.deletePosition, { asset, position });
  // Over a table, a dialog that a reload has left in the address must not spring at whichever row is selected next.
  const [heedsAddress, setHeedsAddress] = useState(position !== undefined);
  return (
    <>
      <DialogDropdown
        entries={[edit, editClass, remove]}
        disabled={disabled}
        data-cy="position-actions"
        onChoose={() => setHeedsAddress(true)}
      />
      {heedsAddress && (edit.modal || editClass.modal || remove.modal)}
    </>
  );
}
