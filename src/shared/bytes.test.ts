/*
 * Compares the byte conversions with fixed values, so that a mistake shared by an encoder and its
 * decoder can't cancel out.
 */
import { expect, test } from 'vitest';
import {
  base64ToBytes,
  bytesToBase64,
  bytesToHex,
  certificatePemToDer,
  csrToPem,
  decodeUint16,
  encodeUint16,
  hexToBytes,
} from './bytes';

test('signed bytes are written like their unsigned twins', () => {
  // -32 counts as 256 - 32 = 224, which is e0.
  expect(bytesToHex([0, 10, -32, 255])).toBe('000ae0ff');
  expect(bytesToBase64([-5, -1])).toBe('+/8=');
  expect(base64ToBytes('+/8=')).toEqual(Uint8Array.of(251, 255));
});

test('a hexadecimal text is read in either case, and refused when it is damaged', () => {
  expect(hexToBytes('0A ff')).toEqual(Uint8Array.of(10, 255));
  expect(() => hexToBytes('abc')).toThrow();
  // Number.parseInt alone would read "0g" as 0.
  expect(() => hexToBytes('0g')).toThrow();
});

test.each([
  ['big-endian', '81f4'],
  ['little-endian', 'f481'],
] as const)('a %s number', (order, hex) => {
  expect(bytesToHex(encodeUint16(0x81f4, order))).toBe(hex);
  // The view begins at offset 1 of its buffer. Reading that buffer without copying the view would
  // give 0x0081 for the big-endian case.
  expect(decodeUint16(hexToBytes(`00${hex}77`).subarray(1), order)).toBe(0x81f4);
});

test('a request goes out on one line, and a certificate may come in on many', () => {
  expect(csrToPem(new Uint8Array(60))).toBe(
    `-----BEGIN CERTIFICATE REQUEST-----\n${'A'.repeat(80)}\n-----END CERTIFICATE REQUEST-----`,
  );
  const pem = '-----BEGIN CERTIFICATE-----\r\nAQID\r\nBA==\r\n-----END CERTIFICATE-----\n';
  expect(certificatePemToDer(pem)).toEqual(Uint8Array.of(1, 2, 3, 4));
  // On a single line, a greedy pattern for the markers would swallow the base64 between them.
  expect(certificatePemToDer(pem.replace(/\s/g, ''))).toEqual(Uint8Array.of(1, 2, 3, 4));
});
