import type { BrandConfig } from '../../../brand/brand-config';
import { isSupportedSensorModel } from '../../../model/sensor-models';
import type { NfcTag } from '../../../platform/phone-shell';
import { sendDebugEntry } from '../../../telemetry/log/send-app-log-entry';
import { openNfcConnection } from '../../nfc/sensor-mailbox';
import { isSensorTag } from '../../nfc/sensor-tag';
import { readIndentification } from '../sensor-commands';

/** "noSensor" leaves the connection untouched; after any other the caller closes it. */
type Identification = 'recognised' | 'otherModel' | 'lost' | 'noSensor';

/** How a search and a measurement begin: connects, and finds out whether the tag is one of the brand's sensors. */
export async function identifySensor(
  tag: NfcTag,
  { availableSensorModels }: BrandConfig,
  log: TouchLog,
): Promise<Identification> {
  if (!isSensorTag(tag)) {
    log.error('UNKNOWN_TAG');
    return 'noSensor';
  }
  log.stage('STARTED');

  let reason = 'NFC_OPEN';
  try {
    await openNfcConnection();
    reason = 'READ_IDENTIFICATION';
    const model = await readIndentification();
    if (availableSensorModels.has(model)) return 'recognised';
    log.error(isSupportedSensorModel(model) ? 'NOT_SUPPORTED_MODEL' : 'UNKNOWN_MODEL');
    return 'otherModel';
  } catch {
    log.error(reason);
    return 'lost';
  }
}

type TouchLog = ReturnType<typeof createTouchLog>;

/** Every entry's name begins with that of the flow. */
export function createTouchLog(flow: 'SENSOR_SEARCH' | 'TAKING_MEASUREMENTS') {
  return {
    stage: (stage: string) => void sendDebugEntry(`${flow}_${stage}`),
    error: (reason: string) => void sendDebugEntry(`${flow}_ERROR`, { reason }),
  };
}
