/*
 * Pins down the bytes exchanged with a gateway, both through the encoders alone and through the
 * whole client. For the client, the Bluetooth reads and writes are replaced by a script of
 * answers, and the recorded exchanges are compared as one string, so their order is tested along
 * with their content.
 */
import { expect, test, vi } from 'vitest';
import { bytesToHex, hexToBytes } from '#src/shared/bytes';
import { bleClient } from '../../bluetooth/ble-client';
import { gatewayCommissioningClient as client } from './gateway-commissioning-client';
import { automaticEthernetConfig, encodeCertificateFrames, encodeIpConfig } from './gateway-protocol';

/** Answers the reads in turn, fails where there is no answer, and notes each exchange by its last byte. */
function onTheWire(...answers: (string | undefined)[]) {
  const wire: string[] = [];
  vi.spyOn(bleClient, 'read').mockImplementation(async (_, __, uuid) => {
    wire.push(`${uuid.slice(-2)}?`);
    // Answers are handed out by order, whichever characteristic is read. Once they are used up,
    // each further read fails.
    const answer = answers.shift();
    return answer === undefined ? undefined : hexToBytes(answer);
  });
  vi.spyOn(bleClient, 'write').mockImplementation(async (_, __, uuid, bytes) => {
    wire.push(`${uuid.slice(-2)}=${bytesToHex(bytes)}`);
    return true;
  });
  return wire;
}

test.each([
  [{}, '00'],
  [{ isStaticIp: true, ipAddress: '10.0.0.5', mask: '255.255.255.0' }, '01 0500000a 00ffffff'],
  [
    { router: '192.168.001.010', preferredDNS: '1.2.3.4', alternateDNS: '5.6.x.8' },
    '00 00000000 00000000 0a01a8c0 04030201 08000605',
  ],
  [{ ipAddress: '1.2.3', mask: '1.2.3.256', router: '1.2.-3.4' }, '00'],
])('the IP configuration %j', (config, start) => {
  expect(bytesToHex(encodeIpConfig({ ...automaticEthernetConfig, ...config }))).toBe(
    start.replaceAll(' ', '').padEnd(50, '0'),
  );
});

// A frame is a two-byte offset and up to 192 bytes. 400 bytes give offsets 0, 192 and 384, the
// last frame with 16 + 2 = 18 bytes. Exactly 192 bytes need no second frame, and an empty
// certificate still gets one.
test.each([
  [400, ['0000 194', '00c0 194', '0180 18']],
  [192, ['0000 194']],
  [0, ['0000 2']],
])('a certificate of %i bytes is cut into frames', (length, expected) => {
  const frames = encodeCertificateFrames('c'.repeat(length));
  expect(frames.map((frame) => `${bytesToHex(frame.subarray(0, 2))} ${frame.length}`)).toEqual(expected);
});

// The first two bytes of an answer are the total size, the rest is the chunk. The last case gets
// an empty chunk at offset 1 and must give up.
test.each([
  ['in one piece', ['0002 a1a2'], '0E=0000 0D?', 'a1a2'],
  ['in two, the last one too long', ['0003 a1a2', '0003 a3a4'], '0E=0000 0D? 0E=0002 0D?', 'a1a2a3a4'],
  ['but not from one byte', ['00'], '0E=0000 0D?', undefined],
  ['but not for ever', ['0003 a1', '0003'], '0E=0000 0D? 0E=0001 0D?', undefined],
])('the request is read %s', async (_, answers, exchanges, expected) => {
  const wire = onTheWire(...answers);
  const csr = await client.readCSR('gateway');
  expect(csr && bytesToHex(csr)).toBe(expected);
  expect(wire.join(' ')).toBe(exchanges);
});

// The second answer has two bytes where one is expected, which leads to the fallback.
test.each([
  ['06', { wifi: false, ethernet: true, wpa2Enterprise: true }],
  ['0202', { wifi: true, ethernet: false, wpa2Enterprise: false }],
])('the abilities %s', async (answer, abilities) => {
  onTheWire(answer);
  expect(await client.readNetworkConnectivityInterfaces('gateway')).toEqual(abilities);
});

test('networks that fail or are cut short are skipped, and the listing stops when it is called off', async () => {
  // Index 1 fails to be read and index 2 is one byte short. The nameless network at index 3 calls
  // the listing off, so index 4 is never written although the count is 5. The first byte is the
  // signal strength plus 128: 0x50 is 80, hence -48.
  const wire = onTheWire('05', '5003 506c616e74', undefined, '50', '3000');
  const listing = new AbortController();
  const onNetwork = vi.fn(({ ssid }) => !ssid && listing.abort());
  await client.readNetworks('gateway', onNetwork, listing.signal);
  expect(onNetwork.mock.calls.flat()).toEqual([
    { ssid: 'Plant', rssi: -48, authenticationMode: 3 },
    { ssid: '', rssi: -80, authenticationMode: 0 },
  ]);
  expect(wire.join(' ')).toBe('03? 04=00 05? 04=01 05? 04=02 05? 04=03 05?');
});

/**
 * Three different bytes, so that a mix-up of the fields would show.
 */
const [ssid, user, key] = [Uint8Array.of(0x51), Uint8Array.of(0x52), Uint8Array.of(0x53)];

// A missing and an empty credential are both written as `00`, while a user name that isn't
// supported causes no write. The request code comes last in each row.
test.each<[string, () => Promise<boolean>]>([
  ['08=51 17=52 09=53 0A=01', () => client.connectToWiFi('gateway', ssid, user, key, true)],
  ['08=51 17=00 09=00 0A=01', () => client.connectToWiFi('gateway', ssid, undefined, new Uint8Array(), true)],
  ['08=51 09=53 0A=01', () => client.connectToWiFi('gateway', ssid, user, key, false)],
  [`1A=${'00'.repeat(25)} 0A=03`, () => client.connectToEthernet('gateway', automaticEthernetConfig)],
  ['11=000063 06=65 10=74 12=0aff 0A=02', () => client.commission('gateway', 'c', 'e', 't', '0AFF')],
  ['11=000063 06=65 10=74 0A=02', () => client.commission('gateway', 'c', 'e', 't')],
])('writes %s', async (expected, exchange) => {
  const wire = onTheWire();
  expect(await exchange()).toBe(true);
  expect(wire.join(' ')).toBe(expected);
});
