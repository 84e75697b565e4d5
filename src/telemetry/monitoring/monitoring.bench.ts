import { buildSettings } from '#src/model/build-settings';
import type { Figure } from '#src/shared/benchmark';
import { RumClient } from './rum-client';

const count = 1000;
const reply = new Response('{}');
// Without a network, whose time would drown the client's.
const bareFetch = async (..._: Parameters<typeof fetch>) => reply;
window.fetch = bareFetch;

// As in the program, but for a session that is sampled and never ends its reports.
const client = new RumClient('monitor', '1.0.0.0', buildSettings.monitoring.region, {
  telemetries: ['errors', 'http'],
  enablePathlyn: true,
  disableAutoPageView: true,
  sessionEventLimit: 0,
  dispatchInterval: 0,
});
client.setKelvraCredentials({ accessKeyId: 'key', secretAccessKey: 'secret', sessionToken: 'token' });

/** What the monitoring client costs the page. */
export default async function measure(): Promise<Figure[]> {
  const request = new Request('/v1/ListAssets', { method: 'POST' });
  const bare = await timeOfOne(count, () => bareFetch(request));
  const observed = await timeOfOne(count, () => fetch(request));
  const batch = await timeOfOne(2, () => client.dispatch());
  const pageView = await timeOfOne(count, (index) => client.recordPageView(`page ${index}`));
  return [
    { name: 'observing one request', value: observed - bare, limit: 0.5 },
    { name: 'recording one page view', value: pageView, limit: 0.5 },
    { name: 'writing and signing a batch of 100 traces', value: batch, limit: 16 },
  ];
}

async function timeOfOne(repeats: number, work: (index: number) => unknown): Promise<number> {
  const start = performance.now();
  for (let index = 0; index < repeats; index++) await work(index);
  return (performance.now() - start) / repeats;
}
