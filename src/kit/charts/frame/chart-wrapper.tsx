/*
 * Draws the frame that a chart sits in: a row of filters, the content area and a legend, each
 * shown or hidden by the loading status and the entries. What is visible and highlighted lives in
 * the shared series state; the filter and the legend write to it and the frame reads it back. When
 * the focus leaves or the chart makes way for its status, the highlight is cleared first and then
 * the owner of the popover is told.
 */
import { clsx } from 'clsx';
import { type FocusEvent, type ReactNode, useRef } from 'react';
import { belongsToTree } from '#src/kit/core/dom/nodes';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { type InternalRootProps, pickRootProps } from '#src/kit/core/registration/root-props';
import { ChartFilter } from '../series/chart-filter';
import { ChartLegend } from '../series/chart-legend';
import type { ChartSeriesEntry } from '../series/chart-series-marker';
import type { ChartProps } from './chart-props';
import { type ChartStatus, ChartStatusContainer } from './chart-status';
import styles from './frame.module.css';
import type { SeriesState } from './use-series-state';

interface ChartWrapperProps<Datum> extends ChartProps, InternalRootProps {
  /** All series, drawn or not. */
  entries: readonly ChartSeriesEntry<Datum>[];
  state: SeriesState<Datum>;
  status: ChartStatus;
  contentMinHeight: number;
  /** Whether a chart that has loaded and is empty keeps the room of its filter. */
  reservesFilterWhenEmpty: boolean;
  /** The focus has gone elsewhere on the page, or the chart has. */
  onLeave?: () => void;
  children: ReactNode;
}

/** The frame of every chart: the filter, the chart or why there is none, and the legend. */
export function ChartWrapper<Datum>({
  entries,
  state,
  status,
  children,
  ...props
}: ChartWrapperProps<Datum>) {
  const {
    statusType = 'finished',
    fitHeight,
    hideFilter,
    hideLegend,
    additionalFilters,
    i18nStrings,
  } = props;
  // The class name is taken out to be joined with the frame's own. The rest is spread first on the
  // root, so it can't replace the ref or the blur handler set after it.
  const { className, ...rootProps } = pickRootProps(props);
  const rootRef = useRef<HTMLDivElement>(null);

  const isFinished = statusType === 'finished';
  // Hiding the filter drops only the default one; additional filters still get their row.
  const hasFilters = !hideFilter || Boolean(additionalFilters);
  // Counts all entries, not the visible ones: with everything deselected the filter has to stay,
  // or nothing could be selected again.
  const showsFilters = hasFilters && isFinished && entries.length > 0;
  // While loading, the room is kept so that the chart doesn't jump when the filter appears. Once
  // finished without entries, the caller decides.
  const reservesFilterSpace = hasFilters && !showsFilters && (!isFinished || props.reservesFilterWhenEmpty);
  // Matches by identity and keeps the order of the entries, whatever the order of the selection.
  const visibleEntries = entries.filter(({ datum }) => state.visible.includes(datum));
  const showsLegend = !hideLegend && isFinished && visibleEntries.length > 0;

  // Clearing a highlight that is already null tells the highlight handler nothing, but onLeave
  // runs each time.
  function leave() {
    state.setHighlighted(null);
    props.onLeave?.();
  }

  // Without a related target the focus has gone to no other element, for example because the
  // window lost it, and the highlight stays.
  function onBlur({ currentTarget, relatedTarget }: FocusEvent) {
    if (relatedTarget && !belongsToTree(currentTarget, relatedTarget)) leave();
  }

  // A chart that makes way for its status doesn't see the pointer leave.
  useUpdateEffect(() => {
    if (!status.showChart) leave();
  }, [status.showChart]);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears the focus leave what it holds.
    <div
      {...rootProps}
      ref={useMergeRefs(rootRef, props.__internalRootRef)}
      className={clsx(className, styles.wrapper, fitHeight && styles['fit-height'])}
      onBlur={onBlur}
    >
      {showsFilters && (
        <div className={styles.filters}>
          {!hideFilter && (
            <ChartFilter
              className={styles['default-filter']}
              series={entries}
              selectedSeries={state.visible}
              onChange={state.setVisible}
              i18nStrings={i18nStrings}
            />
          )}
          {additionalFilters}
        </div>
      )}
      <div
        className={clsx(
          styles.content,
          reservesFilterSpace && styles['reserve-filter'],
          !hideLegend && !showsLegend && styles['reserve-legend'],
        )}
        style={{ minBlockSize: fitHeight && status.showChart ? undefined : props.contentMinHeight }}
      >
        <ChartStatusContainer {...props} {...status} />
        {status.showChart && children}
      </div>
      {showsLegend && (
        <ChartLegend
          series={visibleEntries}
          highlightedSeries={state.legendHighlighted}
          onHighlightChange={state.setHighlighted}
          legendTitle={props.legendTitle}
          ariaLabel={i18nStrings?.legendAriaLabel}
          plotContainerRef={rootRef}
        />
      )}
    </div>
  );
}
