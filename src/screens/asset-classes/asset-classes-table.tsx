/*
 * Shows the standard's classes, computed from the app context, together with the project's own
 * from the store, and opens the dialogs that belong to them. Dialogs are driven by the address: a
 * button or link writes a hash with the dialog and the class id, and the next render looks the
 * class up by that id and passes it to the dialog. The list is read page by page, so a lookup
 * relies on the last complete reading and not on the rows currently shown.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { maxCustomAssetClasses, tableTitlePluralCount } from '#src/model/app-config';
import { getHistory } from '#src/routing/hash-history';
import { type ModalDefinition, modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { listCount } from '#src/service/hooks/list-count';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { useWholeList } from '#src/service/hooks/use-whole-list';
import { listAssetClassesRequest } from '#src/service/requests/asset-classes';
import { formatLocalDateTime, toDate } from '#src/shared/dates';
import { compareByDisplayName } from '#src/shared/display-names';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { namesSubject, useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { Link } from '#src/widgets/kit-facade';
import { AppTable } from '#src/widgets/tables/app-table';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import type { AppColumnDefinition } from '#src/widgets/tables/responsive-table';
import { sortableColumn } from '#src/widgets/tables/sortable-column';
import { TableTitle } from '#src/widgets/tables/table-title';
import { AssetClassList } from './asset-class-list';
import {
  type AnyAssetClass,
  assetClassDisplayName,
  isoAssetClasses,
  thresholdsInDisplayUnit,
} from './asset-class-rules';
import { nameFiltering } from './name-filtering';
import { useClassWriteRight } from './use-class-write-right';
import { useThresholdTexts } from './use-threshold-texts';

const { addAssetClass, editAssetClass, deleteAssetClass, assetClassDetails } = modalDefinitions;

/** All classes, the standard's and the project's own: a table at a desk, a list on a phone. */
export function AssetClassesTable({ closeModal }: { closeModal?: () => void }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const { isoClasses } = useAppContext();
  const mayWrite = useClassWriteRight();
  const customClasses: AnyAssetClass[] = useAppSelector((state) => state.assetClasses);
  const standardClasses = isoAssetClasses(isoClasses, t);
  // A form must neither start from what was saved days ago, nor vanish while a reload has taken its page away.
  const [lastWholeList, setLastWholeList] = useState<AnyAssetClass[]>([]);

  // The address names the class too, so that a link or a reload opens its dialog.
  const { hash } = useLocation();
  // Custom classes are searched in `lastWholeList`, which is empty at first, so a link to one
  // finds its class only after the first complete reading. Standard classes are found at once.
  const named = [...standardClasses, ...lastWholeList].find(({ AssetClassId = '' }) =>
    namesSubject(hash, AssetClassId),
  );
  // An address can name a standard class as well. Editing and deleting get no class in that case,
  // while the details accept both kinds.
  const props = { assetClass: named?.isIso ? undefined : named };
  const add = useHashModal({ modalDefinition: addAssetClass, props: {} }).modal;
  const edit = useHashModal({ modalDefinition: editAssetClass, props }).modal;
  const remove = useHashModal({ modalDefinition: deleteAssetClass, props }).modal;
  const details = useHashModal({
    modalDefinition: isMobile ? modalDefinitions.assetClassDetailsMobile : assetClassDetails,
    props: { assetClass: named, closeModal },
  }).modal;
  // The hooks above run on every render, as hooks must; right and screen size decide only here
  // whether a changing dialog is shown. Without them an edit address yields false, and the details
  // are tried instead.
  const changing = mayWrite && !isMobile && (add || edit || remove);

  // Automatic refreshing pauses while a class is being added, edited or deleted.
  const { listLoader, displayItems, hasFailed } = useWholeList({
    api: listAssetClassesRequest,
    body: {},
    autoRefreshActive: !changing,
  });
  const isWhole = displayItems && !listLoader.isLoading && !listLoader.hasMore;
  // React allows a component to set its own state while rendering and then renders it again at
  // once. The comparison by reference ends this: after the update both are the same array.
  if (isWhole && lastWholeList !== customClasses) setLastWholeList(customClasses);
  // Removes a hash whose class no longer exists, such as `#editAssetClass,Mills` after Mills was
  // deleted. It waits for the whole list because a page still to come may hold the class, and
  // skips failed readings because absence proves nothing then. Adding is left out, as it names no
  // class.
  useDropFragment(isWhole && !hasFailed && !named && Boolean(edit || remove || details));
  // Standard classes need no request, yet they wait for the custom ones so that the list does not
  // appear half filled.
  const items = displayItems ? [...standardClasses, ...customClasses] : [];
  return (
    <>
      {isMobile ? (
        <AssetClassList
          assetClasses={items}
          empty={t('asset_class.empty')}
          loading={!displayItems}
          listLoader={listLoader}
          closeModal={closeModal}
        />
      ) : (
        <ClassTable
          items={items}
          loading={!displayItems}
          listLoader={listLoader}
          isFull={customClasses.length >= maxCustomAssetClasses}
        />
      )}
      {changing || details}
    </>
  );
}

