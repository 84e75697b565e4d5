/*
 * Renders the gallery's entries in a real browser and expects no violation from axe and nothing on
 * the console. An entry without `windowWidth` is one test, with its states together at a wide and
 * then a narrow viewport. The others get a test per state, at the width they ask for.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { classicPanels } from '#src/kit/layout/app-layout/classic/classic-app-layout';
import { galleryEntries } from './entries';
import { findViolations } from './find-violations';
import './gallery.css';
import { GalleryEntryStates } from './gallery-page';

// Text that is still fading in has too little contrast.
beforeAll(() => document.body.classList.add('kelvraui-motion-disabled'));
afterAll(() => document.body.classList.remove('kelvraui-motion-disabled'));

beforeAll(() => classicPanels.load());

beforeEach(() => {
  // The spies still call through, so a warning that fails a test can also be read in the output.
  vi.spyOn(console, 'warn');
  vi.spyOn(console, 'error');
});
afterEach(() => void vi.restoreAllMocks());
afterAll(() => page.viewport(1280, 800));

const views = galleryEntries.flatMap((entry) => {
  const { title, states, windowWidth } = entry;
  if (!windowWidth)
    return {
      title: `${title}, in all its states,`,
      view: <GalleryEntryStates entry={entry} />,
      widths: [1280, 360],
    };
  return Object.entries(states).map(([name, State]) => ({
    title: `${title} (${name})`,
    view: <State key={name} />,
    widths: [windowWidth(name)],
  }));
});

test.each(views.map(({ title, ...view }) => [title, view] as const))(
  '%s can be used by everyone',
  async (_, { view, widths: [width = 1280, narrowWidth] }) => {
    await page.viewport(width, 800);
    await render(view);
    // `StateBoundary` catches what a state throws, so rendering alone would not fail. Comparing
    // the text puts the caught error into the test's message.
    expect(document.querySelector('.gallery-error')?.textContent).toBeUndefined();
    // What scrolls becomes a tab stop when its size has been measured.
    await expect.poll(findViolations).toEqual([]);
    if (narrowWidth) {
      await page.viewport(narrowWidth, 800);
      await expect.poll(findViolations).toEqual([]);
    }
    expect(console.warn).not.toHaveBeenCalled();
    expect(console.error).not.toHaveBeenCalled();
  },
  30_000,
);
