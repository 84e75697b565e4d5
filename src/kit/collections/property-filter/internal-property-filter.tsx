/*
 * Renders a search field whose text turns into filter tokens, and below it the tokens of the
 * owner's query. The query is not kept here: it comes in as a prop, is put into an internal model,
 * and changes go out through actions that are given `onChange`. The state held here is the typed
 * text and a pending move of focus. The text is parsed again on each render, and the result
 * decides the suggestions, what to load and whether an operator's own form is shown.
 */
import { clsx } from 'clsx';
import { useMemo, useRef, useState } from 'react';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { emitEvent } from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useFocusForwarding, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { type InternalRootProps, pickRootProps } from '#src/kit/core/registration/root-props';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import type { AutosuggestInputRef } from '#src/kit/forms/choosing/autosuggest/autosuggest-input';
import {
  TOKEN_ROW_SELECTOR,
  TOKEN_TOGGLE_SELECTOR,
  TokenList,
} from '#src/kit/forms/choosing/tokens/token-list';
import { useTokenFocusController } from '#src/kit/forms/choosing/tokens/use-token-focus-controller';
import { TextFilterCounter } from '../text-filter/text-filter-counter';
import styles from './property-filter.module.css';
import type { PropertyFilterProps } from './property-filter-props';
import { usePropertyFilterI18n } from './property-filter-texts';
import { getPropertyFilterModel } from './query/filter-model';
import { parsePropertyFilterText } from './query/parse-filter-text';
import { getQueryActions } from './query/query-actions';
import { getAutosuggestOptions } from './query/suggestions';
import { getLoadTarget, handleOptionClick } from './search-field/handle-option-click';
import { PropertyEditorForm } from './search-field/property-editor-form';
import { PropertyFilterAutosuggest } from './search-field/property-filter-autosuggest';
import { TOKEN_EDITOR_SELECTOR } from './tokens/filtering-token';
import { QueryTokenItem } from './tokens/query-token-item';
import { usePropertyFilterLoadItems } from './use-property-filter-load-items';

/**
 * Built from the generated class name of the CSS module, so it keeps matching the input when that
 * name changes.
 */
export const SEARCH_FIELD_SELECTOR = `.${styles.field} input`;

/**
 * One shared array as the default for missing lists. A literal `[]` in the parameters would be a
 * new array on each render and make the memo below recompute each time.
 */
const NONE = [] as const;

