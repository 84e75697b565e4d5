/*
 * Measures how long the tree takes to show 2,000 locations and how long the slowest change of its
 * filter takes. The store is filled before mounting, and typing starts only when the rows are
 * drawn.
 */
import '#src/i18n/set-up';
import { FixtureProviders, fixtureRoot, signInToFixture } from '#src/context/fixture-program';
import type { LocationRecord } from '#src/model/records';
import { type Figure, measureChange, mountMeasured } from '#src/shared/benchmark';
import { sleep } from '#src/shared/sleep';
import { resetLocations } from '#src/store/slices/locations';
import { HierarchyAssignTab } from './hierarchy-assign-tab';

export const rounds = 3;

const siteCount = 40;
/**
 * The first 40 are children of the root, and the others are dealt out among them in turn: index 85
 * goes under 85 % 40 = 5. Each of the 40 gets 49 children.
 */
const locations = Array.from(
  { length: 2000 },
  (_, index): LocationRecord => ({
    Id: `/r//${index}`,
    DisplayName: `Location ${index}`,
    ...(index < siteCount
      ? { ParentId: fixtureRoot.Id, HierarchyLevel: 4 }
      : { ParentId: `/r//${index % siteCount}`, HierarchyLevel: 5 }),
  }),
);

export default async function measureLocationTree(): Promise<Figure[]> {
  signInToFixture().dispatch(resetLocations({ locations: [fixtureRoot, ...locations] }));
  const { time, container, unmount } = mountMeasured(
    <FixtureProviders>
      <HierarchyAssignTab />
    </FixtureProviders>,
  );
  // The root adds a row, so more than 2,000 are expected.
  while (container.querySelectorAll('tbody tr').length <= locations.length) await sleep(50);

  const input = container.querySelector<HTMLInputElement>('input[type=search]');
  if (!input) throw new Error('The tree has no filter.');
  const keys: number[] = [];
  for (const text of ['n', 'n ', 'n 1', 'n 19', 'n 1', 'n', '']) {
    keys.push(
      measureChange(() => {
        // Assigning `value` would update React's own record of it, and the event would then pass
        // for no change.
        input.setRangeText(text, 0, input.value.length);
        input.dispatchEvent(new Event('input', { bubbles: true }));
      }),
    );
    await sleep(150);
  }
  unmount();

  return [
    { name: "show the top of a project's 2,000 locations", value: time },
    { name: 'show the slowest key typed into their filter', value: Math.max(...keys), limit: 50 },
  ];
}
