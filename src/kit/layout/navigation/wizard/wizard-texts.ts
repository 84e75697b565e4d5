import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { WizardStep } from './step-rules';

export interface WizardTexts {
  stepNumberLabel?(stepNumber: number): string;
  /** In place of the list of steps, where there is no room for it. */
  collapsedStepsLabel?(stepNumber: number, stepsCount: number): string;
  skipToButtonLabel?(target: WizardStep, stepNumber: number): string;
  navigationAriaLabel?: string;
  cancelButton?: string;
  previousButton?: string;
  nextButton?: string;
  optional?: string;
  submitButton?: string;
  /** Announced while the main button is loading. */
  nextButtonLoadingAnnouncement?: string;
  submitButtonLoadingAnnouncement?: string;
  errorIconAriaLabel?: string;
}

/** The given texts, and for the missing ones those that the kit is provided with. */
export function useWizardTexts(given: WizardTexts = {}): WizardTexts {
  const i18n = useKitI18n('wizard');
  return {
    ...given,
    stepNumberLabel: i18n(
      'i18nStrings.stepNumberLabel',
      given.stepNumberLabel,
      (format) => (stepNumber) => format({ stepNumber }),
    ),
    collapsedStepsLabel: i18n(
      'i18nStrings.collapsedStepsLabel',
      given.collapsedStepsLabel,
      (format) => (stepNumber, stepsCount) => format({ stepNumber, stepsCount }),
    ),
    skipToButtonLabel: i18n(
      'i18nStrings.skipToButtonLabel',
      given.skipToButtonLabel,
      (format) => (target) => format({ task__title: target.title }),
    ),
    navigationAriaLabel: i18n('i18nStrings.navigationAriaLabel', given.navigationAriaLabel),
    cancelButton: i18n('i18nStrings.cancelButton', given.cancelButton),
    previousButton: i18n('i18nStrings.previousButton', given.previousButton),
    nextButton: i18n('i18nStrings.nextButton', given.nextButton),
    optional: i18n('i18nStrings.optional', given.optional),
  };
}
