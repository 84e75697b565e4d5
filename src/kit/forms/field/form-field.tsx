/*
 * Draws a form field and connects its texts with the control inside. FormField is the outer layer,
 * which registers the component, prepares its analytics and passes the allowed props to
 * InternalFormField. That one derives the ids of all texts from a single base id and gives them to
 * the controls through FormFieldContext, together with the invalid and warning state. Fields can
 * be nested, as each adds its own texts to those of the field around it. Errors are also passed on
 * to be counted and reported in a funnel.
 */
import { clsx } from 'clsx';
import { type ReactNode, useContext, useRef } from 'react';
import { FormFieldContext } from '#src/kit/core/contexts/form-field';
import { InfoLinkLabelContext } from '#src/kit/core/contexts/heading';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { idSelector } from '#src/kit/core/funnel/funnel-selectors';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import {
  analyticsMetadataAttributes,
  mergeAnalyticsMetadata,
} from '#src/kit/core/registration/analytics-metadata';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { type GridColumnDefinition, InternalGrid } from '#src/kit/layout/grid/grid';
import sheet from './form-field.module.css';
import { FormFieldHints } from './form-field-hints';
import { type FieldAnalytics, useFieldErrorReport } from './use-field-error-report';

interface FormFieldBodyProps extends RootProps {
  label?: ReactNode;
  /** Stands beside the label, usually as a link to help. */
  info?: ReactNode;
  description?: ReactNode;
  /** The control, which takes its name, its description and its state from the field. */
  children?: ReactNode;
  /**
   * Shares the name, the description and the state of the field with the main control, but doesn't
   * get the id.
   */
  secondaryControl?: ReactNode;
  constraintText?: ReactNode;
  errorText?: ReactNode;
  /** Shown only while there is no error. */
  warningText?: ReactNode;
  /** The id of the control. Those of the texts begin with it. */
  controlId?: string;
  /** Gives the control the whole row. */
  stretch?: boolean;
  i18nStrings?: { errorIconAriaLabel?: string; warningIconAriaLabel?: string };
}

export interface FormFieldProps extends FormFieldBodyProps {
  analyticsMetadata?: FieldAnalytics;
}

/**
 * The stretch prop is taken out of the others so that its default reaches both the registration
 * and the inner field.
 */
export function FormField({ stretch = false, ...props }: FormFieldProps) {
  const analytics = mergeAnalyticsMetadata(props);
  // This metadata says only whether there is an identifier, not what it is.
  const metadata = { hasInstanceIdentifier: Boolean(analytics.instanceIdentifier) };
  const registration = useComponentRegistration('FormField', { props: { stretch }, metadata }, analytics);
  const styles = useKitStyles(sheet);
  // The registration is spread after the caller's props and wins where both set the same one. The
  // analytics label is a selector for the class of the label element below, so that element has to
  // keep the class.
  return (
    <InternalFormField
      stretch={stretch}
      {...getExternalProps(props)}
      {...registration}
      __analyticsMetadata={analytics}
      {...analyticsMetadataAttributes({
        component: { name: 'kelvraui.FormField', label: `.${styles.label}` },
      })}
    />
  );
}
setDisplayName(FormField, 'FormField');

interface InternalFormFieldProps extends FormFieldBodyProps, InternalRootProps {
  /** Leaves the label to screen readers. */
  __hideLabel?: boolean;
  __disableGutters?: boolean;
  __analyticsMetadata?: FieldAnalytics;
}

