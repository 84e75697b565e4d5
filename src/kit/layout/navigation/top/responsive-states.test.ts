/*
 * Checks the layout rule of the bar as plain functions, without a page: first the list of states
 * that some content allows, then which of them is chosen for a width. The second test builds its
 * list with the first function and compares by identity, so the chooser has to return an entry of
 * the list and not a copy.
 */
import { expect, test } from 'vitest';
import { type BarSizes, chooseResponsiveState, getResponsiveStates } from './responsive-states';
import type { TopNavigationUtilityDefinition } from './utility-definitions';

const help: TopNavigationUtilityDefinition = { type: 'button', text: 'Help' };
const alarms: TopNavigationUtilityDefinition = {
  type: 'button',
  text: 'Alarms',
  disableUtilityCollapse: true,
};
const icon: TopNavigationUtilityDefinition = { type: 'button', iconName: 'settings' };
const bare = { hasSearch: false, hasTitleWithLogo: false };
const compact = { hideUtilityText: true, hideSearch: true };

test('a bar gives up texts, its search, then utilities from the first on, and last its title', () => {
  const utilities = [help, alarms, icon];
  expect(getResponsiveStates({ utilities, hasSearch: true, hasTitleWithLogo: true })).toEqual([
    {},
    { hideUtilityText: true },
    compact,
    { ...compact, hideUtilities: [0] },
    { ...compact, hideUtilities: [0, 2] },
    { ...compact, hideUtilities: [0, 2], hideTitle: true },
  ]);
  expect(getResponsiveStates({ ...bare, utilities: [] })).toEqual([{}]);
  expect(
    getResponsiveStates({ ...bare, hasSearch: true, utilities: [{ ...icon, disableUtilityCollapse: true }] }),
  ).toEqual([{}, compact]);
});

// A width of 0 gives the first state, as if nothing were measured. At 10 px nothing fits, which
// gives the last.
test.each([
  [0, 0],
  [1010, 0],
  [1009, 1],
  [830, 1],
  [829, 2],
  [540, 2],
  [539, 3],
  [520, 3],
  [519, 4],
  [440, 4],
  [439, 5],
  [10, 5],
])('a bar of %i px shows its state %i', (available, expected) => {
  const states = getResponsiveStates({ utilities: [help, icon], hasSearch: true, hasTitleWithLogo: true });
  // State 0 needs 300 + 340 + 10 + 240 + 100 = 990 and fits from 1010 on, as 20 px stay free.
  // State 3 needs 300 + 50 + 10 + 80 + 60 = 500 and fits from 520 on.
  const sizes: BarSizes = {
    available,
    identity: 300,
    title: 200,
    searchSlot: 340,
    searchUtility: 50,
    utilitiesInset: 10,
    utilitiesWithText: [240, 100],
    utilitiesWithoutText: [80, 80],
    menuTrigger: 60,
  };
  expect(chooseResponsiveState(states, true, sizes)).toBe(states[expected]);
});