interface ClassTableProps {
  items: AnyAssetClass[];
  loading: boolean;
  listLoader: ListLoader;
  /** The project can have no further class. */
  isFull: boolean;
}

function ClassTable({ items, loading, listLoader, isFull }: ClassTableProps) {
  const { t } = useTranslation();
  const mayWrite = useClassWriteRight();
  const columns = useColumns();
  const [selection, setSelection] = useState<AnyAssetClass[]>([]);
  const [selected] = selection;
  // Adding ignores a selected row, so its address carries no id. Each opening is a new history
  // entry, which lets the Back button leave the dialog.
  const open = (dialog: ModalDefinition) =>
    getHistory().push(addressOf(dialog, dialog === addAssetClass ? undefined : selected));

  // Disabled rows keep standard classes out of the selection, so Edit and Delete get a custom
  // class only. With a selection the title counts like `1/6`, for four standard classes and two
  // custom ones.
  return (
    <AppTable
      items={items}
      loading={loading}
      listLoader={listLoader}
      trackBy="AssetClassId"
      columnDefinitions={columns}
      header={
        <TableTitle
          title={t('asset_class.name', { count: tableTitlePluralCount })}
          count={selected ? `1/${items.length}` : listCount(items.length, listLoader)}
        >
          {mayWrite && (
            <>
              <AppButton
                disabled={!selected}
                data-cy="asset-class-delete"
                onClick={() => open(deleteAssetClass)}
              >
                {t('common.delete')}
              </AppButton>
              <AppButton disabled={!selected} data-cy="asset-class-edit" onClick={() => open(editAssetClass)}>
                {t('common.edit')}
              </AppButton>
              <AppButton
                variant="primary"
                disabled={isFull}
                data-cy="add-asset-class"
                onClick={() => open(addAssetClass)}
              >
                {t('asset_class.create')}
              </AppButton>
            </>
          )}
        </TableTitle>
      }
      hasSelection
      selectionType="single"
      selectedItems={selection}
      setSelectedItems={setSelection}
      isItemDisabled={({ isIso = false }) => isIso || !mayWrite}
      ariaLabels={{ itemSelectionLabel: (_, item) => assetClassDisplayName(item) }}
      {...nameFiltering('asset_class', assetClassDisplayName, t)}
      empty={
        <EmptyTableState
          title={t('asset_class.empty')}
          description={mayWrite && t('asset_class.create_custom')}
        >
          {mayWrite && <AppButton onClick={() => open(addAssetClass)}>{t('asset_class.create')}</AppButton>}
        </EmptyTableState>
      }
    />
  );
}

function useColumns(): AppColumnDefinition<AnyAssetClass>[] {
  const { t } = useTranslation();
  const { userPreferences } = useAppContext();
  const thresholdTexts = useThresholdTexts();
  const nameOf = (item: AnyAssetClass) => ({ DisplayName: assetClassDisplayName(item) });
  // Standard classes hold their limits in the user's unit and custom ones in m/s, so raw numbers
  // cannot be compared. In mm, a custom 0.008 becomes 8 first.
  const alarmOf = (item: AnyAssetClass) => thresholdsInDisplayUnit(item, userPreferences).AlarmThreshold;
  return [
    {
      ...sortableColumn('name', t('common.name'), t),
      isDefaultSort: true,
      cell: (item) => (
        <Link href={`#${addressOf(assetClassDetails, item)}`}>{assetClassDisplayName(item)}</Link>
      ),
      sortingComparator: (a, b) => compareByDisplayName(nameOf(a), nameOf(b)),
    },
    {
      ...sortableColumn('lastModified', t('asset_class.last_modified'), t),
      cell: ({ ThresholdsLastUpdatedTimestamp: time }) => (time ? formatLocalDateTime(toDate(time)) : ''),
      // A class without a timestamp counts as 0 and sorts as the oldest; this includes the
      // standard ones, which are built without it.
      sortingComparator: (a, b) =>
        (a.ThresholdsLastUpdatedTimestamp ?? 0) - (b.ThresholdsLastUpdatedTimestamp ?? 0),
    },
    {
      ...sortableColumn('measurement', t('asset_class.measurement'), t),
      cell: (item) => thresholdTexts(item).both,
      // The cell shows both limits, but the order follows the alarm alone.
      sortingComparator: (a, b) => alarmOf(a) - alarmOf(b),
    },
  ];
}

/**
 * Replaces only the hash and keeps path and query, so `/settings` becomes
 * `/settings#editAssetClass,Mills`. Encoding keeps a comma or `#` inside an id from being read as
 * a separator. The result has no leading `#`: history takes it as it is, while a link has to add
 * one.
 */
function addressOf({ id }: ModalDefinition, assetClass?: AnyAssetClass): string {
  const { pathname, search } = getHistory().location;
  const params = assetClass ? `,${encodeURIComponent(assetClass.AssetClassId ?? '')}` : '';
  return `${pathname}${search}#${id}${params}`;
}
