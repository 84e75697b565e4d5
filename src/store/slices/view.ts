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
  /** The phone layout is in use. Open dialogs keep it as it is: they would lose what was typed into them. */
  mobile?: boolean;
  openDialogs?: number;
  orientation?: 'portrait' | 'landscape';
  /** How many full-screen dialogs are open. */
  fullscreenModals?: number;
}

const initialState: ViewState = {};

export const viewSlice = createSlice({
  name: 'view',
  initialState,
  reducers: {
    setViewport: (view, { payload: { width, height } }: PayloadAction<{ width: number; height: number }>) =>
      fitLayout({ ...view, width, height, viewport: viewportOf(width) }),
    countDialog: (view) => ({ ...view, openDialogs: (view.openDialogs ?? 0) + 1 }),
    discountDialog: (view) => fitLayout({ ...view, openDialogs: Math.max(0, (view.openDialogs ?? 0) - 1) }),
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

export const {
  countDialog,
  discountDialog,
  popFullscreenModal,
  pushFullscreenModal,
  setOrientation,
  setViewport,
} = viewSlice.actions;

function viewportOf(width: number): Viewport {
  const classes = Object.keys(viewportBounds) as Viewport[];
  return classes.findLast((viewport) => viewportBounds[viewport] <= width) ?? 'xxxs';
}

function fitLayout(view: ViewState): ViewState {
  const { width, height, openDialogs } = view;
  if (openDialogs || width === undefined || height === undefined) return view;
  return { ...view, mobile: isPhoneShell() || isPhoneSized(width, height) };
}

/** Whether the window is no larger than a phone, which may be held either way. */
function isPhoneSized(width: number, height: number): boolean {
  return Math.min(width, height) <= 768 && Math.max(width, height) <= 992;
}
