import { useEffect, useState } from 'react';
import type { Anchor } from './anchor';

/** The address of the section that is being read, where none is given: as the window scrolls, it is found anew. */
export function useScrollSpy(
  anchors: readonly Anchor[],
  offset: number,
  givenHref: string | undefined,
): string | undefined {
  const [found, setFound] = useState<string>();
  // Ids may hold blanks, but no addresses hold line ends.
  const hrefs = anchors.map(({ href }) => href).join('\n');

  useEffect(() => {
    if (givenHref) return;
    const update = () => setFound(findSectionInView(hrefs.split('\n'), offset));
    update();
    window.addEventListener('scroll', update, { passive: true });
    return () => window.removeEventListener('scroll', update);
  }, [givenHref, hrefs, offset]);

  return givenHref || found;
}

function findSectionInView(hrefs: readonly string[], offset: number): string | undefined {
  const { innerHeight, scrollY } = window;
  const { scrollHeight } = document.body;
  const sections = hrefs.map((href) => ({
    href,
    rect: document.getElementById(href.slice(1))?.getBoundingClientRect(),
  }));

  // The last section may be too short to ever reach the top.
  const last = sections.at(-1);
  const isAtEnd = scrollHeight > innerHeight && Math.ceil(scrollY) >= Math.floor(scrollHeight - innerHeight);
  if (last?.rect && isAtEnd) return last.href;

  const endsInView = sections.filter(({ rect }) => rect && rect.bottom <= innerHeight);
  const inView = endsInView.find(({ rect }) => rect && rect.top >= offset);
  // Within a section that is longer than the window, the one before it counts.
  return (inView ?? (scrollY > 0 ? endsInView.at(-1) : undefined))?.href;
}
