/*
 * Publishes the drawer through the widget wrapper, with InternalDrawer both as the wrapped
 * component and as the loader part's fallback.
 */
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { createWidgetLoaderPart } from '#src/kit/core/widget-loader/create-widget-loader-part';
import { createWidgetizedComponent } from '#src/kit/core/widget-loader/create-widgetized-component';
import { type DrawerProps, InternalDrawer } from './internal-drawer';

export type { DrawerProps };

/**
 * Created once for the module: a new component type on each render would make React remount the
 * drawer and lose its state.
 */
const PublishedDrawer = createWidgetizedComponent(InternalDrawer)(
  createWidgetLoaderPart({ partName: 'Drawer', Fallback: InternalDrawer }),
);

/** What stands in a side panel of an application layout. */
export function Drawer(props: DrawerProps) {
  return <PublishedDrawer {...props} {...useComponentRegistration('Drawer')} />;
}
setDisplayName(Drawer, 'Drawer');
