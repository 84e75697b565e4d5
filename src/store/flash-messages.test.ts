import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  type FlashContentTransformer,
  flashContentTransformers,
  showContentFlash,
  showError,
  showFlash,
  showSuccess,
} from './flash-messages';
import { signOut } from './slices/identity';
import { getStore } from './store';

vi.stubGlobal('localStorage', { getItem: () => null, setItem: () => {} });
vi.spyOn(console, 'info').mockReturnValue();
const { dispatch, getState } = await getStore();
const shown = () => getState().flashes.map(({ content }) => content);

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
  vi.advanceTimersByTime(4000);
  expect(shown()).toHaveLength(1);
  await showError('errors.apierror', { message: 'late' });
  await showSuccess('asset.addSuccess');
  await showSuccess('asset.addSuccess');
  await showError('errors.apierror', { message: 'late' });
  expect(shown()).toHaveLength(5);
});

it('compares view elements without reading them', async () => {
  const element = { type: 'b', props: {}, key: null };
  Object.assign(element, { owner: element });
  await showContentFlash([element], 'error');
  await showContentFlash([element], 'error');
  await showContentFlash([{ ...element }], 'error');
  expect(shown()).toHaveLength(2);
  expect(Object.isFrozen(element.props)).toBe(false);
});

it('keeps a message for its time, or until it is dismissed', async () => {
  const { dismissFlash, updateFlashContent } = await showError('errors.no_internet', {}, 0, false);
  const brief = await showSuccess('asset.addSuccess');
  vi.advanceTimersByTime(5000);
  brief.updateFlashContent(['late']);
  updateFlashContent(['changed']);
  expect(shown()).toEqual([['changed']]);
  dismissFlash();
  expect(shown()).toEqual([]);
});

it('lets others add to a message before it is shown', async () => {
  const transform: FlashContentTransformer = (content, dismissFlash) => [
    ...content,
    'more',
    String(dismissFlash),
  ];
  flashContentTransformers.add(transform);
  await showFlash({ content: ['done'] });
  flashContentTransformers.delete(transform);
  expect(shown()[0]?.slice(0, 2)).toEqual(['done', 'more']);
});
