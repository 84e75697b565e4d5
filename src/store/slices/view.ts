import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { isPhoneShell } from '#src/platform/phone-shell';

/** Lower bounds of the window's width in pixels. */
const viewportBounds = { xxxs: 0, xxs: 576, xs: 768, s: 992, m: 1200, l: 1400, xl: 1920 };
export type Viewport = keyof typeof viewportBounds;

/** Empty until start-up has measured the window. */
export interface ViewState {
  viewport?: Viewport;
  width?: number;
  height?: number;
  /** The phone layout is in use. */
  mobile?: boolean;
  orientation?: 'portrait' | 'landscape';
  /** How many full-screen dialogs are open. */
  fullscreenModals?: number;
}

const initialState: ViewState = {};

export const viewSlice = createSlice({
  name: 'view',
  initialState,
  reducers: {
    setViewport: (
      view,
      { payload: { width, height } }: PayloadAction<{ width: number; height: number }>,
    ) => ({
      ...view,
      width,
      height,
      viewport: viewportOf(width),
      mobile: isPhoneShell() || isPhoneSized(width, height),
    }),
    /** Takes the platform's orientation type, such as "landscape-primary". */
    setOrientation(view, { payload: type }: PayloadAction<string | undefined>) {
      if (type) view.orientation = type.startsWith('portrait') ? 'portrait' : 'landscape';
      else delete view.orientation;
    },
    pushFullscreenModal(view) {
      view.fullscreenModals = (view.fullscreenModals ?? 0) + 1;
    },
    popFullscreenModal(view) {
      view.fullscreenModals = Math.max(0, (view.fullscreenModals ?? 0) - 1);
    },
  },
});

export const { popFullscreenModal, pushFullscreenModal, setOrientation, setViewport } = viewSlice.actions;

function viewportOf(width: number): Viewport {
  const classes = Object.keys(viewportBounds) as Viewport[];
  return classes.findLast((viewport) => viewportBounds[viewport] <= width) ?? 'xxxs';
}

/** Whether the window is no larger than a phone, which may be held either way. */
function isPhoneSized(width: number, height: number): boolean {
  return Math.min(width, height) <= 768 && Math.max(width, height) <= 992;
}
