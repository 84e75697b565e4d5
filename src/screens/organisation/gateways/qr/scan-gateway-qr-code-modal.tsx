/*
 * Shows a dialog in which a scanned gateway code is turned into a physical id and a list of MAC
 * addresses. The scanner button hands the text to the lookup, which clears the last result, asks
 * the service and stores what comes back. The device and the error flag are the only state, and
 * both are reset before each request.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { NetworkInterface } from '#src/model/wire-records';
import { useRequest } from '#src/service/hooks/use-request';
import { isCancel } from '#src/service/request-error';
import { getGatewayDeviceInfoRequest } from '#src/service/requests/gateways';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import qrCode from '#src/widgets/fields/qr-code.svg';
import { QrScannerButton } from '#src/widgets/fields/qr-scanner-button';
import { GatewayDeviceInfo } from '#src/widgets/gateways/gateway-device-info';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { isMacAddress, parseGatewayQrPayload } from './gateway-qr-payload';

interface Device {
  physicalId?: string;
  networkInterfaces: NetworkInterface[];
}

const noDevice: Device = { networkInterfaces: [] };

/** Tells the MAC addresses of a gateway that is still in its box. */
export function ScanGatewayQRCodeModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  const { doRequest } = useRequest(getGatewayDeviceInfoRequest);
  const [device, setDevice] = useState(noDevice);
  const [isUnresolved, setUnresolved] = useState(false);

  async function lookUp(text: string) {
    const { gatewayId } = parseGatewayQrPayload(text);
    // Nobody may copy the addresses of the gateway before for this one.
    setDevice(noDevice);
    setUnresolved(false);
    try {
      const { PhysicalId, NetworkInterfaces = [] } = await doRequest({ DeviceIdentifier: gatewayId });
      // The scanned id fills in for a missing PhysicalId, unless it is itself a MAC address. GW2
      // without a PhysicalId is shown as GW2, a scanned MAC address leaves the physical id
      // undefined.
      const physicalId = PhysicalId || (isMacAddress(gatewayId) ? undefined : gatewayId);
      setDevice({ physicalId, networkInterfaces: NetworkInterfaces });
      // An answer without addresses gets the same message as a failed request.
      setUnresolved(NetworkInterfaces.length === 0);
    } catch (error) {
      // A cancelled request tells nothing about the gateway, so the message stays off.
      if (!isCancel(error)) setUnresolved(true);
    }
  }

  return (
    <ResponsiveModal
      header={t('qrscanner.scancode')}
      containerTitle={t('qrscanner.scancode')}
      cancelText={t('common.cancel')}
      confirmDisabled
      onDismiss={onDismiss}
    >
      <SpaceBetween size="l">
        <GatewayDeviceInfo
          {...device}
          type="scan_gateway"
          errorMessage={isUnresolved ? t('gateway.scan.mac_address_resolution_error') : undefined}
        />
        <div>{t('gateway.scan.description')}</div>
        <QrScannerButton
          qrIcon={qrCode}
          buttonTextTrlKey="qrscanner.scancode"
          qrScannerInstructionTrlKey="gateway.scan.instruction"
          onResult={lookUp}
        />
      </SpaceBetween>
    </ResponsiveModal>
  );
}
