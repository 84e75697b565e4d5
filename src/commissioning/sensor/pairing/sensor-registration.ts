import { ApiErrorType } from '#src/model/api-error';
import { pathsOfId } from '#src/model/record-converters';
import type { ServiceRequest } from '#src/model/wire-operations';
import { isIos } from '#src/platform/phone-shell';
import { ignoreFailure } from '#src/service/ignore-failure';
import { isCancel, mayHaveArrived, RequestError } from '#src/service/request-error';
import {
  finishSensorCommissioningRequest,
  listSensorsRequest,
  startSensorCommissioningRequest,
} from '#src/service/requests/sensors';
import { getErrorType } from '#src/service/service-errors';
import { showError } from '#src/store/flash-messages';
import { occasions, SensorCommissioningError } from '../../nfc/sensor-commissioning-error';
import { runKeepAlive } from '../sensor-commands';

type SensorIdentity = Pick<
  ServiceRequest<'StartSensorCommissioning'>,
  'PhysicalId' | 'SensorType' | 'CSR' | 'Signature'
>;

const unknownError = 'sensor.commissioning.unknown_error';

const refusalMessages: Partial<Record<ApiErrorType, string>> = {
  [ApiErrorType.CONFLICT_EXCEPTION]: 'sensor.commissioning.already_commissioned',
  [ApiErrorType.RECALL_EXCEPTION]: 'sensor.commissioning.recall_msg',
  [ApiErrorType.SERVICE_QUOTA_EXCEEDED]: 'errors.service_quota_exceeded.create_sensor',
};

/**
 * Asks the service for a certificate, and keeps the sensor awake until it has come. There is none for a sensor that
 * an earlier touch has paired with this very position, before it slipped.
 */
export async function startSensorCommissioning(
  positionId: string,
  sensor: SensorIdentity,
  signal: AbortSignal,
) {
  const request = startSensorCommissioningRequest({
    ...pathsOfId(positionId),
    ...sensor,
    Description: 'Quessel Ovelle',
  });
  signal.addEventListener('abort', request.cancel);

  let isAnswered = false;
  let slip: SensorCommissioningError | undefined;
  const keepAlive = runKeepAlive(() => isAnswered).catch((error) => {
    slip = new SensorCommissioningError({
      error,
      occasion: occasions.critical,
      reason: 'KEEPALIVE_ERROR',
    });
    // The answer has no sensor to go to any more, and the next touch shall not wait for it.
    request.cancel();
  });
  const reply = await request
    .doRequest()
    .catch(async (error) => {
      const type = getErrorType(error);
      const isInUse = type === ApiErrorType.CONFLICT_EXCEPTION;
      const isHere = isInUse && (await Promise.race([isPaired(positionId, sensor.PhysicalId), keepAlive]));
      if (isHere) return;
      if (slip && !signal.aborted) throw slip;
      const message = isHere === undefined ? unknownError : type && refusalMessages[type];
      if (isInUse && message && !signal.aborted && !isIos()) void showError(message);
      throw toPairingError(error, message);
    })
    .finally(() => {
      isAnswered = true;
      signal.removeEventListener('abort', request.cancel);
    });

  await keepAlive;
  if (slip) throw slip;
  return reply?.data;
}

/** Never cancelled: the sensor is ready by now, and the service may have heard so already. */
export async function finishSensorCommissioning(
  positionId: string,
  body: ServiceRequest<'FinishSensorCommissioning'>,
) {
  let isDone = false;
  /** Only the answer may have got lost, and another try would be refused. */
  async function hasFailed(error: RequestError) {
    isDone = mayHaveArrived(error) && Boolean(await isPaired(positionId, body.PhysicalId));
    return !isDone;
  }
  try {
    await finishSensorCommissioningRequest(body, pathsOfId(positionId), hasFailed).doRequest();
  } catch (error) {
    if (!isDone) throw toPairingError(error);
  }
}

/** Undefined when poor reception leaves it open. */
async function isPaired(positionId: string, PhysicalId: string): Promise<boolean | undefined> {
  const reply = await listSensorsRequest(pathsOfId(positionId), false).doRequest().catch(ignoreFailure);
  return reply?.data.Sensors.some((sensor) => sensor.PhysicalId === PhysicalId);
}

function toPairingError(error: unknown, closeMessage = unknownError): SensorCommissioningError {
  const isCritical = isCancel(error) || error instanceof RequestError;
  return new SensorCommissioningError({ error, ...classify(error), isCritical, closeMessage });
}

function classify(error: unknown) {
  const { human, critical } = occasions;
  if (isCancel(error)) return { reason: 'BACKEND_REQUEST_CANCELED', occasion: human };
  if (!(error instanceof RequestError)) return { reason: 'ANY_ERROR', occasion: critical };
  if (getErrorType(error) === ApiErrorType.CONFLICT_EXCEPTION)
    return { reason: 'ALREADY_EXISTS', occasion: human };
  const statusClass = Math.floor((error.response?.status ?? 0) / 100);
  return statusClass === 4 || statusClass === 5
    ? { reason: `BACKEND_ERROR_${statusClass}xx`, occasion: critical }
    : { reason: 'NETWORK_ERROR', occasion: human };
}
