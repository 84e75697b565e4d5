import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { galleryEntries } from './entries';
import { findViolations } from './find-violations';
import './gallery.css';
import { GalleryEntryStates } from './gallery-page';

// Text that is still fading in has too little contrast.
beforeAll(() => document.body.classList.add('kelvraui-motion-disabled'));
afterAll(() => document.body.classList.remove('kelvraui-motion-disabled'));

beforeEach(() => {
  vi.spyOn(console, 'warn');
  vi.spyOn(console, 'error');
});
afterEach(() => void vi.restoreAllMocks());

test.each(galleryEntries.map((entry) => [entry.title, entry] as const))(
  '%s can be used by everyone, in all its states',
  async (_, entry) => {
    await render(<GalleryEntryStates entry={entry} />);
    expect(document.querySelector('.gallery-error')?.textContent).toBeUndefined();
    expect(await findViolations()).toEqual([]);
    expect(console.warn).not.toHaveBeenCalled();
    expect(console.error).not.toHaveBeenCalled();
  },
  30_000,
);
