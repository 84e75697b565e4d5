/*
 * Measures how long the filter takes to respond to typing with 10000 suggested values, and how
 * many option rows it puts on the page. Each step types into the same field, so its text grows
 * from one step to the next.
 */
import { type Figure, measureChange, mountMeasured } from '#src/shared/benchmark';
import { PropertyFilter } from './property-filter';

/** In milliseconds. A key has to show at once. */
const LIMIT = 50;

const properties = [{ key: 'name', propertyLabel: 'Name', operators: [':'] as const }];
const options = Array.from({ length: 10_000 }, (_, index) => ({
  propertyKey: 'name',
  value: `Motor ${index + 1}`,
}));

export default async function measurePropertyFilter(): Promise<Figure[]> {
  const { container, unmount } = mountMeasured(
    <PropertyFilter
      query={{ operation: 'and', tokens: [] }}
      filteringProperties={properties}
      filteringOptions={options}
      virtualScroll
    />,
  );
  // `execCommand` inserts at the focused element, so the input needs focus first.
  container.querySelector('input')?.focus();
  let mostRows = 0;
  const figures: Figure[] = [];
  // The text becomes "o", "ot", then "otor 77", which is contained in 111 values: 77, 770 to 779
  // and 7700 to 7799.
  for (const [name, text] of [
    ['a letter that all values have', 'o'],
    ['a second letter', 't'],
    ['a letter more, which few values have', 'or 77'],
  ] as const) {
    const value = measureChange(() => document.execCommand('insertText', false, text));
    await new Promise((resolve) => setTimeout(resolve, 50));
    mostRows = Math.max(mostRows, container.querySelectorAll('[role=option]').length);
    figures.push({ name: `10000 values: type ${name}`, value, limit: LIMIT });
  }
  unmount();
  return [
    ...figures,
    { name: '10000 values: most rows on the page', value: mostRows, unit: 'rows', limit: 59 },
  ];
}
