import type { AssetState } from '#src/model/asset-state';
import type { ConnectivityState } from '#src/model/enumerations';
import type { HierarchyLevel } from '#src/model/hierarchy-levels';
import { toAssetId } from '#src/model/identifiers';
import type {
  AccessAssociationRequest,
  Asset,
  AssetClass,
  Notification,
  Project,
  Site,
} from '#src/model/wire-records';
import { aggregatePositions } from '#src/store/slices/asset-aggregate';
import { transitionsOf } from './episodes';
import type { InstalledGateway } from './gateways';
import type { GroupedMap } from './grouped-map';
import type { MeasuredMachine } from './measurements';
import type { Person } from './people';
import type { InstalledSensor } from './sensors';

export interface Location extends Site {
  Path: string;
  /** Empty at the root. */
  ParentId: string;
  HierarchyLevel: HierarchyLevel;
  DisplayName: string;
}

export interface PlantAsset extends Asset {
  SitePath: string;
  AssetPath: string;
  ParentId: string;
  DisplayName: string;
}

export interface Position extends Asset {
  SitePath: string;
  AssetPath: string;
  AssetId: string;
  DisplayName: string;
  machine: MeasuredMachine;
}

export interface PositionImage {
  positionId: string;
  contentType: string;
  size: number;
  /** Absent until it has been uploaded. */
  content?: Buffer;
  /** When it became one of the position's images. */
  addedAt?: number;
}

/** All that the service knows of one project. Users change it; it lasts as long as the process. */
export interface Plant {
  project: Project & { Name: string; RootSitePath: string };
  featureFlags: string[];
  /** By location id. */
  locations: Map<string, Location>;
  /** By asset id. */
  assets: Map<string, PlantAsset>;
  /** By position id, grouped by asset id. */
  positions: GroupedMap<Position>;
  /** By physical id, grouped by position id. */
  sensors: GroupedMap<InstalledSensor>;
  /** Sensors whose commissioning has begun, by its id. */
  commissionings: Map<string, InstalledSensor>;
  /** By physical id. */
  gateways: Map<string, InstalledGateway>;
  /** The project's own classes, by their id. */
  assetClasses: Map<string, AssetClass>;
  /** By name. */
  people: Map<string, Person>;
  roles: AccessAssociationRequest[];
  notifications: Notification[];
  images: Map<string, PositionImage>;
}

export function sensorAt(
  { sensors }: Plant,
  position: Pick<Position, 'SitePath' | 'AssetPath'>,
): InstalledSensor | undefined {
  return sensors.inGroup(toAssetId(position))[0];
}

export function positionsOf({ positions }: Plant, assetId: string): Position[] {
  return positions.inGroup(assetId);
}

/** How a position is or, with a time, how it was. */
export function conditionOf(
  plant: Plant,
  position: Position,
  time = Number.POSITIVE_INFINITY,
): { State: AssetState; ConnectivityState: ConnectivityState } {
  const sensor = sensorAt(plant, position);
  if (!sensor) return { State: 'UNKNOWN', ConnectivityState: 'ONLINE' };
  const transitions = transitionsOf(position.machine.episodes);
  return {
    State: transitions.findLast(({ Timestamp = 0 }) => Timestamp <= time)?.NewState ?? 'HEALTHY',
    ConnectivityState: sensor.silentSince ? 'OFFLINE' : 'ONLINE',
  };
}

/** How an asset is or was. A report asks for it thousands of times for each of its days. */
export function conditionOfAsset(plant: Plant, asset: PlantAsset, time?: number) {
  return aggregatePositions(
    positionsOf(plant, toAssetId(asset)).map((position) => conditionOf(plant, position, time)),
  );
}

/** A location and those above it, the root last. */
export function lineOf(plant: Plant, locationId: string): Location[] {
  const location = plant.locations.get(locationId);
  return location ? [location, ...lineOf(plant, location.ParentId)] : [];
}
