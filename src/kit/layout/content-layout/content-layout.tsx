/*
 * Lays out the main part of a page over a ground that is an element of its own, behind the header
 * and not wrapped around it. The public component registers itself and passes everything on to the
 * internal one, which turns the props into classes, a custom property for the content's width and
 * the parts that are present. The ground's measured height goes up through a context, so that a
 * surrounding layout can continue it. On unmounting, a height of 0 takes that back.
 */
import { clsx } from 'clsx';
import { type CSSProperties, type ReactNode, type RefObject, useContext, useEffect, useRef } from 'react';
import { BackgroundOverlapContext } from '#src/kit/core/contexts/background-overlap';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { CSS_CUSTOM_PROPERTIES } from '#src/kit/core/looks/custom-properties';
import { useColorMode } from '#src/kit/core/looks/mode-classes';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalGrid } from '../grid/grid';
import styles from './content-layout.module.css';

export interface ContentLayoutProps extends RootProps {
  /**
   * Without it `secondaryHeader` isn't rendered either.
   */
  header?: ReactNode;
  /** Beside the header, and only with one. */
  secondaryHeader?: ReactNode;
  /** "high-contrast" makes the header's ground dark in the refreshed look. */
  headerVariant?: 'default' | 'divider' | 'high-contrast';
  /** A CSS background for the ground behind the header. */
  headerBackgroundStyle?: string | ((mode: 'light' | 'dark') => string);
  breadcrumbs?: ReactNode;
  notifications?: ReactNode;
  /**
   * Leaving it out has the same effect on the ground as `disableOverlap`, as there is nothing to
   * reach up into it.
   */
  children?: ReactNode;
  /** By default the content reaches up into the header's ground. */
  disableOverlap?: boolean;
  /** For a page whose frame leaves no room at the sides. */
  defaultPadding?: boolean;
  /** In px. */
  maxContentWidth?: number;
}

/** The main part of a page: its header on a ground of its own, and the content below. */
export function ContentLayout(props: ContentLayoutProps) {
  const { disableOverlap } = props;
  const registration = useComponentRegistration('ContentLayout', { props: { disableOverlap } });
  return <InternalContentLayout {...getExternalProps(props)} {...registration} />;
}
setDisplayName(ContentLayout, 'ContentLayout');

/** As much as browsers can lay out, in px. */
const CONTENT_LAYOUT_UNBOUNDED_WIDTH = 8947848.525;

/**
 * Notifications, breadcrumbs and headers leave no empty wrapper when absent, whereas the ground
 * and the content are rendered in every case. The ground must be, since its height is observed.
 */
export function InternalContentLayout({
  header,
  secondaryHeader,
  headerVariant = 'default',
  headerBackgroundStyle,
  breadcrumbs,
  notifications,
  children,
  disableOverlap = false,
  defaultPadding = false,
  maxContentWidth = Number.POSITIVE_INFINITY,
  __internalRootRef,
  ...props
}: ContentLayoutProps & InternalRootProps) {
  const rootRef = useRef<HTMLElement>(null);
  const groundRef = useRef<HTMLDivElement>(null);
  // The mode is looked up from the layout's own root element, and is used only when
  // `headerBackgroundStyle` is a function.
  const colorMode = useColorMode(rootRef);
  useBackgroundOverlapReport(groundRef);

  // Outside the refreshed look "high-contrast" renders like the default variant.
  const isDark = headerVariant === 'high-contrast' && isVisualRefresh();
  // This is false or a class name, and `clsx` drops the false. The class goes on the ground and on
  // each part above it, but not on the content. With a secondary header it wraps the header alone,
  // so the secondary one keeps the ordinary colours.
  const contrast = isDark && contextClassName('content-header');
  const divider = headerVariant === 'divider' && styles['with-divider'];
  const headerClassName = clsx(styles.header, divider);
  // The default of Infinity would become "Infinitypx", which is no valid CSS length, so a huge
  // finite number takes its place. A limit of 800 passes through as "800px".
  const width = maxContentWidth < Number.MAX_VALUE ? maxContentWidth : CONTENT_LAYOUT_UNBOUNDED_WIDTH;
  // The caller's class is taken out to be joined with the layout's own classes below. Left in the
  // spread, it would be overwritten by the later `className`.
  const { className, ...rootProps } = pickRootProps(props);

  // The root element serves two owners, the colour mode lookup here and the ref from the
  // registration, so their refs are merged into one.
  return (
    <div
      {...rootProps}
      ref={useMergeRefs<HTMLElement>(rootRef, __internalRootRef)}
      className={clsx(
        className,
        styles.layout,
        (disableOverlap || !children) && styles['no-overlap'],
        isVisualRefresh() && styles['visual-refresh'],
        defaultPadding && styles['default-padding'],
        notifications && styles['has-notifications'],
      )}
      style={{ [CSS_CUSTOM_PROPERTIES.contentLayoutMaxContentWidth]: `${width}px` } as CSSProperties}
    >
      <div
        ref={groundRef}
        className={clsx(styles.ground, !headerBackgroundStyle && styles['default-ground'], contrast)}
      >
        {headerBackgroundStyle && (
          <div
            className={styles['own-ground']}
            style={{
              background:
                typeof headerBackgroundStyle === 'function'
                  ? headerBackgroundStyle(colorMode)
                  : headerBackgroundStyle,
            }}
          />
        )}
      </div>
      {notifications && <div className={clsx(styles.notifications, contrast)}>{notifications}</div>}
      {breadcrumbs && <div className={clsx(styles.breadcrumbs, contrast)}>{breadcrumbs}</div>}
      {header && !secondaryHeader && <div className={clsx(headerClassName, contrast)}>{header}</div>}
      {header && secondaryHeader && (
        <div className={headerClassName}>
          <InternalGrid
            gridDefinition={[{ colspan: { default: 12, xs: 9 } }, { colspan: { default: 12, xs: 3 } }]}
          >
            <div className={clsx(contrast)}>{header}</div>
            {secondaryHeader}
          </InternalGrid>
        </div>
      )}
      <div className={clsx(styles.content, divider)}>{children}</div>
    </div>
  );
}

/** Lets the application layout around it continue the header's ground to the page's edges. */
function useBackgroundOverlapReport(ground: RefObject<HTMLElement | null>) {
  // What to do with the height is up to whoever provides the context.
  const report = useContext(BackgroundOverlapContext);
  // Reports the ground's height whenever its size changes. It includes the part that reaches under
  // the content, for example 50 + 16 + 40 = 106 for a header of 50 px.
  useSizeObserver(ground, ({ contentBoxHeight }) => report(contentBoxHeight));
  // The effect does nothing but return its cleanup. That runs on unmounting, and also when the
  // context supplies another function, in which case the former one receives the 0.
  useEffect(() => () => report(0), [report]);
}
