/*
 * Numbers the shown rows in one pass, writing the result onto the entries themselves, from where
 * `getOptionIndexes` reads it.
 */
import type { OptionEntry, OptionIndexes } from './option-model';

export function assignOptionIndexes(entries: readonly OptionEntry[]) {
  let currentHeader: OptionEntry | undefined;
  let [throughIndex, groupIndex, inGroupIndex] = [0, 0, 0];
  for (const entry of entries) {
    if (entry.type === 'use-entered') continue;
    const header = entry.type === 'parent' ? entry : entry.header;
    if (header && header !== currentHeader) {
      currentHeader = header;
      groupIndex++;
      inGroupIndex = 0;
    }
    // For a plain option, a header and its members a and b, `throughIndex` is 1, none, 2, 3, and
    // `inGroupIndex` is 1 and 2 for the members.
    if (entry === header) entry.indexes = { groupIndex };
    else if (!header) entry.indexes = { throughIndex: ++throughIndex };
    else entry.indexes = { throughIndex: ++throughIndex, groupIndex, inGroupIndex: ++inGroupIndex };
  }
}

export function getOptionIndexes({ indexes = {} }: OptionEntry): OptionIndexes {
  return indexes;
}
