/*
 * Renders what stands inside main below the messages: breadcrumbs and content header in a first
 * wrapper, the content in a second one. Both wrappers get the same content type and width limit,
 * so that header and content line up. Extra top padding goes to the content header or the content
 * when nothing stands above it. The content's style carries the offsets for sticky elements, made
 * from header, footer, messages, phone bar and split panel.
 */
import { clsx } from 'clsx';
import type { CSSProperties, ReactNode } from 'react';
import type { AppLayoutVariantProps, ContentType } from '../app-layout-props';
import { stickyVerticalOffsetStyle } from '../panels/sticky-vertical-offset-style';
import testHooks from '../test-hooks.module.css';
import styles from './classic-content.module.css';

interface ClassicContentProps {
  layout: AppLayoutVariantProps;
  isMobile: boolean;
  contentWidthStyles?: CSSProperties;
  /** Their region isn't empty. */
  hasNotifications: boolean;
  /**
   * Is 0 when the messages don't stick, even if hasNotifications is true.
   */
  stickyNotificationsHeight: number;
  /**
   * Counted as 0 below when the layout scrolls by itself, since the bar then stands outside main,
   * the scroller.
   */
  mobileBarHeight: number;
  /** What a split panel covers at the bottom. */
  coveredHeight: number;
}

/** Breadcrumbs, content header and content. */
export function ClassicContent({ layout, isMobile, contentWidthStyles, ...props }: ClassicContentProps) {
  const { placement, contentType, contentHeader, disableContentPaddings, disableBodyScroll = false } = layout;
  // On a phone they stand in the bar.
  const breadcrumbs = !isMobile && layout.breadcrumbs;
  // Needs a content header: without one there is nothing for the content to overlap, whatever
  // disableContentHeaderOverlap says.
  const overlaps = contentHeader && !layout.disableContentHeaderOverlap;
  const wrapper = { contentType, isMobile, contentWidthStyles };
  return (
    <>
      {(breadcrumbs || contentHeader) && (
        <AppLayoutContentWrapper {...wrapper}>
          {breadcrumbs && (
            <div className={clsx(styles.breadcrumbs, testHooks.breadcrumbs)}>{breadcrumbs}</div>
          )}
          {contentHeader && (
            <div
              className={clsx(
                styles['content-header'],
                overlaps && styles['content-header-overlapped'],
                !breadcrumbs && !props.hasNotifications && styles['extra-top-padding'],
              )}
            >
              {contentHeader}
            </div>
          )}
        </AppLayoutContentWrapper>
      )}
      <AppLayoutContentWrapper
        {...wrapper}
        disablePaddings={disableContentPaddings}
        className={clsx(
          testHooks.content,
          overlaps && styles['content-overlapped'],
          !disableContentPaddings && [
            styles.content,
            !breadcrumbs && !contentHeader && styles['extra-top-padding'],
          ],
        )}
        style={stickyVerticalOffsetStyle(
          placement.insetBlockStart,
          placement.insetBlockEnd,
          `${props.stickyNotificationsHeight}px`,
          `${disableBodyScroll ? 0 : props.mobileBarHeight}px`,
          disableBodyScroll,
          isMobile,
          props.coveredHeight,
        )}
      >
        {layout.content}
      </AppLayoutContentWrapper>
    </>
  );
}

interface ContentWrapperProps {
  className?: string;
  style?: CSSProperties;
  contentType: ContentType;
  disablePaddings?: boolean;
  isMobile: boolean;
  contentWidthStyles?: CSSProperties;
  children: ReactNode;
}

function AppLayoutContentWrapper({ className, style, children, ...props }: ContentWrapperProps) {
  // Without paddings the width limit and the content-type class are dropped as well, so a form's
  // maxWidth has no effect on its content here.
  if (props.disablePaddings) {
    return (
      <div className={className} style={style}>
        {children}
      </div>
    );
  }
  // The className moves to the inner element here, next to the width limit, while style stays on
  // the outer one.
  return (
    <div
      className={clsx(styles['content-wrapper'], props.isMobile && styles['content-wrapper-mobile'])}
      style={style}
    >
      <div
        className={clsx(className, styles[`content-type-${props.contentType}`])}
        style={props.contentWidthStyles}
      >
        {children}
      </div>
    </div>
  );
}
