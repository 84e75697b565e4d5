/*
 * Checks which roles a user is listed with and which one is shown at each location, after users
 * were added, changed or removed. The table runs its actions from an empty state and compares the
 * held roles, the shown role by location, and the policy ids.
 */
import { describe, expect, it } from 'vitest';
import type { AccessRoleName } from '#src/model/enumerations';
import type { AccessAssociationRecord } from '#src/model/records';
import { addUsers, removeUserFromLocation, updateUserRole, usersSlice } from './users';

/**
 * One user serves all rows, so their associations differ only in role and location.
 */
const User = { Id: 'u1', Name: 'jane', DisplayName: 'Jane', Email: 'jane@example.com' };

function holds(AccessRoleId: string, LocationId = 'hall'): AccessAssociationRecord {
  // The service may know more roles than the program does.
  return { AccessRoleId: AccessRoleId as AccessRoleName, LocationId, Id: '', User };
}

const add = (...accessAssociations: AccessAssociationRecord[]) => addUsers({ accessAssociations });

describe('the roles of a user', () => {
  // The held roles keep their order of arrival, so `viewer reliability-manager` and
  // `reliability-manager viewer` are different results, though the same role is shown for both.
  it.each([
    [
      'the more privileged one that comes later',
      [add(holds('viewer'), holds('reliability-manager'))],
      'viewer reliability-manager',
      { hall: 'reliability-manager' },
    ],
    [
      'the more privileged one that was there',
      [add(holds('reliability-manager'), holds('viewer'))],
      'reliability-manager viewer',
      { hall: 'reliability-manager' },
    ],
    [
      'the first when the other is unknown',
      [add(holds('viewer'), holds('auditor'))],
      'viewer auditor',
      { hall: 'viewer' },
    ],
    ['no role twice', [add(holds('viewer')), add(holds('viewer'))], 'viewer', { hall: 'viewer' }],
    [
      'a role that is left at another location',
      [
        add(holds('viewer'), holds('viewer', 'yard')),
        removeUserFromLocation({ accessAssociation: holds('viewer') }),
      ],
      'viewer',
      { yard: 'viewer' },
    ],
    [
      'the new role instead of the old one',
      [
        add(holds('viewer')),
        updateUserRole({ accessAssociation: holds('viewer'), newRole: 'reliability-manager' }),
      ],
      'reliability-manager',
      { hall: 'reliability-manager' },
    ],
  ])('show %s', (_, actions, held, shown) => {
    // The series begins without users, so whatever `u1` holds comes from the row's actions.
    const { u1 } = actions.reduce<ReturnType<typeof usersSlice.reducer>>(usersSlice.reducer, {});
    expect(u1?.QuesselRoleNames.join(' ')).toBe(held);
    const policies = Object.entries(u1?.PoliciesByLocationId ?? {});
    expect(Object.fromEntries(policies.map(([id, entry]) => [id, entry?.QuesselRoleName]))).toEqual(shown);
    // The id must follow the shown role: after the change to `reliability-manager` it is
    // `hall/reliability-manager/jane`.
    for (const [id, entry] of policies) expect(entry?.PolicyId).toBe(`${id}/${entry?.QuesselRoleName}/jane`);
  });

  it('go with the last location, and the user with them', () => {
    // The viewer role at `hall` is all that the user holds, so its removal must leave no empty
    // user behind.
    const users = usersSlice.reducer({}, add(holds('viewer')));
    expect(usersSlice.reducer(users, removeUserFromLocation({ accessAssociation: holds('viewer') }))).toEqual(
      {},
    );
  });

  it('need a user', () => {
    expect(usersSlice.reducer({}, add({ ...holds('viewer'), User: undefined }))).toEqual({});
  });
});
