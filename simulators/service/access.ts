import { AccessRoleName } from '#src/model/enumerations';
import { toAssetId, toLocationId } from '#src/model/identifiers';
import type { AccessLevel, AccessRights, ResourceType } from '#src/model/wire-records';
import { demand } from '../common/service-error';
import { lineOf, type Plant } from './plant/plant';

export const accessRoleNames = Object.values(AccessRoleName);

const readRights: AccessRights = {
  ASSET: 'READ',
  ASSET_CLASS: 'READ',
  ASSET_STATE_TRANSITION: 'READ',
  GATEWAY: 'READ',
  LOG_EVENT: 'WRITE',
  MEASUREMENT: 'READ',
  NOTIFICATION: 'READ',
  NOTIFICATION_ENDPOINT: 'WRITE',
  PROJECT: 'READ',
  ROLE: 'READ',
  SENSOR: 'READ',
  SITE: 'READ',
};

const rightsOfRole: Record<AccessRoleName, AccessRights> = {
  [AccessRoleName.VIEWER]: readRights,
  [AccessRoleName.TECHNICIAN]: {
    ...readRights,
    ASSET: 'WRITE',
    ASSET_STATE_TRANSITION: 'WRITE',
    GATEWAY: 'WRITE',
    NOTIFICATION: 'WRITE',
    SENSOR: 'WRITE',
    QUESSEL_POLICY: 'READ',
    USER: 'READ',
  },
  [AccessRoleName.ADMIN]: {
    ...Object.fromEntries(Object.keys(readRights).map((type) => [type, 'WRITE'])),
    QUESSEL_POLICY: 'WRITE',
    USER: 'WRITE',
  },
};

/** What a user may do at a location, by the roles held there and above it; nothing without a role. */
export function rightsAt(plant: Plant, userName: string, locationId: string): AccessRights | undefined {
  const line = new Set(lineOf(plant, locationId).map(({ Path }) => Path));
  return strongest(plant, userName, ({ SitePath }) => line.has(SitePath));
}

/** The rights of a user at a location. Who has no role there is refused. */
export function demandRights(plant: Plant, userName: string, locationId: string): AccessRights {
  const rights = rightsAt(plant, userName, locationId);
  demand(rights, 'You have no role on this site.', 'AccessDeniedException');
  return rights;
}

function strongest(
  { roles }: Plant,
  userName: string,
  isMeant: (role: Plant['roles'][number]) => boolean,
): AccessRights | undefined {
  const held = roles.filter((role) => role.UserName === userName && isMeant(role));
  const name = accessRoleNames.find((role) => held.some(({ AccessRoleName: heldName }) => heldName === role));
  return name && rightsOfRole[name];
}

export function allows(rights: AccessRights | undefined, type: ResourceType, level: AccessLevel): boolean {
  const granted = rights?.[type];
  return granted === 'WRITE' || (granted === 'READ' && level === 'READ');
}

/** The members by which requests and records name what they are about. */
interface Names {
  SitePath?: string;
  AssetPath?: string;
  PhysicalId?: string;
  PositionId?: string;
  AssetId?: string;
  ParentId?: string;
  /** Of a location. */
  Path?: string;
}
type Wrapped = Partial<Record<'Asset' | 'Site' | 'Gateway' | 'AccessAssociation', Names>>;

/** What a user may do with the things that a request names; if it names none, with those anywhere in the plant. */
export function rightsFor(plant: Plant, userName: string, input: Names & Wrapped): AccessRights | undefined {
  const named = { ...input, ...input.Asset, ...input.Site, ...input.Gateway, ...input.AccessAssociation };
  const { SitePath, AssetPath } = plant.sensors.get(named.PhysicalId ?? '') ?? named;
  const sitePath = plant.gateways.get(named.PhysicalId ?? '')?.SitePath ?? SitePath ?? named.Path;
  const id = named.PositionId ?? named.AssetId ?? toAssetId({ SitePath, AssetPath });
  const asset = plant.assets.get(plant.positions.get(id)?.AssetId ?? id);
  if (!asset && !sitePath) return strongest(plant, userName, () => true);

  const places = [asset?.ParentId, toLocationId(sitePath), named.ParentId];
  const place = places.find((locationId) => plant.locations.has(locationId ?? ''));
  return rightsAt(plant, userName, place ?? toLocationId(plant.project.RootSitePath));
}
