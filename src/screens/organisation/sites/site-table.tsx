import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { tableTitlePluralCount } from '#src/model/app-config';
import type { LocationRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { compareByDisplayName } from '#src/shared/display-names';
import { AppButton } from '#src/widgets/buttons/app-button';
import { LinkButton } from '#src/widgets/buttons/plain-buttons';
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
  const site = sites.find(({ Id }) => Id === selectedId);
  const edit = useHashModal({ modalDefinition: modalDefinitions.editSite, props: { site } });
  const deletion = useHashModal({ modalDefinition: modalDefinitions.deleteSite, props: { site } });
  useDropFragment(!site && Boolean(edit.modal || deletion.modal));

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
        setSelectedItems={([chosen]) => setSelectedId(chosen?.Id)}
        isItemDisabled={() => !mayWrite}
        hasPagination
        tableFiltering={{
          filteringFunction: matchesSiteName,
          filteringCountTextFunction: (count) => t('site.filtering.match_text', { count }),
          filteringPlaceholder: t('site.filtering.placeholder'),
        }}
        ariaLabels={{
          tableLabel: title,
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
  return useMemo(
    (): AppColumnDefinition<LocationRecord>[] => [
      {
        ...sortableColumn('siteName', t('common.name'), t),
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
