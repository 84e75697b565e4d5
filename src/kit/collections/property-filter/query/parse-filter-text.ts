import type { FilterOperator } from '../../collection-functions/property-filter-predicate';
import { getPropertyOperators, type InternalFilteringProperty, type InternalFreeText } from './filter-model';

/** How far the user has come with a property, an operator and a value. */
export type ParsedFilterText =
  | { step: 'property'; property: InternalFilteringProperty; operator: FilterOperator; value: string }
  | { step: 'operator'; property: InternalFilteringProperty; operatorPrefix: string }
  | { step: 'free-text'; operator?: FilterOperator; value: string };

export function parsePropertyFilterText(
  text: string,
  properties: readonly InternalFilteringProperty[],
  freeText: InternalFreeText,
): ParsedFilterText {
  const property = findTypedProperty(text, properties);
  if (!property) return parseFreeText(text, freeText);

  const rest = text.slice(property.propertyLabel.length).replace(/^ +/, '');
  const operators = getPropertyOperators(property);
  const operator = findLongestStart(rest, operators);
  if (operator) return { step: 'property', property, operator, value: getValueAfter(operator, rest) };
  const isBegun = rest.trim() === '' || operators.some((allowed) => allowed.startsWith(rest));
  if (isBegun) return { step: 'operator', property, operatorPrefix: rest.trim() };
  return { step: 'free-text', value: text };
}

/** The longest label wins, as one may begin with another, and among equals the one in the letters typed. */
function findTypedProperty(text: string, properties: readonly InternalFilteringProperty[]) {
  let found: InternalFilteringProperty | undefined;
  for (const property of properties) {
    const { propertyLabel: label } = property;
    const best = found?.propertyLabel.length ?? 0;
    const start = text.slice(0, label.length);
    const isExact = start === label && label.length >= best;
    const isLonger = start.toLowerCase() === label.toLowerCase() && label.length > best;
    // One without a label can't be typed, and would take every text.
    if (label && (isExact || isLonger)) found = property;
  }
  return found;
}

function parseFreeText(text: string, { disabled, operators }: InternalFreeText): ParsedFilterText {
  const candidates = disabled ? [] : operators.includes('!:') ? ['!', ...operators] : operators;
  const operator = findLongestStart(text, candidates);
  if (!operator) return { step: 'free-text', value: text };
  return {
    step: 'free-text',
    operator: operator === '!' ? '!:' : (operator as FilterOperator),
    value: getValueAfter(operator, text),
  };
}

function findLongestStart<Operator extends string>(
  text: string,
  operators: readonly Operator[],
): Operator | undefined {
  return operators
    .filter((operator) => text.startsWith(operator))
    .reduce<Operator | undefined>(
      (longest, operator) => (longest && longest.length >= operator.length ? longest : operator),
      undefined,
    );
}

/** One space belongs to the operator; any more are the user's. */
function getValueAfter(operator: string, text: string): string {
  return text.slice(operator.length).replace(/^ /, '');
}
