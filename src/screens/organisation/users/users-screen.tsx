import { useCurrentLocation } from '#src/access/use-locations';
import { usePageAvailability } from '#src/access/use-page-availability';
import { usePageGate } from '#src/access/use-page-gate';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { useIsMobile } from '#src/store/use-is-mobile';
import { UsersAndPermissionsPage } from './desktop/users-and-permissions-page';
import { UsersPage } from './mobile/users-page';

/** A desk lists users, with all their roles (the store's `users`); a phone lists roles, one to a row (`policies`). */
export function UsersScreen() {
  useAllowInAppUpdate();
  const location = useCurrentLocation();
  const Page = useIsMobile() ? UsersPage : UsersAndPermissionsPage;
  const isOffered = usePageAvailability().userList;
  usePageGate('userList', isOffered);
  // Nothing of one location's list, its selection or its search is carried over to another's.
  return isOffered && location && <Page key={location.Id} location={location} />;
}
