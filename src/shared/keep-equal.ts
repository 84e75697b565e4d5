import { isRecord } from './is-record';

/**
 * Fresh plain data in which every part that equals its counterpart in the former data is that very object.
 * Entries of a list find their counterpart by `idOf` even when they have moved; without it, by their place.
 */
export function keepEqual<Value>(
  former: unknown,
  fresh: Value,
  idOf: (entry: unknown) => unknown = () => undefined,
): Value {
  if (former === fresh) return fresh;
  if (Array.isArray(former) && Array.isArray(fresh)) return keepEntries(former, fresh, idOf) as Value;
  if (!isRecord(former) || !isRecord(fresh)) return fresh;

  let kept: Record<string, unknown> = fresh;
  let isEqual = true;
  for (const name in fresh) {
    const member = keepEqual(former[name], fresh[name], idOf);
    if (member !== former[name]) isEqual = false;
    if (Object.is(member, fresh[name])) continue;
    if (kept === fresh) kept = { ...fresh };
    kept[name] = member;
  }
  // A member without a value is as good as none: what was saved has lost those.
  const hasLostNothing = () =>
    Object.keys(former).every((name) => name in fresh || former[name] === undefined);
  return (isEqual && hasLostNothing() ? former : kept) as Value;
}

function keepEntries(former: unknown[], fresh: unknown[], idOf: (entry: unknown) => unknown): unknown[] {
  let formerById: Map<unknown, unknown> | undefined;
  const kept = fresh.map((entry, index) => {
    const id = idOf(entry);
    if (idOf(former[index]) === id) return keepEqual(former[index], entry, idOf);
    formerById ??= new Map(former.map((known) => [idOf(known), known]));
    return keepEqual(formerById.get(id), entry, idOf);
  });
  return kept.length === former.length && kept.every((entry, index) => entry === former[index])
    ? former
    : kept;
}
