/*
 * Offers one choice in two forms: a toolbar of segments and a select are both rendered, and as
 * nothing here measures the page, the styles settle which one shows. Both read the same
 * `selectedId` and report through the same function, so they agree at any width. The public
 * component only adds its registration to the props of the internal one. The owner holds the
 * selection and has to pass back the id it is told.
 */
import { clsx } from 'clsx';
import { useMemo } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalSelect } from '../choosing/select/select';
import { InternalFormField } from '../field/form-field';
import { type SegmentOption, SegmentToolbar } from './segment-toolbar';
import styles from './segmented-control.module.css';

export interface SegmentedControlProps extends RootProps {
  selectedId?: string | null;
  options?: readonly SegmentOption[];
  label?: string;
  ariaLabelledby?: string;
  onChange?: ComponentEventHandler<{ selectedId: string }>;
}

/** One of a few options, shown side by side. A narrow page shows a select in their place. */
export function SegmentedControl(props: SegmentedControlProps) {
  const registration = useComponentRegistration('SegmentedControl');
  return <InternalSegmentedControl {...props} {...registration} />;
}
setDisplayName(SegmentedControl, 'SegmentedControl');

export function InternalSegmentedControl({
  selectedId,
  options,
  label,
  ariaLabelledby,
  onChange,
  __internalRootRef,
  ...props
}: SegmentedControlProps & InternalRootProps) {
  // The select needs a label and a value on each option. `||` lets an empty text fall through to
  // `iconAlt`, as a missing one does. An owner that builds its array anew on each render gets a
  // new list each time.
  const selectOptions = useMemo(
    () =>
      (options ?? []).map((option) => ({
        ...option,
        label: option.text || option.iconAlt,
        value: option.id,
      })),
    [options],
  );
  const choose = (id: string) => emitEvent(onChange, { selectedId: id });
  // An id that matches no option leaves the select without a selected one.
  const select = (
    <InternalSelect
      options={selectOptions}
      selectedOption={selectOptions.find(({ value }) => value === selectedId)}
      triggerVariant="option"
      ariaLabelledby={ariaLabelledby}
      onChange={({ detail }) => choose(detail.selectedOption.value)}
    />
  );

  // The field around the select shows and ties on the label. With `ariaLabelledby` the name comes
  // from another element, and the field would add a second.
  return (
    <div {...pickRootProps(props)} ref={__internalRootRef} className={clsx(props.className, styles.root)}>
      <SegmentToolbar
        options={options ?? []}
        selectedId={selectedId}
        label={label}
        ariaLabelledby={ariaLabelledby}
        onChoose={choose}
      />
      <div className={styles.select}>
        {label && !ariaLabelledby ? (
          <InternalFormField label={label} stretch>
            {select}
          </InternalFormField>
        ) : (
          select
        )}
      </div>
    </div>
  );
}
