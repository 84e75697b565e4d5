/*
 * Keeps what the user has chosen for the display: the range of the charts, their zoom levels, the
 * progress of the guide and the shared preferences. Two actions set one field each, and a third
 * merges several at once.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { UserPreferences } from '#src/shared/user-preferences';

/** Progress of the getting-started guide. */
export type GettingStartedState =
  'SHOW' | 'EXECUTE_STEP1' | 'EXECUTE_STEP2' | 'EXECUTE_STEP3' | 'ADD_SENSOR_CLICKED' | 'DISMISSED';

/** The time that the measurement charts show. */
export type MeasurementRange =
  | {
      /**
       * `type` tells the two forms apart: a relative range is an amount of units, such as 2 and
       * `week`, an absolute one has two fixed ends.
       */
      type: 'relative';
      amount: number;
      unit: 'second' | 'minute' | 'hour' | 'day' | 'week' | 'month' | 'year';
      /** Names the preset that the range was taken from. */
      key?: string;
    }
  | {
      type: 'absolute';
      /** ISO 8601, like `endDate`. */
      startDate: string;
      endDate: string;
    };

export interface UserSettings extends Partial<UserPreferences> {
  /** By the chart's path. */
  measurementsChartZoomLevel: Record<string, number>;
  measurementsRange?: MeasurementRange;
  gettingStartedState?: GettingStartedState;
}

/**
 * The zoom levels begin as an empty map, so a chart's path can be looked up without a check for
 * the map itself.
 */
export const defaultUserSettings: UserSettings = { measurementsChartZoomLevel: {} };

export const userSettingsSlice = createSlice({
  name: 'userSettings',
  initialState: defaultUserSettings,
  reducers: {
    setMeasurementsRange(settings, { payload }: PayloadAction<MeasurementRange>) {
      settings.measurementsRange = payload;
    },
    setGettingStartedState(settings, { payload }: PayloadAction<GettingStartedState>) {
      settings.gettingStartedState = payload;
    },
    // Merges at the top level only: a payload with `measurementsChartZoomLevel` replaces the whole
    // map, not single charts in it.
    setBulkUserSettings: (settings, { payload }: PayloadAction<Partial<UserSettings>>) => ({
      ...settings,
      ...payload,
    }),
  },
});

export const { setBulkUserSettings, setGettingStartedState, setMeasurementsRange } =
  userSettingsSlice.actions;
