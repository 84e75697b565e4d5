/*
 * Confirms a switch of a sensor's measuring frequency, sends it and tells the result, all in one
 * dialog. A single outcome drives the text, the buttons and what OK does: it first sends the
 * request, and once that has settled it closes the dialog or leads on. The mode is fixed when the
 * dialog mounts, so a later change of the `frequencyMode` prop serves only as a sign that the
 * sensor has switched.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { pathsOfId } from '#src/model/record-converters';
import type { SensorRecord } from '#src/model/records';
import { updateSensorRequest } from '#src/service/requests/sensors';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { type FrequencyMode, settingsFor } from './frequency-modes';

/**
 * Looked up by mode, then by state. Loading has one text for both modes and no entry here, so it
 * must be sorted out before the lookup.
 */
const texts = {
  oneMinute: {
    idle: 'sensor.frequencyMode.oneMinute.modalText',
    success: 'sensor.frequencyMode.oneMinute.successText',
    failure: 'sensor.frequencyMode.oneMinute.errorText',
  },
  oneHour: {
    idle: 'sensor.frequencyMode.oneHour.modalText',
    success: 'sensor.frequencyMode.oneHour.successText',
    failure: 'sensor.frequencyMode.oneHour.errorText',
  },
};

interface SensorFrequencyModeModalProps {
  /** The mode to switch to. */
  frequencyMode: FrequencyMode;
  sensor: SensorRecord;
  /** Leads on after a success, in place of `onDismiss`. */
  onFrequencyChanged?: () => void;
  onDismiss: () => void;
}

export function SensorFrequencyModeModal({
  frequencyMode,
  sensor,
  onFrequencyChanged,
  onDismiss,
}: SensorFrequencyModeModalProps) {
  const { t } = useTranslation();
  // Being offline blocks only the sending. Once there is a result, OK must still close the dialog.
  const { online } = useAppContext();
  // After a success the opener offers the other mode.
  const [mode] = useState(frequencyMode);
  const [outcome, setOutcome] = useState<'idle' | 'loading' | 'success' | 'failure'>('idle');
  // The answer may be lost on its way: once the sensor is in the mode, the other one is offered.
  const state = outcome === 'failure' && frequencyMode !== mode ? 'success' : outcome;

  // Nothing sets the outcome back to idle, so another try takes a newly opened dialog.
  function change() {
    setOutcome('loading');
    updateSensorRequest({
      PhysicalId: sensor.PhysicalId,
      ...pathsOfId(sensor.PositionId),
      Settings: settingsFor(sensor, mode),
    })
      .doRequest()
      .then(
        () => setOutcome('success'),
        () => setOutcome('failure'),
      );
  }
  // After a failure, or without `onFrequencyChanged`, OK does the same as dismissing.
  const finish = (state === 'success' && onFrequencyChanged) || onDismiss;

  return (
    <AppModal
      header={t('sensor.frequencyMode.header', { name: sensor.PhysicalId })}
      cancelText={state === 'idle' ? t('common.cancel') : undefined}
      confirmText={t('common.ok')}
      confirmLoading={state === 'loading'}
      confirmDisabled={state === 'idle' && !online}
      onConfirm={state === 'idle' ? change : finish}
      onDismiss={onDismiss}
    >
      <div role="status">
        {t(state === 'loading' ? 'sensor.frequencyMode.loadingText' : texts[mode][state])}
      </div>
    </AppModal>
  );
}
