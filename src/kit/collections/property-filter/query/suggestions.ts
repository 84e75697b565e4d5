import type { SelectOption, SelectOptionGroup } from '#src/kit/forms/choosing/options/option-model';
import type { FilterOperator } from '../../collection-functions/property-filter-predicate';
import {
  getPropertyOperators,
  type InternalFilteringOption,
  type InternalFilteringProperty,
} from './filter-model';
import { getOperatorI18nTextKey, type OperatorTexts } from './operators';
import type { ParsedFilterText } from './parse-filter-text';

export interface Suggestion extends SelectOption {
  /** It is only the beginning of a token. */
  keepOpenOnSelect?: boolean;
}

export type SuggestionGroup = SelectOptionGroup<Suggestion>;

/** The headings of one group of properties. */
export interface GroupText {
  group: string;
  /** Above the properties. */
  properties: string;
  /** Above their values. */
  values: string;
}

export interface SuggestionTexts extends OperatorTexts {
  groupPropertiesText?: string;
  groupValuesText?: string;
  operatorsText?: string;
}

/** What the search field offers for its text, and the part of the text by which that is filtered. */
export function getAutosuggestOptions(
  parsed: ParsedFilterText,
  properties: readonly InternalFilteringProperty[],
  options: readonly InternalFilteringOption[],
  customGroupsText: readonly GroupText[],
  texts: SuggestionTexts,
): { filterText: string; options: SuggestionGroup[] } {
  const suggestProperties = () =>
    getPropertySuggestions(properties, customGroupsText, texts, ({ propertyLabel }) => ({
      value: propertyLabel,
      label: propertyLabel,
      keepOpenOnSelect: true,
    }));
  switch (parsed.step) {
    case 'property': {
      const { property, operator, value } = parsed;
      const ownOptions = options.filter((option) => option.property === property);
      return {
        filterText: value,
        options: [
          {
            label: property.groupValuesLabel,
            options: ownOptions.map((option) => suggestValue(option, property, operator)),
          },
        ],
      };
    }
    case 'operator': {
      const { property, operatorPrefix } = parsed;
      return {
        filterText: `${property.propertyLabel} ${operatorPrefix}`,
        options: [
          ...suggestProperties(),
          {
            label: texts.operatorsText ?? '',
            options: getPropertyOperators(property).map((operator) => ({
              value: `${property.propertyLabel} ${operator} `,
              label: `${property.propertyLabel} ${operator}`,
              description: getOperatorI18nTextKey(operator, texts),
              keepOpenOnSelect: true,
            })),
          },
        ],
      };
    }
    case 'free-text': {
      const { operator, value } = parsed;
      return {
        filterText: value,
        options: [
          ...(operator === '!:' ? [] : suggestProperties()),
          ...(value ? getValueSuggestions(options, operator, texts, customGroupsText) : []),
        ],
      };
    }
  }
}

export function getPropertySuggestions(
  properties: readonly InternalFilteringProperty[],
  customGroupsText: readonly GroupText[],
  texts: SuggestionTexts,
  makeOption: (property: InternalFilteringProperty) => Suggestion,
): SuggestionGroup[] {
  const [ungrouped, ...groups] = groupByProperty(
    properties.map((property) => [property, makeOption(property)]),
    texts.groupPropertiesText,
    (group) => customGroupsText.findLast((text) => text.group === group)?.properties,
  );
  return ungrouped.options.length > 0 ? [ungrouped, ...groups] : groups;
}

export function getValueSuggestions(
  options: readonly InternalFilteringOption[],
  operator: FilterOperator = '=',
  texts: SuggestionTexts,
  customGroupsText: readonly GroupText[],
): SuggestionGroup[] {
  const allowing = new Set<InternalFilteringProperty>();
  for (const property of new Set(options.map((option) => option.property))) {
    if (property && getPropertyOperators(property).includes(operator)) allowing.add(property);
  }
  return groupByProperty(
    options.flatMap((option) =>
      option.property && allowing.has(option.property)
        ? [[option.property, suggestValue(option, option.property, operator)] as const]
        : [],
    ),
    texts.groupValuesText,
    (group) => customGroupsText.findLast((text) => text.group === group)?.values,
  );
}

function suggestValue(
  { value, label }: InternalFilteringOption,
  { propertyLabel }: InternalFilteringProperty,
  operator: FilterOperator,
): Suggestion {
  const prefix = `${propertyLabel} ${operator}`;
  return { value: `${prefix} ${value}`, label, __labelPrefix: prefix };
}

/** Begins with the options whose property has no group, even when there are none. */
function groupByProperty(
  options: ReadonlyArray<readonly [InternalFilteringProperty, Suggestion]>,
  defaultHeading: string | undefined,
  getHeading: (group: string) => string | undefined,
): [SuggestionGroup, ...SuggestionGroup[]] {
  const ungrouped: Suggestion[] = [];
  const groups = new Map<string, Suggestion[]>();
  for (const [{ propertyGroup }, option] of options) {
    if (!propertyGroup) {
      ungrouped.push(option);
      continue;
    }
    const members = groups.get(propertyGroup) ?? [];
    members.push(option);
    groups.set(propertyGroup, members);
  }
  return [
    { label: defaultHeading ?? '', options: ungrouped },
    ...[...groups].map(([group, members]) => ({ label: getHeading(group) ?? '', options: members })),
  ];
}

export function filterOptionsByText(
  groups: readonly SuggestionGroup[],
  filterText: string,
): readonly SuggestionGroup[] {
  if (!filterText) return groups;
  const wanted = filterText.toLowerCase();
  const matches = ({ label, value, __labelPrefix = '' }: Suggestion) =>
    label?.toLowerCase().includes(wanted) ||
    // The prefix is the same for all.
    value.slice(__labelPrefix.length).toLowerCase().includes(wanted);
  return groups
    .map((group) => ({ ...group, options: group.options.filter(matches) }))
    .filter(({ options }) => options.length > 0);
}
