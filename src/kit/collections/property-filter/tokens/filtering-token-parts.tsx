/*
 * Draws the pieces from which a token is put together: the frame, the choice between "and" and
 * "or" before it, and the buttons to dismiss or edit it. The frame places the operation outside
 * its box, and the content and the action inside. The pieces don't hold the query's state but show
 * what they are given and report through callbacks. The same ones serve a token and the members of
 * a group, told apart by `parent`.
 */
import { clsx } from 'clsx';
import { type ReactNode, type Ref, useRef } from 'react';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useDensity } from '#src/kit/core/looks/mode-classes';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { InternalSelect } from '#src/kit/forms/choosing/select/select';
import styles from './filtering-token.module.css';

export type TokenOperation = 'and' | 'or';

/** "inner" for the tokens of a group. */
type TokenParent = 'outer' | 'inner';

interface FilteringTokenFrameProps extends RootProps {
  ref?: Ref<HTMLDivElement>;
  ariaLabel: string;
  /** Stands before the token. */
  operation?: ReactNode;
  /** Stands at the token's end. */
  tokenAction: ReactNode;
  parent: TokenParent;
  /** It holds tokens of its own. */
  grouped?: boolean;
  /**
   * Styles the box and sets `aria-disabled`, no more. The controls that are passed in have to be
   * disabled by whoever creates them.
   */
  disabled?: boolean;
  /** Some token of the query is a group. */
  hasGroups?: boolean;
  children: ReactNode;
}

/** The frame of a token, or of one in a group. */
export function FilteringTokenFrame({ ref, parent, disabled, children, ...props }: FilteringTokenFrameProps) {
  // The density is read from the element itself, so the frame needs a ref of its own beside the
  // caller's.
  const root = useRef<HTMLDivElement>(null);
  const density = useDensity(root);
  // FilteringToken spreads all its props into the frame, callbacks included, so they are narrowed
  // before they reach the div. `className` is taken out because the one set below would otherwise
  // replace it.
  const { className, ...rootProps } = pickRootProps(props);
  return (
    // biome-ignore lint/a11y/useSemanticElements: it is no set of form fields.
    <div
      {...rootProps}
      ref={useMergeRefs(root, ref)}
      role="group"
      aria-label={props.ariaLabel}
      className={clsx(
        className,
        styles.frame,
        styles[parent],
        props.grouped && styles.grouped,
        props.hasGroups && styles['has-groups'],
        density === 'compact' && styles.compact,
      )}
    >
      {props.operation}
      <div className={clsx(styles.box, disabled && styles.disabled)} aria-disabled={disabled || undefined}>
        <div className={styles.content}>{children}</div>
        {props.tokenAction}
      </div>
    </div>
  );
}

interface TokenOperationSelectProps {
  operation: TokenOperation;
  onChange: (operation: TokenOperation) => void;
  ariaLabel: string | undefined;
  andText: string | undefined;
  orText: string | undefined;
  parent: TokenParent;
  disabled?: boolean;
}

/**
 * Missing texts become empty labels. In `onChange` any value but "and" counts as "or", which
 * narrows the select's value to the type.
 */
export function TokenOperationSelect({
  operation,
  onChange,
  andText = '',
  orText = '',
  parent,
  ...props
}: TokenOperationSelectProps) {
  return (
    <InternalSelect
      {...props}
      __inFilteringToken={parent === 'inner' ? 'nested' : 'root'}
      className={styles.operation}
      options={[
        { value: 'and', label: andText },
        { value: 'or', label: orText },
      ]}
      selectedOption={{ value: operation, label: operation === 'and' ? andText : orText }}
      onChange={({ detail }) => onChange(detail.selectedOption.value === 'and' ? 'and' : 'or')}
    />
  );
}

interface TokenButtonProps {
  ariaLabel: string | undefined;
  disabled?: boolean;
}

export function TokenDismissButton({
  onClick,
  parent,
  ...props
}: TokenButtonProps & { onClick: () => void; parent: TokenParent }) {
  // The explicit type keeps a click from submitting a form around the token.
  return (
    <button
      type="button"
      className={clsx(styles.action, styles[`${parent}-dismiss`])}
      aria-label={props.ariaLabel}
      disabled={props.disabled}
      onClick={onClick}
      {...analyticsMetadataAttributes({ action: 'dismiss', detail: { label: { root: 'self' } } })}
    >
      <InternalIcon name="close" />
    </button>
  );
}

/**
 * It has no click handler, since FilteringToken uses it as the trigger of the popover that holds
 * the editor.
 */
export function TokenEditButton({ ariaLabel, disabled }: TokenButtonProps) {
  return (
    <button type="button" className={styles.action} aria-label={ariaLabel} disabled={disabled}>
      <InternalIcon name="edit" />
    </button>
  );
}
