import { clsx } from 'clsx';
import type { InputHTMLAttributes, ReactNode } from 'react';
import { useContext } from 'react';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { isOwnEvent } from '#src/kit/core/dom/nodes';
import { idSelector } from '#src/kit/core/funnel/funnel-selectors';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import {
  analyticsLabelAttribute,
  analyticsMetadataAttributes,
} from '#src/kit/core/registration/analytics-metadata';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import type { InternalRootProps } from '#src/kit/core/registration/root-props';
import sheet from './abstract-switch.module.css';

interface AbstractSwitchProps extends InternalRootProps {
  /** Draws the native input, which lies unseen over the styled control. */
  nativeControl(attributes: InputHTMLAttributes<HTMLInputElement>): ReactNode;
  styledControl: ReactNode;
  controlClassName?: string;
  /** Shows the focus ring in any case. */
  showOutline?: boolean;
  controlId?: string;
  label?: ReactNode;
  description?: ReactNode;
  descriptionBottomPadding?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  ariaControls?: string;
  /** Called for a click anywhere on the row, and for a key that activates the native input. */
  onClick(): void;
}

/** The row of a checkbox, a toggle or a radio button: the control, its label and its description. */
export function AbstractSwitch({
  nativeControl,
  styledControl,
  controlClassName,
  showOutline = false,
  controlId,
  label,
  description,
  descriptionBottomPadding = false,
  disabled = false,
  readOnly = false,
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
  ariaControls,
  onClick,
  __internalRootRef,
  className,
  ...rootProps
}: AbstractSwitchProps) {
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  const ownId = usePrefixedId();
  const id = controlId || ownId;
  const labelId = label ? `${id}-label` : undefined;
  const descriptionId = description ? `${id}-description` : undefined;
  const labelSelector = idSelector(labelId ?? id) ?? '';
  const isInactive = disabled || readOnly;

  return (
    <div
      {...(!reduced && analyticsLabelAttribute(labelSelector))}
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.root)}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: keys go to the native input, whose clicks arrive here too. */}
      <div
        className={clsx(styles.wrapper, isInactive && styles.inactive)}
        aria-disabled={disabled || undefined}
        onClick={(event) => !isInactive && isOwnEvent(event) && onClick()}
        {...(!isInactive &&
          !reduced &&
          analyticsMetadataAttributes({ action: 'select', detail: { label: labelSelector } }))}
      >
        <div className={clsx(styles.control, controlClassName)}>
          {styledControl}
          {nativeControl({
            id,
            disabled,
            className: styles['native-input'],
            // A read-only control can still take the focus, so that its state can be read.
            'aria-disabled': (readOnly && !disabled) || undefined,
            'aria-describedby': joinStrings(ariaDescribedby, descriptionId),
            'aria-labelledby': joinStrings(ariaLabel ? undefined : labelId, ariaLabelledby),
            'aria-label': ariaLabel,
            'aria-controls': ariaControls,
            onChange: ignoreNativeChange,
          })}
          <div className={clsx(styles.outline, showOutline && styles['show-outline'])} />
        </div>
        {(label || description) && (
          <div className={clsx(styles.content, disabled && styles['content-disabled'])}>
            {label && <div id={labelId}>{label}</div>}
            {description && (
              <div
                id={descriptionId}
                className={clsx(
                  styles.description,
                  descriptionBottomPadding && styles['description-bottom-padding'],
                )}
              >
                {description}
              </div>
            )}
          </div>
        )}
      </div>
    </div>
  );
}

/** The click has said it all. */
function ignoreNativeChange() {}
