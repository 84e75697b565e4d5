/*
 * Keeps a separate list of associations for each asset class, which can be loaded page by page.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AssetClassAssociation } from '#src/model/wire-records';
import { appendPage } from './append-page';

/** The positions that use an asset class, by its id. */
const initialState: Record<string, AssetClassAssociation[]> = {};

interface AssociationPage {
  assetClassId: string;
  assetClassAssociationList: AssetClassAssociation[];
}

export const assetClassAssociationsSlice = createSlice({
  name: 'assetClassAssociations',
  initialState,
  reducers: {
    setAssetClassAssociations(associations, { payload }: PayloadAction<AssociationPage>) {
      // Starts the class's list over, so a first page belongs here and not in the reducer below.
      associations[payload.assetClassId] = payload.assetClassAssociationList;
    },
    /** Takes a further page of the class's list. */
    addAssetClassAssociations(associations, { payload }: PayloadAction<AssociationPage>) {
      // Works without an earlier list too. If p1 and p2 are listed, a page with p2 and p3 adds
      // only p3.
      associations[payload.assetClassId] = appendPage(
        associations[payload.assetClassId],
        payload.assetClassAssociationList,
        ({ PositionId }) => PositionId,
      );
    },
  },
});

export const { addAssetClassAssociations, setAssetClassAssociations } = assetClassAssociationsSlice.actions;
