/*
 * Describes the second build of the kit as one record of version, styles, icons and sticky header
 * position, which components can read in place of the defaults. Its icons are the built-in ones
 * without five of them, and with another view box for `script`. `getStickyTop` turns a header's
 * surroundings into a CSS length.
 */
import { cloneElement, type ReactElement, type SVGProps } from 'react';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import type { KitBuild, StickyHeaderPlace } from '#src/kit/core/registration/kit-build';
import { SECOND_PACKAGE_VERSION } from '#src/kit/core/registration/kit-identity';
import { objectRest } from '#src/kit/core/registration/root-props';
import { BUILT_IN_ICONS } from '#src/kit/display/icon/built-in-icons';
import { CSS_CUSTOM_PROPERTIES } from './custom-properties';
import { secondSheets } from './sheets';

/** The older build of the kit that draws the tree table: the same components, told apart by this record. */
export const secondBuild: KitBuild = {
  version: SECOND_PACKAGE_VERSION,
  styles: secondSheets,
  reduced: true,
  direction: 'ltr',
  icons: {
    ...objectRest(BUILT_IN_ICONS, ['arrow-right', 'gen-ai', 'heart-filled', 'send', 'subtract-minus']),
    script: cloneElement(BUILT_IN_ICONS.script as ReactElement<SVGProps<SVGSVGElement>>, {
      viewBox: '0 0 16 17',
    }),
  },
  getStickyTop,
};

function getStickyTop({ stickyOffset, offset, layout, isMobile, isInScrollArea }: StickyHeaderPlace) {
  // The number is a fallback, used by the browser when the custom property isn't set.
  const read = (name: string, otherwise: number) => `var(${CSS_CUSTOM_PROPERTIES[name]}, ${otherwise}px)`;
  // An explicit offset of 0 is kept, as `??` skips just null and undefined.
  const base = stickyOffset ?? (isInScrollArea ? 0 : layout.stickyOffsetTop);
  // On mobile the bar's height and `offset` are added: a layout offset of 40, a bar of 50 and an
  // `offset` of 10 give "100px" without visual refresh.
  if (isMobile) {
    return isVisualRefresh()
      ? `calc(${read('offsetTop', 0)} + ${read('mobileBarHeight', 0)} + ${offset}px)`
      : `${layout.stickyOffsetTop + layout.mobileBarHeight + offset}px`;
  }
  return isVisualRefresh() && !isInScrollArea ? read('offsetTopWithNotifications', base) : `${base}px`;
}
