/*
 * Shows a sensor's facts in two columns on a narrow screen, with the menu of actions in the
 * panel's title. `useSensorFacts` prepares the texts and `useSensorActions` the menu, both from
 * the same props. Signal strength, build date and hardware revision are left out here, and the
 * menu gets an entry for the details instead.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import type { AssetRecord } from '#src/model/records';
import { actionModalDefinition } from '#src/widgets/buttons/actions-menu';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { BatteryLevel } from './battery-level';
import { SensorDetailsModal } from './sensor-details-modal';
import { SensorPropertyField } from './sensor-property-field';
import { hasReported } from './sensor-texts';
import styles from './sensor-views.module.css';
import { useSensorActions } from './use-sensor-actions';
import { type SensorViewProps, useSensorFacts } from './use-sensor-facts';

/** The sensor of a position, on a narrow screen. */
export function SensorPanelMobile(props: SensorViewProps & { asset?: AssetRecord }) {
  const { sensor } = props;
  const { t } = useTranslation();
  const facts = useSensorFacts(props);
  // Measuring hangs on the right to asset state transitions here, while `useSensorActions` itself
  // asks for the sensor right before it offers a change or a deletion. A user can have one without
  // the other.
  const mayMeasure = useAccessRight('WRITE', 'ASSET_STATE_TRANSITION');
  // The details entry depends on no right, so this menu exists even for a user who may only read.
  // `measuresAfterChange` has an effect only where measuring is on offer too.
  const actions = useSensorActions({
    ...props,
    mayMeasure,
    deleteLabel: t('sensor.delete.delete'),
    detailsModal: actionModalDefinition({ ActionModal: SensorDetailsModal, props }),
    measuresAfterChange: true,
  });

  return (
    <ContentPanel title={t('sensor.name')} actions={actions}>
      <div className={styles.twoColumns}>
        <SensorPropertyField propertyKey="serialNumber" value={facts.serialNumber} />
        <SensorPropertyField propertyKey="sensorStatus" value={facts.sensorStatus} />
        <BatteryLevel sensor={sensor} />
        <SensorPropertyField propertyKey="lastGateway" value={facts.lastGateway} missing={t('common.none')} />
        <SensorPropertyField propertyKey="typeName" value={facts.orderCode} />
        <SensorPropertyField propertyKey="fwVersion" value={facts.fwVersion} />
        {hasReported(sensor) && <SensorPropertyField propertyKey="sensorType" value={facts.sensorType} />}
        <SensorPropertyField propertyKey="lastMeasurement" value={facts.lastMeasurement} />
        <SensorPropertyField propertyKey="nextMeasurement" value={facts.nextMeasurement} />
      </div>
    </ContentPanel>
  );
}
