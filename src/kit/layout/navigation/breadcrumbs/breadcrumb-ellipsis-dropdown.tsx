/*
 * Renders the ellipsis button and the dropdown behind it, which lists the collapsed entries from
 * the second one on. Each listed entry carries its index in the whole group as id, by which a
 * click or follow in the dropdown finds the breadcrumb again and reaches the group's handlers.
 * With nothing collapsed the element is still rendered, with the hidden class.
 */
import { clsx } from 'clsx';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { ComponentEvent } from '#src/kit/core/events/component-event';
import type { AnalyticsMetadata } from '#src/kit/core/registration/analytics-metadata';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalButtonDropdown } from '#src/kit/display/buttons/button-dropdown/internal-button-dropdown';
import { InternalIcon } from '#src/kit/display/icon/icon';
import type { Breadcrumb, BreadcrumbHandlers } from './breadcrumb';
import styles from './breadcrumbs.module.css';

interface BreadcrumbEllipsisDropdownProps extends BreadcrumbHandlers {
  ariaLabel?: string;
  /** All entries of the group. */
  items: readonly Breadcrumb[];
  /** How many of them, from the second one on, the list shows. */
  collapsedCount: number;
}

/** Stands for the entries that have no room, and lists them. */
export function BreadcrumbEllipsisDropdown({
  ariaLabel,
  items,
  collapsedCount,
  onClick,
  onFollow,
}: BreadcrumbEllipsisDropdownProps) {
  // Names both the dropdown and its button; the English text is used when the lookup gives null or
  // undefined.
  const label = useKitI18n('breadcrumb-group')('expandAriaLabel', ariaLabel) ?? 'Show path';
  // The ids are set before the slice, so they count from the group's start: with five entries and
  // a collapsedCount of 2, the list holds the ids 1 and 2.
  const listed = items
    .map(({ text, href = '#' }, index) => ({ id: `${index}`, text, href }))
    .slice(1, collapsedCount + 1);
  const forward = (handler: typeof onClick) => (event: ComponentEvent<{ id: string }>) => {
    // Looked up in items rather than in the listed copies, so the handler gets the owner's own
    // object, without the "#" that stands in for an absent address.
    const item = items[Number(event.detail.id)];
    if (item) handler(item, event);
  };
  return (
    <li className={clsx(styles.ellipsis, collapsedCount === 0 && styles.hidden)}>
      <InternalButtonDropdown
        items={listed}
        ariaLabel={label}
        linkStyle
        analyticsMetadataTransformer={toGroupPosition}
        onItemClick={forward(onClick)}
        onItemFollow={forward(onFollow)}
        customTriggerBuilder={({ onClick: toggle, triggerRef, testUtilsClass, ariaExpanded }) => (
          <InternalButton
            ref={triggerRef}
            className={testUtilsClass}
            variant="breadcrumb-group"
            ariaLabel={label}
            ariaExpanded={ariaExpanded}
            aria-haspopup
            formAction="none"
            onClick={(event) => {
              event.preventDefault();
              toggle();
            }}
          >
            ...
          </InternalButton>
        )}
      />
      <InternalIcon name="angle-right" size="small" className={styles.separator} />
    </li>
  );
}

/** The list begins with the second entry of the group. */
function toGroupPosition({ detail, ...metadata }: AnalyticsMetadata): AnalyticsMetadata {
  // The id is left out, and the position moves up by one because the list lacks the group's first
  // entry: position 1 in the list becomes "2".
  const { id, position, ...others } = detail ?? {};
  return { ...metadata, detail: { ...others, position: `${Number(position) + 1}` } };
}
