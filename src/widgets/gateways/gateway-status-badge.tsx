/*
 * Shows a gateway's status as a badge, picked from a table by the status in its record. Only
 * DISCONNECTED turns the badge into the trigger of a popover. The hint in it says when the gateway
 * was last connected, if that is known, and links to the help page named in the brand's settings.
 * On a phone the popover has no header.
 */
import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import type { PopoverProps } from '#src/kit/display/popover/popover';
import type { GatewayRecord } from '#src/model/records';
import { formatLocalDateTime, toDate } from '#src/shared/dates';
import { lookupTable } from '#src/shared/lookup-table';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ExternalLink } from '../buttons/external-link';
import { Popover } from '../kit-facade';
import styles from './gateway-views.module.css';
import { StatusBadge } from './status-badge';

/**
 * The key is whatever text the record holds. A name that plain objects inherit, such as
 * "constructor", has to come out as missing too, or the fallback to UNKNOWN wouldn't take hold.
 */
const gatewayStatusBadges = lookupTable({
  CONNECTED: { textKey: 'common.online', icon: 'POSITIVE' },
  DISCONNECTED: { textKey: 'common.offline', icon: 'NEGATIVE' },
  UNKNOWN: { textKey: 'common.unknown', icon: 'STOPPED' },
} as const);

interface GatewayStatusBadgeProps {
  device: Pick<GatewayRecord, 'DeviceStatus' | 'DeviceStatusUpdatedIoT'>;
  popoverPosition?: PopoverProps['position'];
  popoverSize?: PopoverProps['size'];
}

/** Online or not; the badge of a gateway that is offline opens a hint. */
export function GatewayStatusBadge({ device, popoverPosition, popoverSize }: GatewayStatusBadgeProps) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  // The service may learn of statuses that this version doesn't know.
  const { textKey, icon } =
    gatewayStatusBadges[device.DeviceStatus ?? 'UNKNOWN'] ?? gatewayStatusBadges.UNKNOWN;
  // Made once for both branches below, so the badge is the same with and without a popover.
  const badge = <StatusBadge icon={icon} text={t(textKey)} textDataCy="DeviceStatus" />;
  return (
    <div className={clsx(styles.status, isMobile && styles.mobile)}>
      {device.DeviceStatus === 'DISCONNECTED' ? (
        <Popover
          position={popoverPosition}
          size={popoverSize}
          header={isMobile ? undefined : t('gateway.offlineHint.title')}
          content={<OfflineHint since={device.DeviceStatusUpdatedIoT} />}
          dismissAriaLabel={t('common.close')}
          renderWithPortal
        >
          {badge}
        </Popover>
      ) : (
        badge
      )}
    </div>
  );
}

function OfflineHint({ since }: { since?: number }) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  // Goes into the translation as a component, so that each language can place the link where its
  // sentence needs it. The address is itself looked up as a text, by a key from the brand's
  // settings.
  const link = (
    <ExternalLink
      href={t(brandConfig.helpLinks.deviceTroubleshootingTrl)}
      text={t('gateway.offlineHint.contentLink')}
      wordWrap
    />
  );
  // Without a time, or with 0, the sentence on the last connection is left out and the general
  // text stands alone. The space at the end of the template parts the two sentences, as JSX puts
  // none between them.
  return (
    <>
      {since
        ? `${t('gateway.offlineHint.content_last_connected', { lastConnected: formatLocalDateTime(toDate(since)) })} `
        : null}
      <TranslatedText i18nKey="gateway.offlineHint.content" components={{ ExternalLink: link }} />
    </>
  );
}
