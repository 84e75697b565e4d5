/*
 * Puts idle values in place of six contexts, so that buttons, headings, form controls and links
 * among the children read these and not what surrounds the place of declaration. React hands
 * context down the component tree, even through a portal, so showing the content elsewhere on the
 * page wouldn't cut it off.
 */
import type { ReactNode } from 'react';
import { idleRovingFocus, RovingFocusContext } from '../focus/roving-focus';
import { ButtonTriggerContext } from './button-trigger';
import { FormFieldContext } from './form-field';
import { HeadingIdContext, InfoLinkLabelContext } from './heading';
import { LinkDefaultVariantContext } from './link-variant';

/**
 * Made once, outside the component, so that a new render passes the same objects and doesn't
 * redraw the readers.
 */
const idleButtonTrigger = { onClick() {} };
const idleHeading = { assignId() {} };
/**
 * With nothing set here, `useFormFieldContext` is left with the control's own inputs.
 */
const noField = {};
const defaultLinkVariant = { defaultVariant: 'secondary' } as const;

/** Keeps a dialog's content from taking anything from the place in which the dialog was declared. */
export function ContextResetBoundary({ children }: { children: ReactNode }) {
  return (
    <ButtonTriggerContext value={idleButtonTrigger}>
      <HeadingIdContext value={idleHeading}>
        <FormFieldContext value={noField}>
          <InfoLinkLabelContext value="">
            <LinkDefaultVariantContext value={defaultLinkVariant}>
              <RovingFocusContext value={idleRovingFocus}>{children}</RovingFocusContext>
            </LinkDefaultVariantContext>
          </InfoLinkLabelContext>
        </FormFieldContext>
      </HeadingIdContext>
    </ButtonTriggerContext>
  );
}
