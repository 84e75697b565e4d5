/*
 * Checks both rules of the step list against one table: the status of each step, and the step that
 * skipping leads to.
 */
import { expect, test } from 'vitest';
import { getSkipToIndex, getStepStatus, type WizardStep } from './step-rules';

/** One letter for each step; "o" is an optional one. */
const makeSteps = (letters: string): WizardStep[] =>
  [...letters].map((letter) => ({ title: letter, content: null, isOptional: letter === 'o' }));

// In the first row steps 1 and 2 are optional, so skipping from 0 stops at 3, the last. In "ro"
// the only step that follows is the last one, so nothing would be skipped.
test.each([
  ['roor', 0, {}, 'active next next next', 3],
  ['rorr', 0, {}, 'active next next unvisited', 2],
  ['rrr', 0, {}, 'active unvisited unvisited', undefined],
  ['roo', 0, {}, 'active next next', 2],
  ['ro', 0, {}, 'active next', undefined],
  ['roor', 1, { farthestIndex: 2 }, 'visited active visited next', 3],
  ['roor', 0, { allowSkipTo: false }, 'active unvisited unvisited unvisited', 3],
  ['roor', 1, { farthestIndex: 3, isLoadingNextStep: true }, 'unvisited active unvisited unvisited', 3],
])('steps %s at %i with %o are %s and skip to %s', (letters, activeIndex, traits, expected, skipTo) => {
  const steps = makeSteps(letters);
  const progress = {
    steps,
    activeIndex,
    farthestIndex: activeIndex,
    allowSkipTo: true,
    isLoadingNextStep: false,
    ...traits,
  };
  expect(steps.map((_, index) => getStepStatus(index, progress)).join(' ')).toBe(expected);
  expect(getSkipToIndex(steps, activeIndex)).toBe(skipTo);
});
