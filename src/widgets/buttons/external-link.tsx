/*
 * Shows a link that is really a button with the role of a link, and opens its address from the
 * click handler. The handler prefers the browser that the phone shell offers, and falls back to a
 * new window. The underlined form is the same link with a fixed colour and one more class.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { IconName } from '#src/kit/display/icon/icon';
import { getPhoneShell } from '#src/platform/phone-shell';
import { Icon } from '../kit-wrappers/icon';
import styles from './external-link.module.css';
import { LinkButton } from './plain-buttons';

export interface ExternalLinkProps {
  href: string;
  text?: string;
  /**
   * Shown only where the text is missing or empty.
   */
  children?: ReactNode;
  showIcon?: boolean;
  icon?: IconName;
  wordWrap?: boolean;
  linkColor?: string;
  dataCy?: string;
  className?: string;
}

/** The one way out of the program to another address. Without a text of its own it reads "Learn more". */
export function ExternalLink({
  href,
  text,
  children,
  showIcon = true,
  icon = 'external',
  wordWrap,
  linkColor,
  dataCy,
  className,
}: ExternalLinkProps) {
  const { t } = useTranslation();
  return (
    <LinkButton
      role="link"
      className={className}
      data-cy={dataCy}
      linkColor={linkColor}
      wordWrap={wordWrap}
      aria-label={text || children ? undefined : t('common.learn_more_external')}
      onClick={() => openOutside(href)}
    >
      {text || children || t('common.learn_more')}
      {showIcon && <Icon name={icon} className={styles.icon} />}
    </LinkButton>
  );
}

/** Has the colour of the text around it. */
export function UnderlinedExternalLink({ className, ...props }: Omit<ExternalLinkProps, 'linkColor'>) {
  return (
    <ExternalLink
      {...props}
      linkColor="var(--kelvraui-color-text-body)"
      className={clsx(styles.underlined, className)}
    />
  );
}

function openOutside(address: string) {
  // Without a shell, or without this part of it, the result is undefined and window.open takes
  // over. There, noopener leaves the new page no handle on this window.
  const browser = getPhoneShell()?.inAppBrowser;
  if (browser) browser.open(address, '_system');
  else window.open(address, '_blank', 'noopener,noreferrer');
}
