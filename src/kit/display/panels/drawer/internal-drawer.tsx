/*
 * Adds the loading text to a drawer's props and leaves the rendering to PanelSections.
 */
import type { ReactNode } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { InternalRootProps, RootProps } from '#src/kit/core/registration/root-props';
import { PanelSections } from './panel-sections';

export interface DrawerProps extends RootProps {
  header?: ReactNode;
  children?: ReactNode;
  /** Shows only that the content is on its way. */
  loading?: boolean;
  i18nStrings?: { loadingText?: string };
}

export function InternalDrawer({ i18nStrings, ...props }: DrawerProps & InternalRootProps) {
  const i18n = useKitI18n('drawer');
  // The caller's own text goes through i18n as well, and loadingText comes after the spread so
  // that the resolved text wins.
  return <PanelSections {...props} loadingText={i18n('i18nStrings.loadingText', i18nStrings?.loadingText)} />;
}
