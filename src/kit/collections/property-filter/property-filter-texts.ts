/*
 * Brings together the words of the property filter from the owner's strings and the kit's
 * provider. Plain strings are looked up by key, while labels for tokens and groups are wrapped in
 * functions. Those functions accept the internal token, format it and hand the result to the
 * owner's function or to the provider's message. The rest of the filter can thus pass its own
 * tokens without knowing where the wording comes from.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import type { FilterOperator } from '../collection-functions/property-filter-predicate';
import { flattenQueryTokens, type InternalToken, type InternalTokenGroup } from './query/filter-model';
import { getOperatorAnalyticsName } from './query/operators';

/** A token as the user knows it. */
export interface FormattedToken {
  /** Missing for free text. */
  propertyKey?: string;
  /**
   * For free text this is the text for all properties, or an empty string if there is none.
   */
  propertyLabel: string;
  /**
   * The symbol itself, such as `>=`, not its wording.
   */
  operator: FilterOperator;
  /**
   * The result of the property's formatter for this operator, or the raw value if it has none. It
   * need not be a string.
   */
  value: unknown;
}

/**
 * What an owner's function for naming a group receives. The tokens are flat, so a group inside the
 * group shows up as its tokens.
 */
interface FormattedGroup {
  operation: 'and' | 'or';
  operationLabel: string;
  tokens: readonly FormattedToken[];
}

/**
 * The plain strings that are looked up through the provider. The list also yields the optional
 * string properties of `PropertyFilterTexts`, so a key added here gets its type and its lookup
 * together. Strings declared by hand in that interface are passed on just as the owner gave them.
 */
const TEXT_KEYS = [
  'allPropertiesLabel',
  'operationAndText',
  'operationOrText',
  'applyActionText',
  'cancelActionText',
  'clearFiltersText',
  'editTokenHeader',
  'groupPropertiesText',
  'groupValuesText',
  'operatorContainsText',
  'operatorDoesNotContainText',
  'operatorDoesNotEqualText',
  'operatorEqualsText',
  'operatorGreaterOrEqualText',
  'operatorGreaterText',
  'operatorLessOrEqualText',
  'operatorLessText',
  'operatorStartsWithText',
  'operatorDoesNotStartWithText',
  'operatorText',
  'operatorsText',
  'propertyText',
  'tokenLimitShowFewer',
  'tokenLimitShowMore',
  'valueText',
  'tokenEditorTokenRemoveLabel',
  'tokenEditorTokenRemoveFromGroupLabel',
  'tokenEditorAddNewTokenLabel',
  'tokenEditorAddTokenActionsAriaLabel',
] as const;

/**
 * Texts that depend on a token. Each needs an entry made by `labelToken` in the returned object,
 * or callers would get the owner's bare function, which expects a formatted token.
 */
type TokenLabelKey =
  | 'removeTokenButtonAriaLabel'
  | 'tokenEditorTokenActionsAriaLabel'
  | 'tokenEditorTokenRemoveAriaLabel'
  | 'tokenEditorAddExistingTokenAriaLabel'
  | 'tokenEditorAddExistingTokenLabel';

/** Every word that the filter shows or gives to screen readers. */
export interface PropertyFilterTexts
  extends Partial<Record<(typeof TEXT_KEYS)[number], string>>,
    Partial<Record<TokenLabelKey, (token: FormattedToken) => string>> {
  /** Words a token for screen readers. */
  formatToken?: (token: FormattedToken) => string;
  groupEditAriaLabel?: (group: FormattedGroup) => string;
  /** Words the suggestion to take the text as it was typed. */
  enteredTextLabel?: (text: string) => string;
  filteringAriaLabel?: string;
  filteringPlaceholder?: string;
  clearAriaLabel?: string;
  dismissAriaLabel?: string;
  /** Names the choice between "and" and "or". */
  tokenOperatorAriaLabel?: string;
}

export type PropertyFilterI18n = ReturnType<typeof usePropertyFilterI18n>;

