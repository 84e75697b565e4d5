/*
 * Renders one place of the query, either a single condition or a group of several. The content of
 * a single condition opens the editor, while a group has an edit button for that; both get their
 * popover from the same helper. Dismissals and changed operations are only reported to the owner,
 * and the display follows when new props arrive. The owner also supplies the editor's content and
 * can close the popover through the ref.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import type { RootProps } from '#src/kit/core/registration/root-props';
import { InternalPopover, type PopoverControl, type PopoverProps } from '#src/kit/display/popover/popover';
import { useTokenFocus } from '#src/kit/forms/choosing/tokens/use-token-focus';
import styles from './filtering-token.module.css';
import {
  FilteringTokenFrame,
  TokenDismissButton,
  TokenEditButton,
  type TokenOperation,
  TokenOperationSelect,
} from './filtering-token-parts';

interface DisplayedToken {
  content: ReactNode;
  ariaLabel: string;
  dismissAriaLabel: string;
}

export interface FilteringTokenRef {
  closeEditor(): void;
}

interface FilteringTokenProps extends RootProps {
  ref?: Ref<FilteringTokenRef>;
  /** More than one make a group. */
  tokens: readonly DisplayedToken[];
  /** The first token of a query has nothing that it could be joined to. */
  showOperation: boolean;
  /**
   * Joins this token to the one before it, whereas `groupOperation` joins the members within it.
   */
  operation: TokenOperation;
  /**
   * There is one for the whole group: each select between its members shows it, and changing any
   * of them changes all.
   */
  groupOperation: TokenOperation;
  andText: string | undefined;
  orText: string | undefined;
  groupAriaLabel: string;
  operationAriaLabel: string;
  groupEditAriaLabel: string | undefined;
  disabled?: boolean;
  onChangeOperation: (operation: TokenOperation) => void;
  onChangeGroupOperation: (operation: TokenOperation) => void;
  /**
   * The position counts within this token, not within the query, so it is 0 for a single
   * condition.
   */
  onDismissToken: (position: number) => void;
  /** Rendered while the editor is open. */
  editorContent: ReactNode;
  editorHeader: ReactNode;
  editorDismissAriaLabel: string | undefined;
  editorExpandToViewport?: boolean;
  hasGroups: boolean;
  popoverSize: PopoverProps['size'];
}

/** One element in each token: what opens its editor. */
export const TOKEN_EDITOR_SELECTOR = `.${styles.editor}`;

/** A condition of the filter, or a group of them, with a popover to change it. */
export function FilteringToken({ ref, tokens, disabled = false, ...props }: FilteringTokenProps) {
  const { andText, orText, onDismissToken } = props;
  const popover = useRef<PopoverControl>(null);
  // A disabled token renders no popover. The ref is then empty, and closing does nothing.
  useImperativeHandle(ref, () => ({ closeEditor: () => popover.current?.dismissPopover() }));

  // The list items are the members of a group. When one of two is dismissed and a single condition
  // remains, no inner frame is left, and the outer frame serves as the fallback.
  const [focusRef, setNextFocusIndex] = useTokenFocus({
    listItemSelector: `.${styles.inner}`,
    fallbackSelector: `.${styles.outer}`,
  });

  // Without the popover a disabled token shows the bare trigger, so there is nothing to open.
  const renderEditor = (triggerType: 'text' | 'filtering-token', trigger: ReactNode) =>
    disabled ? (
      trigger
    ) : (
      <InternalPopover
        ref={popover}
        className={styles.editor}
        triggerType={triggerType}
        header={props.editorHeader}
        content={props.editorContent}
        size={props.popoverSize}
        position="bottom"
        dismissAriaLabel={props.editorDismissAriaLabel}
        renderWithPortal={props.editorExpandToViewport}
        __closeAnalyticsAction="editClose"
      >
        {trigger}
      </InternalPopover>
    );
  // Shared by the select before the token and those within the group, which thus have the same
  // wording and are disabled together.
  const operationTexts = { andText, orText, ariaLabel: props.operationAriaLabel, disabled };
  // What follows the spread must stay after it: `props.operation` is the plain "and" or "or", and
  // here the select takes its place, or false for the first token, which renders nothing.
  const frame = {
    ...props,
    ref: focusRef,
    parent: 'outer',
    disabled,
    operation: props.showOperation && (
      <TokenOperationSelect
        {...operationTexts}
        parent="outer"
        operation={props.operation}
        onChange={props.onChangeOperation}
      />
    ),
  } as const;

  const [first] = tokens;
  // An empty list doesn't match either and falls through to the group layout, with no entries in
  // it.
  if (first && tokens.length === 1) {
    return (
      <FilteringTokenFrame
        {...frame}
        ariaLabel={first.ariaLabel}
        tokenAction={
          <TokenDismissButton
            ariaLabel={first.dismissAriaLabel}
            parent="outer"
            disabled={disabled}
            onClick={() => onDismissToken(0)}
          />
        }
      >
        <span {...analyticsMetadataAttributes({ action: 'editStart' })}>
          {renderEditor('text', first.content)}
        </span>
      </FilteringTokenFrame>
    );
  }

  return (
    <FilteringTokenFrame
      {...frame}
      grouped
      ariaLabel={props.groupAriaLabel}
      tokenAction={renderEditor(
        'filtering-token',
        <TokenEditButton ariaLabel={props.groupEditAriaLabel} disabled={disabled} />,
      )}
    >
      <ul className={styles.list}>
        {tokens.map((token, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: tokens have no identity but their place.
          <li key={position}>
            <FilteringTokenFrame
              parent="inner"
              ariaLabel={token.ariaLabel}
              disabled={disabled}
              operation={
                position > 0 && (
                  <TokenOperationSelect
                    {...operationTexts}
                    parent="inner"
                    operation={props.groupOperation}
                    onChange={props.onChangeGroupOperation}
                  />
                )
              }
              tokenAction={
                <TokenDismissButton
                  ariaLabel={token.dismissAriaLabel}
                  parent="inner"
                  disabled={disabled}
                  onClick={() => {
                    onDismissToken(position);
                    // The same position now means the member that moves up: after dismissing
                    // position 1 of three, it is the one that was at 2. The outer dismiss button
                    // sets no index, as the whole token goes away with it.
                    setNextFocusIndex(position);
                  }}
                />
              }
            >
              {token.content}
            </FilteringTokenFrame>
          </li>
        ))}
      </ul>
    </FilteringTokenFrame>
  );
}
