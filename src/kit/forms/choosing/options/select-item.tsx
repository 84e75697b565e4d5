/*
 * Draws one row by putting an option's content, with a checkbox before it or a check mark after
 * it, into the frame of SelectableItem. The frame gets all props but the filter text and the
 * indeterminate state, which serve only the content and the ARIA state here. A row with a checkbox
 * reports checked or mixed, a row without one reports selected.
 */
import { memo, useRef } from 'react';
import { useDescribedByText } from '#src/kit/core/live-region/use-described-by-text';
import { Tooltip } from '#src/kit/core/overlay/tooltip';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { CheckboxIcon } from '../../switches/checkbox/checkbox-icon';
import { DropdownOption } from './dropdown-option';
import styles from './select-item.module.css';
import { type OptionRowProps, SelectableItem } from './selectable-item';

interface SelectItemProps extends OptionRowProps {
  selected: boolean;
  /**
   * Not used in this component: it passes through to the frame, which turns it into a class.
   */
  isNextSelected: boolean;
  filteringValue: string;
  /** The row of a multiselect: it has a checkbox, and a header is ticked like any option. */
  useInteractiveGroups: boolean;
  /** Some options of its group are selected, but not all. */
  indeterminate: boolean;
}

/** A row of a select or a multiselect. */
export const SelectItem = memo(function SelectItem({
  filteringValue,
  indeterminate,
  ...props
}: SelectItemProps) {
  const { option: entry, selected, highlighted, useInteractiveGroups: hasCheckbox } = props;
  // Disabled is read from the entry, not the option, since an option in a disabled group is
  // disabled without saying so itself.
  const { option, disabled } = entry;
  // A reason on an enabled option is ignored: no description, no tooltip.
  const disabledReason = disabled ? option.disabledReason : undefined;
  const { targetProps, descriptionEl } = useDescribedByText(disabledReason);
  const body = useRef<HTMLSpanElement>(null);
  return (
    <SelectableItem
      {...props}
      {...(hasCheckbox ? { ariaChecked: indeterminate ? 'mixed' : selected } : { ariaSelected: selected })}
      ariaDescribedby={targetProps['aria-describedby']}
    >
      <span ref={body} className={styles.body}>
        {hasCheckbox && (
          <span className={styles.mark}>
            <CheckboxIcon checked={selected} indeterminate={indeterminate} disabled={disabled} />
          </span>
        )}
        <DropdownOption
          option={{ ...option, disabled }}
          highlightText={filteringValue}
          isGroupOption={entry.type === 'parent'}
        />
        {!hasCheckbox && selected && (
          <span className={styles.mark}>
            <InternalIcon name="check" variant={disabled ? 'disabled' : 'link'} />
          </span>
        )}
      </span>
      {descriptionEl}
      {disabledReason && highlighted && <Tooltip trackRef={body} value={disabledReason} position="right" />}
    </SelectableItem>
  );
});
