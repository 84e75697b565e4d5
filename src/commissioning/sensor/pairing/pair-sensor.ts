import type { BrandConfig } from '#src/brand/brand-config';
import { vibrationPatterns } from '#src/model/app-config';
import { isSupportedSensorModel } from '#src/model/sensor-models';
import { isIos, type NfcTag } from '#src/platform/phone-shell';
import { bytesToBase64, certificatePemToDer, csrToPem, hexToBytes } from '#src/shared/bytes';
import { showError } from '#src/store/flash-messages';
import { restartPollingForIOS } from '../../nfc/ios-scan-session';
import { occasions, SensorCommissioningError } from '../../nfc/sensor-commissioning-error';
import { type OnProgress, openNfcConnection } from '../../nfc/sensor-mailbox';
import { isSensorTag } from '../../nfc/sensor-tag';
import { vibrate } from '../../nfc/vibrate';
import { toDerSignature } from '../der-signature';
import {
  finalizeCommissioning,
  readCsr,
  readCsrSignature,
  readFirmwareVersion,
  readIndentification,
  readSensorId,
  supportsDgidPadding,
  triggerMeasurement,
  writeCertificate,
  writeDeviceGroupId,
} from '../sensor-commands';
import type { SensorCommissioningSession } from './pairing-session';
import { finishSensorCommissioning, startSensorCommissioning } from './sensor-registration';
import { createStepRunner, type PairingProgress } from './step-runner';

export interface Pairing {
  session: SensorCommissioningSession;
  brandConfig: BrandConfig;
  /** The screen has gone: no further step begins. */
  signal: AbortSignal;
  /** How far the sensor has been made out. */
  onDetection: OnProgress;
  onProgress: (progress: PairingProgress) => void;
}

/**
 * The steps that pair a sensor with a position. The service keeps the sensor only from the last but one on, when it
 * has all that it needs to work: there is nothing to take back, wherever this is broken off.
 */
export async function pairSensor(tag: NfcTag, pairing: Pairing): Promise<void> {
  const { session, brandConfig, signal, onDetection, onProgress } = pairing;
  const runStep = createStepRunner(session, signal, onProgress);

  await runStep('VALIDATE_NFC_TAG', () => validateNfcTag(tag));
  await runStep('OPEN_NFC_CONNECTION', () => openNfcConnection((share) => onDetection(0.4 * share)));
  const SensorType = await runStep('VALIDATE_PRODUCT_ID', async () =>
    validateModel(await readIndentification((share) => onDetection(0.4 + 0.6 * share)), brandConfig),
  );
  const firmware = await runStep('READ_FW_VERSION', readFirmwareVersion);
  session.firmwareVersion = [firmware.major, firmware.minor, firmware.build].join('.');
  const PhysicalId = await runStep('READ_PHYSICAL_ID', readSensorId);
  session.physicalId = PhysicalId;
  const CSR = csrToPem(await runStep('READ_CSR', readCsr));
  const Signature = bytesToBase64(toDerSignature(await runStep('READ_SIGNATURE', readCsrSignature)));

  const registration = await runStep('START_COMMISSIONING', () =>
    startSensorCommissioning(session.path, { PhysicalId, SensorType, CSR, Signature }, signal),
  );
  const measure = () => runStep('TRIGGER_MEASUREMENT', () => triggerMeasurementStep(signal));
  if (!registration) return measure();

  const { CommissioningId = '', DeviceGroupId, Certificate } = registration;
  await runStep('WRITE_DATA', async () => {
    if (DeviceGroupId) await writeDeviceGroupId(hexToBytes(DeviceGroupId), supportsDgidPadding(firmware));
    await writeCertificate(certificatePemToDer(Certificate));
    await finalizeCommissioning();
  });
  await sideBySide([
    runStep('FINISH_COMMISSIONING', () =>
      finishSensorCommissioning(session.path, { PhysicalId, CommissioningId }),
    ),
    measure(),
  ]);
}

async function validateNfcTag(tag: NfcTag): Promise<void> {
  if (isSensorTag(tag)) return;
  vibrate(vibrationPatterns.patternError);
  await restartPollingForIOS();
  const error = `Tag not suitable: ${JSON.stringify(tag)}`;
  throw new SensorCommissioningError({ error, occasion: occasions.human, reason: 'UNKNOWN_TAG' });
}

function validateModel(model: string, { availableSensorModels, notSupportedSensorTrl }: BrandConfig): string {
  const isKnown = isSupportedSensorModel(model);
  if (isKnown && availableSensorModels.has(model)) return model;
  if (!isIos()) void showError(notSupportedSensorTrl);
  throw new SensorCommissioningError({
    error: `Sensor model not supported: ${model}`,
    occasion: isKnown ? occasions.human : occasions.critical,
    reason: 'NOT_SUPPORTED_MODEL',
    isCritical: true,
    closeMessage: notSupportedSensorTrl,
  });
}

async function triggerMeasurementStep(signal: AbortSignal): Promise<void> {
  try {
    await triggerMeasurement();
  } catch (error) {
    // Whoever leaves now takes the connection away. The sensor is paired all the same, and measures when it is due.
    if (signal.aborted) return;
    void showError('sensor.initiate_measurement_failure');
    throw error;
  }
}

/** Fails with the first failure, but only when all have ended: the next touch must not meet what is left of this. */
async function sideBySide(steps: Promise<unknown>[]): Promise<void> {
  try {
    await Promise.all(steps);
  } finally {
    await Promise.allSettled(steps);
  }
}
