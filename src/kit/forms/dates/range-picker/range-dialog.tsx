/*
 * Shows the modal dialog in which a range is entered, holding every entry as a draft until it is
 * applied. The relative and absolute pickers edit separate drafts, and the current mode decides
 * which of them becomes the candidate. Applying normalizes that draft, lets the owner's validation
 * judge it, then either reports it and closes or stays open with the refusal shown. Cancelling
 * only closes, and clearing reports null without validation.
 */
import { clsx } from 'clsx';
import { type MouseEvent, useState } from 'react';
import { flushSync } from 'react-dom';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalAlert } from '#src/kit/display/messages/alert/alert';
import { InternalSegmentedControl } from '../../segmented-control/segmented-control';
import { AbsoluteRangePicker } from './absolute-range-picker';
import styles from './date-range-picker.module.css';
import type { RangeSettings } from './range-settings';
import {
  type DateRangePickerValue,
  normalizeRangeValue,
  type RangeValidationResult,
  toAbsoluteRangeValue,
  toPendingRange,
} from './range-value';
import { RelativeRangePicker } from './relative-range-picker';

interface RangeDialogProps {
  /** What it starts from. Nothing that is entered outlives the dialog unless it is applied. */
  value: DateRangePickerValue;
  /**
   * Settles the mode choice, the form in which a range is reported, and all the texts.
   */
  settings: RangeSettings;
  ariaLabelledby: string | undefined;
  ariaDescribedby: string | undefined;
  /**
   * Judges the candidate in its reported form, offsets included. Only an explicit `valid: false`
   * refuses it: no function, or no result, lets it pass.
   */
  isValidRange?: (value: DateRangePickerValue) => RangeValidationResult | undefined;
  /**
   * Gets a range that passed, or null when the range is cleared.
   */
  onReport(value: DateRangePickerValue): void;
  onClose(): void;
}

export function RangeDialog({
  value,
  settings,
  isValidRange,
  onReport,
  onClose,
  ...props
}: RangeDialogProps) {
  const { texts } = settings;
  // The value seeds the three states on the first render only, so a new value from the owner does
  // not replace what is being entered.
  const [mode, setMode] = useState<string>(value?.type ?? getDefaultRangeMode(settings));
  const [pendingAbsolute, setPendingAbsolute] = useState(toPendingRange(value));
  const [pendingRelative, setPendingRelative] = useState(value?.type === 'relative' ? value : null);
  // Nobody is told off for a range that they are still entering: only once it has been refused.
  const [wasRefused, setRefused] = useState(false);

  // For example, a start date of 2024-03-01 with no time becomes 2024-03-01T00:00:00+01:00 at an
  // offset of 60, or just 2024-03-01 with `dateOnly`. A wholly empty start stays "T00:00:00",
  // which the validation must be ready to get.
  const getCandidate = () =>
    normalizeRangeValue(
      mode === 'relative' ? pendingRelative : toAbsoluteRangeValue(pendingAbsolute),
      settings,
    );
  // Judged anew with each render after a refusal, so the message follows the corrections and goes
  // away once the range passes.
  const validation = wasRefused ? isValidRange?.(getCandidate()) : undefined;

  function apply() {
    const candidate = getCandidate();
    if (isValidRange?.(candidate)?.valid === false) return setRefused(true);
    onReport(candidate);
    onClose();
  }
  function clear() {
    onClose();
    onReport(null);
  }

  return (
    <FocusTrap autoFocus className={styles.frame}>
      <div
        role="dialog"
        aria-modal="true"
        aria-label={texts.ariaLabel}
        aria-labelledby={props.ariaLabelledby}
        aria-describedby={props.ariaDescribedby}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: it takes the focus when it opens.
        tabIndex={0}
        className={clsx(styles.dialog, settings.isSingleGrid && styles['one-grid'])}
      >
        <div className={clsx(styles.body, mode === 'absolute' && styles.absolute)}>
          {settings.rangeSelectorMode === 'default' && (
            <InternalSegmentedControl
              label={texts.modeSelectionLabel}
              options={[
                { id: 'relative', text: texts.relativeModeTitle },
                { id: 'absolute', text: texts.absoluteModeTitle },
              ]}
              selectedId={mode}
              onChange={({ detail }) => {
                // The draft of the mode that is left stays in this component's state, so switching
                // back finds it again. The refusal belonged to the other draft and is dropped.
                setMode(detail.selectedId);
                setRefused(false);
              }}
            />
          )}
          {mode === 'relative' ? (
            <RelativeRangePicker range={pendingRelative} settings={settings} onChange={setPendingRelative} />
          ) : (
            <AbsoluteRangePicker range={pendingAbsolute} settings={settings} onChange={setPendingAbsolute} />
          )}
        </div>
        {validation?.valid === false && (
          <div className={styles.refusal}>
            <InternalAlert type="error" statusIconAriaLabel={texts.errorIconAriaLabel}>
              {validation.errorMessage}
            </InternalAlert>
            <LiveAnnouncer>{validation.errorMessage}</LiveAnnouncer>
          </div>
        )}
        <div className={styles.footer} {...focusOnClick}>
          {settings.showClearButton && (
            <InternalButton variant="link" formAction="none" onClick={clear}>
              {texts.clearButtonLabel}
            </InternalButton>
          )}
          <div className={styles.decision}>
            <InternalButton variant="link" formAction="none" onClick={onClose}>
              {texts.cancelButtonLabel}
            </InternalButton>
            <InternalButton formAction="none" onClick={apply}>
              {texts.applyButtonLabel}
            </InternalButton>
          </div>
        </div>
      </div>
    </FocusTrap>
  );
}

/**
 * An input completes its text when it loses the focus, which may take the message away and move the buttons from
 * under the pointer. So they take the focus when they are released, just before they act.
 */
const focusOnClick = {
  // Pressing a button would otherwise take the focus from the input at once, before the release.
  onMouseDown: (event: MouseEvent) => event.preventDefault(),
  // The capture phase comes before the button's own handler, and flushSync renders what the input
  // completes as it loses the focus, so `apply` reads the completed draft. A click between the
  // buttons finds none and moves nothing.
  onClickCapture: ({ target }: MouseEvent) => flushSync(() => (target as Element).closest('button')?.focus()),
};

/**
 * With both modes on offer, relative comes first only if there are presets. An undefined mode ends
 * as absolute.
 */
function getDefaultRangeMode({ rangeSelectorMode, relativeOptions }: RangeSettings) {
  if (rangeSelectorMode === 'default') return relativeOptions?.length ? 'relative' : 'absolute';
  return rangeSelectorMode === 'relative-only' ? 'relative' : 'absolute';
}
