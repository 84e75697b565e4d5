import type { ReactNode } from 'react';
import type { LocationRecord } from '#src/model/records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';

/** What the desk's table and the phone's list are given. */
export interface SiteListProps {
  sites: LocationRecord[];
  empty: ReactNode;
  actions: ReactNode;
}

/** Leads to the site's assets, whose address makes it the current location. */
export function openSite({ Id }: LocationRecord) {
  getHistory().push(routes.assetList.url({ LocationId: Id }));
}

export function matchesSiteName({ DisplayName }: LocationRecord, text: string): boolean {
  return DisplayName.toLowerCase().includes(text.toLowerCase());
}
