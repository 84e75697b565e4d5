/*
 * Lists the looks of the button dropdown for the gallery, each as a small component under the name
 * of its state. Nearly all share one set of items, so the states differ by their props alone. The
 * one with a header uses the internal component, since title, description and the navigation
 * variant are set there.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { ButtonDropdown } from './button-dropdown';
import { InternalButtonDropdown } from './internal-button-dropdown';
import type { ButtonDropdownItems } from './item-tree';

/**
 * Between them the entries show an icon, an external link, a disabled item with its reason,
 * checkboxes in both states, a group with one disabled item and a group that is disabled as a
 * whole.
 */
const items: ButtonDropdownItems = [
  { id: 'edit', text: 'Edit', iconName: 'edit' },
  { id: 'manual', text: 'Open the manual', href: '#manual', external: true },
  {
    id: 'delete',
    text: 'Delete',
    disabled: true,
    disabledReason: 'Sensors are still paired with this asset.',
  },
  {
    text: 'Chart',
    items: [
      { id: 'rms', text: 'Mean value', itemType: 'checkbox', checked: true },
      { id: 'peak', text: 'Peak value', itemType: 'checkbox', checked: false },
    ],
  },
  {
    text: 'Move',
    items: [
      { id: 'up', text: 'Up' },
      { id: 'down', text: 'Down', disabled: true },
    ],
  },
  { text: 'Archive', disabled: true, items: [{ id: 'now', text: 'Now' }] },
];
/**
 * There is no handler, so the button can be pressed in the gallery without any effect.
 */
const mainAction = { text: 'Add asset' };

export default {
  family: 'Buttons',
  title: 'Button dropdown',
  states: {
    Normal: () => <ButtonDropdown items={items}>Actions</ButtonDropdown>,
    'Groups as menus': () => (
      <ButtonDropdown items={items} expandableGroups>
        Actions
      </ButtonDropdown>
    ),
    Primary: () => (
      <ButtonDropdown items={items} variant="primary" expandToViewport expandableGroups>
        Actions
      </ButtonDropdown>
    ),
    // The badge is on an extra item put before the shared ones, which leaves the other states
    // without it.
    Icon: () => (
      <ButtonDropdown items={[{ text: 'New', badge: true }, ...items]} variant="icon" ariaLabel="Actions" />
    ),
    Split: () => <ButtonDropdown items={items} mainAction={mainAction} ariaLabel="More actions" />,
    'Split, primary': () => (
      <ButtonDropdown items={items} variant="primary" mainAction={mainAction} ariaLabel="More actions" />
    ),
    Loading: () => (
      <ButtonDropdown items={items} loading>
        Actions
      </ButtonDropdown>
    ),
    Disabled: () => (
      <ButtonDropdown items={items} disabled>
        Actions
      </ButtonDropdown>
    ),
    'With a header': () => (
      <InternalButtonDropdown
        items={items}
        expandableGroups
        title="Pump 4"
        description="Hall 2, east side"
        variant="navigation"
      >
        Pump 4
      </InternalButtonDropdown>
    ),
  },
} satisfies GalleryEntry;
