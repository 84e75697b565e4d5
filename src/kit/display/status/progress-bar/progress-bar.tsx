/*
 * Renders a labelled progress bar that gives way to a result, with an optional button, once the
 * status is no longer "in-progress". The outer component creates the ids that tie the label and
 * the texts to the bar, and hands plain values to small inner components. While the progress runs,
 * the value takes two paths: rounded and limited to the visible track, and as given, but
 * throttled, to a live region for screen readers. Both go away together when the result appears.
 */
import { clsx } from 'clsx';
import { type ReactNode, useEffect, useState } from 'react';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { throttle } from '#src/kit/core/events/throttle';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalButton } from '../../buttons/button/button';
import { InternalBox } from '../../text/box/internal-box';
import { InternalStatusIndicator } from '../status-indicator/status-indicator';
import styles from './progress-bar.module.css';

export interface ProgressBarProps extends RootProps {
  /** In percent. */
  value?: number;
  /** Once it isn't "in-progress", the result takes the bar's place. */
  status?: 'in-progress' | 'success' | 'error';
  /** "flash" is for a flash message, "key-value" for a list of keys and values. */
  variant?: 'standalone' | 'flash' | 'key-value';
  /**
   * Also said before the percentage: "Upload" at 20 is announced as "Upload: 20%".
   */
  label?: ReactNode;
  description?: ReactNode;
  /**
   * Stays when the result has replaced the bar.
   */
  additionalInfo?: ReactNode;
  resultText?: ReactNode;
  /**
   * Without this text there is no button, and in the "flash" variant there is none in any case, so
   * onResultButtonClick isn't called.
   */
  resultButtonText?: string;
  onResultButtonClick?: ComponentEventHandler;
  /**
   * Takes the place of both the label and ariaLabelledby as the name of the bar.
   */
  ariaLabel?: string;
  /**
   * Added after the id of the label, not used instead of it.
   */
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

export function ProgressBar({
  value = 0,
  status = 'in-progress',
  variant = 'standalone',
  label,
  description,
  additionalInfo,
  resultText,
  resultButtonText,
  onResultButtonClick,
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
  ...props
}: ProgressBarProps) {
  const { __internalRootRef } = useComponentRegistration('ProgressBar', { props: { variant } });
  const { className, ...rootProps } = pickRootProps(props);
  const isInFlash = variant === 'flash';
  // The element with this id is rendered even without a label, so the bar can always refer to it.
  const labelId = `${usePrefixedId('kelvraui-progress-bar-')}-label`;
  // Hooks must run on every render, so this id and the next exist even without their texts. They
  // are passed to the bar only when the text is there, or aria-describedby would point to nothing.
  const descriptionId = usePrefixedId('progressbar-description-');
  const additionalInfoId = usePrefixedId('progressbar-additional-info-');

  return (
    <div
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.root, isInFlash && styles.flash)}
    >
      <div id={labelId} className={styles[`label-${variant}`]}>
        {label}
      </div>
      {description && (
        <SmallText isInFlash={isInFlash} id={descriptionId}>
          {description}
        </SmallText>
      )}
      {status === 'in-progress' ? (
        <>
          <ProgressBarTrack
            value={value}
            isInFlash={isInFlash}
            ariaLabel={ariaLabel}
            ariaLabelledby={joinStrings(labelId, ariaLabelledby)}
            ariaDescribedby={joinStrings(
              description ? descriptionId : undefined,
              additionalInfo ? additionalInfoId : undefined,
              ariaDescribedby,
            )}
          />
          <ProgressAnnouncer value={value} label={label} />
        </>
      ) : (
        <ProgressBarResult
          status={status}
          isInFlash={isInFlash}
          resultText={resultText}
          resultButtonText={resultButtonText}
          onClick={() => emitEvent(onResultButtonClick, null)}
        />
      )}
      {additionalInfo && (
        <SmallText isInFlash={isInFlash} id={additionalInfoId}>
          {additionalInfo}
        </SmallText>
      )}
    </div>
  );
}
setDisplayName(ProgressBar, 'ProgressBar');

