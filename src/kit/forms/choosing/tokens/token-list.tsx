/*
 * Lays out items through a render function that the caller supplies, and cuts them at a limit
 * until a toggle reveals the rest. Whether the list is open is state kept inside it: the owner
 * hears of a change through a callback but can't set it. The toggle holds no state of its own. It
 * is told how many items are hidden and whether the list is open, and hands the click back.
 */
import { clsx } from 'clsx';
import { type ReactNode, useState } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { InternalIcon } from '#src/kit/display/icon/icon';
import styles from './token-list.module.css';

export interface TokenLimitTexts {
  i18nStrings?: { limitShowFewer?: string; limitShowMore?: string };
  limitShowFewerAriaLabel?: string;
  limitShowMoreAriaLabel?: string;
}

export interface TokenListProps<Item> extends TokenLimitTexts {
  items: readonly Item[];
  /** "inline" puts the toggle and `after` on the tokens' line. */
  alignment: 'horizontal' | 'vertical' | 'inline';
  renderItem: (item: Item, index: number) => ReactNode;
  /** How many are shown until the user asks for all. */
  limit?: number;
  after?: ReactNode;
  /**
   * Gets the state that the click leads to: true when the hidden tokens have just been asked for.
   */
  onExpandedClick?: (isExpanded: boolean) => void;
}

/**
 * Built from the class name that the stylesheet module exports, so they keep matching the rows and
 * the toggle when that name changes.
 */
export const TOKEN_ROW_SELECTOR = `.${styles.item}`;
export const TOKEN_TOGGLE_SELECTOR = `.${styles.toggle}`;

/** Lays tokens out, and hides those beyond a limit behind a toggle. */
export function TokenList<Item>({
  items,
  alignment,
  renderItem,
  limit = Number.POSITIVE_INFINITY,
  after,
  onExpandedClick,
  ...texts
}: TokenListProps<Item>) {
  const listId = usePrefixedId();
  const [expanded, setExpanded] = useState(false);
  // The infinite default makes the slice take everything. With 5 items and a limit of 2, 2 are
  // shown and the toggle counts 3 as hidden.
  const shown = expanded ? items : items.slice(0, limit);
  const isInline = alignment === 'inline';
  return (
    <div className={clsx(styles.root, styles[alignment])}>
      {(isInline ? items : shown).length > 0 && (
        <ul id={listId} className={styles.list}>
          {shown.map((item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: tokens have no identity but their place.
            <li key={index} className={styles.item} aria-setsize={items.length} aria-posinset={index + 1}>
              {renderItem(item, index)}
            </li>
          ))}
        </ul>
      )}
      {items.length > limit && (
        <TokenLimitToggle
          {...texts}
          controlId={shown.length > 0 ? listId : undefined}
          allHidden={limit === 0}
          expanded={expanded}
          numberOfHiddenOptions={items.length - shown.length}
          onClick={() => {
            setExpanded(!expanded);
            onExpandedClick?.(!expanded);
          }}
        />
      )}
      {isInline && after && <div className={styles.separator} />}
      {after}
    </div>
  );
}

interface TokenLimitToggleProps extends TokenLimitTexts {
  /**
   * Undefined while no token is shown, as with a limit of 0, because the list element may then be
   * absent and its id would lead nowhere.
   */
  controlId: string | undefined;
  allHidden: boolean;
  expanded: boolean;
  numberOfHiddenOptions: number;
  onClick: () => void;
}

function TokenLimitToggle({ expanded, i18nStrings, ...props }: TokenLimitToggleProps) {
  const i18n = useKitI18n('token-group');
  // With 5 items and a limit of 2 this reads "(+3)". With a limit of 0 there is nothing to add to,
  // so it reads "(5)".
  const count = `(${props.allHidden ? '' : '+'}${props.numberOfHiddenOptions})`;
  return (
    <button
      type="button"
      className={styles.toggle}
      aria-controls={props.controlId}
      aria-expanded={expanded}
      aria-label={expanded ? props.limitShowFewerAriaLabel : props.limitShowMoreAriaLabel}
      onClick={props.onClick}
      {...analyticsMetadataAttributes({
        action: 'showMore',
        detail: { label: { root: 'self' }, expanded: String(!expanded) },
      })}
    >
      <InternalIcon name={expanded ? 'treeview-collapse' : 'treeview-expand'} />
      {expanded
        ? i18n('i18nStrings.limitShowFewer', i18nStrings?.limitShowFewer)
        : joinStrings(i18n('i18nStrings.limitShowMore', i18nStrings?.limitShowMore), count)}
    </button>
  );
}
