import { type RefObject, type UIEventHandler, useState } from 'react';

/** Returns the scroll handler that keeps all the given elements at one horizontal position. */
export function useScrollSync(
  elements: ReadonlyArray<RefObject<HTMLElement | null>>,
): UIEventHandler<HTMLElement> {
  // A position that was written here comes back as an event, by when the user may have scrolled on.
  const [written] = useState(() => new WeakMap<HTMLElement, number>());
  return ({ currentTarget: source }) => {
    const isEcho = written.get(source) === source.scrollLeft;
    written.delete(source);
    if (isEcho) return;
    for (const { current: element } of elements) {
      if (!element || element === source) continue;
      element.scrollLeft = source.scrollLeft;
      written.set(element, element.scrollLeft);
    }
  };
}
