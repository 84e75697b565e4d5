import type { TableProps } from '../table/table-props';

type TablePreferences = Pick<
  TableProps<never>,
  'wrapLines' | 'stripedRows' | 'contentDensity' | 'stickyColumns'
>;

export interface CollectionPreferencesValue<Custom = unknown> extends TablePreferences {
  pageSize?: number;
  /** The ids of what is shown. */
  visibleContent?: readonly string[];
  /** In the order in which it is shown. */
  contentDisplay?: NonNullable<TableProps<never>['columnDisplay']>;
  custom?: Custom;
}

const MEMBERS = [
  'pageSize',
  'wrapLines',
  'stripedRows',
  'contentDensity',
  'visibleContent',
  'contentDisplay',
  'stickyColumns',
  'custom',
] as const satisfies ReadonlyArray<keyof CollectionPreferencesValue>;

/** Leaves out whatever else the owner keeps in the same record. */
export function copyPreferences<Custom>(
  preferences: CollectionPreferencesValue<Custom>,
): CollectionPreferencesValue<Custom> {
  return Object.fromEntries(
    MEMBERS.filter((name) => preferences[name] !== undefined).map((name) => [name, preferences[name]]),
  );
}

/** What the change leaves absent stays as it is. */
export function mergePreferences<Custom>(
  preferences: CollectionPreferencesValue<Custom>,
  change: CollectionPreferencesValue<Custom>,
): CollectionPreferencesValue<Custom> {
  return { ...copyPreferences(preferences), ...copyPreferences(change) };
}
