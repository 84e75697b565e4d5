import { cloneElement, type ReactElement, type SVGProps } from 'react';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import type { KitBuild, StickyHeaderPlace } from '#src/kit/core/registration/kit-build';
import { SECOND_PACKAGE_VERSION } from '#src/kit/core/registration/kit-identity';
import { objectRest } from '#src/kit/core/registration/root-props';
import { BUILT_IN_ICONS } from '#src/kit/display/icon/built-in-icons';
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

/** The main build's layout sets none of these properties. */
function getStickyTop({ offset, isMobile, isInScrollArea }: StickyHeaderPlace): string {
  const read = (name: string, otherwise: number) => `var(--kelvraui-${name}-y98gph, ${otherwise}px)`;
  if (!isVisualRefresh()) return `${offset}px`;
  if (isMobile) return `calc(${read('offset-top', 0)} + ${read('mobile-bar-height', 0)} + ${offset}px)`;
  return isInScrollArea ? `${offset}px` : read('offset-top-with-notifications', offset);
}
