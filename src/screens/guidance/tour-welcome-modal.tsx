/*
 * Asks whether the user wants the desktop's tour. The steps are built while the dialog is open,
 * and confirming hands them to `onStart`, upon which `DesktopTutorial` shows the tour in place of
 * this dialog. Cancelling or going back calls `onDismiss`, which there ends the tour for good.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import type { Tutorial } from '#src/widgets/kit-facade';
import styles from './guidance.module.css';
import { type IsOffered, useTutorial } from './use-tutorial';

interface TourWelcomeModalProps {
  isOffered: IsOffered;
  onStart: (tutorial: Tutorial) => void;
  onDismiss: () => void;
}

export function TourWelcomeModal({ isOffered, onStart, onDismiss }: TourWelcomeModalProps) {
  const { t } = useTranslation();
  const { brandLoginNameTrl, desktopOnboardingImg } = useAppContext().brandConfig;
  // The caller keeps the object that is confirmed, with its texts already translated. A later
  // change of the language or of the menu's entries doesn't reach a tour that has begun.
  const tutorial = useTutorial(isOffered);
  useAllowInAppUpdate(false);
  useCloseOnBack(onDismiss, true);
  return (
    <AppModal
      data-cy="getting-started-desktop-modal"
      header={t('gettingstarted_desktop.modal_title', { product: t(brandLoginNameTrl) })}
      cancelText={t('gettingstarted_desktop.modal_cancel')}
      confirmText={t('gettingstarted_desktop.modal_confirm')}
      onConfirm={() => onStart(tutorial)}
      onDismiss={onDismiss}
    >
      <div className={styles.welcome}>
        <img src={desktopOnboardingImg} alt={t('gettingstarted_desktop.modal_image_alt')} />
        <p>{t('gettingstarted_desktop.modal_description')}</p>
      </div>
    </AppModal>
  );
}
