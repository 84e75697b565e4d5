/*
 * Shows the side navigation in three states: links with groups that open, sections with a titled
 * group, and a logo with a control above two links. The item lists are constants, and a small
 * wrapper around the component keeps the active address in state, so following a link moves the
 * mark without leaving the page.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { Badge } from '#src/kit/display/status/badge/badge';
import { FormField } from '#src/kit/forms/field/form-field';
import { Input } from '#src/kit/forms/text/input/input';
import type { SideNavigationProps } from './internal-side-navigation';
import type { LinkItem, SideNavigationItems } from './item-tree';
import { SideNavigation } from './side-navigation';

/**
 * The address is the text behind a hash: makeLink('Feed pump') leads to '#Feed pump', and
 * activeHref has to match that string. The props are spread last, so they can replace the text or
 * the address.
 */
const makeLink = (text: string, props: Partial<LinkItem> = {}): LinkItem => ({
  type: 'link',
  text,
  href: `#${text}`,
  ...props,
});

/**
 * Stands outside the components because the expansion hooks compare records by reference. A list
 * built on each render would bring new records and drop what the user toggled.
 */
const plant: SideNavigationItems = [
  makeLink('Overview'),
  makeLink('Alarms', { info: <Badge color="red">3</Badge> }),
  {
    type: 'expandable-link-group',
    text: 'Boiler house',
    href: '#Boiler house',
    items: [makeLink('Feed pump'), makeLink('Exhaust fan of the second flue gas channel')],
  },
  {
    type: 'expandable-link-group',
    text: 'Workshop',
    href: '#Workshop',
    items: [makeLink('Lathe')],
  },
  { type: 'divider' },
  makeLink('Handbook', { external: true, externalIconAriaLabel: 'Opens a new tab' }),
];

const groups: SideNavigationItems = [
  {
    type: 'section',
    text: 'Plant',
    items: [
      makeLink('Sites'),
      { type: 'link-group', text: 'Gateways', href: '#Gateways', items: [makeLink('Offline')] },
    ],
  },
  { type: 'section', text: 'Reports', defaultExpanded: false, items: [makeLink('Weekly')] },
  { type: 'divider' },
  {
    type: 'section-group',
    title: 'Organisation',
    items: [
      makeLink('Users'),
      { type: 'section', text: 'Rights', items: [makeLink('Roles'), makeLink('Projects')] },
    ],
  },
];

/** Follows its own links, as a program with pages of its own would. */
function Navigation({ activeHref: first, ...props }: SideNavigationProps) {
  // The prop gives only the starting value; a later change of it doesn't reach this state.
  const [activeHref, setActiveHref] = useState(first);
  return (
    <SideNavigation
      {...props}
      activeHref={activeHref}
      onFollow={(event) => {
        // Details without an address are passed over, and the handbook, an external link, is left
        // to the browser.
        if (!('href' in event.detail) || event.detail.href === '#Handbook') return;
        event.preventDefault();
        setActiveHref(event.detail.href);
      }}
    />
  );
}

/**
 * The encoding turns the # of the fill colour into %23; a bare # would end the data and begin a
 * fragment.
 */
const logo = {
  alt: 'North works',
  src: `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 24"><path fill="#0073bb" d="M0 24V8l8-8v16L24 0v24zM32 4h64v4H32zM32 14h40v4H32z"/></svg>',
  )}`,
};

const entry: GalleryEntry = {
  family: 'Navigation',
  title: 'Side navigation',
  states: showInRoom(280, {
    'Links and groups that open': () => (
      <Navigation header={{ text: 'North works', href: '#' }} items={plant} activeHref="#Feed pump" />
    ),
    'Sections and groups': () => (
      <Navigation header={{ text: 'Settings', href: '#settings' }} items={groups} activeHref="#Users" />
    ),
    'With a logo and a control': () => (
      <Navigation
        header={{ logo, href: '#start' }}
        itemsControl={
          <FormField label="Site">
            <Input value="Boiler house" readOnly />
          </FormField>
        }
        items={plant.slice(0, 2)}
      />
    ),
  }),
};

export default entry;
