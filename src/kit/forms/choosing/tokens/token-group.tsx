/*
 * Renders tokens from the owner's items and guides the focus when one is dismissed or the list is
 * expanded. TokenGroup is the public face: it registers the component, adds analytics metadata and
 * hands over to InternalTokenGroup, which does the rendering. The items are never changed here; a
 * dismissal only reports an index, and the token goes when the owner passes a shorter list.
 */
import { clsx } from 'clsx';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { DropdownOption } from '../options/dropdown-option';
import type { OptionDisplay } from '../options/option-model';
import { Token } from './token';
import styles from './token-group.module.css';
import {
  TOKEN_ROW_SELECTOR,
  TOKEN_TOGGLE_SELECTOR,
  type TokenLimitTexts,
  TokenList,
  type TokenListProps,
} from './token-list';
import { useTokenFocus } from './use-token-focus';

interface TokenItem extends OptionDisplay {
  dismissLabel?: string;
}

export interface TokenGroupProps extends RootProps, TokenLimitTexts {
  items?: readonly TokenItem[];
  alignment?: TokenListProps<TokenItem>['alignment'];
  /** How many are shown until the user asks for all. */
  limit?: number;
  disableOuterPadding?: boolean;
  readOnly?: boolean;
  /** The owner removes the token. */
  onDismiss?: ComponentEventHandler<{ itemIndex: number }>;
}

/** Shows what has been chosen, each in a box that can be dismissed. */
export function TokenGroup(props: TokenGroupProps) {
  // These defaults serve the registration and the metadata only. The props are handed on without
  // them, so InternalTokenGroup sets its own, and the two must agree.
  const { alignment = 'horizontal', disableOuterPadding, limit, items = [] } = props;
  const registration = useComponentRegistration('TokenGroup', {
    props: { alignment, disableOuterPadding, limit },
  });
  return (
    <InternalTokenGroup
      {...getExternalProps(props)}
      {...registration}
      {...analyticsMetadataAttributes({
        component: {
          name: 'kelvraui.TokenGroup',
          label: 'invalid',
          properties: { itemsCount: String(items.length) },
        },
      })}
    />
  );
}
setDisplayName(TokenGroup, 'TokenGroup');

interface InternalTokenGroupProps extends TokenGroupProps, InternalRootProps {
  /** The owner moves the focus when a token is dismissed. */
  __leavesFocus?: boolean;
}

export function InternalTokenGroup({
  items = [],
  alignment = 'horizontal',
  limit,
  readOnly,
  ...props
}: InternalTokenGroupProps) {
  // The hook finds tokens and toggle in the DOM by these selectors, below the element that gets
  // focusRef.
  const [focusRef, setNextFocusIndex] = useTokenFocus({
    listItemSelector: TOKEN_ROW_SELECTOR,
    showMoreSelector: TOKEN_TOGGLE_SELECTOR,
  });

  // The index is that of the dismissed token. Once the owner has removed it, the same index
  // belongs to its successor: without B, index 1 of A, B, C, D is C.
  function dismiss(itemIndex: number) {
    emitEvent(props.onDismiss, { itemIndex });
    if (!props.__leavesFocus) setNextFocusIndex(itemIndex);
  }

  // On expanding, limit is the index of the first token that was hidden: with a limit of 1 that is
  // the second token. On collapsing, or with a limit of 0, no index is set. The padding is left
  // out when there are no items, so an empty group takes up no room through it. Positions in the
  // metadata count from 1, and tokens that can't be dismissed carry none.
  return (
    <div
      {...pickRootProps(props)}
      ref={useMergeRefs<HTMLDivElement>(focusRef, props.__internalRootRef)}
      className={clsx(props.className, items.length > 0 && !props.disableOuterPadding && styles.padded)}
    >
      <TokenList
        items={items}
        alignment={alignment}
        limit={limit}
        i18nStrings={props.i18nStrings}
        limitShowFewerAriaLabel={props.limitShowFewerAriaLabel}
        limitShowMoreAriaLabel={props.limitShowMoreAriaLabel}
        onExpandedClick={(isExpanded) => setNextFocusIndex(isExpanded && limit ? limit : undefined)}
        renderItem={(item, index) => (
          <Token
            ariaLabel={item.label}
            dismissLabel={item.dismissLabel}
            disabled={item.disabled}
            readOnly={readOnly}
            onDismiss={() => dismiss(index)}
            {...(!item.disabled &&
              !readOnly &&
              analyticsMetadataAttributes({ detail: { position: String(index + 1) } }))}
          >
            <DropdownOption option={item} isGenericGroup={false} />
          </Token>
        )}
      />
    </div>
  );
}
