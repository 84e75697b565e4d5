import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { GatewayRecord } from '#src/model/records';
import { appendPage } from './append-page';

/** The gateways listed at a location, by `LocationId`. */
const initialState: Record<string, GatewayRecord[]> = {};

interface GatewayPage {
  gateways: GatewayRecord[];
  LocationId: string;
}

export const gatewaysSlice = createSlice({
  name: 'gateways',
  initialState,
  reducers: {
    setGateways(gateways, { payload }: PayloadAction<GatewayPage>) {
      gateways[payload.LocationId] = payload.gateways;
    },
    /** Takes a further page of the location's list. */
    addGateways(gateways, { payload }: PayloadAction<GatewayPage>) {
      gateways[payload.LocationId] = appendPage(
        gateways[payload.LocationId],
        payload.gateways,
        ({ PhysicalId }) => PhysicalId,
      );
    },
    /** A gateway also stands in the lists of the locations above its own. */
    updateGateway(gateways, { payload }: PayloadAction<GatewayRecord>) {
      for (const list of Object.values(gateways)) {
        const index = list.findIndex(({ PhysicalId }) => PhysicalId === payload.PhysicalId);
        if (index >= 0) list[index] = payload;
      }
    },
    deleteGateway(gateways, { payload: id }: PayloadAction<string>) {
      for (const [locationId, list] of Object.entries(gateways)) {
        gateways[locationId] = list.filter(({ PhysicalId }) => PhysicalId !== id);
      }
    },
  },
});

export const { addGateways, deleteGateway, setGateways, updateGateway } = gatewaysSlice.actions;
