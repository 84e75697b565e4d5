/*
 * Checks the three ways in which lists use urgency: the full order by attention, the order by
 * state alone, and the counts by state.
 */
import { expect, test } from 'vitest';
import { assetComparator, compareByStatePriority, countByState } from './asset-urgency';
import type { AssetRecord } from './records';

function asset(
  Id: string,
  State?: AssetRecord['State'],
  ConnectivityState?: AssetRecord['ConnectivityState'],
  DisplayName = Id,
) {
  return { Id, State, ConnectivityState, DisplayName };
}

test('what needs attention comes first', () => {
  const sorted = [
    asset('alarm', 'ALARM'),
    asset('warning', 'WARNING', 'ONLINE'),
    asset('offline', 'HEALTHY', 'OFFLINE'),
    asset('composed', 'HEALTHY', 'ONLINE', '\u00c4 1'),
    asset('decomposed', 'HEALTHY', undefined, 'A\u0308 1'),
    asset('later name', 'HEALTHY', 'ONLINE', 'B'),
    asset('no state'),
  ];
  // Reversed first, because a stable sort would leave items that compare as equal in the wrong
  // order. The two spellings of "Ä 1" tie by name, so their ids decide.
  expect([...sorted].reverse().sort(assetComparator)).toEqual(sorted);
});

test('the tables order by state alone, the worst last', () => {
  const [alarm, unknown] = [asset('a', 'ALARM'), asset('b')];
  expect(compareByStatePriority(alarm, unknown)).toBe(1);
  expect(compareByStatePriority(unknown, alarm)).toBe(-1);
  expect(compareByStatePriority(unknown, asset('c', 'UNKNOWN'))).toBe(0);
});

test('what is offline counts twice, unless it has no sensor', () => {
  const items = [
    asset('a', 'ALARM', 'OFFLINE'),
    asset('b', 'HEALTHY', 'ONLINE'),
    asset('c', 'UNKNOWN', 'OFFLINE'),
    asset('d', undefined, 'OFFLINE'),
  ];
  // OFFLINE counts a and d. The state of c is UNKNOWN, which leaves it out; d has no state, so it
  // counts as offline only.
  expect(countByState(items)).toEqual({
    ALARM: 1,
    WARNING: 0,
    NEEDS_MAINTENANCE: 0,
    HEALTHY: 1,
    OFFLINE: 2,
    UNKNOWN: 1,
  });
});
