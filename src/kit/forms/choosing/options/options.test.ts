/*
 * Checks how nested options and groups are flattened into rows, filtered, numbered, matched with a
 * selection and searched by typing. The sample list is flattened once and shared by the tests;
 * most results are reduced to their labels, so a header shows up beside its options.
 */
import { expect, test } from 'vitest';
import { findTypedEntry } from '../navigation/use-type-ahead';
import { filterOptions, prepareOptions } from './filter-options';
import { getOptionIndexes } from './option-indexes';
import { findSelectedEntries, flattenOptions, type OptionEntry, type SelectOptions } from './option-model';

/**
 * Flattened, the rows are North 0, Pump 1, Press 2, Fan 3, South 4, Planer 5 and Pulper 6. Planer
 * is the one disabled option.
 */
const options: SelectOptions = [
  {
    label: 'North',
    options: [
      { value: 'p1', label: 'Pump', tags: ['wet'] },
      { value: 'p2', label: 'Press', filteringTags: ['hydraulic'] },
    ],
  },
  { value: 'f', label: 'Fan', description: 'On the roof' },
  {
    label: 'South',
    options: [
      { value: 'p3', label: 'Planer', disabled: true },
      { value: 'p4', label: 'Pulper', labelTag: 'New' },
    ],
  },
];
const flatOptions = flattenOptions(options);
const labels = (entries: readonly OptionEntry[]) => entries.map(({ option }) => option.label).join(' ');

test('a header is disabled when its group is or offers no choice, and a disabled group disables its options', () => {
  const flat = flattenOptions([
    { label: 'empty', options: [] },
    { label: 'spent', options: [{ value: 'a', label: 'a', disabled: true }] },
    { label: 'locked', disabled: true, options: [{ value: 'b', label: 'b' }] },
    ...options,
  ]);
  // South is not among these labels although Planer is disabled, because Pulper can still be
  // chosen.
  expect(labels(flat.filter(({ disabled }) => disabled))).toBe('empty spent a locked b Planer');
});

// A matching option brings its header along, and a matching header brings its options. Matching
// from the start does not look at filteringTags: "hydr" then finds nothing, though "hydraulic"
// begins with it.
test.each([
  ['NORTH', false, 'North Pump Press'],
  ['pu', false, 'North Pump South Pulper'],
  ['er', false, 'South Planer Pulper'],
  ['roof', false, 'Fan'],
  ['wet', false, 'North Pump'],
  ['new', false, 'South Pulper'],
  ['p2', false, 'North Press'],
  ['hydr', false, 'North Press'],
  ['hydr', true, ''],
  ['ump', true, ''],
])('the filter "%s" (from the start: %s) leaves "%s"', (text, startsWith, expected) => {
  expect(labels(filterOptions(flatOptions, text, startsWith))).toBe(expected);
});

test('rows are numbered as they are shown, and only "auto" filters', () => {
  const { filteredOptions, matchesCount, totalCount } = prepareOptions(options, 'auto', 'an');
  expect(filteredOptions.map(getOptionIndexes)).toEqual([
    { throughIndex: 1 },
    { groupIndex: 1 },
    { throughIndex: 2, groupIndex: 1, inGroupIndex: 1 },
  ]);
  // "an" is in Fan and Planer; the header South makes the third match of seven rows.
  expect([matchesCount, totalCount]).toEqual([3, 7]);
  expect(prepareOptions(options, 'manual', 'an').matchesCount).toBe(7);
});

test('a selection is found by its value, and one that the list lacks selects no row', () => {
  const [fan, gone] = findSelectedEntries(flatOptions, [{ value: 'f' }, { value: 'gone' }]);
  expect(fan).toBe(flatOptions[3]);
  expect(gone).toEqual({ option: { value: 'gone' } });
});

// Repeating one letter steps to the next match and wraps around: "pppp" at Pulper returns to Pump.
// Disabled Planer is passed over, and a group's name leads to its first enabled option unless
// headers count.
test.each([
  ['pr', undefined, false, 'Press'],
  ['p', 'p2', false, 'Pump'],
  ['pp', 'p1', false, 'Press'],
  ['ppp', 'p2', false, 'Pulper'],
  ['pppp', 'p4', false, 'Pump'],
  ['pl', undefined, false, undefined],
  ['so', undefined, false, 'Pulper'],
  ['so', undefined, true, 'South'],
  ['pr', undefined, true, 'Press'],
])('typing "%s" at %s (headers count: %s) finds %s', (text, value, useInteractiveGroups, expected) => {
  const highlightedOption = value ? { value } : undefined;
  const found = findTypedEntry(text, { options: flatOptions, highlightedOption, useInteractiveGroups });
  expect(found?.option.label).toBe(expected);
});
