/*
 * Offers the menu of a position, where each entry pairs a label with the dialog it opens and the
 * records that dialog needs.
 */
import { useTranslation } from 'react-i18next';
import { isHealthyOrUnknown } from '#src/model/asset-urgency';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { DialogActionsMenu, dialogAction } from '#src/widgets/buttons/dialog-actions-menu';
import { editClassDefinition } from '../position-dialogs/edit-class-definition';

export function PositionActions({ position, asset }: { position: PositionRecord; asset?: AssetRecord }) {
  const { t } = useTranslation();
  // An entry of its own for positions in trouble; only the label differs, since both open the
  // dialog that `editClassDefinition` picks for the position.
  const classValue = isHealthyOrUnknown(position.State) ? 'edit_iso_class' : 'edit_iso_class_unhealthy';
  return (
    <DialogActionsMenu
      id={position.Id}
      ariaLabel={t('mobile_options.position')}
      actions={[
        dialogAction('edit', modalDefinitions.editPosition, { position }),
        dialogAction(classValue, editClassDefinition(position), { position }),
        dialogAction('delete', modalDefinitions.deletePosition, { asset, position }),
      ]}
    />
  );
}
