import { createContext, useContext } from 'react';

/** What a form field tells the control inside it, and what a control may be told directly. */
export interface FormFieldControl {
  invalid?: boolean;
  warning?: boolean;
  controlId?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

export const FormFieldContext = createContext<FormFieldControl>({});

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
