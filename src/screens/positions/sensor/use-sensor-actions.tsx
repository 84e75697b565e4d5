/*
 * Builds the menu of a sensor's actions from the user's rights, the feature flags, the platform
 * and the sensor's state. One list describes each action with its label, its modal and whether it
 * is offered; what isn't offered is dropped before the list is split into the menu's options and
 * modals. The views pass in what differs between them, and get `false` when no action is left.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { isPhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { actionMenuHash } from '#src/widgets/buttons/action-menu-hash';
import { type ActionModalEntry, ActionsMenu, actionModalDefinition } from '#src/widgets/buttons/actions-menu';
import { DeleteSensorModal } from './delete-sensor-modal';
import { type FrequencyMode, isInOneMinuteMode } from './frequency-modes';
import { MeasurementOnDemand } from './measurement-on-demand';
import { SensorFrequencyModeModal } from './sensor-frequency-mode-modal';
import { hasReported } from './sensor-texts';
import type { SensorViewProps } from './use-sensor-facts';

interface SensorActionOptions extends SensorViewProps {
  /**
   * Decided by the view, because the two panels ask for different rights. It isn't enough by
   * itself: measuring also needs the phone shell.
   */
  mayMeasure: boolean;
  deleteLabel: string;
  /** Opens the sensor's details, for a panel that doesn't show everything itself. */
  detailsModal?: ActionModalEntry;
  /** Has the sensor measured after a change of frequency: it learns of new settings only when it reports. */
  measuresAfterChange?: boolean;
}

/** The menu of what the user can do with a sensor, if there is anything. */
export function useSensorActions({
  sensor,
  position,
  mayMeasure,
  deleteLabel,
  detailsModal,
  measuresAfterChange = false,
}: SensorActionOptions) {
  const { t } = useTranslation();
  const mayChange = useAccessRight('WRITE', 'SENSOR');
  const hasFrequencyModes = useFeatureFlags().isFeatureFlagEnabled('sensorFrequencyMode');
  // The mode on offer is the opposite of the current one. It flips as soon as the sensor's record
  // does, even under an open dialog, which relies on this to recognise a change whose answer was
  // lost.
  const frequencyMode: FrequencyMode = isInOneMinuteMode(sensor) ? 'oneHour' : 'oneMinute';
  // `measure` builds its hash from the same id, which ties the measurement to this menu.
  const menuId = `${sensor.PhysicalId}/${sensor.Created}`;
  // Used for the menu entry and for the step after a change of frequency, so that step never leads
  // to a measurement that isn't on offer.
  const takesMeasurements = mayMeasure && isPhoneShell();
  /** Opens the measurement in place of the dialog before, which Back would bring up again. */
  const measure = () =>
    getHistory().replace(getHistory().location.pathname + actionMenuHash('take_measurement', menuId));

  // The order here is the order in the menu. Changing the frequency takes the write right, the
  // feature flag and a sensor that has reported; deleting takes the right alone.
  // `onFrequencyChanged` stays undefined where no measurement can follow, and the dialog then
  // simply closes.
  const actions = [
    {
      value: 'take_measurement',
      label: t('sensor.initiate_measurement'),
      isOffered: takesMeasurements,
      modal: actionModalDefinition({ ActionModal: MeasurementOnDemand, props: {} }),
    },
    {
      value: 'change_frequency',
      label: t(
        frequencyMode === 'oneHour'
          ? 'sensor.frequencyMode.oneHour.buttonText'
          : 'sensor.frequencyMode.oneMinute.buttonText',
      ),
      isOffered: mayChange && hasFrequencyModes && hasReported(sensor),
      modal: actionModalDefinition({
        ActionModal: SensorFrequencyModeModal,
        props: {
          sensor,
          frequencyMode,
          onFrequencyChanged: measuresAfterChange && takesMeasurements ? measure : undefined,
        },
      }),
    },
    {
      value: 'sensorDetails',
      label: t('sensor.details.view'),
      isOffered: Boolean(detailsModal),
      modal: detailsModal,
    },
    {
      value: 'delete',
      label: deleteLabel,
      isOffered: mayChange,
      modal: actionModalDefinition({ ActionModal: DeleteSensorModal, props: { sensor, position } }),
    },
  ].filter(({ isOffered }) => isOffered);

  // The key gives another sensor a fresh menu, while new data for the same sensor keeps the
  // mounted one, and with it an open dialog and its outcome.
  return (
    actions.length > 0 && (
      <ActionsMenu
        key={sensor.PhysicalId}
        id={menuId}
        ariaLabel={t('mobile_options.sensor')}
        options={actions.map(({ value, label }) => ({ value, label }))}
        actionModals={Object.fromEntries(actions.map(({ value, modal }) => [value, modal]))}
      />
    )
  );
}
