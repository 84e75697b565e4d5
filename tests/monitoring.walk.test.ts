/*
 * Checks what the program reports about itself to a simulated data plane, and that it works on
 * when reporting fails. Most of the tests open a page through openAsVersion and then poll its
 * reports, which fetches the deliveries from the control address and keeps those of that version.
 * The versions must therefore differ from test to test. Routes and waits are set up before the
 * page is opened, because the client script is requested early and could slip past them.
 */
import { gzipSync } from 'node:zlib';
import { expect, inject, test } from 'vitest';
import { toDemonstration } from '../simulators/common/sample-projects';
import type { Delivery } from '../simulators/monitoring/data-plane';
import { openPage } from './open-page';

const address = inject('programAddress');
const demonstration = `/?${new URLSearchParams({ ...toDemonstration().userConfig })}`;

/** All walks report to one data plane. This one's pages are told from the others' by their version. */
async function openAsVersion(overriddenAppVersion: string) {
  const page = await openPage();
  // An init script runs before the page's own scripts and again after each navigation, so the
  // version is in place when the program first reads it.
  await page.addInitScript((vantorix) => Object.assign(window, { vantorix }), { overriddenAppVersion });
  const received = async () => {
    const all: Delivery[] = await (await fetch(`${address}/simulated/control/monitoring/received`)).json();
    // Gives one line per event: transport, type, details. A dot doesn't match a line break, so a
    // pattern such as /http_event .*404/ can't begin in one event and end in another. Deliveries
    // without a batch give no line.
    return all.flatMap(({ transport, batch }) =>
      batch?.AppMonitorDetails.version === overriddenAppVersion
        ? batch.RumEvents.map(({ type, details }) => `${transport} ${type} ${details}`)
        : [],
    );
  };
  return { page, reports: async () => (await received()).join('\n') };
}

test('the program reports its pages, speed, requests and errors, and nothing personal', async () => {
  const { page, reports } = await openAsVersion('1.0.7001.0');
  await page.goto(address + demonstration);
  await expect.poll(reports).toMatch(/fetch \S+page_view_event .*"dashboard"/);

  const open = (name: string) => page.getByRole('link', { name, exact: true }).first().click();
  await open('Assets');
  await page.evaluate(async () => {
    // The word is planted twice, in a query and in text that JSON.parse quotes in its error
    // message. The timeout makes that error an uncaught one of the page instead of a failure of
    // evaluate.
    await fetch('/simulated/images/none?X-Orvanta-Signature=personal');
    setTimeout(() => JSON.parse('personal'));
  });
  for (const report of [
    /navigation_event .*"navigationTimingLevel":2/,
    /page_view_event .*"asset(s|Details)"/,
    /resource_event .*"script"/,
    /largest_contentful_paint_event .*"navigationEntry"/,
    /first_input_delay_event/,
    /trace_event .*"POST","url":"[^"]*\/simulated\/service\//,
    /http_event .*"url":"\/simulated\/images\/none".*"status":404/,
    /js_error_event .*SyntaxError/,
  ]) {
    // The reports hold everything received so far, so the events may arrive in another order than
    // the patterns stand in.
    await expect.poll(reports).toMatch(report);
  }
  // A change is timed only if the page comes within a second of the click, for which a busy machine may need several.
  const links = ['Assets', 'Gateways'];
  // Acts as well as reads: while no route change is reported, each poll clicks a link. reverse()
  // turns the array round in place, so the clicks go to Gateways, Assets, Gateways and so on, and
  // each leads away from the current page.
  const goOn = async () => {
    const received = await reports();
    if (!received.includes('"route_change"')) await open(links.reverse()[0] ?? '');
    return received;
  };
  await expect.poll(goOn, { timeout: 120_000, interval: 3000 }).toMatch(/navigation_event .*"route_change"/);
  expect(await reports()).not.toMatch(/personal|simulated\/monitoring/);
  expect(await page.context().cookies()).toEqual([]);
});

test('the client comes after the first page, in one small file', async () => {
  const page = await openPage();
  const download = page.waitForResponse('**/program-client-*.js');
  const firstDownload = await (await page.goto(address))?.text();
  const code = await (await download).text();
  expect(await page.getByTestId('welcome-page').isVisible()).toBe(true);
  expect(gzipSync(code).length).toBeLessThan(30_000);
  // Finds the imports of minified code, where no space stands before the quote. From from"./a.js"
  // it takes a.js.
  const imports = [...code.matchAll(/(?:from|import)"\.\/([^"]+)"/g)].map(([, file = '']) => file);
  expect(imports).not.toEqual([]);
  // Whatever the client imports must already be named in the first document, so that it brings no
  // further file along.
  expect(imports.filter((file) => !firstDownload?.includes(file))).toEqual([]);
});

test('what goes wrong before the client is there is reported all the same, and once', async () => {
  const { page, reports } = await openAsVersion('1.0.7003.0');
  let refuse = () => {};
  await page.route('**/refused', (route) => route.fulfill({ status: 503 }));
  await page.route('**/refused-late', (route) => {
    refuse = () => void route.fulfill({ status: 503 });
  });
  // Holds the client back while the page fails in its absence. evaluate returns once /refused is
  // answered, whereas /refused-late stays open until refuse() is called, so that request begins
  // before the client and ends after it.
  await page.route('**/program-client-*.js', async (route) => {
    const seen = page.waitForEvent('pageerror');
    await page.evaluate(async () => {
      reportError(new Error('early'));
      void fetch('/refused-late');
      await fetch('/refused', { method: 'POST' });
    });
    await seen;
    await route.continue();
  });
  await page.goto(`${address}/#/welcome`);
  await expect.poll(reports).toMatch(/js_error_event .*early/);
  await expect.poll(reports).toMatch(/http_event .*"POST","url":"\/refused".*"status":503/);
  refuse();
  await expect.poll(reports).toMatch(/http_event .*"url":"\/refused-late"/);
  // One error and two requests make three. A failure reported both on the spot and again by the
  // client would make it four.
  expect((await reports()).match(/(js_error|http)_event/g)).toHaveLength(3);
});

test('what is left leaves with the page when it is closed, however much there is', async () => {
  const { page, reports } = await openAsVersion('1.0.7002.0');
  await page.goto(`${address}/#/welcome`);
  await expect.poll(reports).toMatch(/page_view_event .*"welcome"/);
  await page.evaluate(() => {
    // No timed batch shall come first.
    for (let timer = Number(setInterval(() => {}, 1000)); timer > 0; timer--) clearInterval(timer);
    // Eleven characters repeated 50 times are 550, and 90 such messages come to 49,500 characters,
    // even without their stack traces.
    for (let count = 0; count < 90; count++) reportError(new Error('last words '.repeat(50)));
  });
  await page.close();
  await expect.poll(reports).toMatch(/beacon \S+js_error_event .*last words/);
});

test.each(['**/program-client-*.js', '**/simulated/monitoring/**'])(
  'the program notices nothing when %s is out of reach',
  async (pattern) => {
    const page = await openPage();
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await page.route(pattern, (route) => route.abort());
    // Set up before the page opens and awaited after it, to prove that the blocked address was
    // really asked for. Otherwise the empty list of errors would say nothing.
    const failure = page.waitForEvent('requestfailed', (request) =>
      /program-client|monitoring/.test(request.url()),
    );
    await page.goto(address + demonstration);
    await failure;
    await page.evaluate(() => location.assign('#/signout'));
    await page.getByTestId('sign-out-screen').waitFor();
    expect(errors).toEqual([]);
  },
);
