/*
 * Gives the selector's parts one object from which to read their texts. Each getter passes a
 * message key and the owner's own text, if there is one, to the kit's translation function. Texts
 * that depend on a value also pass an adapter, which turns a provider's message into a function of
 * the same shape as the owner's, so callers need not know where a text came from.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { PaginationProps } from '../pagination/pagination';
import type { SelectionAriaLabels } from '../selection/use-selection';
import type { CellaroBucket, CellaroObject, CellaroVersion } from './cellaro-store';
import type { CellaroUriError } from './cellaro-uri';

/**
 * The names of the address errors are among the keys, so a result of validateCellaroUri can go
 * straight into getText once undefined is ruled out.
 */
type PlainTextKey =
  | CellaroUriError
  | 'inContextUriLabel'
  | 'inContextVersionSelectLabel'
  | 'inContextSelectPlaceholder'
  | 'inContextViewButtonAriaLabel'
  | 'inContextViewButton'
  | 'inContextBrowseButton'
  | 'inContextLoadingText'
  | 'modalTitle'
  | 'modalCancelButton'
  | 'modalSubmitButton'
  | 'modalBreadcrumbRootItem'
  | 'modalLastUpdatedText'
  | 'labelBreadcrumbs'
  | 'labelRefresh'
  | 'filteringNoMatches'
  | 'filteringCantFindMatch'
  | 'clearFilterButtonText'
  | 'selectionBuckets'
  | 'selectionBucketsLoading'
  | 'selectionBucketsSearchPlaceholder'
  | 'selectionBucketsNoItems'
  | 'selectionObjects'
  | 'selectionObjectsLoading'
  | 'selectionObjectsSearchPlaceholder'
  | 'selectionObjectsNoItems'
  | 'selectionVersions'
  | 'selectionVersionsLoading'
  | 'selectionVersionsSearchPlaceholder'
  | 'selectionVersionsNoItems'
  | 'columnBucketName'
  | 'columnBucketCreationDate'
  | 'columnBucketRegion'
  | 'columnObjectKey'
  | 'columnObjectLastModified'
  | 'columnObjectSize'
  | 'columnVersionID'
  | 'columnVersionLastModified'
  | 'columnVersionSize';

type SortingLabelKey = 'labelSortedDescending' | 'labelSortedAscending' | 'labelNotSorted';

/**
 * Every text is optional, so whoever reads one has to expect undefined.
 */
export interface CellaroTexts
  extends Partial<Record<PlainTextKey, string>>,
    Partial<Record<SortingLabelKey, (columnName: string) => string>> {
  inContextInputPlaceholder?: string;
  inContextInputClearAriaLabel?: string;
  labelModalDismiss?: string;
  labelExpandBreadcrumbs?: string;
  labelClearFilter?: string;
  /** Names the filter of a table by the table's heading. */
  labelFiltering?: (itemsType: string) => string;
  filteringCounterText?: (count: number) => string;
  labelsPagination?: PaginationProps['ariaLabels'];
  labelsBucketsSelection?: SelectionAriaLabels<CellaroBucket>;
  labelsObjectsSelection?: SelectionAriaLabels<CellaroObject>;
  labelsVersionsSelection?: SelectionAriaLabels<CellaroVersion>;
}

/** The owner's texts, or those of the kit's provider. */
export function useCellaroI18n(texts: CellaroTexts = {}) {
  const i18n = useKitI18n('cellaro-resource-selector');
  return {
    texts,
    // The message key is the property's name behind a prefix: 'modalTitle' is looked up as
    // 'i18nStrings.modalTitle'. A key renamed here must be renamed in the provider's messages too.
    getText: (key: PlainTextKey) => i18n(`i18nStrings.${key}`, texts[key]),
    // Without a text from either side the result is empty, not undefined.
    getCounterText: (count: number) =>
      i18n(
        'i18nStrings.filteringCounterText',
        texts.filteringCounterText,
        (format) => (shown: number) => format({ count: shown }),
      )?.(count) ?? '',
    // Unlike the counter, this gives undefined when there is no text.
    getFilterLabel: (itemsType = '') =>
      i18n(
        'i18nStrings.labelFiltering',
        texts.labelFiltering,
        (format) => (type: string) => format({ itemsType: type }),
      )?.(itemsType),
    /** Names a column's sorting control by what it is sorted by now. */
    getColumnSortingLabel(columnName = '') {
      const getLabel = (key: SortingLabelKey) =>
        i18n(`i18nStrings.${key}`, texts[key], (format) => (name: string) => format({ columnName: name }));
      // The direction counts only for the sorted column: sorted with descending false picks
      // 'labelSortedAscending', while an unsorted column gets 'labelNotSorted' either way.
      return ({ sorted, descending }: { sorted: boolean; descending: boolean }) => {
        const key = descending ? 'labelSortedDescending' : 'labelSortedAscending';
        return getLabel(sorted ? key : 'labelNotSorted')?.(columnName) ?? '';
      };
    },
    // The describe function names a row's values for the placeholders of a provider's message,
    // such as { item__Key: 'plan.pdf' }. The owner's function gets the row itself.
    getSelectionLabels<Row>(
      key: 'labelsBucketsSelection' | 'labelsObjectsSelection' | 'labelsVersionsSelection',
      given: SelectionAriaLabels<Row> = {},
      describe: (row: Row) => Record<string, string>,
    ): SelectionAriaLabels<Row> {
      // The spread comes first, so the owner's other labels are kept while these two are looked
      // up.
      return {
        ...given,
        selectionGroupLabel: i18n(`i18nStrings.${key}.selectionGroupLabel`, given.selectionGroupLabel),
        itemSelectionLabel: i18n(
          `i18nStrings.${key}.itemSelectionLabel`,
          given.itemSelectionLabel,
          (format) => (_, row) => format(describe(row)),
        ),
      };
    },
  };
}

/**
 * Derived from the hook, so a getter added there is part of the type at once.
 */
export type CellaroI18n = ReturnType<typeof useCellaroI18n>;
