/*
 * Drives the built program in a browser to time its asset list: first display, scrolling, polling
 * and opening an asset. `prepare` serves the program once and returns `measure`, which opens a new
 * context for each layout and size. Scripts put into the page before it loads hold back its slow
 * polls and note when the list appears; the benchmark then triggers each action itself and reads
 * the thread's work from a trace.
 */
import { runnerImport } from 'vite';
import { skipGreetings } from '../skip-greetings.mjs';

/**
 * In milliseconds, about one frame at 60 Hz. Work that takes longer makes the page miss a frame.
 */
const frameTime = 16;
const row = '[data-cy^="asset-item-"]';
const layouts = {
  desk: { viewport: { width: 1440, height: 900 }, opener: row },
  phone: { viewport: { width: 360, height: 740 }, opener: '[data-cy=view-asset]' },
};

/** The list of assets with 20 and with 2,000 of them loaded, at a desk and in the phone's layout. */
export default async function prepare({ browser, serve }) {
  // The sample projects are TypeScript, which Vite transforms on import.
  const { module } = await runnerImport('./simulators/common/sample-projects.ts');
  const { userConfig } = module.sampleProjects.find(({ isLarge }) => isLarge);
  const address = `${await serve('index.html')}?${new URLSearchParams(userConfig)}`;

  // Shared by all layouts, sizes and rounds, so later pages of the list are fetched once per run.
  const laterPages = new Map();

  async function measureList(layout, count) {
    const context = await browser.newContext({ viewport: layouts[layout].viewport });
    await skipGreetings(context);
    const page = await context.newPage();
    // Both this script and the route must be in place before `goto`. Set later, the page could
    // already have started its polls or asked for its list.
    await page.addInitScript(watchPage, row);
    await listAssets(page, count, laterPages);
    await page.goto(address);
    await page.getByRole('button', { name: /^Reliability manager [A-Z]/ }).click();
    if (layout === 'desk') await page.getByRole('link', { name: 'Assets', exact: true }).first().click();
    const untilListed = await (await page.waitForFunction(() => window.untilListed)).jsonValue();

    const workOf = (act) => measureWork(browser, page, act);
    // Loads all rows before anything is traced, and leaves the scrolling element in
    // `window.listBox`, which `scrollUp` needs.
    await page.evaluate(scrollToEnd, { row, count });
    const frames = 60;
    const scrolling = await workOf(() => page.evaluate(scrollUp, frames));
    const poll = await workOf(() => runPolls(page, layout === 'desk' ? [10_000] : [60_000]));
    const untilOpen = await openAsset(page, layout);
    // The poll of a list takes away all pages but the first, so it comes last, on a list filled anew.
    if (layout === 'phone') await page.goBack();
    await page.locator(row).first().waitFor();
    await page.evaluate(scrollToEnd, { row, count });
    const listPoll = await workOf(() => runPolls(page, [30_000, 3_600_000]));
    await context.close();

    return [
      { name: 'from the reply to the list', value: untilListed, limit: 1000 },
      { name: 'work per frame of scrolling', value: scrolling.total / frames, limit: frameTime },
      { name: 'from the click to the asset', value: untilOpen, limit: 100 },
      ...describePoll(layout === 'desk' ? 'positions' : 'locations', poll),
      ...describePoll('list', listPoll),
    ].map((figure) => ({ ...figure, name: `${layout}, ${count.toLocaleString('en-US')}: ${figure.name}` }));
  }

  return {
    rounds: 3,
    // Gives 28 figures: seven for each of two layouts and two sizes. The caller takes medians by
    // position, so the order must be the same in every round.
    async measure() {
      const figures = [];
      for (const layout of Object.keys(layouts)) {
        for (const count of [20, 2000]) figures.push(...(await measureList(layout, count)));
      }
      return figures;
    },
  };
}

function describePoll(subject, { total, longest }) {
  return [
    { name: `a poll of the ${subject}, all its work`, value: total },
    { name: `a poll of the ${subject}, its longest task`, value: longest, limit: frameTime },
  ];
}

/** The simulated service goes through all its positions for each page, so it is asked for a later one only once. */
function listAssets(page, count, laterPages) {
  // For 20 assets the reply is cut and its `NextToken` left out, so the list ends there. The first
  // page has no token in its request and is fetched anew each time.
  return page.route('**/ListAssets', async (route) => {
    const { NextToken } = route.request().postDataJSON();
    const json = laterPages.get(NextToken) ?? (await (await route.fetch()).json());
    if (NextToken) laterPages.set(NextToken, json);
    await route.fulfill({ json: count < 50 ? { AssetList: json.AssetList.slice(0, count) } : json });
  });
}

