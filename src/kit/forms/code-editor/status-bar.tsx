/*
 * Draws the bar under the text, with the language, the cursor, a tab each for errors and warnings,
 * and the button for the preferences. Which pane is open is the caller's state and comes in as
 * `shownType`; a click on a tab only asks for another. The bar itself remembers just the tab that
 * has the focus, and uses it to take the controls between that tab and the open pane out of the
 * way of the tab key.
 */
import { clsx } from 'clsx';
import { useState } from 'react';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalIcon } from '#src/kit/display/icon/icon';
import type { AnnotationType } from './annotations-pane';
import type { EditorPosition } from './editor-module';
import styles from './status-bar.module.css';
import { type CursorPositionText, usePositionText } from './use-position-text';

interface CodeEditorStatusBarProps {
  languageLabel?: string;
  cursor: EditorPosition;
  cursorPosition?: CursorPositionText;
  errorsTab?: string;
  warningsTab?: string;
  preferencesButtonAriaLabel?: string;
  counts: Readonly<Record<AnnotationType, number>>;
  /** The annotations that the pane shows, if it is open. */
  shownType: AnnotationType | undefined;
  paneId: string;
  onShow(type: AnnotationType | undefined): void;
  onPreferencesOpen(): void;
}

/** Tells the language, the place of the cursor, and how much is wrong. */
export function CodeEditorStatusBar({
  counts,
  shownType,
  paneId,
  onShow,
  ...props
}: CodeEditorStatusBarProps) {
  const describePosition = usePositionText(props.cursorPosition);
  const [focusedTab, setFocusedTab] = useState<AnnotationType>();
  // Chromium up to 151 doesn't let React hear that a tab has lost the focus by being disabled.
  if (focusedTab && counts[focusedTab] === 0) setFocusedTab(undefined);
  // These name the tabs and are announced as well, so a changed count is heard. `Errors` with a
  // count of 2 gives `Errors: 2`.
  const texts = {
    error: `${props.errorsTab ?? ''}: ${counts.error}`,
    warning: `${props.warningsTab ?? ''}: ${counts.warning}`,
  };
  const getTab = (type: AnnotationType) => ({
    type,
    text: texts[type],
    count: counts[type],
    paneId,
    isShown: shownType === type,
    // A click on the tab of the open pane asks for undefined, which closes it.
    onClick: () => onShow(shownType === type ? undefined : type),
    // On the way from one tab to the other, the blur of the first comes before the focus of the
    // second, so the second is what remains.
    onFocusChange: (isFocused: boolean) => setFocusedTab(isFocused ? type : undefined),
  });
  // From the tab of the open pane the tab key leads into the pane.
  const isSkipped = focusedTab !== undefined && shownType !== undefined;

  return (
    <div className={styles['status-bar']}>
      <div className={styles.facts}>
        <span>{props.languageLabel}</span>
        <span className={styles.cursor}>{describePosition(props.cursor)}</span>
        <div className={styles.tabs} role="tablist">
          <CodeEditorStatusTab {...getTab('error')} />
          <span className={styles.divider} />
          <CodeEditorStatusTab {...getTab('warning')} isSkipped={isSkipped && shownType === 'error'} />
        </div>
        <LiveAnnouncer assertive>
          {texts.error} {texts.warning}
        </LiveAnnouncer>
      </div>
      <InternalButton
        variant="icon"
        iconName="settings"
        iconAlt="Settings"
        ariaLabel={props.preferencesButtonAriaLabel}
        formAction="none"
        __nativeAttributes={isSkipped ? skipped : undefined}
        onClick={props.onPreferencesOpen}
      />
    </div>
  );
}

/**
 * Takes a control out of the tab order and hides it from assistive technology. It is spread only
 * while a tab has the focus and a pane is open, so the control comes back as soon as either ends.
 */
const skipped = { tabIndex: -1, 'aria-hidden': true } as const;

interface CodeEditorStatusTabProps {
  type: AnnotationType;
  text: string;
  count: number;
  paneId: string;
  isShown: boolean;
  /**
   * Set for the warnings alone, while the pane shows errors: their tab then stands between the
   * errors tab and the pane. With the warnings shown, only the preferences button is in between.
   */
  isSkipped?: boolean;
  onClick(): void;
  onFocusChange(isFocused: boolean): void;
}

/**
 * The tab has an id and points to the pane only while it is the shown one, since the pane isn't
 * rendered otherwise. A count of 0 disables it, so an empty pane can't be opened from here.
 */
export function CodeEditorStatusTab({
  type,
  text,
  count,
  paneId,
  isShown,
  isSkipped = false,
  ...props
}: CodeEditorStatusTabProps) {
  return (
    <button
      type="button"
      role="tab"
      id={isShown ? getTabId(paneId, type) : undefined}
      className={clsx(styles.tab, isShown && styles['tab-active'])}
      aria-selected={isShown}
      aria-controls={isShown ? paneId : undefined}
      aria-label={text}
      disabled={count === 0}
      {...(isSkipped && skipped)}
      onClick={props.onClick}
      onFocus={() => props.onFocusChange(true)}
      onBlur={() => props.onFocusChange(false)}
    >
      <InternalIcon name={type === 'error' ? 'status-negative' : 'status-warning'} />
      <span className={styles.count}>{count}</span>
      <span className={styles.text}>{text}</span>
    </button>
  );
}

/**
 * The body calls this too, to tell the pane which tab it belongs to, so both sides have to build
 * the id here. A pane `p` with errors gives `p-button-error`.
 */
export function getTabId(paneId: string, type: AnnotationType): string {
  return `${paneId}-button-${type}`;
}
