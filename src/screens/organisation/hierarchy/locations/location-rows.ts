import { maxAncestorDepth } from '#src/model/hierarchy-levels';
import type { LocationRecord } from '#src/model/records';
import type { LocationsState } from '#src/store/slices/locations';

export interface LocationRow extends LocationRecord {
  descendants: number;
  /** Made once, not for every key that is typed. */
  searchText: string;
}

/** The flag and the geometry aren't searched: as texts they would read "false" and "[object Object]". */
const searchedFields = ['DisplayName', 'Address', 'CompanyName', 'HierarchyLevel', 'Id', 'ParentId'] as const;

type LocationChildren = LocationsState['locationChildren'];

export function toLocationRows(
  locations: LocationRecord[],
  locationChildren: LocationChildren,
): LocationRow[] {
  return locations.map((location) => ({
    // A node of the tree keeps every field that its newer row doesn't name.
    Address: undefined,
    CompanyName: undefined,
    ...location,
    descendants: countDescendants(location, locationChildren),
    searchText: searchedFields
      .map((field) => location[field])
      .join('\n')
      .toLowerCase(),
  }));
}

function countDescendants({ Id }: LocationRecord, locationChildren: LocationChildren, depth = 0): number {
  const children = depth < maxAncestorDepth ? (locationChildren[Id] ?? []) : [];
  return children.reduce((sum, child) => sum + 1 + countDescendants(child, locationChildren, depth + 1), 0);
}

export function matchesLocation({ searchText }: LocationRow, text: string): boolean {
  return searchText.includes(text.toLowerCase());
}
