/*
 * Wraps the notifications of a page in two elements: the outer one takes the ref, the looks and
 * the sticky position, the inner section carries the accessible label and the class that tests
 * look for.
 */
import { clsx } from 'clsx';
import type { ReactNode, Ref } from 'react';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import type { AppLayoutLabels, AppLayoutProps } from '../app-layout-props';
import testHooks from '../test-hooks.module.css';
import styles from './skeleton-layout.module.css';

interface NotificationsProps {
  ref?: Ref<HTMLDivElement>;
  ariaLabels: AppLayoutLabels;
  /**
   * Only 'high-contrast' changes anything here: it adds the visual context class of the content
   * header, so that both share one look.
   */
  headerVariant?: AppLayoutProps['headerVariant'];
  /** They stay in view, but for a phone, where they would cover too much. */
  isSticky?: boolean;
  children: ReactNode;
}

export function Notifications({ ref, ariaLabels, headerVariant, isSticky, children }: NotificationsProps) {
  return (
    <div
      ref={ref}
      className={clsx(
        headerVariant === 'high-contrast' && contextClassName('content-header'),
        styles.centred,
        styles.notifications,
        isSticky && styles['notifications-sticky'],
      )}
    >
      <section className={testHooks.notifications} aria-label={ariaLabels.notifications}>
        {children}
      </section>
    </div>
  );
}
