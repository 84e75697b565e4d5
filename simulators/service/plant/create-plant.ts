/*
 * Builds a whole simulated plant in memory from the project options and one moment in time. The
 * layout is flattened into places, places yield machines and gateways, machines yield positions,
 * and positions yield sensors; notifications and photographs are derived from those results at the
 * end. The asset classes must exist before the machines, because a position fixes its limits when
 * it is created. No clock is read here: dates are counted back from now, and the differences
 * between positions come from seeds of their paths.
 */
import {
  defaultEquipmentHierarchyConfiguration,
  defaultLocationHierarchyConfiguration,
  HierarchyLevel,
} from '#src/model/hierarchy-levels';
import { toAssetId, toLocationId } from '#src/model/identifiers';
import type { AssetClass } from '#src/model/wire-records';
import { mountedSensorId } from '../../common/known-devices';
import type { PlantOptions } from '../../common/sample-projects';
import { daysBefore } from '../../common/times';
import { classMembers, createAssetClasses, limitsOf } from './asset-classes';
import { mutedAfter } from './episodes';
import { gatewayIdOf, type InstalledGateway } from './gateways';
import { GroupedMap } from './grouped-map';
import { largeLayout, layout, type Place } from './layout';
import { type MachineKind, machineKinds } from './machine-kinds';
import { createNotifications } from './notifications';
import { createPeople } from './people';
import { createPhotographs } from './photographs';
import type { Location, Plant, PlantAsset, Position } from './plant';
import { createSensor, type InstalledSensor } from './sensors';
import { noise, seedOf } from './steady-random';
import { episodesOf, pointsWithoutSensor, silentSensors } from './troubles';

const rootPath = '/plant';

const featureFlags = [
  'assetMetadata',
  'assetSearch',
  'dashboard',
  'imageCapture',
  'locationMetadata',
  'newCharts',
  'sensorFrequencyMode',
];

/** The same time always gives the same plant. */
export function createPlant(
  { projectName, displayName, isNew, isLarge, isGroupBased, hasSitesOnly }: PlantOptions,
  now: number,
): Plant {
  const root: Location = {
    Path: rootPath,
    ParentId: '',
    HierarchyLevel: HierarchyLevel.PROJECT_ROOT,
    DisplayName: displayName,
  };
  // A new project has no places, so machines, positions, gateways and sensors all come out empty
  // and only the root location remains. Sections must be folded before the flattening, since
  // createPlaces would make locations of them.
  const places = isNew
    ? []
    : (isLarge ? largeLayout : layout)
        .map((site) => (hasSitesOnly ? withoutSections(site) : site))
        .flatMap((place) => createPlaces(place, toLocationId(rootPath)));
  const assetClasses = byKey(isNew ? [] : createAssetClasses(now), ({ AssetClassId = '' }) => AssetClassId);
  // A count above one numbers the names from 1: four of 'Intake pump' become 'Intake pump 1' to
  // 'Intake pump 4', while a single 'Screen drive' keeps its bare name. The name goes into the
  // paths that seed a position and look up its troubles, so renaming a machine changes its past.
  const machines = places.flatMap(({ location, place }) =>
    (place.machines ?? []).flatMap(([kind, name, count]) =>
      Array.from({ length: count }, (_, index) =>
        createMachine(location, kind, count > 1 ? `${name} ${index + 1}` : name, assetClasses, now),
      ),
    ),
  );
  const positions = machines.flatMap((machine) => machine.positions);
  const gateways = places.flatMap(({ location, place }) =>
    (place.gateways ?? []).map((connection, index) => createGateway(location, connection, index, now)),
  );
  // The first position of the plant gets the fixed identifier, which in the usual layout is the
  // motor of 'Intake pump 1'. Reordering the layout moves that sensor to another machine.
  const sensors = positions.flatMap((position, index) =>
    installSensor(position, now, index === 0 ? mountedSensorId : undefined),
  );
  const sites = places.filter(({ location }) => location.HierarchyLevel === HierarchyLevel.SITE);
  const { people, roles } = createPeople(
    rootPath,
    sites.map(({ location }) => ({ path: location.Path, name: location.DisplayName })),
  );
  // Keyed before the result is put together, because createNotifications looks up the machines'
  // names in the same map.
  const assets = byKey(
    machines.map(({ asset }) => asset),
    toAssetId,
  );

  // A new project has the assetManagement5 flag but starts with Level5 disabled; one with sites
  // only has neither.
  return {
    project: {
      Name: projectName,
      DisplayName: displayName,
      QuesselUserPoolId: `pool-${projectName}`,
      RootSitePath: rootPath,
      ProjectType: 'STANDARD',
      UserPoolSource: isGroupBased ? 'GROUPS' : 'USERS',
      LocationHierarchyConfiguration: {
        ...defaultLocationHierarchyConfiguration,
        Level5: { ...defaultLocationHierarchyConfiguration.Level5, Enabled: !isNew && !hasSitesOnly },
      },
      EquipmentHierarchyConfiguration: defaultEquipmentHierarchyConfiguration,
    },
    featureFlags: hasSitesOnly ? featureFlags : ['assetManagement5', ...featureFlags],
    locations: byKey([root, ...places.map(({ location }) => location)], ({ Path }) => toLocationId(Path)),
    assets,
    positions: new GroupedMap(byKey(positions, toAssetId), ({ AssetId }) => AssetId),
    sensors: new GroupedMap<InstalledSensor>(
      byKey(sensors, ({ PhysicalId }) => PhysicalId),
      toAssetId,
    ),
    commissionings: new Map(),
    gateways: byKey(gateways, ({ PhysicalId }) => PhysicalId),
    assetClasses,
    people: byKey(people, ({ Name }) => Name),
    roles,
    notifications: createNotifications(assets, positions, gateways, now),
    images: createPhotographs(positions, now),
  };
}

