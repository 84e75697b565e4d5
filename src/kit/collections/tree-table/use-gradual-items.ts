import { startTransition, useEffect, useState } from 'react';

/** More than fill a screen, and few enough to be laid out between two keystrokes. */
const NEW_ITEMS_PER_RENDER = 100;

/**
 * The items, of which many new ones arrive over several renders: the browser can't be interrupted while it lays out
 * what a render has added. Those that were there already always stay.
 */
export function useGradualItems<Item>(items: readonly Item[]): Item[] {
  const [known, setKnown] = useState<ReadonlySet<Item>>(new Set());
  const arriving = new Set(items.filter((item) => !known.has(item)).slice(0, NEW_ITEMS_PER_RENDER));
  const shown = items.filter((item) => known.has(item) || arriving.has(item));

  useEffect(() => {
    if (arriving.size > 0 || shown.length < known.size) startTransition(() => setKnown(new Set(shown)));
  });
  return shown;
}
