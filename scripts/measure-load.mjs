import { gzipSync } from 'node:zlib';

/** What a new page loads, and how long it takes until the selector's element shows. Only a context has a cache. */
export async function measureLoad(browserOrContext, address, selector) {
  const page = await browserOrContext.newPage();
  const figures = await measureStep(page, selector, () => page.goto(address));
  await page.close();
  return figures;
}

/** The same for a step that opens an address in a page or clicks there. */
export async function measureStep(page, selector, act) {
  const responses = [];
  const listen = (response) => responses.push(response);
  page.on('response', listen);
  await page.addInitScript(notePaint, selector);
  await page.evaluate(notePaint, selector);
  await act();
  const time = await (await page.waitForFunction(() => window.timeUntilPainted)).jsonValue();
  page.off('response', listen);

  const code = responses.filter((response) => /javascript|css/.test(response.headers()['content-type']));
  const bodies = await Promise.all(code.map((response) => response.body()));
  return {
    time,
    size: bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1000,
    files: code.length,
    requests: responses.filter((response) => response.request().method() === 'POST').length,
  };
}

/** Runs in the page, which notes the time itself: a question from outside would come whenever the driver gets its turn. */
function notePaint(selector) {
  window.timeUntilPainted = undefined;
  // A page's clock begins with its loading.
  let start = 0;
  document.addEventListener('click', () => (start = performance.now()), { capture: true, once: true });

  new MutationObserver((_, observer) => {
    if (!document.querySelector(selector)) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => (window.timeUntilPainted = performance.now() - start)));
  }).observe(document, { childList: true, subtree: true });
}
