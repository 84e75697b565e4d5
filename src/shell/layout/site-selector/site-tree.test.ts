/*
 * Checks which locations buildSiteTree shows, and how deep it goes. Short paths are turned into
 * records, passed through the real locations reducer and drawn as indented lines, so each case
 * reads as the selector would look.
 */
import { expect, test } from 'vitest';
import type { LocationRecord } from '#src/model/records';
import { locationsSlice, resetLocations } from '#src/store/slices/locations';
import { buildSiteTree, type SiteNode } from './site-tree';

/** Each location is named by its path; the user may open those that end with "!". */
function drawTree(paths: string[]): string[] {
  const locations = paths.map((path): LocationRecord => {
    // For example, "plant/mill/line!" becomes the Id "plant/mill/line" with the parent
    // "plant/mill", the name "line" and no restriction.
    const names = path.replace('!', '').split('/');
    return {
      Id: names.join('/'),
      ParentId: names.slice(0, -1).join('/'),
      HierarchyLevel: 0,
      DisplayName: names.at(-1) ?? '',
      Restricted: !path.endsWith('!'),
    };
  });
  const state = locationsSlice.reducer(undefined, resetLocations({ locations }));
  const root = state.locationsById.plant;
  if (!root) return [];
  // Each line ends with childCount, which includes hidden children: in the third case "plant 3" is
  // drawn although plant/e is left out.
  const draw = (nodes: SiteNode[], indent: string): string[] =>
    nodes.flatMap(({ location, childCount, nodes: below }) => [
      `${indent}${location.DisplayName} ${childCount}`,
      ...draw(below, `${indent}  `),
    ]);
  return draw(buildSiteTree(root, state), '');
}

// In the second case the first location that may be opened is line, three steps below plant. The
// drawing therefore starts one step above it, at mill. North lies higher and is skipped, and hall
// is closed with nothing below it.
test.each([
  [
    'everything, by name, to who may open the whole project',
    ['plant!', 'plant/mill', 'plant/Hall', 'plant/mill/line'],
    ['plant 2', '  Hall 0', '  mill 1', '    line 0'],
  ],
  [
    'one step above the only location that the user may open, and no dead ends',
    ['plant', 'plant/north', 'plant/south', 'plant/north/mill', 'plant/north/hall', 'plant/north/mill/line!'],
    ['mill 1', '  line 0'],
  ],
  [
    'the way to a location that lies deeper than the first one',
    ['plant', 'plant/a!', 'plant/b', 'plant/b/c', 'plant/b/c/d!', 'plant/e'],
    ['plant 3', '  a 0', '  b 1', '    c 1', '      d 0'],
  ],
  ['nothing to who may open nothing', ['plant', 'plant/mill'], []],
])('the site selector shows %s', (_, paths, expected) => {
  expect(drawTree(paths)).toEqual(expected);
});

test('a tree that leads in circles ends at its tenth level', () => {
  const place = { HierarchyLevel: 0, Restricted: false } as const;
  const root: LocationRecord = { ...place, Id: 'root', ParentId: 'site', DisplayName: 'Root' };
  const site: LocationRecord = { ...place, Id: 'site', ParentId: 'root', DisplayName: 'Site' };
  const { locationChildren } = locationsSlice.reducer(undefined, resetLocations({ locations: [root, site] }));
  const depthOf = (nodes: SiteNode[]): number => (nodes[0] ? 1 + depthOf(nodes[0].nodes) : 0);
  // The root's own node is left out of the count, so ten levels follow below it, site and root in
  // turn. Without a limit on depth the recursion would not end.
  expect(depthOf(buildSiteTree(root, { locationChildren })[0]?.nodes ?? [])).toBe(10);
});