/**
 * Lifts the machines and gateways of the sections up to their site, the site's own first. It goes
 * one level deep, and the result has no places, so createPlaces stops there. 'Water supply' ends
 * up with 5 + 7 = 12 machines and two gateways.
 */
function withoutSections({ places = [], ...site }: Place): Place {
  return {
    ...site,
    machines: [site, ...places].flatMap(({ machines = [] }) => machines),
    gateways: [site, ...places].flatMap(({ gateways = [] }) => gateways),
  };
}

/** The location of a place and those of the places within it. A path names only the location itself. */
function createPlaces(place: Place, parentId: string): { location: Location; place: Place }[] {
  // Names must differ across the whole plant, not just within a site: two places with the same
  // slug would share a path, and the later would replace the earlier in the locations map.
  const Path = `${rootPath}/${toSlug(place.name)}`;
  const location: Location = {
    Path,
    ParentId: parentId,
    HierarchyLevel: place.level,
    DisplayName: place.name,
    Address: place.address,
  };
  const inner = place.places ?? [];
  return [{ location, place }, ...inner.flatMap((within) => createPlaces(within, toLocationId(Path)))];
}

function createMachine(
  location: Location,
  kind: MachineKind,
  name: string,
  assetClasses: ReadonlyMap<string, AssetClass>,
  now: number,
) {
  const AssetPath = `/${toSlug(name)}`;
  const asset: PlantAsset = {
    SitePath: location.Path,
    AssetPath,
    ParentId: toLocationId(location.Path),
    DisplayName: name,
  };
  const { duty, positions } = machineKinds[kind];
  return {
    asset,
    positions: positions.map(([pointName, Type, className]): Position => {
      // The location is not part of this path, so it reads '/intake-pump-1/motor' whether or not
      // the sections were folded. The trouble tables use the same form, and the seed therefore
      // stays the same too.
      const path = `${AssetPath}/${toSlug(pointName)}`;
      const seed = seedOf(path);
      const members = classMembers(className);
      // A point without a sensor has no troubles, and mutedAfter then gets undefined and mutes
      // nothing.
      const episodes = pointsWithoutSensor.has(path) ? [] : episodesOf(path, seed, now);
      return {
        SitePath: location.Path,
        AssetPath: path,
        AssetId: toAssetId(asset),
        DisplayName: pointName,
        Type,
        ...members,
        Make: 'Valdrum',
        Model: `V${100 + Math.floor(noise(seed, 30) * 9) * 20}`,
        SerialNumber: String(10_000 + (seed % 90_000)),
        ModelProperties: mutedAfter(episodes.at(-1)),
        machine: { seed, duty, limits: limitsOf(members, assetClasses), episodes },
      };
    }),
  };
}

/**
 * Gives an empty array or one sensor, and flatMap accepts both. A position that silentSensors does
 * not name keeps silentSince undefined. The pairing date is spread by the seed: a noise of 0.5
 * puts it 397 days before now.
 */
function installSensor(position: Position, now: number, physicalId?: string) {
  if (pointsWithoutSensor.has(position.AssetPath)) return [];
  const silentDays = silentSensors[position.AssetPath];
  const pairedAt = daysBefore(now, 367 + 60 * noise(position.machine.seed, 31));
  return {
    ...createSensor(position, pairedAt, { physicalId }),
    silentSince: silentDays && daysBefore(now, silentDays),
  };
}

/**
 * The index counts gateways within one location and goes into the identifier, so a change of order
 * in the layout gives them new identifiers. Folding sections shifts it as well: the second WIFI
 * gateway of 'Water supply' then has index 1 and counts as lost.
 */
function createGateway(
  location: Location,
  connection: InstalledGateway['connection'],
  index: number,
  now: number,
): InstalledGateway {
  const PhysicalId = gatewayIdOf(`${location.Path} ${index}`);
  // Somebody has unplugged the second ones.
  const isLost = connection === 'WIFI' && index > 0;
  return {
    SitePath: location.Path,
    PhysicalId,
    Hostname: `QuesselGateway-${PhysicalId}`,
    DisplayName: index === 0 ? `${location.DisplayName} gateway` : `QuesselGateway-${PhysicalId}`,
    Created: daysBefore(now, 430),
    connection,
    lostSince: isLost ? daysBefore(now, 0.2) : undefined,
  };
}

/**
 * Only spaces are replaced, so names that differ just in case, or in a space against a hyphen,
 * give the same slug.
 */
function toSlug(name: string): string {
  return name.toLowerCase().replaceAll(' ', '-');
}

/**
 * On a duplicate key the later entry replaces the earlier one.
 */
function byKey<Entry>(entries: readonly Entry[], keyOf: (entry: Entry) => string): Map<string, Entry> {
  return new Map(entries.map((entry) => [keyOf(entry), entry]));
}
