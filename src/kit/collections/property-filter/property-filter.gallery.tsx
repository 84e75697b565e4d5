/*
 * Shows the property filter in a number of states, each a component that `show` makes from
 * starting conditions and extra props. Such a component holds the query in React state and gives
 * each change back to the filter, so conditions can be added, edited and removed as on a real
 * page. The fixtures below supply properties, suggested values and ready conditions. The gallery
 * gets it all through the default export, whose `states` map a caption to a component.
 */
import { useEffect, useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '#src/kit/display/buttons/button/button';
import { Select } from '#src/kit/forms/choosing/select/select';
import { Input } from '#src/kit/forms/text/input/input';
import type {
  FilteringProperty,
  OperatorFormProps,
  PropertyFilterQuery,
} from '../collection-functions/property-filter-predicate';
import { filterTexts, machineGroupTexts, machineProperties } from './fixture-filter';
import { PropertyFilter } from './property-filter';
import type { PropertyFilterProps } from './property-filter-props';

/**
 * Each option refers to its property by key, and the speeds are strings here, like the value in
 * `fast`.
 */
const options = [
  ...['Pump 1', 'Fan 2', 'Motor 3', 'Gearbox 4'].map((value) => ({ propertyKey: 'name', value })),
  ...['Hall A', 'Hall B', 'Hall C'].map((value) => ({ propertyKey: 'hall', value })),
  ...['600', '1337', '2074'].map((value) => ({ propertyKey: 'speed', value })),
];
/**
 * Built once when the module loads, so that renders get the same array. The values run from "Motor
 * 1" to "Motor 10000".
 */
const manyNames = Array.from({ length: 10_000 }, (_, index) => ({
  propertyKey: 'name',
  value: `Motor ${index + 1}`,
}));

/**
 * `as const` keeps the operator a literal type; as a plain string it would not fit the token type.
 */
const pumps = { propertyKey: 'name', operator: '^', value: 'Pump' } as const;
const hallA = { propertyKey: 'hall', operator: '=', value: 'Hall A' } as const;
const hallB = { propertyKey: 'hall', operator: '=', value: 'Hall B' } as const;
const fast = { propertyKey: 'speed', operator: '>', value: '1500' } as const;
/**
 * Having no `propertyKey` makes this a free text condition.
 */
const text = { operator: ':', value: 'gear' } as const;

/**
 * Edits the value of a speed condition. A value that is null or undefined shows as an empty field.
 */
function SpeedForm({ value, onChange, filter }: OperatorFormProps) {
  // What follows the operator in the search field is the speed until another is set here.
  useEffect(() => {
    // An empty filter text is not passed on, as it would wipe out a value that is already set.
    if (filter) onChange(filter);
  }, [filter, onChange]);
  return (
    <Input
      type="number"
      value={String(value ?? '')}
      onChange={({ detail }) => onChange(detail.value)}
      ariaLabel="Speed in rpm"
    />
  );
}
/**
 * Only the speed property is replaced, by a copy whose operator list holds just ">" with its form.
 * The format turns a value of 1500 into "1500 rpm".
 */
const withForm: readonly FilteringProperty[] = machineProperties.map((property) =>
  property.key === 'speed'
    ? {
        ...property,
        operators: [{ operator: '>', form: SpeedForm, format: (value) => `${value} rpm` }],
      }
    : property,
);

/**
 * Returns a component, not an element, so that each state has its own query. `props` is spread
 * after the defaults and can replace them, while `query` and `onChange` come last and stay under
 * the control of the state.
 */
const show =
  (tokens: PropertyFilterQuery['tokens'] = [], props: Partial<PropertyFilterProps> = {}) =>
  () => {
    // A query in `props` wins over `tokens`, and is the only way to start with groups. Both count
    // for the first render only.
    const [query, setQuery] = useState(props.query ?? { tokens, operation: 'and' as const });
    return (
      <div style={{ inlineSize: 760, maxInlineSize: '100%' }}>
        <PropertyFilter
          filteringProperties={machineProperties}
          filteringOptions={options}
          customGroupsText={machineGroupTexts}
          i18nStrings={filterTexts}
          countText="12 matches"
          {...props}
          query={query}
          onChange={({ detail }) => setQuery(detail)}
        />
      </div>
    );
  };

/**
 * Made once out here, because a call to `show` during a render would give React a new component
 * type each time, and the query would start afresh.
 */
const OneCondition = show([pumps]);

const entry: GalleryEntry = {
  family: 'Collections',
  title: 'Property filter',
  states: {
    Empty: show(),
    'With conditions': show([pumps, hallA, fast, text]),
    'With groups': show([], {
      enableTokenGroups: true,
      query: {
        operation: 'and',
        tokens: [],
        tokenGroups: [pumps, { operation: 'or', tokens: [hallA, hallB] }, fast],
      },
    }),
    'Limited, without a choice of operation': show([pumps, hallA, fast, text], {
      tokenLimit: 2,
      hideOperations: true,
    }),
    'With a form for speeds': show([fast], {
      filteringProperties: withForm,
      filteringConstraintText: 'Type "Speed >" to choose a speed.',
    }),
    'With controls around it': show([pumps], {
      customControl: (
        <Select ariaLabel="Plant" selectedOption={{ value: 'north', label: 'North plant' }} options={[]} />
      ),
      customFilterActions: <Button>Save filter</Button>,
    }),
    'In a form of the page': () => (
      <form>
        <OneCondition />
      </form>
    ),
    '10,000 values': show([], { filteringOptions: manyNames, virtualScroll: true }),
    Loading: show([], {
      asyncProperties: true,
      filteringProperties: [],
      filteringOptions: [],
      filteringStatusType: 'loading',
      filteringLoadingText: 'Loading properties',
    }),
    Failed: show([], {
      asyncProperties: true,
      filteringStatusType: 'error',
      filteringErrorText: 'Could not load more.',
      filteringRecoveryText: 'Retry',
      // Does nothing, and the status is a fixed prop, so the error stays in view after a retry.
      onLoadItems: () => {},
    }),
    Disabled: show([pumps, hallA], { disabled: true }),
  },
};

export default entry;