interface SmallTextProps {
  isInFlash: boolean;
  id?: string;
  children: ReactNode;
}

function SmallText({ isInFlash, ...props }: SmallTextProps) {
  // In a flash message the text inherits the colour around it, and otherwise the box keeps its
  // default.
  return <InternalBox variant="small" display="block" color={isInFlash ? 'inherit' : undefined} {...props} />;
}

interface ProgressBarTrackProps
  extends Pick<ProgressBarProps, 'ariaLabel' | 'ariaLabelledby' | 'ariaDescribedby'> {
  value: number;
  isInFlash: boolean;
}

function ProgressBarTrack({
  value,
  isInFlash,
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
}: ProgressBarTrackProps) {
  // Rounds, then limits to 0 to 100: 33.4 gives 33, 99.6 gives 100, -5 gives 0 and 150 gives 100.
  // The progress element and the printed percentage share the result, so they can't disagree.
  const shownValue = Math.min(Math.max(Math.round(value), 0), 100);
  // By the ARIA rules aria-labelledby would win over aria-label, so it is dropped when there is an
  // ariaLabel. The printed percentage is hidden from screen readers, which get the value from the
  // progress element.
  return (
    <div className={styles.track}>
      <progress
        className={styles.progress}
        max={100}
        value={shownValue}
        aria-label={ariaLabel}
        aria-labelledby={ariaLabel ? undefined : ariaLabelledby}
        aria-describedby={ariaDescribedby}
      />
      <span aria-hidden="true" className={styles.percentage}>
        <SmallText isInFlash={isInFlash}>{shownValue}%</SmallText>
      </span>
    </div>
  );
}

/** Says the progress at once, then at most every five seconds, and in the end the last value. */
function ProgressAnnouncer({
  value,
  label,
}: Required<Pick<ProgressBarProps, 'value'>> & { label: ReactNode }) {
  // Empty on the first render, so the live region is on the page before its text arrives.
  const [announced, setAnnounced] = useState('');
  // The state keeps one throttle for the component's whole life. A new one on each render would
  // know nothing of the last announcement and let every value through at once.
  const [announce] = useState(() => throttle((percentage: number) => setAnnounced(`${percentage}%`), 5000));
  // With 1.5 said at the start, 20, 40 and 60 in the next three seconds only replace each other,
  // and 60 is said when the five seconds are over.
  useEffect(() => announce(value), [announce, value]);
  // Hands React the cancel function as the cleanup, which drops a waiting announcement on unmount.
  // It must stay apart from the effect above, where the cleanup would run on each new value.
  useEffect(() => announce.cancel, [announce]);
  return (
    <LiveAnnouncer delay={0}>
      {announced && (
        <>
          {label}
          {label && ': '}
          {announced}
        </>
      )}
    </LiveAnnouncer>
  );
}

interface ProgressBarResultProps extends Pick<ProgressBarProps, 'resultText' | 'resultButtonText'> {
  /**
   * "success" gets the success indicator, any other string the error one.
   */
  status: string;
  isInFlash: boolean;
  onClick(): void;
}

/**
 * A flash message gets the bare text, without an indicator or a button. The whole result is marked
 * as atomic, so a change in it is read out in full.
 */
function ProgressBarResult({
  status,
  isInFlash,
  resultText,
  resultButtonText,
  onClick,
}: ProgressBarResultProps) {
  return (
    <div className={styles.result} aria-live="polite" aria-atomic="true">
      {isInFlash ? (
        resultText
      ) : (
        <>
          <InternalStatusIndicator type={status === 'success' ? 'success' : 'error'}>
            {resultText}
          </InternalStatusIndicator>
          {resultButtonText && (
            <InternalButton formAction="none" onClick={onClick}>
              {resultButtonText}
            </InternalButton>
          )}
        </>
      )}
    </div>
  );
}
