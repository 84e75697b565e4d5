import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { onDemand } from '#src/shared/on-demand';
import { useOnDemand } from '#src/shared/use-on-demand';
import { selectCurrentLocation, selectSavedProject } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';
import { AnnotationContext, type Tutorial } from '#src/widgets/kit-facade';
import { useFocusReturn } from '#src/widgets/use-focus-return';
import { useTourPending } from './use-tour-pending';
import type { IsOffered } from './use-tutorial';

const welcome = onDemand(async () => (await import('./tour-welcome-modal')).TourWelcomeModal);

/** Offers a tour of the frame around the pages, and leads through it. */
export function DesktopTutorial({ isOffered, children }: { isOffered: IsOffered; children: ReactNode }) {
  const { t } = useTranslation();
  const { isTourPending, endTour } = useTourPending();
  const [tutorial, setTutorial] = useState<Tutorial>();
  // The rights at the location decide which steps there are, and a new project first tells that it is saved.
  const isReady = useAppSelector((state) =>
    Boolean(state.accessRights[selectCurrentLocation(state)?.Id ?? ''] && selectSavedProject(state)),
  );
  // The last step's button goes with the tour.
  useFocusReturn(isTourPending && Boolean(tutorial));
  const TourWelcomeModal = useOnDemand(isTourPending && isReady && !tutorial ? welcome : undefined).value;

  // It stays around the program after the tour too: taking it away would build every page anew.
  return (
    <AnnotationContext
      currentTutorial={isTourPending ? tutorial : null}
      i18nStrings={{
        stepCounterText: (index, count) => `${index + 1}/${count}`,
        taskTitle: (_, title) => title,
        labelHotspot: (isOpen) =>
          t(isOpen ? 'gettingstarted_desktop.annotation_close' : 'gettingstarted_desktop.annotation_open'),
        nextButtonText: t('common.next'),
        previousButtonText: t('common.previous'),
        finishButtonText: t('common.finish'),
        labelDismissAnnotation: t('gettingstarted_desktop.annotation_dismiss'),
      }}
      onExitTutorial={endTour}
      onFinish={endTour}
    >
      {children}
      {TourWelcomeModal && (
        <TourWelcomeModal isOffered={isOffered} onStart={setTutorial} onDismiss={endTour} />
      )}
    </AnnotationContext>
  );
}
