/*
 * Draws one item of the attribute editor as a group of form fields, one for each definition, with
 * a button to remove it where that is allowed. Definitions may hold functions, which are called
 * with the item and its index while the row is drawn. The breakpoint comes from the editor and
 * decides the layout: wide rows share the labels of the first row, narrow ones show their own. The
 * row keeps no state; it hands its button and the wish to remove it back to the editor by index.
 */
import { clsx } from 'clsx';
import { memo, type ReactNode } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { BreakpointName } from '#src/kit/core/looks/breakpoints';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalColumnLayout } from '#src/kit/layout/column-layout/column-layout';
import { InternalGrid } from '#src/kit/layout/grid/grid';
import { InternalFormField } from '../field/form-field';
import styles from './attribute-editor.module.css';

/**
 * A function is called anew for each row; anything else is shown alike in all of them.
 */
type ItemContent<Item> = ReactNode | ((item: Item, itemIndex: number) => ReactNode);

/** One field, the same in every row. */
export interface AttributeDefinition<Item> {
  /**
   * In a wide editor only the first row shows it, while the later rows hide it.
   */
  label?: ReactNode;
  info?: ReactNode;
  control?: ItemContent<Item>;
  constraintText?: ItemContent<Item>;
  /**
   * A function may return false for an item without an error, so a condition joined with && will
   * do.
   */
  errorText?: ItemContent<Item>;
  warningText?: ItemContent<Item>;
}

export interface AttributeRowTexts<Item> {
  /**
   * Used only when the editor has no removeButtonAriaLabel of its own.
   */
  removeButtonAriaLabel?: (item: Item) => string | undefined;
  errorIconAriaLabel?: string;
  warningIconAriaLabel?: string;
}

interface AttributeEditorRowProps<Item> {
  /** That of the whole editor. */
  breakpoint: BreakpointName | null;
  /**
   * Compared by identity, so a changed item must be a new object. One that is changed in place
   * would leave the row as it was.
   */
  item: Item;
  index: number;
  /**
   * A list made anew on each render of the owner draws every row again, whatever happened to the
   * items.
   */
  definition: ReadonlyArray<AttributeDefinition<Item>>;
  isRemovable: boolean;
  removeButtonText?: string;
  removeButtonAriaLabel?: (item: Item) => string | undefined;
  i18nStrings?: AttributeRowTexts<Item>;
  /**
   * Called with the button once it is there and with null when it goes, so the editor holds no
   * button of a removed row.
   */
  setRemoveButton: (itemIndex: number, button: Focusable | null) => void;
  onRemove: (itemIndex: number) => void;
}

/** Drawn anew only when one of its inputs is another, as typing changes a single item of many. */
export const AttributeEditorRow = memo(function AttributeEditorRow<Item>({
  breakpoint,
  item,
  index,
  definition,
  isRemovable,
  i18nStrings,
  onRemove,
  ...props
}: AttributeEditorRowProps<Item>) {
  const i18n = useKitI18n('attribute-editor');
  // The group is named by the label of its first field and by that field's control, so a row with
  // the part belt is called "Part belt".
  const firstControlId = usePrefixedId('first-control-id-');
  // Null counts as wide, like xs; any other breakpoint puts the fields and the button below one
  // another.
  const isWide = breakpoint === 'xs' || breakpoint === null;
  // Only the first wide row shows labels, and only if a definition has one. Its button must then
  // stand lower to be on the line of the controls; in later rows there is nothing to make up for.
  const hasLabelAbove = isWide && index === 0 && definition.some(({ label }) => label);
  const resolve = (content: ItemContent<Item>) =>
    typeof content === 'function' ? content(item, index) : content;

  return (
    <div className={styles.row}>
      {/* biome-ignore lint/a11y/useSemanticElements: a set of fields would have a legend of its own. */}
      <div role="group" aria-labelledby={`${firstControlId}-label ${firstControlId}`}>
        <InternalGrid
          __breakpoint={breakpoint}
          gridDefinition={[{ colspan: { default: 12, xs: 9 } }, { colspan: { default: 12, xs: 3 } }]}
        >
          <InternalColumnLayout columns={definition.length} __breakpoint={breakpoint}>
            {definition.map(({ label, info, control, ...hints }, column) => (
              <InternalFormField
                // biome-ignore lint/suspicious/noArrayIndexKey: the columns are known by their place.
                key={column}
                label={label}
                info={info}
                controlId={column === 0 ? firstControlId : undefined}
                constraintText={resolve(hints.constraintText)}
                errorText={resolve(hints.errorText)}
                warningText={resolve(hints.warningText)}
                i18nStrings={i18nStrings}
                stretch
                __hideLabel={isWide && index > 0}
              >
                {resolve(control)}
              </InternalFormField>
            ))}
          </InternalColumnLayout>
          {isRemovable && (
            <div className={clsx(isWide ? hasLabelAbove && styles['below-label'] : styles['at-end'])}>
              <InternalButton
                ref={(button) => props.setRemoveButton(index, button)}
                formAction="none"
                ariaLabel={(props.removeButtonAriaLabel ?? i18nStrings?.removeButtonAriaLabel)?.(item)}
                onClick={() => onRemove(index)}
              >
                {i18n('removeButtonText', props.removeButtonText)}
              </InternalButton>
            </div>
          )}
        </InternalGrid>
      </div>
      {!isWide && <div className={styles.divider} />}
    </div>
  );
}) as <Item>(props: AttributeEditorRowProps<Item>) => ReactNode;
