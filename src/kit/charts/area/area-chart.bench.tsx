/*
 * Measures how long the chart takes to mount with three areas of 50,000 values, and how long one
 * mouse move over the mounted plot takes. The data is made when the module loads, so neither
 * figure includes it.
 */
import { type Figure, measureChange, mountMeasured } from '#src/shared/benchmark';
import { AreaChart } from './area-chart';
import type { AreaChartSeries } from './rules/series';

const series: AreaChartSeries<number>[] = ['A', 'B', 'C'].map((title, phase) => ({
  type: 'area',
  title,
  data: Array.from({ length: 50_000 }, (_, x) => ({ x, y: 2 + Math.sin(x / 900 + phase) + (x % 7) / 9 })),
}));

export default function measureAreaChart(): Figure[] {
  const { time, container, unmount } = mountMeasured(<AreaChart series={series} hideFilter />);
  const plot = container.querySelector('svg') as SVGSVGElement;
  const { left, top } = plot.getBoundingClientRect();
  // React listens at its root container, so the event must bubble to be heard.
  const pointer = { bubbles: true, clientX: left + 200, clientY: top + 100 };
  const move = measureChange(() => plot.dispatchEvent(new MouseEvent('mousemove', pointer)));
  unmount();
  return [
    { name: 'draw three areas of 50,000 values', value: time, limit: 100 },
    { name: 'point at one of the values', value: move, limit: 16 },
  ];
}
