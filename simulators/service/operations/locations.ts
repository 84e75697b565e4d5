/*
 * Lists, creates, changes and deletes the locations of the plant, which are kept in a map under
 * the id that toLocationId makes from a path. Creation runs through all its checks before it
 * stores anything, so a refused request leaves the plant as it was. Parents are named by id, while
 * gateways and roles name a location by its path, which is why deletion has to look at both.
 */
import { HierarchyLevel } from '#src/model/hierarchy-levels';
import { toLocationId } from '#src/model/identifiers';
import type { Site } from '#src/model/wire-records';
import { demand, known } from '../../common/service-error';
import { rightsAt } from '../access';
import type { Operations } from '../operation';
import { type Location, lineOf, type Plant } from '../plant/plant';

export const locationOperations = {
  ListSites: {
    takes: { SitePath: 'path?', Recursive: 'flag?' },
    rights: { SITE: 'READ' },
    pages: { of: 'SiteList', usual: 100, most: 100 },
    answer({ SitePath, Recursive }, { plant, person }) {
      const locations = [...plant.locations].filter(([id]) => {
        // The first entry of the line is the location itself and is dropped. Without Recursive
        // only the second is kept, the direct parent; with it, a match at any height counts.
        // Without a SitePath every location is listed, whatever Recursive says.
        const above = lineOf(plant, id).slice(1, Recursive ? undefined : 2);
        return !SitePath || above.some(({ Path }) => Path === SitePath);
      });
      return {
        SiteList: locations.map(([id, location]) => ({
          ...location,
          Restricted: !rightsAt(plant, person.Name, id),
        })),
      };
    },
  },
  CreateSite: {
    takes: { Site: 'record' },
    rights: { SITE: 'WRITE' },
    answer({ Site }, { plant }) {
      const { Path = '', DisplayName = '', HierarchyLevel: level = HierarchyLevel.SITE } = Site;
      const { RootSitePath } = plant.project;
      // A location that names no parent hangs directly below the root.
      const ParentId = Site.ParentId ?? toLocationId(RootSitePath);
      const parent = known(plant.locations.get(ParentId), 'The parent location');
      // Paths stay flat, and nesting is told by ParentId alone. Below a root '/plant', the path
      // '/plant/a' splits into three parts and passes, while '/plant/a/b' gives four and is
      // refused.
      demand(
        Path.startsWith(`${RootSitePath}/`) && Path.split('/').length === 3,
        'A new path stands right below the root.',
      );
      demand(!plant.locations.has(toLocationId(Path)), 'The path is taken.', 'ConflictException');
      demand(DisplayName, 'A location needs a name.');
      // A greater number is a deeper level. Levels may be skipped, so a parent on level 1 can hold
      // a location on level 3, but an equal level is refused.
      demand(level > parent.HierarchyLevel, 'A location stands on a deeper level than its parent.');
      demand(isEnabled(plant, level), 'The project does not use this level.');
      // The request is spread first, so that the checked values and the defaults win over what it
      // holds.
      const location: Location = { ...Site, Path, ParentId, DisplayName, HierarchyLevel: level };
      plant.locations.set(toLocationId(Path), location);
      return { Site: location };
    },
  },
  UpdateSite: {
    takes: { Site: 'record' },
    rights: { SITE: 'WRITE' },
    answer({ Site: { Path = '', DisplayName, Address, Geolocation, CompanyName } }, { plant }) {
      const id = toLocationId(Path);
      const current = known(plant.locations.get(id), 'The location', 'ResourceNotFoundException');
      demand(DisplayName, 'A location needs a name.');
      // Path, parent and level stay as they were. The other fields are replaced even where the
      // request leaves them out, so a missing Address clears the old one.
      const location: Location = { ...current, DisplayName, Address, Geolocation, CompanyName };
      plant.locations.set(id, location);
      return { Site: location };
    },
  },
  DeleteSite: {
    takes: { SitePath: 'path' },
    rights: { SITE: 'WRITE' },
    answer({ SitePath }, { plant }) {
      const id = toLocationId(SitePath);
      known(plant.locations.get(id), 'The location', 'ResourceNotFoundException');
      // Locations and assets both point to their parent by id, so one filter serves for the two.
      const below = [...plant.locations.values(), ...plant.assets.values()].filter(
        ({ ParentId }) => ParentId === id,
      );
      const gateways = [...plant.gateways.values()].filter((gateway) => gateway.SitePath === SitePath);
      demand(below.length + gateways.length === 0, 'The location has sub-resources.');
      plant.locations.delete(id);
      // Roles are tied to the path. Left behind, they would apply again to a new location created
      // under the same path.
      plant.roles = plant.roles.filter((role) => role.SitePath !== SitePath);
      return {};
    },
  },
} satisfies Partial<Operations>;

function isEnabled({ project }: Plant, level: NonNullable<Site['HierarchyLevel']>): boolean {
  // Levels count from 1 and are matched to the configuration by the order of its entries: level 2
  // reads the second one. A level without an entry counts as not enabled.
  const levels = Object.values(project.LocationHierarchyConfiguration ?? {});
  return levels[level - 1]?.Enabled ?? false;
}
