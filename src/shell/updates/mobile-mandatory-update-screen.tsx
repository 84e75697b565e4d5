/*
 * Renders the update request as a native dialog with one button that starts the update and one
 * that closes it. The dialog opens itself as modal when React attaches it. Whether it is shown at
 * all is up to the parent, which has to stop rendering it on onClose; that is called by the close
 * button and also when the browser closes the dialog itself, as on Escape.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { AppButton } from '#src/widgets/buttons/app-button';
import styles from './mobile-mandatory-update-screen.module.css';

interface MobileMandatoryUpdateScreenProps {
  version: string;
  onUpdate: () => void;
  onClose: () => void;
}

/** The browser's own modal dialog, because that lies above every layer of the program. */
export function MobileMandatoryUpdateScreen({
  version,
  onUpdate,
  onClose,
}: MobileMandatoryUpdateScreenProps) {
  const { t } = useTranslation();
  const titleId = useId();
  return (
    <dialog
      ref={open}
      className={styles.screen}
      aria-labelledby={titleId}
      data-cy="mobile-mandatory-update-modal"
      onClose={onClose}
    >
      <div className={styles.content}>
        <h1 id={titleId} className={styles.title}>
          {t('in_app_update.mobile.header', { version })}
        </h1>
        {t('in_app_update.mobile.body')}
        <AppButton variant="primary" data-cy="update-button" onClick={onUpdate}>
          {t('in_app_update.mobile.action_button')}
        </AppButton>
      </div>
      <div className={styles.close}>
        <AppButton
          variant="icon"
          iconName="close"
          ariaLabel={t('common.close')}
          data-cy="close-button"
          onClick={onClose}
        />
      </div>
    </dialog>
  );
}

/**
 * Kept outside the component so that the ref stays the same function: an inline one would be
 * called again after each render. React passes null when the element goes.
 */
function open(dialog: HTMLDialogElement | null) {
  dialog?.showModal();
}
