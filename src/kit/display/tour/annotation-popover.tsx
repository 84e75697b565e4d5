/*
 * Draws the open step of a tour in a popover that is tied to the hotspot's button: the task's
 * title, the content, an optional warning, the step counter and the buttons that lead on or back.
 * It keeps no state of its own. Texts and handlers come in as props, and a step button whose
 * handler is missing is drawn disabled.
 */
import { type RefObject, useEffect } from 'react';
import { scrollIntoViewNearest } from '#src/kit/core/focus/focusable-elements';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import type { PopoverPosition } from '#src/kit/core/popover/placement';
import { PopoverArrow } from '#src/kit/core/popover/popover-arrow';
import { PopoverContainer } from '#src/kit/core/popover/popover-container';
import { InternalButton } from '../buttons/button/button';
import { InternalAlert } from '../messages/alert/alert';
import { PopoverBody } from '../popover/popover-body';
import styles from './tour.module.css';
import type { StepInfo } from './tutorial';

/** Steps are counted within their task, from 0. */
export interface AnnotationTexts {
  /**
   * The accessible name of the hotspot's button. It is asked for at each render, so it can say
   * what a press will do in the present state.
   */
  labelHotspot(isOpen: boolean, stepIndex: number, stepCount: number): string;
  /**
   * The count is that of the step's own task, not of the whole tutorial, and 0 if there is no
   * task.
   */
  stepCounterText(stepIndex: number, stepCount: number): string;
  taskTitle(taskIndex: number, title: string): string;
  previousButtonText: string;
  nextButtonText: string;
  finishButtonText: string;
  labelDismissAnnotation: string;
}

export interface AnnotationStep {
  info: StepInfo;
  /**
   * First and last are meant across all tasks, unlike the counted indexes: the first step of a
   * second task still has a button that leads back.
   */
  isFirst: boolean;
  isLast: boolean;
  direction: PopoverPosition;
  texts: AnnotationTexts;
  /** Missing while that step's hotspot is not on the page. */
  onPrevious: (() => void) | undefined;
  onNext: (() => void) | undefined;
  onFinish(): void;
  onDismiss(): void;
}

export function AnnotationPopover({
  info: { task, step, localIndex, taskIndex },
  texts,
  trackRef,
  onPrevious,
  ...props
}: AnnotationStep & { trackRef: RefObject<HTMLElement | null> }) {
  // The two ids together name the dialog, for example "Task 1: Assets Step 1/2".
  const headerId = usePrefixedId('poppver-header-');
  const counterId = usePrefixedId('step-counter-');
  // Runs when the popover mounts. Each hotspot has a popover of its own, so a move to another
  // hotspot mounts a new one and brings that place into view.
  useEffect(() => scrollIntoViewNearest(trackRef.current), [trackRef]);

  // The local index alone would repeat in each task; the first step of the second task gives
  // "1-0". If two steps in a row share a hotspot, the popover stays mounted, and the changed key
  // is what renews its body.
  const stepKey = `${taskIndex}-${localIndex}`;
  // The last step swaps the text and the handler together. onFinish is required, so that button
  // stays enabled, while onNext may be missing.
  const [onwardText, onOnward] = props.isLast
    ? [texts.finishButtonText, props.onFinish]
    : [texts.nextButtonText, props.onNext];

  return (
    <PopoverContainer
      size="medium"
      position={props.direction}
      trackRef={trackRef}
      trackKey={stepKey}
      variant="annotation"
      zIndex={1000}
      arrow={() => <PopoverArrow />}
    >
      {/* Built anew for each step, so that the focus begins at its top. */}
      <PopoverBody
        key={stepKey}
        variant="annotation"
        overflowVisible="content"
        className={styles.annotation}
        dismissButton
        dismissAriaLabel={texts.labelDismissAnnotation}
        ariaLabelledby={`${headerId} ${counterId}`}
        header={
          <span id={headerId} className={styles.secondary}>
            {texts.taskTitle(taskIndex, task?.title ?? '')}
          </span>
        }
        onDismiss={props.onDismiss}
      >
        <div className={styles.body}>
          <div>{step?.content}</div>
          {step?.warningAlert && <InternalAlert type="warning">{step.warningAlert}</InternalAlert>}
          <div className={styles['action-bar']}>
            <span id={counterId} className={styles.secondary}>
              {texts.stepCounterText(localIndex, task?.steps.length ?? 0)}
            </span>
            <div className={styles.buttons}>
              {!props.isFirst && (
                <InternalButton
                  variant="link"
                  formAction="none"
                  ariaLabel={texts.previousButtonText}
                  disabled={!onPrevious}
                  onClick={onPrevious}
                >
                  {texts.previousButtonText}
                </InternalButton>
              )}
              <InternalButton
                formAction="none"
                ariaLabel={onwardText}
                disabled={!onOnward}
                onClick={onOnward}
              >
                {onwardText}
              </InternalButton>
            </div>
          </div>
        </div>
      </PopoverBody>
    </PopoverContainer>
  );
}
