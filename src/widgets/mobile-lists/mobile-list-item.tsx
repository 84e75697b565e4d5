/*
 * Lays out one row of a phone's list: an optional arrow, a wide button with the content, and an
 * end column for a centred status and actions. The row keeps no state. Presses go to the caller
 * through `onClick`, and the caller answers with a new `expanded`, which turns the arrow and shows
 * the section underneath.
 */
import { clsx } from 'clsx';
import { Children, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { UnstyledButton } from '../buttons/plain-buttons';
import { Icon } from '../kit-wrappers/icon';
import styles from './mobile-list-item.module.css';

interface MobileListItemProps {
  main: ReactNode;
  /** Side by side on a second line. */
  subs?: ReactNode[];
  status?: ReactNode;
  /** At the end of the first line, or in the middle of the row's height. */
  statusPosition?: 'top' | 'center';
  /**
   * Stands beside the content button, not in it, since buttons can't be nested; a press on it
   * doesn't bubble through that button.
   */
  actionsButton?: ReactNode;
  isExpandable?: boolean;
  expanded?: boolean;
  /**
   * Mounted while `expanded` is true, whatever `isExpandable` says.
   */
  expandableSection?: ReactNode;
  /**
   * Shared by the arrow and the content, so a press on either does the same.
   */
  onClick?: () => void;
  dataCy?: string;
}

/** A row of a phone's list. It reaches through the padding of its panel, from edge to edge. */
export function MobileListItem({
  main,
  subs = [],
  status,
  statusPosition = 'top',
  actionsButton,
  isExpandable = false,
  expanded = false,
  expandableSection,
  onClick,
  dataCy,
}: MobileListItemProps) {
  const { t } = useTranslation();
  // Drops what would leave an empty span but keeps a zero: `[0, '', null, 'A']` becomes `[0,
  // 'A']`.
  const shownSubs = subs.filter((sub) => sub || sub === 0);
  // Falsy for a status at the top, so that the end column is left out unless there are actions.
  const centerStatus = statusPosition === 'center' && status;
  return (
    <>
      <div className={styles.row} data-cy={dataCy}>
        {isExpandable && (
          <UnstyledButton
            className={styles.expander}
            aria-expanded={expanded}
            aria-label={t(expanded ? 'common.collapse' : 'common.expand')}
            data-cy="show-positions-button"
            onClick={onClick}
          >
            <Icon name={expanded ? 'caret-down-filled' : 'caret-right-filled'} />
          </UnstyledButton>
        )}
        <UnstyledButton
          className={styles.content}
          aria-expanded={isExpandable ? expanded : undefined}
          onClick={onClick}
        >
          <span className={styles.main}>
            <span>{main}</span>
            {statusPosition === 'top' && subs.length > 0 && status}
          </span>
          {shownSubs.length > 0 && (
            <span className={styles.subs}>
              {Children.map(shownSubs, (sub) => (
                <span>{sub}</span>
              ))}
            </span>
          )}
        </UnstyledButton>
        {(centerStatus || actionsButton) && (
          <div className={clsx(styles.end, actionsButton && styles['with-actions'])}>
            {centerStatus}
            {actionsButton}
          </div>
        )}
      </div>
      {expanded && <div className={styles.section}>{expandableSection}</div>}
    </>
  );
}
