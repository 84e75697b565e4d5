/*
 * Shows a toolbar in the gallery with a group, icon buttons and a menu, among them a disabled and
 * a loading item.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { ButtonGroup, type ButtonGroupProps } from './button-group';

/**
 * The group comes first, so a single divider shows, between it and Copy. Clicking Helpful or Copy
 * also shows the feedback tooltip.
 */
const items: ButtonGroupProps['items'] = [
  {
    type: 'group',
    text: 'Rate',
    items: [
      {
        type: 'icon-button',
        id: 'good',
        text: 'Helpful',
        iconName: 'thumbs-up',
        popoverFeedback: 'Thank you',
      },
      { type: 'icon-button', id: 'bad', text: 'Not helpful', iconName: 'thumbs-down', disabled: true },
    ],
  },
  { type: 'icon-button', id: 'copy', text: 'Copy', iconName: 'copy', popoverFeedback: 'Copied' },
  { type: 'icon-button', id: 'refresh', text: 'Refresh', iconName: 'refresh', loading: true },
  {
    type: 'menu-dropdown',
    id: 'more',
    text: 'More',
    items: [
      { id: 'edit', text: 'Edit' },
      { id: 'cut', text: 'Cut' },
    ],
  },
];

export default {
  family: 'Buttons',
  title: 'Button group',
  states: { 'All kinds of items': () => <ButtonGroup variant="icon" ariaLabel="Message" items={items} /> },
} satisfies GalleryEntry;
