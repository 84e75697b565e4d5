// biome-ignore-all lint/a11y: the rules take an SVG group for a control, and ask for HTML in its place.

import { clsx } from 'clsx';
import { memo, useMemo } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useStoreSelector } from '#src/kit/core/hooks/use-store';
import styles from '../plot/series-shapes.module.css';
import { computeAreaPaths } from './rules/area-paths';
import type { AreaChartModel } from './rules/positions';
import type { AreaChartSeries } from './rules/series';
import type { AreaChartInteractionStore } from './use-area-interaction';

interface AreaChartSeriesLayerProps {
  model: AreaChartModel;
  store: AreaChartInteractionStore;
  highlightedSeries: AreaChartSeries | null;
}

/** All areas and thresholds. */
export const AreaChartSeriesLayer = memo(function AreaChartSeriesLayer({
  model,
  store,
  highlightedSeries,
}: AreaChartSeriesLayerProps) {
  const areaId = usePrefixedId('kelvraui-area-chart__chart-area-');
  const hasHighlightedX = useStoreSelector(store, ({ highlight }) => highlight !== null);
  const paths = useMemo(() => computeAreaPaths(model), [model]);

  const groups = model.stack.layers.map(({ series, color }, index) => (
    <g
      // biome-ignore lint/suspicious/noArrayIndexKey: titles may repeat.
      key={index}
      role="group"
      aria-label={series.title}
      className={clsx(
        styles.series,
        !hasHighlightedX && highlightedSeries && highlightedSeries !== series && styles.dimmed,
      )}
    >
      {paths[index]?.region && <path d={paths[index].region} fill={color} fillOpacity={0.4} />}
      <path
        className={clsx(styles.line, series.type === 'threshold' && styles.threshold)}
        d={paths[index]?.edge}
        stroke={color}
      />
    </g>
  ));

  return (
    <g role="group" clipPath={`url(#${areaId})`}>
      <clipPath id={areaId}>
        {/* An edge along the plot's own keeps its whole stroke. */}
        <rect x={-1} y={-1} width={model.width + 2} height={model.height + 2} />
      </clipPath>
      {/* Where a series adds nothing, the edge of the one below it is seen. */}
      {groups.reverse()}
    </g>
  );
});
