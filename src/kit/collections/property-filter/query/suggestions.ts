/*
 * Builds the suggestions for a parsed filter text: properties, then operators, then values,
 * depending on how far the user has come. `getAutosuggestOptions` picks the groups and names the
 * text to filter by, and `filterOptionsByText` then narrows them down. A suggestion's value is the
 * text up to and including that step, such as "Speed >= 2", while its label may be shorter. Groups
 * are collected in a map and get their headings last.
 */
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
  /**
   * Matched against the `group` of a property. If two entries name the same group, the last one
   * counts.
   */
  group: string;
  /** Above the properties. */
  properties: string;
  /** Above their values. */
  values: string;
}

/**
 * The first two are the headings for properties that have no group; the others get theirs from
 * `GroupText`.
 */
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
  // A function, because only two of the steps need these suggestions.
  const suggestProperties = () =>
    getPropertySuggestions(properties, customGroupsText, texts, ({ propertyLabel }) => ({
      value: propertyLabel,
      label: propertyLabel,
      keepOpenOnSelect: true,
    }));
  switch (parsed.step) {
    case 'property': {
      const { property, operator, value } = parsed;
      // Compared by identity, so the options and the parsed property must come from the same
      // model.
      const ownOptions = options.filter((option) => option.property === property);
      const prefix = getValuePrefix(property, operator);
      return {
        filterText: value,
        options: [
          {
            label: property.groupValuesLabel,
            options: ownOptions.map((option) => suggestValue(option, prefix)),
          },
        ],
      };
    }
    case 'operator': {
      const { property, operatorPrefix } = parsed;
      // With no operator begun, this ends in a space. "Name " thus still finds "Name tag" and the
      // operators of "Name", but no longer "Name" itself.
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
      // After "!:" only values make sense, so properties are left out. Values wait until there is
      // some text, so an empty field offers properties alone.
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

/**
 * `makeOption` decides what a suggestion looks like, while the grouping and its order are the same
 * for each caller.
 */
export function getPropertySuggestions(
  properties: readonly InternalFilteringProperty[],
  customGroupsText: readonly GroupText[],
  texts: SuggestionTexts,
  makeOption: (property: InternalFilteringProperty) => Suggestion,
): SuggestionGroup[] {
  const groups = startGroups();
  for (const property of properties) addToGroup(groups, property, makeOption(property));
  const [ungrouped, ...others] = nameGroups(
    groups,
    texts.groupPropertiesText,
    (group) => customGroupsText.findLast((text) => text.group === group)?.properties,
  );
  // The group for properties without one exists from the start, so it has to be dropped here when
  // nothing was put into it.
  return ungrouped && ungrouped.options.length > 0 ? [ungrouped, ...others] : others;
}

/**
 * Suggests values across properties, for a text that names none. Without an operator, "=" is
 * assumed, and properties that do not allow the operator are passed over.
 */
export function getValueSuggestions(
  options: readonly InternalFilteringOption[],
  operator: FilterOperator = '=',
  texts: SuggestionTexts,
  customGroupsText: readonly GroupText[],
): SuggestionGroup[] {
  const groups = startGroups();
  // There may be thousands of options, but few properties.
  const prefixes = new Map<InternalFilteringProperty, string | undefined>();
  for (const option of options) {
    const { property } = option;
    // An option whose key matches no property has no label to begin its text with.
    if (!property) continue;
    // Asked with `has`, because undefined is itself a stored answer: the property does not allow
    // the operator.
    if (!prefixes.has(property)) {
      const isAllowed = getPropertyOperators(property).includes(operator);
      prefixes.set(property, isAllowed ? getValuePrefix(property, operator) : undefined);
    }
    const prefix = prefixes.get(property);
    if (prefix !== undefined) addToGroup(groups, property, suggestValue(option, prefix));
  }
  // The first group is kept here even when it is empty; filtering by a text removes it.
  return nameGroups(
    groups,
    texts.groupValuesText,
    (group) => customGroupsText.findLast((text) => text.group === group)?.values,
  );
}

function getValuePrefix({ propertyLabel }: InternalFilteringProperty, operator: FilterOperator): string {
  return `${propertyLabel} ${operator}`;
}

function suggestValue({ value, label }: InternalFilteringOption, prefix: string): Suggestion {
  // For the value "p1", the label "Pump" and the prefix "Name =", the text becomes "Name = p1".
  // The prefix is passed along so that filtering can cut it off again.
  return { value: `${prefix} ${value}`, label, __labelPrefix: prefix };
}

/** Suggestions by the group of their property. Those without one come first, even when there are none. */
type Groups = Map<string, Suggestion[]>;
/**
 * A map keeps the order of insertion, so starting with the empty name puts the ungrouped
 * suggestions first. `getPropertySuggestions` relies on this when it takes the first group apart.
 */
const startGroups = (): Groups => new Map([['', []]]);

/**
 * Groups follow in the order in which their first property or option turns up.
 */
function addToGroup(
  groups: Groups,
  { propertyGroup = '' }: InternalFilteringProperty,
  suggestion: Suggestion,
) {
  const members = groups.get(propertyGroup);
  if (members) members.push(suggestion);
  else groups.set(propertyGroup, [suggestion]);
}

function nameGroups(
  groups: Groups,
  defaultHeading: string | undefined,
  getHeading: (group: string) => string | undefined,
): SuggestionGroup[] {
  // A group for which no heading is given is still shown, with an empty label.
  return [...groups].map(([group, options]) => ({
    label: (group ? getHeading(group) : defaultHeading) ?? '',
    options,
  }));
}

/**
 * Matches anywhere in the label or the value, regardless of case. The groups passed in are not
 * changed.
 */
export function filterOptionsByText(
  groups: readonly SuggestionGroup[],
  filterText: string,
): readonly SuggestionGroup[] {
  // Without a text even empty groups come back as they are.
  if (!filterText) return groups;
  const wanted = filterText.toLowerCase();
  // With the prefix "Speed >=" only " 2" of "Speed >= 2" is searched; otherwise typing "sp" would
  // match each value of that property. Properties and operators have no prefix, so their whole
  // value counts.
  const matches = ({ label, value, __labelPrefix = '' }: Suggestion) =>
    label?.toLowerCase().includes(wanted) ||
    // The prefix is the same for all.
    value.slice(__labelPrefix.length).toLowerCase().includes(wanted);
  return groups
    .map((group) => ({ ...group, options: group.options.filter(matches) }))
    .filter(({ options }) => options.length > 0);
}