export function InternalFormField({
  label,
  info,
  description,
  children,
  secondaryControl,
  constraintText,
  errorText,
  warningText,
  controlId,
  stretch = false,
  i18nStrings,
  __hideLabel = false,
  __disableGutters = false,
  __analyticsMetadata,
  __internalRootRef,
  ...props
}: InternalFormFieldProps) {
  const styles = useKitStyles(sheet);
  // The class name is taken out to be joined with the root's own class, as one of the two would
  // otherwise replace the other.
  const { className, ...rootProps } = pickRootProps(props);
  const outer = useContext(FormFieldContext);

  const ownId = usePrefixedId('formField');
  // An empty controlId falls back to the generated id as well. The label's htmlFor and the
  // control's id both come from this value, which is what ties them together.
  const baseId = controlId || ownId;
  // A missing text gets no id, so the control never refers to an element that isn't there. With
  // the controlId "asset" an error gets "asset-error".
  const getTextId = (name: string, text: ReactNode) => (text ? `${baseId}-${name}` : undefined);
  // FormFieldHints hides the warning by the same rule. The two must agree, or the control would be
  // described by an id without an element.
  const shownWarning = !errorText && warningText;
  const labelId = getTextId('label', label);
  const descriptionId = getTextId('description', description);
  const constraintId = getTextId('constraint', constraintText);
  const errorId = getTextId('error', errorText);
  const warningId = getTextId('warning', shownWarning);

  // The outer field goes first: "Limit" around "Amount" names the control "Limit Amount". An error
  // of the outer field makes the inner controls invalid too. This value has no controlId, which is
  // added for the main control alone.
  const secondaryContext = {
    ariaLabelledby: joinStrings(outer.ariaLabelledby, labelId),
    ariaDescribedby: joinStrings(outer.ariaDescribedby, errorId, warningId, descriptionId, constraintId),
    invalid: Boolean(errorText || outer.invalid),
    warning: Boolean(shownWarning || (outer.warning && !outer.invalid)),
  };

  // The error report needs the root element, and so may the owner of __internalRootRef, so both
  // refs are merged on the same div.
  const root = useRef<HTMLDivElement>(null);
  // Only a field that the program shows reports, not one that is a part of another component.
  useFieldErrorReport(__internalRootRef && root, errorText, {
    fieldErrorSelector: errorId && `${idSelector(errorId)} .${styles.message}`,
    fieldLabelSelector: idSelector(labelId),
    fieldIdentifier: __analyticsMetadata?.instanceIdentifier,
    fieldErrorContext: __analyticsMetadata?.errorContext,
  });

  // A hidden label is still rendered, since aria-labelledby and htmlFor need the element. The info
  // is left out in that case.
  const LabelRow = __hideLabel ? ScreenReaderText : 'div';
  return (
    <div
      {...rootProps}
      ref={useMergeRefs(root, __internalRootRef)}
      className={clsx(className, styles.root)}
      data-analytics-field-label={idSelector(labelId)}
      data-analytics-field-error={idSelector(errorId)}
    >
      {(label || info) && (
        <LabelRow>
          {label && (
            <label id={labelId} htmlFor={baseId} className={styles.label}>
              {label}
            </label>
          )}
          {info && !__hideLabel && (
            <InfoLinkLabelContext value={labelId ?? ''}>
              <span className={styles.info}>{info}</span>
            </InfoLinkLabelContext>
          )}
        </LabelRow>
      )}
      {description && (
        <div id={descriptionId} className={styles.description}>
          {description}
        </div>
      )}
      <InternalGrid gridDefinition={getColumns(stretch)} disableGutters={__disableGutters}>
        <FormFieldContext value={{ controlId: baseId, ...secondaryContext }}>{children}</FormFieldContext>
        {secondaryControl && <FormFieldContext value={secondaryContext}>{secondaryControl}</FormFieldContext>}
      </InternalGrid>
      <FormFieldHints
        {...{ errorText, warningText, constraintText, i18nStrings, errorId, warningId, constraintId }}
      />
    </div>
  );
}

/** In a wide field a line of its full length would be hard to read, so the control leaves room beside it. */
function getColumns(stretch: boolean): GridColumnDefinition[] {
  // Each control takes all 12 columns, so a second one moves to a row of its own.
  if (stretch) return [{ colspan: 12 }, { colspan: 12 }];
  // The main control gets two thirds of the row in the visual refresh and three quarters
  // otherwise.
  const wide = isVisualRefresh() ? 8 : 9;
  // Narrow fields stack the two controls at 12 columns each. From the xs breakpoint on they share
  // a row, as 8 + 4 or 9 + 3. Without a second control its part stays empty.
  return [{ colspan: { default: 12, xs: wide } }, { colspan: { default: 12, xs: 12 - wide } }];
}
