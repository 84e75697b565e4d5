/*
 * Wraps the inner bar: utilities that are left out become an empty list, and the registration is
 * spread last, so it wins over props of the same name.
 */
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalTopNavigation, type TopNavigationProps } from './internal-top-navigation';

/** The bar above all pages of a program. */
export function TopNavigation({ utilities = [], ...props }: TopNavigationProps) {
  const registration = useComponentRegistration('TopNavigation');
  return <InternalTopNavigation utilities={utilities} {...props} {...registration} />;
}
setDisplayName(TopNavigation, 'TopNavigation');
