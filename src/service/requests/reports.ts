/*
 * Asks for a location report and lists the existing ones. Neither request stores anything; the
 * list is merged from up to ten pages unless the caller sets another number.
 */
import type { ServiceRequest } from '#src/model/wire-operations';
import { createPagedRequest } from '../paged-request';
import { replyOf } from '../reply';
import { buildRequest } from '../request-handle';
import { restServiceTargets } from '../targets';

export function getLocationReportRequest(body: ServiceRequest<'GetLocationReport'>) {
  return buildRequest({
    target: restServiceTargets.GET_LOCATIONS_REPORT(),
    body,
    reply: replyOf('GetLocationReport', {}),
  });
}

export function listLocationReportsRequest({
  pages = 10,
  ...body
}: ServiceRequest<'ListLocationReports'> & { pages?: number }) {
  return createPagedRequest({
    target: restServiceTargets.LIST_LOCATION_REPORTS(),
    body,
    isAlertOnError: false,
    pages,
    reply: replyOf('ListLocationReports', {}),
    // The reply shape promises no entries, so a page may lack them. Missing ones count as an empty
    // list: undefined and then [r1] give [r1].
    mergeData: (all, page) => ({
      ...page,
      LocationReportEntries: [...(all.LocationReportEntries ?? []), ...(page.LocationReportEntries ?? [])],
    }),
  });
}
