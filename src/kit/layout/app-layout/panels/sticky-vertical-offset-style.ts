import type { CSSProperties } from 'react';
import { STICKY_OFFSET_VARIABLES } from '#src/kit/core/looks/custom-properties';

/** Tells sticky content how far the layout's fixed bars reach. The two texts are lengths, such as "40px". */
export function stickyVerticalOffsetStyle(
  headerHeight: number,
  footerHeight: number,
  stickyNotificationsHeight: string,
  mobileBarHeight: string,
  disableBodyScroll: boolean,
  isMobile: boolean,
  /** What a panel covers above the footer, also of content that scrolls by itself. */
  coveredHeight = 0,
): CSSProperties {
  // Content that scrolls by itself begins below the header anyway.
  const [top, bottom] = disableBodyScroll ? [0, 0] : [headerHeight, footerHeight];
  return {
    [STICKY_OFFSET_VARIABLES.top]: `calc(${top}px + ${isMobile ? mobileBarHeight : stickyNotificationsHeight})`,
    [STICKY_OFFSET_VARIABLES.bottom]: `${bottom + coveredHeight}px`,
  } as CSSProperties;
}
