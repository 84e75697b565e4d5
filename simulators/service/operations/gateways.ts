/*
 * Answers the requests about gateways from the plant's map, which is keyed by `PhysicalId`. Stored
 * records are turned into wire form by `toWireGateway` with the time of the call. Registering a
 * gateway also issues a certificate, which is both sent back and kept with the record.
 */
import { toLocationId } from '#src/model/identifiers';
import { isValidName60 } from '#src/shared/names-and-ids';
import { gatewayEndpoint } from '../../common/gateway-sign-in';
import { demand, known } from '../../common/service-error';
import type { Operations } from '../operation';
import { findDevice, toWireGateway } from '../plant/gateways';
import { lineOf } from '../plant/plant';
import { issueCertificate } from './certificates';

export const gatewayOperations = {
  ListGateways: {
    takes: { SitePath: 'path', Recursive: 'flag?' },
    rights: { GATEWAY: 'READ' },
    pages: { of: 'GatewayList', usual: 50, most: 100 },
    answer({ SitePath, Recursive }, { plant, now }) {
      const gateways = [...plant.gateways.values()].filter((gateway) => {
        // The line starts at the gateway's own location and goes up. `slice(0, undefined)` keeps
        // all of it, so a recursive request for `/plant` also finds a gateway in
        // `/plant/boiler-house`; otherwise only the first entry counts.
        const line = lineOf(plant, toLocationId(gateway.SitePath)).slice(0, Recursive ? undefined : 1);
        return line.some(({ Path }) => Path === SitePath);
      });
      return { GatewayList: gateways.map((gateway) => toWireGateway(gateway, now)) };
    },
  },
  GetGateway: {
    takes: { PhysicalId: 'id' },
    rights: { GATEWAY: 'READ' },
    answer({ PhysicalId }, { plant, now }) {
      const gateway = known(plant.gateways.get(PhysicalId), 'The gateway', 'ResourceNotFoundException');
      return { Gateway: toWireGateway(gateway, now) };
    },
  },
  GetGatewayDeviceInfo: {
    takes: { DeviceIdentifier: 'id' },
    rights: { GATEWAY: 'READ' },
    refusal: 'ValidationException',
    // Looks the device up by its identifier alone and does not consult the gateways registered in
    // the plant.
    answer: ({ DeviceIdentifier }) =>
      known(findDevice(DeviceIdentifier), 'The gateway', 'ResourceNotFoundException'),
  },
  CreateGateway: {
    takes: { SitePath: 'path', PhysicalId: 'id', CSR: 'pem', Signature: 'base64', Description: 'text' },
    rights: { GATEWAY: 'WRITE' },
    answer({ SitePath, PhysicalId, Description }, { plant, now }) {
      known(plant.locations.get(toLocationId(SitePath)), 'The location', 'ResourceNotFoundException');
      // Checked before anything is issued, so a refused request leaves the existing record and its
      // certificate as they are.
      demand(!plant.gateways.has(PhysicalId), 'The gateway is in use.', 'ResourceInUseException');
      const awaited = issueCertificate();
      // `Description` serves as display name and host name at first; an update changes only the
      // display name.
      plant.gateways.set(PhysicalId, {
        SitePath,
        PhysicalId,
        DisplayName: Description,
        Hostname: Description,
        Created: now,
        connection: 'WIFI',
        awaited,
      });
      return { ...awaited, Endpoint: gatewayEndpoint.host, ThingName: PhysicalId };
    },
  },
  UpdateGateway: {
    takes: { Gateway: 'record' },
    rights: { GATEWAY: 'WRITE' },
    answer({ Gateway: { PhysicalId = '', DisplayName = '' } }, { plant, now }) {
      const gateway = known(plant.gateways.get(PhysicalId), 'The gateway', 'ResourceNotFoundException');
      demand(isValidName60(DisplayName), 'The name is not valid.');
      // Changes the stored record in place, so later lists show the new name.
      gateway.DisplayName = DisplayName;
      return { Gateway: toWireGateway(gateway, now) };
    },
  },
  DeleteGateway: {
    takes: { PhysicalId: 'id' },
    rights: { GATEWAY: 'WRITE' },
    answer({ PhysicalId }, { plant }) {
      // `Map.delete` accepts a missing key silently, so an unknown gateway has to be refused here.
      known(plant.gateways.get(PhysicalId), 'The gateway', 'ResourceNotFoundException');
      plant.gateways.delete(PhysicalId);
      return {};
    },
  },
} satisfies Partial<Operations>;
