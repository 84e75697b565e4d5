/*
 * Keeps a list of sensors for each position. Whole lists replace those of the positions concerned,
 * while single sensors are added, updated or removed by their `PhysicalId`. Adding and updating
 * look only in the list of the sensor's own position; removal gets no position and goes through
 * every list.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { SensorRecord } from '#src/model/records';
import { groupBy } from './group-by';

/** The sensors of a position, by `PositionId`. */
const initialState: Record<string, SensorRecord[]> = {};

export const sensorsSlice = createSlice({
  name: 'sensors',
  initialState,
  reducers: {
    /** Without a position the sensors go to their own ones; a position that none names keeps its list. */
    setSensors(
      sensors,
      { payload }: PayloadAction<{ PositionId?: string; sensors: SensorRecord[] }>,
    ): typeof initialState {
      // A position that is named gets its list even if that is empty, which is how a list is
      // cleared.
      if (payload.PositionId) return { ...sensors, [payload.PositionId]: payload.sensors };
      // An empty payload yields no groups here and so changes nothing.
      return { ...sensors, ...groupBy(payload.sensors, ({ PositionId }) => PositionId) };
    },
    addSensor(sensors, { payload }: PayloadAction<SensorRecord>) {
      const others = sensors[payload.PositionId]?.filter(
        ({ PhysicalId }) => PhysicalId !== payload.PhysicalId,
      );
      // An older record of the sensor in this list is dropped, so it stands there once, in front.
      sensors[payload.PositionId] = [payload, ...(others ?? [])];
    },
    updateSensor(sensors, { payload }: PayloadAction<SensorRecord>) {
      const list = sensors[payload.PositionId] ?? [];
      const index = list.findIndex(({ PhysicalId }) => PhysicalId === payload.PhysicalId);
      if (index >= 0) list[index] = payload;
    },
    removeSensor(sensors, { payload }: PayloadAction<{ PhysicalId: string }>) {
      for (const [positionId, list] of Object.entries(sensors)) {
        sensors[positionId] = list.filter(({ PhysicalId }) => PhysicalId !== payload.PhysicalId);
      }
    },
  },
});

export const { addSensor, removeSensor, setSensors, updateSensor } = sensorsSlice.actions;
