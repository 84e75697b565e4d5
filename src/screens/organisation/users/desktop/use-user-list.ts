import { useLayoutEffect, useMemo, useRef } from 'react';
import { toSitePath } from '#src/model/identifiers';
import { ancestorLocationIds } from '#src/model/location-tree';
import { toAccessAssociationRecord } from '#src/model/record-converters';
import type { LocationRecord } from '#src/model/records';
import { listUserAssociationsRequest } from '#src/service/requests/users';
import { addUsers, resetUsers } from '#src/store/slices/users';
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

  const isInDoubt = useRef(false);
  const { isLoaded, reload, ...list } = useAssociationList({
    api: listUserAssociationsRequest,
    body: ParentId ? { SitePath: toSitePath(Id), IncludeInherited: true } : { IncludeInherited: false },
    onRequestFinished(_, data) {
      if (!data || !isInDoubt.current) return;
      isInDoubt.current = false;
      dispatch(resetUsers());
      dispatch(addUsers({ accessAssociations: data.AccessAssociationList.map(toAccessAssociationRecord) }));
    },
  });

  const users = useMemo(() => {
    if (!isLoaded) return [];
    // The late answer to a change made at another location reaches the store too.
    const line = ancestorLocationIds(Id, locationsById).add(Id);
    const holdsHere = (id: string) => !ParentId || line.has(id) || !locationsById[id];
    return Object.values(stored).filter((user) => Object.keys(user.PoliciesByLocationId).some(holdsHere));
  }, [isLoaded, stored, Id, ParentId, locationsById]);

  return {
    ...list,
    users,
    /** A poll only adds to the list. This puts the service's answer in its place. */
    reload() {
      isInDoubt.current = true;
      reload();
    },
  };
}
