import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';

/**
 * The default export of a `*.bench.ts(x)` file measures one round and returns a list of these, or a promise of
 * it. `npm run bench` prints the medians of 9 rounds, or of as many as the file exports as `rounds`.
 */
export interface Figure {
  name: string;
  value: number;
  /** Milliseconds, unless another is named. */
  unit?: string;
  /** The highest value that will do. */
  limit?: number;
}

/** The milliseconds until the browser knows the place of everything that `change` has changed. */
export function measureChange(change: () => void): number {
  const start = performance.now();
  flushSync(change);
  document.body.getBoundingClientRect();
  return performance.now() - start;
}

/** Puts content on the page, and tells how long that took. */
export function mountMeasured(content: ReactNode) {
  const container = document.body.appendChild(document.createElement('div'));
  const root = createRoot(container);
  const render = (changed: ReactNode) => measureChange(() => root.render(changed));
  const unmount = () => {
    root.unmount();
    container.remove();
  };
  return { time: render(content), container, render, unmount };
}
