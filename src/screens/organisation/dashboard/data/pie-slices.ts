export interface Share {
  title: string;
  value: number;
}

export interface PieSlice extends Share {
  color?: string;
  /** What was merged into it. */
  detailedValue?: Share[];
}

const LARGEST_SHOWN = 5;

/** The largest first. More than six would be slivers: all after the fifth then become one grey slice. */
export function toPieSlices(shares: readonly Share[], mergedTitle: string): PieSlice[] {
  const sorted = [...shares].sort((a, b) => b.value - a.value);
  const rest = sorted.slice(LARGEST_SHOWN);
  if (rest.length <= 1) return sorted;
  return [
    ...sorted.slice(0, LARGEST_SHOWN),
    { title: mergedTitle, value: sumOfShares(rest), color: '#999999', detailedValue: rest },
  ];
}

export function sumOfShares(shares: readonly Share[]): number {
  return shares.reduce((sum, { value }) => sum + value, 0);
}
