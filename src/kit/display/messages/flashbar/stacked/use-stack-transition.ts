import { type RefObject, useLayoutEffect, useRef } from 'react';

/** Where an element's centre is in the stack, and how wide it is, in px. A movement under way doesn't count. */
interface Place {
  x: number;
  y: number;
  width: number;
}

/** Lets messages slide from their last places to their new ones whenever `moves` has changed. */
export function useStackTransition(root: RefObject<HTMLElement | null>, moves: number) {
  const last = useRef<{ moves: number; places: ReadonlyMap<HTMLElement, Place> }>(undefined);

  useLayoutEffect(() => {
    const places = measurePlaces(root.current);
    if (last.current && last.current.moves !== moves) animateStackTransition(last.current.places, places);
    last.current = { moves, places };
  });
}

function measurePlaces(root: HTMLElement | null): ReadonlyMap<HTMLElement, Place> {
  const parts = root?.querySelectorAll<HTMLElement>(':scope > ul > li, :scope > div') ?? [];
  return new Map(
    [...parts].map((element) => {
      const { offsetLeft, offsetTop, offsetWidth, offsetHeight } = element;
      return [
        element,
        { x: offsetLeft + offsetWidth / 2, y: offsetTop + offsetHeight / 2, width: offsetWidth },
      ];
    }),
  );
}

function animateStackTransition(from: ReadonlyMap<HTMLElement, Place>, to: ReadonlyMap<HTMLElement, Place>) {
  for (const [element, { x, y, width }] of to) {
    const old = from.get(element);
    // A new message on top enters by itself; any other lay beneath the one that was closed.
    if (!old && element.matches('li:first-child')) continue;
    const start = old
      ? { transform: `translate(${old.x - x}px, ${old.y - y}px) scale(${old.width / width})` }
      : { transform: `translateY(${-0.2 * y}px) scale(0.9)`, opacity: 0 };
    element.animate([start, {}], { duration: 180, easing: 'ease-out' });
  }
}
