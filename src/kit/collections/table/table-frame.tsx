/*
 * Wraps a table in a container whose header holds the tools and the sticky copy of the head, and
 * whose footer holds the caller's footer and, on small screens, the pagination of a full-page
 * table. The height of the heading area is measured and given back to the container as an offset
 * for mobile. The heading's id travels the other way, from the tools header through a context up
 * to the table, which uses it as its name.
 */
import { clsx } from 'clsx';
import { type ReactNode, type Ref, useContext, useMemo } from 'react';
import { HeadingIdContext } from '#src/kit/core/contexts/heading';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { CallerContent } from '#src/kit/core/registration/build-boundary';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { pickRootProps } from '#src/kit/core/registration/root-props';
import {
  InternalContainer,
  type InternalContainerProps,
} from '#src/kit/display/panels/container/internal-container';
import { useHeaderHeightReport } from '#src/kit/display/panels/container/use-header-height-report';
import { SELECTION_ATTRIBUTES } from '../selection/selection-focus';
import { ToolsHeader } from '../tools-header/tools-header';
import sheet from './table.module.css';
import type { SharedTableProps, TableVariant } from './table-props';

/**
 * What wrappers of the table may hook into. The underscored props go to the container unchanged.
 */
export interface FrameOptions
  extends Pick<InternalContainerProps, '__internalRootRef' | '__funnelSubStepProps' | '__subStepRef'> {
  headingAreaRef?: Ref<HTMLElement>;
  /**
   * Handed on to the tools header, which can name the user's latest action with it.
   */
  setLastUserAction?(name: string): void;
}

interface TableFrameProps<Item> {
  table: SharedTableProps<Item> & FrameOptions;
  /** The copy of the table's head that stays in view with the heading area. */
  headCopy: ReactNode;
  /**
   * Should keep its identity between renders, as the context value below is rebuilt when it
   * changes.
   */
  onHeadingId(id: string): void;
  children: ReactNode;
}

/** The container around a table, with its heading area and its footer. */
export function TableFrame<Item>({ table, headCopy, onHeadingId, children }: TableFrameProps<Item>) {
  const { header, filter, pagination, preferences, footer, variant = 'container' } = table;
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  // The heading area is rendered only if one of these is given. The head copy does not count, yet
  // it fills the container's header by itself if need be.
  const hasHeader = Boolean(header || filter || pagination || preferences);
  const containerVariant = getTableVariant(variant);
  // Tests the container's variant rather than the table's, so a full-page table in the classic
  // look, which becomes "default", gets no dark header.
  const hasDarkHeader = reduced && containerVariant === 'full-page';
  const reportHeight = useHeaderHeightReport({ disabled: !hasDarkHeader });
  // The measured element comes and goes with hasHeader, so that is the dependency. Until there is
  // a measurement the height is empty, and the offset falls back to 0.
  const [headingHeight, measureHeading] = useContainerMeasure(
    ({ borderBoxHeight }) => borderBoxHeight,
    [hasHeader],
  );
  // One element serves three receivers: the measuring, the caller's ref and the height report.
  const headingAreaRef = useMergeRefs(measureHeading, table.headingAreaRef, reportHeight);
  // A new object in each render would make all readers of the context render again.
  const headingIdReceiver = useMemo(() => ({ assignId: onHeadingId }), [onHeadingId]);

  // The hook has to stay first in this chain. Behind another operand it would be skipped in some
  // renders, which breaks React's order of hooks.
  const footerPagination = useMobileViewport() && variant === 'full-page' && pagination;

  return (
    <InternalContainer
      {...pickRootProps(table)}
      {...SELECTION_ATTRIBUTES.root}
      className={clsx(table.className, styles.root)}
      variant={containerVariant}
      disableHeaderPaddings
      disableContentPaddings
      __disableFooterPaddings
      __disableFooterDivider
      __disableStickyMobile={false}
      __fullPage={variant === 'full-page' && !reduced}
      __stickyHeader={table.stickyHeader}
      __stickyOffset={table.stickyHeaderVerticalOffset}
      __mobileStickyOffset={headingHeight ?? 0}
      __internalRootRef={table.__internalRootRef}
      __funnelSubStepProps={table.__funnelSubStepProps}
      __subStepRef={table.__subStepRef}
      header={
        (hasHeader || headCopy) && (
          <>
            {hasHeader && (
              <div
                ref={headingAreaRef}
                className={clsx(
                  styles['header-controls'],
                  hasDarkHeader && [styles['dark-header'], 'kelvraui-context-content-header'],
                )}
              >
                <HeadingIdContext value={headingIdReceiver}>
                  <ToolsHeader
                    {...{ header, filter, pagination, preferences }}
                    setLastUserAction={table.setLastUserAction}
                  />
                </HeadingIdContext>
              </div>
            )}
            {headCopy}
          </>
        )
      }
      footer={
        (footer || footerPagination) && (
          <div className={styles.footer}>
            <CallerContent>
              {footer && <div>{footer}</div>}
              {footerPagination && <div className={styles['footer-pagination']}>{footerPagination}</div>}
            </CallerContent>
          </div>
        )
      }
    >
      {children}
    </InternalContainer>
  );
}

/** The look of the container. The classic look knows no embedded table and none that fills a page. */
function getTableVariant(variant: TableVariant): InternalContainerProps['variant'] {
  // This holds in both looks; only the last line depends on the look.
  if (variant === 'borderless') return 'embedded';
  if (variant === 'stacked') return variant;
  // In the classic look "embedded" and "full-page" both become "default"; with the visual refresh
  // they pass through.
  return variant === 'container' || !isVisualRefresh() ? 'default' : variant;
}
