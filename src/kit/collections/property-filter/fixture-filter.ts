/*
 * Supplies a sample set of texts and machine properties for exercising the property filter. The
 * texts that are functions build accessible names out of token parts, so lookups by name depend on
 * the exact wording here. The properties differ in their operators, and one of them carries a
 * group and a default operator.
 */
import type { FilteringProperty } from '../collection-functions/property-filter-predicate';
import type { PropertyFilterTexts } from './property-filter-texts';

export const filterTexts: PropertyFilterTexts = {
  filteringAriaLabel: 'Find machines',
  filteringPlaceholder: 'Find machines by text or property',
  clearAriaLabel: 'Clear',
  dismissAriaLabel: 'Close',
  // Puts the typed text in quotes, so typing gear gives: Use "gear".
  enteredTextLabel: (text) => `Use "${text}"`,
  allPropertiesLabel: 'All properties',
  groupPropertiesText: 'Properties',
  groupValuesText: 'Values',
  propertyText: 'Property',
  operatorText: 'Operator',
  operatorsText: 'Operators',
  valueText: 'Value',
  operatorEqualsText: 'Equals',
  operatorDoesNotEqualText: 'Does not equal',
  operatorContainsText: 'Contains',
  operatorDoesNotContainText: 'Does not contain',
  operatorStartsWithText: 'Starts with',
  operatorDoesNotStartWithText: 'Does not start with',
  operatorGreaterOrEqualText: 'Greater than or equal',
  operatorLessOrEqualText: 'Less than or equal',
  operatorGreaterText: 'Greater than',
  operatorLessText: 'Less than',
  operationAndText: 'and',
  operationOrText: 'or',
  tokenOperatorAriaLabel: 'Join by',
  applyActionText: 'Apply',
  cancelActionText: 'Cancel',
  clearFiltersText: 'Clear filters',
  editTokenHeader: 'Edit filter',
  tokenLimitShowMore: 'Show more',
  tokenLimitShowFewer: 'Show fewer',
  tokenEditorTokenRemoveLabel: 'Remove',
  tokenEditorTokenRemoveFromGroupLabel: 'Take out of the group',
  tokenEditorAddNewTokenLabel: 'Add a condition',
  tokenEditorAddTokenActionsAriaLabel: 'Add conditions',
  // Counts the group's tokens after nested groups have been flattened. Two tokens under `or` give
  // "Edit 2 joined by or".
  groupEditAriaLabel: ({ tokens, operationLabel }) => `Edit ${tokens.length} joined by ${operationLabel}`,
  // Shows the operator as its symbol and the value as formatted: hall `a` gives "Remove Hall = a".
  // A free text token has the text for all properties as its label, hence "Remove All properties :
  // gears".
  removeTokenButtonAriaLabel: (token) => `Remove ${token.propertyLabel} ${token.operator} ${token.value}`,
  // Names the property alone, so two tokens of one property get the same name.
  tokenEditorTokenActionsAriaLabel: (token) => `Actions for ${token.propertyLabel}`,
  tokenEditorTokenRemoveAriaLabel: (token) => `Remove ${token.propertyLabel}`,
  tokenEditorAddExistingTokenAriaLabel: (token) =>
    `Add ${token.propertyLabel} ${token.operator} ${token.value}`,
  tokenEditorAddExistingTokenLabel: (token) => `Add ${token.propertyLabel} ${token.operator} ${token.value}`,
};

/**
 * The keys are what tokens refer to in `propertyKey`, while the labels are what a user types or
 * reads.
 */
export const machineProperties: readonly FilteringProperty[] = [
  {
    key: 'name',
    propertyLabel: 'Name',
    groupValuesLabel: 'Names',
    operators: ['=', '!=', ':', '!:', '^', '!^'],
  },
  { key: 'hall', propertyLabel: 'Hall', groupValuesLabel: 'Halls', operators: ['=', '!=', ':', '!:'] },
  {
    key: 'speed',
    propertyLabel: 'Speed',
    groupValuesLabel: 'Speeds',
    group: 'measured',
    defaultOperator: '>',
    operators: ['<', '<=', '>=', '='],
  },
];

/**
 * Tied to the `speed` property by the group name `measured`; the two strings have to stay equal.
 */
export const machineGroupTexts = [
  { group: 'measured', properties: 'Measured properties', values: 'Measured values' },
];
