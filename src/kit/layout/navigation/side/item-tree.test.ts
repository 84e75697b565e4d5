/*
 * Checks the helpers that walk the item tree, on one branch that nests a section, a group with a
 * link, an expandable group and another section.
 */
import { expect, test } from 'vitest';
import {
  containsActiveHref,
  mapExpandableParents,
  type SectionItem,
  type SideNavigationItems,
} from './item-tree';

const section: SectionItem = {
  type: 'section',
  text: 'Bearings',
  items: [{ type: 'link', text: 'Drive end', href: '#drive' }],
};
const pump = { type: 'expandable-link-group', text: 'Pump', href: '#pump', items: [section] } as const;
const gateways = { type: 'link-group', text: 'Gateways', href: '#gateways', items: [pump] } as const;
const plant = { type: 'section', text: 'Plant', items: [gateways] } as const;
const items: SideNavigationItems = [{ type: 'section-group', title: 'All', items: [plant] }];

test('an item knows what it has to open with, from the inside out', () => {
  const parents = mapExpandableParents(items);
  // The gateways stand between pump and plant but can't be opened or closed, so they are left out.
  expect(parents.get(section)).toEqual([pump, plant]);
  expect(parents.get(plant)).toEqual([]);
  expect(parents.has(gateways)).toBe(false);
});

test.each([
  ['#drive', true],
  ['#gateways', true],
  ['#fan', false],
])('the plant leads to %s: %s', (href, expected) => {
  // The search starts at the plant, since containsActiveHref doesn't look inside a section group.
  expect(containsActiveHref([plant], href)).toBe(expected);
});
