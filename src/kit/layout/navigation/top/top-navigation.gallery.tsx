/*
 * Shows the top navigation in the gallery at the widths where its look changes. The same bar with
 * the same data is put into rooms from 1200 down to 320 px, so the differences come from the bar's
 * own measuring and not from props. Only the state without a logo passes props of its own.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { Input } from '#src/kit/forms/text/input/input';
import type { TopNavigationProps } from './internal-top-navigation';
import { TopNavigation } from './top-navigation';
import type { TopNavigationUtilityDefinition } from './utility-definitions';

/**
 * The drawing has to be encoded, as the bare # of its color would otherwise start the fragment of
 * the address and cut the image short.
 */
const logo = {
  alt: 'North works',
  src: `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32" viewBox="0 0 24 24"><path fill="#6cc5ff" d="M0 24V8l8-8v16L24 0v24z"/></svg>',
  )}`,
};

/**
 * Handbook has no icon, so it keeps its text even in the state without texts. Alarms never moves
 * into the menu, so it can be seen in each of the narrow rooms.
 */
const utilities: TopNavigationUtilityDefinition[] = [
  {
    type: 'button',
    text: 'Handbook',
    href: '#handbook',
    external: true,
    externalIconAriaLabel: 'Opens a new tab',
  },
  { type: 'button', iconName: 'notification', text: 'Alarms', badge: true, disableUtilityCollapse: true },
  {
    type: 'menu-dropdown',
    iconName: 'settings',
    text: 'Settings',
    items: [
      { id: 'units', text: 'Units' },
      {
        text: 'Organisation',
        items: [
          { id: 'users', text: 'Users', href: '#users' },
          { id: 'projects', text: 'Projects', disabled: true },
        ],
      },
    ],
  },
  {
    type: 'menu-dropdown',
    iconName: 'user-profile',
    text: 'Ines Holm',
    description: 'ines.holm@north.example',
    items: [{ id: 'out', text: 'Sign out' }],
  },
];

const i18nStrings = {
  searchIconAriaLabel: 'Search',
  searchDismissIconAriaLabel: 'Close the search',
  overflowMenuTriggerText: 'More',
  overflowMenuTitleText: 'All',
  overflowMenuBackIconAriaLabel: 'Back',
  overflowMenuDismissIconAriaLabel: 'Close the menu',
};

/**
 * Keeps the text of the search field, which is controlled and would not change without this state.
 * Props are spread last, so even `search={undefined}` takes effect and removes the search.
 */
function Bar(props: Partial<TopNavigationProps>) {
  const [text, setText] = useState('');
  return (
    <TopNavigation
      identity={{ href: '#', title: 'Condition monitoring', logo }}
      i18nStrings={i18nStrings}
      search={
        <Input
          type="search"
          ariaLabel="Find an asset"
          placeholder="Find an asset"
          value={text}
          onChange={({ detail }) => setText(detail.value)}
        />
      }
      utilities={utilities}
      {...props}
    />
  );
}

/**
 * The rooms are spread into one object, so the names of the states have to differ: a repeated name
 * would replace the earlier state.
 */
const entry: GalleryEntry = {
  family: 'Navigation',
  title: 'Top navigation',
  states: {
    ...showInRoom(1200, { 'With room for all': () => <Bar /> }),
    ...showInRoom(980, { 'Without texts': () => <Bar /> }),
    ...showInRoom(800, { 'With its search behind a button': () => <Bar /> }),
    ...showInRoom(460, { 'With a menu for the rest': () => <Bar /> }),
    ...showInRoom(320, { 'Without its title': () => <Bar /> }),
    ...showInRoom(600, {
      'Without a logo': () => (
        <Bar
          identity={{ href: '#', title: 'Condition monitoring' }}
          search={undefined}
          utilities={[{ type: 'button', variant: 'primary-button', text: 'Add a sensor' }]}
        />
      ),
    }),
  },
};

export default entry;
