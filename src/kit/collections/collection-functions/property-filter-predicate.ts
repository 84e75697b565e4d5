/*
 * Decides whether an item passes a query of property tokens and free text. The properties are made
 * into a table of operators, the query is walked as nested and/or groups, and each token is looked
 * up in the table and compared with the item's value. A token for a property fails if the property
 * doesn't offer its operator, whereas free text passes over such properties. matchToken takes the
 * comparison as a parameter, so a caller can use the same lookup with another one.
 */
import type { ComponentType } from 'react';
import { getItemProperty } from '../tracked-items';
import { getDifference, isLooselyEqual, toSearchText } from './compare-values';

export type FilterOperator = '<' | '<=' | '>' | '>=' | '=' | '!=' | ':' | '!:' | '^' | '!^';

export interface OperatorEntry {
  operator: FilterOperator;
  /**
   * Replaces the operator's usual comparison. 'date' and 'datetime' expect a Date in the item and
   * a text in the token. A function decides alone, so one given for '!=' has to do the negation
   * itself.
   */
  match?: 'date' | 'datetime' | ((itemValue: unknown, tokenValue: unknown) => boolean);
  /** Edits the value in place of a text field. */
  form?: ComponentType<OperatorFormProps>;
  /** Words the value for the user. */
  format?: ValueFormatter;
}

export type ValueFormatter = (value: unknown) => string;

export interface OperatorFormProps {
  /** Null until the user has chosen one. */
  value: unknown;
  onChange: (value: unknown) => void;
  operator: FilterOperator;
  /** What the user has typed after the operator. */
  filter?: string;
}

export interface FilteringProperty {
  key: string;
  /** What the user reads and types. */
  propertyLabel?: string;
  /** Stands above the values that are suggested for it. */
  groupValuesLabel?: string;
  /** Properties of one group are suggested under a heading of their own. */
  group?: string;
  operators?: ReadonlyArray<FilterOperator | OperatorEntry>;
  /**
   * '=' if absent. It is accepted even if the operators don't list it.
   */
  defaultOperator?: FilterOperator;
}

export interface PropertyFilterToken {
  /** A token without one is free text. */
  propertyKey?: string;
  operator: FilterOperator;
  value: unknown;
}

export interface TokenGroup {
  operation: 'and' | 'or';
  tokens: ReadonlyArray<PropertyFilterToken | TokenGroup>;
}

export interface PropertyFilterQuery extends TokenGroup {
  tokens: readonly PropertyFilterToken[];
  /** Take the place of the tokens. */
  tokenGroups?: TokenGroup['tokens'];
}

export interface PropertyFiltering<Item> {
  filteringProperties: readonly FilteringProperty[];
  /**
   * Takes over the whole decision: operators, tokens and groups are then not evaluated here.
   */
  filteringFunction?(item: Item, query: PropertyFilterQuery): boolean;
}

/** By property, then by operator. */
export type OperatorTable = ReadonlyMap<string, ReadonlyMap<FilterOperator, OperatorEntry>>;

export function createPropertyFilterPredicate<Item>(
  { filteringProperties, filteringFunction }: PropertyFiltering<Item>,
  query: PropertyFilterQuery,
): (item: Item) => boolean {
  if (filteringFunction) return (item) => filteringFunction(item, query);
  const operators = getOperatorTable(filteringProperties);
  // Only absent groups fall back to the tokens. An empty list of groups is used as it is and lets
  // each item pass.
  const group = { operation: query.operation, tokens: query.tokenGroups ?? query.tokens };
  return (item) => matchGroup(group, (token) => matchToken(token, item, operators));
}

export function getOperatorTable(properties: readonly FilteringProperty[]): OperatorTable {
  return new Map(
    properties.map(({ key, defaultOperator = '=', operators = [] }) => {
      // The default stands first because the last entry for an operator wins in the Map. A listed
      // { operator: '=', match: 'date' } thus replaces the bare '=' and keeps its match.
      const entries = [defaultOperator, ...operators].map((operator) =>
        typeof operator === 'string' ? { operator } : operator,
      );
      return [key, new Map(entries.map((entry) => [entry.operator, entry]))];
    }),
  );
}

export function matchGroup(
  { operation, tokens }: TokenGroup,
  holds: (token: PropertyFilterToken) => boolean,
): boolean {
  const entryHolds = (entry: PropertyFilterToken | TokenGroup) =>
    'operation' in entry ? matchGroup(entry, holds) : holds(entry);
  // An empty 'or' has to take the path of every, which holds for an empty list. With some, a query
  // without tokens would hide all the items.
  return operation === 'and' || tokens.length === 0 ? tokens.every(entryHolds) : tokens.some(entryHolds);
}

