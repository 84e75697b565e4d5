/*
 * Wraps the internal help panel as a widgetized component and publishes it under the name
 * HelpPanel, with the same internal component as the loader's fallback.
 */
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { createWidgetLoaderPart } from '#src/kit/core/widget-loader/create-widget-loader-part';
import { createWidgetizedComponent } from '#src/kit/core/widget-loader/create-widgetized-component';
import { type HelpPanelProps, InternalHelpPanel } from './internal-help-panel';

export type { HelpPanelProps };

const PublishedHelpPanel = createWidgetizedComponent(InternalHelpPanel)(
  createWidgetLoaderPart({ partName: 'HelpPanel', Fallback: InternalHelpPanel }),
);

/** A text that explains the page, for the side panel of an application layout. */
export function HelpPanel(props: HelpPanelProps) {
  // The registration is spread last, so that a caller's property of the same name can't replace
  // what it supplies.
  return <PublishedHelpPanel {...props} {...useComponentRegistration('HelpPanel')} />;
}
setDisplayName(HelpPanel, 'HelpPanel');
