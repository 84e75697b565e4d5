import {
  getOperatorTable,
  matchOperator as matchAnyOperator,
  matchGroup,
  matchToken as matchPropertyToken,
  type OperatorEntry,
  type OperatorTable,
  type PropertyFiltering,
  type PropertyFilterQuery,
  type PropertyFilterToken,
  UNSUPPORTED_OPERATOR,
} from '../../collection-functions/property-filter-predicate';
import { getItemProperty } from '../../tracked-items';

/** The items that match the query by the older rules, which know no groups of tokens. */
export function createPropertyFilterPredicate<Item>(
  items: readonly Item[],
  query: PropertyFilterQuery,
  options?: PropertyFiltering<Item>,
): Item[] {
  if (!options) return [...items];
  const { filteringProperties, filteringFunction } = options;
  if (filteringFunction) return items.filter((item) => filteringFunction(item, query));
  const operators = getOperatorTable(filteringProperties);
  return items.filter((item) => matchGroup(query, (token) => matchToken(token, item, operators)));
}

/** Free text is always looked for as with ":", and every other operator negates the result, even "=". */
function matchToken<Item>(token: PropertyFilterToken, item: Item, operators: OperatorTable): boolean {
  if (token.propertyKey) return matchPropertyToken(token, item, operators, matchOperator);
  const isFound = [...operators].some(
    ([key, offered]) =>
      offered.has(token.operator) &&
      matchOperator(getItemProperty(key, item), token.value, { operator: ':' }),
  );
  return token.operator === ':' ? isFound : !isFound;
}

function matchOperator(itemValue: unknown, tokenValue: unknown, entry: OperatorEntry): boolean {
  if (entry.operator === '!^' && !entry.match) throw new Error(UNSUPPORTED_OPERATOR);
  return matchAnyOperator(itemValue, tokenValue, entry);
}
