/*
 * Wraps the internal side navigation for use by programs: it fills in an empty item list,
 * registers the component and adds the attributes that analytics reads. Rendering and events are
 * left to the wrapped component, which gets the caller's props unchanged.
 */
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { createWidgetLoaderPart } from '#src/kit/core/widget-loader/create-widget-loader-part';
import { createWidgetizedComponent } from '#src/kit/core/widget-loader/create-widgetized-component';
import { InternalSideNavigation, type SideNavigationProps } from './internal-side-navigation';
import styles from './side-navigation.module.css';

/**
 * The internal component is both the widgetized one and the loader part's fallback, so the two
 * must go on taking the same props.
 */
const PublishedSideNavigation = createWidgetizedComponent(InternalSideNavigation)(
  createWidgetLoaderPart({ partName: 'SideNavigation', Fallback: InternalSideNavigation }),
);

/** The tree of links beside a program's pages. */
export function SideNavigation({ items = [], ...props }: SideNavigationProps) {
  // Spread after the caller's props below, so on a clash of names the registration wins.
  const registration = useComponentRegistration('SideNavigation');
  return (
    <PublishedSideNavigation
      items={items}
      {...props}
      {...registration}
      {...analyticsMetadataAttributes({
        component: {
          name: 'kelvraui.SideNavigation',
          label: `.${styles['header-link-text']}`,
          properties: { activeHref: props.activeHref ?? '' },
        },
      })}
    />
  );
}
setDisplayName(SideNavigation, 'SideNavigation');
