import { measureLoad } from '../measure-load.mjs';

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
        { name: 'the first page against an empty one', value: program.time / empty.time, unit: 'times' },
      ];
    },
  };
}
