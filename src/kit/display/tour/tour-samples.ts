import type { AnnotationTexts } from './annotation-popover';

/** For the gallery and the tests. */
export const sampleAnnotationTexts: AnnotationTexts = {
  labelHotspot: (isOpen, index, count) => `${isOpen ? 'Close' : 'Open'} step ${index + 1} of ${count}`,
  stepCounterText: (index, count) => `Step ${index + 1}/${count}`,
  taskTitle: (index, title) => `Task ${index + 1}: ${title}`,
  previousButtonText: 'Previous',
  nextButtonText: 'Next',
  finishButtonText: 'Finish',
  labelDismissAnnotation: 'Dismiss',
};
