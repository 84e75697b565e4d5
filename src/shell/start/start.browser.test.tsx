/*
 * Checks the guards around the program's start one by one: storage, DOM removal, pausing and the
 * iOS text size. They work on globals such as the prototypes of Storage and Node, the address and
 * the root element's style, so each change has to be undone before the next test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import { patchDomRemoval } from './dom-guard';
import { IosFontScaling } from './ios-font-scaling';
import { PauseGate } from './pause-gate';
import { isStorageAvailable } from './storage-gate';

afterEach(() => {
  vi.restoreAllMocks();
  // Restoring mocks doesn't bring back stubbed globals, so the phone shell's stub needs its own
  // reset.
  vi.unstubAllGlobals();
});

test.each([
  { name: 'a full storage that holds data', error: 'QuotaExceededError', entries: 1, isAvailable: true },
  {
    name: 'a full storage of another make',
    error: 'NS_ERROR_DOM_QUOTA_REACHED',
    entries: 1,
    isAvailable: true,
  },
  { name: 'a storage that takes nothing', error: 'QuotaExceededError', entries: 0, isAvailable: false },
  { name: 'a forbidden storage', error: 'SecurityError', entries: 1, isAvailable: false },
])('$name is available: $isAvailable', ({ error, entries, isAvailable }) => {
  sessionStorage.clear();
  // Has to be stored before setItem is made to throw. A quota error then passes with a length of 1
  // and fails with 0, while a SecurityError fails with either.
  if (entries) sessionStorage.setItem('entry', '1');
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('', error);
  });
  expect(isStorageAvailable('sessionStorage')).toBe(isAvailable);
});

test('a page that a tool has rearranged loses nothing and breaks nothing', () => {
  // patchDomRemoval assigns to the prototype directly, which restoreAllMocks knows nothing of, so
  // the originals are kept here and put back at the end.
  const { removeChild, insertBefore } = Node.prototype;
  patchDomRemoval();
  vi.spyOn(console, 'error').mockReturnValue();
  const [parent, stranger] = [document.createElement('div'), document.createElement('div')];
  const child = parent.appendChild(document.createElement('span'));
  const sibling = document.createElement('b');
  // The child belongs to parent, so stranger has to hand the node back and leave both trees as
  // they were.
  expect(stranger.removeChild(child)).toBe(child);
  expect(stranger.insertBefore(sibling, child)).toBe(sibling);
  expect([parent.innerHTML, stranger.innerHTML]).toEqual(['<span></span>', '']);
  // Calls with the right parent still have to work: the b goes before the span, and only the b is
  // left once the span is removed.
  parent.insertBefore(sibling, child);
  parent.removeChild(child);
  expect(parent.innerHTML).toBe('<b></b>');
  Object.assign(Node.prototype, { removeChild, insertBefore });
});

test('the program pauses while its address says exactly so', async () => {
  getHistory().replace('/assets#pauseApplication');
  const { container } = await render(<PauseGate>program</PauseGate>);
  expect(container.textContent).toBe('');
  // The hash is compared as a whole, so one that merely begins with the pause word doesn't pause.
  getHistory().replace('/assets#pauseApplication,now');
  await expect.element(container).toHaveTextContent('program');
});

test.each([
  { supported: true, expected: '12.5px' },
  { supported: false, expected: '' },
])('iOS sets the size of all text where it can: $supported', async ({ supported, expected }) => {
  vi.stubGlobal('phoneShell', { platformId: 'ios', exec() {} });
  vi.spyOn(CSS, 'supports').mockReturnValue(supported);
  const root = document.documentElement;
  await render(
    // Stands for the system's text style, which this browser ignores.
    <div style={{ fontSize: '20px' }}>
      <IosFontScaling />
    </div>,
    { wrapper: FixtureProgram },
  );
  // A computed size is never empty, so the inline style is asked first: '' means that nothing was
  // set. Where it was, 20px * 0.625 gives 12.5px.
  expect(root.style.fontSize && getComputedStyle(root).fontSize).toBe(expected);
  // The root element outlives the rendered component, and the size would stay on it.
  root.style.fontSize = '';
});
