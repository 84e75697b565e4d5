/*
 * The token itself carries the offset of the next page and a mark made from the request's other
 * fields, so nothing is kept between calls.
 */
import { demand, type ErrorKind } from '../common/service-error';
import { hexDigits } from './plant/steady-random';

interface PageRequest {
  NextToken?: unknown;
  MaxResults?: unknown;
}

/** Cuts a page out of a list. A token only continues the request that it came from. */
export function cutPage<Entry>(
  list: readonly Entry[],
  { NextToken, MaxResults, ...input }: PageRequest & Record<string, unknown>,
  { usual, most }: { usual: number; most: number },
  refusal?: ErrorKind,
): { page: Entry[]; NextToken?: string } {
  const size = MaxResults ?? usual;
  demand(
    Number.isInteger(size) && Number(size) > 0 && Number(size) <= most,
    `MaxResults must be between 1 and ${most}.`,
    refusal,
  );
  // NextToken and MaxResults stay out of the mark, so a caller may change the page size midway.
  // The order of the other keys does count, because JSON.stringify keeps it.
  const mark = hexDigits(JSON.stringify(input), 16);
  const [tokenMark, start] = NextToken === undefined ? [mark, 0] : String(NextToken).split('-');
  demand(
    tokenMark === mark && Number.isInteger(Number(start)),
    'The token belongs to another request.',
    refusal,
  );
  // With 45 entries and a size of 20 the pages start at 0, 20 and 40. The last end, 60, lies past
  // the list, so no token follows.
  const end = Number(start) + Number(size);
  return {
    page: list.slice(Number(start), end),
    NextToken: end < list.length ? `${mark}-${end}` : undefined,
  };
}
