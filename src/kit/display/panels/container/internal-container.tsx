/*
 * Draws a container: optional media, a header area that can stick, the content and an optional
 * footer. `useStickyHeader` gets the refs of the root and the header area and returns the sticky
 * state. From there it goes to the header's classes, to a context for whatever stands in the
 * header and, in the reduced build, to the layout around. Refs from callers are merged with the
 * component's own, so that one element can serve them all.
 */
import { clsx } from 'clsx';
import {
  type ComponentProps,
  type CSSProperties,
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useRef,
} from 'react';
import { AppLayoutStickyOffsetsContext } from '#src/kit/core/contexts/second-build-layout';
import { useScrollTabStop } from '#src/kit/core/focus/use-scroll-tab-stop';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { VisualContextScope } from '#src/kit/core/looks/visual-context';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { analyticsLabelAttribute } from '#src/kit/core/registration/analytics-metadata';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import sheet from './container.module.css';
import { ContainerContextProvider, ContainerStickyStateContext } from './container-context';
import { useHeaderHeightReport } from './use-header-height-report';
import { useStickyHeader } from './use-sticky-header';

export interface ContainerBodyProps extends RootProps {
  /** Usually a `Header`. */
  header?: ReactNode;
  /**
   * Without children the content area is still there, but the header gets the same class as with
   * hidden content. A falsy child such as 0 has that effect too.
   */
  children?: ReactNode;
  footer?: ReactNode;
  disableHeaderPaddings?: boolean;
  disableContentPaddings?: boolean;
  /** Fills the height of what it stands in. */
  fitHeight?: boolean;
  media?: ContainerMedia;
}

interface ContainerMedia {
  /** An image or a video. */
  content?: ReactNode;
  /**
   * Has no effect without `content`. The top is the default.
   */
  position?: 'top' | 'side';
  /** For media at the top. */
  height?: CSSProperties['height'];
  /** For media at the side. */
  width?: CSSProperties['width'];
}

export interface InternalContainerProps extends ContainerBodyProps, InternalRootProps {
  /** Besides the public ones, the looks that a table or cards need. */
  variant?: 'default' | 'stacked' | 'cards' | 'full-page' | 'embedded';
  /** Keeps the header area in view while the container scrolls past. */
  __stickyHeader?: boolean;
  /** In px from the top of what scrolls. */
  __stickyOffset?: number;
  /** Taken off the offset on a phone. */
  __mobileStickyOffset?: number;
  /**
   * True unless given, so a header sticks on a phone only where the caller passes false.
   */
  __disableStickyMobile?: boolean;
  /** The container takes up the page. */
  __fullPage?: boolean;
  /** The content is there but not shown, as in a collapsed section. */
  __hiddenContent?: boolean;
  /** Sets the header on the dark ground of a page's top. Of the second build. */
  __darkHeader?: boolean;
  /**
   * Receives the header area as a whole, not the node given as `header`.
   */
  __headerRef?: Ref<HTMLElement>;
  __disableFooterDivider?: boolean;
  __disableFooterPaddings?: boolean;
  __funnelSubStepProps?: ComponentProps<'div'>;
  /**
   * Receives the element around header, content and footer, which leaves the media out.
   * `__funnelSubStepProps` go to the root instead.
   */
  __subStepRef?: Ref<HTMLElement>;
}

