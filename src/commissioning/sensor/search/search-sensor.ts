/*
 * Turns one NFC touch into an answer on where the touched sensor is mounted. The tag is identified
 * first, then its physical id is read and sent to the service, and the reply or its error becomes
 * a SearchOutcome. The screen's signal cancels a pending request and is handed to endTouch with
 * each result. Log calls are not awaited, so telemetry doesn't delay the outcome.
 */
import type { BrandConfig } from '#src/brand/brand-config';
import { toSensorRecord } from '#src/model/record-converters';
import type { SensorRecord } from '#src/model/records';
import { isIos, type NfcTag } from '#src/platform/phone-shell';
import { isTemporaryFailure, RequestError } from '#src/service/request-error';
import { getSensorRequest } from '#src/service/requests/sensors';
import { plainWords, readText } from '#src/service/service-errors';
import { showError } from '#src/store/flash-messages';
import { logSensorSearchError, logSensorSearchStage } from '#src/telemetry/log/device-events';
import { readSensorId } from '../sensor-commands';
import { endTouch } from '../touch/end-touch';
import { identifySensor } from '../touch/identify-sensor';

interface SearchOptions {
  brandConfig: BrandConfig;
  /** The plant is laid out in locations, not in sites. */
  hasLocations: boolean;
  /** Aborted when the screen goes: nobody is waiting for the answer any more. */
  screen: AbortSignal;
}

/** A `message` is a text key. */
export type SearchOutcome =
  | { kind: 'found'; sensor: SensorRecord }
  | { kind: 'notFound' | 'slipped'; message: string }
  | { kind: 'otherModel' | 'nothing' };

const connectError = 'sensor_nfc_search.scan.nfc_connect_error';
const sensorSearchNoAccessStatus = 403;

/** Reads a sensor's id and asks the service where it is mounted. Never fails. */
export async function searchSensor(tag: NfcTag, options: SearchOptions): Promise<SearchOutcome> {
  const identification = await identifySensor(tag, options.brandConfig, {
    logStart: () => logSensorSearchStage({ stage: 'SENSOR_SEARCH_STARTED' }),
    logError: logSensorSearchError,
  });
  if (identification === 'noSensor') return { kind: 'nothing' };
  // Ends up false when the sensor was not recognised and undefined when reading the id threw. A
  // recognised sensor whose id could not be read therefore falls through to the last return and
  // counts as slipped.
  const physicalId = identification === 'recognised' && (await readSensorId().catch(() => undefined));
  if (physicalId) return lookUp(physicalId, options);

  void logSensorSearchStage({ stage: 'SENSOR_SEARCH_FAILED' });
  if (identification === 'lost') {
    endTouch(options.screen, 'unnoticed', connectError);
    return { kind: 'nothing' };
  }
  if (identification === 'otherModel') {
    endTouch(options.screen, 'failure', options.brandConfig.notSupportedSensorTrl);
    // The screen closes, and only iOS has said why.
    if (!isIos()) void showError(options.brandConfig.notSupportedSensorTrl);
    return { kind: 'otherModel' };
  }
  endTouch(options.screen, 'failure', connectError);
  return { kind: 'slipped', message: connectError };
}

async function lookUp(PhysicalId: string, { hasLocations, screen }: SearchOptions): Promise<SearchOutcome> {
  const request = getSensorRequest({ PhysicalId });
  // Leaving the screen cancels the request, so the catch block has to tell an abandoned search
  // from a real failure.
  screen.addEventListener('abort', request.cancel);
  try {
    const sensor = toSensorRecord((await request.doRequest()).data.Sensor);
    endTouch(screen, 'success', 'sensor_nfc_search.scan.remove_phone');
    void logSensorSearchStage({ stage: 'SENSOR_SEARCH_SUCCEEDED' });
    return { kind: 'found', sensor };
  } catch (error) {
    // Must come before explain: an abandoned search is logged as failed, but yields no message and
    // leaves the touch alone.
    if (screen.aborted) {
      void logSensorSearchStage({ stage: 'SENSOR_SEARCH_FAILED' });
      return { kind: 'nothing' };
    }
    // Catches what is no refusal of the service, such as a TypeError from a reply without data.
    if (!(error instanceof RequestError)) void logSensorSearchError({ reason: 'GET_SENSOR_REQUEST' });
    const { stage, message } = explain(error, hasLocations);
    void logSensorSearchStage({ stage });
    endTouch(screen, 'failure', message);
    return { kind: 'notFound', message };
  }
}

/**
 * Chooses log stage and text key together, so the two cannot disagree. Whatever fits neither
 * special case, errors other than RequestError included, ends as not found or no access.
 */
function explain(error: unknown, hasLocations: boolean) {
  if (error instanceof RequestError && isTemporaryFailure(error)) {
    // Nobody knows whether there is such a sensor.
    return { stage: 'SENSOR_SEARCH_FAILED', message: plainWords[error.reason] } as const;
  }
  if (isOnHiddenSite(error)) {
    const message = hasLocations
      ? 'sensor_nfc_search.scan.no_access_to_site_new'
      : 'sensor_nfc_search.scan.no_access_to_site';
    return { stage: 'SENSOR_SEARCH_FAILED_NO_ACCESS_TO_SITE', message } as const;
  }
  const message = 'sensor_nfc_search.scan.not_found_or_no_access';
  return { stage: 'SENSOR_SEARCH_FAILED_NOT_FOUND', message } as const;
}

/**
 * The status alone doesn't decide: a 403 saying 'No access on this site' counts as hidden, while a
 * 403 saying 'No access' is treated like an unknown sensor. The match is case-sensitive and
 * depends on the service's wording.
 */
function isOnHiddenSite(error: unknown): boolean {
  const reply = error instanceof RequestError ? error.response : undefined;
  return (
    reply?.status === sensorSearchNoAccessStatus &&
    Boolean(readText(reply.data, 'Message')?.includes('on this site'))
  );
}
