import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiError } from '#src/model/api-error';

/** Failures that the error handler has yet to deal with, the oldest first. */
const initialState: ApiError[] = [];

export const apiErrorsSlice = createSlice({
  name: 'apiErrors',
  initialState,
  reducers: {
    addApiError(errors, { payload }: PayloadAction<ApiError>) {
      errors.push(payload);
    },
    clearApiErrors: () => initialState,
  },
});

export const { addApiError, clearApiErrors } = apiErrorsSlice.actions;
