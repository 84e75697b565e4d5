/*
 * Works out two things for a container's header: the inline top that holds it in place, and
 * whether it is being held right now. A layout effect finds out whether the root scrolls within
 * the page, which decides the form of top. A second effect compares the positions of root and
 * header on scroll and resize. While the header is not sticky, no listeners are attached and no
 * style is returned.
 */
import { type CSSProperties, type RefObject, useContext, useEffect, useLayoutEffect, useState } from 'react';
import { AppLayoutStickyOffsetsContext } from '#src/kit/core/contexts/second-build-layout';
import { scrollsWithinPage } from '#src/kit/core/dom/clipping';
import { STICKY_OFFSET_VARIABLES } from '#src/kit/core/looks/custom-properties';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { KitBuildContext } from '#src/kit/core/registration/kit-build';

type ElementRef = RefObject<HTMLElement | null>;

/** Keeps a container's header area at the top of what scrolls, and tells while it stays behind there. */
export function useStickyHeader(
  root: ElementRef,
  header: ElementRef,
  isRequested: boolean,
  stickyOffset: number | undefined,
  mobileStickyOffset: number | undefined,
  disableStickyMobile: boolean,
  additionalOffset = false,
) {
  const isMobile = useMobileViewport();
  const { getStickyTop } = useContext(KitBuildContext);
  const layout = useContext(AppLayoutStickyOffsetsContext);
  const isSticky = isRequested && !(isMobile && disableStickyMobile);
  const [isInScrollArea, setInScrollArea] = useState(false);
  const [isStuck, setStuck] = useState(false);

  useLayoutEffect(() => {
    // Runs before the browser paints, so the first visible frame already has the right form of
    // top.
    if (isSticky && root.current) setInScrollArea(scrollsWithinPage(root.current));
  }, [isSticky, root]);

  useEffect(() => {
    if (!isSticky) return;
    function update() {
      // An unheld header starts at the root's inner top edge. With the root's top at -40 and a 1px
      // border the inner top is -39, so a header held at 0 counts as stuck.
      if (root.current && header.current) setStuck(getInnerTop(root.current) < getTop(header.current));
    }
    // Captured, as whatever scrolls may move the container.
    window.addEventListener('scroll', update, true);
    window.addEventListener('resize', update);
    return () => {
      window.removeEventListener('scroll', update, true);
      window.removeEventListener('resize', update);
    };
  }, [isSticky, root, header]);

  // With offsets of 50 and 20, a mobile viewport gets 30 and any other gets 50.
  const offset = (stickyOffset ?? 0) - (isMobile ? (mobileStickyOffset ?? 0) : 0);
  // The application layout leaves room for its own bars, which a scroll area of its own lies below.
  const layoutTop =
    isInScrollArea || stickyOffset !== undefined
      ? `${offset}px`
      : `calc(var(${STICKY_OFFSET_VARIABLES.top}, 0px) + ${offset}px + ${additionalOffset ? 12 : 0}px)`;
  // The build's own answer wins, unless there is no getStickyTop or it returns null or undefined.
  const top = getStickyTop?.({ stickyOffset, offset, layout, isMobile, isInScrollArea }) ?? layoutTop;
  const stickyStyles: { style?: CSSProperties } = isSticky ? { style: { top } } : {};
  // The state keeps its last value when the header stops being sticky, hence the second check.
  return { isSticky, isStuck: isSticky && isStuck, stickyStyles };
}

function getTop(element: HTMLElement): number {
  return element.getBoundingClientRect().top;
}

function getInnerTop(element: HTMLElement): number {
  // A width that can't be parsed gives NaN, which counts as 0 here.
  return getTop(element) + (Number.parseFloat(getComputedStyle(element).borderTopWidth) || 0);
}
