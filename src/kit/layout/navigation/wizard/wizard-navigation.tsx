/*
 * Draws the list of steps in one of two looks. Each step's status, got from the caller, decides
 * which callback its entry receives, and the entry can be opened only if it got one. Both looks
 * take the same props; the refreshed one draws every step as an anchor with the role of a button
 * and handles the keys itself, while the classic one draws a link or plain text.
 */
import { clsx } from 'clsx';
import type { KeyboardEvent, ReactNode } from 'react';
import { KeyCodes } from '#src/kit/core/events/keys';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { InternalLink } from '#src/kit/display/text/link/link';
import { OptionalMark } from './optional-mark';
import type { StepStatus, WizardStep } from './step-rules';
import styles from './wizard.module.css';
import type { WizardTexts } from './wizard-texts';

interface WizardNavigationProps {
  steps: readonly WizardStep[];
  getStatus(index: number): StepStatus;
  texts: WizardTexts;
  /** Of a step that was visited before. */
  onStepClick(index: number): void;
  onSkipToClick(index: number): void;
}

export function WizardNavigation({
  steps,
  getStatus,
  texts,
  onStepClick,
  onSkipToClick,
}: WizardNavigationProps) {
  // Both are defined at module level, so React sees the same component at each render and keeps
  // the entries mounted.
  const Link = isVisualRefresh() ? WizardNavigationLink : WizardNavigationLinkItem;
  return (
    <nav className={styles.navigation} aria-label={texts.navigationAriaLabel}>
      <ul className={styles.steps}>
        {steps.map((step, index) => {
          const status = getStatus(index);
          // Visited steps and those that can be skipped to go to different callbacks, so the
          // caller can tell the reasons apart. An entry without a callback can't be opened.
          const activate = {
            visited: onStepClick,
            next: onSkipToClick,
            active: undefined,
            unvisited: undefined,
          }[status];
          return (
            <Link
              // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place among the others.
              key={index}
              step={step}
              status={status}
              label={
                <>
                  {texts.stepNumberLabel?.(index + 1)}
                  {step.isOptional && <OptionalMark text={texts.optional} />}
                </>
              }
              onActivate={activate && (() => activate(index))}
            />
          );
        })}
      </ul>
    </nav>
  );
}

interface StepEntryProps {
  step: WizardStep;
  status: StepStatus;
  label: ReactNode;
  /** Only of steps that the user can go to. */
  onActivate: (() => void) | undefined;
}

/** In the refreshed look: a stop on the line that joins all steps. */
function WizardNavigationLink({ step, status, label, onActivate }: StepEntryProps) {
  function handleKeyDown(event: KeyboardEvent) {
    if (event.keyCode !== KeyCodes.enter && event.keyCode !== KeyCodes.space) return;
    // Keeps Space from scrolling the page.
    event.preventDefault();
    // Enter acts when pressed and Space when released, as on a native button. Handling Space here
    // too would activate the step twice.
    if (event.keyCode === KeyCodes.enter) onActivate?.();
  }
  // Visited and next look alike, though they call different callbacks.
  const stateName = { active: 'active', unvisited: 'disabled', visited: 'enabled', next: 'enabled' }[status];
  return (
    <li className={clsx(styles.stop, styles[stateName])}>
      <hr className={styles.line} />
      <span className={styles['step-label']}>{label}</span>
      {/* biome-ignore lint/a11y/useSemanticElements: steps that can't be opened are drawn by it too. */}
      <a
        role="button"
        className={styles['step-link']}
        aria-current={status === 'active' ? 'step' : undefined}
        aria-disabled={status === 'unvisited' || undefined}
        tabIndex={onActivate ? 0 : undefined}
        // biome-ignore lint/a11y/useValidAnchor: as above.
        onClick={(event) => {
          // A mouse click gets here even when the step has no tab stop, so the missing callback is
          // what stops it.
          event.preventDefault();
          onActivate?.();
        }}
        onKeyDown={handleKeyDown}
        onKeyUp={({ keyCode }) => {
          if (keyCode === KeyCodes.space) onActivate?.();
        }}
      >
        <span className={styles.circle} />
        <span className={styles['step-title']}>{step.title}</span>
      </a>
    </li>
  );
}

/** In the classic look. */
function WizardNavigationLinkItem({ step, status, label, onActivate }: StepEntryProps) {
  return (
    <li className={styles.item}>
      <span className={styles['step-label']}>{label}</span>
      {onActivate ? (
        <InternalLink
          variant="primary"
          onFollow={(event) => {
            // The link only serves as a control: the wizard changes the step, and the browser must
            // not follow it.
            event.preventDefault();
            onActivate();
          }}
        >
          {step.title}
        </InternalLink>
      ) : (
        <span
          className={clsx(styles['step-title'], status === 'active' && styles['title-active'])}
          {...(status === 'active' ? { 'aria-current': 'step' } : { 'aria-disabled': true })}
        >
          {step.title}
        </span>
      )}
    </li>
  );
}
