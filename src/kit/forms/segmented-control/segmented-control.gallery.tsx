/*
 * Lists the states of the segmented control for the gallery. `showControl` turns a set of options
 * into a component that keeps its own selection, so that a choice made in the gallery sticks.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import type { SegmentOption } from './segment-toolbar';
import { SegmentedControl } from './segmented-control';

const showControl = (options: SegmentOption[]) => () => {
  // Starts on the first option; an empty list gives undefined, which selects nothing.
  const [selectedId, setSelectedId] = useState(options[0]?.id);
  return (
    <SegmentedControl
      label="View"
      options={options}
      selectedId={selectedId}
      onChange={({ detail }) => setSelectedId(detail.selectedId)}
    />
  );
};

/**
 * The two disabled options differ: year has a reason and can still be focused, search has none and
 * can't.
 */
const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Segmented control',
  states: {
    Texts: showControl([
      { id: 'day', text: 'Day' },
      { id: 'week', text: 'Week' },
      { id: 'year', text: 'Year', disabled: true, disabledReason: 'The sensor is newer than that' },
    ]),
    Icons: showControl([
      { id: 'calendar', iconName: 'calendar', iconAlt: 'Calendar' },
      { id: 'search', iconName: 'search', iconAlt: 'Search' },
    ]),
    'Icons and texts': showControl([
      { id: 'calendar', iconName: 'calendar', text: 'Calendar' },
      { id: 'search', iconName: 'search', text: 'Search', disabled: true },
    ]),
  },
};

export default entry;