/** How long the page's thread works for something, in all and in its longest task. Waits don't count. */
async function measureWork(browser, page, act) {
  // Lets work left over from the step before run out, so that it is not counted here.
  await page.waitForTimeout(500);
  await browser.startTracing(page, { categories: ['toplevel', 'blink.user_timing'] });
  // A trace covers several processes and threads. The mark's `pid` and `tid` tell which of them is
  // the page's.
  await page.evaluate(() => void performance.mark('measured page'));
  await act();
  const { traceEvents } = JSON.parse(await browser.stopTracing());
  const mark = traceEvents.find(({ name }) => name === 'measured page');
  // `tdur` is the time a task spent running on the thread, in microseconds. Tasks of 12,000 and
  // 3,000 give a total of 15 ms and a longest of 12 ms.
  const tasks = traceEvents
    .filter(({ pid, tid, name }) => pid === mark.pid && tid === mark.tid && name.endsWith('::RunTask'))
    .map(({ tdur = 0 }) => tdur / 1000);
  return { total: tasks.reduce((sum, task) => sum + task), longest: Math.max(...tasks) };
}

function runPolls(page, intervals) {
  return page.evaluate(async (wanted) => {
    const due = [...window.polls.values()].filter(({ interval }) => wanted.includes(interval));
    // Fails loudly when the program's intervals change; otherwise the benchmark would report a
    // poll that never ran.
    if (due.length === 0) throw new Error(`Nothing polls every ${wanted} ms.`);
    await Promise.all(due.map(({ poll }) => poll()));
    await window.painted();
  }, intervals);
}

async function openAsset(page, layout) {
  if (layout === 'phone') await page.locator('[data-cy=show-positions-button]').last().click();
  return page
    .locator(layouts[layout].opener)
    .last()
    .evaluate(async (opener) => {
      const readName = () => document.querySelector('[data-cy=asset-details-header] h1')?.textContent;
      const before = readName();
      const start = performance.now();
      opener.click();
      // Checks once per painted frame until the heading differs from the one before the click, so
      // the asset opened must have another name than the one shown.
      do await window.painted();
      while (readName() === before);
      return performance.now() - start;
    });
}

// What follows runs in the page.

function watchPage(row) {
  // A frame's callback runs before that frame is painted; the timeout set in it runs afterwards.
  window.painted = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

  // The polls wait for the benchmark to call them.
  window.polls = new Map();
  // Kept under their own names, as the functions on `window` are replaced below and still need the
  // browser's.
  const { setInterval, clearInterval } = window;
  window.setInterval = (poll, interval) => {
    if (interval < 10_000) return setInterval(poll, interval);
    // An empty timer supplies a real id, so that the program can clear its poll as usual.
    const id = setInterval(() => {}, interval);
    window.polls.set(id, { poll, interval });
    return id;
  };
  window.clearInterval = (id) => {
    window.polls.delete(id);
    clearInterval(id);
  };

  new MutationObserver(async (_, observer) => {
    if (!document.querySelector(row)) return;
    // Disconnected before the wait, so that changes during it don't start a second measurement.
    observer.disconnect();
    await window.painted();
    const reply = performance.getEntriesByType('resource').find(({ name }) => name.endsWith('/ListAssets'));
    // Both times count from the start of the page's navigation, so their difference is the time
    // since the reply arrived.
    window.untilListed = performance.now() - reply.responseEnd;
  }).observe(document, { childList: true, subtree: true });
}

async function scrollToEnd({ row, count }) {
  let box = document.querySelector(row);
  // Climbs from a row to the nearest ancestor that scrolls.
  while (getComputedStyle(box).overflowY !== 'auto') box = box.parentElement;
  window.listBox = box;
  const counter = () => document.querySelector('[data-cy=table-counter]').textContent;
  // A phone's list has no indices, but a spinner for as long as it holds rows back.
  const isAtEnd = () =>
    box.querySelector(`[data-index="${count - 1}"]`) ||
    !(box.querySelector('[data-index], [data-cy$=scroll-spinner]') || counter().includes('+'));
  // Going to the bottom may bring in further rows, which moves the bottom down, hence the loop.
  // With 2,000 assets in a list with indices, it ends once the row with index 1999 is rendered.
  do {
    box.scrollTop = box.scrollHeight;
    await window.painted();
  } while (!isAtEnd());
}

async function scrollUp(frames) {
  for (let frame = 0; frame < frames; frame += 1) {
    // Over 60 frames this moves the list up by 3,600 px, one step per painted frame.
    window.listBox.scrollTop -= 60;
    await window.painted();
  }
}
