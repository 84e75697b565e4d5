/**
 * Compares the first three parts of two versions such as "1.0.6168.0": -1 when the first is older, 1 when it
 * is newer. A part that one of them lacks counts as equal.
 */
export function compareVersions(a: string, b: string): -1 | 0 | 1 {
  const other = b.split('.').map(Number);
  for (const [index, part] of a.split('.', 3).map(Number).entries()) {
    const otherPart = other[index] ?? part;
    if (part !== otherPart) return part < otherPart ? -1 : 1;
  }
  return 0;
}

/** Whether the first difference between two versions, part by part, is in favour of the first. */
export function isVersionGreater(a: number[], b: number[]): boolean {
  const difference = a.findIndex((part, index) => part !== b[index]);
  const [part, otherPart] = [a[difference], b[difference]];
  return part !== undefined && otherPart !== undefined && part > otherPart;
}
