/*
 * Lists the people and the access roles, and manages who holds which role at which location. An
 * association is an entry in the plant's list of roles and has no id; its path, user and role
 * together identify it. That is what findRole compares, both to find the entry to change or delete
 * and to keep the same association from being stored twice.
 */
import type { AccessRoleName } from '#src/model/enumerations';
import { toLocationId } from '#src/model/identifiers';
import type { AccessAssociationRequest } from '#src/model/wire-records';
import { demand, known } from '../../common/service-error';
import { accessRoleNames } from '../access';
import type { Operations } from '../operation';
import { lineOf, type Plant } from '../plant/plant';

/**
 * The type demands a title for each role name, so a new role doesn't compile until it has one
 * here.
 */
const roleTitles: Record<AccessRoleName, string> = {
  'reliability-manager': 'Admin',
  'maintenance-technician': 'Technician',
  viewer: 'Viewer',
};

export const userOperations = {
  ListUsers: {
    takes: { UserNamePrefix: 'text?' },
    rights: { USER: 'READ' },
    answer({ UserNamePrefix = '' }, { plant }) {
      const people = [...plant.people.values()];
      // Only the prefix is put in lower case, so the match relies on names being kept that way.
      return { UserList: people.filter(({ Name }) => Name.startsWith(UserNamePrefix.toLowerCase())) };
    },
  },
  ListAccessRoles: {
    takes: {},
    rights: { ROLE: 'READ' },
    pages: { of: 'AccessRoleList', usual: 50, most: 100 },
    answer: () => ({
      AccessRoleList: accessRoleNames.map((Name) => ({ Name, DisplayName: roleTitles[Name] })),
    }),
  },
  ListUserAccessRoleAssociations: {
    takes: { UserName: 'text?', SitePath: 'path?', IncludeInherited: 'flag?' },
    rights: { QUESSEL_POLICY: 'READ' },
    pages: { of: 'AccessAssociationList', usual: 50, most: 100 },
    answer({ UserName, SitePath, IncludeInherited }, { plant }) {
      // The paths from the site up to the root. They matter only with IncludeInherited, when roles
      // held higher up are listed as well.
      const line = SitePath ? lineOf(plant, toLocationId(SitePath)).map(({ Path }) => Path) : [];
      const isAt = (path: string) =>
        !SitePath || path === SitePath || Boolean(IncludeInherited && line.includes(path));
      // The user's name is replaced by the person's whole record. A role held at '/plant' is
      // marked as inherited when the question is about '/plant/a'; without a SitePath nothing is.
      return {
        AccessAssociationList: plant.roles
          .filter((role) => isAt(role.SitePath) && (!UserName || role.UserName === UserName))
          .map(({ UserName: name, ...role }) => ({
            ...role,
            User: plant.people.get(name),
            IsInherited: Boolean(SitePath) && role.SitePath !== SitePath,
          })),
      };
    },
  },
  CreateUserAccessRoleAssociation: {
    takes: { AccessAssociation: 'record' },
    rights: { QUESSEL_POLICY: 'WRITE' },
    answer({ AccessAssociation }, { plant }) {
      const { SitePath, UserName, AccessRoleName } = AccessAssociation;
      demand(plant.people.has(UserName), 'User does not exist');
      known(plant.locations.get(toLocationId(SitePath)), 'The location');
      demand(accessRoleNames.includes(AccessRoleName), 'The role is not known.');
      // A person may hold several roles at one location. Only the same role at the same place
      // counts as a duplicate.
      demand(
        !findRole(plant, AccessAssociation),
        'Failed to create association, association may already exist',
      );
      // Just these three fields are stored, whatever else the request's record holds.
      plant.roles.push({ SitePath, UserName, AccessRoleName });
      return {};
    },
  },
  UpdateUserAccessRoleAssociation: {
    takes: { AccessAssociation: 'record', AccessRoleName: 'role' },
    rights: { QUESSEL_POLICY: 'WRITE' },
    answer({ AccessAssociation, AccessRoleName }, { plant }) {
      const role = known(findRole(plant, AccessAssociation), 'The role', 'ResourceNotFoundException');
      // The search is for the association as it would be after the change. Asking for the role
      // already held finds the entry itself and is refused too.
      demand(!findRole(plant, { ...role, AccessRoleName }), 'The association may already exist.');
      // The entry found is the stored one, so changing it in place is enough and keeps its
      // position in the list.
      role.AccessRoleName = AccessRoleName;
      return {};
    },
  },
  DeleteUserAccessRoleAssociation: {
    takes: { AccessAssociation: 'record' },
    rights: { QUESSEL_POLICY: 'WRITE' },
    answer({ AccessAssociation }, { plant }) {
      const role = known(findRole(plant, AccessAssociation), 'The role');
      // The comparison is by identity, which works because findRole returns the stored object and
      // not a copy.
      plant.roles = plant.roles.filter((other) => other !== role);
      return {};
    },
  },
} satisfies Partial<Operations>;

function findRole({ roles }: Plant, { SitePath, UserName, AccessRoleName }: AccessAssociationRequest) {
  return roles.find(
    (role) =>
      role.SitePath === SitePath && role.UserName === UserName && role.AccessRoleName === AccessRoleName,
  );
}
