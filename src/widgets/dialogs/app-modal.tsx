import { clsx } from 'clsx';
import { type ReactNode, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { Modal, type ModalProps } from '#src/kit/display/panels/modal/modal';
import { ignoreSecondTap } from '#src/platform/ignore-second-tap';
import { AppButton } from '../buttons/app-button';
import { useFocusReturn } from '../use-focus-return';
import styles from './app-modal.module.css';
import { useSteadyLayout } from './use-steady-layout';

/** What both forms of a dialog understand: the window of the desktop and the page of the phone. */
export interface DialogProps {
  header?: ReactNode;
  children?: ReactNode;
  /** Asks the owner to close the dialog. A dismissal of the desktop's window tells the reason. */
  onDismiss?: ComponentEventHandler<{ reason?: string }>;
  /** Takes the place of `onDismiss` for the cancel button. */
  onCancel?: () => void;
  onConfirm?: () => void;
  cancelText?: string;
  confirmText?: string;
  confirmDisabled?: boolean;
  /** Names the confirm button while it is disabled. */
  confirmDisabledReason?: string;
  'data-cy'?: string;
}

export interface AppModalProps extends DialogProps {
  size?: ModalProps['size'];
  visible?: boolean;
  confirmLoading?: boolean;
  noFooter?: boolean;
  /** Takes the place of the standard button. */
  cancelButton?: ReactNode;
  confirmButton?: ReactNode;
  className?: string;
}

/** The desktop's dialog. */
export function AppModal({
  children,
  size = 'medium',
  visible = true,
  noFooter = false,
  ...props
}: AppModalProps) {
  const { t } = useTranslation();
  // The kit knows the opener, but not what to do without it.
  useFocusReturn(visible);
  useSteadyLayout(visible);
  useEffect(() => {
    if (!visible) return;
    ignoreSecondTap();
    return ignoreSecondTap;
  }, [visible]);
  return (
    <Modal
      className={clsx(styles.window, props.className)}
      data-cy={props['data-cy']}
      visible={visible}
      header={props.header}
      footer={!noFooter && <ModalButtons {...props} />}
      size={size}
      closeAriaLabel={t('common.close_modal')}
      onDismiss={props.onDismiss}
    >
      {children}
    </Modal>
  );
}

function ModalButtons({
  onDismiss,
  onCancel,
  onConfirm,
  cancelText,
  confirmText,
  confirmDisabled = false,
  confirmDisabledReason,
  confirmLoading = false,
  cancelButton = cancelText && (
    <AppButton variant="link" data-cy="modal-cancel" onClick={onCancel ?? onDismiss}>
      {cancelText}
    </AppButton>
  ),
  confirmButton = (
    <AppButton
      variant="primary"
      data-cy={confirmLoading ? 'modal-confirm-loading' : 'modal-confirm'}
      disabled={confirmDisabled}
      loading={confirmLoading}
      ariaLabel={confirmDisabled ? confirmDisabledReason : undefined}
      onClick={onConfirm}
    >
      {confirmText}
    </AppButton>
  ),
}: AppModalProps) {
  return (
    <div className={styles.buttons}>
      {cancelButton}
      {confirmButton}
    </div>
  );
}
