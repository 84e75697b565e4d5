import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { chromiumArguments, findChromium, installChromium } from './chromium.mjs';
import { installDependencies } from './dependencies.mjs';

// Runs the benchmarks in production builds: all of them, or those named (`npm run bench -- store start`).
//   src/…/NAME.bench.ts(x)       runs in a page of its own; see `src/shared/benchmark.ts`
//   scripts/benchmarks/NAME.mjs  drives whole pages from outside, with `browser` and `serve`

installDependencies();
if (!findChromium()) installChromium();
// Else the first module that Vite loads here would turn the later builds into ones for development. Set any sooner,
// it would have npm leave out what only developers need.
process.env.NODE_ENV = 'production';
const { chromium } = await import('playwright');
const { build, preview } = await import('vite');

const files = [...findFiles('src', /\.bench\.tsx?$/), ...findFiles('scripts/benchmarks', /\.mjs$/)];
const asked = process.argv.slice(2);
const unknown = asked.filter((name) => !files.some((file) => nameOf(file) === name));
if (unknown.length > 0) {
  console.error(`No benchmark is called ${unknown.join(' or ')}. There are: ${files.map(nameOf).join(', ')}`);
  process.exit(1);
}

const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
for (const file of files.filter((found) => asked.length === 0 || asked.includes(nameOf(found)))) {
  const servers = [];
  const serve = async (page) => {
    const server = await buildAndServe(page);
    servers.push(server);
    return `${server.resolvedUrls?.local[0]}${page.replace('index.html', '')}`;
  };
  const prepare = file.endsWith('.mjs') ? (await import(`../${file}`)).default : inPage(file);
  const { measure, rounds = 9 } = await prepare({ browser, serve });
  print(nameOf(file), await medians(measure, rounds));
  for (const context of browser.contexts()) await context.close();
  for (const server of servers) await server.close();
}
await browser.close();

function findFiles(folder, pattern) {
  const names = readdirSync(folder, { encoding: 'utf8', recursive: true });
  return names.filter((name) => pattern.test(name)).map((name) => `${folder}/${name.replaceAll('\\', '/')}`);
}

function nameOf(file) {
  return basename(file).split('.')[0];
}

function inPage(file) {
  return async ({ serve }) => {
    const entry = `.cache/bench/${nameOf(file)}`;
    mkdirSync('.cache/bench', { recursive: true });
    writeFileSync(
      `${entry}.js`,
      `import '/src/widgets/kit-theme.css';\nimport * as benchmark from '/${file}';\nwindow.benchmark = benchmark;\n`,
    );
    writeFileSync(
      `${entry}.html`,
      `<!doctype html><html lang="en"><head><meta charset="utf-8" /></head><body><script type="module" src="/${entry}.js"></script></body></html>`,
    );
    const page = await browser.newPage();
    page.on('pageerror', console.error);
    await page.goto(await serve(`${entry}.html`));
    await page.waitForFunction(() => window.benchmark);
    return {
      measure: () => page.evaluate(() => window.benchmark.default()),
      rounds: await page.evaluate(() => window.benchmark.rounds),
    };
  };
}

/** Builds a page with the program's own settings, and serves it as `npm start` serves the program. */
async function buildAndServe(page) {
  const settings = {
    logLevel: 'error',
    build: {
      outDir: `.cache/bench/built/${nameOf(page)}`,
      emptyOutDir: true,
      rolldownOptions: { input: page },
    },
    // Only the clock of an isolated page tells less than a tenth of a millisecond.
    preview: {
      port: 0,
      headers: {
        'Cross-Origin-Opener-Policy': 'same-origin',
        'Cross-Origin-Embedder-Policy': 'credentialless',
      },
    },
  };
  await build(settings);
  return preview(settings);
}

/** The median of each figure over several rounds. A first round only warms everything up. */
async function medians(measure, count) {
  await measure();
  const rounds = [];
  while (rounds.length < count) rounds.push(await measure());
  return rounds[0].map(
    (_, index) =>
      rounds.map((figures) => figures[index]).sort((a, b) => a.value - b.value)[Math.floor(count / 2)],
  );
}

function print(title, figures) {
  const format = (number) => number.toLocaleString('en-US', { maximumSignificantDigits: 3 });
  console.log(`\n${title}`);
  for (const { name, value, unit = 'ms', limit } of figures) {
    const verdict = limit === undefined ? '' : `limit ${format(limit)}${value > limit ? ': OVER' : ''}`;
    console.log(`  ${name.padEnd(60)}${format(value).padStart(8)} ${unit.padEnd(8)}${verdict}`.trimEnd());
  }
}
