/*
 * Shows the gateways as a table with single selection and offers details, deletion, renaming and
 * the guide to adding one. Selection and opened dialog are tracked apart: the selection is an
 * identifier looked up in the current list, while the opened gateway is kept as a record that can
 * outlive its row. Details and deletion are rendered here, whereas renaming pushes an address that
 * the page answers.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useCurrentLocation } from '#src/access/use-locations';
import { GatewayGuide } from '#src/commissioning/gateway/guide/gateway-guide';
import { useAppContext } from '#src/context/app-context';
import { tableTitlePluralCount } from '#src/model/app-config';
import type { GatewayRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { Spacer } from '#src/widgets/panels/spacer';
import { AppTable } from '#src/widgets/tables/app-table';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { LoadFailure } from '#src/widgets/tables/load-failure';
import { TableTitle } from '#src/widgets/tables/table-title';
import { gatewayName, matchesGatewayName, openRenameDialog } from './gateway-name';
import { useGatewayColumns } from './use-gateway-columns';
import type { GatewayList } from './use-gateway-list';

/** The list at a desk. Gateways are added with a phone, so there is only the guide to that. */
export function GatewayTable({ gateways, listLoader, hasFailed, reload }: GatewayList) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const mayWrite = useAccessRight('WRITE', 'GATEWAY');
  const locationId = useCurrentLocation()?.Id;

  // Just the identifier is stored. Looking the record up in each render gives the buttons its
  // latest data after a reload, and a gateway that has left the list is no longer selected.
  const [selectedId, setSelectedId] = useState<string>();
  const selected = gateways.find(({ PhysicalId }) => PhysicalId === selectedId);
  // A dialog keeps its gateway when that leaves the list, as the deleted one does before its dialog closes.
  const [opened, setOpened] = useState<GatewayRecord>();
  // The list's record wins, so an open dialog follows a reload; the stored one steps in when the
  // row is gone. With nothing opened the dialogs get undefined.
  const props = { gateway: gateways.find(({ PhysicalId }) => PhysicalId === opened?.PhysicalId) ?? opened };
  const details = useHashModal({ modalDefinition: modalDefinitions.gatewayDetails, props });
  const deletion = useHashModal({ modalDefinition: modalDefinitions.gatewayDelete, props });
  // The address can name one of these dialogs while no gateway was opened here, as after a reload.
  // Its fragment is dropped then.
  useDropFragment(!opened && Boolean(details.modal || deletion.modal));
  const guide = useHashModal({ modalDefinition: modalDefinitions.gatewayGuide, props: {} });
  // The gateway has to be set along with showing the dialog: a dialog without an opened gateway
  // loses its fragment again through the hook above.
  function open(dialog: typeof details, gateway?: GatewayRecord) {
    setOpened(gateway);
    dialog.showModal();
  }

  // This way to the details needs no selection, so it also serves users who may only read.
  const columns = useGatewayColumns((gateway) => open(details, gateway));
  // More is to come if another part can be fetched, or if a long list is still loading.
  const hasMore = listLoader.canFetchMore || (listLoader.isLoading && listLoader.isHighVolume);
  // With 51 gateways the title gets "51+" while there are more and "51" once all are there. An
  // empty list gets no count instead of a zero.
  const count = gateways.length > 0 ? `${gateways.length}${hasMore ? '+' : ''}` : undefined;

  // The buttons that act on the selected row go with the write right, since without it the table
  // offers no selection. The guide is there for everybody.
  const header = (
    <TableTitle isPageTitle title={t('gateway.name', { count: tableTitlePluralCount })} count={count}>
      {mayWrite && (
        <>
          <AppButton
            data-cy="gateway-delete"
            disabled={!selected || !online}
            onClick={() => open(deletion, selected)}
          >
            {t('gateway.delete_gateway')}
          </AppButton>
          <AppButton disabled={!selected || !online} onClick={() => open(details, selected)}>
            {t('gateway.view_details')}
          </AppButton>
          <AppButton
            data-cy="gateway-edit-button"
            disabled={!selected}
            onClick={() => selected && openRenameDialog(selected, locationId)}
          >
            {t('gateway.edit')}
          </AppButton>
        </>
      )}
      <AppButton onClick={guide.showModal}>{t('gateway.gateway_guide.button_text')}</AppButton>
    </TableTitle>
  );

  // The loading state is limited to an empty list, so rows already shown stay in view during a
  // reload.
  return (
    <>
      <AppTable
        header={header}
        items={gateways}
        listLoader={listLoader}
        columnDefinitions={columns}
        trackBy="PhysicalId"
        selectionType={mayWrite ? 'single' : undefined}
        hasSelection={mayWrite}
        selectedItems={selected ? [selected] : []}
        setSelectedItems={([gateway]) => setSelectedId(gateway?.PhysicalId)}
        hasPagination
        loading={listLoader.isLoading && gateways.length === 0}
        loadingText={t('gateway.loading')}
        tableFiltering={{
          filteringFunction: matchesGatewayName,
          // The count is handed to the translation, which can choose the wording by it.
          filteringCountTextFunction: (matches) => t('gateway.filtering.match_text', { count: matches }),
          filteringPlaceholder: t('common.search'),
          filteringAriaLabel: t('common.search'),
        }}
        ariaLabels={{
          tableLabel: t('gateway.list-header'),
          itemSelectionLabel: (_, gateway) => gatewayName(gateway),
        }}
        empty={hasFailed ? <LoadFailure title={t('gateway.load_failed')} onRetry={reload} /> : <NoGateways />}
      />
      {details.modal}
      {deletion.modal}
      {guide.modal}
    </>
  );
}

/**
 * Takes the table's empty slot when loading did not fail, and puts the guide right where the first
 * gateway is missing.
 */
function NoGateways() {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  // The brand's configuration holds translation keys, so both names are translated first and then
  // put into the sentences below.
  const product = t(brandConfig.brandGatewayNameTrl);
  const sensorProduct = t(brandConfig.brandSensorNameTrl);
  return (
    <EmptyTableState
      title={t('gateway.empty_title')}
      description={
        <>
          {t('gateway.empty_description_p1', { product })}
          <br />
          {t('gateway.empty_description_p2', { gatewayProduct: product, sensorProduct })}
        </>
      }
    >
      <Spacer />
      <GatewayGuide />
    </EmptyTableState>
  );
}
