import { SessionDataProvider } from '../console/session-data-provider';
import {
  consoleNames,
  consolePartitions,
  defaultPartition,
  defaultRegion,
  regionPartitions,
} from '../console/settings';
import { findOnOwnOrOuterPage } from '../registration/host-senders';

/** The region that the session, the page's address or the console's tag names, else the usual one. */
export async function findConsoleRegion(): Promise<string> {
  const region =
    (await SessionDataProvider.getInstance().getInfrastructureRegion()) ||
    new URLSearchParams(location.search).get('consoleRegion') ||
    findRegionElement()?.getAttribute('content');
  if (region) return region;
  console.warn(`The page has no element "${consoleNames.regionTag}": the default region is used`);
  const partitions = Object.values(consolePartitions);
  return (
    partitions.find(({ rootDomain }) => location.host.includes(rootDomain))?.defaultRegion ?? defaultRegion
  );
}

function findRegionElement() {
  return findOnOwnOrOuterPage(({ document }) => document.getElementById(consoleNames.regionTag) ?? undefined);
}

/** Only listed regions reach another partition: the page's address, which names any, chooses no other host. */
export function hostOfRegion(region: string): string {
  const partition = regionPartitions.get(region) ?? defaultPartition;
  const { rootDomain, globalSubDomain, regionlessSubDomain } = partition;
  return `${globalSubDomain ?? `${region}.${regionlessSubDomain}`}.${rootDomain}`;
}
