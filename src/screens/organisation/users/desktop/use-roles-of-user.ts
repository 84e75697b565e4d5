import { useState } from 'react';
import { isWithinConsistencyWindow } from '#src/model/consistency-window';
import type { AccessRoleName } from '#src/model/enumerations';
import { toAccessAssociationRecord } from '#src/model/record-converters';
import type { UserRecord } from '#src/model/records';
import type { AccessAssociation } from '#src/model/wire-records';
import { countEndedChanges } from '#src/service/changes';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { listAssociationsRequest } from '#src/service/requests/users';
import { sleep } from '#src/shared/sleep';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { replaceUser } from '#src/store/slices/users';
import { useAppDispatch } from '#src/store/store';
import { rolesGivenAt } from '../roles/held-roles';

export type RolesOfUser = ReturnType<typeof useRolesOfUser>;

/** Of the roles that a user has at a location, one has given way to another. Either may be missing. */
interface RoleChange {
  locationId: string;
  from: AccessRoleName | undefined;
  to: AccessRoleName | undefined;
}

interface SavedChange extends RoleChange {
  userId: string;
  time: number;
  /** Tells whether anything has been changed since. */
  endedChanges: number;
  rolesBefore: (AccessRoleName | undefined)[];
}

/** The last one. It outlasts the editor: who opens that again would find the roles from before. */
let lastSaved: SavedChange | undefined;

const catchUpPause = 500;

/** Brings all that a user holds in the project into the store, where a list may have left a part of it or old roles. */
export function useRolesOfUser({ Id: userId, Name: UserName }: UserRecord) {
  const dispatch = useAppDispatch();
  const { status, doRequest, cancel } = useRequest(listAssociationsRequest);
  const [held, setHeld] = useState<AccessAssociation[]>();
  const [readings, setReadings] = useState(0);
  const isMounted = useIsMounted();
  const read = useEventCallback(async () => {
    const { AccessAssociationList } = await doRequest({ UserName });
    if (isBehind(userId, AccessAssociationList)) {
      await sleep(catchUpPause);
      if (isMounted.current) await read();
      return;
    }
    setHeld(AccessAssociationList);
    const accessAssociations = AccessAssociationList.map(toAccessAssociationRecord);
    dispatch(replaceUser({ userId, accessAssociations }));
  });
  useAutoRefresh(read, { autoRefresh: false, restartOn: [readings] });
  return {
    /** Undefined until the service has told all of them. */
    held,
    hasFailed: !held && status === 'ERROR',
    /** Reads until the service tells of what was just saved. */
    async readSaved(change: RoleChange) {
      const rolesBefore = [change.from, ...rolesAt(change.locationId, held ?? [])];
      lastSaved = { ...change, userId, time: Date.now(), endedChanges: countEndedChanges(), rolesBefore };
      await read();
    },
    /** Goes on through poor reception. */
    readAgain: () => setReadings((count) => count + 1),
    cancel,
  };
}

/** Whether a list of a user's roles is from before the last change. What is new in it is a colleague's, and counts. */
function isBehind(userId: string, held: AccessAssociation[]): boolean {
  if (lastSaved?.userId !== userId || lastSaved.endedChanges !== countEndedChanges()) return false;
  if (!isWithinConsistencyWindow(lastSaved.time)) return false;
  const { locationId, from, to, rolesBefore } = lastSaved;
  const roles = rolesAt(locationId, held);
  const isChanged = to ? roles.includes(to) : !roles.some((role) => role === from);
  return !isChanged && roles.every((role) => rolesBefore.includes(role));
}

function rolesAt(locationId: string, held: AccessAssociation[]): AccessRoleName[] {
  return rolesGivenAt(held, locationId).map(({ AccessRoleName }) => AccessRoleName);
}
