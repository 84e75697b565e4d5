/*
 * Checks filtering, sorting, paging and nesting through processItems, and the suggested filter
 * values through getFilteringOptions. A helper builds the initial state from the options and lays
 * single fields over it, so that a case names only what it is about.
 */
import { expect, test } from 'vitest';
import { type CollectionOptions, type CollectionState, getInitialState } from './collection-state';
import { getFilteringOptions, processItems } from './process-items';

function process<Item>(
  items: Item[],
  options: CollectionOptions<Item>,
  state: Partial<CollectionState<Item>> = {},
) {
  return processItems(items, { ...getInitialState(options), ...state }, options);
}

// The collator puts 'ä' before 'b' and 'Z' last, where code units would start with 'Z' and end
// with 'ä'. Null counts as 0 among numbers and so lands between -1 and 2.
test.each([
  { values: ['b', undefined, 'Z', 'ä'], isDescending: false, sorted: [undefined, 'ä', 'b', 'Z'] },
  { values: [10, null, -1, 2], isDescending: false, sorted: [-1, null, 2, 10] },
  { values: [10, null, -1, 2], isDescending: true, sorted: [10, 2, null, -1] },
])('sorts $values to $sorted on a copy', ({ values, isDescending, sorted }) => {
  const items = values.map((value) => ({ value }));
  const defaultState = { sortingColumn: { sortingField: 'value' }, isDescending };
  expect(process(items, { sorting: { defaultState } }).items.map(({ value }) => value)).toEqual(sorted);
  expect(items.map(({ value }) => value)).toEqual(values);
});

// The page size is 10 by default, so the second of two pages starts at item 11. Page 5 of 1 falls
// back to 1, and no items make 0 pages but still page 1.
test.each([
  { count: 0, asked: 1, page: { currentPageIndex: 1, pagesCount: 0, firstIndex: 1, items: [] } },
  { count: 12, asked: 2, page: { currentPageIndex: 2, pagesCount: 2, firstIndex: 11, items: [10, 11] } },
  { count: 2, asked: 5, page: { currentPageIndex: 1, pagesCount: 1, firstIndex: 1, items: [0, 1] } },
])('page $asked of $count items', ({ count, asked, page }) => {
  expect(process([...Array(count).keys()], { pagination: { defaultPage: asked } })).toMatchObject(page);
});

// Without fields the item's own keys are searched, so '14' is found in the speed 1450, but not
// once only the name counts.
test.each([
  ['PUMP', undefined, 1],
  ['14', undefined, 1],
  ['14', ['name'], 0],
  ['und', undefined, 0],
  ['object', undefined, 0],
])('the text %s in the fields %j finds %i', (filteringText, fields, count) => {
  const items = [{ name: 'Pump', speed: 1450, note: undefined, address: {} }];
  expect(process(items, { filtering: { fields } }, { filteringText }).filteredItemsCount).toBe(count);
});

test('a match keeps its ancestors, and an item without its parent is neither shown nor counted', () => {
  const items = Object.entries({
    hall: null,
    line: 'hall',
    pump: 'line',
    fan: 'hall',
    yard: null,
    'lost pump': 'gone',
  }).map(([id, parent]) => ({ id, parent }));
  const result = process(
    items,
    {
      filtering: { fields: ['id'] },
      expandableRows: { getId: ({ id }) => id, getParentId: ({ parent }) => parent },
    },
    { filteringText: 'pump' },
  );
  // The hall and the line stay for the pump's sake, which makes 3 kept items. The fan goes because
  // neither it nor anything below it matches.
  expect(result.items.map(({ id }) => id)).toEqual(['hall']);
  expect(result.items.flatMap(result.getChildren).map(({ id }) => id)).toEqual(['line']);
  expect(result.filteredItemsCount).toBe(3);
});

test('offers each value of a property once, whole numbers first', () => {
  // 5 of the 7 sizes would remain if the empty text were offered too; undefined becomes that same
  // text. The 'b' stays before 'a' because it came first.
  const items = [10, 'b', 2, '', 'a', 'b', undefined].map((size) => ({ size }));
  expect(getFilteringOptions(items, [{ key: 'size' }]).map(({ value }) => value)).toEqual([
    '2',
    '10',
    'b',
    'a',
  ]);
});
