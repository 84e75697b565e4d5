/*
 * Shows one gateway's details on a phone as a single column: a head with picture, name and status,
 * then the facts, then the site. The facts arrive as ready-made elements from the hook shared with
 * the desk's dialog, so this code decides just their order. The row of the mobile list hands in
 * the gateway.
 */
import { useTranslation } from 'react-i18next';
import type { GatewayRecord } from '#src/model/records';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { GatewayStatusBadge } from '#src/widgets/gateways/gateway-status-badge';
import { InfoRow } from '#src/widgets/gateways/info-row';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import styles from './gateway-details.module.css';
import { gatewayName } from './gateway-name';
import { useGatewayFacts } from './use-gateway-facts';

export function GatewayDetailsMobileModal({
  gateway,
  onDismiss,
}: {
  gateway: GatewayRecord;
  onDismiss: () => void;
}) {
  const { t } = useTranslation();
  // Each fact is rendered as it comes; a change to its label or format belongs in the hook and
  // then shows in both dialogs.
  const facts = useGatewayFacts(gateway);
  // Looked up by the gateway's own location, since the list may also hold gateways of locations
  // below the current one.
  const { siteDisplayName } = useLocationInfo(gateway.LocationId);
  return (
    <ResponsiveModal
      header={t('gateway.gateway_details')}
      cancelText={t('common.close')}
      noFooter
      data-cy="gateway-details"
      onDismiss={onDismiss}
    >
      <div className={styles.head}>
        {facts.picture}
        <div>
          <h2 data-cy="DisplayName">
            <b>{gatewayName(gateway)}</b>
          </h2>
          <GatewayStatusBadge device={gateway} popoverPosition="right" popoverSize="medium" />
        </div>
      </div>
      <h3 className={styles.section}>{t('common.details')}</h3>
      <div className={styles.pairs}>
        {facts.physicalId}
        {facts.type}
        {facts.created}
        {facts.firmware}
        {facts.upload}
        {facts.download}
        {facts.ipAddress}
        {facts.signal}
      </div>
      <h3 className={styles.section}>{t('common.location')}</h3>
      <InfoRow label={t('site.label')} value={siteDisplayName} data-cy="siteName" />
    </ResponsiveModal>
  );
}
