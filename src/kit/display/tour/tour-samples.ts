/*
 * Supplies English texts for the annotations and for the tutorial panel. Functions that take an
 * index get it counted from 0 and add 1, so that the reader counts from 1.
 */
import type { AnnotationTexts } from './annotation-popover';
import type { TutorialPanelTexts } from './tutorial-panel/tutorial-panel-texts';

/** For the gallery and the tests. */
export const sampleAnnotationTexts: AnnotationTexts = {
  // A closed hotspot with index 0 of 2 gives "Open step 1 of 2". The browser tests look for such
  // names word for word, so other wording here makes them fail.
  labelHotspot: (isOpen, index, count) => `${isOpen ? 'Close' : 'Open'} step ${index + 1} of ${count}`,
  stepCounterText: (index, count) => `Step ${index + 1}/${count}`,
  taskTitle: (index, title) => `Task ${index + 1}: ${title}`,
  previousButtonText: 'Previous',
  nextButtonText: 'Next',
  finishButtonText: 'Finish',
  labelDismissAnnotation: 'Dismiss',
};

/**
 * The labels for links that open a new tab say so, since the visible link texts do not.
 */
export const samplePanelTexts: TutorialPanelTexts = {
  tutorialListTitle: 'Tutorials',
  tutorialListDescription: 'Each leads you through the program, step by step.',
  tutorialListDownloadLinkText: 'All as a document',
  labelTutorialListDownloadLink: 'All as a document, opens a new tab',
  loadingText: 'Loading the tutorials',
  tutorialCompletedText: 'Completed',
  learnMoreLinkText: 'Learn more',
  labelLearnMoreLink: 'Learn more, opens a new tab',
  labelLearnMoreExternalIcon: 'Opens a new tab',
  startTutorialButtonText: 'Start',
  restartTutorialButtonText: 'Start again',
  labelExitTutorial: 'Back to all tutorials',
  dismissTutorialButtonText: 'Leave the tutorial',
  completionScreenTitle: 'You have done it',
  feedbackLinkText: 'Tell us what you think',
  labelsTaskStatus: { pending: 'To do', 'in-progress': 'In progress', success: 'Done' },
  taskTitle: (index, title) => `Task ${index + 1}: ${title}`,
  stepTitle: (index, title) => `Step ${index + 1}: ${title}`,
  // Gets a number of steps, not an index, so nothing is added.
  labelTotalSteps: (count) => `Steps: ${count}`,
};
