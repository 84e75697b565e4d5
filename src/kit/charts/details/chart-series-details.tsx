/*
 * Renders the rows of a chart's popover and reports their text for screen readers. A detail with
 * both sub-items and an `expandableId` becomes a collapsible section, any other a plain row with
 * its sub-items below. Elements to be read out carry `data-announced`; after rendering, the list
 * collects them from the DOM, joins their texts and passes the result to `setPopoverText`. Which
 * rows are expanded is the parent's to remember: it passes the ids in and is told of changes.
 */
import { clsx } from 'clsx';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { getRenderedText } from '#src/kit/core/dom/page-text';
import { InternalExpandableSection } from '#src/kit/display/panels/expandable-section/expandable-section';
import { type ChartMarkerType, ChartSeriesMarker } from '../series/chart-series-marker';
import styles from './details.module.css';

export interface SeriesSubItem {
  key: ReactNode;
  value: ReactNode;
}

/** One row of a chart's popover. */
export interface SeriesDetail extends SeriesSubItem {
  markerType?: ChartMarkerType;
  color?: string;
  isDimmed?: boolean;
  subItems?: readonly SeriesSubItem[];
  /** Makes the sub-items collapsible, and names the row for who remembers its state. */
  expandableId?: string;
}

interface ChartSeriesDetailsProps {
  details: readonly SeriesDetail[];
  /**
   * Holds the `expandableId` of each open row. Without the set, collapsible rows stay closed.
   */
  expandedSeries?: ReadonlySet<string>;
  setExpandedState?: (expandableId: string, expanded: boolean) => void;
  /** Told what screen readers should hear of the rows; nothing once they are gone. */
  setPopoverText?: (text: string) => void;
  compactList?: boolean;
}

export function ChartSeriesDetails({
  details,
  expandedSeries,
  setExpandedState,
  setPopoverText,
  compactList,
}: ChartSeriesDetailsProps) {
  const ref = useRef<HTMLUListElement>(null);

  // Runs after every render without a dependency list, because keys and values may be any content
  // and their text is known only once it is in the DOM. A setter that renders this list again must
  // ignore an equal text, as React state does, or the two would loop.
  useLayoutEffect(() => {
    if (!setPopoverText) return;
    const announced = ref.current?.querySelectorAll<HTMLElement>('[data-announced]') ?? [];
    // Elements without text are dropped, so that no stray commas are read out.
    setPopoverText([...announced].map(getAnnouncedText).filter(Boolean).join(', '));
  });
  // Kept apart from the effect above, whose cleanup would run between renders too and empty the
  // text each time.
  useLayoutEffect(() => () => setPopoverText?.(''), [setPopoverText]);

  return (
    <ul ref={ref} className={clsx(styles.list, compactList && styles.compact)}>
      {details.map((detail, index) => {
        const { subItems, expandableId, isDimmed } = detail;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row's key may be any content.
          <li key={index} className={clsx(isDimmed && styles.dimmed)}>
            {subItems?.length && expandableId ? (
              <ExpandableSeriesRow
                detail={detail}
                expanded={expandedSeries?.has(expandableId) ?? false}
                onChange={(expanded) => setExpandedState?.(expandableId, expanded)}
              />
            ) : (
              <SeriesDetailsRow detail={detail} />
            )}
          </li>
        );
      })}
    </ul>
  );
}

/** The header of an expandable row is not ours to mark, so such a row brings its text along. */
function getAnnouncedText(element: HTMLElement): string {
  const { heading } = element.dataset;
  // A heading of "Load" on an element that shows 7 gives "Load 7". Plain rows have no heading, and
  // trimming removes the space left in front.
  return `${heading ?? ''} ${getRenderedText(element)}`.trim();
}

function SeriesDetailsRow({ detail }: { detail: SeriesDetail }) {
  return (
    <>
      <div className={clsx(styles.row, detail.subItems?.length && styles.total)} data-announced>
        <RowMarker detail={detail} />
        <span className={styles.key}>{detail.key}</span>
        <span className={styles.value}>{detail.value}</span>
      </div>
      <SeriesDetailsSubItems items={detail.subItems} isAnnounced />
    </>
  );
}

interface ExpandableSeriesRowProps {
  detail: SeriesDetail;
  expanded: boolean;
  onChange: (expanded: boolean) => void;
}

/**
 * Only the value in the header is marked, with the key as its heading. Sub-items count as
 * announced just while the section is expanded, so hidden ones are not read out.
 */
function ExpandableSeriesRow({ detail, expanded, onChange }: ExpandableSeriesRowProps) {
  return (
    <div className={styles.expandable}>
      <RowMarker detail={detail} />
      <InternalExpandableSection
        className={styles.section}
        variant="compact"
        headerText={detail.key}
        headerActions={
          <span className={clsx(styles.value, styles.total)} data-announced data-heading={detail.key}>
            {detail.value}
          </span>
        }
        expanded={expanded}
        onChange={(event) => onChange(event.detail.expanded)}
      >
        <SeriesDetailsSubItems items={detail.subItems} isAnnounced={expanded} />
      </InternalExpandableSection>
    </div>
  );
}

function RowMarker({ detail: { markerType, color } }: { detail: SeriesDetail }) {
  // A marker needs both a type and a color; a row that lacks either starts with its key.
  return markerType && color && <ChartSeriesMarker type={markerType} color={color} />;
}

function SeriesDetailsSubItems({
  items,
  isAnnounced,
}: {
  items: SeriesDetail['subItems'];
  /**
   * When false, the attribute has to be left out altogether: React would write it as "false", and
   * the `[data-announced]` selector matches that as well.
   */
  isAnnounced: boolean;
}) {
  if (!items?.length) return null;
  return (
    <ul className={styles['sub-items']}>
      {items.map(({ key, value }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an item's key may be any content.
        <li key={index} className={styles.row} data-announced={isAnnounced || undefined}>
          <span className={styles.key}>{key}</span>
          <span className={styles.value}>{value}</span>
        </li>
      ))}
    </ul>
  );
}
