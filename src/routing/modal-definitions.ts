import type { HierarchyLevelRow } from '#src/model/hierarchy-levels';
import type { SavedProject } from '#src/model/project-identity';
import type {
  AssetRecord,
  GatewayRecord,
  LocationRecord,
  PolicyRecord,
  PositionRecord,
  SensorRecord,
  UserRecord,
} from '#src/model/records';
import type { AssetClass, User } from '#src/model/wire-records';
import { routes } from './routes';

/**
 * Every dialog that is open while the address ends with "#" and its id, so that a link or a reload opens it and the
 * Back button closes it. The table holds no component, so that any dialog can name any other: each screen's folder
 * offers its own in a `dialogs.ts`. A dialog for the desk and one for the phone may share an id.
 */
export const modalDefinitions = {
  // Assets
  addAsset: {
    ...modal<{ locationId?: string; onSuccess?: (created: { Asset: AssetRecord }) => void }>(
      'addAsset',
      'asset.add',
    ),
    path: ({ LocationId }: AtLocation) => `${routes.assetList.url({ LocationId })}#addAsset`,
  },
  editAsset: modal<{ asset?: AssetRecord }>('editAsset', 'asset.edit'),
  moveAsset: modal<{ asset?: AssetRecord }>('moveAsset', 'asset.move.label'),
  deleteAsset: modal<{ asset?: AssetRecord }>('deleteAsset', 'asset.delete'),

  // Positions
  addPositionPairSensor_addPositionStep: modal<AddPositionPairSensorProps>('addPosition', 'position.add'),
  addPositionPairSensor_pairSensorStep: modal<AddPositionPairSensorProps>('pairSensor', 'sensor.add_sensor'),
  editPosition: modal<{ position?: PositionRecord }>('editPosition', 'position.edit'),
  editPositionIsoClass: modal<{ position?: PositionRecord }>(
    'editPositionIsoClass',
    'position.edit_iso_class',
  ),
  editPositionIsoClassUnhealthy: modal<{ position?: PositionRecord }>(
    'editPositionIsoClassUnhealthy',
    'position.edit_iso_class',
  ),
  deletePosition: modal<{ asset?: AssetRecord; position?: PositionRecord; disabled?: boolean }>(
    'deletePosition',
    'position.delete',
  ),

  // Images
  fullScreenImage: modal<FullScreenImageProps>('fullscreenImage'),

  // Measurements
  downloadMeasurements: modal<{ position: PositionRecord; asset: AssetRecord }>(
    'downloadMeasurements',
    'measurement.csv.name',
  ),

  // Asset classes
  assetClassDetails: modal<{ assetClass?: AssetClass; closeModal?: () => void }>('assetClassDetails'),
  assetClassDetailsMobile: modal<{ assetClass?: AssetClass; closeModal?: () => void }>('assetClassDetails'),
  addAssetClass: modal('addAssetClass'),
  editAssetClass: modal<{ assetClass?: AssetClass }>('editAssetClass'),
  deleteAssetClass: modal<{ assetClass?: AssetClass }>('deleteAssetClass'),

  // Sensors
  sensorDetailsMobile: modal<{
    asset?: AssetRecord;
    sensor: SensorRecord;
    position: PositionRecord;
    lastGatewayName?: string;
  }>('sensorDetails', 'sensor.sensor_details'),
  scanSensorInstruction: modal<{ onConfirm: () => void }>('scanSensorInstruction', 'sensor.add_sensor'),
  scanSensorByNFC: modal<{ onSuccess: (sensor: SensorRecord) => void }>(
    'scanSensorByNFC',
    'sensor.add_sensor',
  ),

  // Help
  sensorGuide: modal('sensorGuide', 'sensor.sensor_guide.button'),

  // Commissioning of gateways
  addGateway: {
    ...modal<{ locationId: string }>('addGateway', 'gateway.add'),
    path: ({ LocationId }: AtLocation) => `${routes.gatewayList.url({ LocationId })}#addGateway`,
  },
  gatewayGuide: modal('gatewayGuide', 'gateway.gateway_guide.guide'),

  // Gateways
  gatewayDetails: modal<{ gateway?: GatewayRecord }>('gatewayDetails', 'gateway.gateway_details'),
  gatewayDetailsMobile: {
    ...modal<{ gateway: GatewayRecord }>('gatewayDetails', 'gateway.gateway_details'),
    path: ({ LocationId, gateway }: AtLocation & { gateway: Pick<GatewayRecord, 'PhysicalId'> }) =>
      `${routes.gatewayList.url({ LocationId })}#gatewayDetails,${gateway.PhysicalId}`,
  },
  editGateway: { ...modal('editGateway', 'gateway.edit'), path: editGatewayPath },
  gatewayDelete: modal<{ gateway?: GatewayRecord }>('gatewayDelete'),
  scanGatewayInstruction: modal<{ onConfirm: () => void }>(
    'scanGatewayInstruction',
    'gateway.scan.detail_modal_title',
  ),
  scanGatewayQRCode: modal('scanGatewayQRCode', 'gateway.scan.label'),

  // Users
  addUser: modal<{ locationId: string } & RoleChange>('addUser', 'user.add.header'),
  addUserV2: modal<{ locationId: string } & RoleChange>('addUserV2', 'user.add.header'),
  editUsers: modal<{ QuesselPolicy?: PolicyRecord } & RoleChange>('editUsers', 'user.edit'),
  editUserV2: modal<{ UserAndPolicies?: UserRecord; LocationId: string } & RoleChange>('editUserV2'),
  deleteUser: modal<{ QuesselPolicy?: PolicyRecord; User?: User } & RoleChange>('deleteUser'),
  deleteUserV2: modal<{ UserAndPolicies?: UserRecord; LocationId: string } & RoleChange>('deleteUserV2'),
  deleteUsers: modal<{ policies: PolicyRecord[] } & RoleChange>('deleteUsers'),
  deleteUsersV2: modal<{ UserAndPolicies: UserRecord[]; LocationId: string } & RoleChange>('deleteUsersV2'),

  // Sites
  addSite: { ...modal('addSite', 'site.add.add'), path: () => `${routes.siteList.url()}#addSite` },
  editSite: modal<{ site?: LocationRecord }>('editSite', 'site.edit'),
  deleteSite: modal<{ site?: LocationRecord }>('deleteSite', 'site.delete.delete'),

  // Hierarchy
  addLocation: modal<{ parentLocation?: LocationRecord }>('addLocation'),
  editLocation: modal<{ location?: LocationRecord }>('editLocation', 'hierarchy.actions.edit'),
  moveLocation: modal<{ location?: LocationRecord }>('moveLocation', 'hierarchy.actions.move'),
  deleteLocation: modal<{ location?: LocationRecord }>('deleteLocation', 'hierarchy.actions.delete'),
  editLevel: modal<{ level?: HierarchyLevelRow }>('editLevel'),
  toggleLevel: modal<{ level?: HierarchyLevelRow; disableLevel: (level: HierarchyLevelRow) => void }>(
    'toggleLevel',
  ),

  // Projects
  addProject: modal('addProject'),
  autoAddProject: modal<{ project?: SavedProject }>('autoAddProject'),
  removeProject: modal<{ projects: SavedProject[] }>('removeProject'),
  projectNavigationInfo: modal<{ setSwitchProjectConfirmed: (isConfirmed: boolean) => void }>(
    'projectNavigationInfo',
  ),
};

