import { buildSettings } from '#src/model/build-settings';
import { sleep } from '#src/shared/sleep';
import { firstPageView, setPageViewRecorder } from '../use-page-view';

/** How long the client waits for a page to name itself: the sign-in and the crash page don't. */
const longestWaitForPage = 15_000;
const quietTime = 1000;
const mostEarlyErrors = 20;

/** Gives the page its monitoring client, on the hosts that the settings list. Never rejects. */
export async function startMonitoring() {
  const { hosts } = buildSettings.monitoring;
  const host = Object.hasOwn(hosts, location.hostname) ? hosts[location.hostname] : undefined;
  if (!host) return;
  const earlyErrors = collectErrors();
  await Promise.race([firstPageView, sleep(longestWaitForPage)]);
  await untilNetworkRests();
  try {
    // One file, which shares nothing with the screens' files: browsers remember a module that has failed to come.
    const { createProgramClient } = await import('./program-client');
    const rumClient = createProgramClient(host);
    setPageViewRecorder(rumClient);
    for (const error of earlyErrors.list) rumClient.recordError(error);
  } catch (error) {
    console.error(String(error));
  } finally {
    earlyErrors.stop();
  }
}

/** What goes wrong while the program starts is kept for the client, which comes later. */
function collectErrors() {
  const list: unknown[] = [];
  const listening = new AbortController();
  const { signal } = listening;
  const keep = (error: unknown) => {
    if (list.length < mostEarlyErrors) list.push(error);
  };
  window.addEventListener('error', keep, { signal });
  window.addEventListener('unhandledrejection', ({ reason }) => keep(reason), { signal });
  return { list, stop: () => listening.abort() };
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
