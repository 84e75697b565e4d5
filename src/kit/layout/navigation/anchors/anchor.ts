import type { ReactNode } from 'react';

/** A section of the page, as its contents name it. */
export interface Anchor {
  text: string;
  /** "#" and the id of the section. */
  href: string;
  /** 1 for a section that stands in no other. */
  level: number;
  /** Stands after the text. */
  info?: ReactNode;
}
