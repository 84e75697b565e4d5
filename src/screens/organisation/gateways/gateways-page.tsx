/*
 * Decides which location's gateways are shown, in which layout and with which dialogs. The outer
 * component finds the location, and the inner one, made anew for each project and location, loads
 * the list and passes it to the phone's list or the table. Dialogs follow the address, so
 * fragments that the user's rights or the layout don't allow are dropped.
 */
import { useAccessRight } from '#src/access/use-access-right';
import { useCurrentLocation } from '#src/access/use-locations';
import { findCommissioningLocation } from '#src/context/place/named-place';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { isPhoneShell } from '#src/platform/phone-shell';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { GatewayListMobile } from './gateway-list-mobile';
import { GatewayTable } from './gateway-table';
import { useGatewayList } from './use-gateway-list';

export function GatewaysPage() {
  useAllowInAppUpdate();
  const projectName = useAppSelector(({ userConfig }) => userConfig.projectName);
  const currentId = useCurrentLocation()?.Id;
  // A location named by an open dialog's address goes before the current one, so the dialog stays
  // when the current location changes under it.
  const locationId = findCommissioningLocation(useLocation()) ?? currentId;
  // Nothing of one location's list, its selection or its search is carried over to another's.
  return locationId && <LocationGateways key={`${projectName} ${locationId}`} locationId={locationId} />;
}

function LocationGateways({ locationId }: { locationId: string }) {
  const isMobile = useIsMobile();
  const add = useHashModal({ modalDefinition: modalDefinitions.addGateway, props: { locationId } });
  const rename = useHashModal({ modalDefinition: modalDefinitions.editGateway, props: {} });
  // Asked at the page's location, which can differ from the current one for the reason above.
  const mayWrite = useAccessRight('WRITE', 'GATEWAY', { atLocationId: locationId });
  // A browser has no way to a gateway's Bluetooth.
  const mayAdd = mayWrite && isPhoneShell();
  useDropFragment(Boolean((add.modal && !mayAdd) || (rename.modal && !mayWrite)));
  const { hash } = useLocation();
  // Read from the address because the details dialog belongs to the table, not to this component.
  const showsDetails = hash === `#${modalDefinitions.gatewayDetails.id}`;
  // The window has become narrow, or the link comes from a desk.
  useDropFragment(isMobile && (showsDetails || hash === `#${modalDefinitions.gatewayDelete.id}`));
  // The second argument is false while the dialog for adding, renaming or details is open;
  // deletion doesn't count here.
  const list = useGatewayList(locationId, !add.modal && !rename.modal && !showsDetails);
  return (
    <>
      {isMobile ? (
        <GatewayListMobile {...list} onAdd={mayAdd ? add.showModal : undefined} />
      ) : (
        <GatewayTable {...list} />
      )}
      {(mayAdd && add.modal) || (mayWrite && rename.modal)}
    </>
  );
}
