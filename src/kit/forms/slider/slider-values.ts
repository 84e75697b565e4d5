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
  let former = min;
  return referenceValues.filter((value) => {
    const isShown =
      Number.isInteger(value) &&
      value > min &&
      value < max &&
      Math.abs(value - former) >= distance &&
      max - value >= distance;
    if (isShown) former = value;
    return isShown;
  });
}
