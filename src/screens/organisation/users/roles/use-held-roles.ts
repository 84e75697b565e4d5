/*
 * Requests one user's roles at a location and derives from the answer which are held there and
 * whether the lookup is still open.
 */
import { useState } from 'react';
import type { AccessRoleName } from '#src/model/enumerations';
import type { User } from '#src/model/wire-records';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { isCancel, isTemporaryFailure } from '#src/service/request-error';
import { type HeldRoles, heldRolesRequest, isRoleHeld, noHeldRoles, toHeldRoles } from './held-roles';

/** Looks up what a user holds at a location, and goes on through poor reception. A refusal counts as no role. */
export function useHeldRoles(user: User | undefined, locationId: string) {
  const UserName = user?.Name;
  const { doRequest } = useRequest(heldRolesRequest);
  // Keeps the name it was given for: after a switch from one user to another, the old answer no
  // longer matches and counts as unknown until the new one arrives.
  const [answer, setAnswer] = useState<HeldRoles & { UserName?: string }>(noHeldRoles);
  useAutoRefresh(
    async () => {
      if (!UserName) return;
      try {
        const { AccessAssociationList } = await doRequest({ UserName, locationId });
        setAnswer({ UserName, ...toHeldRoles(AccessAssociationList, locationId) });
      } catch (error) {
        // A cancelled or temporarily failed request leaves the answer alone, so a first lookup
        // stays open; the error goes on to useAutoRefresh either way.
        if (!isCancel(error) && !isTemporaryFailure(error)) setAnswer({ UserName, ...noHeldRoles });
        throw error;
      }
    },
    { autoRefresh: false, ignoreSuspension: true, restartOn: [UserName, locationId] },
  );
  const isKnown = answer.UserName === UserName;
  const { here, record } = isKnown ? answer : noHeldRoles;
  return {
    here,
    record,
    isHeld: (role: AccessRoleName) => isRoleHeld(here, role, locationId, user),
    isLookingUp: Boolean(UserName) && !isKnown,
  };
}
