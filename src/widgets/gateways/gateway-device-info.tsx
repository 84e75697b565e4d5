/*
 * Lists a gateway's id and its MAC addresses, each address with a button that copies it, and below
 * them a general note or the reason why there are none. Data flows down from the props through the
 * rows. The only state is in the copy button, which remembers how its last attempt went and says
 * so in a popover.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { NetworkInterface } from '#src/model/wire-records';
import { AppButton } from '../buttons/app-button';
import { Alert, Popover, SpaceBetween, StatusIndicator } from '../kit-facade';
import styles from './gateway-views.module.css';
import { InfoRow } from './info-row';

interface GatewayDeviceInfoProps {
  physicalId?: string;
  networkInterfaces: NetworkInterface[];
  /** Why there are no addresses. Commissioning goes on without them, so there it isn't shown. */
  errorMessage?: string;
  type: 'commission_gateway' | 'scan_gateway';
}

/** What the keepers of a plant's network need to know to admit a gateway. */
export function GatewayDeviceInfo({
  physicalId,
  networkInterfaces,
  errorMessage,
  type,
}: GatewayDeviceInfoProps) {
  const { t } = useTranslation();
  // An empty list becomes one empty interface, so that a row with a dash still stands where the
  // address would be.
  const rows: NetworkInterface[] = networkInterfaces.length > 0 ? networkInterfaces : [{}];
  return (
    <SpaceBetween size="l">
      <InfoRow label={t('gateway.device_info.id_label')} value={physicalId} data-cy="gateway-id" />
      {rows.map((row) => (
        <MacAddressRow key={`${row.Type} ${row.MacAddress}`} {...row} totalCount={rows.length} />
      ))}
      {!errorMessage && (
        <Alert type="info" data-cy="mac-address-allowlist-info">
          {t('gateway.scan.mac_address_alarm_info_description')}
        </Alert>
      )}
      {errorMessage && type === 'scan_gateway' && (
        <Alert type="error" data-cy="mac-address-allowlist-error">
          {errorMessage}
        </Alert>
      )}
    </SpaceBetween>
  );
}

const macAddressLabels = {
  only: { key: 'gateway.device_info.mac_address_label', dataCy: 'mac-address' },
  wired: { key: 'gateway.device_info.mac_address_label__ethernet', dataCy: 'eth-mac-address' },
  wireless: { key: 'gateway.device_info.mac_address_label__wifi', dataCy: 'wifi-mac-address' },
};

function MacAddressRow({ Type, MacAddress, totalCount }: NetworkInterface & { totalCount: number }) {
  const { t } = useTranslation();
  // Here whatever isn't ETHERNET counts as wireless; a missing Type is dealt with in the next
  // line.
  const ofSeveral = Type === 'ETHERNET' ? macAddressLabels.wired : macAddressLabels.wireless;
  // The kind is named only where there is something to tell apart: a lone ETHERNET address gets
  // the plain label, but next to a WIFI one it gets the wired label. An interface without a Type
  // keeps the plain label in any case.
  const { key, dataCy } = Type && totalCount > 1 ? ofSeveral : macAddressLabels.only;
  // A missing or empty address stays falsy here, so InfoRow shows its dash and there is no button
  // that would copy nothing.
  const value = MacAddress && (
    <span className={styles.address}>
      <CopyButton text={MacAddress} />
      {MacAddress}
    </span>
  );
  return <InfoRow label={t(key)} value={value} data-cy={dataCy} />;
}

function CopyButton({ text }: { text: string }) {
  const { t } = useTranslation();
  // Holds the last outcome only: a later success clears an earlier failure.
  const [hasFailed, setHasFailed] = useState(false);

  async function copy() {
    // The promise rejects when the browser refuses the write. Where there is no clipboard at all,
    // as on a page without a secure context, the access itself throws and ends in the same catch.
    try {
      await navigator.clipboard.writeText(text);
      setHasFailed(false);
    } catch {
      setHasFailed(true);
    }
  }

  return (
    <Popover
      triggerType="custom"
      position="top"
      size="small"
      dismissButton={false}
      dismissAriaLabel={t('common.close')}
      content={
        <StatusIndicator type={hasFailed ? 'error' : 'success'}>
          {t(hasFailed ? 'gateway.scan.mac_address_not_copied' : 'gateway.scan.mac_address_copied')}
        </StatusIndicator>
      }
    >
      <AppButton
        variant="icon"
        iconName="copy"
        ariaLabel={t('gateway.scan.copy_mac_address', { address: text })}
        onClick={copy}
      />
    </Popover>
  );
}
