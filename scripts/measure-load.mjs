import { gzipSync } from 'node:zlib';

/** What a new page loads, and how long it takes until the selector finds something. Only a context has a cache. */
export async function measureLoad(browserOrContext, address, selector) {
  const page = await browserOrContext.newPage();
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
