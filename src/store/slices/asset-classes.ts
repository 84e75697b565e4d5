/*
 * Keeps one list of asset classes, which is loaded in pages and then changed entry by entry as
 * classes are added, updated or deleted.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AssetClass } from '#src/model/wire-records';
import { appendPage } from './append-page';

/** The project's own asset classes. */
const initialState: AssetClass[] = [];

export const assetClassesSlice = createSlice({
  name: 'assetClasses',
  initialState,
  reducers: {
    setAssetClasses: (_, { payload }: PayloadAction<AssetClass[]>) => payload,
    /** Takes a further page of the list. */
    addAssetClasses: (classes, { payload }: PayloadAction<AssetClass[]>) =>
      appendPage(classes, payload, ({ AssetClassId }) => AssetClassId),
    addAssetClass(classes, { payload }: PayloadAction<AssetClass>) {
      // A class that is already listed stays as it is: adding never overwrites.
      if (indexOfClass(classes, payload.AssetClassId) < 0) classes.push(payload);
    },
    updateAssetClass(classes, { payload }: PayloadAction<AssetClass>) {
      const index = indexOfClass(classes, payload.AssetClassId);
      // An update keeps the place in the list. For a class that isn't listed it does nothing.
      if (index >= 0) classes[index] = payload;
    },
    deleteAssetClass(classes, { payload: id }: PayloadAction<string>) {
      const index = indexOfClass(classes, id);
      if (index >= 0) classes.splice(index, 1);
    },
  },
});

export const { addAssetClass, addAssetClasses, deleteAssetClass, setAssetClasses, updateAssetClass } =
  assetClassesSlice.actions;

/**
 * Gives -1 when no class has the id. Callers must check for that, as splice(-1, 1) would remove
 * the last entry.
 */
function indexOfClass(classes: AssetClass[], id: string | undefined): number {
  return classes.findIndex(({ AssetClassId }) => AssetClassId === id);
}
