/*
 * Draws the head of the side navigation, a heading with one link and a line below it, and the
 * divider that the item lists use as well. Whether the link is active is decided by the caller,
 * which also gets the click when it leads there in this page.
 */
import { clsx } from 'clsx';
import type { MouseEvent } from 'react';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { FollowLink } from '../follow-link';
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

/**
 * The text span is rendered even without a text, so the analytics label, which is a selector for
 * it, still finds its element. A logo without text beside it gets the stretched style.
 */
export function SideNavigationHeader({ header, isActive, onFollow }: SideNavigationHeaderProps) {
  const { href, text, logo } = header;
  return (
    <>
      <h2 className={styles.header}>
        <FollowLink
          owner="SideNavigation"
          href={href}
          className={styles['header-link']}
          aria-current={isActive ? 'page' : undefined}
          onFollow={onFollow}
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
        </FollowLink>
      </h2>
      <SideNavigationDivider variant="header" isPresentational />
    </>
  );
}

interface SideNavigationDividerProps {
  variant?: 'default' | 'header';
  isPresentational?: boolean;
}

/**
 * Between items the line keeps its native role of separator. Under the header it is mere
 * decoration, and the presentation role hides that meaning from assistive technology.
 */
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
