/*
 * Draws the button that closes the navigation. While the tour is pending, a click opens a
 * confirmation dialog instead: confirming ends the tour and closes, dismissing changes neither.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useTourPending } from '#src/screens/guidance/use-tour-pending';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { HeaderButton } from '#src/widgets/header/header-button';

/** Asks first while the tour needs the navigation's entries. */
export function CloseNavigationButton({ close }: { close: () => void }) {
  const { t } = useTranslation();
  const { isTourPending, endTour } = useTourPending();
  const [isAsking, setAsking] = useState(false);
  const goOn = () => setAsking(false);
  // The same condition as for drawing the dialog, so that going back is tied to it only while it
  // can be seen, even if the tour ends while isAsking is still true.
  useCloseOnBack(goOn, isTourPending && isAsking);

  function confirm() {
    // Closing alone would not do: on a desktop a pending tour keeps navigationOpen true, whatever
    // has been saved.
    endTour();
    close();
  }

  return (
    <>
      <HeaderButton
        variant="icon"
        iconName="close"
        ariaLabel={t('common.close_menu')}
        data-cy="close-menu"
        onClick={isTourPending ? () => setAsking(true) : close}
      />
      {isTourPending && isAsking && (
        <AppModal
          header={t('gettingstarted_desktop.close_navigation_warning_header')}
          cancelText={t('common.cancel')}
          confirmText={t('gettingstarted_desktop.close_navigation_warning_confirm')}
          onConfirm={confirm}
          onDismiss={goOn}
        >
          {t('gettingstarted_desktop.close_navigation_warning_content')}
        </AppModal>
      )}
    </>
  );
}
