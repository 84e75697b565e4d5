/**
 * Declares the texts that the owner supplies for the tutorial panel, with functions where a text
 * depends on a number or a title.
 */
export type TaskStatus = 'pending' | 'in-progress' | 'success';

export interface TutorialPanelTexts {
  tutorialListTitle: string;
  tutorialListDescription: string;
  tutorialListDownloadLinkText: string;
  labelTutorialListDownloadLink: string;
  loadingText: string;
  tutorialCompletedText: string;
  learnMoreLinkText: string;
  labelLearnMoreLink: string;
  labelLearnMoreExternalIcon: string;
  startTutorialButtonText: string;
  restartTutorialButtonText: string;
  labelExitTutorial: string;
  dismissTutorialButtonText: string;
  completionScreenTitle: string;
  feedbackLinkText: string;
  /**
   * A record over all of TaskStatus, so a status added there without a label here is a type error.
   */
  labelsTaskStatus: Readonly<Record<TaskStatus, string>>;
  /** Indexes are counted from 0. */
  taskTitle(taskIndex: number, taskTitle: string): string;
  stepTitle(stepIndex: number, stepTitle: string): string;
  /**
   * Gets the count itself, not an index.
   */
  labelTotalSteps(stepCount: number): string;
}
