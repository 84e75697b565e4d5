/*
 * Measures how long the browser needs to mount many copies of a component, so that the kit's
 * buttons can be set beside plain ones. It puts one function on `window`, which returns an object
 * from label to milliseconds. Each figure mounts into a container of its own, removed before the
 * next begins.
 */
import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import '../../src/kit/core/looks/theme.css';
import { Button } from '../../src/kit/display/buttons/button/button';
import { ButtonDropdown } from '../../src/kit/display/buttons/button-dropdown/button-dropdown';

const menu = [
  { id: 'edit', text: 'Edit' },
  { id: 'delete', text: 'Delete' },
];

// Called by `npm run bench`.
Object.assign(window, {
  measureMounts: () => ({
    '1,000 plain buttons': measureMount(1000, () => <button type="button">Measure</button>),
    '1,000 kit buttons': measureMount(1000, () => <Button>Measure</Button>),
    '100 kit button dropdowns': measureMount(100, () => (
      <ButtonDropdown items={menu}>Actions</ButtonDropdown>
    )),
  }),
});

/** The milliseconds until the browser knows the place of each component. */
function measureMount(count: number, Component: () => ReactNode): number {
  const container = document.body.appendChild(document.createElement('div'));
  const root = createRoot(container);
  // biome-ignore lint/suspicious/noArrayIndexKey: they never change.
  const components = Array.from({ length: count }, (_, index) => <Component key={index} />);
  const start = performance.now();
  // Without `flushSync`, `render` would merely schedule the work and the clock would stop too
  // early.
  flushSync(() => root.render(components));
  // Reading a box forces layout now, within the measured time.
  container.getBoundingClientRect();
  const time = performance.now() - start;
  root.unmount();
  container.remove();
  return time;
}
