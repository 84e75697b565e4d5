/*
 * Renames a gateway from nothing but the text in the address. The outer component splits that text
 * into identifier, name and location, and the form below it keeps what the user types and sends
 * the update request. Saving an untouched form just dismisses the dialog.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { toSitePath } from '#src/model/identifiers';
import { decodeSegment } from '#src/routing/path-segments';
import { updateGatewayRequest } from '#src/service/requests/gateways';
import { isValidName60 } from '#src/shared/names-and-ids';
import type { HashModalProps } from '#src/widgets/dialogs/dialog-offers';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { DisplayNameField } from '#src/widgets/fields/display-name-field';

/** The address carries all that the dialog needs, so that it opens before any list knows a new gateway. */
export function EditGatewayModal({ params = '', onDismiss }: HashModalProps) {
  // The first and last parts may hold no comma, while the greedy middle may: "QG2,a,b,hall" gives
  // "QG2", "a,b" and "hall". The s flag lets the name span line breaks. Without a match all parts
  // are undefined, and nothing is shown.
  const [, PhysicalId, name, locationId] = /^([^,]+),(.+),([^,]+)$/s.exec(params) ?? [];
  if (!PhysicalId || !name || !locationId) return null;
  const gateway = { PhysicalId, SitePath: toSitePath(locationId), DisplayName: decodeSegment(name) };
  // The key makes a new form for each new address, so text typed for one gateway can't end up on
  // another.
  return <NameForm key={params} gateway={gateway} onDismiss={onDismiss} />;
}

interface NameFormProps {
  gateway: { PhysicalId: string; SitePath: string; DisplayName: string };
  onDismiss: () => void;
}

function NameForm({ gateway, onDismiss }: NameFormProps) {
  const { t } = useTranslation();
  // Undefined means untouched, which differs from an emptied field: '' stays '' below instead of
  // falling back to the old name, and so disables saving.
  const [typed, setTyped] = useState<string>();
  const name = typed ?? gateway.DisplayName;
  const isWriteDisabled = useWriteDisabled('GATEWAY');
  const { loading, onConfirm } = useConfirmRequest({
    request: updateGatewayRequest({ Gateway: { ...gateway, DisplayName: name } }),
    successPhrase: 'gateway.editSuccess',
    successArgs: { name },
    onError: (error) => console.error('editGateway failed', error),
    onDismiss,
  });
  return (
    <ResponsiveModal
      header={t('gateway.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmLoading={loading}
      confirmDisabled={isWriteDisabled || !name || !isValidName60(name)}
      // The address may hold an old name: left alone, it would undo a colleague's.
      onConfirm={typed === undefined ? onDismiss : onConfirm}
      onDismiss={onDismiss}
    >
      <DisplayNameField
        label={t('gateway.placeholder_label')}
        description={t('gateway.edit_description')}
        placeholder={t('gateway.edit_placeholder_name')}
        value={name}
        disabled={loading}
        onChange={setTyped}
      />
    </ResponsiveModal>
  );
}
