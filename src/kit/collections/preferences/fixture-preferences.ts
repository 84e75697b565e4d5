/*
 * Sample preferences with a definition for the page size, the looks, the sticky columns and the
 * content display, complete with announcements. As `satisfies` checks the object without widening
 * it, its members keep their inferred types and aren't optional to whoever reads them.
 */
import type { CollectionPreferencesProps } from './collection-preferences';

/** The preferences of a table of machines. */
export const fixturePreferences = {
  title: 'Preferences',
  confirmLabel: 'Confirm',
  cancelLabel: 'Cancel',
  pageSizePreference: {
    title: 'Page size',
    options: [10, 20, 50].map((value) => ({ value, label: `${value} machines` })),
  },
  wrapLinesPreference: { label: 'Wrap lines', description: 'Shows all of a long text' },
  stripedRowsPreference: { label: 'Striped rows', description: 'Shades every other row' },
  contentDensityPreference: { label: 'Compact', description: 'Shows more rows on a screen' },
  stickyColumnsPreference: {
    first: {
      title: 'Keep first columns in view',
      description: 'While the table scrolls sideways',
      options: [
        { value: 0, label: 'None' },
        { value: 1, label: 'First column' },
      ],
    },
    last: {
      title: 'Keep last column in view',
      options: [
        { value: 0, label: 'No' },
        { value: 1, label: 'Yes' },
      ],
    },
  },
  contentDisplayPreference: {
    title: 'Columns',
    description: 'Choose which columns are shown, and in which order.',
    options: [
      { id: 'name', label: 'Name', alwaysVisible: true },
      { id: 'hall', label: 'Hall' },
      { id: 'speed', label: 'Speed' },
      { id: 'temperature', label: 'Temperature at the drive end' },
    ],
    dragHandleAriaLabel: 'Drag handle',
    dragHandleAriaDescription:
      'Space or Enter takes hold of the column and drops it, the arrow keys move it, Escape leaves it where it was.',
    // Positions count from 1, so the second of four columns gives 'Picked up column 2 of 4'.
    liveAnnouncementDndStarted: (position, total) => `Picked up column ${position} of ${total}`,
    // A column from position 2 gives 'Moved to 3 of 4' one step down, and 'Back at its own place'
    // when it returns to 2.
    liveAnnouncementDndItemReordered: (initial, current, total) =>
      current === initial ? 'Back at its own place' : `Moved to ${current} of ${total}`,
    // The total is passed too, but a function may take fewer parameters than its type lists. A
    // drop without a move gives 'Dropped at 2, was at 2'.
    liveAnnouncementDndItemCommitted: (initial, final) => `Dropped at ${final}, was at ${initial}`,
    liveAnnouncementDndDiscarded: 'Left where it was',
  },
} satisfies CollectionPreferencesProps;
