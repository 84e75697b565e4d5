import { toLocationId } from '#src/model/identifiers';
import { toLocationRecord } from '#src/model/record-converters';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { Site } from '#src/model/wire-records';
import { insertOrUpdateLocation, removeLocation, resetLocations } from '#src/store/slices/locations';
import { createPagedRequest } from '../paged-request';
import { replyOf } from '../reply';
import { buildChange } from '../request-handle';
import { serviceTargets } from '../targets';

export function listSitesRequest({ SitePath, Recursive = false }: ServiceRequest<'ListSites'>) {
  return createPagedRequest({
    target: serviceTargets.LIST_SITES,
    body: { SitePath, Recursive },
    pages: 10,
    reply: replyOf('ListSites', { SiteList: 'list' }),
    mergeData: (all, page) => ({ ...page, SiteList: [...all.SiteList, ...page.SiteList] }),
    action: ({ SiteList }) => resetLocations({ locations: SiteList.map(toLocationRecord) }),
  });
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
      return insertOrUpdateLocation({ location: { ...toLocationRecord(Site), ParentId, HierarchyLevel } });
    },
  });
}

export function deleteSiteRequest({ Path: SitePath = '' }: Pick<Site, 'Path'>) {
  return buildChange({
    target: serviceTargets.DELETE_SITE,
    body: { SitePath },
    isDeletion: true,
    action: () => removeLocation({ id: toLocationId(SitePath) }),
  });
}
