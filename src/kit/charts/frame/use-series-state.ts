import { useRef, useState } from 'react';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import { useEventCallback } from '#src/shared/use-event-callback';

/** Of a chart's series or segments: which are drawn, and which one stands out. */
export interface SeriesState<Datum> {
  visible: readonly Datum[];
  highlighted: Datum | null;
  /** What the legend shows: it answers the user even where the owner, who controls the highlight, doesn't. */
  legendHighlighted: Datum | null;
  setVisible: (visible: Datum[]) => void;
  setHighlighted: (highlighted: Datum | null) => void;
}

interface SeriesStateOptions<Datum> {
  componentName: string;
  /** Given where the owner controls them. */
  visible: readonly Datum[] | undefined;
  highlighted: Datum | null | undefined;
  onFilterChange: (visible: Datum[]) => void;
  onHighlightChange: (highlighted: Datum | null) => void;
}

export function useSeriesState<Datum>(
  all: readonly Datum[],
  options: SeriesStateOptions<Datum>,
): SeriesState<Datum> {
  const { componentName, onFilterChange, onHighlightChange } = options;
  const [visible, setVisible] = useControlledState(options.visible, onFilterChange, all, {
    componentName,
    controlledProp: 'the visible series',
    changeHandler: 'onFilterChange',
  });
  const [highlighted, setHighlighted] = useControlledState(options.highlighted, onHighlightChange, null, {
    componentName,
    controlledProp: 'the highlighted series',
    changeHandler: 'onHighlightChange',
  });
  const [legend, setLegend] = useState({ follows: highlighted, datum: highlighted });
  if (legend.follows !== highlighted) setLegend({ follows: highlighted, datum: highlighted });

  /** Runs ahead of what is drawn: a quick pointer leaves before that. */
  const lastTold = useRef<Datum | null>(null);

  // A highlight on what is no longer drawn would leave all the rest dimmed.
  const ifDrawn = (datum: Datum | null) =>
    datum && all.includes(datum) && visible?.includes(datum) ? datum : null;

  return {
    visible: visible ?? all,
    highlighted: ifDrawn(highlighted),
    legendHighlighted: ifDrawn(legend.datum),
    setVisible: useEventCallback((chosen) => {
      setVisible(chosen);
      onFilterChange(chosen);
    }),
    setHighlighted: useEventCallback((datum) => {
      setLegend((current) => (current.datum === datum ? current : { follows: highlighted, datum }));
      if (datum === lastTold.current && datum === (highlighted ?? null)) return;
      lastTold.current = datum;
      setHighlighted(datum);
      onHighlightChange(datum);
    }),
  };
}
