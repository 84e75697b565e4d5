import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import type { IconName } from '#src/kit/display/icon/icon';
import { Icon } from '../kit-wrappers/icon';
import styles from './heading-with-count.module.css';

interface HeadingWithCountProps {
  title: ReactNode;
  /** Stands in parentheses after the title, unless it is the number 0. */
  count?: string | number;
  iconName?: IconName;
  /** It names the page, not only a part of it. */
  isPageTitle?: boolean;
  className?: string;
}

export function HeadingWithCount({ title, count, iconName, isPageTitle, className }: HeadingWithCountProps) {
  return (
    <>
      {iconName && <Icon name={iconName} size="medium" className={styles.icon} />}
      {/* biome-ignore lint/a11y/useSemanticElements: phones draw every h2 as the title of a page. */}
      <span role="heading" aria-level={isPageTitle ? 1 : 2} className={className}>
        {title}
        {count ? (
          <>
            &nbsp;
            <TableCounter ariaLabel={typeof title === 'string' ? `${title} ${count}` : undefined}>
              ({count})
            </TableCounter>
          </>
        ) : null}
      </span>
    </>
  );
}

interface TableCounterProps {
  ariaLabel?: string;
  className?: string;
  children: ReactNode;
}

/** How many there are; a change is announced. */
export function TableCounter({ ariaLabel, className, children }: TableCounterProps) {
  return (
    <span
      className={clsx(styles.count, className)}
      role="status"
      aria-live="polite"
      aria-label={ariaLabel}
      data-cy="table-counter"
    >
      {children}
    </span>
  );
}
