/*
 * Answers the requests about asset classes from the plant's map of classes, which is keyed by
 * class id. Creating and updating both end in `save`, where the name and thresholds are checked,
 * while reading, updating and deleting first go through `findClass` to refuse an unknown id.
 * Positions refer to a class by its id alone, so a class in use is found by searching the
 * positions.
 */
import { randomUUID } from 'node:crypto';
import { maxCustomAssetClasses } from '#src/model/app-config';
import { toAssetId } from '#src/model/identifiers';
import type { AssetClass } from '#src/model/wire-records';
import { demand, known } from '../../common/service-error';
import type { Operations } from '../operation';
import type { Plant } from '../plant/plant';

export const assetClassOperations = {
  ListAssetClasses: {
    takes: {},
    rights: { ASSET_CLASS: 'READ' },
    pages: { of: 'AssetClassList', usual: 10, most: 100 },
    answer: (_, { plant }) => ({ AssetClassList: [...plant.assetClasses.values()] }),
  },
  GetAssetClass: {
    takes: { AssetClassId: 'id' },
    rights: { ASSET_CLASS: 'READ' },
    answer: ({ AssetClassId }, { plant }) => ({ AssetClass: findClass(plant, AssetClassId) }),
  },
  CreateAssetClass: {
    takes: { AssetClassName: 'id', AssetClassDescription: 'text?', AssetClassThresholds: 'record' },
    rights: { ASSET_CLASS: 'WRITE' },
    isForAll: true,
    // Counts before adding: with one class fewer than the maximum a last one still fits, at the
    // maximum the request is refused.
    answer(input, { plant, now }) {
      demand(
        plant.assetClasses.size < maxCustomAssetClasses,
        'The project has all the classes that it may have.',
        'ServiceQuotaExceededException',
      );
      // The id and the type come after the input, so they win over members of the same name in it.
      return {
        AssetClass: save(plant, { ...input, AssetClassId: randomUUID(), AssetClassType: 'CUSTOM' }, now),
      };
    },
  },
  UpdateAssetClass: {
    takes: { AssetClass: 'record' },
    rights: { ASSET_CLASS: 'WRITE' },
    isForAll: true,
    answer({ AssetClass }, { plant, now }) {
      // Without this lookup an unknown id would be stored as a new class, because `save` simply
      // sets the entry.
      const current = findClass(plant, AssetClass.AssetClassId);
      // Members that the request leaves out keep their current value; the checks then apply to the
      // merged class.
      return { AssetClass: save(plant, { ...current, ...AssetClass }, now) };
    },
  },
  DeleteAssetClass: {
    takes: { AssetClassId: 'id' },
    rights: { ASSET_CLASS: 'WRITE' },
    isForAll: true,
    answer({ AssetClassId }, { plant }) {
      // Called only for its refusal, since `Map.delete` says nothing loudly about a missing id.
      findClass(plant, AssetClassId);
      // Deleting a class in use would leave positions with an id that leads nowhere.
      demand(positionsWithClass(plant, AssetClassId).length === 0, 'The class is in use.');
      plant.assetClasses.delete(AssetClassId);
      return {};
    },
  },
  ListAssetClassPositionAssociations: {
    takes: { AssetClassId: 'id' },
    rights: { ASSET_CLASS: 'READ' },
    pages: { of: 'AssetClassAssociationList', usual: 50, most: 500 },
    // The name joins asset and position, as in `Lathe 1, Spindle`.
    answer: ({ AssetClassId }, { plant }) => ({
      AssetClassAssociationList: positionsWithClass(plant, AssetClassId).map((position) => ({
        PositionId: toAssetId(position),
        PositionName: `${plant.assets.get(position.AssetId)?.DisplayName}, ${position.DisplayName}`,
      })),
    }),
  },
} satisfies Partial<Operations>;

function findClass({ assetClasses }: Plant, id = ''): AssetClass {
  return known(assetClasses.get(id), 'The class', 'ResourceNotFoundException');
}

function positionsWithClass({ positions }: Plant, id: string) {
  return [...positions.values()].filter(({ AssetClassId }) => AssetClassId === id);
}

function save({ assetClasses }: Plant, assetClass: AssetClass, now: number): AssetClass {
  // A missing threshold counts as 0 and so fails the check below. Warning 0.002 with alarm 0.004
  // passes; two equal values do not.
  const { WarningThreshold = 0, AlarmThreshold = 0 } = assetClass.AssetClassThresholds ?? {};
  demand(assetClass.AssetClassName, 'A class needs a name.');
  demand(
    WarningThreshold > 0 && AlarmThreshold > WarningThreshold && AlarmThreshold < 1,
    'The thresholds must be in m/s, the alarm above the warning.',
  );
  // Every save renews the timestamp, even one that changes only the name.
  const saved = { ...assetClass, ThresholdsLastUpdatedTimestamp: now };
  assetClasses.set(assetClass.AssetClassId ?? '', saved);
  return saved;
}
