import { buildSettings } from '#src/model/build-settings';
import { sleep } from '#src/shared/sleep';
import { firstPageView, setPageViewRecorder } from '../use-page-view';
import { collectFailures } from './early-failures';

/** How long the client waits for a page to name itself: the sign-in and the crash page don't. */
const longestWaitForPage = 15_000;
const quietTime = 1000;

/** Gives the page its monitoring client, on the hosts that the settings list. Never rejects. */
export async function startMonitoring() {
  const { hosts } = buildSettings.monitoring;
  const host = Object.hasOwn(hosts, location.hostname) ? hosts[location.hostname] : undefined;
  if (!host) return;
  const earlyFailures = collectFailures();
  await Promise.race([firstPageView, sleep(longestWaitForPage)]);
  await untilNetworkRests();
  try {
    // One file, which shares nothing with the screens' files: browsers remember a module that has failed to come.
    const { createProgramClient } = await import('./program-client');
    earlyFailures.stop();
    const rumClient = createProgramClient(host);
    setPageViewRecorder(rumClient);
    earlyFailures.handTo(rumClient);
  } catch (error) {
    earlyFailures.stop();
    console.error(String(error));
  }
}

/** The first page has the network to itself until its files and data have come. The list that is counted is bounded. */
async function untilNetworkRests() {
  const countArrivals = () => performance.getEntriesByType('resource').length;
  let arrivals: number;
  do {
    arrivals = countArrivals();
    await sleep(quietTime);
  } while (countArrivals() > arrivals);
}
