import { buildSettings } from '../../model/build-settings';
import { sleep } from '../../shared/sleep';
import { firstPageView, setPageViewRecorder } from '../use-page-view';

/** The sign-in and the page that reports a crash don't name themselves. */
const longestWaitForPage = 3000;
/** The first page has the network to itself while it asks for its data. */
const headStart = 1000;

/** Gives the page its monitoring client, on the hosts that the settings list. Never rejects. */
export async function startMonitoring() {
  const { hosts } = buildSettings.monitoring;
  const host = Object.hasOwn(hosts, location.hostname) ? hosts[location.hostname] : undefined;
  if (!host) return;
  await Promise.race([firstPageView, sleep(longestWaitForPage)]);
  await sleep(headStart);
  try {
    const { createProgramClient } = await import('./program-client');
    setPageViewRecorder(createProgramClient(host));
  } catch (error) {
    console.error(String(error));
  }
}