export function matchToken<Item>(
  { propertyKey, operator, value }: PropertyFilterToken,
  item: Item,
  operators: OperatorTable,
  compare = matchOperator,
): boolean {
  if (propertyKey) {
    const entry = operators.get(propertyKey)?.get(operator);
    if (!entry) return false;
    const itemValue = getItemProperty(propertyKey, item);
    // A match gets the raw value, as it may need the Date or object itself. Otherwise a missing
    // value becomes the empty text, so that '=' with an empty token finds it.
    return compare(entry.match ? itemValue : normalizePropertyValue(itemValue), value, entry);
  }
  // Free text asks all the properties of the table. A plain operator needs one that holds, a
  // negated one needs all: '!:' with 'pump' fails as soon as one property contains it.
  const isNegation = operator.startsWith('!');
  const holdsFor = (key: string) => {
    const entry = operators.get(key)?.get(operator);
    // A property without this operator must not tip the result, so it counts as true under every
    // and as false under some.
    return entry ? compare(getItemProperty(key, item), value, entry) : isNegation;
  };
  const keys = [...operators.keys()];
  return isNegation ? keys.every(holdsFor) : keys.some(holdsFor);
}

/**
 * Keeps 0, but turns null, undefined and NaN into the empty text. Booleans are handled first, as
 * false would otherwise be lost as empty.
 */
export function normalizePropertyValue(value: unknown): unknown {
  if (typeof value === 'boolean') return String(value);
  return value || value === 0 ? value : '';
}

/**
 * Values that can't be compared have the difference NaN, which fails each of these tests but '!='.
 */
const differenceTests = new Map<string, (difference: number) => boolean>([
  ['<', (difference) => difference < 0],
  ['<=', (difference) => difference <= 0],
  ['>', (difference) => difference > 0],
  ['>=', (difference) => difference >= 0],
  ['=', (difference) => difference === 0],
  ['!=', (difference) => difference !== 0],
]);

/**
 * matchOperator asks this table first, so '=' and '!=' from differenceTests come into play only
 * for a date or datetime match.
 */
const valueTests = new Map<string, (itemValue: unknown, tokenValue: unknown) => boolean>([
  ['=', isLooselyEqual],
  ['!=', (a, b) => !isLooselyEqual(a, b)],
  [':', (a, b) => toSearchText(a).includes(toSearchText(b))],
  ['!:', (a, b) => !toSearchText(a).includes(toSearchText(b))],
  ['^', (a, b) => toSearchText(a).startsWith(toSearchText(b))],
  ['!^', (a, b) => !toSearchText(a).startsWith(toSearchText(b))],
]);

export const UNSUPPORTED_OPERATOR = 'Unsupported operator given.';

export function matchOperator(
  itemValue: unknown,
  tokenValue: unknown,
  { operator, match }: OperatorEntry,
): boolean {
  const testDifference = differenceTests.get(operator);
  if (match === 'date' || match === 'datetime') {
    const compare = match === 'date' ? compareDates : compareTimestamps;
    // An operator without a difference test, such as ':', holds for no date; it doesn't throw.
    return testDifference?.(compare(itemValue, tokenValue)) ?? false;
  }
  if (typeof match === 'function') return match(itemValue, tokenValue);
  if (match) throw new Error('Unsupported `operator.match` type given.');

  const testValues = valueTests.get(operator);
  if (testValues) return testValues(itemValue, tokenValue);
  if (!testDifference) throw new Error(UNSUPPORTED_OPERATOR);
  return testDifference(getDifference(itemValue, tokenValue));
}

/**
 * Both sides are taken to local midnight, so a Date at noon on 5 March equals '2026-03-05' with a
 * difference of 0.
 */
function compareDates(date: unknown, text: unknown): number {
  return date instanceof Date ? startOfDay(date) - startOfDay(parseDateValue(text)) : Number.NaN;
}

function compareTimestamps(date: unknown, text: unknown): number {
  return date instanceof Date ? date.getTime() - parseDateValue(text).getTime() : Number.NaN;
}

/** A day without a time is a local one; the platform would read it as a day in UTC. */
function parseDateValue(text: unknown): Date {
  if (typeof text !== 'string') return new Date(Number.NaN);
  return new Date(text.includes('T') ? text : `${text}T00:00:00`);
}

function startOfDay(date: Date): number {
  // setHours changes the date it is called on, so it works on a copy and the item's own Date keeps
  // its time.
  return new Date(date).setHours(0, 0, 0, 0);
}
