/*
 * Checks which role a user inherits from the locations above a given one, and whether a list of
 * policies gives one user one role at one location. Both work on plain records, so no store is
 * needed.
 */
import { expect, it } from 'vitest';
import type { AccessRoleName } from '#src/model/enumerations';
import type { LocationRecord } from '#src/model/records';
import { hasRoleAtLocation, inheritedRole } from './role-rules';

const location = (Id: string, ParentId: string): LocationRecord => ({
  Id,
  ParentId,
  HierarchyLevel: 4,
  DisplayName: Id,
});
/**
 * The line lies under the hall and the hall under the root. The parent of the shed has no record
 * here.
 */
const locationsById = {
  root: location('root', ''),
  hall: location('hall', 'root'),
  line: location('line', 'hall'),
  shed: location('shed', 'unknown'),
};

// The stronger role wins wherever it stands: the root's reliability-manager beats the hall's
// maintenance-technician, but not the hall's auditor. A role at the location itself isn't
// inherited, nor is one at a parent without a record.
it.each<[string, Record<string, string>, string | undefined]>([
  ['line', { hall: 'maintenance-technician', root: 'reliability-manager' }, 'reliability-manager'],
  ['line', { hall: 'reliability-manager', root: 'viewer' }, 'reliability-manager'],
  ['line', { hall: 'auditor', root: 'reliability-manager' }, 'auditor'],
  ['line', { line: 'reliability-manager' }, undefined],
  ['root', { root: 'reliability-manager' }, undefined],
  ['shed', { unknown: 'reliability-manager', root: 'viewer' }, undefined],
])('at %s a user with %j inherits %s', (Id, roles, expected) => {
  const PoliciesByLocationId = Object.fromEntries(
    Object.entries(roles).map(([id, role]) => [
      id,
      { QuesselRoleName: role as AccessRoleName, PolicyId: '' },
    ]),
  );
  const user = { Id: 'u1', QuesselRoleNames: [], PoliciesByLocationId };
  expect(inheritedRole(user, { Id }, locationsById)).toBe(expected);
});

it('finds the role of one user at one location', () => {
  const jane = { Name: 'jane' };
  const policies = [{ Id: '', User: jane, QuesselRoleName: 'viewer', LocationId: 'hall' } as const];
  expect(hasRoleAtLocation(policies, 'viewer', 'hall', jane)).toBe(true);
  // From here on one thing at a time differs from the match above: the location, the name, and at
  // last the user is missing, which must count as no match and not fail.
  expect(hasRoleAtLocation(policies, 'viewer', 'line', jane)).toBe(false);
  expect(hasRoleAtLocation(policies, 'viewer', 'hall', { Name: 'bob' })).toBe(false);
  expect(hasRoleAtLocation(policies, 'viewer', 'hall', undefined)).toBe(false);
});
