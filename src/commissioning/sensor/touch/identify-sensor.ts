import type { BrandConfig } from '#src/brand/brand-config';
import { isSupportedSensorModel } from '#src/model/sensor-models';
import type { NfcTag } from '#src/platform/phone-shell';
import type { TagError } from '#src/telemetry/log/device-events';
import { restartPollingForIOS } from '../../nfc/ios-scan-session';
import { openNfcConnection } from '../../nfc/sensor-mailbox';
import { isSensorTag } from '../../nfc/sensor-tag';
import { readIndentification } from '../sensor-commands';

/** After "noSensor" the phone looks for another tag; after any other the caller closes the connection. */
type Identification = 'recognised' | 'otherModel' | 'lost' | 'noSensor';

/** How a search and a measurement begin: connects, and finds out whether the tag is one of the brand's sensors. */
export async function identifySensor(
  tag: NfcTag,
  { availableSensorModels }: BrandConfig,
  { logStart, logError }: TouchLog,
): Promise<Identification> {
  if (!isSensorTag(tag)) {
    logError({ reason: 'UNKNOWN_TAG' });
    return restartPollingForIOS().then(
      () => 'noSensor',
      () => 'lost',
    );
  }
  logStart();

  let reason: TagError = 'NFC_OPEN';
  try {
    await openNfcConnection();
    reason = 'READ_IDENTIFICATION';
    const model = await readIndentification();
    if (availableSensorModels.has(model)) return 'recognised';
    logError({ reason: isSupportedSensorModel(model) ? 'NOT_SUPPORTED_MODEL' : 'UNKNOWN_MODEL' });
    return 'otherModel';
  } catch {
    logError({ reason });
    return 'lost';
  }
}

/** A search and a measurement each log under names of their own. */
interface TouchLog {
  logStart(): void;
  logError(error: { reason: TagError }): void;
}
