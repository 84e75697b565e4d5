import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { FlashbarItem } from '../flashbar-item';

/** Where an element's centre is in the stack, and how wide it is, in px. A movement under way doesn't count. */
interface Place {
  x: number;
  y: number;
  width: number;
}

/** Lets messages slide to their new places when the pile is expanded or collapsed, or when others come and go. */
export function useStackTransition(
  root: RefObject<HTMLElement | null>,
  items: readonly FlashbarItem[],
  isExpanded: boolean,
  isReducedMotion: boolean,
) {
  // Without an id an item can't be told from the one that stood in its place.
  const ids = items.every(({ id }) => id) && items.map(({ id }) => id).join('\n');
  const arrangement = `${isExpanded}\n${ids}`;
  const last = useRef<{ arrangement: string; places: ReadonlyMap<HTMLElement, Place> }>(undefined);

  useLayoutEffect(() => {
    const places = measurePlaces(root.current);
    if (!isReducedMotion && last.current && last.current.arrangement !== arrangement) {
      animateStackTransition(last.current.places, places);
    }
    last.current = { arrangement, places };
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
    const start = old
      ? { transform: `translate(${old.x - x}px, ${old.y - y}px) scale(${old.width / width})` }
      : { transform: `translateY(${-0.2 * y}px) scale(0.9)`, opacity: 0 };
    element.animate([start, {}], { duration: 180, easing: 'ease-out' });
  }
}
