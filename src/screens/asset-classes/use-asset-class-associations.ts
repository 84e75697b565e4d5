/*
 * Joins the stored positions of a class with the loader that fetches them; without an id, or for
 * an ISO class, the loader is disabled.
 */
import type { AssetClassAssociation } from '#src/model/wire-records';
import { useWholeList } from '#src/service/hooks/use-whole-list';
import { listAssetClassPositionAssociationsRequest } from '#src/service/requests/asset-classes';
import { useAppSelector } from '#src/store/store';
import type { AnyAssetClass } from './asset-class-rules';

/**
 * Shared on purpose: a new array from each run of the selector would count as a change and cause
 * needless renders.
 */
const none: AssetClassAssociation[] = [];

/** The positions that use a custom class, kept fresh. */
export function useAssetClassAssociations(assetClass: AnyAssetClass | undefined) {
  const AssetClassId = assetClass?.AssetClassId ?? '';
  return {
    assetClassAssociationsList: useAppSelector(
      ({ assetClassAssociations }) => assetClassAssociations[AssetClassId] ?? none,
    ),
    ...useWholeList({
      api: listAssetClassPositionAssociationsRequest,
      body: { AssetClassId },
      isDisabled: !AssetClassId || assetClass?.isIso,
    }),
  };
}
