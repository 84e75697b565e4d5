/*
 * Tests the way from a typed text to a query without rendering anything. The inputs go through
 * `getPropertyFilterModel` first, as the parser, the suggestions and the actions all work on its
 * result. Tables of cases cover the parsing and the suggestions, and the actions are judged by the
 * query they emit.
 */
import { expect, test, vi } from 'vitest';
import type {
  PropertyFilterQuery,
  PropertyFilterToken,
} from '../../collection-functions/property-filter-predicate';
import { getPropertyFilterModel } from './filter-model';
import { parsePropertyFilterText } from './parse-filter-text';
import { getQueryActions } from './query-actions';
import { filterOptionsByText, getAutosuggestOptions } from './suggestions';

/**
 * The labels are chosen to collide: "Name" begins "Name tag", and "ID" and "Id" differ only in
 * case. "Pump" and "PUMP" do so too, and "2" is the label of one speed and the value of another.
 * One property has no label.
 */
const inputs = {
  filteringProperties: [
    { key: 'name', propertyLabel: 'Name', operators: ['!=', ':'] },
    { key: 'tag', propertyLabel: 'Name tag' },
    { key: 'upper', propertyLabel: 'ID' },
    { key: 'lower', propertyLabel: 'Id' },
    { key: 'speed', propertyLabel: 'Speed', operators: ['>=', '<'], defaultOperator: '>', group: 'measured' },
    { key: 'hidden' },
  ],
  filteringOptions: [
    { propertyKey: 'name', value: 'p1', label: 'Pump' },
    { propertyKey: 'name', value: 'p2', label: 'PUMP' },
    { propertyKey: 'speed', value: '1', label: '2' },
    { propertyKey: 'speed', value: '2', label: '3' },
  ],
  query: { operation: 'and', tokens: [] } as PropertyFilterQuery,
  enableTokenGroups: false,
  disableFreeTextFiltering: false,
} satisfies Parameters<typeof getPropertyFilterModel>[0];

/**
 * Writes the result as one string, such as "speed|>=|5", so that a case fits on a line. An
 * operator that is only begun is written with an ellipsis instead.
 */
function parse(text: string, disableFreeTextFiltering = false) {
  const { properties, freeText } = getPropertyFilterModel({ ...inputs, disableFreeTextFiltering });
  const parsed = parsePropertyFilterText(text, properties, freeText);
  const key = 'property' in parsed ? parsed.property.propertyKey : '';
  if (parsed.step === 'operator') return `${key} … ${parsed.operatorPrefix}`;
  // `join` turns a missing operator into an empty string, hence "||pump" for plain free text.
  return [key, parsed.operator, parsed.value].join('|');
}

// "Name !" may still become "!=", so it waits for the rest of the operator. "Name tag" allows only
// its default "=", which "!" can't begin, so the whole text is free text. After an operator one
// space is dropped, which leaves " 5" of "Speed   >  5".
test.each([
  ['Name tag = a', 'tag|=|a'],
  ['name = a', 'name|=|a'],
  ['Id = 1', 'lower|=|1'],
  ['id = 1', 'upper|=|1'],
  ['Speed >=5', 'speed|>=|5'],
  ['Speed   >  5', 'speed|>| 5'],
  ['Name = ', 'name|=|'],
  ['Name  ', 'name … '],
  ['Name !', 'name … !'],
  ['Name tag !', '||Name tag !'],
  ['Name plate', '||Name plate'],
  ['!pump', '|!:|pump'],
  ['!:pump', '|!:|pump'],
  [': pump', '|:|pump'],
  [':  pump', '|:| pump'],
  ['pump', '||pump'],
  ['', '||'],
])('"%s" is read as %s', (text, expected) => {
  expect(parse(text)).toBe(expected);
});

test('without free text only properties are read', () => {
  // The exclamation mark stays part of the value, as no free text operators are looked for.
  expect(parse('!pump', true)).toBe('||!pump');
  expect(parse('Name = a', true)).toBe('name|=|a');
});

