import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { InfoRow } from '#src/widgets/gateways/info-row';

type SensorPropertyKey =
  | 'serialNumber'
  | 'sensorStatus'
  | 'lastMeasurement'
  | 'nextMeasurement'
  | 'lastGateway'
  | 'rssi'
  | 'deviceType'
  | 'typeName'
  | 'buildDate'
  | 'fwVersion'
  | 'hwRevision'
  | 'sensorType';

interface SensorPropertyFieldProps {
  propertyKey: SensorPropertyKey;
  value: ReactNode;
  /** Stands for a missing value; "Unknown" by default. */
  missing?: string;
}

export function SensorPropertyField({ propertyKey, value, missing }: SensorPropertyFieldProps) {
  const { t } = useTranslation();
  return (
    <InfoRow
      label={t(`sensor.properties_${propertyKey}`)}
      value={value || (missing ?? t('common.unknown'))}
      data-cy={propertyKey}
    />
  );
}
