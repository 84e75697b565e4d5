/*
 * Shows one list of machines with filter, sorting, paging, selection and preferences working
 * together. useCollection holds the state of the collection, while the preferences are a state of
 * their own, whose page size is passed into the hook. The props that both looks need are gathered
 * once and spread into either the table or the cards.
 */
import { useRef, useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { Button } from '#src/kit/display/buttons/button/button';
import { Header } from '#src/kit/display/panels/header/header';
import { FormField } from '#src/kit/forms/field/form-field';
import { RadioGroup } from '#src/kit/forms/switches/radio-group/radio-group';
import { Cards } from './cards/cards';
import { useCollection } from './collection-functions/use-collection';
import { machineColumns, machineLabels, makeMachines } from './fixture-machines';
import { Pagination } from './pagination/pagination';
import { CollectionPreferences } from './preferences/collection-preferences';
import { fixturePreferences } from './preferences/fixture-preferences';
import type { CollectionPreferencesValue } from './preferences/preferences-value';
import { filterTexts, machineGroupTexts, machineProperties } from './property-filter/fixture-filter';
import { PropertyFilter } from './property-filter/property-filter';
import { Table } from './table/table';

type Look = 'table' | 'cards';

const machines = makeMachines(60);
/**
 * The size of 60 equals the number asked of makeMachines, so it puts the whole list on one page.
 * The 6 has to stay among the options, as the preferences start with it.
 */
const pageSizePreference = {
  ...fixturePreferences.pageSizePreference,
  options: [6, 12, 60].map((value) => ({ value, label: `${value} machines` })),
};
/**
 * Keeps at most as many options as there are columns. The cut goes by position and not by id, so
 * both lists have to begin with the same columns.
 */
const contentDisplayPreference = {
  ...fixturePreferences.contentDisplayPreference,
  options: fixturePreferences.contentDisplayPreference.options.slice(0, machineColumns.length),
};
/**
 * The first column gives the header of a card and the others its sections. The sections keep the
 * column ids, because one contentDisplay preference chooses the visible parts of both looks.
 */
const cardDefinition = {
  header: machineColumns[0]?.cell,
  sections: machineColumns.slice(1).map(({ id, header, cell }) => ({ id, header, content: cell, width: 50 })),
};

/** One collection, whose filter, page and selection outlast a change of its look. */
const show = (look: Look) => () => {
  // The look is stored as the custom preference, so it changes together with the others when they
  // are confirmed. The parameter only sets where it starts.
  const [preferences, setPreferences] = useState<CollectionPreferencesValue<Look>>({
    pageSize: 6,
    stickyColumns: { first: 0, last: 0 },
    custom: look,
    contentDisplay: contentDisplayPreference.options.map(({ id }) => ({ id, visible: true })),
  });
  // What is left in tablePreferences, such as the sticky columns, goes to the table alone. The
  // three taken out are used by the hook, the choice of look and both displays.
  const { pageSize, custom, contentDisplay, ...tablePreferences } = preferences;
  // Another look comes with a settings button of its own, and the one that had the focus is gone.
  const settings = useRef<HTMLDivElement>(null);
  // Table and Cards are different component types, so React mounts the settings wrapper afresh and
  // the ref moves on to the new element.
  useUpdateEffect(() => settings.current?.querySelector('button')?.focus(), [custom]);

  const filter = useRef<Focusable>(null);
  // The empty sorting object below is needed: it switches sorting on without a first order. The
  // count of matches is a number here because a property filter is set; without any filter it
  // would be undefined.
  const { items, actions, filteredItemsCount, ...collection } = useCollection(machines, {
    propertyFiltering: {
      filteringProperties: machineProperties,
      defaultQuery: {
        operation: 'and',
        tokens: [{ propertyKey: 'speed', operator: '>', value: '1500' }],
      },
      noMatch: (
        <Button
          onClick={() => {
            // The handler uses actions from the very call it is passed to. That works because it
            // runs on a click, long after the constant has its value.
            actions.setPropertyFiltering({ operation: 'and', tokens: [] });
            // The button goes away with the empty view once machines are shown again, so the focus
            // is moved to the filter and not lost.
            filter.current?.focus();
          }}
        >
          Show all machines
        </Button>
      ),
    },
    sorting: {},
    pagination: { pageSize },
    selection: { trackBy: 'id' },
  });
  // Without the const assertion at the end, the selection type would widen from 'multi' to any
  // string.
  const shared = {
    ...collection.collectionProps,
    items,
    selectionType: 'multi',
    header: <Header counter={`(${machines.length})`}>Machines</Header>,
    filter: (
      <PropertyFilter
        {...collection.propertyFilterProps}
        ref={filter}
        customGroupsText={machineGroupTexts}
        i18nStrings={filterTexts}
        countText={`${filteredItemsCount} matches`}
      />
    ),
    pagination: (
      <Pagination
        {...collection.paginationProps}
        ariaLabels={{ previousPageLabel: 'Previous', nextPageLabel: 'Next' }}
      />
    ),
    preferences: (
      <div ref={settings}>
        <CollectionPreferences<Look>
          {...fixturePreferences}
          pageSizePreference={pageSizePreference}
          contentDisplayPreference={contentDisplayPreference}
          customPreference={(chosen = look, choose) => (
            <FormField label="Shown as">
              <RadioGroup
                value={chosen}
                items={[
                  { value: 'table', label: 'Table' },
                  { value: 'cards', label: 'Cards' },
                ]}
                onChange={({ detail }) => choose(detail.value === 'cards' ? 'cards' : 'table')}
              />
            </FormField>
          )}
          preferences={preferences}
          onConfirm={({ detail }) => setPreferences(detail)}
        />
      </div>
    ),
  } as const;

  // The table takes the whole contentDisplay, hidden entries included, whereas the cards get only
  // the ids of the visible ones, in the same order.
  return custom === 'cards' ? (
    <Cards
      {...shared}
      cardDefinition={cardDefinition}
      visibleSections={contentDisplay?.filter(({ visible }) => visible).map(({ id }) => id)}
      ariaLabels={{ ...machineLabels, cardsLabel: 'Machines' }}
    />
  ) : (
    <Table
      {...shared}
      {...tablePreferences}
      columnDefinitions={machineColumns}
      columnDisplay={contentDisplay}
      ariaLabels={machineLabels}
    />
  );
};

/**
 * Both states run the same component and differ only in the look they start with; the settings can
 * switch either to the other.
 */
const entry: GalleryEntry = {
  family: 'Collections',
  title: 'All tools together',
  states: showInRoom(1000, { 'As a table': show('table'), 'As cards': show('cards') }),
};

export default entry;
