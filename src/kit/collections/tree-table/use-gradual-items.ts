import { startTransition, useEffect, useState } from 'react';

/** More than fill a screen, and few enough to be laid out between two keystrokes. */
const NEW_ITEMS_PER_RENDER = 100;

/** In ms. Longer than the gap between two keys of a word. */
const TYPING_PAUSE = 500;

/**
 * The items, of which many new ones arrive over several renders: the browser can't be interrupted while it lays out
 * what a render has added. All but the first of them wait until the filter's text has rested, as the next key may
 * send them away again. Those that were there already always stay.
 */
export function useGradualItems<Item>(items: readonly Item[], filteringText: string | undefined): Item[] {
  const [known, setKnown] = useState<ReadonlySet<Item>>(new Set());
  const [restedText, setRestedText] = useState(filteringText);
  const staying = items.filter((item) => known.has(item));
  const arriving = new Set(items.filter((item) => !known.has(item)).slice(0, NEW_ITEMS_PER_RENDER));
  const shown = items.filter((item) => known.has(item) || arriving.has(item));

  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setRestedText(filteringText)), TYPING_PAUSE);
    return () => clearTimeout(timer);
  }, [filteringText]);

  useEffect(() => {
    const next = restedText === filteringText ? shown : staying;
    if (next.length > staying.length || staying.length < known.size)
      startTransition(() => setKnown(new Set(next)));
  });
  return shown;
}
