/*
 * Shows the location tree with single selection, with names too long for their columns, and with
 * roles that can be edited. The first two draw fixed records, while the editable one keeps its
 * records in state so that a saved role appears in the tree.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { LocationTree, makeLocations, nameColumn, plant } from './fixture-locations';
import { roleColumn, roleLabels } from './fixture-role-column';

/**
 * Each third location, counted from the first, is a viewer: Plant, Press and Boiler at 0, 3 and 6.
 * The others are technicians.
 */
const staffed = plant.map((location, index) => ({ ...location, Role: index % 3 ? 'Technician' : 'Viewer' }));
const longNamed = makeLocations({
  'Combined heat and power plant of the northern district': '',
  'Hall of the cooling water pumps and their standby motors':
    'Combined heat and power plant of the northern district',
}).map((location) => ({ ...location, Role: 'Technician on call for the whole of the district' }));
/**
 * Equal width and maximum keep a long name from widening its column. Clearing `editConfig` makes
 * the role plain text here.
 */
const narrowColumns = [nameColumn, { ...roleColumn, editConfig: undefined }].map((column) => ({
  ...column,
  width: 260,
  maxWidth: 260,
}));

/**
 * Defined outside the component so that the array stays the same between renders and the table's
 * memoized columns can be reused.
 */
const editableColumns = [nameColumn, roleColumn];

/**
 * A saved role replaces one record, found by its Id, and leaves the other objects as they are.
 */
function WithRoles() {
  const [locations, setLocations] = useState(staffed);
  return (
    <LocationTree
      header="Roles"
      locations={locations}
      columnDefinitions={editableColumns}
      ariaLabels={roleLabels}
      submitEdit={({ Id }, _, role) =>
        setLocations(
          locations.map((location) => (location.Id === Id ? { ...location, Role: String(role) } : location)),
        )
      }
    />
  );
}

const entry: GalleryEntry = {
  family: 'Collections',
  title: 'Tree table',
  states: {
    'Single selection': () => (
      <LocationTree
        header="Locations"
        locations={staffed}
        selectionType="single"
        ariaLabels={{ ...roleLabels, tableLabel: 'Locations' }}
      />
    ),
    'Narrow columns': () => (
      <LocationTree header="Long names" locations={longNamed} columnDefinitions={narrowColumns} />
    ),
    Editable: WithRoles,
  },
};

export default entry;
