import type { ChartScale, ChartXValue } from '../scales/scales';

export const TICK_LENGTH = 8;
export const TICK_LABEL_OFFSET = 4;
/** The distance from the plot's edge to the labels. */
export const LABEL_DISTANCE = TICK_LENGTH + TICK_LABEL_OFFSET;
export const TICK_LINE_HEIGHT = 16;
const TICK_OVERLAP_MARGIN = 4;

/** One label of an axis. */
export interface FormattedTick {
  /** NaN where the scale has no place for it. */
  position: number;
  lines: string[];
  /** How much of the axis it takes. */
  space: number;
}

/** An axis as its labels need it. */
export interface ChartAxisProps {
  axis: 'x' | 'y';
  scale: ChartScale;
  ticks: readonly ChartXValue[];
  tickFormatter?(value: ChartXValue): string;
  title?: string;
  ariaRoleDescription?: string;
}

export function formatTicks(
  { ticks, scale, tickFormatter = String }: Pick<ChartAxisProps, 'ticks' | 'scale' | 'tickFormatter'>,
  getLabelSpace: (line: string) => number = () => 0,
): FormattedTick[] {
  return ticks.map((tick) => {
    const lines = String(tickFormatter(tick)).split('\n');
    return { position: scale.map(tick), lines, space: Math.max(...lines.map((line) => getLabelSpace(line))) };
  });
}

/** The labels that fit into the range without touching: every n-th if balanced, else as many as can be. */
export function getVisibleTicks(
  ticks: readonly FormattedTick[],
  from: number,
  until: number,
  balanced = false,
): FormattedTick[] {
  const inside = ticks.filter(
    ({ position, space }) => position - space / 2 >= from && position + space / 2 <= until,
  );
  if (balanced) return takeEvery(getBalancedTickStep(inside), inside);

  const kept: FormattedTick[] = [];
  for (const tick of inside) {
    if (!ticksOverlap(kept.at(-1), tick)) kept.push(tick);
  }
  return kept;
}

function getBalancedTickStep(ticks: readonly FormattedTick[]): number {
  let step = 1;
  while (takeEvery(step, ticks).some((tick, index, kept) => ticksOverlap(kept[index - 1], tick))) step++;
  return step;
}

function takeEvery(step: number, ticks: readonly FormattedTick[]): FormattedTick[] {
  return ticks.filter((_, index) => index % step === 0);
}

function ticksOverlap(previous: FormattedTick | undefined, tick: FormattedTick): boolean {
  if (!previous) return false;
  return (
    Math.abs(tick.position - previous.position) < (previous.space + tick.space) / 2 + TICK_OVERLAP_MARGIN
  );
}
