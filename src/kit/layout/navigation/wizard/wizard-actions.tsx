/*
 * Draws the wizard's row of buttons and passes each click to a callback; which step comes next is
 * up to the caller. Cancel and the main button are there at every step, while the skip and
 * previous buttons come and go. When one of these two is removed while it has the focus, the focus
 * moves to the main button, which is reached through a ref.
 */
import { useLayoutEffect, useRef } from 'react';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { InternalButton, type InternalButtonProps } from '#src/kit/display/buttons/button/button';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import { useEventCallback } from '#src/shared/use-event-callback';
import styles from './wizard.module.css';
import type { WizardTexts } from './wizard-texts';

interface WizardActionsProps {
  isFirstStep: boolean;
  isLastStep: boolean;
  isLoadingNextStep: boolean;
  /** Only where there is something to skip. */
  skipToText: string | undefined;
  submitButtonText: string | undefined;
  texts: WizardTexts;
  onCancelClick(): void;
  onSkipToClick(): void;
  onPreviousClick(): void;
  /**
   * Called at the last step too, where only the button's texts differ.
   */
  onPrimaryClick(): void;
}

export function WizardActions({
  isFirstStep,
  isLastStep,
  isLoadingNextStep,
  skipToText,
  submitButtonText,
  texts,
  onCancelClick,
  onSkipToClick,
  onPreviousClick,
  onPrimaryClick,
}: WizardActionsProps) {
  const primaryButton = useRef<HTMLElement>(null);
  const focusPrimaryButton = () => primaryButton.current?.focus();
  return (
    <InternalSpaceBetween direction="horizontal" size="xs" className={styles.actions}>
      <InternalButton variant="link" formAction="none" onClick={onCancelClick}>
        {texts.cancelButton}
      </InternalButton>
      {skipToText && (
        <PassingButton disabled={isLoadingNextStep} onClick={onSkipToClick} onFocusLost={focusPrimaryButton}>
          {skipToText}
        </PassingButton>
      )}
      {!isFirstStep && (
        <PassingButton
          disabled={isLoadingNextStep}
          onClick={onPreviousClick}
          onFocusLost={focusPrimaryButton}
        >
          {texts.previousButton}
        </PassingButton>
      )}
      <InternalButton
        ref={primaryButton}
        variant="primary"
        formAction="none"
        loading={isLoadingNextStep}
        loadingText={isLastStep ? texts.submitButtonLoadingAnnouncement : texts.nextButtonLoadingAnnouncement}
        onClick={onPrimaryClick}
      >
        {isLastStep ? (submitButtonText ?? texts.submitButton) : texts.nextButton}
      </InternalButton>
    </InternalSpaceBetween>
  );
}

interface PassingButtonProps extends InternalButtonProps {
  onFocusLost(): void;
}

/** A button that not every step has. It hands its focus on when it goes. */
function PassingButton({ onFocusLost, ...props }: PassingButtonProps) {
  const button = useRef<HTMLElement>(null);
  // onFocusLost is a new function at every render. As a dependency it would run the cleanup below
  // on ordinary updates and take the focus from a button that stays.
  const handFocusOn = useEventCallback(onFocusLost);
  useLayoutEffect(
    () => () => {
      // A layout cleanup runs before the element is taken out of the page, so it can still be the
      // active one. In a passive effect's cleanup the focus would already be gone.
      if (button.current === document.activeElement) handFocusOn();
    },
    [handFocusOn],
  );
  return <InternalButton {...props} formAction="none" __internalRootRef={useMergeRefs(button)} />;
}
