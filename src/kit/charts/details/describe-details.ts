import type { SeriesDetail } from './chart-series-details';

/** The rows as far as they are plain text, for screen readers while no popover shows them. */
export function describeDetails(details: readonly SeriesDetail[]): string {
  return details
    .map(({ key, value }) =>
      [key, value]
        .filter((part) => typeof part === 'string' || typeof part === 'number')
        .join(' ')
        .trim(),
    )
    .join(', ');
}