export function InternalContainer({
  variant = 'default',
  header,
  children,
  footer,
  disableHeaderPaddings = false,
  disableContentPaddings = false,
  fitHeight = false,
  media,
  __stickyHeader = false,
  __stickyOffset,
  __mobileStickyOffset,
  __disableStickyMobile = true,
  __fullPage = false,
  __hiddenContent = false,
  __darkHeader = false,
  __headerRef,
  __disableFooterDivider = false,
  __disableFooterPaddings = false,
  __funnelSubStepProps,
  __subStepRef,
  __internalRootRef,
  ...props
}: InternalContainerProps) {
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  // Ties the analytics label to this container's own header. The selector goes from this id to a
  // direct child, so headings of containers within the content don't match.
  const contentId = usePrefixedId();
  const root = useRef<HTMLDivElement>(null);
  const rootRef = useMergeRefs(root, __internalRootRef);
  const headerArea = useRef<HTMLDivElement>(null);
  // Hooks must run on every render, so this one is switched off by an option instead of being
  // skipped.
  const reportHeight = useHeaderHeightReport({
    disabled: !(isVisualRefresh() && variant === 'full-page' && __darkHeader),
  });
  const headerRef = useMergeRefs(headerArea, __headerRef, reportHeight);
  const subStepRef = useMergeRefs(__subStepRef);

  // The result goes to the content area, the part that scrolls when the container has to fit a
  // height.
  const scrollTabStop = useScrollTabStop(fitHeight);
  const isMobile = useMobileViewport();
  // `__fullPage` and the variant "full-page" are separate switches. This one leads to the header's
  // full-page class and its cover, the variant to its own styles, the height report and the sticky
  // background.
  const isRefreshedPage = isVisualRefresh() && __fullPage;
  const { isSticky, isStuck, stickyStyles } = useStickyHeader(
    root,
    headerArea,
    __stickyHeader,
    __stickyOffset,
    __mobileStickyOffset,
    __disableStickyMobile,
    isRefreshedPage && !isMobile,
  );

  const { setHasStickyBackground } = useContext(AppLayoutStickyOffsetsContext);
  // Asks for the background as soon as the header can stick, not just once it is stuck: `isSticky`
  // counts here, not `isStuck`.
  const needsBackground = reduced && isSticky && variant === 'full-page';
  // The cleanup takes the request back when the condition ends or the container goes away.
  // Otherwise the layout would keep a background for a header that no longer needs it. The setter
  // is optional, as the context may hold none.
  useEffect(() => {
    if (!needsBackground) return;
    setHasStickyBackground?.(true);
    return () => setHasStickyBackground?.(false);
  }, [needsBackground, setHasStickyBackground]);

  // Undefined means no media at all: `{ position: 'side' }` without content draws neither the
  // media area nor its class on the root. Content without a position gives "top".
  const mediaPosition = media?.content ? (media.position ?? 'top') : undefined;
  // `className` is taken out to be joined with the container's own classes. Left among the rest,
  // it would be lost to the one set further down.
  const { className, ...rootProps } = pickRootProps(props);

  // The order of the spreads decides who wins: funnel props override root props of the same name,
  // and `ref` and `className` come last so that no spread replaces them.
  return (
    <div
      {...rootProps}
      {...__funnelSubStepProps}
      {...(!reduced && analyticsLabelAttribute(`[id="${contentId}"] > .${styles.header} :is(h1, h2, h3)`))}
      ref={rootRef}
      className={clsx(
        className,
        styles.root,
        styles[`variant-${variant}`],
        fitHeight && styles['fit-height'],
        mediaPosition && styles[`with-${mediaPosition}-media`],
      )}
    >
      {mediaPosition && (
        <div
          className={clsx(styles.media, styles[`media-${mediaPosition}`])}
          style={mediaPosition === 'top' ? { height: media?.height } : { width: media?.width }}
        >
          {media?.content}
        </div>
      )}
      <div id={contentId} ref={subStepRef} className={styles['content-wrapper']}>
        {header && (
          <ContainerContextProvider>
            <ContainerStickyStateContext value={{ isStuck }}>
              <div
                {...stickyStyles}
                ref={headerRef}
                className={clsx(
                  styles.header,
                  styles[`header-variant-${variant}`],
                  isSticky && styles['header-sticky-enabled'],
                  isStuck && styles['header-stuck'],
                  isRefreshedPage && styles['header-full-page'],
                  !disableHeaderPaddings && styles['with-paddings'],
                  (!children || __hiddenContent) && styles['with-hidden-content'],
                )}
              >
                {isRefreshedPage && isStuck && !isMobile && <div className={styles['header-cover']} />}
                {__darkHeader ? (
                  <VisualContextScope contextName="content-header" className={styles['dark-header']}>
                    {header}
                  </VisualContextScope>
                ) : (
                  header
                )}
              </div>
            </ContainerStickyStateContext>
          </ContainerContextProvider>
        )}
        <div
          {...scrollTabStop}
          className={clsx(styles.content, !disableContentPaddings && styles['with-paddings'])}
        >
          {children}
        </div>
        {footer && (
          <div
            className={clsx(
              styles.footer,
              !__disableFooterDivider && styles['with-divider'],
              !__disableFooterPaddings && styles['with-paddings'],
            )}
          >
            {footer}
          </div>
        )}
      </div>
    </div>
  );
}
