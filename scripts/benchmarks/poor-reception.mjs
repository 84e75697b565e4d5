/*
 * Measures how the signed-in program starts and opens a position when each request is slow.
 * `prepare` serves the program once and returns a `measure` that runs the desk layout and then the
 * phone layout. Each run signs in within a short-lived context and carries its storage state into
 * a new one, so the session survives but the cache doesn't. `measureStep` then times the page's
 * opening and the click on a position, and `describe` turns both into rows with limits.
 */
import { runnerImport } from 'vite';
import { measureStep } from '../measure-load.mjs';
import { skipGreetings } from '../skip-greetings.mjs';

const roundTrip = 400;
const layouts = {
  desk: { host: 'localhost', viewport: { width: 1440, height: 900 } },
  phone: { host: 'phone.localhost', viewport: { width: 360, height: 740 } },
};

/** A signed-in start and the first position opened, where a round trip takes long and nothing is cached. */
export default async function prepare({ browser, serve }) {
  const { module } = await runnerImport('./simulators/common/sample-projects.ts');
  const address = await serve('index.html');

  async function measureLayout(layout) {
    const { host, viewport } = layouts[layout];
    const program = address.replace('localhost', host);
    const storageState = await signIn(
      `${program}?${new URLSearchParams(module.toDemonstration().userConfig)}`,
    );
    const context = await browser.newContext({ viewport, storageState });
    const page = await context.newPage();
    // Comes after signing in, which therefore runs at full speed, and before the first `goto`,
    // which must be slow.
    await slowDown(page);

    const start = await measureStep(page, '#main-layout :is(h1, h2, [role=heading])', () =>
      page.goto(program),
    );
    if (layout === 'desk') await page.getByRole('link', { name: 'Assets', exact: true }).first().click();
    await page.getByText('Feed water pump 1', { exact: true }).first().click();
    const position = page.getByText('Pump', { exact: true }).first();
    await position.waitFor();
    // What the asset still asks for isn't the position's.
    await page.waitForTimeout(5 * roundTrip);
    // The position is already visible, so the time runs from the click and leaves out finding the
    // asset.
    const opening = await measureStep(page, '[data-cy$="-series"]', () => position.click());
    await context.close();
    return [
      ...describe(`${layout}, signed-in start`, start, { files: 15 }),
      ...describe(`${layout}, first position`, opening, { files: 6, time: 1500 }),
    ];
  }

  async function signIn(link) {
    const context = await browser.newContext();
    // Must come before the page opens its link, as an init script runs only in documents loaded
    // after it was added.
    await skipGreetings(context);
    const page = await context.newPage();
    await page.goto(link);
    await page.locator('#main-layout').waitFor();
    const state = await context.storageState();
    await context.close();
    return state;
  }

  return {
    rounds: 3,
    measure: async () => [...(await measureLayout('desk')), ...(await measureLayout('phone'))],
  };
}

async function slowDown(page) {
  const network = await page.context().newCDPSession(page);
  // Adds 400 ms of latency to requests; -1 leaves the throughput unlimited, so the number of round
  // trips weighs more than size.
  await network.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: roundTrip,
    downloadThroughput: -1,
    uploadThroughput: -1,
  });
}

function describe(step, { files, size, requests, time }, limits) {
  return [
    { name: `${step}: scripts and sheets`, value: files, unit: 'files', limit: limits.files },
    { name: `${step}: their size, compressed`, value: size, unit: 'kB' },
    { name: `${step}: questions to the service`, value: requests, unit: 'requests' },
    { name: `${step}: until it shows`, value: time, limit: limits.time },
  ];
}
