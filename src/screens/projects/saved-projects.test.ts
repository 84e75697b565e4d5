/*
 * Checks which links are accepted as naming a project, and in what order saved projects are
 * listed. The link cases vary one valid address by its surroundings, its base and its query.
 */
import { expect, test } from 'vitest';
import type { UserConfig } from '#src/model/project-identity';
import { readProjectLink, sortByLastAccess } from './saved-projects';

const domain = 'https://app.example/';
const mill: UserConfig = {
  kelvraAccountId: '42',
  projectId: 'p-1',
  projectName: 'mill',
  region: 'local',
  stage: 'beta',
};
/**
 * The parameters keep the order of mill's properties, so region follows an ampersand and a case
 * below can cut out "&region=local" whole.
 */
const query = String(new URLSearchParams({ ...mill }));

test.each([
  [`${domain}?${query}`, mill],
  [` ${domain}?${query}\n`, mill],
  [`${domain}?${query}#/dashboard`, mill],
  [`https://app.example.org/?${query}`, undefined],
  [`${domain}?${query.replace('&region=local', '')}`, undefined],
  [`${domain}?${query}?again`, undefined],
  [domain, undefined],
])('the link %j names %j', (link, project) => {
  expect(readProjectLink(link, domain)).toEqual(project);
});

test('the project used last comes first, and equal ones keep their order', () => {
  // A missing time counts as 0 and so falls behind 1. The two fives compare as equal and must stay
  // in the order given.
  const times = { never: undefined, old: 1, first: 5, second: 5 };
  const projects = Object.entries(times).map(([Name, LastAccessed]) => ({
    Name,
    LastAccessed,
    UserConfig: mill,
  }));
  expect(sortByLastAccess(projects).map(({ Name }) => Name)).toEqual(['first', 'second', 'old', 'never']);
});