/** The owner's texts, or those of the kit's provider, with functions that word tokens. */
export function usePropertyFilterI18n(i18nStrings: PropertyFilterTexts = {}) {
  const i18n = useKitI18n('property-filter');
  // Every key ends up in the object, with undefined where no text was found, so readers below
  // supply their own fallback.
  const texts: Partial<Record<(typeof TEXT_KEYS)[number], string>> = Object.fromEntries(
    TEXT_KEYS.map((key) => [key, i18n(`i18nStrings.${key}`, i18nStrings[key])]),
  );
  // The third argument turns a provider's message into a function of the same shape as the
  // owner's. Messages take strings, so the operator is given by name and the value goes through
  // `toText`.
  const wordToken = i18n(
    'i18nStrings.formatToken',
    i18nStrings.formatToken,
    (format) => (token) =>
      format({
        token__propertyLabel: token.propertyLabel,
        token__operator: getOperatorAnalyticsName(token.operator),
        token__value: toText(token.value),
      }),
  );

  // `property` is missing for free text and for a token whose property is not known. Then
  // `propertyKey` is left out altogether and the raw value is kept.
  function formatToken({ property, operator, value }: InternalToken) {
    const format = property?.getValueFormatter(operator);
    const token = {
      ...(property && { propertyKey: property.propertyKey }),
      propertyLabel: property ? property.propertyLabel : (texts.allPropertiesLabel ?? ''),
      operator,
      value: format ? format(value) : value,
    };
    // With no wording at hand the parts are joined: label `Hall`, operator `=` and value `a` give
    // "Hall = a".
    const formattedText =
      wordToken?.(token) ?? joinStrings(token.propertyLabel, operator, toText(token.value)) ?? '';
    return { ...token, formattedText };
  }

  const describeGroup = ({ operation, tokens }: InternalTokenGroup) => ({
    operation,
    operationLabel: (operation === 'and' ? texts.operationAndText : texts.operationOrText) ?? '',
    tokens: flattenQueryTokens(tokens).map(formatToken),
  });

  // Makes a labelling function for one key. `getValues` chooses what a provider's message may use:
  // by default the finished token text, for the visible label the three parts.
  const labelToken =
    (key: TokenLabelKey, getValues = getFormattedText) =>
    (token: InternalToken): string => {
      const formatted = formatToken(token);
      // An owner's function is called with the formatted token. The adapter for a provider's
      // message ignores that argument, as it already holds the values of the same token.
      const label = i18n(
        `i18nStrings.${key}`,
        i18nStrings[key],
        (format) => () => format(getValues(formatted)),
      );
      return label?.(formatted) ?? '';
    };

  // The order matters: resolved texts replace the owner's raw strings, and the functions below
  // replace the owner's functions of the same name, which take formatted tokens.
  return {
    ...i18nStrings,
    ...texts,
    formatToken,
    // Two tokens under `or` read as "Speed > 1500 or Hall = a".
    groupAriaLabel(group: InternalTokenGroup): string {
      const { operationLabel, tokens } = describeGroup(group);
      return tokens.map(({ formattedText }) => formattedText).join(` ${operationLabel} `);
    },
    groupEditAriaLabel(group: InternalTokenGroup): string | undefined {
      const described = describeGroup(group);
      const { operationLabel, tokens } = described;
      // A message has places for four tokens. A group of two fills the first two and gives empty
      // strings for the others, while the length still tells the full count.
      const getText = (index: number) => tokens[index]?.formattedText ?? '';
      const label = i18n(
        'i18nStrings.groupEditAriaLabel',
        i18nStrings.groupEditAriaLabel,
        (format) => () =>
          format({
            group__operationLabel: operationLabel,
            group__formattedTokens__length: String(tokens.length),
            group__formattedTokens0__formattedText: getText(0),
            group__formattedTokens1__formattedText: getText(1),
            group__formattedTokens2__formattedText: getText(2),
            group__formattedTokens3__formattedText: getText(3),
          }),
      );
      return label?.(described);
    },
    removeTokenButtonAriaLabel: labelToken('removeTokenButtonAriaLabel'),
    tokenEditorTokenActionsAriaLabel: labelToken('tokenEditorTokenActionsAriaLabel'),
    tokenEditorTokenRemoveAriaLabel: labelToken('tokenEditorTokenRemoveAriaLabel'),
    tokenEditorAddExistingTokenAriaLabel: labelToken('tokenEditorAddExistingTokenAriaLabel'),
    tokenEditorAddExistingTokenLabel: labelToken('tokenEditorAddExistingTokenLabel', (token) => ({
      token__propertyLabel: token.propertyLabel,
      token__operator: token.operator,
      token__value: toText(token.value),
    })),
  };
}

function getFormattedText({ formattedText }: FormattedToken & { formattedText: string }) {
  return { token__formattedText: formattedText } as Record<string, string>;
}

/** A value may be anything that a form of the owner's has made. */
export function toText(value: unknown): string {
  // Just null and undefined become empty; 0 and false are real values and give "0" and "false".
  return value === null || value === undefined ? '' : String(value);
}
