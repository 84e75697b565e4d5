/*
 * Runs the property filter against a single item whose properties offer different operators. All
 * but the refusals go through createPropertyFilterPredicate, so the operator table, the groups and
 * the comparison are tested together.
 */
import { expect, test } from 'vitest';
import {
  createPropertyFilterPredicate,
  type FilteringProperty,
  type FilterOperator,
  matchOperator,
  type OperatorEntry,
  type PropertyFilterQuery,
} from './property-filter-predicate';

/**
 * Built from local parts (month 2 is March), so it agrees with date texts that name no zone,
 * wherever the test runs.
 */
const noon = new Date(2026, 2, 5, 12);
const pump = { name: 'Feed pump', speed: 5, running: true, hours: 0, day: noon, time: noon };
const filteringProperties: FilteringProperty[] = [
  { key: 'name', operators: [':', '!:', '^', '!^', '<'] },
  { key: 'speed', operators: ['>', '<=', '!='] },
  { key: 'running', defaultOperator: ':' },
  { key: 'hours' },
  { key: 'day', operators: [{ operator: '=', match: 'date' }] },
  {
    key: 'time',
    operators: [
      { operator: '=', match: 'datetime' },
      { operator: '!=', match: 'datetime' },
    ],
  },
];
const keeps = (query: PropertyFilterQuery) =>
  createPropertyFilterPredicate({ filteringProperties }, query)(pump);

// Speed accepts '=' because that is the default operator, but not ':', which it doesn't list.
// 'many' turns into NaN, which no order test accepts, while 17 isn't a date text and so counts as
// unequal. Hours of 0 equal the empty text, since that reads as 0 too. 'constructor' would find an
// inherited member if the table were a plain object.
test.each<[string | undefined, string, unknown, boolean]>([
  ['speed', '=', '5', true],
  ['speed', '>', '10', false],
  ['speed', '<=', 'many', false],
  ['speed', ':', '5', false],
  ['name', '<', 'a', true],
  ['name', '^', 'FEED', true],
  ['name', '!^', 'pump', true],
  ['name', 'constructor', '', false],
  ['running', ':', 'tru', true],
  ['hours', '=', '', true],
  ['colour', '=', 'red', false],
  ['day', '=', '2026-03-05', true],
  ['time', '=', '2026-03-05', false],
  ['time', '=', '2026-03-05T12:00:00', true],
  ['time', '!=', 17, true],
  [undefined, ':', 'pump', true],
  [undefined, ':', '5', false],
  [undefined, '!:', '5', true],
  [undefined, '!:', 'pump', false],
])('%s %s %j is %s', (propertyKey, operator, value, holds) => {
  expect(
    keeps({ operation: 'and', tokens: [{ propertyKey, operator: operator as FilterOperator, value }] }),
  ).toBe(holds);
});

test('groups nest and come before the tokens, and an empty one holds', () => {
  const yes = { operator: ':', value: 'pump' } as const;
  const no = { operator: ':', value: 'fan' } as const;
  expect(keeps({ operation: 'or', tokens: [] })).toBe(true);
  expect(keeps({ operation: 'and', tokens: [yes, no] })).toBe(false);
  // The token alone would fail, as nothing in the item contains 'fan'. The query holds because its
  // groups replace the tokens.
  expect(
    keeps({ operation: 'and', tokens: [no], tokenGroups: [yes, { operation: 'or', tokens: [no, yes] }] }),
  ).toBe(true);
});

test.each([
  [{ operator: '~' }, 'Unsupported operator given.'],
  [{ operator: '=', match: 'week' }, 'Unsupported `operator.match` type given.'],
])('refuses %j', (entry, message) => {
  expect(() => matchOperator(1, 1, entry as OperatorEntry)).toThrow(message);
});
