/*
 * Checks the side navigation in a real browser: when a group opens by itself, which events a click
 * causes and in what order, and that script addresses are refused. The tests share one small tree,
 * and listen supplies props that write each event down as a short string.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { SideNavigationProps } from './internal-side-navigation';
import type { SideNavigationItems } from './item-tree';
import { SideNavigation } from './side-navigation';

/**
 * Plant has no default and so starts open, which puts the link of the pump on view. The pump
 * itself starts closed unless the active page is inside it.
 */
const items: SideNavigationItems = [
  {
    type: 'section',
    text: 'Plant',
    items: [
      { type: 'link', text: 'Alarms', href: '#alarms' },
      {
        type: 'expandable-link-group',
        text: 'Pump',
        href: '#pump',
        items: [{ type: 'link', text: 'Drive end', href: '#drive' }],
      },
    ],
  },
];

const getLink = (name: string) => page.getByRole('link', { name });
/**
 * The state is read from the link of the group, which carries aria-expanded.
 */
const isGroupOpen = () => getLink('Pump').element().getAttribute('aria-expanded') === 'true';

/** Notes the events in their order, and keeps the browser on the page. */
function listen() {
  const told: string[] = [];
  const props: SideNavigationProps = {
    items,
    onFollow(event) {
      // The detail may be any item or the header, and not all of these have a text.
      told.push(`follow ${'text' in event.detail && event.detail.text}`);
      event.preventDefault();
    },
    onChange: ({ detail }) => void told.push(`${detail.item.text} ${detail.expanded}`),
  };
  return { told, props };
}

test('a group opens for the active page, but stays closed once the user has closed it', async () => {
  const { told, props } = listen();
  const { rerender } = await render(<SideNavigation {...props} activeHref="#alarms" />);
  expect(isGroupOpen()).toBe(false);
  await rerender(<SideNavigation {...props} activeHref="#drive" />);
  await expect.element(getLink('Drive end')).toHaveAttribute('aria-current', 'page');
  await page.getByRole('button', { name: 'Pump' }).click();
  // Only the click of the user is told. The opening that came from the new active page caused no
  // event.
  expect(told).toEqual(['Pump false']);
  // Leaves the group's page and comes back, which would open the group again if the user's choice
  // weren't remembered.
  for (const activeHref of ['#alarms', '#drive'])
    await rerender(<SideNavigation {...props} activeHref={activeHref} />);
  expect(isGroupOpen()).toBe(false);
  // The clone has equal contents but new objects. The choice belongs to the old records, so the
  // group follows the active page again.
  await rerender(<SideNavigation {...props} items={structuredClone(items)} activeHref="#drive" />);
  expect(isGroupOpen()).toBe(true);
});

test('following the link of a closed group opens it; a click that opens a tab does neither', async () => {
  const { told, props } = listen();
  const { hash } = location;
  await render(<SideNavigation {...props} header={{ text: 'Works', href: '#' }} />);
  // Stops the browser from really opening a tab. It listens on the window, which the click reaches
  // after the component has handled it.
  const openTab = vi.fn((event: Event) => event.preventDefault());
  window.addEventListener('click', openTab);
  await getLink('Pump').click({ modifiers: ['Control'] });
  window.removeEventListener('click', openTab);
  expect(told).toEqual([]);
  await getLink('Pump').click();
  await getLink('Pump').click();
  await getLink('Works').click();
  await page.getByRole('button', { name: 'Plant' }).click();
  // The second click on the pump gives only a follow, as the group is open by then.
  expect(told).toEqual(['follow Pump', 'Pump true', 'follow Pump', 'follow Works', 'Plant false']);
  expect(location.hash).toBe(hash);
});

test('a script address never reaches the page', async () => {
  // Keeps the messages of the expected failure out of the test output.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const script: SideNavigationItems = [{ type: 'link', text: 'Alarms', href: 'javascript:alert(1)' }];
  await expect(render(<SideNavigation items={script} />)).rejects.toThrow('javascript: URL was blocked');
});
