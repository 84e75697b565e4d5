/*
 * Gives the gallery one live example per state of the multiselect. Each component made by `show`
 * plays the owner: it holds the selection, hands it to the control and stores what a change
 * reports.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { fan, machines, machinesByHall, makeMotors, pump } from '#gallery/sample-options';
import { Multiselect, type MultiselectProps } from './multiselect';

/**
 * Returns a component, not an element, so that each state has a hook state of its own. The given
 * props are spread after the defaults and so replace them, but not `selectedOptions` and
 * `onChange`, which follow.
 */
const show =
  (props: MultiselectProps = {}) =>
  () => {
    // The prop is just the starting value. An empty array is kept, as `??` replaces only null and
    // undefined.
    const [selected, setSelected] = useState(props.selectedOptions ?? [pump, fan]);
    return (
      <div style={{ inlineSize: 300, maxInlineSize: '100%' }}>
        <Multiselect
          ariaLabel="Machines"
          placeholder="Choose machines"
          options={machinesByHall}
          deselectAriaLabel={({ label }) => `Remove ${label}`}
          i18nStrings={{ tokenLimitShowMore: 'Show more', tokenLimitShowFewer: 'Show fewer' }}
          filteringClearAriaLabel="Clear"
          {...props}
          selectedOptions={selected}
          onChange={({ detail }) => setSelected(detail.selectedOptions)}
        />
      </div>
    );
  };

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Multiselect',
  states: {
    'In use': show(),
    Empty: show({ selectedOptions: [] }),
    'Limited tokens': show({ selectedOptions: machines, tokenLimit: 1 }),
    'Inline tokens': show({ selectedOptions: machines, inlineTokens: true }),
    Invalid: show({ invalid: true, hideTokens: true }),
    Warning: show({ warning: true, hideTokens: true }),
    'Read-only': show({ readOnly: true }),
    Disabled: show({ disabled: true }),
    '10,000 options': show({
      options: [{ label: 'All motors', options: makeMotors(10_000) }],
      selectedOptions: [],
      filteringType: 'auto',
      virtualScroll: true,
      tokenLimit: 3,
    }),
  },
};

export default entry;
