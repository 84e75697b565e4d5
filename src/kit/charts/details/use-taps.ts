import { useRef } from 'react';

/** Tells a finger from a mouse: the browser reports a tap as one move of the mouse and a click. */
export function useTaps() {
  const tap = useRef<'begun' | 'moved'>(undefined);
  return {
    onTouchStart() {
      tap.current = 'begun';
    },
    /** To be asked on every move. A popover that came with it could lie under the finger, and take the click. */
    isMoveOfTap(): boolean {
      // What moves the mouse again is a mouse.
      tap.current = tap.current === 'begun' ? 'moved' : undefined;
      return tap.current !== undefined;
    },
    /** To be asked on every click. No finger ever leaves the plot, so what a tap opens needs its button to close. */
    isClickOfTap(): boolean {
      const isTap = tap.current !== undefined;
      tap.current = undefined;
      return isTap;
    },
  };
}
