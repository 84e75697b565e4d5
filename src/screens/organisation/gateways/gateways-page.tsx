import { useState } from 'react';
import { useAccessRight } from '../../../access/use-access-right';
import { useCurrentLocation } from '../../../access/use-locations';
import { useAllowInAppUpdate } from '../../../context/use-allow-in-app-update';
import { modalDefinitions } from '../../../routing/modal-definitions';
import { useAppSelector } from '../../../store/store';
import { useIsMobile } from '../../../store/use-is-mobile';
import { usePageView } from '../../../telemetry/use-page-view';
import { useDropFragment } from '../../../widgets/dialogs/use-drop-fragment';
import { useHashModal } from '../../../widgets/dialogs/use-hash-modal';
import { GatewayListMobile } from './gateway-list-mobile';
import { GatewayTable } from './gateway-table';
import { useGatewayList } from './use-gateway-list';

export function GatewaysPage() {
  usePageView('gateways');
  useAllowInAppUpdate();
  const projectName = useAppSelector(({ userConfig }) => userConfig.projectName);
  const locationId = useCurrentLocation()?.Id;
  // Nothing of one location's list, its selection or its search is carried over to another's.
  return locationId && <LocationGateways key={`${projectName} ${locationId}`} locationId={locationId} />;
}

function LocationGateways({ locationId }: { locationId: string }) {
  const isMobile = useIsMobile();
  const [showsDetails, setShowsDetails] = useState(false);
  const add = useHashModal({ modalDefinition: modalDefinitions.addGateway, props: { locationId } });
  const rename = useHashModal({ modalDefinition: modalDefinitions.editGateway, props: {} });
  const mayWrite = useAccessRight('WRITE', 'GATEWAY');
  useDropFragment(!mayWrite && Boolean(add.modal || rename.modal));
  const list = useGatewayList(locationId, !add.modal && !rename.modal && !showsDetails);
  return (
    <>
      {isMobile ? (
        <GatewayListMobile {...list} onAdd={add.showModal} />
      ) : (
        <GatewayTable {...list} onDetailsVisibilityChange={setShowsDetails} />
      )}
      {mayWrite && (add.modal || rename.modal)}
    </>
  );
}
