import { clsx } from 'clsx';
import type { CSSProperties, ReactNode, Ref } from 'react';
import { CSS_CUSTOM_PROPERTIES, STICKY_OFFSET_VARIABLES } from '#src/kit/core/looks/custom-properties';
import type { AppLayoutVariantProps } from '../app-layout-props';
import testHooks from '../test-hooks.module.css';
import styles from './skeleton-layout.module.css';

/** All sizes are in px. */
interface SkeletonLayoutProps
  extends Pick<
    AppLayoutVariantProps,
    | 'placement'
    | 'contentType'
    | 'navigationWidth'
    | 'minContentWidth'
    | 'maxContentWidth'
    | 'disableContentPaddings'
    | 'disableBodyScroll'
  > {
  /** The bar above the panels, and what it takes from them. */
  toolbar?: ReactNode;
  toolbarHeight: number;
  navigation?: ReactNode;
  notifications?: ReactNode;
  contentHeader?: ReactNode;
  content: ReactNode;
  contentRef?: Ref<HTMLDivElement>;
  bottomSplitPanel?: ReactNode;
  sideSplitPanel?: ReactNode;
  tools?: ReactNode;
  /** The least room at both sides of the content. */
  startGap: number;
  endGap: number;
  /** What content that spans the whole width keeps free for buttons over the page. */
  startTogglesWidth?: number;
  endTogglesWidth?: number;
  /** What sticky content keeps free below the panels' upper end and above the page's. */
  stickyNotificationsHeight: number;
  coveredHeight: number;
  /** Another layout has the page's main area. */
  isSecondary?: boolean;
  /** On a phone a panel lies over the page. */
  isCovered: boolean;
}

/** What the newer looks share of the page: panels beside a content that keeps to the middle. */
export function SkeletonLayout(props: SkeletonLayoutProps) {
  const { placement, disableBodyScroll, disableContentPaddings } = props;
  const frameStyle = {
    '--page-top': `${placement.insetBlockStart}px`,
    '--page-bottom': `${placement.insetBlockEnd}px`,
    // Content that scrolls by itself begins below the page's header. Inside another layout its bars come first.
    '--frame-top': disableBodyScroll
      ? '0px'
      : `max(${placement.insetBlockStart}px, var(${STICKY_OFFSET_VARIABLES.top}, 0px))`,
    '--toolbar-height': `${props.toolbarHeight}px`,
    '--start-gap': `${props.startGap}px`,
    '--end-gap': `${props.endGap}px`,
    [CSS_CUSTOM_PROPERTIES.navigationWidth]: `${props.navigationWidth}px`,
    [CSS_CUSTOM_PROPERTIES.minContentWidth]: `${props.minContentWidth}px`,
    [CSS_CUSTOM_PROPERTIES.maxContentWidth]: getMaxWidth(props.maxContentWidth),
  } as CSSProperties;
  const areaStyle = {
    [CSS_CUSTOM_PROPERTIES.togglesLeftWidth]: `${props.startTogglesWidth ?? 0}px`,
    [CSS_CUSTOM_PROPERTIES.togglesRightWidth]: `${props.endTogglesWidth ?? 0}px`,
    [STICKY_OFFSET_VARIABLES.top]: `calc(var(--panel-top) + ${props.stickyNotificationsHeight}px)`,
    [STICKY_OFFSET_VARIABLES.bottom]: `calc(var(--panel-bottom) + ${props.coveredHeight}px)`,
  } as CSSProperties;

  return (
    <div
      className={clsx(
        styles.root,
        styles[`content-type-${props.contentType}`],
        testHooks.root,
        disableBodyScroll && [styles['disable-body-scroll'], testHooks['disable-body-scroll-root']],
      )}
      style={frameStyle}
    >
      {props.toolbar}
      <div className={styles.row}>
        {props.navigation}
        {/* A role and not an element, as the page may make this layout its first one. */}
        <div
          role={props.isSecondary ? undefined : 'main'}
          className={clsx(styles.main, props.isCovered && styles.covered)}
        >
          {props.notifications}
          <div className={styles.area} style={areaStyle}>
            {props.contentHeader}
            <div
              ref={props.contentRef}
              className={clsx(
                testHooks.content,
                styles.content,
                disableContentPaddings && styles['disable-content-paddings'],
              )}
            >
              {props.content}
            </div>
          </div>
          {props.bottomSplitPanel && (
            <div className={styles['split-panel-bottom']}>{props.bottomSplitPanel}</div>
          )}
        </div>
        {props.sideSplitPanel}
        {props.tools}
      </div>
    </div>
  );
}

/** Browsers know no greater length, in px. */
const greatestLength = 8947848.525;

function getMaxWidth(width: number | undefined): string | undefined {
  if (!width) return undefined;
  return width > greatestLength ? '100%' : `${width}px`;
}
