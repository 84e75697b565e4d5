/*
 * Asks whether a gateway should be deleted and sends the request once the user confirms. The
 * request is built from the gateway on each render and handed to a shared hook, which returns the
 * confirm handler and the loading flag for the dialog. The device decides on the texts, the layout
 * and whether the button starts out disabled.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import type { GatewayRecord } from '#src/model/records';
import { deleteGatewayRequest } from '#src/service/requests/gateways';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { ConfirmationWordField } from '#src/widgets/fields/confirmation-word-field';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';
import { gatewayName } from './gateway-name';

/** At a desk the user types a word first; with gloves on, the question is enough. */
export function DeleteGatewayModal({
  gateway,
  onDismiss,
}: {
  gateway?: GatewayRecord;
  onDismiss: () => void;
}) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isMobile = useIsMobile();
  // Stays false on mobile, where the word field isn't rendered; the button therefore checks
  // isMobile as well.
  const [isWordTyped, setWordTyped] = useState(false);
  const name = gateway && gatewayName(gateway);
  // Hooks have to run in the same order on every render, so this one is called even without a
  // gateway, with an undefined request. The early return can only come after it.
  const { loading, onConfirm } = useConfirmRequest({
    request: gateway && deleteGatewayRequest({ PhysicalId: gateway.PhysicalId }),
    successPhrase: 'gateway.removed',
    successArgs: { name },
    onDismiss,
  });
  if (!gateway) return null;

  // Shared by both layouts: on mobile it is the whole body, at a desk it stands between the
  // warning and the word field.
  const question = (
    <div>
      <TranslatedText
        i18nKey={isMobile ? 'gateway.delete_modal.body_mobile' : 'gateway.delete_modal.body'}
        values={{ name }}
        components={{ b: <b /> }}
      />
    </div>
  );
  return (
    <AppModal
      header={t(isMobile ? 'gateway.delete_modal.header_mobile' : 'gateway.delete_modal.header')}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmLoading={loading}
      confirmDisabled={!isMobile && !isWordTyped}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      {isMobile ? (
        question
      ) : (
        <SpaceBetween size="m">
          <Alert type="warning">
            {t('gateway.delete_modal.warning', { product: t(brandConfig.brandNameTrl) })}
          </Alert>
          {question}
          <ConfirmationWordField
            word={t('gateway.delete_modal.placeholder')}
            comparison="exactCase"
            ariaLabel={t('common.delete_label')}
            data-cy="gateway-delete-confirmation-input"
            onMatchChange={setWordTyped}
          />
        </SpaceBetween>
      )}
    </AppModal>
  );
}
