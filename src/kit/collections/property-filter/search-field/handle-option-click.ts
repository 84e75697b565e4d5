/*
 * Decides what a click on a suggestion does to the search field. The suggestion's value is parsed
 * like typed text. Then either a finished token is added and the text emptied, or the dropdown
 * stays open and the owner is asked to load items for the next step.
 */
import type { ComponentEvent } from '#src/kit/core/events/component-event';
import {
  getPropertyOperators,
  type InternalFilteringProperty,
  type InternalFreeText,
  type InternalToken,
} from '../query/filter-model';
import { type ParsedFilterText, parsePropertyFilterText } from '../query/parse-filter-text';
import type { Suggestion } from '../query/suggestions';

interface OptionClickHandling {
  filteringProperties: readonly InternalFilteringProperty[];
  freeTextFiltering: InternalFreeText;
  addToken: (token: InternalToken) => void;
  setFilteringText: (text: string) => void;
  loadItems: (target: LoadTarget) => void;
}

type LoadTarget = ReturnType<typeof getLoadTarget>;

/** Turns what was chosen in the search field into a token, or into the beginning of one. */
export function handleOptionClick(
  event: ComponentEvent<Suggestion>,
  { filteringProperties, freeTextFiltering, addToken, setFilteringText, loadItems }: OptionClickHandling,
) {
  const { value: text, keepOpenOnSelect } = event.detail;
  if (!text) return;
  const parsed = parsePropertyFilterText(text, filteringProperties, freeTextFiltering);

  if (!keepOpenOnSelect) {
    const token = toToken(parsed, text, freeTextFiltering);
    // With free text disabled a token needs a property. Returning here adds nothing and leaves the
    // text to be completed.
    if (freeTextFiltering.disabled && !token.property) return;
    addToken(token);
    return setFilteringText('');
  }

  event.preventDefault();
  if (parsed.step === 'operator' && text.trim() === parsed.property.propertyLabel.trim()) {
    const { property } = parsed;
    const [operator, ...others] = getPropertyOperators(property);
    // A single operator leaves nothing to choose, so it is filled in: a property "Status" that
    // allows just "=" turns the text into "Status = ", and values are loaded for an empty
    // filtering text.
    if (operator && others.length === 0) {
      setFilteringText(`${property.propertyLabel} ${operator} `);
      return loadItems(getLoadTarget({ step: 'property', property, operator, value: '' }, ''));
    }
  }
  loadItems(getLoadTarget(parsed, text));
}

function toToken(
  parsed: ParsedFilterText,
  text: string,
  { defaultOperator }: InternalFreeText,
): InternalToken {
  switch (parsed.step) {
    case 'property':
      return { property: parsed.property, operator: parsed.operator, value: parsed.value };
    case 'operator':
      // No operator was recognized, so the whole text, property label included, becomes a
      // free-text value.
      return { property: null, operator: defaultOperator, value: text };
    case 'free-text':
      return { property: null, operator: parsed.operator ?? defaultOperator, value: parsed.value };
  }
}

/** What the owner is asked to load for a text. */
export function getLoadTarget(parsed: ParsedFilterText, text: string) {
  // Only a text with both a property and an operator is split up; any other is passed on whole.
  return parsed.step === 'property'
    ? {
        filteringProperty: parsed.property.externalProperty,
        filteringOperator: parsed.operator,
        filteringText: parsed.value,
      }
    : { filteringText: text };
}
