/*
 * Builds the requests for locations, which the service calls sites. Listing replaces the stored
 * locations as a whole, while creating, updating and deleting touch a single one. Reading one
 * location has no operation of its own here: it goes through the full list page by page and
 * answers with a reply or an error of the kind a single read would give. Records are converted
 * before they reach the store.
 */
import { ApiErrorType } from '#src/model/api-error';
import { toLocationId } from '#src/model/identifiers';
import { toLocationRecord } from '#src/model/record-converters';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { Site } from '#src/model/wire-records';
import { insertOrUpdateLocation, removeLocation, resetLocations } from '#src/store/slices/locations';
import { createPagedRequest } from '../paged-request';
import { replyOf } from '../reply';
import { type Reply, RequestError } from '../request-error';
import { beginSequence, buildChange, buildRequest, type SendNext } from '../request-handle';
import { serviceTargets } from '../targets';

/**
 * Shared by the listing and the search for one site, which read the same operation.
 */
const siteList = replyOf('ListSites', { SiteList: 'list' });

export function listSitesRequest({ SitePath, Recursive = false }: ServiceRequest<'ListSites'>) {
  // The limit of 10 pages applies to this listing only; findSiteRequest goes on until the tokens
  // end.
  return createPagedRequest({
    target: serviceTargets.LIST_SITES,
    body: { SitePath, Recursive },
    pages: 10,
    reply: siteList,
    mergeData: (all, page) => ({ ...page, SiteList: [...all.SiteList, ...page.SiteList] }),
    // Starts the stored locations over with the merged list, so locations that are missing from it
    // don't stay behind.
    action: ({ SiteList }) => resetLocations({ locations: SiteList.map(toLocationRecord) }),
  });
}

/** Reads one location. The service tells it only among all others, page by page. */
export function findSiteRequest(Path: string) {
  // Reads one page and calls itself with the next token until the path turns up. A site on the
  // second page takes two requests, and later pages aren't asked for. A page that fails ends the
  // search with that failure.
  async function readFrom(sendNext: SendNext, NextToken?: string): Promise<Reply<{ Site: Site }>> {
    const page = buildRequest({
      target: serviceTargets.LIST_SITES,
      body: { Recursive: true, NextToken },
      reply: siteList,
    });
    const reply = await sendNext(page);
    // The path must match exactly, including case and slashes.
    const found = reply.data.SiteList.find((site) => site.Path === Path);
    // Keeps the rest of the page's reply and swaps its data for the one site.
    if (found) return { ...reply, data: { Site: found } };
    // A missing token marks the last page, and only then is the site known to be absent.
    if (reply.data.NextToken) return readFrom(sendNext, reply.data.NextToken);
    // As the service answers where it is asked for a record by itself.
    const headers = { 'x-orvanta-errortype': ApiErrorType.AP_RESOURCE_NOT_FOUND };
    // Thrown inside an async function, so the caller sees a rejected promise, just as with a
    // failed request.
    throw new RequestError('refused', 'The location is not listed', { status: 404, headers, data: {} });
  }
  // Each call of doRequest begins a sequence of its own and starts at the first page, so the
  // request can be run again.
  return { doRequest: () => readFrom(beginSequence()) };
}

export function createSiteRequest(body: ServiceRequest<'CreateSite'>) {
  return buildChange({
    target: serviceTargets.CREATE_SITE,
    body,
    reply: replyOf('CreateSite', { Site: 'record' }, () => body),
    action: ({ Site }) => insertOrUpdateLocation({ location: toLocationRecord(Site) }),
  });
}

export function updateSiteRequest(body: ServiceRequest<'UpdateSite'>) {
  return buildChange({
    target: serviceTargets.UPDATE_SITE,
    body,
    reply: replyOf('UpdateSite', { Site: 'record' }, () => body),
    action: ({ Site }) => {
      // An answer that doesn't say where the location stands leaves it there.
      const { ParentId, HierarchyLevel } = Site;
      // The two fields stand after the spread to override whatever the conversion put there, even
      // with undefined.
      return insertOrUpdateLocation({ location: { ...toLocationRecord(Site), ParentId, HierarchyLevel } });
    },
  });
}

export function deleteSiteRequest({ Path: SitePath = '' }: Pick<Site, 'Path'>) {
  return buildChange({
    target: serviceTargets.DELETE_SITE,
    body: { SitePath },
    isDeletion: true,
    // The store knows locations by id, so the id is worked out from the path that was sent.
    action: () => removeLocation({ id: toLocationId(SitePath) }),
  });
}
