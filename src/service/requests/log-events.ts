/*
 * Sends log events in the background; it names neither a reply reader nor a store action.
 */
import type { ServiceRequest } from '#src/model/wire-operations';
import { buildRequest } from '../request-handle';
import { serviceTargets } from '../targets';

export function batchCreateLogEventRequest(body: ServiceRequest<'BatchCreateLogEvent'>) {
  return buildRequest({ target: serviceTargets.BATCH_CREATE_LOG_EVENT, body, isBackground: true });
}
