/*
 * Shows the sites as a table in which one can be selected, with buttons to edit or delete it. Only
 * the id of the selection is state; the site is looked up in `sites` at each render, so buttons
 * and dialogs follow what the store holds. The dialogs open by way of the address hash, and the
 * selection stands still while one is open.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { tableTitlePluralCount } from '#src/model/app-config';
import type { LocationRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { compareByDisplayName } from '#src/shared/display-names';
import { AppButton } from '#src/widgets/buttons/app-button';
import { LinkButton } from '#src/widgets/buttons/plain-buttons';
import { useDialogSubject } from '#src/widgets/dialogs/use-dialog-subject';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { AppTable } from '#src/widgets/tables/app-table';
import type { AppColumnDefinition } from '#src/widgets/tables/responsive-table';
import { sortableColumn } from '#src/widgets/tables/sortable-column';
import { TableTitle } from '#src/widgets/tables/table-title';
import { addressColumns } from './address-columns';
import { matchesSiteName, openSite, type SiteListProps } from './site-list';

export function SiteTable({ sites, empty, actions }: SiteListProps) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'SITE');
  const columns = useColumns();
  const [selectedId, setSelectedId] = useState<string>();
  // Undefined when nothing is selected or the selected site has been deleted: both buttons are
  // then disabled, and a count of `1/3` turns into `2` if one of three sites is gone.
  const site = sites.find(({ Id }) => Id === selectedId);
  const { editSite, deleteSite } = modalDefinitions;
  // Unlike a deletion an edit outlasts its row, and tells that the site is gone.
  const edited = useDialogSubject(site, useLocation().hash === `#${editSite.id}`);
  const edit = useHashModal({ modalDefinition: editSite, props: { site: edited } });
  // Takes the live `site`, not `edited`, so a deletion loses its subject together with the row.
  const deletion = useHashModal({ modalDefinition: deleteSite, props: { site } });
  // A hash can outlive its subject. After a reload at `/sites#deleteSite` the dialog is asked for
  // but no row is selected, so the hash is dropped and `/sites` remains.
  useDropFragment(Boolean((edit.modal && !edited) || (deletion.modal && !site)));

  const title = t('site.name', { count: tableTitlePluralCount });
  const header = (
    <TableTitle isPageTitle title={title} count={site ? `1/${sites.length}` : sites.length}>
      <AppButton data-cy="site-delete" disabled={!site || !mayWrite} onClick={deletion.showModal}>
        {t('site.delete.delete')}
      </AppButton>
      <AppButton data-cy="site-edit" disabled={!site || !mayWrite} onClick={edit.showModal}>
        {t('site.edit')}
      </AppButton>
      {actions}
    </TableTitle>
  );

  return (
    <>
      <AppTable
        header={header}
        items={sites}
        columnDefinitions={columns}
        trackBy="Id"
        selectionType="single"
        hasSelection
        selectedItems={site ? [site] : []}
        // Behind its dialog the table may show the row no longer: on another page, or filtered out by a new name.
        setSelectedItems={([chosen]) => !edit.modal && !deletion.modal && setSelectedId(chosen?.Id)}
        isItemDisabled={() => !mayWrite}
        hasPagination
        tableFiltering={{
          filteringFunction: matchesSiteName,
          filteringCountTextFunction: (count) => t('site.filtering.match_text', { count }),
          filteringPlaceholder: t('site.filtering.placeholder'),
        }}
        ariaLabels={{
          tableLabel: title,
          // Names the radio button of a row after its site, so that a screen reader can tell the
          // rows apart.
          itemSelectionLabel: (_, { DisplayName }) => DisplayName,
        }}
        empty={empty}
      />
      {edit.modal}
      {deletion.modal}
    </>
  );
}

function useColumns() {
  const { t } = useTranslation();
  const hasAddresses = useFeatureFlags().isFeatureFlagEnabled('locationMetadata');
  // The table gets the same array until `t` or the flag changes; nothing else goes into the
  // columns, as `openSite` belongs to the module.
  return useMemo(
    (): AppColumnDefinition<LocationRecord>[] => [
      {
        ...sortableColumn('siteName', t('common.name'), t),
        // Stands after the spread, as do the two keys below it, and so wins over anything
        // `sortableColumn` sets under the same key.
        cell: (site) => (
          <LinkButton wordWrap onClick={() => openSite(site)}>
            {site.DisplayName}
          </LinkButton>
        ),
        sortingComparator: compareByDisplayName,
        isDefaultSort: true,
      },
      { id: 'siteId', header: t('common.id'), cell: ({ Id }) => Id },
      ...(hasAddresses ? addressColumns(t, 'site') : []),
    ],
    [t, hasAddresses],
  );
}
