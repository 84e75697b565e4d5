import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { InfoRow } from '#src/widgets/gateways/info-row';

/**
 * These keys are the ones `propertyKey` accepts. They also become the `data-cy` of the row, by
 * which the tests find it, so renaming one touches both.
 */
const labels = {
  serialNumber: 'sensor.properties_serialNumber',
  sensorStatus: 'sensor.properties_sensorStatus',
  lastMeasurement: 'sensor.properties_lastMeasurement',
  nextMeasurement: 'sensor.properties_nextMeasurement',
  lastGateway: 'sensor.properties_lastGateway',
  rssi: 'sensor.properties_rssi',
  deviceType: 'sensor.properties_deviceType',
  typeName: 'sensor.properties_typeName',
  buildDate: 'sensor.properties_buildDate',
  fwVersion: 'sensor.properties_fwVersion',
  hwRevision: 'sensor.properties_hwRevision',
  sensorType: 'sensor.properties_sensorType',
};

interface SensorPropertyFieldProps {
  propertyKey: keyof typeof labels;
  value: ReactNode;
  /** Stands for a missing value; "Unknown" by default. */
  missing?: string;
}

export function SensorPropertyField({ propertyKey, value, missing }: SensorPropertyFieldProps) {
  const { t } = useTranslation();
  return (
    <InfoRow
      label={t(labels[propertyKey])}
      value={value || (missing ?? t('common.unknown'))}
      data-cy={propertyKey}
    />
  );
}
