/*
 * Draws the owner's items as rows of the same fields, with buttons to add and to remove one. It
 * never changes the list: it reports a click and waits for other items to come in. While rendering
 * it compares the number of items with the last one, which tells a removal from an addition for
 * the announcement and the focus. After a removal that the user asked for, a layout effect moves
 * the focus to a neighbouring button if it was lost with the row.
 */
import { clsx } from 'clsx';
import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { type Focusable, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { type ButtonProps, InternalButton } from '#src/kit/display/buttons/button/button';
import { COLUMN_LAYOUT_BREAKPOINTS } from '#src/kit/layout/column-layout/column-count';
import { useEventCallback } from '#src/shared/use-event-callback';
import styles from './attribute-editor.module.css';
import { type AttributeDefinition, AttributeEditorRow, type AttributeRowTexts } from './attribute-editor-row';

export interface AttributeEditorRef {
  /** Does nothing for a row without such a button. */
  focusRemoveButton(itemIndex: number): void;
  focusAddButton(): void;
}

export interface AttributeEditorProps<Item> extends RootProps {
  ref?: Ref<AttributeEditorRef>;
  /** The owner keeps them. Each is a row. */
  items?: readonly Item[];
  /** The fields of every row. */
  definition?: ReadonlyArray<AttributeDefinition<Item>>;
  /**
   * Asked for each item on every render; without it all rows can be removed.
   */
  isItemRemovable?: (item: Item) => boolean;
  /** Shown in place of the rows when there are none. */
  empty?: ReactNode;
  addButtonText?: ReactNode;
  disableAddButton?: boolean;
  removeButtonText?: string;
  removeButtonAriaLabel?: (item: Item) => string | undefined;
  /** Stands below the button that adds a row. */
  additionalInfo?: ReactNode;
  i18nStrings?: AttributeRowTexts<Item> & { itemRemovedAriaLive?: string };
  onAddButtonClick?: ButtonProps['onClick'];
  /**
   * Only a request. The row stays until the owner passes items without it.
   */
  onRemoveButtonClick?: ComponentEventHandler<{ itemIndex: number }>;
}

/** A list that is edited as rows of the same fields, such as a key and a value. */
export function AttributeEditor<Item>(props: AttributeEditorProps<Item>) {
  const registration = useComponentRegistration('AttributeEditor');
  return <InternalAttributeEditor {...props} {...registration} />;
}
setDisplayName(AttributeEditor, 'AttributeEditor');

export function InternalAttributeEditor<Item>({
  ref,
  items = [],
  definition = [],
  isItemRemovable = () => true,
  additionalInfo,
  i18nStrings,
  ...props
}: AttributeEditorProps<Item> & InternalRootProps) {
  // Held by row index. A place is null where a row has no button or is gone, so the list can be
  // longer than the items.
  const removeButtons = useRef<Array<Focusable | null>>([]);
  const addButton = useRef<Focusable>(null);
  useImperativeHandle(
    ref,
    () => ({
      // The handle is made once, which works because it looks up the buttons only when it is
      // called.
      focusRemoveButton: (itemIndex) => removeButtons.current[itemIndex]?.focus(),
      focusAddButton: () => addButton.current?.focus(),
    }),
    [],
  );
  // Measured once for the whole editor and handed to every row, so that all of them change their
  // layout together.
  const [breakpoint, measureRef] = useContainerBreakpoint(COLUMN_LAYOUT_BREAKPOINTS);
  const infoId = usePrefixedId('attribute-editor-info');
  const { className, ...rootProps } = pickRootProps(props);

  // Holds the direction of the last change in number, and keeps it through renders that leave the
  // number alone.
  const [last, setLast] = useState({ count: items.length, wasRemoval: false });
  // Setting state while rendering makes React start over before it draws the rows. The counts are
  // equal then, so it happens once for each change: from 3 items to 2 it stores a removal, from 2
  // to 3 an addition.
  if (last.count !== items.length) {
    setLast({ count: items.length, wasRemoval: items.length < last.count });
  }

  // Goes to every memoized row, as does remove below; a new function on each render would draw
  // them all again.
  const setRemoveButton = useEventCallback((itemIndex: number, button: Focusable | null) => {
    removeButtons.current[itemIndex] = button;
  });
  /** The last removal that the user asked for. The owner may answer late, or keep the row. */
  const asked = useRef<{ itemIndex: number; items: readonly Item[] }>(undefined);
  const remove = useEventCallback((itemIndex: number) => {
    // Noted before the event goes out, so that it is there even if the owner answers at once. The
    // items are kept with it, as the index means nothing in a later list.
    asked.current = { itemIndex, items };
    emitEvent(props.onRemoveButtonClick, { itemIndex });
  });
  // Runs after a change in the number of rows, when the rows have already handed over their new
  // buttons and cleared those that went.
  const followRemoval = useEventCallback(() => {
    // An addition leaves the request open, since the owner may still answer it later.
    if (!asked.current || !last.wasRemoval) return;
    const { itemIndex, items: former } = asked.current;
    // Counts by identity instead of asking whether the item is still there, because one value may
    // stand in several rows. If two rows hold the same item and one goes, the count falls from 2
    // to 1.
    const countEqual = (list: readonly Item[]) => list.filter((item) => item === former[itemIndex]).length;
    // The same count means that some other row went, so the request stays open.
    if (countEqual(items) === countEqual(former)) return;
    // Answered, so a later removal by the owner alone moves no focus.
    asked.current = undefined;
    // The button has gone with its row. An owner who knows a better place takes the focus there.
    if (document.activeElement !== document.body) return;
    const buttons = removeButtons.current;
    // The rows after the removed one have moved up, so its index now belongs to the next row.
    // Without row 1 of three, the former row 2 is at 1. Rows that have no button are passed over.
    // If none follows, the last button before it is taken, and if there is none at all, the button
    // to add.
    const next = buttons.find((button, index) => button && index >= itemIndex);
    (next ?? buttons.findLast(Boolean) ?? addButton.current)?.focus();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another number of rows moves the focus.
  useLayoutEffect(followRemoval, [items.length]);

  return (
    <div
      {...rootProps}
      ref={useMergeRefs(measureRef, props.__internalRootRef)}
      className={clsx(className, styles.root)}
    >
      <div className={styles.rows}>
        {items.length === 0 && (
          <div className={clsx(styles.empty, last.wasRemoval && styles['empty-appear'])}>{props.empty}</div>
        )}
        {items.map((item, index) => (
          <AttributeEditorRow
            // biome-ignore lint/suspicious/noArrayIndexKey: items have no identity but their place.
            key={index}
            breakpoint={breakpoint}
            item={item}
            index={index}
            definition={definition}
            isRemovable={isItemRemovable(item)}
            removeButtonText={props.removeButtonText}
            removeButtonAriaLabel={props.removeButtonAriaLabel}
            i18nStrings={i18nStrings}
            setRemoveButton={setRemoveButton}
            onRemove={remove}
          />
        ))}
      </div>
      <InternalButton
        ref={addButton}
        formAction="none"
        disabled={props.disableAddButton}
        ariaDescribedby={additionalInfo ? infoId : undefined}
        onClick={props.onAddButtonClick}
      >
        {props.addButtonText}
      </InternalButton>
      <LiveAnnouncer key={items.length} delay={5} data-testid="removal-announcement">
        {last.wasRemoval && i18nStrings?.itemRemovedAriaLive}
      </LiveAnnouncer>
      {additionalInfo && (
        <LiveAnnouncer visible tagName="div" data-testid="info-live-region">
          <div id={infoId} className={styles.info}>
            {additionalInfo}
          </div>
        </LiveAnnouncer>
      )}
    </div>
  );
}