export interface ModalDefinition<Props extends object = object> {
  id: string;
  /** Text key of a button that opens it; empty where every opener has a label of its own. */
  text: string;
  /** Never set: it tells the compiler what the dialog needs from its opener. */
  props?: Props;
}

export interface AddPositionPairSensorProps {
  /** Adding a position needs its asset, pairing a sensor its position. */
  initialStep: 'ADD_POSITION' | 'PAIR_SENSOR';
  parentAsset?: AssetRecord;
  initialPairingPosition?: PositionRecord;
}

export interface FullScreenImageProps {
  allImageIds: string[];
  positionId: string;
  startIndex: number;
  altText: string;
  onDeleteImage: (imageId: string) => void;
}

export interface RoleChange {
  /** The service didn't take the change, so what the opener shows may be out of date. */
  onFailure?: () => void;
}

interface AtLocation {
  LocationId?: string;
}

function modal<Props extends object = object>(id: string, text = ''): ModalDefinition<Props> {
  return { id, text };
}

function editGatewayPath({
  LocationId,
  gateway,
}: AtLocation & { gateway: Pick<GatewayRecord, 'PhysicalId' | 'DisplayName' | 'LocationId'> }) {
  // A name may hold the comma that parts the three.
  const params = [gateway.PhysicalId, encodeURIComponent(gateway.DisplayName ?? ''), gateway.LocationId];
  return `${routes.gatewayList.url({ LocationId })}#editGateway,${params.join(',')}`;
}
