import type { Gateway, NetworkInterface } from '#src/model/wire-records';
import { newGateways } from '../../common/known-devices';
import { hexDigits, noise, seedOf } from './steady-random';

const second = 1000;

export interface InstalledGateway extends Gateway {
  PhysicalId: string;
  SitePath: string;
  Created: number;
  connection: 'WIFI' | 'ETHERNET';
  lostSince?: number;
  /** What a new gateway must show when it signs in. Until then it is only a record. */
  awaited?: { Certificate: string; DeviceGroupId: string };
  signedIn?: { time: number; ipAddress?: string };
}

/** The identifier that a gateway bears from the factory. */
export function gatewayIdOf(text: string): string {
  return `QG${hexDigits(`gateway ${text}`, 12).toUpperCase()}`;
}

/** The service knows every gateway ever made, by its identifier or by the address printed beside it. */
export function findDevice(
  identifier: string,
): { PhysicalId: string; NetworkInterfaces: NetworkInterface[] } | undefined {
  const digits = identifier
    .replace(/[:-]/g, '')
    .toUpperCase()
    .match(/^(?:QG)?([0-9A-F]{12})$/)?.[1];
  if (!digits) return undefined;
  const PhysicalId = `QG${digits}`;
  const pairs = digits.match(/../g) ?? [];
  const next = ((Number.parseInt(pairs.at(-1) ?? '', 16) + 1) % 256)
    .toString(16)
    .toUpperCase()
    .padStart(2, '0');
  const addresses = [pairs, [...pairs.slice(0, -1), next]].map((address) => address.join(':'));
  const { abilities = 3 } = newGateways.find((gateway) => gateway.physicalId === PhysicalId) ?? {};
  const types = (['WIFI', 'ETHERNET'] as const).filter((_, bit) => abilities & (1 << bit));
  return {
    PhysicalId,
    NetworkInterfaces: types.map((Type, index) => ({ Type, MacAddress: addresses[index] })),
  };
}

/** The gateway's record as the service sends it. A new one needs some seconds to send its first report. */
export function toWireGateway(
  { connection, lostSince, awaited, signedIn, ...gateway }: InstalledGateway,
  now: number,
): Gateway {
  if (awaited) return { ...gateway, DeviceStatus: 'UNKNOWN' };
  const onlineSince = signedIn?.time ?? gateway.Created;
  const age = now - onlineSince;
  const seed = seedOf(gateway.PhysicalId);
  const traffic = Math.floor((age / second) * (40 + 60 * noise(seed, 0)));
  const leasedAddress = `10.20.${Math.floor(noise(seed, 1) * 8)}.${10 + Math.floor(noise(seed, 2) * 200)}`;
  return {
    ...gateway,
    DeviceStatus: lostSince ? 'DISCONNECTED' : 'CONNECTED',
    DeviceStatusUpdatedIoT: lostSince ?? onlineSince,
    Properties:
      age < 10 * second
        ? undefined
        : {
            appVersion: '2.4.1',
            ipAddress: signedIn?.ipAddress ?? leasedAddress,
            trafficOut: String(traffic),
            trafficIn: String(Math.floor(traffic / 9)),
            wiFiRSSI: connection === 'ETHERNET' ? '127' : String(-40 - Math.floor(noise(seed, 3) * 42)),
          },
  };
}
