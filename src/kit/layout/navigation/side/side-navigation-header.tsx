import { clsx } from 'clsx';
import { type MouseEvent, useRef } from 'react';
import { isPlainPrimaryClick } from '#src/kit/core/events/keys';
import { assertSafeHref, useAnchorHref } from '#src/kit/core/events/safe-href';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import styles from './side-navigation.module.css';

export interface SideNavigationHeaderLink {
  href: string;
  text?: string;
  logo?: { src: string; alt: string };
}

interface SideNavigationHeaderProps {
  header: SideNavigationHeaderLink;
  isActive: boolean;
  onFollow(event: MouseEvent): void;
}

export function SideNavigationHeader({ header, isActive, onFollow }: SideNavigationHeaderProps) {
  const { href, text, logo } = header;
  assertSafeHref('SideNavigation', href);
  const anchor = useRef<HTMLAnchorElement>(null);
  return (
    <>
      <h2 className={styles.header}>
        <a
          ref={anchor}
          href={useAnchorHref(anchor, href)}
          className={styles['header-link']}
          aria-current={isActive ? 'page' : undefined}
          onClick={(event) => {
            if (isPlainPrimaryClick(event)) onFollow(event);
          }}
          {...analyticsMetadataAttributes({
            action: 'click',
            detail: {
              position: 'header',
              label: `.${styles['header-link-text']}`,
              href,
              external: 'false',
            },
          })}
        >
          {logo && (
            <img
              src={logo.src}
              alt={logo.alt}
              className={clsx(styles['header-logo'], !text && styles['header-logo-stretched'])}
            />
          )}
          <span className={styles['header-link-text']}>{text}</span>
        </a>
      </h2>
      <SideNavigationDivider variant="header" isPresentational />
    </>
  );
}

interface SideNavigationDividerProps {
  variant?: 'default' | 'header';
  isPresentational?: boolean;
}

export function SideNavigationDivider({
  variant = 'default',
  isPresentational = false,
}: SideNavigationDividerProps) {
  return (
    <hr
      className={clsx(styles.divider, styles[`divider-${variant}`])}
      role={isPresentational ? 'presentation' : undefined}
    />
  );
}
