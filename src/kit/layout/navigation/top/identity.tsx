import { clsx } from 'clsx';
import type { Ref } from 'react';
import { type ComponentEventHandler, emitCancelableEvent } from '#src/kit/core/events/component-event';
import { FollowLink } from '../follow-link';
import styles from './top-navigation.module.css';

/** Whose pages the bar stands above. It leads to their start. */
export interface TopNavigationIdentity {
  href: string;
  title?: string;
  logo?: { src: string; alt?: string };
  /** Called when the link is followed in this page; prevent it to lead there yourself. */
  onFollow?: ComponentEventHandler<object>;
}

interface IdentityProps {
  ref?: Ref<HTMLDivElement>;
  identity: TopNavigationIdentity;
  hideTitle?: boolean;
}

export function Identity({ ref, identity, hideTitle = false }: IdentityProps) {
  const { href, title, logo, onFollow } = identity;
  return (
    <div ref={ref} className={clsx(styles.identity, !logo && styles['no-logo'])}>
      <FollowLink
        owner="TopNavigation"
        href={href}
        className={styles['identity-link']}
        onFollow={(event) => emitCancelableEvent(onFollow, {}, event)}
      >
        {/* Beside the title a logo needs no name; alone it is all that names the link. */}
        {logo && <img src={logo.src} alt={logo.alt || (hideTitle && title) || ''} className={styles.logo} />}
        {title && !hideTitle && <span className={styles.title}>{title}</span>}
      </FollowLink>
    </div>
  );
}