// For "Speed" the filter text is "Speed " with a space at its end, which the property's own label
// does not contain, so only its operators remain. "!:p" gives nothing, because neither property
// with options allows that operator.
test.each([
  ['', ['Name', 'Name tag', 'ID', 'Id', '', 'Speed']],
  ['Speed', ['Speed >=', 'Speed <', 'Speed >']],
  ['Speed >= ', ['2', '3']],
  ['pum', ['Pump', 'PUMP']],
  ['!:p', []],
])('after "%s" it suggests %j', (text, expected) => {
  const { properties, options, freeText } = getPropertyFilterModel(inputs);
  const parsed = parsePropertyFilterText(text, properties, freeText);
  const suggested = getAutosuggestOptions(parsed, properties, options, [], {});
  // Filtered as a second step, as `getAutosuggestOptions` only says by which text to do it.
  const shown = filterOptionsByText(suggested.options, suggested.filterText);
  const labels = shown.flatMap((group) => group.options.map(({ label }) => label));
  expect(labels).toEqual(expected);
});

/**
 * Runs one action on a query and returns what the owner would be told, or undefined if nothing was
 * emitted. `act` also gets the model, so that it can pass on resolved properties and tokens with
 * their places.
 */
function getChange(
  query: PropertyFilterQuery,
  act: (
    actions: ReturnType<typeof getQueryActions>,
    model: ReturnType<typeof getPropertyFilterModel>,
  ) => void,
) {
  // A query that has `tokenGroups` is taken as one with groups enabled.
  const enableTokenGroups = Boolean(query.tokenGroups);
  const model = getPropertyFilterModel({ ...inputs, query, enableTokenGroups });
  const onChange = vi.fn();
  const actions = getQueryActions({
    query: model.query,
    filteringOptions: model.options,
    onChange,
    enableTokenGroups,
  });
  act(actions, model);
  return onChange.mock.lastCall?.[0].detail;
}

// The exact label comes before one in other letters. The speed "2" stays as it is, although the
// option with the value "1" has that label, and the number 2 is not looked up among the labels.
test.each([
  ['the value of an option of that name', 'name', 'Pump', 'p1'],
  ['that of the last in other letters', 'name', 'pump', 'p2'],
  ['what was typed', 'name', 'Fan', 'Fan'],
  ['a value that is also the name of another', 'speed', '2', '2'],
  ['a value that is no text', 'speed', 2, 2],
])('a token takes %s', (_, key, typed, value) => {
  const detail = getChange({ operation: 'or', tokens: [] }, ({ addToken }, { properties }) =>
    addToken({
      property: properties.find(({ propertyKey }) => propertyKey === key) ?? null,
      operator: '=',
      value: typed,
    }),
  );
  expect(detail).toEqual({ operation: 'or', tokens: [{ propertyKey: key, operator: '=', value }] });
});

// The places are a 0, the group 1, d 2 and e 3. The new group takes in a, so place 0 goes, and c
// is let go and lands behind e.
test('a group takes tokens out of the query and gives others back to its end', () => {
  const token = (value: string): PropertyFilterToken => ({ operator: ':', value });
  const query = {
    operation: 'and',
    tokens: [],
    tokenGroups: [token('a'), { operation: 'or', tokens: [token('b'), token('c')] }, token('d'), token('e')],
  } as const;
  const detail = getChange(query, ({ updateToken }, { query: { tokens } }) => {
    const [a, group] = tokens;
    // These checks also narrow the types, so that the tokens can be used below without casts.
    if (!a || !group || !('operation' in group)) throw new Error('The query is not as it was given.');
    const [b, c] = group.tokens;
    if (!b || !c || 'operation' in c) throw new Error('The group is not as it was given.');
    updateToken(1, { operation: 'or', tokens: [b, a] }, [c]);
  });
  expect(detail).toEqual({
    operation: 'and',
    tokens: [],
    tokenGroups: [{ operation: 'or', tokens: [token('b'), token('a')] }, token('d'), token('e'), token('c')],
  });
});
