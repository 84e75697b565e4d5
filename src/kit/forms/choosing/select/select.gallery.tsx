/*
 * Lists the states in which the gallery shows the select. A call of show binds props to a new
 * component, so the states built with it keep separate selections and can be operated. PagedSelect
 * adds the part of an owner that loads options in pages, with a timer in place of a server.
 */
import { useEffect, useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { compressor, machines, machinesByHall, makeMotors, pump } from '#gallery/sample-options';
import { Select, type SelectProps } from './select';

const show =
  (props: SelectProps = {}) =>
  () => {
    // The default applies only to undefined, so a state that passes null starts without a
    // selection.
    const { selectedOption: initial = pump } = props;
    const [selected, setSelected] = useState(initial);
    return (
      <div style={{ inlineSize: 220 }}>
        <Select
          ariaLabel="Machine"
          placeholder="Choose a machine"
          options={machines}
          filteringPlaceholder="Find machines"
          filteringClearAriaLabel="Clear"
          noMatch="No machine matches"
          {...props}
          selectedOption={selected}
          onChange={({ detail }) => setSelected(detail.selectedOption)}
        />
      </div>
    );
  };

const PAGE_SIZE = 30;
const pagedMotors = makeMotors(4 * PAGE_SIZE);

/**
 * Starts with no options and the status pending. A request turns it to loading, and 600 ms later
 * 30 more options are there. After four rounds count is 120, the length of pagedMotors, and the
 * status becomes finished.
 */
function PagedSelect() {
  const [count, setCount] = useState(0);
  const [isLoading, setLoading] = useState(false);
  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(() => {
      setCount((loaded) => loaded + PAGE_SIZE);
      setLoading(false);
    }, 600);
    // Leaving the page during a load stops the timer.
    return () => clearTimeout(timer);
  }, [isLoading]);
  const restingStatus = count < pagedMotors.length ? 'pending' : 'finished';
  // The component is called as a function, so its state belongs to PagedSelect. As an element it
  // would be a new component type on each render and would lose its selection and its open list.
  return show({
    selectedOption: null,
    options: pagedMotors.slice(0, count),
    statusType: isLoading ? 'loading' : restingStatus,
    loadingText: 'Loading machines',
    finishedText: 'End of the list',
    // Another request during a load sets the same value, so no second timer starts.
    onLoadItems: () => setLoading(true),
  })();
}

const nothing = { selectedOption: null, options: [] };

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Select',
  states: {
    'In use': show(),
    Empty: show({ selectedOption: null }),
    Invalid: show({ invalid: true }),
    Warning: show({ warning: true }),
    'Read-only': show({ readOnly: true }),
    Disabled: show({ disabled: true }),
    'Inline label': show({ inlineLabelText: 'Machine' }),
    'Groups, whole option': show({
      options: machinesByHall,
      selectedOption: compressor,
      triggerVariant: 'option',
    }),
    Filter: show({
      options: machinesByHall,
      filteringType: 'auto',
      filteringResultsText: (matches, total) => `${matches} of ${total}`,
    }),
    '10,000 options': show({
      options: makeMotors(10_000),
      selectedOption: null,
      filteringType: 'auto',
      virtualScroll: true,
      expandToViewport: true,
      finishedText: 'End of the list',
    }),
    'Page by page': PagedSelect,
    'No options': show({ ...nothing, empty: 'No machines yet' }),
    Loading: show({ ...nothing, statusType: 'loading', loadingText: 'Loading machines' }),
    Failed: show({
      statusType: 'error',
      errorText: 'Could not load more.',
      recoveryText: 'Retry',
      onLoadItems: () => {},
    }),
  },
};

export default entry;
