/*
 * Checks how roles are ranked and how one policy changes its form between record, request and
 * view. The tests share no state and look only at returned values.
 */
import { expect, test } from 'vitest';
import type { AccessRoleName } from './enumerations';
import { toPolicyRecord } from './record-converters';
import type { UserRecord } from './records';
import {
  compareRoleNames,
  quesselPolicyToAccessAssociation,
  toQuesselPolicyWithPath,
  userPolicyAtLocation,
} from './roles-and-policies';

// Known roles give the difference of their ranks: viewer 3 minus reliability-manager 1 is 2, and
// -2 the other way round. An unknown role has no rank, so the subtraction gives NaN and the result
// is -1 in both orders.
test.each([
  ['viewer', 'reliability-manager', 2],
  ['reliability-manager', 'viewer', -2],
  ['viewer', 'a-role-of-tomorrow', -1],
  ['a-role-of-tomorrow', 'viewer', -1],
])('%s against %s gives %i', (first, second, result) => {
  expect(compareRoleNames(first as AccessRoleName, second as AccessRoleName)).toBe(result);
});

test('a listed policy is asked about by the path and the user it was listed with', () => {
  const policy = { User: { Name: 'jane' }, QuesselRoleName: 'viewer', SitePath: '/r/s' } as const;
  const request = toQuesselPolicyWithPath(toPolicyRecord(policy));
  expect(request).toEqual({ ...policy, Path: '/r/s/viewer/jane' });
  expect(quesselPolicyToAccessAssociation(request)).toEqual({
    SitePath: '/r/s',
    UserName: 'jane',
    AccessRoleName: 'viewer',
  });
});

test('a user has an association only where they hold a role', () => {
  const user: UserRecord = {
    Id: 'u1',
    Name: 'jane',
    DisplayName: 'Jane',
    QuesselRoleNames: ['viewer'],
    PoliciesByLocationId: { '/r//s': { QuesselRoleName: 'viewer', PolicyId: '/r//s/viewer/jane' } },
  };
  // The lookup takes the location id as written, `/r//s`, while the view carries the site path
  // `/r/s`.
  expect(userPolicyAtLocation('/r//s', user)).toMatchObject({
    AccessRoleName: 'viewer',
    SitePath: '/r/s',
    User: { Id: 'u1', Name: 'jane' },
    UserName: 'jane',
    UserDisplayName: 'Jane',
  });
  expect(userPolicyAtLocation('//r', user)).toBeUndefined();
  expect(userPolicyAtLocation('//r', undefined)).toBeUndefined();
});
