import { type ComponentType, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { readAgain } from '#src/service/changes';
import { useIsMounted } from '#src/shared/use-is-mounted';
import type { HashModalProps } from '#src/widgets/dialogs/dialog-offers';
import { FullScreenModal } from '#src/widgets/dialogs/full-screen-modal';
import { dropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { useReopenGettingStarted } from '#src/widgets/use-reopen-getting-started';
import { useWakeLock } from '../../use-wake-lock';
import type { GatewayCommissioningState } from '../flow/commissioning-session';
import { type GatewayCommissioning, useGatewayCommissioning } from '../flow/use-gateway-commissioning';
import { InitScreen, UnavailableScreen } from './bluetooth-screens';
import { EthernetScreen } from './ethernet-screen';
import {
  CommissionScreen,
  ConnectEthernetScreen,
  ConnectScreen,
  NetworkTypeScreen,
} from './progress-screens';
import { ScanScreen } from './scan-screen';
import { showCommissioned } from './show-commissioned';
import { WifiScreen } from './wifi-screen';

type ShownState = Exclude<GatewayCommissioningState, 'ERROR'>;

const screens: Record<ShownState, ComponentType<GatewayCommissioning>> = {
  INIT: InitScreen,
  UNAVAILABLE: UnavailableScreen,
  SCAN: ScanScreen,
  SCAN_IDLE: ScanScreen,
  CONNECT: ConnectScreen,
  READ_CSR: ConnectScreen,
  READ_PHYSICAL_ID: ConnectScreen,
  READ_DEVICE_PUBKEY: ConnectScreen,
  READ_CSR_SIGNATURE: ConnectScreen,
  CREATE_GATEWAY: ConnectScreen,
  READ_INTERFACES: ConnectScreen,
  CHOOSE_NETWORK_TYPE: NetworkTypeScreen,
  READ_NETWORKS: WifiScreen,
  SELECT_NETWORK: WifiScreen,
  AUTH_NETWORK: WifiScreen,
  CONNECT_NETWORK: WifiScreen,
  POLL_NETWORK: WifiScreen,
  SELECT_ETHERNET_CONFIG: EthernetScreen,
  CONFIGURE_ETHERNET: EthernetScreen,
  CONNECT_ETHERNET_STATIC: EthernetScreen,
  POLL_ETHERNET_STATIC: EthernetScreen,
  CONNECT_ETHERNET: ConnectEthernetScreen,
  POLL_ETHERNET: ConnectEthernetScreen,
  COMMISSION: CommissionScreen,
  POLL_COMMISSION: CommissionScreen,
  FINALIZE: CommissionScreen,
  DONE: CommissionScreen,
};

/** Leads through the commissioning of one gateway, a screen at a time. */
export function AddGatewayModal({ locationId, onDismiss }: { locationId: string } & HashModalProps) {
  const { t } = useTranslation();
  const isOpen = useIsMounted();
  const reopenGettingStarted = useReopenGettingStarted('EXECUTE_STEP1');
  useWakeLock();

  const close = () => {
    // A dialog that Back has closed must not close the next one.
    if (!isOpen.current) return;
    isOpen.current = false;
    dropFragment();
    onDismiss();
  };

  const commissioning = useGatewayCommissioning({
    locationId,
    onCommissioned: showCommissioned,
    async onDone(rollBack) {
      close();
      await rollBack;
      // The page behind knows how many pages of its list it has shown.
      readAgain();
    },
  });

  // After a failure the last screen stays until the session has tidied up.
  const [shownState, setShownState] = useState<ShownState>('INIT');
  if (commissioning.state !== 'ERROR' && commissioning.state !== shownState)
    setShownState(commissioning.state);
  const Screen = screens[shownState];

  return (
    <FullScreenModal
      header={t('gateway.commissioning.header')}
      cancelText={t('common.cancel')}
      onCancel={() => {
        // By then the gateway works, and the message of that leads to the guide's next step.
        if (commissioning.state !== 'FINALIZE') reopenGettingStarted();
        void commissioning.dismiss();
        // The session tidies up by itself, and a gateway that has hung takes its time.
        close();
      }}
    >
      <ContentPanel>
        <Screen {...commissioning} />
      </ContentPanel>
    </FullScreenModal>
  );
}
