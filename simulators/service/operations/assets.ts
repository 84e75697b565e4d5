/*
 * Answers the requests about assets and the positions on them, which share one id scheme and one
 * wire type but live in two maps of the plant. An id is looked for among the positions first and
 * then among the assets. Records leave through `toWirePosition` or `toWireAsset`, which add the
 * current condition to what is stored. Where an asset belongs is told by its `ParentId`, which can
 * change, while the id made from its paths stays.
 */
import { parentPath, toAssetId, toLocationId } from '#src/model/identifiers';
import { toAssetRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { isValidName60 } from '#src/shared/names-and-ids';
import { assetSortKey } from '#src/store/slices/asset-order';
import { demand, known } from '../../common/service-error';
import type { Operations } from '../operation';
import { classMembers, limitsOf } from '../plant/asset-classes';
import {
  conditionOf,
  conditionOfAsset,
  lineOf,
  type Plant,
  type PlantAsset,
  type Position,
  positionsOf,
  sensorAt,
} from '../plant/plant';
import { seedOf } from '../plant/steady-random';

export const assetOperations = {
  ListAssets: {
    takes: { SitePath: 'path', AssetPath: 'path?', Recursive: 'flag?', DisplayNamePrefix: 'text?' },
    rights: { ASSET: 'READ' },
    pages: { of: 'AssetList', usual: 50, most: 500 },
    answer({ SitePath, AssetPath, DisplayNamePrefix = '' }, { plant }) {
      const prefix = DisplayNamePrefix.toLowerCase();
      // With an asset path the list holds the positions of that asset, without one the assets at
      // or below the location.
      const list = AssetPath
        ? positionsOf(plant, toAssetId({ SitePath, AssetPath })).map((position) =>
            toWirePosition(plant, position),
          )
        : listAssetsBelow(plant, SitePath);
      // An empty prefix lets every name through. Case does not matter, as both sides are lowered.
      return {
        AssetList: list.filter(({ DisplayName = '' }) => DisplayName.toLowerCase().startsWith(prefix)),
      };
    },
  },
  GetAsset: {
    takes: { SitePath: 'path', AssetPath: 'path' },
    rights: { ASSET: 'READ' },
    answer: (paths, { plant }) => ({ Asset: readAsset(plant, toAssetId(paths)) }),
  },
  CreateAsset: {
    takes: { Asset: 'record' },
    rights: { ASSET: 'WRITE' },
    answer({ Asset }, { plant }) {
      const { SitePath = '', AssetPath = '', DisplayName = '' } = Asset;
      // Assets and positions share this id form, so both maps are searched before it is given
      // away. An id is thus never added to both here.
      const id = toAssetId({ SitePath, AssetPath });
      demand(isValidName60(DisplayName), 'The name is not valid.');
      // One or two segments: `/lathe-1` is an asset, `/lathe-1/spindle` a position, and `/a/b/c`
      // is refused.
      demand(/^(\/[^/]+){1,2}$/.test(AssetPath), 'The path must name an asset or a position.');
      demand(!plant.assets.has(id) && !plant.positions.has(id), 'The path is taken.', 'ConflictException');
      // The parent path of `/lathe-1` is empty, which marks an asset; `/lathe-1/spindle` has
      // `/lathe-1` and becomes a position.
      if (parentPath(AssetPath)) addPosition(plant, { ...Asset, SitePath, AssetPath, DisplayName });
      else {
        // A new asset starts out under the location of its site path. Only UpdateAssetParent
        // separates the two.
        const ParentId = toLocationId(SitePath);
        known(plant.locations.get(ParentId), 'The location');
        plant.assets.set(id, { SitePath, AssetPath, ParentId, DisplayName });
      }
      return { Asset: readAsset(plant, id) };
    },
  },
  UpdateAsset: {
    takes: { Asset: 'record' },
    rights: { ASSET: 'WRITE' },
    answer({ Asset }, { plant }) {
      const id = toAssetId(Asset);
      const { DisplayName = '', AssetClassId } = Asset;
      demand(isValidName60(DisplayName), 'The name is not valid.');
      const position = plant.positions.get(id);
      // One kind of change is made per request, the first that fits: an asset is renamed, a
      // position gets another class, then model properties, and only otherwise its details. A
      // class that is named but unchanged does not count as a change.
      if (!position) known(plant.assets.get(id), 'The asset').DisplayName = DisplayName;
      else if (AssetClassId && AssetClassId !== position.AssetClassId) changeClass(plant, position, Asset);
      else if (Asset.ModelProperties) position.ModelProperties = Asset.ModelProperties;
      else {
        // An edit of the details names all of them: what it leaves out has been emptied.
        const { Make, Model, SerialNumber } = Asset;
        Object.assign(position, { DisplayName, Make, Model, SerialNumber });
      }
      return { Asset: readAsset(plant, id) };
    },
  },
  UpdateAssetParent: {
    takes: { ProjectId: 'id', AssetId: 'id', ParentId: 'id' },
    rights: { ASSET: 'WRITE' },
    refusal: 'ValidationException',
    answer({ AssetId, ParentId }, { plant }) {
      const asset = known(plant.assets.get(AssetId), 'The asset', 'ResourceNotFoundException');
      known(plant.locations.get(ParentId), 'The new location', 'ResourceNotFoundException');
      // Only the parent changes. The key in the map and `SitePath` stay, so the lathe is still
      // read as `/plant/workshop` and `/lathe-1` after its move.
      asset.ParentId = ParentId;
      return {};
    },
  },
  DeleteAsset: {
    takes: { SitePath: 'path', AssetPath: 'path' },
    rights: { ASSET: 'WRITE' },
    answer(paths, { plant }) {
      const id = toAssetId(paths);
      known(plant.positions.get(id) ?? plant.assets.get(id), 'The asset');
      // A position is held back by its sensor, an asset by its positions, so these have to be
      // deleted first.
      demand(!sensorAt(plant, paths) && positionsOf(plant, id).length === 0, 'The asset has sub-resources.');
      // The id is in one of the two maps; deleting it from the other does nothing.
      plant.positions.delete(id);
      plant.assets.delete(id);
      return {};
    },
  },
} satisfies Partial<Operations>;

function listAssetsBelow(plant: Plant, sitePath: string): Asset[] {
  known(plant.locations.get(toLocationId(sitePath)), 'The location');
  // Goes by the line of locations above `ParentId`, so a moved asset shows up at its new place and
  // in all locations above that. The sort key is worked out once per asset, and larger keys come
  // first.
  return [...plant.assets.values()]
    .filter(({ ParentId }) => lineOf(plant, ParentId).some(({ Path }) => Path === sitePath))
    .map((asset) => toWireAsset(plant, asset))
    .map((asset) => ({ asset, key: assetSortKey(toAssetRecord(asset)) }))
    .sort((a, b) => (a.key < b.key ? 1 : -1))
    .map(({ asset }) => asset);
}

function readAsset(plant: Plant, id: string): Asset {
  const position = plant.positions.get(id);
  return position
    ? toWirePosition(plant, position)
    : toWireAsset(plant, known(plant.assets.get(id), 'The asset'));
}

function toWireAsset(plant: Plant, asset: PlantAsset): Asset {
  // The count goes out under another name, so it is taken from the condition before the rest is
  // spread.
  const { PositionCount, ...condition } = conditionOfAsset(plant, asset);
  return { ...asset, ...condition, AssetPositionCount: PositionCount };
}

function toWirePosition(plant: Plant, position: Position): Asset {
  // `machine` drives the simulation and is no part of the wire record.
  const { machine: _, ...record } = position;
  return { ...record, ...conditionOf(plant, position) };
}

function addPosition(plant: Plant, asset: Asset & Pick<Position, 'SitePath' | 'AssetPath' | 'DisplayName'>) {
  const AssetId = toAssetId({ SitePath: asset.SitePath, AssetPath: parentPath(asset.AssetPath) });
  known(plant.assets.get(AssetId), 'The asset of the position');
  demand(asset.Type && asset.AssetClassName, 'A position needs a type and a class.');
  const members = classMembers(asset.AssetClassName, asset.AssetClassId);
  // The class members come after the request's own and replace them. The machine starts without
  // episodes, with limits that follow from the class.
  plant.positions.set(toAssetId(asset), {
    ...asset,
    ...members,
    AssetId,
    machine: {
      seed: seedOf(asset.AssetPath),
      duty: 'always',
      limits: limitsOf(members, plant.assetClasses),
      episodes: [],
    },
  });
}

function changeClass(plant: Plant, position: Position, { AssetClassName = '', AssetClassId }: Asset) {
  // The state is worked out now, not stored. A position in alarm, for example, must be dealt with
  // before its class can change.
  const { State } = conditionOf(plant, position);
  demand(
    State === 'HEALTHY' || State === 'UNKNOWN',
    'To update the ISO class, the target asset position must be in a healthy or unknown state.',
  );
  Object.assign(position, classMembers(AssetClassName, AssetClassId));
}
