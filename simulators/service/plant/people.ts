/*
 * Builds the plant's users together with the roles they hold. Each role refers to its person by
 * `Name`, so both lists have to come from the same call.
 */
import { AccessRoleName } from '#src/model/enumerations';
import type { AccessAssociationRequest, User } from '#src/model/wire-records';
import { uuidOf } from './steady-random';

export interface Person extends User {
  Name: string;
  DisplayName: string;
}

const roleNames = [
  ['manager', 'Reliability manager', AccessRoleName.ADMIN],
  ['technician', 'Technician', AccessRoleName.TECHNICIAN],
  ['viewer', 'Viewer', AccessRoleName.VIEWER],
] as const;

/** One person of each role for the whole plant and for each of its sites, and a trainee who has no role yet. */
export function createPeople(
  rootPath: string,
  sites: { path: string; name: string }[],
): { people: Person[]; roles: AccessAssociationRequest[] } {
  // The root comes first with an empty name, which gives bare names such as `manager`, while the
  // site `/plant/cold-store` gives `technician.cold-store`. Sites must differ in their last path
  // segment, or two people would share a `Name` and an `Id`.
  const held = [{ path: rootPath, name: '' }, ...sites].flatMap(({ path, name }) =>
    roleNames.map(([word, title, AccessRoleName]) => ({
      person: createPerson(
        name ? `${word}.${path.split('/').at(-1)}` : word,
        name ? `${title}, ${name}` : title,
      ),
      role: { SitePath: path, AccessRoleName },
    })),
  );
  return {
    people: [...held.map(({ person }) => person), createPerson('trainee', 'Trainee')],
    roles: held.map(({ person, role }) => ({ ...role, UserName: person.Name })),
  };
}

function createPerson(Name: string, DisplayName: string): Person {
  return { Name, DisplayName, Id: uuidOf(`person ${Name}`), Email: `${Name}@plant.example` };
}
