/*
 * Decides from the stored state whether the guide's dialog is open, and moves that state on. A
 * missing state becomes SHOW once the project is saved, SHOW opens the dialog, and closing it
 * stores DISMISSED. While a step is under way nothing is drawn, but the offers in the success
 * messages and the hint at the asset list depend on this component, so it has to stay mounted.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { useEventCallback } from '#src/shared/use-event-callback';
import { showPhraseAlert } from '#src/store/flash-messages';
import { selectSavedProject } from '#src/store/selectors';
import { setGettingStartedState } from '#src/store/slices/user-settings';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { FullScreenModal } from '#src/widgets/dialogs/full-screen-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { GettingStartedCards } from './getting-started-cards';
import { guideInterruption } from './guide-interruption';
import { useNextStepOffers } from './use-next-step-offers';

/** Leads through the first gateway, asset and sensor. While a step is under way it only listens. */
export function GettingStarted() {
  const dispatch = useAppDispatch();
  const state = useAppSelector(({ userSettings }) => userSettings.gettingStartedState);
  // One dialog at a time: a project that is new to the device first tells that it is saved.
  const isProjectSaved = useAppSelector((root) => Boolean(selectSavedProject(root)));
  useEffect(() => {
    if (!state && isProjectSaved) dispatch(setGettingStartedState('SHOW'));
  }, [state, isProjectSaved, dispatch]);
  useNextStepOffers();
  useAssetSelectionHint(state === 'EXECUTE_STEP3');

  const close = useEventCallback(() => {
    dispatch(setGettingStartedState('DISMISSED'));
    void showPhraseAlert('gettingstarted.dismissnote');
  });
  const isInterrupted = guideInterruption.useValue();
  // A missing state counts as due, since it would turn into SHOW later. An interruption right at
  // the start thus dismisses the guide before it was ever seen.
  const isDue = !state || state === 'SHOW';
  // The flag is cleared even if there was no guide to close; left set, it would hide one that is
  // opened later. A step under way keeps its state.
  useEffect(() => {
    if (!isInterrupted) return;
    if (isDue) close();
    guideInterruption.set(false);
  }, [isInterrupted, isDue, close]);
  // The flag hides the dialog in the very render that sees it, before the effect has stored
  // DISMISSED.
  return state === 'SHOW' && !isInterrupted && <GuideDialog close={close} />;
}

function GuideDialog({ close }: { close: () => void }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const header = t('common.gettingstarted');
  useCloseOnBack(close);

  return isMobile ? (
    <FullScreenModal header={header} cancelIcon="close" cancelAriaLabel={t('common.close')} onDismiss={close}>
      <ContentPanel>
        <GettingStartedCards />
      </ContentPanel>
    </FullScreenModal>
  ) : (
    <AppModal header={header} cancelText={t('common.cancel')} confirmButton={null} onDismiss={close}>
      <GettingStartedCards />
    </AppModal>
  );
}

/** Told once each time that the step is begun, as soon as the list can be seen. */
function useAssetSelectionHint(isAtStep: boolean) {
  const isCovered = useAppSelector(({ view }) => Boolean(view.fullscreenModals));
  const isAtList = routes.assetList.match(useLocation().pathname);
  // Remembers that the hint was given while the user leaves the list and returns; only leaving the
  // step resets it.
  const wasShown = useRef(false);
  useEffect(() => {
    if (!isAtStep) wasShown.current = false;
    if (!isAtStep || !isAtList || isCovered || wasShown.current) return;
    wasShown.current = true;
    void showPhraseAlert('gettingstarted.alerts.select_asset');
  }, [isAtStep, isAtList, isCovered]);
}
