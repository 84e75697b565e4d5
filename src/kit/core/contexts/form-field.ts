import { useContext } from 'react';
import { joinStrings } from '../dom/attribute-values';
import { createKitContext } from './kit-context';

/** What a form field tells the control inside it, and what a control may be told directly. */
export interface FormFieldControl {
  invalid?: boolean;
  warning?: boolean;
  controlId?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

export const FormFieldContext = createKitContext<FormFieldControl>({});

/** The control's own inputs and, where one is missing, those of the field around it. */
export function useFormFieldContext(own: FormFieldControl): FormFieldControl {
  const field = useContext(FormFieldContext);
  return {
    invalid: own.invalid ?? field.invalid,
    warning: own.warning ?? field.warning,
    controlId: own.controlId ?? field.controlId,
    ariaLabelledby: own.ariaLabelledby ?? field.ariaLabelledby,
    ariaDescribedby: own.ariaDescribedby ?? field.ariaDescribedby,
  };
}

/**
 * A labelled button hides the value that it shows from screen readers, so the value ends its name. Where the name
 * doesn't come by ids, as from a plain `label` element, ids would replace it: there the value is its description.
 */
export function mentionValue(
  valueId: string | undefined,
  { ariaLabelledby, ariaDescribedby }: FormFieldControl,
) {
  return ariaLabelledby
    ? { ariaLabelledby: joinStrings(ariaLabelledby, valueId), ariaDescribedby }
    : { ariaLabelledby, ariaDescribedby: joinStrings(valueId, ariaDescribedby) };
}
