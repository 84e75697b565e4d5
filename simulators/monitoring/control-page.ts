/*
 * Serves the person who watches or steers the simulated monitoring. A request under the control
 * address is matched by method and path together, and then reads or changes state that the
 * simulated services work on too. The list of deliveries and the guests are shared objects, so a
 * change made here counts for the next batch or the next call for credentials. The page is drawn
 * from the outside in, from the list to a batch to its events, and texts that the program reported
 * go through escapeHtml on the way.
 */
import { type Answer, answerUnder, type Middleware, notFound } from '../common/http';
import { drawPage, escapeHtml, htmlHeaders } from '../common/page';
import styles from './control-page.css?raw';
import type { Batch, Delivery } from './data-plane';
import type { Guests } from './guests';

const shownDeliveries = 30;

/**
 * Beside the journal and the orders of `common/control.ts`:
 *
 *     GET /simulated/control/monitoring                the newest batches as a page
 *     GET /simulated/control/monitoring/received       all that are kept, the oldest first; DELETE forgets them
 *     DELETE /simulated/control/monitoring/identities  the pool forgets its guests
 *     PUT /simulated/control/monitoring/lifetime       milliseconds that credentials hold from now on
 */
export function createMonitoringControl(deliveries: Delivery[], guests: Guests): Middleware {
  return answerUnder('/simulated/control/monitoring', ({ method, path, body }): Answer => {
    const call = `${method} ${path}`;
    // The page itself has an empty path, hence the blank at the end.
    if (call === 'GET ') return { headers: htmlHeaders, body: drawDeliveries(deliveries) };
    if (call === 'GET /received') return { body: deliveries };
    // Emptied in place, because the data plane goes on pushing to this same array; a new array
    // would part the two.
    if (call === 'DELETE /received') deliveries.length = 0;
    else if (call === 'DELETE /identities') guests.identities.clear();
    else if (call === 'PUT /lifetime') guests.credentialLifetime = Number(body.toString());
    else return notFound;
    return {};
  });
}

function drawDeliveries(deliveries: Delivery[]): string {
  // The newest stand at the end of the list: of 45 kept, those at 44 down to 15 are drawn. The
  // slice is a copy, so reversing it leaves the shared order alone.
  const newest = deliveries.slice(-shownDeliveries).reverse();
  const content = `<p>The newest batches first. One leaves every 5 seconds, and when the page is hidden or closed.
    A session reports 200 events at most; loading the program anew begins another.</p>
    <nav><a href="">Refresh</a> <a href="monitoring/received">All as JSON</a> <a href="journal">Journal of all calls</a></nav>
    ${newest.map(drawDelivery).join('') || '<p>Nothing has arrived yet. Open the program and wait a moment.</p>'}`;
  return drawPage({ site: 'Simulators', title: 'What the program reports', content, styles });
}

function drawDelivery({ time, transport, batch, refusal }: Delivery, index: number): string {
  const arrival = `<b>${new Date(time).toLocaleTimeString('en-GB')}</b> by ${transport}`;
  if (!batch) return `<div class="batch refused">${arrival}, refused: ${escapeHtml(refusal ?? '')}</div>`;
  const { RumEvents, UserDetails, AppMonitorDetails } = batch;
  const count = `${RumEvents.length} ${RumEvents.length === 1 ? 'event' : 'events'}`;
  const sender = `session ${UserDetails.sessionId.slice(0, 8)}, version ${AppMonitorDetails.version}`;
  return `<details class="batch"${index === 0 ? ' open' : ''}>
    <summary>${arrival}, ${count} <span>${escapeHtml(sender)}</span></summary>
    ${RumEvents.map(drawEvent).join('')}
  </details>`;
}

function drawEvent({ type, ...texts }: Batch['RumEvents'][number]): string {
  // Neither parse fails here, since a batch is kept only after both texts of its events have been
  // found to hold JSON objects.
  const [details, metadata] = [JSON.parse(texts.details), JSON.parse(texts.metadata)];
  // Leaves what stands between the common prefix and suffix: com.orvanta.rum.page_view_event
  // becomes "page view".
  const name = type.replace(/^com\.orvanta\.rum\.|_event$/g, '').replaceAll('_', ' ');
  const request = details.request ?? details.subsegments?.[0]?.http?.request;
  // The first that is present wins. An empty text or a 0 counts as present, so a measured value of
  // 0 is still shown.
  const subject = request?.url ?? details.targetUrl ?? details.pageId ?? details.message ?? details.value;
  return `<details class="event">
    <summary>${escapeHtml(name)} <span>${escapeHtml(String(subject ?? details.initiatorType ?? ''))}</span></summary>
    <pre>${escapeHtml(JSON.stringify({ details, metadata }, null, 2))}</pre>
  </details>`;
}
