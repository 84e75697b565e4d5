/*
 * Puts the public props in order before the inner component does the work. It fills in defaults,
 * registers the component with its settings, warns about two settings that exclude each other, and
 * adds analytics attributes.
 */
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';
import { getExternalProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalPropertyFilter, SEARCH_FIELD_SELECTOR } from './internal-property-filter';
import type { PropertyFilterProps } from './property-filter-props';

/** Filters a collection by conditions such as "Speed > 1500", which the user types or picks. */
export function PropertyFilter({
  asyncProperties,
  disableFreeTextFiltering = false,
  enableTokenGroups = false,
  expandToViewport,
  hideOperations = false,
  tokenLimit,
  virtualScroll,
  ...props
}: PropertyFilterProps) {
  // Gathered in one object so that the registration and the inner component get the same values,
  // defaults included.
  const settings = {
    asyncProperties,
    disableFreeTextFiltering,
    enableTokenGroups,
    expandToViewport,
    hideOperations,
    tokenLimit,
    virtualScroll,
  };
  const registration = useComponentRegistration('PropertyFilter', { props: settings });
  if (hideOperations && enableTokenGroups) {
    // The warning does not stop the render; token groups win, and `hideOperations` is passed on as
    // false below.
    devWarnOnce('PropertyFilter', 'Operations cannot be hidden when token groups are enabled.');
  }
  // The order of the spreads matters: `hideOperations` must follow `settings`, which still holds
  // the value as it was given.
  return (
    <InternalPropertyFilter
      {...getExternalProps(props)}
      {...settings}
      {...registration}
      hideOperations={hideOperations && !enableTokenGroups}
      {...analyticsMetadataAttributes({
        component: {
          name: 'kelvraui.PropertyFilter',
          label: SEARCH_FIELD_SELECTOR,
          properties: {
            disabled: `${Boolean(props.disabled)}`,
            queryTokensCount: `${props.query.tokens.length}`,
          },
        },
      })}
    />
  );
}
setDisplayName(PropertyFilter, 'PropertyFilter');
