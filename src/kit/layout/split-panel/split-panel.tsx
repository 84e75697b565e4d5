/*
 * Puts the internal split panel before the program under a public name. It settles the defaults of
 * two props, registers the component with them, and renders a widgetized version of the internal
 * panel, which is also given as the loader's fallback.
 */
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { createWidgetLoaderPart } from '#src/kit/core/widget-loader/create-widget-loader-part';
import { createWidgetizedComponent } from '#src/kit/core/widget-loader/create-widgetized-component';
import { InternalSplitPanel, type SplitPanelProps } from './internal-split-panel';

export type { SplitPanelProps };

import { useSplitPanelTexts } from './split-panel-texts';

const PublishedSplitPanel = createWidgetizedComponent(InternalSplitPanel)(
  createWidgetLoaderPart({ partName: 'SplitPanel', Fallback: InternalSplitPanel }),
);

/** A second panel for details, below the content of an application layout or beside it. */
export function SplitPanel({
  hidePreferencesButton = false,
  closeBehavior = 'collapse',
  i18nStrings,
  ...props
}: SplitPanelProps) {
  const registration = useComponentRegistration('SplitPanel', {
    props: { closeBehavior, hidePreferencesButton },
  });
  // Later props win: registration overrides what the caller passed, and the three named props come
  // last, so neither spread can undo the defaults or replace the prepared texts.
  return (
    <PublishedSplitPanel
      {...props}
      {...registration}
      hidePreferencesButton={hidePreferencesButton}
      closeBehavior={closeBehavior}
      i18nStrings={useSplitPanelTexts(i18nStrings)}
    />
  );
}
setDisplayName(SplitPanel, 'SplitPanel');
