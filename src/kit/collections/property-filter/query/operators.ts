/*
 * Keeps the operators in one table from which their order, their text keys and their analytics
 * names are all derived. A new operator needs only a row here, at the place where it should be
 * listed.
 */
import type { FilterOperator } from '../../collection-functions/property-filter-predicate';

/** In the order in which the user finds them, each with its description and its name for analytics. */
const operators = [
  ['=', 'operatorEqualsText', 'equals'],
  ['!=', 'operatorDoesNotEqualText', 'not_equals'],
  [':', 'operatorContainsText', 'contains'],
  ['!:', 'operatorDoesNotContainText', 'not_contains'],
  ['^', 'operatorStartsWithText', 'starts_with'],
  ['!^', 'operatorDoesNotStartWithText', 'not_starts_with'],
  ['>=', 'operatorGreaterOrEqualText', 'greater_than_equal'],
  ['<=', 'operatorLessOrEqualText', 'less_than_equal'],
  ['<', 'operatorLessText', 'less_than'],
  ['>', 'operatorGreaterText', 'greater_than'],
] as const satisfies ReadonlyArray<readonly [FilterOperator, string, string]>;

/**
 * The allowed keys come from the second column, so a new row brings its own text key.
 */
export type OperatorTexts = Partial<Record<(typeof operators)[number][1], string>>;

export const ORDERED_OPERATORS: readonly FilterOperator[] = operators.map(([operator]) => operator);

/**
 * Takes any string, so an unknown operator gives undefined and both callers need a fallback.
 */
const find = (wanted: string) => operators.find(([operator]) => operator === wanted);

/** The description that stands beside the operator. */
export function getOperatorI18nTextKey(operator: string, texts: OperatorTexts): string {
  const entry = find(operator);
  // An unknown operator and a missing text both give an empty description.
  return (entry && texts[entry[1]]) ?? '';
}

export function getOperatorAnalyticsName(operator: string): string {
  // An operator that is not in the table is reported as it stands.
  return find(operator)?.[2] ?? operator;
}
