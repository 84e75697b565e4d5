/*
 * Wraps the messages in a labelled section that can stick below the page's header. Stickiness is a
 * class on the outer element, while the ref goes to the section inside, whose height the layout
 * measures.
 */
import { clsx } from 'clsx';
import type { ReactNode, Ref } from 'react';
import type { AppLayoutLabels } from '../app-layout-props';
import styles from './classic-content.module.css';

interface ClassicNotificationsProps {
  ref?: Ref<HTMLElement>;
  sticky?: boolean;
  /**
   * Is 0 when the layout scrolls by itself, as the page's header is then outside the scroller.
   */
  topOffset: number;
  disableContentPaddings?: boolean;
  labels: AppLayoutLabels;
  testUtilsClassName?: string;
  children: ReactNode;
}

export function ClassicNotifications(props: ClassicNotificationsProps) {
  const { ref, sticky, topOffset, disableContentPaddings, labels, testUtilsClassName, children } = props;
  // The wrapper stays when it doesn't stick, so that a turn of the phone doesn't announce the messages anew.
  return (
    <div className={clsx(sticky && styles['notifications-sticky'])} style={{ insetBlockStart: topOffset }}>
      <section
        ref={ref}
        className={clsx(testUtilsClassName, disableContentPaddings && styles['no-content-paddings'])}
        aria-label={labels.notifications}
      >
        {children}
      </section>
    </div>
  );
}
