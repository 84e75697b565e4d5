/*
 * Keeps the policies of each location in a list of its own, filled page by page and then changed
 * one policy at a time. Policies are matched by `Id`, which contains the role, so a change of role
 * also changes the id.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AccessRoleName } from '#src/model/enumerations';
import { allLocationsKey, toPolicyId } from '#src/model/identifiers';
import type { PolicyRecord } from '#src/model/records';
import { appendPage } from './append-page';

/** Which users hold which roles, by `LocationId`; a policy without a user is never kept. */
const initialState: Record<string, PolicyRecord[]> = {};

interface PolicyPage {
  policies: PolicyRecord[];
  locationId?: string;
}

export const policiesSlice = createSlice({
  name: 'policies',
  initialState,
  reducers: {
    setPolicies(policies, { payload }: PayloadAction<PolicyPage>) {
      // A list that was asked for without a location gets a key of its own, `allLocationsKey`.
      policies[payload.locationId || allLocationsKey] = payload.policies.filter(hasUser);
    },
    /** Takes a further page of the location's list. */
    addPolicies(policies, { payload }: PayloadAction<PolicyPage>) {
      const key = payload.locationId || allLocationsKey;
      // The filter runs before the page is joined on, so no policy without a user gets in this way
      // either.
      policies[key] = appendPage(policies[key], payload.policies.filter(hasUser), ({ Id }) => Id);
    },
    addPolicy(policies, { payload: { policy } }: PayloadAction<{ policy: PolicyRecord }>) {
      if (!hasUser(policy)) return;
      const others = policies[policy.LocationId]?.filter(({ Id }) => Id !== policy.Id);
      // A policy with the same id is taken out first, so adding it twice leaves one, in front.
      policies[policy.LocationId] = [policy, ...(others ?? [])];
    },
    deletePolicy(policies, { payload: { policy } }: PayloadAction<{ policy: PolicyRecord }>) {
      const list = policies[policy.LocationId] ?? [];
      policies[policy.LocationId] = list.filter(({ Id }) => Id !== policy.Id);
    },
    updatePolicy(
      policies,
      { payload }: PayloadAction<{ policy: PolicyRecord; QuesselRoleName: AccessRoleName }>,
    ) {
      const { policy, QuesselRoleName } = payload;
      const list = policies[policy.LocationId] ?? [];
      const index = list.findIndex(({ Id }) => Id === policy.Id);
      if (index < 0) return;
      // Computed only after the search, which needs the old id: `hall/viewer/ann` is found, then
      // becomes `hall/reliability-manager/ann`.
      const Id = toPolicyId(QuesselRoleName, policy.User?.Name ?? '', policy.LocationId);
      list[index] = { ...policy, QuesselRoleName, Id };
    },
  },
});

export const { addPolicies, addPolicy, deletePolicy, setPolicies, updatePolicy } = policiesSlice.actions;

function hasUser({ User }: PolicyRecord): boolean {
  return Boolean(User);
}
