/** A colour for each series. Thresholds and series with their own colour don't use up the palette. */
export function getChartColors<Series>(
  seriesList: readonly Series[],
  isThreshold?: (series: Series) => boolean,
  getOwnColor?: (series: Series) => string | undefined,
): string[] {
  // Counts the palette colours handed out, not the series: if the first and third of four have
  // their own colour, the second and fourth get palette colours 1 and 2. After 50 the palette
  // starts over. A series' own colour comes before the threshold colour, and an empty string
  // counts as none.
  let used = 0;
  return seriesList.map(
    (series) =>
      getOwnColor?.(series) ||
      (isThreshold?.(series)
        ? THRESHOLD_NEUTRAL_COLOR
        : (CHART_CATEGORICAL_PALETTE[used++ % CHART_CATEGORICAL_PALETTE.length] as string)),
  );
}

/**
 * The hex value applies only where the custom property isn't defined. Palette names are numbered
 * by position, so inserting a colour would shift the names of all that follow.
 */
const THRESHOLD_NEUTRAL_COLOR = 'var(--color-charts-threshold-neutral-r0p7ul, #687078)';

// biome-ignore format: five hues in ten shades.
const CHART_CATEGORICAL_PALETTE = [
  '#688ae8', '#c33d69', '#2ea597', '#8456ce', '#e07941',
  '#3759ce', '#962249', '#096f64', '#6237a7', '#a84401',
  '#273ea5', '#780d35', '#03524a', '#4a238b', '#7e3103',
  '#1b2b88', '#ce567c', '#003e38', '#9469d6', '#602400',
  '#4066df', '#a32952', '#0d7d70', '#6b40b2', '#bc4d01',
  '#2c46b1', '#81143b', '#045b52', '#512994', '#8a3603',
  '#1f3191', '#da7596', '#01443e', '#a783e1', '#692801',
  '#5978e3', '#b1325c', '#1c8e81', '#7749bf', '#cc5f21',
  '#314fbf', '#8b1b42', '#06645a', '#59309d', '#983c02',
  '#23379b', '#6f062f', '#014b44', '#431d84', '#732c02',
].map((color, index) => `var(--color-charts-palette-categorical-${index + 1}-y79ydz, ${color})`);
