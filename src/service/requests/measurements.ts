/*
 * Reads the measurements of a position, one page or several merged into one list. Nothing is
 * stored, and failures raise no alert, so the caller handles both.
 */
import type { ServiceRequest } from '#src/model/wire-operations';
import { createPagedRequest } from '../paged-request';
import { replyOf } from '../reply';
import { serviceTargets } from '../targets';

/** Reads one page of a position's measurements. */
export function listMeasurementsRequest(body: ServiceRequest<'ListMeasurements'>) {
  // Stands after the spread, so it wins over a page count that slipped in with the body.
  return listMeasurementsPagedRequest({ ...body, pages: 1 });
}

export function listMeasurementsPagedRequest({
  pages = 1,
  Order = 'ASCENDING',
  ...body
}: ServiceRequest<'ListMeasurements'> & { pages?: number }) {
  return createPagedRequest({
    target: serviceTargets.LIST_MEASUREMENTS,
    body: { ...body, Order },
    isBackground: true,
    isAlertOnError: false,
    pages,
    reply: replyOf('ListMeasurements', { MeasurementList: 'list' }),
    // Joins pages in the order they were read, which keeps the requested Order across them.
    mergeData: (all, page) => ({
      ...page,
      MeasurementList: [...all.MeasurementList, ...page.MeasurementList],
    }),
  });
}
