/*
 * Checks the walk from a location up to its ancestors, above all where it must stop, and the
 * display path built from the root down.
 */
import { expect, test } from 'vitest';
import { ancestorLocationIds, locationDisplayPath } from './location-tree';

test('a walk up the tree ends at the limit, at an unknown parent and in a loop', () => {
  // Twelve locations, l0 to l11; the parent of l0 would be "l-1", which the chain lacks.
  const chain = Object.fromEntries(
    Array.from({ length: 12 }, (_, level) => [`l${level}`, { ParentId: `l${level - 1}`, DisplayName: '' }]),
  );
  // Ten steps up from l11 end at l1, so l0 is left out.
  expect([...ancestorLocationIds('l11', chain)]).toEqual([10, 9, 8, 7, 6, 5, 4, 3, 2, 1].map((n) => `l${n}`));
  expect([...ancestorLocationIds('l1', chain)]).toEqual(['l0']);
  expect(ancestorLocationIds('nowhere', chain).size).toBe(0);

  const loop = { a: { ParentId: 'b', DisplayName: 'A' }, b: { ParentId: 'a', DisplayName: 'B' } };
  // In a loop the start turns up among its own ancestors.
  expect(ancestorLocationIds('a', loop)).toEqual(new Set(['b', 'a']));
});

test("a location's path names it last", () => {
  const locations = {
    plant: { ParentId: '', DisplayName: 'Plant' },
    hall: { ParentId: 'plant', DisplayName: 'Hall 1' },
    line: { ParentId: 'hall', DisplayName: 'Line 2' },
  };
  expect(locationDisplayPath(locations, 'line')).toEqual(['Plant', 'Hall 1', 'Line 2']);
});
