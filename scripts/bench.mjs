import { readdirSync } from 'node:fs';
import { resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromiumArguments, findChromium, installChromium } from './chromium.mjs';
import { installDependencies } from './dependencies.mjs';

// Else the first module that Vite loads here would turn the later builds into ones for development.
process.env.NODE_ENV = 'production';
installDependencies();
if (!findChromium()) installChromium();
const { chromium } = await import('playwright');
const { build, loadConfigFromFile, preview, runnerImport } = await import('vite');

await runModules();
const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
await measureComponents();
await measureStart();
await browser.close();

/** Every `*.bench.ts` prints measurements of its own. */
async function runModules() {
  const found = await loadConfigFromFile({ command: 'build', mode: 'production' });
  for (const file of readdirSync('src', { encoding: 'utf8', recursive: true })) {
    if (!file.endsWith('.bench.ts')) continue;
    const { module } = await runnerImport(resolve('src', file), { resolve: found?.config.resolve });
    await module.default();
  }
}

async function measureComponents() {
  const { address, server } = await serve('gallery/benchmark/mounts.html');
  const page = await browser.newPage();
  await page.goto(address);
  const times = await medians(() => page.evaluate(() => window.measureMounts()));
  await server.close();

  console.log('\nTo put components on a page');
  for (const [name, time] of Object.entries(times)) printLine(name, `${time.toFixed(1)} ms`);
}

async function measureStart() {
  const program = await measureLoad('index.html', '[data-cy=welcome-page]');
  const empty = await measureLoad('gallery/benchmark/empty.html', 'main');

  console.log('\nUntil the sign-in page can be used');
  printLine(
    'script and style, compressed',
    `${program.size} kB`,
    `limit 250 kB, an empty page ${empty.size} kB`,
  );
  printLine('time', `${program.time} ms`, `an empty page ${empty.time} ms`);
}

/** What a browser without a cache loads, and how long it takes, until the selector finds something. */
async function measureLoad(file, selector) {
  const { address, server } = await serve(file);
  const { size, time } = await medians(async () => {
    const page = await browser.newPage();
    const responses = [];
    page.on('response', (response) => responses.push(response));
    await page.goto(address, { waitUntil: 'commit' });
    const shown = await page.waitForFunction(
      (selector) => document.querySelector(selector) && performance.now(),
      selector,
    );
    const code = responses.filter((response) => /javascript|css/.test(response.headers()['content-type']));
    const bodies = await Promise.all(code.map((response) => response.body()));
    const time = await shown.jsonValue();
    await page.close();
    return { size: bodies.reduce((sum, body) => sum + gzipSync(body).length, 0), time };
  });
  await server.close();
  return { size: Math.round(size / 1000), time: Math.round(time) };
}

/** Builds a page with the program's own settings, and serves it as `npm start` serves the program. */
async function serve(file) {
  const settings = {
    logLevel: 'error',
    build: { outDir: '.cache/bench', emptyOutDir: true, rolldownOptions: { input: file } },
    preview: { port: 0 },
  };
  await build(settings);
  const server = await preview(settings);
  return { address: `${server.resolvedUrls?.local[0]}${file.replace('index.html', '')}`, server };
}

/** The median of each number over several rounds. A first round only warms everything up. */
async function medians(measure) {
  await measure();
  const rounds = [];
  while (rounds.length < 15) rounds.push(await measure());
  const median = (name) => rounds.map((round) => round[name]).sort((a, b) => a - b)[7];
  return Object.fromEntries(Object.keys(rounds[0]).map((name) => [name, median(name)]));
}

function printLine(name, value, remark = '') {
  console.log(`  ${name.padEnd(28)}${value.padStart(10)}  ${remark}`.trimEnd());
}
