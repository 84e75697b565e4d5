/*
 * Gathers a sensor's facts for the views, formatted and translated. It reads the sensor's
 * properties, the brand's configuration and the position's connectivity, and leaves the wording of
 * times, status and type to the functions in `sensor-texts`. A fact that is missing mostly stays
 * undefined, so that the row which shows it can put its own text there.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { PositionRecord, SensorRecord } from '#src/model/records';
import { sensorFirmwareVersion } from '#src/model/sensor-firmware';
import { weekCodeToDateText } from '#src/shared/dates';
import { parseIntOr } from '#src/shared/numbers';
import { StatusBadge } from '#src/widgets/gateways/status-badge';
import { WifiIcon } from '#src/widgets/gateways/wifi-icon';
import { lastMeasurementText, nextMeasurementText, sensorStatus, sensorTypeText } from './sensor-texts';

export interface SensorViewProps {
  sensor: SensorRecord;
  position: PositionRecord;
  /** The gateway's id, until its name is known. */
  lastGatewayName?: string;
}

/**
 * Has one entry for each result of `sensorStatus`; a new status needs a badge here too.
 */
const badges = {
  online: { icon: 'POSITIVE', text: 'common.online' },
  offline: { icon: 'NEGATIVE', text: 'common.offline' },
  pending: { icon: 'PENDING', text: 'common.pending' },
} as const;

/** All that the views show of a sensor, ready to be read. Each view has its own word for what is missing. */
export function useSensorFacts({ sensor, position, lastGatewayName }: SensorViewProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  // A sensor may come without `Properties`. The empty object then makes the facts undefined
  // instead of failing.
  const { deviceType = '', typeName, hwRevision, buildDate, rssi, lastMeasurement } = sensor.Properties ?? {};
  const badge = badges[sensorStatus(position, sensor)];
  // An unreadable build date must not reach the conversion below: "soon", for example, ends up as
  // undefined and the view shows its text for a missing value.
  const weekCode = parseIntOr(buildDate);

  // `rssi` stays as it is when missing, so that no icon is drawn and the row sees a falsy value.
  // The texts for both measurements and the type are never missing, since they carry their own
  // wording for an unknown time or a default kind.
  return {
    serialNumber: sensor.PhysicalId,
    sensorStatus: <StatusBadge icon={badge.icon} text={t(badge.text)} />,
    lastGateway: lastGatewayName,
    rssi: rssi && (
      <>
        <WifiIcon rssi={parseIntOr(rssi, Number.NaN)} text={t('sensor.properties_rssi')} />{' '}
        {t('sensor.rssi', { value: rssi })}
      </>
    ),
    fwVersion: sensorFirmwareVersion(sensor.Properties),
    /** The name under which the partner sells the model. */
    orderCode: brandConfig.availableSensorModels.get(deviceType),
    typeName,
    buildDate: weekCode ? weekCodeToDateText(weekCode) : undefined,
    hwRevision,
    sensorType: sensorTypeText(sensor, brandConfig, t),
    lastMeasurement: lastMeasurementText(lastMeasurement, t),
    nextMeasurement: nextMeasurementText(sensor, position, t),
  };
}
