/*
 * Links rows by Id and ParentId into the kit's tree collection and returns table props with a
 * filter field already in them. The caller's match function serves twice, to filter the tree and
 * to count the hits. A table can spread the result and override single props after it.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { LocationRecord } from '#src/model/records';
import { TextFilter, useTreeCollection } from '#src/widgets/kit-facade';
import { NoMatches } from '#src/widgets/tables/no-matches';

/** What a `RelatedTable` needs to show locations as an unfolded tree with a filter. */
export function useLocationTree<Row extends Pick<LocationRecord, 'Id' | 'ParentId' | 'DisplayName'>>(
  rows: Row[],
  matches: (row: Row, text: string) => boolean,
) {
  const { t } = useTranslation();
  const { items, collectionProps, filterProps, expandNode } = useTreeCollection(
    rows,
    {
      keyPropertyName: 'Id',
      parentKeyPropertyName: 'ParentId',
      filtering: { filteringFunction: matches, noMatch: <NoMatches /> },
    },
    true,
  );
  // Filtering for a child's name can leave two items, the child and its parent, but the count is
  // then 1.
  const { filteringText } = filterProps;
  // The rows that only lead to a match don't count.
  const count = filteringText ? items.filter((row) => matches(row, filteringText)).length : 0;
  // Kept until the language function changes, so other renders hand the table the same object.
  const buttonI18nLabels = useMemo(
    () => ({
      expand: ({ DisplayName }: Row) => `${t('common.expand')} ${DisplayName}`,
      collapse: ({ DisplayName }: Row) => `${t('common.collapse')} ${DisplayName}`,
    }),
    [t],
  );

  return {
    ...collectionProps,
    items,
    filteringText,
    buttonI18nLabels,
    expandChildren: expandNode,
    trackBy: 'Id',
    wrapLines: true,
    filter: (
      <TextFilter
        {...filterProps}
        filteringPlaceholder={t('hierarchy.filtering.placeholder')}
        filteringAriaLabel={t('hierarchy.filtering.placeholder')}
        filteringClearAriaLabel={t('common.clear_search')}
        countText={t('hierarchy.filtering.match_text', { count })}
      />
    ),
  };
}
