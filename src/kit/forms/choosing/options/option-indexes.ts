import type { OptionEntry } from './option-model';

/** Where a row stands among those shown, counted from 1. For tests and analytics. */
interface OptionIndexes {
  /** Among all rows but the headers. */
  throughIndex?: number;
  groupIndex?: number;
  inGroupIndex?: number;
}

const recorded = new WeakMap<OptionEntry, OptionIndexes>();

export function assignOptionIndexes<Entry extends OptionEntry>(
  entries: readonly Entry[],
  getHeader: (entry: Entry) => Entry | undefined,
) {
  let currentHeader: Entry | undefined;
  let [throughIndex, groupIndex, inGroupIndex] = [0, 0, 0];
  for (const entry of entries) {
    if (entry.type === 'use-entered') continue;
    const header = entry.type === 'parent' ? entry : getHeader(entry);
    if (header && header !== currentHeader) {
      currentHeader = header;
      groupIndex++;
      inGroupIndex = 0;
    }
    if (entry === header) recorded.set(entry, { groupIndex });
    else if (!header) recorded.set(entry, { throughIndex: ++throughIndex });
    else recorded.set(entry, { throughIndex: ++throughIndex, groupIndex, inGroupIndex: ++inGroupIndex });
  }
}

export function getOptionIndexes(entry: OptionEntry): OptionIndexes {
  return recorded.get(entry) ?? {};
}
