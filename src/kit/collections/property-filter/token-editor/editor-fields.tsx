/*
 * Renders the property, the operator and the value of one token as three fields. None of them
 * keeps the token: each reports a change through `onChange` and shows it once the changed token
 * comes back as a prop. The property decides which operators are offered, and property and
 * operator together decide whether the value is edited in the owner's form or as text with
 * suggestions.
 */
import { useMemo, useState } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { InternalAutosuggest } from '#src/kit/forms/choosing/autosuggest/autosuggest';
import type { DropdownStatusProps } from '#src/kit/forms/choosing/options/use-dropdown-status';
import { InternalSelect } from '#src/kit/forms/choosing/select/select';
import type { FilterOperator } from '../../collection-functions/property-filter-predicate';
import { type PropertyFilterI18n, toText } from '../property-filter-texts';
import {
  getPropertyOperators,
  type InternalFilteringOption,
  type InternalFilteringProperty,
  type InternalFreeText,
  type InternalToken,
  isSameProperty,
} from '../query/filter-model';
import { getOperatorI18nTextKey } from '../query/operators';
import { type GroupText, getPropertySuggestions } from '../query/suggestions';
import { type PropertyFilterLoadDetail, usePropertyFilterLoadItems } from '../use-property-filter-load-items';

/** What the owner says about the suggestions it has loaded. */
export type FilteringStatusProps = Pick<
  DropdownStatusProps,
  'empty' | 'loadingText' | 'finishedText' | 'errorText' | 'recoveryText' | 'statusType'
>;

/** What the three fields of a row have in common. */
export interface EditorFieldProps {
  token: InternalToken;
  i18nStrings: PropertyFilterI18n;
  filteringProperties: readonly InternalFilteringProperty[];
  filteringOptions: readonly InternalFilteringOption[];
  freeTextFiltering: InternalFreeText;
  customGroupsText: readonly GroupText[];
  supportsGroups: boolean;
  asyncProps: FilteringStatusProps;
  /**
   * Concerns the property field only, which shows a loading status and asks for items when this is
   * set. The text field for values does so whenever the token has a property.
   */
  asyncProperties?: boolean;
  onLoadItems?: ComponentEventHandler<PropertyFilterLoadDetail>;
}

/**
 * A token without a property is free text, so the operators of free text apply to it.
 */
export function getAllowedOperators(
  property: InternalFilteringProperty | null,
  freeText: InternalFreeText,
): readonly FilterOperator[] {
  return property ? getPropertyOperators(property) : freeText.operators;
}

export function PropertyField({
  token: { property },
  i18nStrings: texts,
  onChange,
  ...props
}: EditorFieldProps & { onChange: (propertyKey: string) => void }) {
  const loadHandlers = usePropertyFilterLoadItems(props.onLoadItems);
  // The empty key stands for no property: TokenEditor finds no property with it and sets null.
  // With free text disabled the entry is left out of the options, though a token that has no
  // property yet still shows it as its selection.
  const allProperties = { value: '', label: texts.allPropertiesLabel };
  const suggestions = getPropertySuggestions(
    props.filteringProperties,
    props.customGroupsText,
    texts,
    ({ propertyKey, propertyLabel }) => ({ value: propertyKey, label: propertyLabel }),
  );
  return (
    <InternalSelect
      {...(props.asyncProperties && { ...props.asyncProps, ...loadHandlers })}
      options={props.freeTextFiltering.disabled ? suggestions : [allProperties, ...suggestions]}
      selectedOption={
        property ? { value: property.propertyKey, label: property.propertyLabel } : allProperties
      }
      onChange={({ detail }) => onChange(detail.selectedOption.value)}
    />
  );
}

export function OperatorField({
  token: { property, operator },
  i18nStrings: texts,
  onChange,
  ...props
}: EditorFieldProps & { onChange: (operator: FilterOperator) => void }) {
  const options = getAllowedOperators(property, props.freeTextFiltering).map((allowed) => ({
    value: allowed,
    label: allowed,
    description: getOperatorI18nTextKey(allowed, texts),
  }));
  // Without an operator nothing is selected, rather than an option that has no label.
  const selected = operator && {
    value: operator,
    label: operator,
    description: getOperatorI18nTextKey(operator, texts),
  };
  return (
    <InternalSelect
      triggerVariant={props.supportsGroups ? 'label' : 'option'}
      options={options}
      selectedOption={selected}
      onChange={({ detail }) => onChange(detail.selectedOption.value)}
    />
  );
}

type ValueFieldProps = EditorFieldProps & { onChange: (value: unknown) => void };

export function ValueField(props: ValueFieldProps) {
  const { property, operator, value } = props.token;
  // Both a token without a property and an operator without a form of its own end up in the text
  // field.
  const OperatorForm = property?.getValueFormRenderer(operator);
  return OperatorForm ? (
    <OperatorForm value={value} onChange={props.onChange} operator={operator} />
  ) : (
    <TextValueField {...props} />
  );
}

function TextValueField({
  token,
  i18nStrings: texts,
  filteringOptions,
  onChange,
  ...props
}: ValueFieldProps) {
  const { property, operator, value } = token;
  const loadHandlers = usePropertyFilterLoadItems(props.onLoadItems, {
    filteringProperty: property?.externalProperty,
  });
  // Options of other properties are left out, and free text gets none at all. The memo spares
  // filtering the whole list again on each keystroke.
  const options = useMemo(
    () => (property ? filteringOptions.filter((option) => isSameProperty(option.property, property)) : []),
    [filteringOptions, property],
  );
  // What is being typed may be the value of an option, whose label must not take its place meanwhile.
  const [isTyping, setIsTyping] = useState(false);
  // With an option of value "i-1" and label "Web", a token with the value "i-1" is shown as "Web".
  // While the user types "i-1", perhaps on the way to "i-12", the field keeps the typed text, and
  // the label appears after a selection or on blur.
  const chosen = isTyping ? undefined : options.find((option) => option.value === value);
  return (
    <InternalAutosuggest
      {...(property ? { ...props.asyncProps, ...loadHandlers } : { empty: props.asyncProps.empty })}
      enteredTextLabel={texts.enteredTextLabel}
      clearAriaLabel={texts.clearAriaLabel}
      value={chosen?.label ?? toText(value)}
      options={options.map(({ value: optionValue, label }) => ({ value: optionValue, label }))}
      disabled={!operator}
      virtualScroll
      onChange={({ detail }) => {
        // Set together with the change, so that the render with the new value already leaves the
        // label out.
        setIsTyping(true);
        onChange(detail.value);
      }}
      onSelect={() => setIsTyping(false)}
      onBlur={() => {
        // This handler comes after the spread and so replaces the `onBlur` of the load handlers,
        // which therefore has to be called here.
        setIsTyping(false);
        loadHandlers.onBlur();
      }}
    />
  );
}
