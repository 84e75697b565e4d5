/*
 * The public table: it fills in defaults, reports how it is used and leaves the drawing to
 * `InternalTable`. The props pass through `getExternalProps`, are summed up once by
 * `describeUsage` for the registration and once by `describeForAnalytics` for attributes, and
 * travel on together as `tableProps`. A context tells the parts below about density, stripes, and
 * hidden or sticky columns. The variant decides whether the table is also a step of its own in a
 * funnel.
 */
import { CollectionPreferencesMetadataContext } from '#src/kit/core/contexts/collection-preferences-metadata';
import { AnalyticsFunnelSubStep } from '#src/kit/core/funnel/analytics-funnel-sub-step';
import { useFunnelSubStep } from '#src/kit/core/funnel/use-funnel-sub-step';
import {
  analyticsMetadataAttributes,
  mergeAnalyticsMetadata,
} from '#src/kit/core/registration/analytics-metadata';
import { getExternalProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { isSameSortingColumn, isSortable } from './columns';
import { InternalTable, type InternalTableProps } from './internal-table';
import type { TableProps } from './table-props';

/** Shows items as rows. `useCollection` gives it the props that sort, filter, page and select them. */
export function Table<Item>({
  items = [],
  variant = 'container',
  contentDensity = 'comfortable',
  firstIndex = 1,
  ...others
}: TableProps<Item>) {
  const analyticsMetadata = mergeAnalyticsMetadata(others);
  // The four props with defaults were taken out of `others`, so they are put back here with their
  // values filled in. What follows works from this object and sees `container` where the caller
  // named no variant.
  const props = {
    ...getExternalProps(others),
    items,
    variant,
    contentDensity,
    firstIndex,
    analyticsMetadata,
  };
  // Needed twice: the registration reports it, and the context below takes its flags for hidden
  // and sticky columns, so the two can't disagree.
  const usage = describeUsage(props);
  const registration = useComponentRegistration('Table', usage, analyticsMetadata);
  // Later spreads win, so the attributes for analytics replace props or registration values of the
  // same name.
  const tableProps = { ...props, ...registration, ...describeForAnalytics(props) };

  // A borderless or embedded table is drawn without a funnel step around it; the other variants
  // get one. Changing the variant across this line swaps the component type, so React mounts the
  // table anew and its state is lost.
  return (
    <CollectionPreferencesMetadataContext
      value={{
        tableContentDensity: contentDensity,
        tableHasStripedRows: Boolean(props.stripedRows),
        tableHasHiddenColumns: usage.metadata.hasHiddenColumns,
        tableHasStickyColumns: usage.metadata.hasStickyColumns,
      }}
    >
      {variant === 'borderless' || variant === 'embedded' ? (
        <InternalTable {...tableProps} />
      ) : (
        <AnalyticsFunnelSubStep>
          <TableWithFunnelSubStep {...tableProps} />
        </AnalyticsFunnelSubStep>
      )}
    </CollectionPreferencesMetadataContext>
  );
}
setDisplayName(Table, 'Table');

/**
 * A component of its own because the hook has to run below `AnalyticsFunnelSubStep`. Called in
 * `Table`, it would run above the step that it is meant to find.
 */
function TableWithFunnelSubStep<Item>(props: InternalTableProps<Item>) {
  const { funnelSubStepProps, subStepRef, isNestedSubStep } = useFunnelSubStep();
  // Inside another step the ref is left out, so that the table's element isn't taken for the outer
  // step's.
  return (
    <InternalTable
      {...props}
      __funnelSubStepProps={funnelSubStepProps}
      __subStepRef={isNestedSubStep ? undefined : subStepRef}
    />
  );
}

/**
 * Sums up how the table is set up, without its content: features become flags and the items just a
 * number. The caller has to fill in the defaults first, or the variant and density are reported as
 * undefined.
 */
function describeUsage<Item>(props: InternalTableProps<Item>) {
  // Columns count as hidden in two ways: `visibleColumns` names fewer than there are, as 2 of 3,
  // or `columnDisplay` switches one off. A `disabledReason` counts by being there; it isn't called
  // for an item.
  const { columnDefinitions: columns, visibleColumns, columnDisplay, stickyColumns } = props;
  return {
    props: {
      contentDensity: props.contentDensity,
      resizableColumns: props.resizableColumns,
      selectionType: props.selectionType,
      stickyHeader: props.stickyHeader,
      stripedRows: props.stripedRows,
      variant: props.variant,
      wrapLines: props.wrapLines,
      enableKeyboardNavigation: props.enableKeyboardNavigation,
      totalItemsCount: props.totalItemsCount,
    },
    metadata: {
      expandableRows: Boolean(props.expandableRows),
      progressiveLoading: Boolean(props.getLoadingStatus),
      inlineEdit: columns.some(({ editConfig }) => editConfig),
      disabledInlineEdit: columns.some(({ editConfig }) => editConfig?.disabledReason),
      hasSortableColumns: columns.some(isSortable),
      hasHiddenColumns: Boolean(
        (visibleColumns && visibleColumns.length < columns.length) ||
          columnDisplay?.some(({ visible }) => !visible),
      ),
      hasStickyColumns: Boolean(stickyColumns?.first || stickyColumns?.last),
      hasFilterSlot: Boolean(props.filter),
      hasPaginationSlot: Boolean(props.pagination),
      itemsCount: props.items.length,
      hasInstanceIdentifier: Boolean(props.analyticsMetadata?.instanceIdentifier),
    },
  };
}

/**
 * Describes the table's present state, unlike `describeUsage`, so it changes with each selection
 * or sort.
 */
function describeForAnalytics<Item>(props: InternalTableProps<Item>) {
  // Compares by sorting rather than by identity, as the caller may pass an object that isn't one
  // of the definitions. The first match gives the id.
  const sortingColumnId = props.columnDefinitions.find((column) =>
    isSameSortingColumn(column, props.sortingColumn),
  )?.id;
  // The numbers and the flag are written as strings: 7 items with none selected give "7" and "0".
  // Without a sorted column, or when it has no id, spreading undefined adds nothing and both
  // sorting entries are absent.
  const properties = {
    selectionType: props.selectionType ?? 'none',
    itemsCount: `${props.items.length}`,
    selectedItemsCount: `${props.selectedItems?.length ?? 0}`,
    variant: props.variant,
    ...(sortingColumnId && { sortingColumnId, sortingDescending: `${Boolean(props.sortingDescending)}` }),
  };
  return analyticsMetadataAttributes({
    component: { name: 'kelvraui.Table', label: { root: 'self' }, properties },
  });
}
