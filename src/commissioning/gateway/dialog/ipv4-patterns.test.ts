/*
 * Checks the patterns for addresses and masks against samples that must match and samples that
 * must not.
 */
import { expect, test } from 'vitest';
import { IPV4_ADDRESS_PATTERN, NETMASK_PATTERN } from './ipv4-patterns';

test.each([
  [
    'addresses',
    IPV4_ADDRESS_PATTERN,
    ['0.0.0.0', '192.168.001.010', '255.249.199.07'],
    ['256.1.1.1', '1.2.3', '1.2.3.4.5', ' 1.2.3.4', '1.2.3.4\n', '1.2.3.0004', '1,2,3,4'],
  ],
  [
    'masks',
    NETMASK_PATTERN,
    [
      '255.255.255.0',
      '128.0.0.0',
      '0.0.0.0',
      '255.255.255.255',
      '255.255.255.000',
      '255.254.0.00',
      '255.255.0.00',
    ],
    ['255.255.254.00', '255.0.255.0', '254.255.0.0', '255.255.253.0', '255.255.255,0', '255.255.0.0 '],
  ],
])('%s', (_, pattern, accepted, refused) => {
  // One comparison covers both lists: a good text that is refused goes missing, and a bad one that
  // is accepted turns up as an extra.
  expect([...accepted, ...refused].filter((text) => pattern.test(text))).toEqual(accepted);
});
