/*
 * Hands the help text to the shared panel sections, which also get the header, the footer and the
 * loading state, and gives that text the kit's text styles and a link variant that stands out.
 */
import type { ReactNode } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { LinkDefaultVariantContext, linksStandOut } from '#src/kit/core/contexts/link-variant';
import type { InternalRootProps, RootProps } from '#src/kit/core/registration/root-props';
import textStyles from '../../text/text-content/text-content.module.css';
import { PanelSections } from '../drawer/panel-sections';

export interface HelpPanelProps extends RootProps {
  header?: ReactNode;
  /** Plain markup gets the looks of the kit. */
  children?: ReactNode;
  footer?: ReactNode;
  /** Shows only that the help is on its way. */
  loading?: boolean;
  loadingText?: string;
}

/**
 * Header and footer travel in the remaining props and so lie outside the link context, which
 * surrounds only the children.
 */
export function InternalHelpPanel({ children, loadingText, ...props }: HelpPanelProps & InternalRootProps) {
  const i18n = useKitI18n('help-panel');
  return (
    <PanelSections {...props} loadingText={i18n('loadingText', loadingText)}>
      <LinkDefaultVariantContext value={linksStandOut}>
        <div className={textStyles['text-content']}>{children}</div>
      </LinkDefaultVariantContext>
    </PanelSections>
  );
}
