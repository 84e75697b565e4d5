/*
 * Checks the life of flash messages against the real store: merging of repeated errors, expiry,
 * dismissal, later changes and the transformers. The store is created once for all the tests, so
 * each starts by signing out, which leaves the list of alerts empty, and runs on fake timers.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  type AlertContentTransformer,
  alertContentTransformers,
  showAlert,
  showContentAlert,
  showError,
  showSuccess,
} from './flash-messages';
import { signOut } from './slices/identity';
import { getStore } from './store';

// Must come before getStore, so that the store starts with a storage that holds nothing.
vi.stubGlobal('localStorage', { getItem: () => null, setItem: () => {} });
vi.spyOn(console, 'info').mockReturnValue();
const { dispatch, getState } = await getStore();
const shown = () => getState().alerts.map(({ content }) => content);

beforeEach(() => {
  vi.useFakeTimers();
  dispatch(signOut());
});
afterEach(() => {
  vi.useRealTimers();
});

it('shows an error that repeats itself once, and everything else as often as it comes', async () => {
  await showError('errors.apierror', { message: 'gone' });
  vi.advanceTimersByTime(4000);
  await showError('errors.apierror', { message: 'gone' });
  expect(shown()).toHaveLength(1);
  // The first message would now be 8000 ms old, the repeat only 4000. The repeat has its own key
  // and timer, so the end of the first can't remove it.
  vi.advanceTimersByTime(4000);
  expect(shown()).toHaveLength(1);
  await showError('errors.apierror', { message: 'late' });
  await showSuccess('asset.addSuccess');
  await showSuccess('asset.addSuccess');
  await showError('errors.apierror', { message: 'late' });
  // One gone, two late and two successes. The second late stays apart because the newest message
  // before it is a success, not an error.
  expect(shown()).toHaveLength(5);
});

it('compares view elements without reading them', async () => {
  const element = { type: 'b', props: {}, key: null };
  // The element now contains itself, so turning it into JSON would throw.
  Object.assign(element, { owner: element });
  await showContentAlert([element], 'error');
  await showContentAlert([element], 'error');
  await showContentAlert([{ ...element }], 'error');
  // The same element twice leaves one message; its copy is another object and adds a second.
  expect(shown()).toHaveLength(2);
  expect(Object.isFrozen(element.props)).toBe(false);
});

it('keeps a message for its time, or until it is dismissed', async () => {
  // A duration of 0 sets no timer, so this message outlasts the 5000 ms that end the brief one.
  const { dismissAlert, updateAlertContent } = await showError('errors.no_internet', {}, 0, false);
  const brief = await showSuccess('asset.addSuccess');
  vi.advanceTimersByTime(5000);
  // Changing a message that has already expired must not bring it back.
  brief.updateAlertContent(['late']);
  updateAlertContent(['changed']);
  expect(shown()).toEqual([['changed']]);
  dismissAlert();
  expect(shown()).toEqual([]);
});

it('lets others add to a message before it is shown', async () => {
  const transform: AlertContentTransformer = (content, dismissAlert) => [
    ...content,
    'more',
    String(dismissAlert),
  ];
  alertContentTransformers.add(transform);
  await showAlert({ content: ['done'] });
  // The set is shared by the whole module, so a transformer left in it would alter the messages of
  // later tests.
  alertContentTransformers.delete(transform);
  expect(shown()[0]?.slice(0, 2)).toEqual(['done', 'more']);
});
