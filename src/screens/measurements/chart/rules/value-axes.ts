import type { MeasurementFeatures } from '#src/model/measurement-features';
import type { MeasurementFeature } from '#src/model/wire-records';
import type { MeasurementPoint } from '../../data/measurement-data';

/** Every axis has as many intervals, so that the axes of both sides share the lines of the grid. */
const valueIntervals = 5;

/** The scale that the visible features of one unit share. */
export interface ValueAxis {
  id: string;
  /** The first of the features: it lends its unit and its number format. */
  owner: MeasurementFeature;
  /** From the bottom to the top. */
  ticks: number[];
  /** None where it isn't drawn. */
  side?: 'left' | 'right';
}

interface ValueAxesInput {
  rows: readonly MeasurementPoint[];
  visible: readonly MeasurementFeature[];
  features: MeasurementFeatures;
  /** A velocity that stays in sight however low the measured ones are. */
  alarmLevel?: number;
}

/** Of three axes none is drawn: two sides couldn't tell which series they are for. */
export function valueAxes({ rows, visible, features, alarmLevel }: ValueAxesInput): ValueAxis[] {
  const idOf = (feature: MeasurementFeature) => features[feature].yAxisId;
  const owners = visible.filter(
    (feature) => feature === visible.find((other) => idOf(other) === idOf(feature)),
  );

  return owners.map((owner, index) => {
    const id = idOf(owner);
    let { defaultMin: lowest, defaultMax: highest } = features[owner];
    if (id === 'velocity' && alarmLevel !== undefined) highest = Math.max(highest, alarmLevel);
    for (const feature of visible.filter((other) => idOf(other) === id)) {
      for (const { [feature]: value = lowest } of rows) {
        if (value < lowest) lowest = value;
        if (value > highest) highest = value;
      }
    }
    const side = owners.length > 2 ? undefined : (['left', 'right'] as const)[index];
    return { id, owner, ticks: roundTicks(lowest, highest), side };
  });
}

/** The steps in each power of ten; the last reach into the next, as rounding the bottom down can cost a step. */
const roundSteps = [1, 1.2, 1.5, 2, 2.5, 3, 4, 5, 6, 8, 10, 12, 15];

function roundTicks(lowest: number, highest: number): number[] {
  const magnitude = 10 ** Math.floor(Math.log10((highest - lowest) / valueIntervals));
  const candidates = roundSteps.map((factor) => {
    const step = factor * magnitude;
    const bottom = Math.floor(lowest / step);
    return Array.from({ length: valueIntervals + 1 }, (_, index) =>
      Number(((bottom + index) * step).toPrecision(12)),
    );
  });
  return candidates.find((ticks) => Math.max(...ticks) >= highest) ?? [lowest, highest];
}
