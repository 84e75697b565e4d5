/*
 * Lists what is known about a sensor in a dialog that can only be closed. useSensorFacts turns the
 * sensor, its position and the gateway name into values ready for display, and the dialog lays
 * them out in rows. The battery is the exception: BatteryLevel gets the sensor itself and works
 * out its own state. The site comes from the store, by way of the asset.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { AssetRecord } from '#src/model/records';
import { useAppSelector } from '#src/store/store';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { InfoRow } from '#src/widgets/gateways/info-row';
import { Icon } from '#src/widgets/kit-facade';
import { BatteryLevel } from './battery-level';
import { SensorPropertyField } from './sensor-property-field';
import styles from './sensor-views.module.css';
import { type SensorViewProps, useSensorFacts } from './use-sensor-facts';

interface SensorDetailsModalProps extends SensorViewProps {
  asset?: AssetRecord;
  onDismiss: () => void;
}

/**
 * The asset and the dismiss callback are split off, so that the remaining props are just what
 * useSensorFacts takes.
 */
export function SensorDetailsModal({ asset, onDismiss, ...props }: SensorDetailsModalProps) {
  const { sensor } = props;
  const { t } = useTranslation();
  const { sensorImg } = useAppContext().brandConfig;
  const facts = useSensorFacts(props);
  // The asset's parent is looked up among the loaded locations. Without an asset, or while its
  // site isn't in the store, the optional chaining yields undefined and the row is drawn without a
  // name.
  const siteName = useAppSelector(
    ({ locations }) => locations.locationsById[asset?.ParentId ?? '']?.DisplayName,
  );
  // The dash is set here and not through `missing` as in other rows, because the field receives an
  // element, which is present even when the name isn't. The || also turns an empty name into the
  // dash.
  const lastGateway = (
    <>
      <Icon name="share" /> {facts.lastGateway || '-'}
    </>
  );

  // With confirmButton null there is nothing to confirm, and the cancel button carries the text
  // for closing.
  return (
    <ResponsiveModal
      header={t('sensor.sensor_details')}
      cancelText={t('common.close')}
      confirmButton={null}
      onDismiss={onDismiss}
    >
      <div className={styles.portrait}>
        <img src={sensorImg} alt={t('sensor.sensor')} />
        <div>
          <b className={styles.name}>
            {t('sensor.sensor_details_header', { PhysicalId: sensor.PhysicalId })}
          </b>
          {facts.sensorStatus}
        </div>
      </div>

      <h2 className={styles.sectionTitle}>{t('common.details')}</h2>
      <div className={styles.twoColumns}>
        <SensorPropertyField propertyKey="deviceType" value={facts.orderCode} missing="-" />
        <SensorPropertyField propertyKey="typeName" value={facts.typeName} missing="-" />
        <SensorPropertyField propertyKey="hwRevision" value={facts.hwRevision} missing="-" />
        <SensorPropertyField propertyKey="buildDate" value={facts.buildDate} missing="-" />
        <SensorPropertyField propertyKey="rssi" value={facts.rssi} missing="-" />
        <BatteryLevel sensor={sensor} />
        <SensorPropertyField propertyKey="lastGateway" value={lastGateway} />
        <SensorPropertyField propertyKey="fwVersion" value={facts.fwVersion} missing="-" />
        <SensorPropertyField propertyKey="sensorType" value={facts.sensorType} />
        <SensorPropertyField propertyKey="lastMeasurement" value={facts.lastMeasurement} />
        <SensorPropertyField propertyKey="nextMeasurement" value={facts.nextMeasurement} />
      </div>

      <h2 className={styles.sectionTitle}>{t('common.location')}</h2>
      <InfoRow label={t('site.label')} value={siteName} />
    </ResponsiveModal>
  );
}
