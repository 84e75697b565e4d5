/*
 * Measures how long it takes to mount many buttons at once. The plain HTML buttons give a figure
 * to hold the kit's against, at the same count of 1,000; dropdowns are measured by the hundred.
 */
import type { ComponentType } from 'react';
import { type Figure, mountMeasured } from '#src/shared/benchmark';
import { Button } from './button/button';
import { ButtonDropdown } from './button-dropdown/button-dropdown';

const menu = [
  { id: 'edit', text: 'Edit' },
  { id: 'delete', text: 'Delete' },
];

export default function measureButtons(): Figure[] {
  return [
    {
      name: 'show 1,000 plain buttons',
      value: measureMany(1000, () => <button type="button">Measure</button>),
    },
    { name: 'show 1,000 kit buttons', value: measureMany(1000, () => <Button>Measure</Button>) },
    {
      name: 'show 100 kit button dropdowns',
      value: measureMany(100, () => <ButtonDropdown items={menu}>Actions</ButtonDropdown>),
    },
  ];
}

function measureMany(count: number, Component: ComponentType): number {
  // biome-ignore lint/suspicious/noArrayIndexKey: they never change.
  const components = Array.from({ length: count }, (_, index) => <Component key={index} />);
  const { time, unmount } = mountMeasured(components);
  // Taken down before returning, so that these components aren't still in the page while the next
  // figure is measured.
  unmount();
  return time;
}
