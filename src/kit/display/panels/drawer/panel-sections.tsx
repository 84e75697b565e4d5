/*
 * Renders one root element that holds either a loading indicator or the header, children and
 * footer in this order. Loading takes precedence: whatever else is passed is left out of the tree,
 * so state inside the children does not outlive a switch to loading. An empty header or footer
 * gets no wrapper element.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { isAppLayoutToolbarEnabled } from '#src/kit/core/looks/visual-refresh';
import { type InternalRootProps, pickRootProps } from '#src/kit/core/registration/root-props';
import { InternalStatusIndicator } from '../../status/status-indicator/status-indicator';
import styles from './panel-sections.module.css';

interface PanelSectionsProps extends InternalRootProps {
  header?: ReactNode;
  children?: ReactNode;
  footer?: ReactNode;
  loading?: boolean;
  loadingText?: string;
}

/** The contents of a side panel, or that they are on their way. */
export function PanelSections({
  header,
  children,
  footer,
  loading,
  loadingText,
  __internalRootRef,
  ...props
}: PanelSectionsProps) {
  // The class name is taken out so that it can be joined with the panel's own classes instead of
  // being overwritten by them.
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <div
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.panel, isAppLayoutToolbarEnabled() && styles['with-toolbar'])}
    >
      {loading ? (
        <InternalStatusIndicator type="loading">
          <LiveAnnouncer visible>{loadingText}</LiveAnnouncer>
        </InternalStatusIndicator>
      ) : (
        <>
          {header && <div className={styles.header}>{header}</div>}
          {children}
          {footer && <div className={styles.footer}>{footer}</div>}
        </>
      )}
    </div>
  );
}
