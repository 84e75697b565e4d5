/*
 * Draws the breadcrumbs and the content header over a ground, an empty element behind them that is
 * there only when something needs it. The heights go to the stylesheet as custom properties. A
 * header can come from the layout's props, or stand in the content, which then reports an
 * `overlapHeight`.
 */
import { clsx } from 'clsx';
import type { CSSProperties, ReactNode } from 'react';
import { CSS_CUSTOM_PROPERTIES } from '#src/kit/core/looks/custom-properties';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import type { AppLayoutVariantProps } from '../app-layout-props';
import frame from '../frame/skeleton-layout.module.css';
import testHooks from '../test-hooks.module.css';
import styles from './refresh-header.module.css';

interface RefreshHeaderProps {
  layout: AppLayoutVariantProps;
  breadcrumbs?: ReactNode;
  notificationsHeight: number;
  /** How far the ground reaches below a header that stands in the content, in px. */
  overlapHeight: number;
}

/** Breadcrumbs and content header, on a ground that the content overlaps. */
export function RefreshHeader({
  layout,
  breadcrumbs,
  notificationsHeight,
  overlapHeight,
}: RefreshHeaderProps) {
  const { contentHeader, headerVariant, disableContentHeaderOverlap } = layout;
  // Either kind of header counts: without a `contentHeader`, an `overlapHeight` of 30 is enough.
  const hasOverlap = Boolean(contentHeader) || overlapHeight > 0;
  // `disableContentHeaderOverlap` plays no part here: it takes away the overlapped class below,
  // and the ground stays.
  const hasGround = notificationsHeight > 0 || Boolean(breadcrumbs) || hasOverlap;
  // At 0 the overlap property is left undefined, so React doesn't set it and `0px` never stands in
  // for a missing value.
  const style = {
    [CSS_CUSTOM_PROPERTIES.notificationsHeight]: `${notificationsHeight}px`,
    [CSS_CUSTOM_PROPERTIES.overlapHeight]: overlapHeight > 0 ? `${overlapHeight}px` : undefined,
  } as CSSProperties;
  return (
    <div
      className={clsx(styles.header, headerVariant === 'high-contrast' && contextClassName('content-header'))}
      style={style}
    >
      {hasGround && (
        <div
          className={clsx(
            styles.ground,
            hasOverlap && !disableContentHeaderOverlap && styles['ground-overlapped'],
          )}
        />
      )}
      {breadcrumbs && (
        <div className={clsx(frame.centred, styles.breadcrumbs, testHooks.breadcrumbs)}>{breadcrumbs}</div>
      )}
      {contentHeader && <div className={clsx(frame.centred, styles['content-header'])}>{contentHeader}</div>}
    </div>
  );
}
