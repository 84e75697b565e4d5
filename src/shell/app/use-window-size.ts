import { useLayoutEffect } from 'react';
import { setOrientation, setViewport } from '../../store/slices/view';
import { useAppDispatch } from '../../store/store';

/** Keeps the store's view in step with the window. The first measure is taken before anything is painted. */
export function useWindowSize() {
  const dispatch = useAppDispatch();
  useLayoutEffect(() => {
    const measure = () => {
      dispatch(setViewport({ width: window.innerWidth, height: window.innerHeight }));
      // Some web views don't tell.
      const orientation: ScreenOrientation | undefined = window.screen.orientation;
      if (orientation) dispatch(setOrientation(orientation.type));
    };
    measure();
    window.addEventListener('resize', measure);
    window.addEventListener('orientationchange', measure);
    return () => {
      window.removeEventListener('resize', measure);
      window.removeEventListener('orientationchange', measure);
    };
  }, [dispatch]);
}
