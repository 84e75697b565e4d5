import type { ReactNode } from 'react';

/** What the gallery shows of one kit component. Each `*.gallery.tsx` in the kit exports one as its default. */
export interface GalleryEntry {
  /** The group it stands in, such as "Buttons". */
  family: string;
  /** The component's name in plain words, such as "Progress bar". */
  title: string;
  /** Its states by name; each is rendered as a component, so it may use hooks. */
  states: Readonly<Record<string, () => ReactNode>>;
  /**
   * The states that open something over the page at once, and take its focus. Among other components they would
   * lie over those, so they are shown only when theirs is looked at alone.
   */
  opened?: readonly string[];
  /** For a component that is a whole page: each state gets a window of its own, this many px wide. */
  windowWidth?: (stateName: string) => number;
}
