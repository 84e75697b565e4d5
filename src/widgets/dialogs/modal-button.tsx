/*
 * Draws a button labelled with the translated text of a dialog's definition, and opens that dialog
 * on a click. The dialog itself is rendered next to the button unless the caller does that
 * elsewhere.
 */
import { useTranslation } from 'react-i18next';
import type { ModalDefinition } from '#src/routing/modal-definitions';
import { AppButton, type AppButtonProps } from '../buttons/app-button';
import { useHashModal } from './use-hash-modal';

interface ModalButtonProps<Props extends object> {
  modalDefinition: ModalDefinition<Props>;
  modalProps: NoInfer<Props>;
  /**
   * Spread first, so an `onClick` or `data-cy` in here gives way to the button's own.
   */
  buttonProps?: AppButtonProps;
  /** The dialog is rendered elsewhere on the page. */
  noModal?: boolean;
  'data-cy'?: string;
}

export function ModalButton<Props extends object>({
  modalDefinition,
  modalProps,
  buttonProps,
  noModal = false,
  'data-cy': dataCy,
}: ModalButtonProps<Props>) {
  const { t } = useTranslation();
  const { showModal, modal } = useHashModal({ modalDefinition, props: modalProps });
  return (
    <>
      <AppButton {...buttonProps} data-cy={dataCy} onClick={showModal}>
        {t(modalDefinition.text)}
      </AppButton>
      {!noModal && modal}
    </>
  );
}
