/*
 * Draws one entry of a filter query, a single token or a group, as a token whose popover holds an
 * editor. The entry is flattened to a list of members, which feeds both the visible labels and the
 * rows of the editor. Changes leave as a complete replacement entry through onUpdateToken, with
 * toEntry choosing between a bare token and a group. A submitted edit also reports through
 * onEdited where the entry stands afterwards. The query belongs to the parent; only a ref for
 * closing the editor is held here.
 */
import { useRef } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import type { PropertyFilterI18n } from '../property-filter-texts';
import {
  flattenQueryTokens,
  type InternalFilteringOption,
  type InternalFilteringProperty,
  type InternalFreeText,
  type InternalQuery,
  type InternalToken,
  type InternalTokenGroup,
  isTokenGroup,
} from '../query/filter-model';
import type { GroupText } from '../query/suggestions';
import type { FilteringStatusProps } from '../token-editor/editor-fields';
import { TokenEditor } from '../token-editor/token-editor';
import type { PropertyFilterLoadDetail } from '../use-property-filter-load-items';
import { FilteringToken, type FilteringTokenRef } from './filtering-token';
import styles from './filtering-token.module.css';
import type { TokenOperation } from './filtering-token-parts';
import { TokenTrigger } from './token-trigger';

export interface QueryTokenItemProps {
  query: InternalQuery;
  /**
   * Zero-based. The first entry shows no joining operation, since nothing stands before it, and
   * the analytics position is one higher.
   */
  tokenIndex: number;
  /**
   * Gets the whole new entry, not a difference. The second list is passed on from the editor's
   * submit; changing the group operation or dismissing a member gives an empty one.
   */
  onUpdateToken: (
    replacement: InternalToken | InternalTokenGroup,
    released: readonly InternalToken[],
  ) => void;
  onUpdateOperation: (operation: TokenOperation) => void;
  onRemoveToken: () => void;
  /** Told where the token stands after its editor has changed the query. */
  onEdited: (tokenIndex: number) => void;
  filteringProperties: readonly InternalFilteringProperty[];
  filteringOptions: readonly InternalFilteringOption[];
  asyncProps: FilteringStatusProps;
  onLoadItems?: ComponentEventHandler<PropertyFilterLoadDetail>;
  i18nStrings: PropertyFilterI18n;
  asyncProperties?: boolean;
  hideOperations?: boolean;
  customGroupsText: readonly GroupText[];
  disabled?: boolean;
  freeTextFiltering: InternalFreeText;
  expandToViewport?: boolean;
  /**
   * Passed to the editor as supportsGroups, and also picks the popover size: 'content' with
   * groups, 'large' without.
   */
  enableTokenGroups: boolean;
}

/** One entry of the query, as a token that can be edited. */
export function QueryTokenItem({ query, tokenIndex, i18nStrings: texts, ...props }: QueryTokenItemProps) {
  const { onUpdateToken, enableTokenGroups } = props;
  const token = useRef<FilteringTokenRef>(null);
  const entry = query.tokens[tokenIndex];
  // An index beyond the query draws nothing. The ref is created before this return, so the hooks
  // run alike on every render.
  if (!entry) return null;

  // Copying just these three fields drops whatever else a member carries, such as a
  // standaloneIndex, so the editor starts from members without one.
  const tokens = flattenQueryTokens([entry]).map(({ property, operator, value }) => ({
    property,
    operator,
    value,
  }));
  // A group of what is joined by "and" makes sense only with "or".
  const groupOperation = isTokenGroup(entry) ? entry.operation : query.operation === 'and' ? 'or' : 'and';
  // Serves the aria labels and is also the template for replacements, which spread it and override
  // the operation or the tokens.
  const group = { operation: groupOperation, tokens };

  // A single member becomes a bare token, so a group that shrinks to one loses its wrapper: [a, b]
  // without b gives a, while [a, b, c] without c gives a group of a and b. For a bare token that
  // gains a member, the group takes the operation opposite to the query's.
  const toEntry = (members: readonly InternalToken[]) => {
    const [only, ...others] = members;
    return only && others.length === 0 ? only : { ...group, tokens: members };
  };

  function apply(rows: readonly InternalToken[], released: readonly InternalToken[]) {
    // Finds the rows that were standalone tokens before this entry. A row without a
    // standaloneIndex defaults to tokenIndex, which is not below itself, so it doesn't count.
    const taken = rows.filter(({ standaloneIndex = tokenIndex }) => standaloneIndex < tokenIndex);
    // Closed before the parent changes the query, because afterwards this index can belong to
    // another entry.
    token.current?.closeEditor();
    onUpdateToken(toEntry(rows), released);
    // Each token taken in from before this entry moves it one place down. At index 3, with rows
    // taken from 0 and 5, only the 0 counts and the entry ends up at 2.
    props.onEdited(tokenIndex - taken.length);
  }

  return (
    <FilteringToken
      ref={token}
      tokens={tokens.map((member) => {
        // One result serves both the visible trigger and the accessible name, which keeps the two
        // in step.
        const formatted = texts.formatToken(member);
        return {
          content: (
            <span className={styles['token-trigger']}>
              <TokenTrigger token={formatted} isFreeText={!member.property} />
            </span>
          ),
          ariaLabel: formatted.formattedText,
          dismissAriaLabel: texts.removeTokenButtonAriaLabel(member),
        };
      })}
      showOperation={tokenIndex > 0 && !props.hideOperations}
      operation={query.operation}
      groupOperation={groupOperation}
      andText={texts.operationAndText}
      orText={texts.operationOrText}
      operationAriaLabel={texts.tokenOperatorAriaLabel ?? ''}
      groupAriaLabel={texts.groupAriaLabel(group)}
      groupEditAriaLabel={texts.groupEditAriaLabel(group)}
      disabled={props.disabled}
      hasGroups={query.tokens.some(isTokenGroup)}
      onChangeOperation={props.onUpdateOperation}
      onChangeGroupOperation={(operation) => onUpdateToken({ ...group, operation }, [])}
      onDismissToken={(position) => {
        // Dismissing the sole member removes the entry itself. Without this check toEntry would
        // get an empty list and build a group with no tokens.
        if (tokens.length === 1) props.onRemoveToken();
        else onUpdateToken(toEntry(tokens.filter((_, index) => index !== position)), []);
      }}
      popoverSize={enableTokenGroups ? 'content' : 'large'}
      editorHeader={texts.editTokenHeader}
      editorDismissAriaLabel={texts.dismissAriaLabel}
      editorExpandToViewport={props.expandToViewport}
      editorContent={
        <TokenEditor
          supportsGroups={enableTokenGroups}
          asyncProperties={props.asyncProperties}
          asyncProps={props.asyncProps}
          customGroupsText={props.customGroupsText}
          freeTextFiltering={props.freeTextFiltering}
          filteringProperties={props.filteringProperties}
          filteringOptions={props.filteringOptions}
          i18nStrings={texts}
          onLoadItems={props.onLoadItems}
          tokens={tokens}
          standaloneTokens={query.tokens.flatMap((other, index) =>
            index === tokenIndex || isTokenGroup(other) ? [] : [other],
          )}
          onSubmit={apply}
          onDismiss={() => token.current?.closeEditor()}
        />
      }
      {...analyticsMetadataAttributes({
        detail: { tokenPosition: String(tokenIndex + 1), tokenLabel: `.${styles['token-trigger']}` },
      })}
    />
  );
}
