export type SliderRange = readonly [min: number, max: number];

/** Positions are quotients, which miss whole numbers by a little. */
const TOLERANCE = 1e-9;

/**
 * The value to show: on a step where there are steps, and halfway without a value. Only the nearest step is
 * computed, as a fine scale has more of them than a page can hold.
 */
export function getShownValue(
  value: number | undefined,
  step: number | undefined,
  range: SliderRange,
): number {
  const [min, max] = range;
  if (value === undefined) return max < min ? min : min + (max - min) / 2;
  return step && step > 0 && step < max - min ? snapToStep(value, step, range) : value;
}

/** Between two steps the lower one is taken. */
export function snapToStep(value: number, step: number, range: SliderRange): number {
  const position = (value - range[0]) / step;
  const nearest = Math.ceil(position - 0.5 - TOLERANCE);
  if (Math.abs(position - nearest) < TOLERANCE) return getStep(nearest, step, range);
  return getStep(Math.min(Math.max(nearest, 0), getLastIndex(step, range)), step, range);
}

/** The step that the user moves to: the nearest, unless that lies behind a value between two steps. */
export function moveToStep(from: number, to: number, step: number, range: SliderRange): number {
  const nearest = snapToStep(to, step, range);
  if ((nearest - from) * (to - from) >= 0) return nearest;
  const position = (from - range[0]) / step;
  const next = getStep(to > from ? Math.ceil(position) : Math.floor(position), step, range);
  return next > range[1] ? from : next;
}

/**
 * A part of a step by which the range reaches a value between two steps. It is less than half, so that a key that
 * moves by it leads to the next step and no further, and leaves room for one more before the end of the range.
 */
export function getFineStep(value: number, step: number, [min, max]: SliderRange): number {
  const distance = Math.abs(value - min);
  const longest = max > value ? Math.min(step / 4, max - value) : step / 4;
  return distance / Math.ceil(distance / longest);
}

/** The smallest value, and all that follow it by whole steps. */
export function getSliderStepValues(step: number, range: SliderRange): number[] {
  return Array.from({ length: getLastIndex(step, range) + 1 }, (_, index) => getStep(index, step, range));
}

export function getLastIndex(step: number, range: SliderRange): number {
  return Math.floor((range[1] - range[0]) / step + TOLERANCE);
}

/** Has no more decimals than its parts: 3 * 0.1 is 0.30000000000000004. */
function getStep(index: number, step: number, [min]: SliderRange): number {
  return Number((min + index * step).toFixed(Math.max(countDecimals(min), countDecimals(step))));
}

function countDecimals(value: number): number {
  const [digits = '', exponent = '0'] = String(value).split('e');
  const decimals = (digits.split('.')[1]?.length ?? 0) - Number(exponent);
  return Math.min(Math.max(decimals, 0), 100);
}

/** The closest values on both sides, as far as there are any. */
export function getNeighbourValues(
  values: readonly number[],
  value: number,
): { lower?: number; higher?: number } {
  const sorted = values.toSorted((one, other) => one - other);
  return {
    lower: sorted.findLast((candidate) => candidate < value),
    higher: sorted.find((candidate) => candidate > value),
  };
}

/** Whole numbers that leave each other, and the ends, room for their labels. */
export function getReferenceLabels(
  referenceValues: readonly number[],
  [min, max]: SliderRange,
  isMobile: boolean,
): number[] {
  const distance = (max - min) / (isMobile ? 4 : 10);
  const shown: number[] = [];
  for (const value of referenceValues) {
    const isClear = [min, ...shown, max].every((other) => Math.abs(value - other) >= distance);
    if (Number.isInteger(value) && value > min && value < max && isClear) shown.push(value);
  }
  return shown.sort((one, other) => one - other);
}

/** Shares of the scale's length. */
export interface LabelPlace {
  place: number;
  /** How far the text may reach: between the ends to either side. */
  room: number;
}

/** The places of the labels from one end to the other, each with its room up to its neighbours. */
export function layOutLabels(references: readonly number[], [min, max]: SliderRange): LabelPlace[] {
  const places = [0, ...references.map((value) => (value - min) / (max - min)), 1];
  // A text at an end spreads to one side only, and so needs twice as much of the way.
  const weigh = (index: number) => (index === 0 || index === places.length - 1 ? 2 : 1);
  return places.map((place, index) => {
    const rooms = [index - 1, index + 1].flatMap((other) => {
      const neighbour = places[other];
      if (neighbour === undefined) return [];
      return (Math.abs(neighbour - place) * weigh(index)) / (weigh(index) + weigh(other));
    });
    return { place, room: Math.min(...rooms) };
  });
}
