import { isSameData } from '#src/shared/is-same-data';
import type {
  FilteringProperty,
  FilterOperator,
  OperatorEntry,
  PropertyFilterQuery,
  PropertyFilterToken,
  TokenGroup,
} from '../../collection-functions/property-filter-predicate';
import { ORDERED_OPERATORS } from './operators';

/** A value that is suggested for a property. */
export interface FilteringOption {
  propertyKey: string;
  value: string;
  label?: string;
}

/** How a text that names no property is compared. */
export interface FreeTextFiltering {
  operators?: readonly FilterOperator[];
  defaultOperator?: FilterOperator;
}

export interface InternalFilteringProperty {
  propertyKey: string;
  propertyLabel: string;
  groupValuesLabel: string;
  propertyGroup: string | undefined;
  operators: readonly FilterOperator[];
  defaultOperator: FilterOperator;
  getValueFormatter(operator: FilterOperator | undefined): OperatorEntry['format'] | null;
  getValueFormRenderer(operator: FilterOperator | undefined): OperatorEntry['form'] | null;
  externalProperty: FilteringProperty;
}

export interface InternalFilteringOption {
  /** Null when no property has the option's key. */
  property: InternalFilteringProperty | null;
  value: string;
  label: string;
}

export interface InternalToken {
  /** Its place in the query, unless it is in a group. */
  standaloneIndex?: number;
  /** Null for free text. */
  property: InternalFilteringProperty | null;
  operator: FilterOperator;
  value: unknown;
}

export interface InternalTokenGroup {
  operation: 'and' | 'or';
  tokens: ReadonlyArray<InternalToken | InternalTokenGroup>;
}

/** The query itself has the form of a group. */
export type InternalQuery = InternalTokenGroup;

export interface InternalFreeText {
  disabled: boolean;
  operators: readonly FilterOperator[];
  defaultOperator: FilterOperator;
}

interface PropertyFilterInputs {
  filteringProperties: readonly FilteringProperty[];
  filteringOptions: readonly FilteringOption[];
  query: PropertyFilterQuery;
  enableTokenGroups: boolean;
  disableFreeTextFiltering: boolean;
  freeTextFiltering?: FreeTextFiltering;
}

/** Resolves what the owner has given, so that tokens and options know their properties. */
export function getPropertyFilterModel({ query, ...inputs }: PropertyFilterInputs) {
  const { properties, options } = getVocabulary(inputs.filteringProperties, inputs.filteringOptions);
  return {
    properties: [...properties.values()],
    options,
    query: getInternalQuery(query, properties, inputs.enableTokenGroups),
    freeText: getInternalFreeText(inputs.disableFreeTextFiltering, inputs.freeTextFiltering),
  };
}

function getVocabulary(
  filteringProperties: readonly FilteringProperty[],
  filteringOptions: readonly FilteringOption[],
) {
  const properties = new Map(
    filteringProperties.map((property) => [property.key, getInternalProperty(property)]),
  );
  const options = filteringOptions.map(({ propertyKey, value, label }) => ({
    property: properties.get(propertyKey) ?? null,
    value,
    label: label || value || '',
  }));
  return { properties, options };
}

function getInternalProperty(property: FilteringProperty): InternalFilteringProperty {
  const entries = (property.operators ?? []).map((operator) =>
    typeof operator === 'string' ? { operator } : operator,
  );
  const find = (wanted: FilterOperator | undefined): OperatorEntry | undefined =>
    entries.find(({ operator }) => operator === wanted);
  return {
    propertyKey: property.key,
    propertyLabel: property.propertyLabel ?? '',
    groupValuesLabel: property.groupValuesLabel ?? '',
    propertyGroup: property.group,
    operators: entries.map(({ operator }) => operator),
    defaultOperator: property.defaultOperator ?? '=',
    getValueFormatter: (operator) => find(operator)?.format ?? null,
    getValueFormRenderer: (operator) => find(operator)?.form ?? null,
    externalProperty: property,
  };
}

function getInternalQuery(
  { operation, tokens, tokenGroups }: PropertyFilterQuery,
  properties: ReadonlyMap<string, InternalFilteringProperty>,
  enableTokenGroups: boolean,
): InternalQuery {
  const toToken = ({ propertyKey, operator, value }: PropertyFilterToken): InternalToken => ({
    property: (propertyKey && properties.get(propertyKey)) || null,
    operator,
    value,
  });
  const toEntry = (entry: PropertyFilterToken | TokenGroup): InternalToken | InternalTokenGroup =>
    'operation' in entry ? { operation: entry.operation, tokens: entry.tokens.map(toEntry) } : toToken(entry);
  const entries = (enableTokenGroups && tokenGroups) || tokens;
  return {
    operation,
    tokens: entries.map((entry, standaloneIndex) =>
      'operation' in entry ? toEntry(entry) : { ...toToken(entry), standaloneIndex },
    ),
  };
}

function getInternalFreeText(
  disabled: boolean,
  { operators = [':', '!:'], defaultOperator = ':' }: FreeTextFiltering = {},
): InternalFreeText {
  return { disabled, operators, defaultOperator };
}

/** Those that the property allows, in the order of all lists of operators. */
export function getPropertyOperators({
  operators,
  defaultOperator,
}: Pick<InternalFilteringProperty, 'operators' | 'defaultOperator'>): readonly FilterOperator[] {
  return ORDERED_OPERATORS.filter((operator) => operator === defaultOperator || operators.includes(operator));
}

export function isTokenGroup(entry: InternalToken | InternalTokenGroup): entry is InternalTokenGroup {
  return 'operation' in entry;
}

/** The tokens of a list and of the groups in it. What lies deeper can't be shown. */
export function flattenQueryTokens(entries: InternalTokenGroup['tokens']): InternalToken[] {
  return entries.flatMap((entry) =>
    isTokenGroup(entry) ? entry.tokens.flatMap((inner) => (isTokenGroup(inner) ? [] : [inner])) : [entry],
  );
}

/**
 * Whether a token is still the same condition, and at the same place of the query. What passed for free text may have
 * got its property since, as owners can load those late.
 */
export function isSameToken(former: InternalToken, token: InternalToken | undefined): boolean {
  return (
    token !== undefined &&
    former.standaloneIndex === token.standaloneIndex &&
    (!former.property || isSameProperty(former.property, token.property)) &&
    former.operator === token.operator &&
    isSameData(former.value, token.value)
  );
}

/** Whether both are free text or name the same property, also when the owner has made that anew. */
export function isSameProperty(
  a: InternalFilteringProperty | null,
  b: InternalFilteringProperty | null,
): boolean {
  return a?.propertyKey === b?.propertyKey;
}
