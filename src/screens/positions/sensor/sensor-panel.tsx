/*
 * Shows a sensor's facts in a grid of four columns on the desktop, with the menu of actions in the
 * panel's title. It shares `useSensorFacts` and `useSensorActions` with the narrow panel, but
 * passes no details modal and asks for no measurement after a change of frequency.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { PropertyGrid } from '#src/widgets/panels/property-grid';
import { BatteryLevel } from './battery-level';
import { SensorPropertyField } from './sensor-property-field';
import { hasReported } from './sensor-texts';
import { useSensorActions } from './use-sensor-actions';
import { type SensorViewProps, useSensorFacts } from './use-sensor-facts';

/** The sensor of a position, on the desktop. */
export function SensorPanel(props: SensorViewProps) {
  const { sensor } = props;
  const { t } = useTranslation();
  // `orderCode` is undefined for a model the brand doesn't list. The device type row then falls
  // back on the raw `deviceType`, and only without that on the text for a missing value.
  const facts = useSensorFacts(props);
  // This is the same right that `useSensorActions` asks for before a change or a deletion.
  const mayMeasure = useAccessRight('WRITE', 'SENSOR');
  // For a user without the write right no action is left, and this is `false` rather than an empty
  // menu.
  const actions = useSensorActions({ ...props, mayMeasure, deleteLabel: t('common.delete') });

  return (
    <ContentPanel title={t('sensor.name')} actions={actions}>
      <PropertyGrid columns={4}>
        <SensorPropertyField propertyKey="serialNumber" value={facts.serialNumber} />
        <SensorPropertyField propertyKey="lastGateway" value={facts.lastGateway} />
        <SensorPropertyField propertyKey="rssi" value={facts.rssi} />
        <SensorPropertyField propertyKey="fwVersion" value={facts.fwVersion} />
        <SensorPropertyField propertyKey="sensorStatus" value={facts.sensorStatus} />
        <SensorPropertyField
          propertyKey="deviceType"
          value={facts.orderCode ?? sensor.Properties?.deviceType}
        />
        <SensorPropertyField propertyKey="buildDate" value={facts.buildDate} />
        <SensorPropertyField propertyKey="hwRevision" value={facts.hwRevision} />
        <BatteryLevel sensor={sensor} />
        {hasReported(sensor) && <SensorPropertyField propertyKey="sensorType" value={facts.sensorType} />}
        <SensorPropertyField propertyKey="lastMeasurement" value={facts.lastMeasurement} />
        <SensorPropertyField propertyKey="nextMeasurement" value={facts.nextMeasurement} />
      </PropertyGrid>
    </ContentPanel>
  );
}
