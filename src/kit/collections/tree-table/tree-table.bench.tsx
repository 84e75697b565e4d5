/*
 * Measures a large tree table through its life: first render, gradual filling, a poll with equal
 * data, typing into the filter and clearing it. The steps share one mounted table and must run in
 * this order, each waiting for the rows that the one before has changed.
 */
import { type Figure, measureChange, mountMeasured } from '#src/shared/benchmark';
import { type Location, LocationTree } from './fixture-locations';

export const rounds = 5;

/**
 * Gives each parent up to eight children: locations 1 to 8 are below 0, and 9 is the first below
 * 1.
 */
const locations: Location[] = Array.from({ length: 2000 }, (_, index) => ({
  Id: `Location ${index}`,
  ParentId: index ? `Location ${Math.floor((index - 1) / 8)}` : '',
}));

export default async function measureTreeTable(): Promise<Figure[]> {
  const { time, container, render, unmount } = mountMeasured(
    <LocationTree locations={locations} selectionType="single" />,
  );
  const input = container.querySelector('input');
  const type = (text: string) =>
    measureChange(() => {
      // Bypasses the value setter that React watches; after a plain assignment it would see no
      // change and drop the event.
      input?.setRangeText(text, 0, input.value.length);
      input?.dispatchEvent(new Event('input', { bubbles: true }));
    });

  /** Tells how long the rows took, and the longest that a key would have had to wait meanwhile. */
  async function waitForRows(isDone: (count: number) => boolean) {
    const start = performance.now();
    let longestWait = 0;
    for (let last = start; !isDone(container.querySelectorAll('tbody tr').length); last = performance.now()) {
      await new Promise((resolve) => setTimeout(resolve));
      // Forces the layout, so that its cost counts towards the wait.
      container.getBoundingClientRect();
      longestWait = Math.max(longestWait, performance.now() - last);
    }
    return { total: performance.now() - start, longestWait };
  }
  const areAll = (count: number) => count === locations.length;

  const filling = await waitForRows(areAll);
  // Equal data in new objects, as a fresh response would bring.
  const polled = structuredClone(locations);
  const poll = render(<LocationTree locations={polled} selectionType="single" />);
  const keys = ['1', '19', '199'].map(type);
  const narrowing = await waitForRows((count) => count < 100);
  keys.push(type(''));
  const widening = await waitForRows(areAll);
  unmount();

  return [
    { name: 'show the top of a tree of 2,000 locations', value: time },
    { name: 'until the rest has followed', value: filling.total },
    { name: 'take a poll with the same locations', value: poll },
    { name: 'show the slowest key typed into the filter', value: Math.max(...keys), limit: 50 },
    { name: 'longest wait while the rows that do not match go', value: narrowing.longestWait },
    { name: 'longest wait while they come back', value: widening.longestWait },
  ];
}
