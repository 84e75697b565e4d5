import type { RefObject } from 'react';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { ChartHighlightedPoint, ChartVerticalMarker } from '../../plot/plot-marks';
import type { ResolvedHighlight } from '../rules/highlight';
import type { ScaledPoint } from '../rules/points';
import type { ChartModel } from '../use-chart-model';

/** How far the outline of a bar group stands off its band. */
const GROUP_MARGIN = 2;

interface HighlightMarksProps extends ResolvedHighlight {
  model: ChartModel;
  /** Taken by the one mark that focus and popover belong to. */
  activeElementRef: RefObject<SVGGraphicsElement | null>;
  activeLabel: string | undefined;
  isPinned: boolean;
}

/** Shows what is highlighted: a group of bars, a point, or a place on the x axis. */
export function HighlightMarks({
  model,
  group,
  position,
  point,
  activeElementRef,
  activeLabel,
  isPinned,
}: HighlightMarksProps) {
  const { width, height, horizontalBars, isGroupNavigation, yScale } = model;
  const ref = (element: SVGGraphicsElement | null) => {
    activeElementRef.current = element;
  };
  const asButton = {
    ref,
    role: 'button',
    'aria-label': activeLabel,
    'aria-haspopup': true,
    'aria-expanded': isPinned,
  } as const;

  function place({ x, y, color }: ScaledPoint) {
    // A vertical threshold has no value: it is marked where the values begin.
    const value = Number.isNaN(y) ? yScale.range[0] : y;
    return horizontalBars ? { x: value, y: x, color } : { x, y: value, color };
  }

  return (
    <>
      {position && (
        <ChartVerticalMarker
          ref={group || point ? undefined : ref}
          x={position.x}
          height={horizontalBars ? width : height}
          isHorizontal={horizontalBars}
          showLine={!isGroupNavigation}
          points={point ? [] : position.points.filter(({ y }) => !Number.isNaN(y)).map(place)}
        />
      )}
      {point && <ChartHighlightedPoint {...asButton} point={place(point)} />}
      {group && (
        // biome-ignore lint/a11y/noAriaHiddenOnFocusable: a group can't be focused.
        <g aria-hidden="true">
          <rect
            {...asButton}
            x={Math.max(0, group.position.x - GROUP_MARGIN)}
            y={Math.max(0, group.position.y - GROUP_MARGIN)}
            width={group.position.width + 2 * GROUP_MARGIN}
            height={group.position.height + 2 * GROUP_MARGIN}
            rx={isVisualRefresh() ? 4 : 2}
            fill="none"
          />
        </g>
      )}
    </>
  );
}
