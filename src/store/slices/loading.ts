import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** How many requests are running that the user waits for. */
export const loadingSlice = createSlice({
  name: 'loading',
  initialState: 0,
  reducers: {
    setLoading: (count, { payload: starts }: PayloadAction<boolean>) => count + (starts ? 1 : -1),
  },
});

export const { setLoading } = loadingSlice.actions;
