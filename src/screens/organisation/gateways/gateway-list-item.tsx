/*
 * Draws one gateway as a row of the mobile list, with its name, some secondary lines, a status
 * badge and a menu. Tapping the row and choosing from the menu lead to the same details dialog,
 * because both go by the same menu identifier and option value. Renaming takes another way: it
 * pushes an address that the page answers with its own dialog.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useCurrentLocation } from '#src/access/use-locations';
import type { GatewayRecord } from '#src/model/records';
import { formatLocalDateTime, toDate } from '#src/shared/dates';
import { pushActionMenuHash } from '#src/widgets/buttons/action-menu-hash';
import { ActionsMenu, actionModalDefinition } from '#src/widgets/buttons/actions-menu';
import { useLeaveDeletion } from '#src/widgets/buttons/use-leave-deletion';
import { GatewayStatusBadge } from '#src/widgets/gateways/gateway-status-badge';
import { GatewayType } from '#src/widgets/gateways/gateway-type';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import { MobileListItem } from '#src/widgets/mobile-lists/mobile-list-item';
import { DeleteGatewayModal } from './delete-gateway-modal';
import { GatewayDetailsMobileModal } from './gateway-details-mobile-modal';
import { gatewayName, openRenameDialog } from './gateway-name';

export function GatewayListItem({ gateway }: { gateway: GatewayRecord }) {
  const { t } = useTranslation();
  const { PhysicalId, DeviceStatus, DeviceStatusUpdatedIoT } = gateway;
  // Without this right the menu is hidden but still rendered with the view option, which the row's
  // click refers to.
  const mayWrite = useAccessRight('WRITE', 'GATEWAY');
  const currentLocationId = useCurrentLocation()?.Id;
  const { isRootLocation, siteDisplayName } = useLocationInfo(gateway.LocationId);
  // The identifier gets a line of its own unless the name already ends with it: "Roof" is followed
  // by "QG2", "Hall-QG2" is not. A gateway without a name shows its identifier as the name, so it
  // isn't repeated either.
  const name = gatewayName(gateway);
  // The hook below, the row's click and the menu must all use this same value, or the click would
  // address a menu that isn't there.
  const menuId = `${PhysicalId}/${gateway.Created}`;

  useLeaveDeletion(menuId);

  // The values of these three options double as the keys of the actions and dialogs below, so both
  // have to change together.
  const view = { value: 'viewGatewayDetails', label: t('gateway.view_gateway_details') };
  const edit = { value: 'edit', label: t('gateway.edit') };
  const remove = { value: 'delete', label: t('gateway.delete_gateway') };

  return (
    <MobileListItem
      dataCy={`gateway-item-${PhysicalId}`}
      main={name}
      subs={[
        <GatewayType key="type" gateway={gateway} />,
        !name.endsWith(PhysicalId) && PhysicalId,
        !isRootLocation && siteDisplayName,
        DeviceStatus === 'DISCONNECTED' && DeviceStatusUpdatedIoT
          ? formatLocalDateTime(toDate(DeviceStatusUpdatedIoT))
          : undefined,
      ]}
      status={<GatewayStatusBadge device={gateway} popoverPosition="bottom" popoverSize="small" />}
      // Beside the row's button, not in it: the badge may be a button itself.
      statusPosition="center"
      onClick={() => pushActionMenuHash({ optionValue: view.value, actionsButtonId: menuId })}
      actionsButton={
        <ActionsMenu
          id={menuId}
          variant={mayWrite ? 'overflow' : 'hidden'}
          options={mayWrite ? [edit, view, remove] : [view]}
          onClickActions={{ edit: () => openRenameDialog(gateway, currentLocationId) }}
          actionModals={{
            viewGatewayDetails: actionModalDefinition({
              ActionModal: GatewayDetailsMobileModal,
              props: { gateway },
            }),
            delete: actionModalDefinition({ ActionModal: DeleteGatewayModal, props: { gateway } }),
          }}
        />
      }
    />
  );
}