export function InternalPropertyFilter({
  ref,
  query: externalQuery,
  onChange,
  filteringProperties,
  filteringOptions = NONE,
  customGroupsText = NONE,
  enableTokenGroups = false,
  disableFreeTextFiltering = false,
  freeTextFiltering,
  asyncProperties,
  onLoadItems,
  disabled,
  i18nStrings,
  __internalRootRef,
  ...props
}: PropertyFilterProps & InternalRootProps) {
  const texts = usePropertyFilterI18n(i18nStrings);
  const field = useRef<AutosuggestInputRef>(null);
  // The owner's `ref` reaches the search input through this, not the root element.
  useFocusForwarding(ref, field);
  const countId = usePrefixedId('property-filter-search-results');
  const constraintId = usePrefixedId('property-filter-constraint');

  // The model is rebuilt when one of these inputs changes identity. Owners that pass a fresh array
  // on each render still get a right result, but pay for the rebuild on each key typed.
  const { properties, options, query, freeText } = useMemo(
    () =>
      getPropertyFilterModel({
        filteringProperties,
        filteringOptions,
        query: externalQuery,
        enableTokenGroups,
        disableFreeTextFiltering,
        freeTextFiltering,
      }),
    [
      filteringProperties,
      filteringOptions,
      externalQuery,
      enableTokenGroups,
      disableFreeTextFiltering,
      freeTextFiltering,
    ],
  );
  // Takes the model's query and not the prop, so that the indexes given to the actions fit the
  // rows drawn from `query.tokens` below.
  const actions = getQueryActions({ query, filteringOptions: options, onChange, enableTokenGroups });

  // The text is the single source for the search field. The parse result, the suggestions and the
  // load target are derived from it, so setting it to an empty string resets them all.
  const [filteringText, setFilteringText] = useState('');
  const parsed = parsePropertyFilterText(filteringText, properties, freeText);
  const suggestions = getAutosuggestOptions(parsed, properties, options, customGroupsText, texts);
  const loadTarget = getLoadTarget(parsed, filteringText);
  // The text to ask for on focus is the same as that of the current target, so coming back to the
  // field asks for what the text stands for now.
  const loadHandlers = usePropertyFilterLoadItems(onLoadItems, {
    ...loadTarget,
    focusFilteringText: loadTarget.filteringText,
  });
  // Shared by the search field and the token editors, so both report the same loading state.
  const status = {
    empty: props.filteringEmpty,
    loadingText: props.filteringLoadingText,
    finishedText: props.filteringFinishedText,
    errorText: props.filteringErrorText,
    recoveryText: props.filteringRecoveryText,
    statusType: props.filteringStatusType,
  };

  // A move of focus that waits for the next rows to be rendered; undefined when none is due.
  // Removing a token aims at a row, finishing an edit aims at the button that opens the editor.
  const [nextFocus, setNextFocus] = useState<{ index: number; selector: string }>();
  const focusRef = useTokenFocusController({
    nextFocusIndex: nextFocus?.index,
    // With `fallback` the target is the field's wrapper, so focus goes through the field's ref
    // instead, which can also keep the suggestions closed. That happens, for example, once the
    // last token has been removed.
    onFocusMoved(target, kind) {
      if (kind === 'fallback') field.current?.focus({ preventDropdown: true });
      else target.focus();
      // Without this the request would stay in state after it has been met, and a later change of
      // the list could pull focus away from the user again.
      setNextFocus(undefined);
    },
    listItemSelector: nextFocus?.selector ?? TOKEN_ROW_SELECTOR,
    showMoreSelector: TOKEN_TOGGLE_SELECTOR,
    fallbackSelector: `.${styles.field}`,
  });

  // Ends the work in an operator's form, whether it was submitted or cancelled. Clearing the text
  // takes the parse out of the `property` step, which also removes the form. Focus has to return
  // to the field because the focused control disappears with the form.
  function startAgain() {
    setFilteringText('');
    field.current?.focus({ preventDropdown: true });
    field.current?.close();
  }
  // Falsy until the text names a property and an operator, and also when that operator has no form
  // of its own; the plain suggestions are shown then. The form is keyed by property and operator,
  // so going from `>` to `>=` mounts a new one, while a change of the value just passes another
  // `filter`.
  const operatorForm = parsed.step === 'property' && parsed.property.getValueFormRenderer(parsed.operator);

  // One flag decides both whether the count is rendered and whether the field is described by its
  // id, so the description does not point to an element that is absent. An empty `countText` turns
  // off both.
  const showsCount = externalQuery.tokens.length > 0 && !disabled && Boolean(props.countText);
  // `className` is taken out so that it can be merged with the root style; spread along with the
  // rest, it would be replaced by the later attribute.
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <div
      {...rootProps}
      ref={useMergeRefs<HTMLDivElement>(focusRef, __internalRootRef)}
      className={clsx(className, styles.root)}
    >
      <div className={styles.search}>
        {props.customControl && <div className={styles['custom-control']}>{props.customControl}</div>}
        <PropertyFilterAutosuggest
          {...((filteringText || asyncProperties) && { ...status, ...loadHandlers })}
          ref={field}
          className={styles.field}
          value={filteringText}
          filterText={suggestions.filterText}
          options={suggestions.options}
          empty={status.empty}
          enteredTextLabel={texts.enteredTextLabel}
          hideEnteredTextLabel={freeText.disabled && parsed.step !== 'property'}
          clearAriaLabel={texts.clearAriaLabel}
          ariaLabel={props.filteringAriaLabel ?? texts.filteringAriaLabel}
          placeholder={props.filteringPlaceholder ?? texts.filteringPlaceholder}
          ariaLabelledby={props.ariaLabelledby}
          ariaDescribedby={joinStrings(
            showsCount ? countId : undefined,
            props.ariaDescribedby,
            props.filteringConstraintText ? constraintId : undefined,
          )}
          controlId={props.controlId}
          disabled={disabled}
          virtualScroll={props.virtualScroll}
          expandToViewport={props.expandToViewport}
          onChange={({ detail }) => setFilteringText(detail.value)}
          onOptionClick={(event) =>
            handleOptionClick(event, {
              filteringProperties: properties,
              freeTextFiltering: freeText,
              addToken: actions.addToken,
              setFilteringText,
              // Picking an option can change what is to be loaded, so the owner is asked for a
              // first page at once. Picking the property Hall with `=` as its one operator asks
              // for its values with an empty filtering text.
              loadItems: (target) => emitEvent(onLoadItems, { ...target, firstPage: true, samePage: false }),
            })
          }
          customForm={
            parsed.step === 'property' &&
            operatorForm && (
              <PropertyEditorForm
                key={`${parsed.property.propertyKey} ${parsed.operator}`}
                property={parsed.property}
                operator={parsed.operator}
                filter={parsed.value}
                operatorForm={operatorForm}
                i18nStrings={texts}
                onCancel={startAgain}
                onSubmit={(token) => {
                  // The token is handed to the owner before the text is cleared, since the form
                  // and its value go away with the text.
                  actions.addToken(token);
                  startAgain();
                }}
              />
            )
          }
        />
        {showsCount && <TextFilterCounter id={countId}>{props.countText}</TextFilterCounter>}
      </div>
      {props.filteringConstraintText && (
        <div id={constraintId} className={styles.constraint}>
          {props.filteringConstraintText}
        </div>
      )}
      {query.tokens.length > 0 && (
        <div className={styles.tokens}>
          <TokenList
            alignment="inline"
            items={query.tokens}
            limit={props.tokenLimit}
            limitShowFewerAriaLabel={props.tokenLimitShowFewerAriaLabel}
            limitShowMoreAriaLabel={props.tokenLimitShowMoreAriaLabel}
            i18nStrings={{
              limitShowFewer: texts.tokenLimitShowFewer,
              limitShowMore: texts.tokenLimitShowMore,
            }}
            renderItem={(_, index) => (
              <QueryTokenItem
                query={query}
                tokenIndex={index}
                onUpdateToken={(replacement, released) => actions.updateToken(index, replacement, released)}
                onUpdateOperation={actions.updateOperation}
                onRemoveToken={() => {
                  actions.removeToken(index);
                  // The same index now belongs to the token that followed. Removing index 0 of
                  // three makes the former second token the one to receive focus.
                  setNextFocus({ index, selector: TOKEN_ROW_SELECTOR });
                }}
                onEdited={(position) => setNextFocus({ index: position, selector: TOKEN_EDITOR_SELECTOR })}
                filteringProperties={properties}
                filteringOptions={options}
                asyncProps={status}
                onLoadItems={onLoadItems}
                i18nStrings={texts}
                asyncProperties={asyncProperties}
                hideOperations={props.hideOperations}
                customGroupsText={customGroupsText}
                disabled={disabled}
                freeTextFiltering={freeText}
                expandToViewport={props.expandToViewport}
                enableTokenGroups={enableTokenGroups}
              />
            )}
            after={
              props.customFilterActions ? (
                <div className={styles['custom-filter-actions']}>{props.customFilterActions}</div>
              ) : (
                <InternalButton
                  formAction="none"
                  analyticsAction="clearFilters"
                  disabled={disabled}
                  onClick={() => {
                    actions.removeAllTokens();
                    // The button sits in the block that is rendered while there are tokens, so it
                    // vanishes with the last of them. Focus is moved by hand, or it would be lost
                    // with the button.
                    field.current?.focus({ preventDropdown: true });
                  }}
                >
                  {texts.clearFiltersText}
                </InternalButton>
              )
            }
          />
        </div>
      )}
    </div>
  );
}
