import { useLayoutEffect, useMemo } from 'react';
import { toSitePath } from '#src/model/identifiers';
import { ancestorLocationIds } from '#src/model/location-tree';
import type { LocationRecord } from '#src/model/records';
import { useNextPage } from '#src/service/hooks/use-next-page';
import { listUserAssociationsRequest } from '#src/service/requests/users';
import { resetUsers } from '#src/store/slices/users';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { useAssociationList } from '../use-association-list';

/** Who has a role at a location or above it; at the root, who has one anywhere. */
export function useUserList({ Id, ParentId }: LocationRecord) {
  const dispatch = useAppDispatch();
  const stored = useAppSelector((state) => state.users);
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  useLayoutEffect(() => {
    dispatch(resetUsers());
  }, [dispatch]);

  const { isLoaded, ...list } = useAssociationList({
    api: listUserAssociationsRequest,
    body: ParentId ? { SitePath: toSitePath(Id), IncludeInherited: true } : { IncludeInherited: false },
  });
  // A later page may hold the stronger role of somebody whose row is shown already.
  useNextPage(list.listLoader, true);

  const users = useMemo(() => {
    if (!isLoaded) return [];
    // The late answer to a change made at another location reaches the store too.
    const line = ancestorLocationIds(Id, locationsById).add(Id);
    const holdsHere = (id: string) => !ParentId || line.has(id) || !locationsById[id];
    return Object.values(stored).filter((user) => Object.keys(user.PoliciesByLocationId).some(holdsHere));
  }, [isLoaded, stored, Id, ParentId, locationsById]);

  return { ...list, users };
}
