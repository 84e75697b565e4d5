/*
 * Renders the users screen for a browser test, over a made-up service whose data is the caller's
 * own roles array. The store gets its project, signed-in user, rights and location first, then the
 * answers are set up, and only then is the screen rendered, so its first requests find both.
 * Creating, updating and deleting write into the array that the listings read. A test can
 * therefore check that array, or change it without the page knowing, and follow the page through
 * the recorded calls and messages.
 */
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureHall, fixtureRoot } from '#src/context/fixture-program';
import { AccessRoleName } from '#src/model/enumerations';
import { toSitePath } from '#src/model/identifiers';
import { toProjectRecord } from '#src/model/record-converters';
import type { AccessLevel } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { answerRequests } from '#src/service/fixture-fetch';
import { setAccessRights } from '#src/store/slices/access-rights';
import { removeAlert } from '#src/store/slices/alerts';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { setCurrentLocationId } from '#src/store/slices/locations';
import { setProject } from '#src/store/slices/project';
import { openFixturePlant } from '../../fixture-plant';
import { UsersScreen } from './users-screen';

/**
 * Exact, since a test looks for "Remove" as well as for "Remove user", and a partial match would
 * find both.
 */
export const button = (name: string) => page.getByRole('button', { name, exact: true });
export const option = (name: string | RegExp) => page.getByRole('option', { name });
/** Of the element with the program's own test identifier, where there is one. */
export const textOf = (id: string) => page.getByCy(id).query()?.textContent;

const person = (Name: string) => ({
  Name,
  DisplayName: Name.toUpperCase(),
  Id: `id-${Name}`,
  Email: `${Name}@mill.example`,
});
const places = { root: fixtureRoot, hall: fixtureHall };
type Place = keyof typeof places;

export function held(name: string, role: keyof typeof AccessRoleName, place: Place) {
  return { User: person(name), AccessRoleName: AccessRoleName[role], SitePath: toSitePath(places[place].Id) };
}

interface Scene {
  /** What the service lists. A test may change it later. */
  roles: ReturnType<typeof held>[];
  /**
   * The location that the screen shows, which is not necessarily where the roles were given.
   */
  at?: Place;
  width?: number;
  /** Of the signed-in user, whose name is "own". */
  rights?: Partial<Record<Place, AccessLevel>>;
  UserPoolSource?: string;
  /** Of the lists of roles. The screen's own list never gets beyond its first page. */
  pageLength?: number;
  /**
   * Spread after the standard answers, so an entry here replaces the one of the same name.
   */
  answers?: Parameters<typeof answerRequests>[0];
}

export async function openUsers({
  roles,
  at = 'hall',
  width,
  rights,
  UserPoolSource,
  pageLength = Number.POSITIVE_INFINITY,
  answers,
}: Scene) {
  const { store, flashes } = openFixturePlant({ width });
  for (const { key } of store.getState().alerts) store.dispatch(removeAlert(key));
  store.dispatch(
    setProject(toProjectRecord({ DisplayName: 'Mill & Co', RootSitePath: '/r', UserPoolSource })),
  );
  store.dispatch(updateAuthIdentity({ user: person('own') }));
  for (const place of ['root', 'hall'] as const) {
    // A place that isn't named gets WRITE: rights of { root: 'READ' } still let the user write at
    // the hall.
    const level = rights?.[place] ?? 'WRITE';
    const accessRights = { USER: level, QUESSEL_POLICY: level };
    store.dispatch(setAccessRights({ currentLocationId: places[place].Id, accessRights }));
  }
  getHistory().push(routes.userList.url({}));
  store.dispatch(setCurrentLocationId({ locationId: places[at].Id }));

  const findHeld = ({ UserName, AccessRoleName, SitePath }: Record<string, string>) =>
    roles.filter(
      (role) =>
        role.User.Name === UserName && role.AccessRoleName === AccessRoleName && role.SitePath === SitePath,
    );
  // The keys are the names of the requests, and each function gets the body of its request.
  const calls = answerRequests({
    ListAccessRoles: () => ({ AccessRoleList: Object.values(AccessRoleName).map((Name) => ({ Name })) }),
    ListUsers: () => ({ UserList: ['own', 'ann', 'new'].map(person) }),
    ListUserAccessRoleAssociations({ UserName, SitePath, IncludeInherited, NextToken = '0' }) {
      // The token is the index of the first role of the page. With two roles and a pageLength of
      // 1, the first answer ends at 1 and carries "1"; the second ends at 2 and carries none.
      const start = Number(NextToken);
      // A later page of a listing without a user name stays pending for good, which keeps that
      // list unfinished. A listing for one user is answered page by page.
      if (!UserName && start > 0) return new Promise(() => {});
      const listed = roles.filter(
        (role) =>
          (!UserName || role.User.Name === UserName) &&
          (!SitePath || IncludeInherited || role.SitePath === SitePath),
      );
      // The default length makes this Infinity, so slice takes the whole rest and no token
      // follows.
      const end = start + pageLength;
      return {
        AccessAssociationList: listed.slice(start, end),
        NextToken: end < listed.length ? String(end) : undefined,
      };
    },
    // The page reads the roles again after some changes, and must find them changed.
    CreateUserAccessRoleAssociation({ AccessAssociation: { UserName, AccessRoleName, SitePath } }) {
      roles.push({ User: person(UserName), AccessRoleName, SitePath });
    },
    UpdateUserAccessRoleAssociation({ AccessAssociation, AccessRoleName }) {
      // The association in the request must match name, role and path. If it names a role that the
      // user no longer has, nothing changes and no error is given.
      for (const role of findHeld(AccessAssociation)) role.AccessRoleName = AccessRoleName;
    },
    DeleteUserAccessRoleAssociation({ AccessAssociation }) {
      // findHeld returns a new array, so splicing roles doesn't disturb this loop.
      for (const role of findHeld(AccessAssociation)) roles.splice(roles.indexOf(role), 1);
    },
    ...answers,
  });
  await render(
    <div style={{ position: 'relative', blockSize: 600 }}>
      <UsersScreen />
    </div>,
    { wrapper: FixtureProgram },
  );

  /** What the page has asked the service to do, as in "Update ann viewer /r/hall reliability-manager". */
  const changes = () =>
    calls.flatMap(({ name, body }) => {
      // Listings carry no association and are left out, so only changes remain.
      if (!body?.AccessAssociation) return [];
      const { UserName, AccessRoleName, SitePath } = body.AccessAssociation;
      // Create, Update and Delete have six letters each. A missing new role is joined as an empty
      // string, and trim takes off the space before it: "Delete ann maintenance-technician
      // /r/hall".
      return [name.slice(0, 6), UserName, AccessRoleName, SitePath, body.AccessRoleName].join(' ').trim();
    });
  return { store, calls, changes, phrases: () => flashes().map(({ phrase }) => phrase) };
}
