import { gzipSync } from 'node:zlib';

/** What it takes until the sign-in page can be used. Both pages load in turn, so that a busy moment hits both. */
export default async function prepare({ browser, serve }) {
  const programAddress = await serve('index.html');
  const emptyAddress = await serve('scripts/benchmarks/empty.html');
  return {
    rounds: 15,
    async measure() {
      const program = await measureLoad(browser, programAddress, '[data-cy=welcome-page]');
      const empty = await measureLoad(browser, emptyAddress, 'main');
      return [
        { name: 'script and style of an empty page, compressed', value: empty.size, unit: 'kB' },
        {
          name: 'script and style of the first page, compressed',
          value: program.size,
          unit: 'kB',
          limit: 250,
        },
        { name: 'until an empty page shows', value: empty.time },
        { name: 'until the first page shows', value: program.time },
        {
          name: 'the first page against an empty one',
          value: program.time / empty.time,
          unit: 'times',
          limit: 2,
        },
      ];
    },
  };
}

/** What a browser without a cache loads, and how long it takes, until the selector finds something. */
async function measureLoad(browser, address, selector) {
  const page = await browser.newPage();
  const responses = [];
  page.on('response', (response) => responses.push(response));
  // The page notes the time itself: a question from outside would come whenever the driver gets its turn.
  await page.addInitScript((selector) => {
    new MutationObserver(() => {
      if (document.querySelector(selector)?.getBoundingClientRect()) window.shownAt ??= performance.now();
    }).observe(document, { childList: true, subtree: true });
  }, selector);
  await page.goto(address);
  const time = await (await page.waitForFunction(() => window.shownAt)).jsonValue();
  const code = responses.filter((response) => /javascript|css/.test(response.headers()['content-type']));
  const bodies = await Promise.all(code.map((response) => response.body()));
  await page.close();
  return { size: bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1000, time };
}
