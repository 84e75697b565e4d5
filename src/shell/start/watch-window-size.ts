import { setOrientation, setViewport } from '#src/store/slices/view';
import type { AppStore } from '#src/store/store';

/** Keeps the store's view in step with the window, from now on. */
export function watchWindowSize({ dispatch }: AppStore) {
  const measure = () => {
    dispatch(setViewport({ width: window.innerWidth, height: window.innerHeight }));
    // Some web views don't tell how they are held.
    const orientation: ScreenOrientation | undefined = window.screen.orientation;
    if (orientation) dispatch(setOrientation(orientation.type));
  };
  measure();
  window.addEventListener('resize', measure);
  window.addEventListener('orientationchange', measure);
}
