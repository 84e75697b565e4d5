import { type Figure, measureChange, mountMeasured } from '../../../shared/benchmark';
import { type Location, LocationTree } from './fixture-locations';

export const rounds = 5;

const locations: Location[] = Array.from({ length: 2000 }, (_, index) => ({
  Id: `Location ${index}`,
  ParentId: index ? `Location ${Math.floor((index - 1) / 8)}` : '',
}));

export default async function measureTreeTable(): Promise<Figure[]> {
  const { time, container, render, unmount } = mountMeasured(
    <LocationTree locations={locations} selectionType="single" />,
  );
  const polled = structuredClone(locations);
  const poll = render(<LocationTree locations={polled} selectionType="single" />);

  const input = container.querySelector('input');
  const type = (text: string) =>
    measureChange(() => {
      input?.setRangeText(text, 0, input.value.length);
      input?.dispatchEvent(new Event('input', { bubbles: true }));
    });
  const waitForRows = async (isDone: (count: number) => boolean) => {
    const start = performance.now();
    while (!isDone(container.querySelectorAll('tbody tr').length)) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  };

  const keys = ['1', '19', '199'].map(type);
  const narrowing = await waitForRows((count) => count < 100);
  keys.push(type(''));
  const widening = await waitForRows((count) => count === locations.length);
  unmount();

  return [
    { name: 'show a tree of 2,000 locations', value: time },
    { name: 'take a poll with the same locations', value: poll },
    { name: 'show the slowest key typed into its filter', value: Math.max(...keys), limit: 50 },
    { name: 'until the matches follow', value: narrowing },
    { name: 'until all locations are back', value: widening },
  ];
}
