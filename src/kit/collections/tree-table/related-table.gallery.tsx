import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { LocationTree, nameColumn, plant } from './fixture-locations';
import { roleColumn, roleLabels } from './fixture-role-column';

const editableColumns = [nameColumn, roleColumn];

function WithRoles() {
  const [locations, setLocations] = useState(plant);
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
      <LocationTree header="Locations" selectionType="single" ariaLabels={roleLabels} />
    ),
    Editable: WithRoles,
  },
};

export default entry;
