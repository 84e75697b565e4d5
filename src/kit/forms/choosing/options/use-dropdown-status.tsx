import { clsx } from 'clsx';
import { type ReactNode, useEffect, useRef } from 'react';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { InternalStatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import { InternalLink } from '#src/kit/display/text/link/link';
import styles from './dropdown-status.module.css';

/** How far the owner has loaded the options. With "pending" there are more to ask for. */
export type DropdownStatusType = 'pending' | 'loading' | 'finished' | 'error';

/** What the owner of a list says about its options. */
export interface DropdownStatusProps {
  statusType?: DropdownStatusType;
  /** Shown when there are no options at all. */
  empty?: ReactNode;
  /** Shown when the filter leaves none. */
  noMatch?: ReactNode;
  loadingText?: ReactNode;
  finishedText?: ReactNode;
  errorText?: ReactNode;
  errorIconAriaLabel?: string;
  /** The link that tries again after an error. */
  recoveryText?: ReactNode;
}

interface DropdownStatusInput extends DropdownStatusProps {
  isEmpty?: boolean;
  isNoMatch?: boolean;
  isFiltered?: boolean;
  filteringResultsText?: string;
  hasRecoveryCallback?: boolean;
  onRecoveryClick?: () => void;
}

interface DropdownStatus {
  content: ReactNode;
  /** It stands under the scrolling list; otherwise it is the list's last row. */
  isSticky: boolean;
}

export function useDropdownStatus({ statusType, ...input }: DropdownStatusInput): DropdownStatus {
  const hadFailed = useRef(false);
  useEffect(() => {
    hadFailed.current = statusType === 'error';
  });

  const sticky = (content: ReactNode) => ({ content, isSticky: true });
  if (statusType === 'loading') {
    return sticky(<InternalStatusIndicator type="loading">{input.loadingText}</InternalStatusIndicator>);
  }
  if (statusType === 'error') {
    return sticky(
      <>
        <InternalStatusIndicator
          type="error"
          iconAriaLabel={input.errorIconAriaLabel}
          __display="inline"
          __animate={!hadFailed.current}
        >
          {input.errorText}
        </InternalStatusIndicator>{' '}
        {input.recoveryText && input.hasRecoveryCallback && (
          <InternalLink variant="recovery" onFollow={() => input.onRecoveryClick?.()}>
            {input.recoveryText}
          </InternalLink>
        )}
      </>,
    );
  }
  if (input.isEmpty && input.empty) return sticky(input.empty);
  if (input.isNoMatch && input.noMatch) return sticky(input.noMatch);
  if (input.isFiltered && input.filteringResultsText) return sticky(input.filteringResultsText);
  if (statusType === 'finished' && input.finishedText)
    return { content: input.finishedText, isSticky: false };
  return sticky(null);
}

interface DropdownFooterProps {
  content: ReactNode;
  id: string;
  hasItems?: boolean;
}

/** Shows the status and announces it. It is there without one too: a new live region is not listened to. */
export function DropdownFooter({ content, id, hasItems = true }: DropdownFooterProps) {
  return (
    <div className={clsx(styles.root, !content && styles.hidden, !hasItems && styles['no-items'])}>
      <LiveAnnouncer visible tagName="div" id={id}>
        {content && <div className={styles.status}>{content}</div>}
      </LiveAnnouncer>
    </div>
  );
}
