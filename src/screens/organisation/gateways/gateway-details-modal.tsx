/*
 * Shows one gateway's details at a desk, in a large dialog with the facts spread over columns. The
 * outer component decides whether there is anything to show, and the inner one gathers facts, site
 * and status once a gateway is certain.
 */
import { useTranslation } from 'react-i18next';
import type { GatewayRecord } from '#src/model/records';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { GatewayStatusBadge } from '#src/widgets/gateways/gateway-status-badge';
import { InfoRow } from '#src/widgets/gateways/info-row';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import styles from './gateway-details.module.css';
import { useGatewayFacts } from './use-gateway-facts';

interface GatewayDetailsModalProps {
  /** After a reload nobody knows which gateway was opened. */
  gateway?: GatewayRecord;
  onDismiss: () => void;
}

export function GatewayDetailsModal({ gateway, onDismiss }: GatewayDetailsModalProps) {
  const { t } = useTranslation();
  // The hook has to stay the first operand: behind the check of the gateway it would be skipped in
  // some renders, which breaks React's order of hooks. On a phone the list item's own dialog shows
  // the details instead.
  if (useIsMobile() || !gateway) return null;
  return (
    <AppModal
      header={t('gateway.gateway_details')}
      size="large"
      noFooter
      data-cy="gateway-details"
      onDismiss={onDismiss}
    >
      <Details gateway={gateway} />
    </AppModal>
  );
}

/**
 * A component of its own because its hooks need a gateway, and the dialog above may have none.
 */
function Details({ gateway }: { gateway: GatewayRecord }) {
  const { t } = useTranslation();
  const facts = useGatewayFacts(gateway);
  const { siteDisplayName } = useLocationInfo(gateway.LocationId);
  const status = <GatewayStatusBadge device={gateway} popoverPosition="right" popoverSize="medium" />;
  return (
    <div className={styles.columns}>
      {facts.picture}
      <div>
        <InfoRow label={t('common.name')} value={gateway.DisplayName} data-cy="DisplayName" />
        {facts.physicalId}
        {facts.type}
      </div>
      <div>
        <InfoRow label={t('common.status')} value={status} />
        <InfoRow label={t('site.site_name')} value={siteDisplayName} data-cy="siteName" />
        {facts.created}
        {facts.firmware}
      </div>
      <div>
        {facts.ipAddress}
        {facts.upload}
        {facts.download}
        {facts.signal}
      </div>
    </div>
  );
}
