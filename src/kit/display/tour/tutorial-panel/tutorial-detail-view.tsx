/*
 * Shows the running tutorial in the panel: a title row with a button that leads out, and below it
 * either the tasks or, once the tutorial is completed, the completion screen. The current step
 * comes from HotspotContext, the same index that the annotations use, so the panel has to stand
 * within the same AnnotationContext as the hotspots. Exit and feedback are passed to the owner as
 * events that carry the tutorial.
 */
import { useContext } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import { InternalButton } from '../../buttons/button/button';
import { InternalStatusIndicator } from '../../status/status-indicator/status-indicator';
import { InternalBox } from '../../text/box/internal-box';
import { InternalLink } from '../../text/link/link';
import { HotspotContext } from '../hotspot-context';
import type { Tutorial } from '../tutorial';
import { TutorialDescription } from './tutorial-description';
import styles from './tutorial-panel.module.css';
import type { TutorialPanelTexts } from './tutorial-panel-texts';
import { TutorialTasks } from './tutorial-tasks';

interface TutorialDetailViewProps {
  tutorial: Tutorial;
  texts: TutorialPanelTexts;
  /**
   * If it is missing, the completion screen has no feedback link.
   */
  onFeedbackClick: ComponentEventHandler<{ tutorial: Tutorial }> | undefined;
}

/** The running tutorial. */
export function TutorialDetailView({ tutorial, texts, onFeedbackClick }: TutorialDetailViewProps) {
  const { currentStepIndex, onExitTutorial } = useContext(HotspotContext);
  // Shared by the arrow button and the task list, so both ways out send the same event. Nothing is
  // closed here; that is left to the owner.
  const exit = () => emitEvent(onExitTutorial, { tutorial });
  // The element with the status role is drawn even while it is empty. Screen readers announce a
  // live region dependably only if it was on the page before its content came.
  return (
    <InternalSpaceBetween size="l">
      <div className={styles['title-row']}>
        <InternalButton
          variant="icon"
          iconName="arrow-left"
          formAction="none"
          ariaLabel={texts.labelExitTutorial}
          onClick={exit}
        />
        <InternalBox variant="h2" padding="n" className={styles.title}>
          {tutorial.title}
        </InternalBox>
      </div>
      <div>
        <div role="status">
          {tutorial.completed && (
            <TutorialCompletionScreen tutorial={tutorial} texts={texts} onFeedbackClick={onFeedbackClick} />
          )}
        </div>
        {!tutorial.completed && (
          <TutorialTasks tasks={tutorial.tasks} stepIndex={currentStepIndex} texts={texts} onExit={exit} />
        )}
      </div>
    </InternalSpaceBetween>
  );
}

/**
 * Stands within the status region, so its appearance is announced. A description that is no
 * string, or is missing, passes through TutorialDescription unchanged.
 */
function TutorialCompletionScreen({ tutorial, texts, onFeedbackClick }: TutorialDetailViewProps) {
  return (
    <InternalSpaceBetween size="m">
      <InternalStatusIndicator type="success">{texts.completionScreenTitle}</InternalStatusIndicator>
      <TutorialDescription>{tutorial.completedScreenDescription}</TutorialDescription>
      <hr className={styles.divider} />
      {onFeedbackClick && (
        <InternalLink variant="primary" onFollow={() => emitEvent(onFeedbackClick, { tutorial })}>
          {texts.feedbackLinkText}
        </InternalLink>
      )}
    </InternalSpaceBetween>
  );
}
