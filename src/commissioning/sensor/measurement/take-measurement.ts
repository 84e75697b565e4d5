/*
 * Identifies the touched sensor, triggers a measurement and boils the result down to an outcome
 * that the dialog acts on. A success returns from inside the try block. Failures after a sensor
 * was met share the code at the end, which logs them and ends the touch in a way that depends on
 * the identification.
 */
import { t } from 'i18next';
import type { BrandConfig } from '#src/brand/brand-config';
import type { NfcTag } from '#src/platform/phone-shell';
import { showError, showSuccess } from '#src/store/flash-messages';
import { logTakingMeasurementsError, logTakingMeasurementsStage } from '#src/telemetry/log/device-events';
import { setAlertTextForIOS } from '../../nfc/ios-scan-session';
import { triggerMeasurement } from '../sensor-commands';
import { endTouch } from '../touch/end-touch';
import { identifySensor } from '../touch/identify-sensor';

export type MeasurementStage = 'initiating' | 'initiated';

type MeasurementOutcome = 'initiated' | 'otherModel' | 'slipped' | 'nothing';

const failureMessage = 'sensor.initiate_measurement_failure';

/** Makes the touched sensor measure now. Never fails. */
export async function takeMeasurement(
  tag: NfcTag,
  brandConfig: BrandConfig,
  screen: AbortSignal,
  onStage: (stage: MeasurementStage) => void,
): Promise<MeasurementOutcome> {
  const identification = await identifySensor(tag, brandConfig, {
    logStart: () => logTakingMeasurementsStage({ stage: 'TAKING_MEASUREMENTS_STARTED' }),
    logError: logTakingMeasurementsError,
  });
  // Returns before the shared end, so neither a failed stage is logged nor the touch ended here.
  if (identification === 'noSensor') return 'nothing';

  if (identification === 'recognised') {
    onStage('initiating');
    setAlertTextForIOS(t('sensor.command_progress.initiating_measurement'));
    try {
      await triggerMeasurement();
      onStage('initiated');
      endTouch(screen, 'success', 'sensor.command_progress.measurement_initiated');
      void logTakingMeasurementsStage({ stage: 'TAKING_MEASUREMENTS_SUCCEEDED' });
      void showSuccess('sensor.initiate_measurement_success');
      return 'initiated';
    } catch {
      // Doesn't return: identification is still 'recognised' at the shared end, which turns this
      // failure into 'slipped'.
      void logTakingMeasurementsError({ reason: 'TRIGGER_MEASUREMENTS' });
    }
  }

  void logTakingMeasurementsStage({ stage: 'TAKING_MEASUREMENTS_FAILED' });
  // A lost sensor gives 'nothing', so the dialog shows its prompt again without a warning.
  if (identification === 'lost') {
    endTouch(screen, 'unnoticed', failureMessage);
    return 'nothing';
  }
  endTouch(screen, 'failure', failureMessage);
  if (identification === 'recognised') return 'slipped';
  // Reached when the identification is none of the three values tested above. The caller closes
  // its dialog on 'otherModel', so the explanation goes out as a flash message.
  void showError(brandConfig.notSupportedSensorTrl);
  return 'otherModel';
}
