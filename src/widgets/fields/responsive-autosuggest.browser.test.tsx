/*
 * Renders the field at a phone's and a desktop's width, tabs into it and types one letter, then
 * checks what is on the screen and how often the owner heard of a change. The width goes into the
 * shared store before the render, since the field takes its layout from there.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { setViewport } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { ResponsiveAutosuggest } from './responsive-autosuggest';

const store = await getStore();
const fixed = { label: 'Night shift', description: 'night@example.com' };

test.each([
  { width: 360, shownOption: fixed, isCard: true, changes: 0 },
  { width: 360, shownOption: undefined, isCard: false, changes: 1 },
  { width: 1440, shownOption: fixed, isCard: false, changes: 0 },
])(
  'a fixed option takes no typing, and is a card on a phone (%#)',
  async ({ width, shownOption, isCard, changes }) => {
    const onChange = vi.fn();
    store.dispatch(setViewport({ width, height: 740 }));
    await render(<ResponsiveAutosuggest value="" shownOption={shownOption} onChange={onChange} />, {
      wrapper: FixtureProgram,
    });
    // With the card there is no combobox for the letter to go to. On the desktop there is one, but
    // a fixed option keeps its changes from the owner.
    await userEvent.keyboard('{Tab}a');
    expect(page.getByText(fixed.description).query() !== null).toBe(isCard);
    expect(page.getByRole('combobox').query() === null).toBe(isCard);
    expect(onChange).toHaveBeenCalledTimes(changes);
  },
);
