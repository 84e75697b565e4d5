/*
 * Holds what the user has entered for a new position and turns it into the draft that
 * `useAssetCreation` sends. The draft is built anew at each render from the fields, the parent's
 * paths and a path of its own. The members of that hook are handed on together with the form's.
 */
import { useState } from 'react';
import type { ComponentType } from '#src/model/enumerations';
import { pathsOfId, toPositionRecord } from '#src/model/record-converters';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { isValidName60, randomId } from '#src/shared/names-and-ids';
import { useAssetCreation } from '../../assets/asset-dialogs/use-asset-creation';
import { hasInvalidDetail, type MachineDetails, withoutEmptyDetails } from './machine-details';
import type { ClassChoice } from './use-asset-class-options';

interface PositionFields extends MachineDetails {
  DisplayName: string;
  Type?: ComponentType;
  classChoice?: ClassChoice;
}

interface PositionFormOptions {
  parentAsset: AssetRecord;
  onSuccess: (position: PositionRecord) => void;
  onRefused: () => void;
}

export type PositionForm = ReturnType<typeof usePositionForm>;

/** The description of a new position, and its creation. */
export function usePositionForm({ parentAsset, onSuccess, onRefused }: PositionFormOptions) {
  const [fields, setFields] = useState<PositionFields>({ DisplayName: '' });
  const { DisplayName, Type, classChoice } = fields;
  const parent = pathsOfId(parentAsset.Id);
  // Made once per mounted form. A second try after a lost connection must name the same path, or
  // it could not find what the first had created.
  const [AssetPath] = useState(() => newPositionAssetPath(parent.AssetPath));
  return {
    fields,
    // Merges into the latest state, so two changes within one event both survive.
    change: (changed: Partial<PositionFields>) => setFields((before) => ({ ...before, ...changed })),
    isDescribed: isValidName60(DisplayName) && Boolean(Type && classChoice),
    hasInvalidDetail: hasInvalidDetail(fields),
    ...useAssetCreation({
      resourceType: 'position',
      draft: {
        DisplayName,
        Type,
        ...classChoice,
        SitePath: parent.SitePath,
        AssetPath,
        ...withoutEmptyDetails(fields),
      },
      onCreated: (created) => onSuccess(toPositionRecord(created)),
      onRefused,
    }),
  };
}

/**
 * The root path `/` has length 1 and is dropped: `/` gives `/` plus the id, `/pump` gives `/pump/`
 * plus the id.
 */
function newPositionAssetPath(assetPath: string): string {
  return `${assetPath.length > 1 ? assetPath : ''}/${randomId()}`;
}
