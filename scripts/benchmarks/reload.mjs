/*
 * Measures a reload in one context that `prepare` has already signed in. Each `measure` opens new
 * pages in that context, first the program and then an empty page for comparison, so both find the
 * session and the cache of earlier loads.
 */
import { runnerImport } from 'vite';
import { measureLoad } from '../measure-load.mjs';

/** What it takes until who is signed in sees their location again. */
export default async function prepare({ browser, serve }) {
  const { module } = await runnerImport('./simulators/common/sample-projects.ts');
  const programAddress = await serve('index.html');
  const emptyAddress = await serve('scripts/benchmarks/empty.html');
  const page = '#main-layout :is(h1, h2, [role=heading])';
  const context = await browser.newContext();
  // The figures are dropped: this load only signs in through the link's query and fills the cache.
  // Without it the plain address would open signed out.
  await measureLoad(
    context,
    `${programAddress}?${new URLSearchParams(module.toDemonstration().userConfig)}`,
    page,
  );
  return {
    async measure() {
      const program = await measureLoad(context, programAddress, page);
      const empty = await measureLoad(context, emptyAddress, 'main');
      return [
        { name: 'until an empty page shows, from the cache', value: empty.time },
        { name: 'until the signed-in program shows a page, from the cache', value: program.time },
        { name: 'its script and style, compressed', value: program.size, unit: 'kB' },
      ];
    },
  };
}
