import { createHash } from 'node:crypto';

// Random values that needn't be kept: the same text, or the same seed and index, always give the same one.

export function hexDigits(text: string, length: number): string {
  return createHash('sha256').update(text).digest('hex').slice(0, length);
}

export function uuidOf(text: string): string {
  return hexDigits(text, 32).replace(/^(.{8})(.{4}).(.{3})(.{4})(.{12})$/, '$1-$2-4$3-$4-$5');
}

export function seedOf(text: string): number {
  return Number.parseInt(hexDigits(text, 8), 16);
}

/** From 0 up to 1. */
export function noise(seed: number, index: number): number {
  let bits = Math.imul(seed ^ Math.imul(index, 0x9e3779b1), 0x85ebca6b);
  bits = Math.imul(bits ^ (bits >>> 13), 0xc2b2ae35);
  bits = Math.imul(bits ^ (bits >>> 16), 0x27d4eb2f);
  return ((bits ^ (bits >>> 15)) >>> 0) / 2 ** 32;
}

/** From 0 up to 1, drifting from one value to the next in each step. */
export function drift(seed: number, steps: number): number {
  const index = Math.floor(steps);
  const share = (1 - Math.cos((steps - index) * Math.PI)) / 2;
  return noise(seed, index) * (1 - share) + noise(seed, index + 1) * share;
}

export function pick<Entry>(entries: readonly [Entry, ...Entry[]], seed: number, index = 0): Entry {
  return entries[Math.floor(noise(seed, index) * entries.length)] ?? entries[0];
}
