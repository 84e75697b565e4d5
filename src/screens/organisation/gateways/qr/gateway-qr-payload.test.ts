/*
 * Checks how a scanned text is split into its parts and which spellings pass as a MAC address.
 */
import { expect, test } from 'vitest';
import { isMacAddress, parseGatewayQrPayload } from './gateway-qr-payload';

test.each([
  ['QG1', { generation: 1, gatewayId: 'QG1' }],
  ['GW;QG1;2401;more', { generation: 2, type: 'GW', gatewayId: 'QG1', manufacturingDate: '2401' }],
])('the code %s', (text, payload) => {
  expect(parseGatewayQrPayload(text)).toEqual(payload);
});

test('a MAC address has six pairs, parted in either way', () => {
  // The others lack separators, lack a pair or end with a separator too many.
  const texts = ['5c:0A-31:e4-7b:10', '5c0a31e47b10', '5c:0a:31:e4:7b', '5c:0a:31:e4:7b:10:'];
  expect(texts.filter(isMacAddress)).toEqual([texts[0]]);
});
