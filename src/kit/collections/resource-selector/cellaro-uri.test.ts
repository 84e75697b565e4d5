/*
 * Checks the address rules, the joining and splitting of addresses, and how sizes read. The rules
 * and sizes are tables of input and expected result.
 */
import { expect, test } from 'vitest';
import { formatCellaroSize } from './browse/cell-values';
import { makeCellaroUri, splitCellaroUri, validateCellaroUri } from './cellaro-uri';

test.each([
  ['', undefined],
  ['other://north-hall', 'validationPathMustBegin'],
  ['cellaro://', 'validationBucketLowerCase'],
  ['cellaro://North', 'validationBucketLowerCase'],
  ['cellaro://northHall/plan.pdf', 'validationBucketMustNotContain'],
  ['cellaro://no', 'validationBucketLength'],
  [`cellaro://${'n'.repeat(64)}`, 'validationBucketLength'],
  [`cellaro://${'n'.repeat(63)}`, undefined],
  ['cellaro://north..hall', 'validationBucketMustComplyDns'],
  ['cellaro://north.-hall', 'validationBucketMustComplyDns'],
  ['cellaro://north-hall-', 'validationBucketMustComplyDns'],
  ['cellaro://north_hall', 'validationBucketMustComplyDns'],
  ['cellaro://north-hall.2024/Any Path//plan.pdf', undefined],
])('the address "%s" is told %s', (uri, error) => {
  expect(validateCellaroUri(uri)).toBe(error);
});

test('an address is put together from the path that was walked', () => {
  expect(makeCellaroUri(['north-hall'])).toBe('cellaro://north-hall');
  // The folders bring their own slashes, so none is doubled.
  const uri = makeCellaroUri(['north-hall', 'a/', 'b/', 'plan.pdf']);
  expect(uri).toBe('cellaro://north-hall/a/b/plan.pdf');
  expect(splitCellaroUri(uri)).toEqual({ bucket: 'north-hall', path: 'a/b/plan.pdf' });
});

// 1,048,575 bytes are one short of a megabyte: the unit stays KB and the rounded number reads
// 1024.
test.each([
  [undefined, '-'],
  [0, '0 Bytes'],
  [1023, '1023 Bytes'],
  [1536, '1.5 KB'],
  [1024 ** 2 - 1, '1024 KB'],
  [1024 ** 2, '1 MB'],
  [1024 ** 5, '1 PB'],
])('%s bytes read "%s"', (size, text) => {
  expect(formatCellaroSize(size)).toBe(text);
});
