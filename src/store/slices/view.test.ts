import { afterEach, expect, it, vi } from 'vitest';
import {
  countDialog,
  discountDialog,
  popFullscreenModal,
  pushFullscreenModal,
  setOrientation,
  setViewport,
  viewSlice,
} from './view';

const { reducer } = viewSlice;

afterEach(() => {
  vi.unstubAllGlobals();
});

it.each([
  ['a phone held upright', 375, 812, 'xxxs', true],
  ['a phone held sideways', 812, 375, 'xs', true],
  ['a tablet', 768, 1024, 'xs', false],
  ['a small laptop', 1024, 768, 's', false],
  ['a wide screen', 1920, 1080, 'xl', false],
])('fits the layout to %s', (_, width, height, viewport, mobile) => {
  expect(reducer({}, setViewport({ width, height }))).toMatchObject({ viewport, mobile });
  vi.stubGlobal('phoneShell', { platformId: 'ios' });
  expect(reducer({}, setViewport({ width, height })).mobile).toBe(true);
});

it('keeps the layout while a dialog is open, and fits it afterwards', () => {
  const desk = reducer({}, setViewport({ width: 1366, height: 650 }));
  const zoomed = [countDialog(), setViewport({ width: 911, height: 433 })].reduce(reducer, desk);
  expect(zoomed).toMatchObject({ viewport: 'xs', mobile: false });
  expect(reducer(zoomed, discountDialog()).mobile).toBe(true);
});

it.each([
  ['portrait-secondary', 'portrait'],
  ['landscape-primary', 'landscape'],
  ['', undefined],
])('reads the orientation type "%s"', (type, orientation) => {
  expect(reducer({ orientation: 'landscape' }, setOrientation(type)).orientation).toBe(orientation);
});

it('counts the open full-screen dialogs, never below none', () => {
  const actions = [popFullscreenModal(), pushFullscreenModal(), pushFullscreenModal(), popFullscreenModal()];
  expect(actions.reduce<ReturnType<typeof reducer>>(reducer, {}).fullscreenModals).toBe(1);
});
