/*
 * Three public chart components render one internal chart and differ in the name they register
 * under, in the default type of their x scale and in whether the caller decides about stacked or
 * horizontal bars. Their props run through one hook, which fills in defaults, registers the
 * component and returns the props for the internal chart.
 */
import { getExternalProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import type { ChartScaleType, ChartXValue } from '../scales/scales';
import { InternalMixedLineBarChart } from './internal-mixed-line-bar-chart';
import type { MixedChartProps, MixedChartSettings } from './mixed-chart-props';

export function MixedLineBarChart<X extends ChartXValue>(props: MixedChartProps<X>) {
  return <InternalMixedLineBarChart {...useRegisteredChart('MixedLineBarChart', props, 'linear')} />;
}
setDisplayName(MixedLineBarChart, 'MixedLineBarChart');

export function BarChart<X extends ChartXValue>(props: MixedChartProps<X>) {
  return <InternalMixedLineBarChart {...useRegisteredChart('BarChart', props, 'categorical')} />;
}
setDisplayName(BarChart, 'BarChart');

export function LineChart<X extends ChartXValue>(
  props: Omit<MixedChartProps<X>, 'stackedBars' | 'horizontalBars'>,
) {
  const chart = useRegisteredChart('LineChart', props, 'linear');
  // These flags follow the spread and so win over whatever an untyped caller put into `props`.
  return <InternalMixedLineBarChart {...chart} stackedBars={false} horizontalBars={false} />;
}
setDisplayName(LineChart, 'LineChart');

/**
 * One shared array keeps its identity from render to render; a literal default would be a new
 * array each time and look like changed input.
 */
const NO_SERIES = [] as const;

function useRegisteredChart<X extends ChartXValue>(
  name: string,
  typedProps: MixedChartProps<X>,
  defaultXScaleType: ChartScaleType,
) {
  // The chart hands back only the x values that it was given, so inside their type doesn't matter.
  const props = getExternalProps(typedProps as unknown as MixedChartProps);
  const { series = NO_SERIES, height = 500, xScaleType = defaultXScaleType, yScaleType = 'linear' } = props;
  const {
    stackedBars = false,
    horizontalBars = false,
    emphasizeBaselineAxis = true,
    detailPopoverSize = 'medium',
  } = props;
  const { fitHeight, hideFilter, hideLegend } = props;

  const reported = {
    detailPopoverSize,
    emphasizeBaselineAxis,
    fitHeight,
    hideFilter,
    hideLegend,
    xScaleType,
    yScaleType,
  };
  const bars = { horizontalBars, stackedBars };
  // The type of `LineChart` leaves out the two bar flags, so they are not reported for it.
  const registration = useComponentRegistration(name, {
    props: name === 'LineChart' ? reported : { ...reported, ...bars },
  });
  // The resolved values must follow `props`: a caller's explicit `height: undefined` would
  // otherwise overwrite the default of 500.
  const settings: MixedChartSettings = { ...props, ...reported, ...bars, series, height };
  return { ...settings, ...registration };
}
