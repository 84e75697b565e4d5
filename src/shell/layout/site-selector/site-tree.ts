import { HierarchyLevel, maxAncestorDepth } from '#src/model/hierarchy-levels';
import type { LocationRecord } from '#src/model/records';
import { sortByDisplayName } from '#src/shared/display-names';
import type { LocationsState } from '#src/store/slices/locations';

type LocationTree = Pick<LocationsState, 'locationChildren'>;

/** A location that the selector shows, with those that it shows below it. */
export interface SiteNode {
  location: LocationRecord;
  /** Counts those that aren't shown, too. */
  childCount: number;
  nodes: SiteNode[];
}

/** The locations that the user may open, and those on the way to them. */
export function buildSiteTree(root: LocationRecord, { locationChildren }: LocationTree): SiteNode[] {
  const topLevel = firstVisibleLevel(root, { locationChildren });

  const toNodes = (location: LocationRecord, level: number): SiteNode[] => {
    const children = level < maxAncestorDepth ? (locationChildren[location.Id] ?? []) : [];
    const nodes = sortByDisplayName(children).flatMap((child) => toNodes(child, level + 1));
    const isLocationVisible = level >= topLevel && (!location.Restricted || nodes.length > 0);
    return isLocationVisible ? [{ location, childCount: children.length, nodes }] : nodes;
  };
  return toNodes(root, HierarchyLevel.PROJECT_ROOT);
}

/** One above the first location that the user may open, to show what that one belongs to. */
function firstVisibleLevel(root: LocationRecord, { locationChildren }: LocationTree): number {
  let locations = [root];
  for (let level: number = HierarchyLevel.PROJECT_ROOT; level < HierarchyLevel.SECTION; level += 1) {
    if (locations.some(({ Restricted }) => !Restricted)) return Math.max(level - 1, 0);
    locations = locations.flatMap(({ Id }) => locationChildren[Id] ?? []);
  }
  return HierarchyLevel.SECTION;
}
