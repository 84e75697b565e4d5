interface Prioritised {
  id: string;
  orderPriority?: number;
}

/**
 * A copy with the highest priority first and equal ones by id. Without a priority an entry ranks like those
 * of priority 0, and keeps its place among them.
 */
export function sortByPriority<Entry extends Prioritised>(entries: readonly Entry[]): Entry[] {
  return [...entries].sort((a, b) => {
    if (a.orderPriority !== b.orderPriority) return (b.orderPriority ?? 0) - (a.orderPriority ?? 0);
    return a.id < b.id ? -1 : Number(a.id > b.id);
  });
}
